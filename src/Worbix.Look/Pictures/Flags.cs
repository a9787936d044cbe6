/*
 * Builds one sprite per board language, each with a painter that draws the flag in a fixed space
 * of 60 by 40 units. Stripes and Cross return painters for flags that differ only in colours and
 * layout, while the other flags have a painter of their own. Flag wraps a painter so that it fits
 * the size asked for and has round corners. Painters may therefore draw a little past the edges.
 */
using Language = Worbix.Words.BoardConstants.Language;

namespace Worbix.Look;

/// <summary>The flags that show the language of a board.</summary>
public static class Flags
{
    private const float Width = 60;
    private const float Height = 40;

    private static readonly SKPath Diamond = SKPath.ParseSvgPathData("M30 4 L55 20 L30 36 L5 20 Z");

    /// <summary>
    /// A language without an entry here has no flag, and the indexer throws for it. The Spanish
    /// flag lists its yellow twice, which gives bands of 10, 20 and 10 units.
    /// </summary>
    public static IReadOnlyDictionary<Language, Sprite> All { get; } = new Dictionary<Language, Action<SKCanvas>>
    {
        [Language.English] = PaintUnion,
        [Language.Norwegian] = Cross(0xBA0C2F, 0xFFFFFF, 0x00205B),
        [Language.Dutch] = Stripes(false, 0xC8102E, 0xFFFFFF, 0x003DA5),
        [Language.Danish] = Cross(0xC8102E, 0xFFFFFF),
        [Language.Swedish] = Cross(0x006AA7, 0xFECC02),
        [Language.German] = Stripes(false, 0x1A1A1A, 0xDD0000, 0xFFCC00),
        [Language.Spanish] = Stripes(false, 0xAA151B, 0xF1BF00, 0xF1BF00, 0xAA151B),
        [Language.French] = Stripes(true, 0x0055A4, 0xFFFFFF, 0xEF4135),
        [Language.BrazilianPortuguese] = PaintBrazil,
        [Language.Italian] = Stripes(true, 0x008C45, 0xFFFFFF, 0xCD212A),
        [Language.Russian] = Stripes(false, 0xFFFFFF, 0x0039A6, 0xD52B1E),
        [Language.Turkish] = PaintTurkey,
        [Language.Greek] = PaintGreece,
    }.ToDictionary(static flag => flag.Key, static flag => Flag($"{flag.Key}", flag.Value));

    private static Sprite Flag(string name, Action<SKCanvas> paint) => new(name, Width, Height, (canvas, size) =>
    {
        // Scaling comes before clipping, so the corner radius grows with the flag: at 90 by 60 the
        // factor is 1.5 and the radius 9.
        canvas.Scale(size.Width / Width, size.Height / Height);
        canvas.ClipCorners(SKRect.Create(Width, Height), 6);
        paint(canvas);
    });

    private static Action<SKCanvas> Stripes(bool areUpright, params uint[] colours) => canvas =>
    {
        for (var i = 0; i < colours.Length; i++)
        {
            var (width, height) = (Width / colours.Length, Height / colours.Length);
            // The extra half unit reaches under the next stripe, so no gap shows where sizes such
            // as 40 / 3 don't end on a whole pixel. The last stripe's surplus is clipped.
            canvas.Fill(areUpright ? SKRect.Create(i * width, 0, width + 0.5f, Height) : SKRect.Create(0, i * height, Width, height + 0.5f), 0, Palette.Rgb(colours[i]));
        }
    };

    private static Action<SKCanvas> Cross(uint ground, uint cross, uint? inner = null) => canvas =>
    {
        canvas.Fill(SKRect.Create(Width, Height), 0, Palette.Rgb(ground));
        // The upright bar is centred on 22 instead of 30, nearer the left side. The inner cross
        // has half the width, so 2.5 units of the outer one stay visible on either side.
        PaintCross(canvas, 22, 10, cross);
        if (inner is { } colour)
        {
            PaintCross(canvas, 22, 5, colour);
        }
    };

    private static void PaintCross(SKCanvas canvas, float x, float width, uint colour)
    {
        canvas.Fill(SKRect.Create(x - width / 2, 0, width, Height), 0, Palette.Rgb(colour));
        canvas.Fill(SKRect.Create(0, Height / 2 - width / 2, Width, width), 0, Palette.Rgb(colour));
    }

    private static void PaintUnion(SKCanvas canvas)
    {
        canvas.Fill(SKRect.Create(Width, Height), 0, Palette.Rgb(0x012169));
        // Both white diagonals are drawn before the red ones; otherwise the second white line
        // would cut the first red one at the centre.
        foreach (var (colour, width) in new[] { (0xFFFFFFu, 9f), (0xC8102Eu, 3.4f) })
        {
            canvas.Line(default, new SKPoint(Width, Height), Palette.Rgb(colour), width);
            canvas.Line(new SKPoint(0, Height), new SKPoint(Width, 0), Palette.Rgb(colour), width);
        }
        PaintCross(canvas, 30, 13, 0xFFFFFF);
        PaintCross(canvas, 30, 7.5f, 0xC8102E);
    }

    private static void PaintBrazil(SKCanvas canvas)
    {
        canvas.Fill(SKRect.Create(Width, Height), 0, Palette.Rgb(0x009739));
        canvas.Fill(Diamond, Palette.Rgb(0xFEDD00));
        canvas.Disc(30, 20, 8.5f, Palette.Rgb(0x012169));
        canvas.Arc(27, 32, 14, -22, 60, SKColors.White, 1.6f);
    }

    private static void PaintTurkey(SKCanvas canvas)
    {
        canvas.Fill(SKRect.Create(Width, Height), 0, Palette.Rgb(0xE30A17));
        canvas.Disc(23, 20, 10, SKColors.White);
        // This disc has the colour of the ground and cuts a crescent out of the white one. It
        // reaches x = 33.6, past the white edge at 33, so the crescent is open on the right.
        canvas.Disc(25.6f, 20, 8, Palette.Rgb(0xE30A17));
        canvas.Icon(Icons.Level, 36, 20, 11, SKColors.White);
    }

    private static void PaintGreece(SKCanvas canvas)
    {
        const float stripe = Height / 9;
        for (var i = 0; i < 9; i++)
        {
            canvas.Fill(SKRect.Create(0, i * stripe, Width, stripe + 0.4f), 0, Palette.Rgb(i % 2 == 0 ? 0x0D5EAFu : 0xFFFFFFu));
        }
        // The square covers the first five stripes, so its lower edge meets a stripe's edge, and
        // the white bars take the third of five steps in both directions.
        canvas.Fill(SKRect.Create(stripe * 5, stripe * 5), 0, Palette.Rgb(0x0D5EAF));
        canvas.Fill(SKRect.Create(stripe * 2, 0, stripe, stripe * 5), 0, SKColors.White);
        canvas.Fill(SKRect.Create(0, stripe * 2, stripe * 5, stripe), 0, SKColors.White);
    }
}
