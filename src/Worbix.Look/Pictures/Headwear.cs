namespace Worbix.Look;

/// <summary>What a character wears, so that sets of players' pictures can be told apart.</summary>
public enum Headwear
{
    None, Flower, WitchHat, Crown, Antenna, ElfHat, Key, Antlers, SantaHat,
}

internal static class HeadwearDrawing
{
    private static readonly SKPath Hat = SKPath.ParseSvgPathData("M-16 0 Q-7 -12 -4 -25 Q2 -32 13 -31 Q6 -26 8 -18 Q10 -8 16 0 Q0 5 -16 0 Z");
    private static readonly SKPath Band = SKPath.ParseSvgPathData("M-15 -2 Q-12 -5 -11 -8 Q0 -4 12 -8 Q14 -4 15 -2 Q0 3 -15 -2 Z");
    private static readonly SKPath Crown = SKPath.ParseSvgPathData("M-15 0 L-18 -15 L-8 -8 L0 -19 L8 -8 L18 -15 L15 0 Q0 4 -15 0 Z");

    private static readonly SKPath Cap = SKPath.ParseSvgPathData("M-20 3 Q-18 -20 0 -24 Q20 -26 27 -6 Q18 -14 14 -11 Q20 -4 20 3 Z");
    private static readonly SKPath Antler = SKPath.ParseSvgPathData("M8 2 Q10 -8 20 -12 Q25 -15 25 -22 M14 -9 Q13 -15 15 -20 M20 -12 Q27 -11 32 -15");

    /// <param name="y">The top of the head.</param>
    public static void Draw(SKCanvas canvas, Headwear wear, float y, float scale)
    {
        canvas.Save();
        canvas.Translate(50, y);
        canvas.Scale(scale);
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
            case Headwear.ElfHat:
                PaintCap(canvas, Palette.Rgb(0x2E8B57), Palette.Bad, Palette.Gold);
                break;
            case Headwear.SantaHat:
                PaintCap(canvas, Palette.Rgb(0xC8323E), Brush.White(1), Brush.White(1));
                break;
            case Headwear.Key:
                canvas.Line(new SKPoint(0, 4), new SKPoint(0, -8), Tone.Gold.Edge, 4);
                canvas.Ring(-7, -13, 5.5f, Palette.Gold, 4);
                canvas.Ring(7, -13, 5.5f, Palette.Gold, 4);
                break;
            case Headwear.Antlers:
                canvas.Trace(Antler, Palette.Rgb(0x7A4A2B), 4);
                canvas.Scale(-1, 1);
                canvas.Trace(Antler, Palette.Rgb(0x7A4A2B), 4);
                break;
        }
        canvas.Restore();
    }

    private static void PaintCap(SKCanvas canvas, SKColor cloth, SKColor brim, SKColor bobble)
    {
        canvas.Translate(0, 4);
        canvas.Fill(Cap, cloth);
        canvas.Line(new SKPoint(-19, 2), new SKPoint(19, 2), brim, 8);
        canvas.Disc(27, -4, 5, bobble);
    }

    private static void PaintFlower(SKCanvas canvas)
    {
        canvas.Translate(17, 6);
        for (var petal = 0; petal < 5; petal++)
        {
            var (sin, cos) = MathF.SinCos((petal * 72 - 90) * MathF.PI / 180);
            canvas.Disc(cos * 6, sin * 6, 5, Palette.Rgb(0xF27C9B));
        }
        canvas.Disc(0, 0, 3.8f, Palette.Gold);
    }
}
