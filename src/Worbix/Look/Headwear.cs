/*
 * Draws the chosen headwear onto a character's head. Draw moves the origin to x 50 and the given y
 * and scales from there, so the paths and discs are laid out around 0, 0, with negative y pointing
 * up from the head. Changes to the canvas last until the Restore at the end of Draw.
 */
using SkiaSharp;

namespace Worbix.Look;

/// <summary>What a character wears, so that sets of players' pictures can be told apart.</summary>
public enum Headwear
{
    None, Flower, WitchHat, Crown, Antenna,
}

internal static class HeadwearDrawing
{
    private static readonly SKPath Hat = SKPath.ParseSvgPathData("M-16 0 Q-7 -12 -4 -25 Q2 -32 13 -31 Q6 -26 8 -18 Q10 -8 16 0 Q0 5 -16 0 Z");
    private static readonly SKPath Band = SKPath.ParseSvgPathData("M-15 -2 Q-12 -5 -11 -8 Q0 -4 12 -8 Q14 -4 15 -2 Q0 3 -15 -2 Z");
    private static readonly SKPath Crown = SKPath.ParseSvgPathData("M-15 0 L-18 -15 L-8 -8 L0 -19 L8 -8 L18 -15 L15 0 Q0 4 -15 0 Z");

    /// <param name="y">Where the head ends.</param>
    public static void Draw(SKCanvas canvas, Headwear wear, float y, float scale)
    {
        canvas.Save();
        // Has to come before Scale. The other way round, a scale of 2 would put the origin at x
        // 100 instead of 50.
        canvas.Translate(50, y);
        canvas.Scale(scale);
        // None has no case, so nothing is drawn for it.
        switch (wear)
        {
            case Headwear.Flower:
                PaintFlower(canvas);
                break;
            case Headwear.WitchHat:
                canvas.Oval(0, 4, 27, 6, Palette.Rgb(0x3A2454));
                canvas.Fill(Hat, Palette.Rgb(0x50336F));
                canvas.Fill(Band, Palette.Accent);
                break;
            case Headwear.Crown:
                // Lowers the crown and its jewels by 4, so that the rim overlaps the head.
                canvas.Translate(0, 4);
                canvas.Fill(Crown, Palette.Gold);
                canvas.Trace(Crown, Tone.Gold.Edge, 1.4f);
                canvas.Disc(0, -5, 2.6f, Palette.Bad);
                canvas.Disc(-9, -4.4f, 1.9f, Palette.Sky);
                canvas.Disc(9, -4.4f, 1.9f, Palette.Sky);
                break;
            case Headwear.Antenna:
                canvas.Line(new SKPoint(0, 4), new SKPoint(0, -13), Palette.Rgb(0x5E7A86), 3);
                canvas.Disc(0, -15, 5, Palette.Bad);
                canvas.Disc(-1.6f, -16.8f, 1.5f, Brush.White(0.7f));
                break;
        }
        canvas.Restore();
    }

    private static void PaintFlower(SKCanvas canvas)
    {
        // Moves the flower to the side of the head. There is no Save here; the Restore in Draw
        // undoes the shift.
        canvas.Translate(17, 6);
        for (var petal = 0; petal < 5; petal++)
        {
            // Five petals stand 72 degrees apart, and the -90 points the first one up, as y grows
            // downwards. Petal 0 lands at (0, -6), petal 1 at -18 degrees, about (5.7, -1.9).
            var (sin, cos) = MathF.SinCos((petal * 72 - 90) * MathF.PI / 180);
            canvas.Disc(cos * 6, sin * 6, 5, Palette.Rgb(0xF27C9B));
        }
        // Drawn last, to cover the inner edges of the petals.
        canvas.Disc(0, 0, 3.8f, Palette.Gold);
    }
}
