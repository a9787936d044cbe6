/*
 * Lays out short texts as Skia text blobs and keeps them, so that a text drawn again isn't shaped
 * again. Set looks a text up by its style and calls Lay when it is missing; Width and Fit measure
 * through Set, and so fill the same store. Both stores are static and unlocked, so calls must not
 * overlap on different threads.
 */
using SkiaSharp;

namespace Worbix.Look;

/// <summary>Short texts that are part of a drawing: letters on tiles, numbers in rings, labels of buttons.</summary>
internal static class Lettering
{
    private const int MostKept = 2000;
    private static readonly Dictionary<(string, TextStyle), Line> Lines = [];
    private static readonly Dictionary<(string, TextStyle, float), (string, TextStyle)> Fits = [];

    public readonly record struct Line(SKTextBlob Letters, float Width);

    /// <summary>Null for an empty text.</summary>
    public static Line? Set(string text, TextStyle style)
    {
        if (text.Length == 0)
        {
            return null;
        }
        if (Lines.TryGetValue((text, style), out var line))
        {
            return line;
        }
        // A full store is emptied at once rather than entry by entry; texts still in use are laid
        // out again when next asked for.
        if (Lines.Count >= MostKept)
        {
            Lines.Clear();
        }
        return Lines[(text, style)] = Lay(text, style);
    }

    public static float Width(string text, TextStyle style) => Set(text, style)?.Width ?? 0;

    /// <summary>The text as it fits into a width: a step smaller if need be, then cut with "…".</summary>
    public static (string Text, TextStyle Style) Fit(string text, TextStyle style, float width)
    {
        if (Width(text, style) <= width)
        {
            return (text, style);
        }
        // Texts that fit at their own size return before this, so the store holds just the
        // shortened ones.
        if (Fits.TryGetValue((text, style, width), out var fit))
        {
            return fit;
        }
        if (Fits.Count >= MostKept)
        {
            Fits.Clear();
        }
        return Fits[(text, style, width)] = Shorten(text, style with { Size = Styles.StepBelow(style.Size) }, width);
    }

    private static (string, TextStyle) Shorten(string text, TextStyle style, float width)
    {
        var shown = text;
        // "HELLO" is tried whole in the smaller size, then as "HELL…", "HEL…" and so on. The last
        // try, "H…", is returned even if it is too wide.
        for (var length = text.Length - 1; length > 0 && Width(shown, style) > width; length--)
        {
            shown = text[..length].TrimEnd() + "…";
        }
        return (shown, style);
    }

    private static Line Lay(string text, TextStyle style)
    {
        var font = Fonts.Get(style.Weight, style.Size);
        var glyphs = font.GetGlyphs(text);
        var places = font.GetGlyphPositions(glyphs);
        for (var i = 0; i < places.Length; i++)
        {
            // Tracking goes between glyphs: with three glyphs and a tracking of 2 they move by 0,
            // 2 and 4, and the width grows by 4.
            places[i].X += i * style.Tracking;
        }
        using var builder = new SKTextBlobBuilder();
        builder.AddPositionedRun(glyphs, font, places);
        return new Line(builder.Build()!, font.MeasureText(glyphs) + (glyphs.Length - 1) * style.Tracking);
    }
}
