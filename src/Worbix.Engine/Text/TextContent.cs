using SkiaSharp;

namespace Worbix.Engine;

/// <summary>A text without its tags. It is divided into parts, and each part has one font and colour. The width of every character is stored, too.</summary>
internal sealed class TextContent
{
    /// <summary>The character that is used for a picture in the text.</summary>
    public const char PictureMark = '\uFFFC';

    private readonly float[] _advances;
    private readonly bool _isShaped;

    public TextContent(string text, IReadOnlyList<TextPart> parts, TextStyle style, bool isShaped)
    {
        (Text, Parts, Style, _isShaped, _advances) = (text, parts, style, isShaped, new float[text.Length]);
        if (isShaped)
        {
            IsRightToLeft = Directions.IsRightToLeft(text, style.IsTyped);
            Parts = [.. Shape()];
        }
        foreach (var part in Parts)
        {
            Measure(part);
        }
    }

    public string Text { get; }

    public IReadOnlyList<TextPart> Parts { get; }

    public TextStyle Style { get; }

    /// <summary>Whether the text begins at the right, as in Hebrew and Arabic.</summary>
    public bool IsRightToLeft { get; }

    /// <summary>The width and the height of a picture in the text.</summary>
    public float PictureSize => Style.Size * 1.15f;

    /// <summary>The width of each character, with the extra room behind it. Whatever can't be separated from the character before it has none.</summary>
    public ReadOnlySpan<float> Advances => _advances;

    public float Width(int start, int end)
    {
        var width = 0f;
        for (var i = start; i < end; i++)
        {
            width += _advances[i];
        }
        return width;
    }

    /// <summary>The parts in the order in which they stand on a line, from left to right. Some can reach out of the line, or lie outside of it.</summary>
    public IReadOnlyList<TextPart> InOrder(int start, int end)
    {
        if (!_isShaped)
        {
            return Parts;
        }
        var parts = Parts.Where(part => part.Start < end && part.End > start).ToList();
        for (var level = 2; level > 0; level--)
        {
            for (int from = 0, to; from < parts.Count; from = to + 1)
            {
                to = from;
                while (to < parts.Count && parts[to].Level >= level)
                {
                    to++;
                }
                parts.Reverse(from, to - from);
            }
        }
        return parts;
    }

    /// <summary>Divides the parts where the direction changes, and finds their glyphs.</summary>
    private IEnumerable<TextPart> Shape()
    {
        var levels = Directions.Find(Text, IsRightToLeft);
        foreach (var part in Parts)
        {
            for (int start = part.Start, end; start < part.End; start = end)
            {
                var length = levels.AsSpan(start, part.End - start).IndexOfAnyExcept(levels[start]);
                end = length < 0 ? part.End : start + length;
                var piece = part with { Start = start, End = end, Level = levels[start] };
                yield return part.Picture is null ? piece with { Glyphs = Shaping.Shape(Text, piece, Style.Size) } : piece;
            }
        }
    }

    private void Measure(TextPart part)
    {
        if (part.Picture is not null)
        {
            _advances[part.Start] = PictureSize + Style.Tracking;
            return;
        }
        if (part.Glyphs is { } glyphs)
        {
            foreach (var glyph in glyphs)
            {
                _advances[glyph.Letter] += glyph.Advance;
            }
            return;
        }
        var font = Fonts.Get(part.Face, Style.Size);
        var letters = Text.AsSpan(part.Start, part.End - part.Start);
        var widths = font.GetGlyphWidths(letters);
        for (int i = part.Start, glyph = 0; i < part.End; i++)
        {
            if (!char.IsLowSurrogate(Text[i]))
            {
                _advances[i] = Text[i] == '\n' ? 0 : widths[glyph] + Style.Tracking;
                glyph++;
            }
        }
    }
}

/// <param name="Colour">Null for the label's own colour.</param>
internal readonly record struct TextPart(int Start, int End, SKTypeface Face, SKColor? Colour, Sprite? Picture)
{
    /// <summary>The direction, see <see cref="Directions.Find"/>.</summary>
    public byte Level { get; init; }

    /// <summary>From left to right. Null where each character has one glyph.</summary>
    public Glyph[]? Glyphs { get; init; }
}
