using SkiaSharp;

namespace Worbix.Ui;

/// <summary>Gives graphics the colours of a team division.</summary>
public static class DivisionGradient
{
    public static void SetColorToDivision(Graphic image, int division, float alpha) =>
        image.Colour = ColoursOf(division).Top.SetAlpha(alpha);

    public static void SetGradientToDivision(Gradient gradient, int division) =>
        (gradient.topColor, gradient.bottomColor) = ColoursOf(division);

    private static (SKColor Top, SKColor Bottom) ColoursOf(int division) =>
        Awards.LeagueColours(division >= 1 && division <= Awards.LeagueCount ? division - 1 : 0);
}

/// <summary>An area whose colour changes evenly from one side to the other.</summary>
public sealed class Gradient : Graphic
{
    public SKColor topColor { get; set => Set(ref field, value); }

    public SKColor bottomColor { get; set => Set(ref field, value); }

    public float Corner { get; init; }

    protected override void Paint(SKCanvas canvas, SKSize size) => canvas.Fill(SKRect.Create(size), Corner, topColor, bottomColor);
}
