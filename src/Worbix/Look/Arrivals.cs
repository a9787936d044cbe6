using System.Numerics;

namespace Worbix.Look;

/// <summary>How content comes onto a screen.</summary>
public static class Arrivals
{
    private const int RisingRows = 6;
    private static readonly Vector2 Below = new(0, -24);

    extension(LayoutGroup list)
    {
        /// <summary>Has the rows of a list rise one after another. Beyond the first few they are simply there.</summary>
        public void RiseRows()
        {
            for (var i = 0; i < Math.Min(RisingRows, list.Object.Children.Count); i++)
            {
                var row = list.Object.Children[i];
                row.Box.PictureShift = Below;
                Tweens.Value(row, () => row.Box.PictureShift.Y, y => row.Box.PictureShift = new Vector2(0, y), 0, Motion.Screen)
                    .After(i * Motion.RowDelay).With(Motion.Out);
                row.GetOrAdd<Group>().Alpha = 0;
                row.FadeTo(1, Motion.Screen).After(i * Motion.RowDelay);
            }
        }
    }

    extension(Label label)
    {
        /// <summary>Counts from one number to another in the label.</summary>
        public Tween Count(int from, int to, float seconds = Motion.Count)
        {
            var shown = from;
            label.Text = Numbers.Text(from);
            return Tweens.Value(label, () => shown, value => label.Text = Numbers.Text(shown = (int)MathF.Round(value)), to, seconds).With(Motion.Out);
        }
    }
}
