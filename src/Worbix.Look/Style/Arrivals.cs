using System.Numerics;

namespace Worbix.Look;

/// <summary>Animations for content that appears on a screen.</summary>
public static class Arrivals
{
    private const int RisingRows = 6;
    private const float Below = -24;

    extension(SceneObject row)
    {
        /// <summary>Shows the row this far above its place, and moves it down to its place. Only the drawing of the row moves, not its box.</summary>
        public Tween MovePictureFrom(float above)
        {
            row.Box.PictureShift = new Vector2(0, above);
            return Tweens.Value(row, () => row.Box.PictureShift.Y, y => row.Box.PictureShift = new Vector2(0, y), 0, Motion.Screen).With(Motion.Out);
        }
    }

    extension(LayoutGroup list)
    {
        /// <summary>Destroys the old rows, to make room for new ones.</summary>
        public void Clear() => list.Object.DestroyChildren();

        /// <summary>Makes the rows of a list appear one after another. After the first few rows, all further rows appear together.</summary>
        public void RiseRows()
        {
            for (var i = 0; i < list.Object.Children.Count; i++)
            {
                var row = list.Object.Children[i];
                var delay = Math.Min(i, RisingRows) * Motion.RowDelay;
                row.MovePictureFrom(Below).After(delay);
                row.FadeIn(Motion.Screen).After(delay);
            }
        }
    }

    extension(Label label)
    {
        /// <summary>Counts from one number to another in the label.</summary>
        public Tween Count(long from, long to, float seconds = Motion.Count)
        {
            label.Text = Numbers.Text(from);
            return label.CountFrom(from, to, seconds, shown => label.Text = Numbers.Text(shown));
        }
    }

    extension(Component target)
    {
        internal Tween CountFrom(long from, long to, float seconds, Action<long> show) =>
            Tweens.Value(target, static () => 0, way => show(from + (long)Math.Round((to - from) * (double)way)), 1, seconds).With(Motion.Out);
    }
}
