using System.Collections.Concurrent;
using System.Text;
using SkiaSharp;

namespace Worbix.Engine;

/// <summary>The fonts for all texts: Open Sans, which is part of the engine, and the desktop's fonts for letters that Open Sans lacks.</summary>
public static class Fonts
{
    /// <summary>Half the height of a capital letter, as a fraction of the font's size. Texts are centred by their capitals.</summary>
    public const float HalfCapital = 0.357f;

    // Open Sans has all letters up to here. Of the later ones, some are missing in every alphabet.
    private const int FirstUncertain = 0x180;

    private static readonly ConcurrentDictionary<FontWeight, SKTypeface> Faces = new();
    private static readonly ConcurrentDictionary<(int, FontWeight), SKTypeface?> Substitutes = new();
    private static readonly ConcurrentDictionary<(SKTypeface, float), SKFont> Sized = new();

    /// <summary>For components that draw letters themselves. The font is shared: don't change it.</summary>
    public static SKFont Get(FontWeight weight, float size) => Get(Face(weight), size);

    // Sizes are rounded to steps that nobody sees. Otherwise, a growing text would create a new font in every frame.
    internal static SKFont Get(SKTypeface face, float size) => Sized.GetOrAdd((face, MathF.Round(size * 8) / 8), static key => new SKFont(key.Item1, key.Item2)
    {
        Edging = SKFontEdging.Antialias,
        Hinting = SKFontHinting.None,
        Subpixel = true,
        LinearMetrics = true,
    });

    internal static SKTypeface Face(FontWeight weight) => Faces.GetOrAdd(weight, static weight =>
    {
        using var file = typeof(Fonts).Assembly.GetManifestResourceStream($"Fonts/OpenSans-{weight}.ttf")!;
        return SKTypeface.FromStream(file);
    });

    // All sizes have the same letters.
    internal static bool Has(SKTypeface face, int letter) => Get(face, 16).ContainsGlyph(letter);

    /// <summary>Returns a typeface that has the letter. Null if none was found on this machine.</summary>
    internal static SKTypeface? Face(FontWeight weight, Rune letter)
    {
        var face = Face(weight);
        // Open Sans lacks these two accents, but has the Vietnamese letters with them, which HarfBuzz then finds.
        return letter.Value is < FirstUncertain or 0x309 or 0x31B || Has(face, letter.Value)
            ? face
            : Substitutes.GetOrAdd((letter.Value, weight), static key =>
                SKFontManager.Default.MatchCharacter(null, new SKFontStyle((int)key.Item2, 5, SKFontStyleSlant.Upright), null, key.Item1));
    }
}
