/*
 * Draws the hats from WoollyHat to SpaceHelmet as layers of vector shapes. DrawHat is called from
 * the default case of Draw, which has already moved the origin to the top of the head and set the
 * scale, and which restores the canvas afterwards. Coordinates are therefore relative to that
 * point: x = 0 is the middle of the head and negative y lies above its top. The paths are parsed
 * once and reused, and the Dome path and PaintHat also serve headwear that Draw paints itself.
 */
namespace Worbix.Look;

/// <content>The hats of the avatars that players buy and win.</content>
internal static partial class HeadwearDrawing
{
    private static readonly SKColor Cream = Palette.Rgb(0xFFF3E0);
    private static readonly SKColor Night = Palette.Rgb(0x2B3640);

    private static readonly SKPath Knitted = SKPath.ParseSvgPathData("M-21 2 Q-22 -21 0 -21 Q22 -21 21 2 Z");
    private static readonly SKPath Cone = SKPath.ParseSvgPathData("M-15 3 L-1.5 -22 Q0 -24 1.5 -22 L15 3 Q0 9 -15 3 Z");
    /// <summary>
    /// An open curve that is only traced. Filling it would close it and cover the area between the
    /// ears.
    /// </summary>
    private static readonly SKPath Headband = SKPath.ParseSvgPathData("M-32 27 Q-32 -5 0 -5 Q32 -5 32 27");
    private static readonly SKPath Visor = SKPath.ParseSvgPathData("M-17 1 Q0 -6 17 1 Q24 4 22 8 Q0 1 -22 8 Q-24 4 -17 1 Z");
    private static readonly SKPath SoftCap = SKPath.ParseSvgPathData("M-19 3 Q-33 -2 -27 -11 Q-18 -21 4 -18 Q24 -15 20 3 Q0 -2 -19 3 Z");
    private static readonly SKPath Board = SKPath.ParseSvgPathData("M-30 -11 L0 -21 L30 -11 L0 -1 Z");
    private static readonly SKPath Tricorn = SKPath.ParseSvgPathData("M-32 -3 Q-26 -14 -13 -15 Q0 -32 13 -15 Q26 -14 32 -3 Q0 12 -32 -3 Z");
    private static readonly SKPath Dented = SKPath.ParseSvgPathData("M-17 3 Q-16 -20 -9 -21 Q-4 -22 0 -18 Q4 -22 9 -21 Q16 -20 17 3 Z");
    private static readonly SKPath WideBrim = SKPath.ParseSvgPathData("M-36 -6 Q-31 10 0 8 Q31 10 36 -6 Q24 2 0 1 Q-24 2 -36 -6 Z");
    /// <summary>
    /// Only the right horn is described; DrawHat mirrors the canvas to get the left one.
    /// </summary>
    private static readonly SKPath Horn = SKPath.ParseSvgPathData("M14 -3 Q26 -6 27 -24 Q40 -4 16 6 Z");
    private static readonly SKPath Feather = SKPath.ParseSvgPathData("M8 0 Q10 -22 33 -23 Q37 -17 30 -14 Q33 -9 25 -7 Q24 0 8 0 Z");
    private static readonly SKPath Glint = SKPath.ParseSvgPathData("M18 -9 Q31 -1 35 13");
    private static readonly SKPath Tall = SKPath.ParseSvgPathData("M-15 3 L-17 -22 Q0 -26 17 -22 L15 3 Z");
    private static readonly SKPath Pointed = SKPath.ParseSvgPathData("M-19 2 Q-9 -9 -4 -22 Q3 -26 13 -20 Q8 -19 8 -14 Q11 -6 19 2 Z");

    private static void DrawHat(SKCanvas canvas, Headwear wear)
    {
        // There is no default case, so None, or a new value that has no case here or in Draw,
        // leaves the head bare without an error.
        switch (wear)
        {
            case Headwear.WoollyHat:
                // The bobble comes first so that the wool covers its lower half. The thick line at
                // the end hides the straight lower edge of the wool.
                canvas.Disc(0, -21, 6.5f, Cream);
                canvas.Fill(Knitted, Palette.Bad);
                canvas.Line(new SKPoint(-19, 2), new SKPoint(19, 2), Cream, 9);
                break;
            case Headwear.PartyHat:
                canvas.Fill(Cone, Palette.Sky);
                canvas.Disc(-6, -1, 2.6f, Palette.Gold);
                canvas.Disc(5, -4, 2.6f, Cream);
                canvas.Disc(-1, -11, 2.4f, Palette.Bad);
                canvas.Disc(0, -22, 4.6f, Palette.Gold);
                break;
            case Headwear.Headphones:
                canvas.Trace(Headband, Night, 5);
                // The step of 2 gives just -1 and 1, the two sides. The cushions span 17 to 39 in
                // height and so cover the ends of the band at 27.
                for (var side = -1; side <= 1; side += 2)
                {
                    canvas.Fill(SKRect.Create(side * 32 - 6, 17, 12, 22), 6, Palette.Accent);
                }
                break;
            case Headwear.SportsCap:
                canvas.Fill(Dome, Palette.Rgb(0x3F7FD0));
                canvas.Disc(0, -9, 5, Cream);
                canvas.Fill(Visor, Palette.Rgb(0x2A5FA8));
                break;
            case Headwear.Beret:
                // The stalk starts inside the cap, which is drawn over it, so only its tip sticks
                // out.
                canvas.Line(new SKPoint(-2, -16), new SKPoint(0, -22), Palette.Rgb(0x8F2440), 3);
                canvas.Fill(SoftCap, Palette.Rgb(0xB8325A));
                break;
            case Headwear.ScholarCap:
                canvas.Fill(SKRect.Create(-18, -10, 36, 15), 5, Palette.Rgb(0x25406B));
                canvas.Fill(Board, Palette.Rgb(0x35578C));
                // The cord starts at the middle of the board, runs to its front edge and hangs
                // down from there to the tassel.
                canvas.Line(new SKPoint(0, -11), new SKPoint(23, -8), Palette.Gold, 2);
                canvas.Line(new SKPoint(23, -8), new SKPoint(23, 3), Palette.Gold, 2);
                canvas.Disc(23, 5, 3.2f, Palette.Gold);
                break;
            case Headwear.ChefHat:
                canvas.Disc(-12, -13, 10, Brush.White(1));
                canvas.Disc(12, -13, 10, Brush.White(1));
                canvas.Disc(0, -17, 11, Brush.White(1));
                // The band is drawn last because it hides the lower parts of the three discs,
                // which would otherwise show as separate circles.
                canvas.Fill(SKRect.Create(-17, -9, 34, 14), 3, Palette.Rgb(0xDCE7EA));
                break;
            case Headwear.Bowler:
                PaintHat(canvas, Palette.Rgb(0x4A3A33), Palette.Rgb(0x382A24), Palette.Accent);
                break;
            case Headwear.PirateHat:
                canvas.Fill(Tricorn, Night);
                canvas.Trace(Tricorn, Palette.Gold, 2);
                canvas.Disc(0, -13, 4.6f, Cream);
                canvas.Fill(SKRect.Create(-2.6f, -11, 5.2f, 5), 1.5f, Cream);
                // The eyes have the colour of the hat, so they look like holes in the skull.
                // Change both colours together.
                canvas.Disc(-1.8f, -13, 1.2f, Night);
                canvas.Disc(1.8f, -13, 1.2f, Night);
                break;
            case Headwear.CowboyHat:
                canvas.Fill(Dented, Palette.Rgb(0xB9783F));
                canvas.Line(new SKPoint(-16, -1), new SKPoint(16, -1), Palette.Rgb(0x6B4226), 5);
                // The brim follows the crown and its band, because it has to cover the crown's
                // lower edge.
                canvas.Fill(WideBrim, Palette.Rgb(0x9C6231));
                break;
            case Headwear.HornedHelmet:
                for (var side = 0; side < 2; side++)
                {
                    canvas.Fill(Horn, Cream);
                    canvas.Trace(Horn, Palette.Rgb(0xB08D5B), 1.6f);
                    // Mirrors the canvas for the second horn. After the second pass the two
                    // mirrorings cancel out, so the helmet is drawn the right way round and covers
                    // the roots of both horns.
                    canvas.Scale(-1, 1);
                }
                canvas.Fill(Dome, Palette.Rgb(0x9FB3C0));
                canvas.Line(new SKPoint(0, -17), new SKPoint(0, 0), Palette.Gold, 5);
                canvas.Line(new SKPoint(-19, 2), new SKPoint(19, 2), Palette.Gold, 7);
                break;
            case Headwear.FeatherHat:
                canvas.Fill(Dome, Palette.Rgb(0x8C2F4B));
                canvas.Fill(WideBrim, Palette.Rgb(0x6E2039));
                canvas.Fill(Feather, Cream);
                // The clasp hides the point where the feather begins, at (8, 0).
                canvas.Disc(9, 0, 3.4f, Palette.Gold);
                break;
            case Headwear.TopHat:
                canvas.Fill(Tall, Night);
                canvas.Line(new SKPoint(-14, -2), new SKPoint(14, -2), Palette.Gold, 6);
                // Unlike in PaintHat, the brim lies in front here and covers the foot of the crown
                // and a little of the gold band.
                canvas.Oval(0, 4, 26, 5, Palette.Rgb(0x3C4A56));
                break;
            case Headwear.WizardHat:
                canvas.Fill(Pointed, Palette.Rgb(0x3D4FA8));
                canvas.Oval(0, 4, 28, 5.5f, Palette.Rgb(0x2C3A85));
                canvas.Disc(-4, -4, 2.8f, Palette.Gold);
                canvas.Disc(5, -9, 2, Palette.Gold);
                canvas.Disc(2, -17, 2.2f, Palette.Gold);
                break;
            case Headwear.SpaceHelmet:
                // The centre lies 22 below the top of the head, so the glass spans from -22 to 66
                // and encloses the head instead of sitting on it. It's nearly transparent, so what
                // was drawn before stays visible.
                canvas.Disc(0, 22, 44, Brush.White(0.14f));
                canvas.Ring(0, 22, 44, Brush.White(0.9f), 4);
                canvas.Trace(Glint, Brush.White(0.7f), 4);
                break;
        }
    }
}
