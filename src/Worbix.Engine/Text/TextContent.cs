using SkiaSharp;

namespace Worbix.Engine;

/// <summary>A text without its tags. It is divided into parts, and each part has one style. The width of every character is stored, too.</summary>
internal sealed class TextContent
{
    /// <summary>The character that is used for a picture in the text.</summary>
    public const char PictureMark = '\uFFFC';

    private readonly float[] _advances;

    public TextContent(string text, IReadOnlyList<TextPart> parts, float tracking)
    {
        (Text, Parts, Tracking, _advances) = (text, parts, tracking, new float[text.Length]);
        foreach (var part in parts)
        {
            Measure(part);
        }
    }

    public string Text { get; }

    public IReadOnlyList<TextPart> Parts { get; }

    /// <summary>Extra room behind every character, which <see cref="Advances"/> include.</summary>
    public float Tracking { get; }

    /// <summary>The width of each character. The second half of a surrogate pair has none.</summary>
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
            _advances[part.Start] = part.PictureWidth + Tracking;
            return;
        }
        var font = Fonts.Get(part.Face, part.Size);
        var letters = Text.AsSpan(part.Start, part.End - part.Start);
        var widths = font.GetGlyphWidths(letters);
        for (int i = part.Start, glyph = 0; i < part.End; i++)
        {
            if (!char.IsLowSurrogate(Text[i]))
            {
                _advances[i] = Text[i] == '\n' ? 0 : widths[glyph] + Tracking;
                glyph++;
            }
        }
    }
}

/// <param name="Colour">Null for the label's own colour.</param>
internal readonly record struct TextPart(int Start, int End, SKTypeface Face, float Size, SKColor? Colour, Sprite? Picture)
{
    public float PictureHeight => Size * 1.15f;

    public float PictureWidth => Picture is { Size.Height: > 0 } picture ? PictureHeight * picture.Size.Width / picture.Size.Height : 0;
}
