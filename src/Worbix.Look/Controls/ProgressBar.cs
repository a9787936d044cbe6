/*
 * Draws a rounded track with a filled part, either as a surface of its own or through the static
 * Draw, which other controls call with their own area and colours.
 */
namespace Worbix.Look;

public sealed class ProgressBar : Surface
{
    /// <summary>0 to 1.</summary>
    public float Value { get; set => Set(ref field, value); }

    public Tone Tone { get; set => Set(ref field, value); } = Tone.Good;

    public Tween FillTo(float value) => Tweens.Value(this, () => Value, part => Value = part, value, Motion.Count).With(Motion.Out);

    protected override void Paint(SKCanvas canvas, SKSize size) =>
        Draw(canvas, SKRect.Create(size), Value, IsOnIvory && Tone == Tone.Good ? Palette.GoodDeep : Tone.Face, IsOnIvory ? Tone.Sand.Edge.WithAlpha(110) : Palette.Well);

    internal static void Draw(SKCanvas canvas, SKRect area, float value, SKColor colour, SKColor track)
    {
        var corner = area.Height / 2;
        canvas.Fill(area, corner, track);
        if (value > 0)
        {
            // The fill is at least as wide as it is high, so its round ends keep their shape: at
            // 400 by 16, a value of 0.01 fills 16, not 4. Values above 1 fill the track.
            canvas.Fill(area with { Right = area.Left + MathF.Max(area.Height, area.Width * MathF.Min(value, 1)) }, corner, colour);
        }
    }
}
