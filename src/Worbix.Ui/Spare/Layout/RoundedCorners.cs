using SkiaSharp;

namespace Worbix.Ui;

/// <summary>An area in one colour, each corner with a radius of its own.</summary>
public sealed class RoundedCorners : Graphic
{
    /// <summary>Clockwise from the upper left corner.</summary>
    public (float UpperLeft, float UpperRight, float LowerRight, float LowerLeft) _radiuses { get; set => Set(ref field, value); }

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        using var shape = new SKRoundRect();
        shape.SetRectRadii(SKRect.Create(size), [Corner(_radiuses.UpperLeft), Corner(_radiuses.UpperRight), Corner(_radiuses.LowerRight), Corner(_radiuses.LowerLeft)]);
        using var paint = new SKPaint { Color = Colour, IsAntialias = true };
        canvas.DrawRoundRect(shape, paint);
    }

    private static SKPoint Corner(float radius) => new(radius, radius);
}
