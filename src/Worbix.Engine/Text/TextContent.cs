using SkiaSharp;

namespace Worbix.Engine;

/// <summary>A text without its tags. It is divided into parts, and each part has one font and colour. The width of every character is stored, too.</summary>
internal sealed class TextContent
{
    /// <summary>The character that is used for a picture in the text.</summary>
    public const char PictureMark = '\uFFFC';

    private readonly float[] _advances;

    public TextContent(string text, IReadOnlyList<TextPart> parts, TextStyle style)
    {
        (Text, Parts, Style, _advances) = (text, parts, style, new float[text.Length]);
        foreach (var part in parts)
        {
            Measure(part);
        }
    }

    public string Text { get; }

    public IReadOnlyList<TextPart> Parts { get; }

    public TextStyle Style { get; }

    /// <summary>The width and the height of a picture in the text.</summary>
    public float PictureSize => Style.Size * 1.15f;

    /// <summary>The width of each character, with the extra room behind it. The second half of a surrogate pair has none.</summary>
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

    private void Measure(TextPart part)
    {
        if (part.Picture is not null)
        {
            _advances[part.Start] = PictureSize + Style.Tracking;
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
internal readonly record struct TextPart(int Start, int End, SKTypeface Face, SKColor? Colour, Sprite? Picture);
