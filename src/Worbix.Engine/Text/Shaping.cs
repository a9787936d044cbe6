using System.Collections.Concurrent;
using HarfBuzzSharp;
using SkiaSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Worbix.Engine;

/// <param name="Letter">The position in the text of the first character that the glyph shows.</param>
/// <param name="Shift">How far the glyph is drawn from its place, as the vowel signs above and below a letter are.</param>
internal readonly record struct Glyph(ushort Id, int Letter, float Advance, SKPoint Shift);

/// <summary>Finds the glyphs of letters that join, change places or carry signs, such as those of Arabic, Hindi and Thai.</summary>
internal static class Shaping
{
    private static readonly ConcurrentDictionary<SKTypeface, Font> Known = new();

    /// <summary>The glyphs of a part of the text, from left to right.</summary>
    public static Glyph[] Shape(string text, TextPart part, float size)
    {
        var font = Known.GetOrAdd(part.Face, static face => Open(face));
        var unit = size / part.Face.UnitsPerEm;
        using var buffer = new Buffer { Direction = part.Level == 1 ? Direction.RightToLeft : Direction.LeftToRight };
        buffer.AddUtf16(text, part.Start, part.End - part.Start);
        buffer.GuessSegmentProperties();
        font.Shape(buffer);
        // Marks stand above or beside each other. Another player could put so many on a letter that they would cover other texts. Urdu needs this much room.
        float Near(int shift) => Math.Clamp(shift * unit, -1.5f * size, 1.5f * size);
        return [.. buffer.GlyphInfos.Zip(buffer.GlyphPositions, (glyph, place) => new Glyph((ushort)glyph.Codepoint, (int)glyph.Cluster,
            place.XAdvance * unit, new SKPoint(Near(place.XOffset), Near(-place.YOffset))))];
    }

    private static Font Open(SKTypeface typeface)
    {
        using var file = typeface.OpenStream(out var index);
        var data = SKData.Create(file);
        // The upper half of the index is the number of a variable font's style. Its weight is set below.
        using var face = new Face(new Blob(data.Data, (int)data.Size, MemoryMode.ReadOnly, data.Dispose), index & 0xFFFF);
        var font = new Font(face);
        font.SetScale(typeface.UnitsPerEm, typeface.UnitsPerEm);
        font.SetVariations([.. typeface.VariationDesignPosition.Select(static axis => new Variation { Tag = axis.Axis, Value = axis.Value })]);
        return font;
    }
}
