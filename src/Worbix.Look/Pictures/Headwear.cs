/*
 * Lists the headwear and draws it on a character's head. Draw moves the canvas to the top of the
 * head, scales it, and paints the values from Flower to Pumpkin itself; the rest go on to DrawHat.
 * A case may move, turn or mirror the canvas freely, since Draw saves it first and restores it at
 * the end. PaintHat and PaintCap hold the shapes that several hats share and take only colours.
 * Within a case, later shapes cover earlier ones, so the order of the calls matters.
 */
namespace Worbix.Look;

/// <summary>The characters' headwear. Characters that belong together, such as the rivals of a campaign's chapter, wear the same headwear.</summary>
public enum Headwear
{
    /// <summary>
    /// The values are numbered by position, and None is 0, the default. A name inserted in the
    /// middle changes the number of those after it.
    /// </summary>
    None, Flower, WitchHat, Crown, Antenna, ElfHat, Key, Antlers, SantaHat,
    Sprout, Feelers, RainHat, Wreath, StrawHat, IceCream, SailorCap, Sun, NutCap, Toadstool, Leaf, Pumpkin,
    WoollyHat, PartyHat, Headphones, SportsCap, Beret,
    Bowler, ChefHat, ScholarCap, PirateHat, CowboyHat,
    HornedHelmet, FeatherHat, TopHat, WizardHat, SpaceHelmet,
}

internal static partial class HeadwearDrawing
{
    private static readonly SKPath Hat = SKPath.ParseSvgPathData("M-16 0 Q-7 -12 -4 -25 Q2 -32 13 -31 Q6 -26 8 -18 Q10 -8 16 0 Q0 5 -16 0 Z");
    private static readonly SKPath Band = SKPath.ParseSvgPathData("M-15 -2 Q-12 -5 -11 -8 Q0 -4 12 -8 Q14 -4 15 -2 Q0 3 -15 -2 Z");
    private static readonly SKPath Crown = SKPath.ParseSvgPathData("M-15 0 L-18 -15 L-8 -8 L0 -19 L8 -8 L18 -15 L15 0 Q0 4 -15 0 Z");

    private static readonly SKPath Cap = SKPath.ParseSvgPathData("M-20 3 Q-18 -20 0 -24 Q20 -26 27 -6 Q18 -14 14 -11 Q20 -4 20 3 Z");
    /// <summary>
    /// The rounded crown of several hats, 38 units wide. A change here also alters the nut cap, the
    /// toadstool, the sports cap, the horned helmet and the feather hat, besides the hats from
    /// PaintHat.
    /// </summary>
    private static readonly SKPath Dome = SKPath.ParseSvgPathData("M-19 3 Q-19 -19 0 -19 Q19 -19 19 3 Q0 8 -19 3 Z");
    private static readonly SKPath Feeler = SKPath.ParseSvgPathData("M5 4 Q7 -12 17 -16");
    private static readonly SKPath Blade = SKPath.ParseSvgPathData("M0 0 Q3 -13 18 -13 Q15 0 0 0 Z");
    private static readonly SKPath Foliage = SKPath.ParseSvgPathData("M0 5 Q-22 -2 -14 -16 Q-9 -14 -7 -11 Q-6 -22 0 -29 Q6 -22 7 -11 Q9 -14 14 -16 Q22 -2 0 5 Z");
    /// <summary>
    /// Three open strokes in one path: the main beam and two side branches. It describes the right
    /// antler only.
    /// </summary>
    private static readonly SKPath Antler = SKPath.ParseSvgPathData("M8 2 Q10 -8 20 -12 Q25 -15 25 -22 M14 -9 Q13 -15 15 -20 M20 -12 Q27 -11 32 -15");

    /// <param name="y">The top of the head.</param>
    public static void Draw(SKCanvas canvas, Headwear wear, float y, float scale)
    {
        canvas.Save();
        // The head must be centred on x = 50 in the caller's space. Moving comes before scaling,
        // so y isn't scaled itself: with y = 20 and scale 1.5, the point (0, -10) lands on (50,
        // 5).
        canvas.Translate(50, y);
        canvas.Scale(scale);
        switch (wear)
        {
            case Headwear.Flower:
                PaintFlower(canvas);
                break;
            case Headwear.WitchHat:
                // The brim is drawn before the hat, so the hat seems to stand in it.
                canvas.Oval(0, 4, 27, 6, Palette.Rgb(0x3A2454));
                canvas.Fill(Hat, Palette.Rgb(0x50336F));
                canvas.Fill(Band, Palette.Accent);
                break;
            case Headwear.Crown:
                // Sinks the crown by 4 units, so it sits on the head instead of touching only the
                // top.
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
                // Mirrors about the middle of the head. The canvas may stay mirrored, because
                // nothing follows before Restore.
                canvas.Scale(-1, 1);
                canvas.Trace(Antler, Palette.Rgb(0x7A4A2B), 4);
                break;
            case Headwear.Sprout:
                canvas.Line(new SKPoint(0, 4), new SKPoint(0, -8), Palette.Rgb(0x4C9A52), 3.5f);
                // Moves the root of the leaves to 2 units below the stem's tip, so they join it
                // without a gap.
                canvas.Translate(0, -6);
                canvas.Fill(Blade, Palette.Rgb(0x6DC067));
                canvas.Scale(-1, 1);
                canvas.Fill(Blade, Palette.Rgb(0x4C9A52));
                break;
            case Headwear.Feelers:
                for (var side = 0; side < 2; side++)
                {
                    canvas.Trace(Feeler, Palette.Rgb(0x33475B), 3);
                    canvas.Disc(18, -17, 4, Palette.Bad);
                    canvas.Scale(-1, 1);
                }
                break;
            case Headwear.RainHat:
                PaintHat(canvas, Palette.Rgb(0xF7C531), Palette.Rgb(0xE0A81E), Palette.Rgb(0xE0A81E));
                break;
            case Headwear.Wreath:
                for (var flower = -2; flower <= 2; flower++)
                {
                    // The square lowers the outer flowers to follow the head: the heights are 8.8,
                    // 5.2, 4, 5.2 and 8.8.
                    var height = 4 + (flower * flower * 1.2f);
                    // In C#, -1 % 2 is -1, so the test compares with 0, which works on both sides
                    // of the middle.
                    canvas.Disc(flower * 10, height, 6, Palette.Rgb(flower % 2 == 0 ? 0xF27C9Bu : 0xFFF3E0u));
                    canvas.Disc(flower * 10, height, 2.4f, Palette.Gold);
                }
                break;
            case Headwear.StrawHat:
                PaintHat(canvas, Palette.Rgb(0xEBCB84), Palette.Rgb(0xD9B264), Palette.Bad);
                break;
            case Headwear.IceCream:
                canvas.Oval(0, 3, 21, 6, Palette.Rgb(0xF7A8BC));
                canvas.Disc(0, -6, 16, Palette.Rgb(0xF9BECD));
                canvas.Disc(0, -23, 4.5f, Palette.Bad);
                break;
            case Headwear.SailorCap:
                canvas.Oval(0, -11, 24, 9, Brush.White(1));
                canvas.Fill(SKRect.Create(-17, -9, 34, 13), 4, Palette.Rgb(0x2B4C7E));
                canvas.Disc(0, -3, 3.4f, Palette.Gold);
                break;
            case Headwear.Sun:
                for (var ray = 0; ray < 7; ray++)
                {
                    // Seven rays from -180 to 0 degrees form a half circle. As y grows downwards,
                    // negative angles point up: ray 3 has -90 and runs from (0, -13) to (0, -21).
                    var (sin, cos) = MathF.SinCos((ray * 30 - 180) * MathF.PI / 180);
                    canvas.Line(new SKPoint(cos * 17, 4 + sin * 17), new SKPoint(cos * 25, 4 + sin * 25), Palette.Gold, 4);
                }
                canvas.Disc(0, 4, 13, Palette.Gold);
                break;
            case Headwear.NutCap:
                canvas.Line(new SKPoint(0, -16), new SKPoint(4, -25), Palette.Rgb(0x6B4226), 4);
                canvas.Fill(Dome, Palette.Rgb(0x8A5A34));
                canvas.Oval(0, 3, 22, 5, Palette.Rgb(0x6B4226));
                break;
            case Headwear.Toadstool:
                // Widens the dome from 38 to 49.4 units. The spots are stretched too, so they
                // become ovals, and the one at -9 moves to -11.7.
                canvas.Scale(1.3f, 1);
                canvas.Fill(Dome, Palette.Rgb(0xD8434A));
                canvas.Disc(-9, -5, 3.2f, Brush.White(1));
                canvas.Disc(1, -12, 3.6f, Brush.White(1));
                canvas.Disc(10, -3, 2.8f, Brush.White(1));
                break;
            case Headwear.Leaf:
                // Turns the leaf and its vein together about the top of the head, so the vein
                // stays in the middle.
                canvas.RotateDegrees(14);
                canvas.Fill(Foliage, Palette.Rgb(0xE2702F));
                canvas.Line(new SKPoint(0, 5), new SKPoint(0, -20), Palette.Rgb(0xB04E1B), 2);
                break;
            case Headwear.Pumpkin:
                canvas.Line(new SKPoint(0, -12), new SKPoint(3, -23), Palette.Rgb(0x4C9A52), 4.5f);
                canvas.Oval(-11, -4, 11, 11, Palette.Rgb(0xE07A22));
                canvas.Oval(11, -4, 11, 11, Palette.Rgb(0xE07A22));
                // The lighter middle comes last and overlaps both sides, which makes them look
                // like ribs. It also hides the foot of the stalk.
                canvas.Oval(0, -4, 9, 12, Palette.Rgb(0xF39237));
                break;
            default:
                // None arrives here as well, and DrawHat draws nothing for it.
                DrawHat(canvas, wear);
                break;
        }
        canvas.Restore();
    }

    /// <summary>
    /// Shared by the rain hat, the straw hat and the bowler. The dome covers the back of the brim,
    /// and the band goes on top of the dome.
    /// </summary>
    private static void PaintHat(SKCanvas canvas, SKColor cloth, SKColor brim, SKColor band)
    {
        canvas.Oval(0, 3, 30, 6, brim);
        canvas.Fill(Dome, cloth);
        canvas.Line(new SKPoint(-17, 1), new SKPoint(17, 1), band, 5);
    }

    private static void PaintCap(SKCanvas canvas, SKColor cloth, SKColor brim, SKColor bobble)
    {
        canvas.Translate(0, 4);
        canvas.Fill(Cap, cloth);
        canvas.Line(new SKPoint(-19, 2), new SKPoint(19, 2), brim, 8);
        // The bobble sits where the tip of the cap hangs down at the right, near (27, -6). If the
        // path's tip moves, this has to move too.
        canvas.Disc(27, -4, 5, bobble);
    }

    private static void PaintFlower(SKCanvas canvas)
    {
        // Puts the flower at the side of the head, not on top.
        canvas.Translate(17, 6);
        for (var petal = 0; petal < 5; petal++)
        {
            // The petals stand 72 degrees apart, and the first points up. Their centres are about
            // 7 units apart and their radius is 5, so neighbours overlap; the gold disc closes the
            // small gap in the middle.
            var (sin, cos) = MathF.SinCos((petal * 72 - 90) * MathF.PI / 180);
            canvas.Disc(cos * 6, sin * 6, 5, Palette.Rgb(0xF27C9B));
        }
        canvas.Disc(0, 0, 3.8f, Palette.Gold);
    }
}
