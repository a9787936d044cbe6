namespace Worbix.Look;

/// <summary>Coloured pieces of paper that fall once over a winner's screen, across the whole window.</summary>
public sealed class Confetti : Graphic
{
    private const float SlipsPerWidth = 90 / 1080f;
    private const float Seconds = 3.2f;
    private static readonly SKColor[] Colours = [Palette.Gold, Palette.Accent, Palette.Good, Palette.Sky, Palette.Ivory];
    private float _way;

    protected override void OnEnabled()
    {
        // The confetti of an earlier win may still be falling.
        Host.Current.Tweens.Kill(this);
        _way = 0;
        Tweens.Value(this, () => _way, way => Set(ref _way, way), 1, Seconds).With(Eases.Linear);
    }

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        var width = Host.Current.Screen.Size.X;
        var slips = SlipsPerWidth * width;
        for (var i = 0; i < slips && _way < 1; i++)
        {
            // Each piece has three numbers that look random, but stay the same while it falls.
            var (column, lead, swing) = (i * 0.618f % 1, i * 0.414f % 1, i * 0.732f % 1);
            var fall = _way * (1.3f + lead) - lead * 0.9f;
            var x = (column + 0.04f * MathF.Sin(fall * 9 + i)) * width - (width - size.Width) / 2;
            canvas.Save();
            canvas.Translate(x, fall * (size.Height + 80) - 40);
            canvas.RotateDegrees(360 * (swing + fall * 2));
            // A piece that turns in the air looks narrow from time to time.
            canvas.Scale(1, MathF.Cos(fall * 14 + i));
            canvas.Fill(SKRect.Create(-14, -9, 28, 18), 4, Colours[i % Colours.Length]);
            canvas.Restore();
        }
    }
}
