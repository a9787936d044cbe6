namespace Worbix.Look;

/// <summary>A clock that shows the remaining time. A part of its ring marks the last ten seconds. When they begin, the clock turns red.</summary>
public sealed class ClockFace : Graphic
{
    private const float LastSeconds = 10;
    private static readonly SKColor Halo = Palette.Bad.WithAlpha(204);
    private int _shownSecond = -1;
    private string _text = "";

    /// <summary>In seconds.</summary>
    public float Duration { get; set => Set(ref field, value); } = 120;

    /// <summary>In seconds, rounded down to tenths. The ring still moves evenly, but the clock is only drawn ten times a second.</summary>
    public float Remaining { get; set => Set(ref field, MathF.Floor(value * 10) / 10); }

    /// <summary>How brightly the clock's red light shines, 0 to 1.</summary>
    public float Glow { get; set => Set(ref field, value); } = 1;

    protected override bool IsCostly => true;

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        var isLow = Remaining < LastSeconds;
        var (x, y) = (size.Width / 2, size.Height / 2);
        var radius = MathF.Min(x, y);
        var line = radius > 80 ? 14 : 12;
        var ring = radius - line + 1;
        if (isLow && Glow > 0)
        {
            canvas.Glow(new SKPoint(x, y), radius * 1.6f, Halo.WithAlpha((byte)(Halo.Alpha * Glow)));
        }
        canvas.Shadow(SKRect.Create(x - radius, y - radius + 8, 2 * radius, 2 * radius), radius, 14, Palette.Shadow.WithAlpha(89));
        canvas.Disc(x, y, radius, isLow ? Palette.Rgb(0x4A1322) : Palette.Rgb(0x0B2527));
        canvas.Ring(x, y, ring, isLow ? Palette.Rgb(0x7A2036) : Palette.Rgb(0x2A5557), line);
        PaintTime(canvas, x, y, ring, line, isLow);
        var digits = new TextStyle(MathF.Round(radius * (radius < 80 ? 0.56f : 0.62f)), FontWeight.ExtraBold);
        canvas.Write(TimeText(), x, y, digits, isLow ? Palette.Rgb(0xFFE3E4) : Palette.Text, SKTextAlign.Center);
    }

    private void PaintTime(SKCanvas canvas, float x, float y, float ring, float line, bool isLow)
    {
        if (Remaining < 1)
        {
            // The digits already show 0:00, so the ring must be empty.
            return;
        }
        var whole = MathF.Max(Duration, 1);
        var left = 360 * Math.Clamp(Remaining / whole, 0, 1);
        if (isLow)
        {
            canvas.Arc(x, y, ring, 0, left, Palette.BadLight, line);
            return;
        }
        var last = 360 * MathF.Min(LastSeconds / whole, 1);
        canvas.Arc(x, y, ring, 0, last, Palette.BadBright, line);
        // Both parts of the ring have round ends. A gap between the parts makes the ends visible.
        var gap = MathF.Min(6, left - last);
        canvas.Arc(x, y, ring, last + gap, left - last - gap, Palette.Ivory, line);
    }

    private string TimeText()
    {
        var second = (int)MathF.Max(0, Remaining);
        if (second != _shownSecond)
        {
            (_shownSecond, _text) = (second, $"{second / 60}:{second % 60:00}");
        }
        return _text;
    }
}
