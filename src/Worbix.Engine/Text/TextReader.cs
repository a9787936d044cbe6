using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Worbix.Engine;

/// <summary>Turns a label's text into its content: finds emoji and, for rich labels, applies tags.</summary>
internal sealed class TextReader
{
    /// <summary>The rest of a longer text isn't shown. Another player's name could be so long that reading it would stop the game.</summary>
    private const int MostRead = 200_000;

    private readonly TextStyle _style;
    private readonly StringBuilder _text = new();
    private readonly List<TextPart> _parts = [];
    private readonly Stack<float> _sizes = new();
    private readonly Stack<SKColor?> _colours = new();
    private int _bold;
    private int _capitals;

    private TextReader(TextStyle style)
    {
        _style = style;
        _sizes.Push(style.Size);
        _colours.Push(null);
    }

    public static TextContent Read(string source, TextStyle style, bool hasTags)
    {
        var reader = new TextReader(style);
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
        return new TextContent(reader._text.ToString(), reader._parts, style.Tracking);
    }

    private FontWeight Weight => _bold > 0 && _style.Weight < FontWeight.Bold ? FontWeight.Bold : _style.Weight;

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
        if (letter.Value == '\t')
        {
            letter = new Rune(' ');
        }
        if (letter.Value == '\n' || Rune.GetUnicodeCategory(letter) is not (UnicodeCategory.Control or UnicodeCategory.Format))
        {
            Add(_capitals > 0 ? Rune.ToUpperInvariant(letter) : letter);
        }
        return count;
    }

    /// <summary>A quick test, so that the slower search for emoji is not needed for ordinary letters.</summary>
    private static bool MayBeginEmoji(ReadOnlySpan<char> source) =>
        source[0] >= '\u203C' || source.Length > 1 && source[1] == '\u20E3';

    /// <summary>Adds a letter, or "?" if no font has it.</summary>
    private void Add(Rune letter)
    {
        if (Fonts.Face(Weight, letter) is not { } face)
        {
            Add(new Rune('?'));
            return;
        }
        var start = _text.Length;
        _text.Append(letter.ToString());
        var part = new TextPart(start, _text.Length, face, _sizes.Peek(), _colours.Peek(), null);
        if (_parts.Count > 0 && _parts[^1] is var last && last with { Start = start, End = part.End } == part)
        {
            _parts[^1] = last with { End = part.End };
            return;
        }
        _parts.Add(part);
    }

    private void Add(Sprite picture)
    {
        _text.Append(TextContent.PictureMark);
        _parts.Add(new TextPart(_text.Length - 1, _text.Length, Fonts.Face(Weight), _sizes.Peek(), _colours.Peek(), picture));
    }

    /// <summary>The length of the tag that the source begins with; 0 when it begins with none, as in "3 &lt; 5".</summary>
    private int ReadTag(ReadOnlySpan<char> source)
    {
        if (source[0] != '<' || source.Length < 3 || !(char.IsAsciiLetter(source[1]) || source[1] == '/'))
        {
            return 0;
        }
        var end = source[1..].IndexOfAny('<', '>') + 1;
        if (end == 0 || source[end] != '>')
        {
            return 0;
        }
        var tag = source[1..end];
        var nameEnd = tag[1..].IndexOfAny(" =/") + 1;
        var name = nameEnd == 0 ? tag : tag[..nameEnd];
        Carry(name, nameEnd == 0 ? [] : tag[nameEnd..]);
        return end + 1;
    }

    private void Carry(ReadOnlySpan<char> name, ReadOnlySpan<char> rest)
    {
        switch (name.ToString().ToLowerInvariant())
        {
            case "color":
                _colours.Push(Colour(Value(rest, "")) ?? _colours.Peek());
                break;
            case "/color" when _colours.Count > 1:
                _colours.Pop();
                break;
            case "size":
                _sizes.Push(Size(Value(rest, "")));
                break;
            case "/size" when _sizes.Count > 1:
                _sizes.Pop();
                break;
            case "b":
                _bold++;
                break;
            case "/b":
                _bold = Math.Max(0, _bold - 1);
                break;
            case "uppercase":
                _capitals++;
                break;
            case "/uppercase":
                _capitals = Math.Max(0, _capitals - 1);
                break;
            case "br":
                Add(new Rune('\n'));
                break;
            case "sprite":
                ReadSprite(rest);
                break;
        }
    }

    /// <summary>
    /// Reads a tag for a picture. If the tag only contains a number, the picture is in the usual sheet. Otherwise, the tag contains the sheet, and
    /// then the picture's name or number.
    /// </summary>
    private void ReadSprite(ReadOnlySpan<char> rest)
    {
        var first = Value(rest, "");
        var name = Value(rest, "name") ?? Value(rest, "index");
        if (InlinePictures.Find?.Invoke(name is null ? null : first, name ?? first ?? "") is { } picture)
        {
            Add(picture);
        }
    }

    /// <summary>The text after <c>name=</c>, with or without quotes.</summary>
    private static string? Value(ReadOnlySpan<char> rest, string name)
    {
        var at = name == "" ? (rest.StartsWith("=") ? 0 : -1) : rest.IndexOf($" {name}=", StringComparison.OrdinalIgnoreCase);
        if (at < 0)
        {
            return null;
        }
        var value = rest[(at + (name == "" ? 1 : name.Length + 2))..];
        if (value is ['"' or '\'', ..])
        {
            var quoted = value[1..];
            return quoted.IndexOf(value[0]) is >= 0 and var close ? quoted[..close].ToString() : quoted.ToString();
        }
        return value.IndexOf(' ') is >= 0 and var end ? value[..end].ToString() : value.ToString();
    }

    private float Size(string? value)
    {
        var isPart = value?.EndsWith('%') == true;
        return float.TryParse(value?.TrimEnd('%'), NumberStyles.Float, CultureInfo.InvariantCulture, out var size) && size is > 0 and < 1000
            ? isPart ? _style.Size * size / 100 : size
            : _sizes.Peek();
    }

    private static SKColor? Colour(string? value)
    {
        if (value is ['#', .. var digits])
        {
            // Tags have the alpha value at the end. The drawing library expects it at the beginning.
            return SKColor.TryParse(digits.Length == 8 ? digits[6..] + digits[..6] : digits, out var colour) ? colour : null;
        }
        return value?.ToLowerInvariant() switch
        {
            "white" => SKColors.White,
            "black" => SKColors.Black,
            "red" => SKColors.Red,
            "green" => SKColors.Green,
            "blue" => SKColors.Blue,
            "yellow" => SKColors.Yellow,
            "orange" => SKColors.Orange,
            "purple" => SKColors.Purple,
            "grey" or "gray" => SKColors.Gray,
            _ => null,
        };
    }
}
