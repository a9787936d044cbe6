using System.Collections.Concurrent;
using SkiaSharp;

namespace Worbix.Engine;

/// <summary>The typefaces shipped inside the engine, each loaded when first needed.</summary>
internal static class Fonts
{
    private static readonly ConcurrentDictionary<FontWeight, SKTypeface> Faces = new();
    private static readonly ConcurrentDictionary<(FontWeight, float), SKFont> Sized = new();

    public static SKFont Get(FontWeight weight, float size) => Sized.GetOrAdd((weight, size), static key => new SKFont(Face(key.Item1), key.Item2)
    {
        Edging = SKFontEdging.Antialias,
        Hinting = SKFontHinting.None,
        Subpixel = true,
    });

    private static SKTypeface Face(FontWeight weight) => Faces.GetOrAdd(weight, static weight =>
    {
        using var file = typeof(Fonts).Assembly.GetManifestResourceStream($"Fonts/OpenSans-{weight}.ttf");
        if (file is not null && SKTypeface.FromStream(file) is { } face)
        {
            return face;
        }
        Log.Warning($"The font Open Sans {weight} is missing; the desktop's own is used.");
        return SKTypeface.Default;
    });
}
