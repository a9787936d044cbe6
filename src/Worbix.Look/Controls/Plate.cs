namespace Worbix.Look;

/// <summary>A flat rounded area in one colour, such as the background of an icon or a counter.</summary>
public sealed class Plate : Surface
{
    /// <summary>Infinity: fully round.</summary>
    public float Corner { get; set => Set(ref field, value); } = float.PositiveInfinity;

    protected override void Paint(SKCanvas canvas, SKSize size) =>
        canvas.Fill(SKRect.Create(size), MathF.Min(Corner, MathF.Min(size.Width, size.Height) / 2), Colour);
}
