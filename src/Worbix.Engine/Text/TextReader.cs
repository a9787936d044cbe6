using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Worbix.Engine;

/// <summary>Turns a label's text into its content: finds emoji and, for rich labels, applies tags.</summary>
/// <param name="joined">The font for letters that may join. Null in texts without such letters.</param>
internal sealed class TextReader(TextStyle style, SKTypeface? joined)
{
    /// <summary>The rest of a longer text isn't shown. Another player's name could be so long that reading it would stop the game.</summary>
    private const int MostRead = 20_000;

    // Between these are the scripts whose letters join, change places or carry signs, such as Arabic, Hindi and Thai.
    private const char FirstJoining = '\u0590';
    private const char LastJoining = '\u1CFF';

    private readonly StringBuilder _text = new();
    private readonly List<TextPart> _parts = [];
    private SKColor? _colour;

    public static TextContent Read(string source, TextStyle style, bool hasTags)
    {
        var joined = source.AsSpan().ContainsAnyInRange(FirstJoining, LastJoining) ? FindFace(source, style.Weight) : null;
        // Names from Macs have accents that are characters by themselves.
        var isShaped = joined is not null || source.AsSpan().ContainsAnyInRange('\u0300', '\u036F');
        // Extra room would tear joined letters apart.
        style = isShaped ? style with { Tracking = 0 } : style;
        var reader = new TextReader(style, joined);
        var isLengthened = LongTexts.Lengthens(source);
        source = InlinePictures.Looks.Replace(source, "");
        for (var i = 0; i < Math.Min(source.Length, MostRead);)
        {
            var rest = source.AsSpan(i);
            if (hasTags && reader.ReadTag(rest) is > 0 and var tag)
            {
                i += tag;
                continue;
            }
            if (isLengthened && LongTexts.Doubles(source[i]))
            {
                reader.ReadLetter(rest);
            }
            i += reader.ReadLetter(rest);
        }
        return new TextContent(reader._text.ToString(), reader._parts, style, isShaped);
    }

    /// <summary>Adds the letter or emoji that the source begins with. Returns the number of characters that were read.</summary>
    private int ReadLetter(ReadOnlySpan<char> source)
    {
        if (MayBeginEmoji(source) && InlinePictures.FindEmoji?.Invoke(source, out var length) is { } emoji)
        {
            Add(emoji);
            return Math.Max(length, 1);
        }
        if (Rune.DecodeFromUtf16(source, out var letter, out var count) != System.Buffers.OperationStatus.Done)
        {
            return count;
        }
        // Keyboards have only a straight apostrophe.
        letter = letter.Value switch { '\t' => new Rune(' '), '\'' => new Rune('’'), _ => letter };
        var isInWord = MayJoin(letter.Value) && _text.Length > 0 && MayJoin(_text[^1]);
        if (isInWord || letter.Value == '\n' || Rune.GetUnicodeCategory(letter) is not (UnicodeCategory.Control or UnicodeCategory.Format))
        {
            Add(letter);
        }
        return count;
    }

    /// <summary>A quick test, so that the slower search for emoji is not needed for ordinary letters.</summary>
    private static bool MayBeginEmoji(ReadOnlySpan<char> source) =>
        source[0] >= '\u203C' || source.Length > 1 && source[1] == '\u20E3';

    /// <summary>Whether the letter's script joins letters or gives them signs. Two invisible signs keep such letters apart or join them.</summary>
    public static bool MayJoin(int letter) => letter is (>= FirstJoining and <= LastJoining) or 0x200C or 0x200D;

    /// <summary>Letters join only within one font. So all letters that may join get the font that has most of them.</summary>
    private static SKTypeface? FindFace(string source, FontWeight weight)
    {
        var letters = source.Where(static letter => letter is >= FirstJoining and <= LastJoining).Distinct().ToList();
        return letters.Select(letter => Fonts.Face(weight, new Rune(letter))).OfType<SKTypeface>().Distinct()
            .MaxBy(face => letters.Count(letter => Fonts.Has(face, letter)));
    }

    private SKTypeface? FaceOf(Rune letter)
    {
        // Fonts may lack the two invisible signs.
        var isJoined = joined is not null && MayJoin(letter.Value) && (letter.Value > LastJoining || Fonts.Has(joined, letter.Value));
        return isJoined ? joined : Fonts.Face(style.Weight, letter);
    }

    /// <summary>Adds a letter, or "?" if no font has it.</summary>
    private void Add(Rune letter)
    {
        if (FaceOf(letter) is not { } face)
        {
            Add(new Rune('?'));
            return;
        }
        var start = _text.Length;
        Span<char> characters = stackalloc char[2];
        _text.Append(characters[..letter.EncodeToUtf16(characters)]);
        if (_parts is [.., { Picture: null } last] && last.Face == face && last.Colour == _colour)
        {
            _parts[^1] = last with { End = _text.Length };
            return;
        }
        _parts.Add(new TextPart(start, _text.Length, face, _colour, null));
    }

    private void Add(Sprite picture)
    {
        _text.Append(TextContent.PictureMark);
        _parts.Add(new TextPart(_text.Length - 1, _text.Length, Fonts.Face(style.Weight), _colour, picture));
    }

    /// <summary>Applies the tag that the source begins with, and returns its length; 0 when it begins with none, as in "3 &lt; 5".</summary>
    private int ReadTag(ReadOnlySpan<char> source)
    {
        if (source is not ['<', var first, ..] || first != '/' && !char.IsAsciiLetter(first))
        {
            return 0;
        }
        var end = source[1..].IndexOfAny('<', '>') + 1;
        if (end == 0 || source[end] != '>')
        {
            return 0;
        }
        var tag = source[1..end];
        // Only the last value counts, such as 8 in <sprite="sheet" name="8">.
        var value = tag[(tag.LastIndexOf('=') + 1)..].Trim('"').ToString();
        if (tag.StartsWith("sprite") && InlinePictures.Find?.Invoke(value) is { } picture)
        {
            Add(picture);
        }
        else if (tag.StartsWith("color") || tag is "/color")
        {
            _colour = SKColor.TryParse(value, out var colour) ? colour : null;
        }
        return end + 1;
    }
}
