/*
 * Builds each team shirt from a number that stands for a pair of colours and a print. Of makes a
 * shirt's sprite on first request and keeps it in Sprites, so later calls return the same object.
 * The sprite's drawing code scales the canvas to a 100 × 100 grid, fills the cloth, lets Paint add
 * the print, and traces the outline last.
 */
namespace Worbix.Look;

/// <summary>The shirts that teams choose from.</summary>
public static class Shirts
{
    private static readonly SKPath Cloth = SKPath.ParseSvgPathData(
        "M31 14 L41 9 Q50 19 59 9 L69 14 Q83 20 94 35 L80 50 L72 43 L73 89 Q50 94 27 89 L28 43 L20 50 L6 35 Q17 20 31 14 Z");

    private static readonly (uint Cloth, uint Print)[] Colours =
    [
        (0xC4334A, 0xFFFAEE), (0x2A4FA3, 0xFFC84A), (0x2B8459, 0xFFFAEE), (0xFFC84A, 0xC4334A), (0xFF8552, 0xFFFAEE), (0x7A4FA8, 0x8EE2B4),
    ];

    private static readonly Sprite?[] Sprites = new Sprite?[Count];

    private enum Print
    {
        Plain, Sash, Stripes, Hoops,
    }

    /// <summary>
    /// Six colour pairs times four prints. Of accepts 0 to 23, and a change to Colours or Print has
    /// to change this number too.
    /// </summary>
    public const int Count = 24;

    public static Sprite Of(int number) => Sprites[number] ??= Make(number);

    private static Sprite Make(int number)
    {
        // The remainder picks the colours and the quotient the print: 14 gives pair 2 and print 2,
        // the green shirt with stripes.
        var (cloth, print) = Colours[number % Colours.Length];
        var pattern = (Print)(number / Colours.Length);
        return new Sprite($"Shirt{number}", 100, 100, (canvas, size) =>
        {
            canvas.Scale(size.Width / 100, size.Height / 100);
            canvas.Fill(Cloth, Palette.Rgb(cloth));
            canvas.Save();
            // The prints reach past the shirt, so they are clipped to it. The clip ends before the
            // outline, whose outer half would otherwise be cut off.
            canvas.ClipPath(Cloth, antialias: true);
            Paint(canvas, pattern, Palette.Rgb(print));
            canvas.Restore();
            canvas.Trace(Cloth, Palette.Shadow.WithAlpha(70), 2);
        });
    }

    private static void Paint(SKCanvas canvas, Print pattern, SKColor colour)
    {
        switch (pattern)
        {
            case Print.Plain:
                // Draws a collar and cuffs.
                canvas.Line(new SKPoint(38, 8), new SKPoint(50, 17), colour, 6);
                canvas.Line(new SKPoint(62, 8), new SKPoint(50, 17), colour, 6);
                canvas.Line(new SKPoint(4, 33), new SKPoint(22, 52), colour, 8);
                canvas.Line(new SKPoint(96, 33), new SKPoint(78, 52), colour, 8);
                break;
            case Print.Sash:
                canvas.Line(new SKPoint(24, 22), new SKPoint(78, 92), colour, 16);
                break;
            case Print.Stripes:
                for (var x = 32; x <= 68; x += 18)
                {
                    canvas.Fill(SKRect.Create(x - 4, 0, 8, 100), 0, colour);
                }
                break;
            case Print.Hoops:
                for (var y = 38; y <= 78; y += 20)
                {
                    canvas.Fill(SKRect.Create(0, y - 5, 100, 10), 0, colour);
                }
                break;
        }
    }
}
