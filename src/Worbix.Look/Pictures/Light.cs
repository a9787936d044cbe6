namespace Worbix.Look;

/// <summary>A soft light behind a picture that is celebrated. In a wide window, it moves together with the picture.</summary>
public sealed class Light : Graphic
{
    protected override bool IsCostly => true;

    protected override void Paint(SKCanvas canvas, SKSize size) =>
        canvas.Glow(new SKPoint(size.Width / 2, size.Height / 2), size.Width / 2, Palette.Glow.WithAlpha(84));
}
