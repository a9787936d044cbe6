using System.Text;
using System.Text.RegularExpressions;

namespace Worbix.Look;

/// <summary>Prepares texts that players have typed. Emoji without a picture in the game are removed.</summary>
public static partial class EmojiText
{
    /// <summary>Finds emoji: pairs of flag letters, key caps, and the symbol ranges. № isn't included, because Russian keyboards have it.</summary>
    [GeneratedRegex(
        @"\uD83C[\uDD00-\uDDFF]\uD83C[\uDD00-\uDDFF]|[\u0023-\u21FF]\u20E3|\uD83C[\uDC00-\uDFFF]|\uD83D[\uDC00-\uDEFF]|\uDBBA[\uDC20-\uDFFF]"
        + @"|[\u203C-\u2049\u2100-\u2115\u2117-\u214F\u2190-\u21FF\u2300-\u23FF\u2460-\u24FF\u25A0-\u27BF\u2900-\u297F\u2B00-\u2BFF\u3030\u303D\u3200-\u32FF]"
        + @"|\uDBB8[\uDD9F-\uDFFF]|[\u00A9\u00AE]")]
    public static partial Regex RegexEmoji { get; }

    /// <summary>Removes all emoji that the game has no picture of, and other rare characters that take two UTF-16 units.</summary>
    public static string Parse(string value)
    {
        value = InlinePictures.Looks.Replace(value, "");
        var shown = new StringBuilder(value.Length);
        var rest = 0;
        for (var i = 0; i < value.Length; i++)
        {
            if (EmojiDB.Instance.Find(value.AsSpan(i), out var length) is not null)
            {
                AppendLetters(shown, value.AsSpan(rest, i - rest));
                shown.Append(value, i, length);
                rest = i + length;
                i = rest - 1;
            }
        }
        AppendLetters(shown, value.AsSpan(rest));
        return shown.ToString();
    }

    private static void AppendLetters(StringBuilder shown, ReadOnlySpan<char> letters)
    {
        var rest = 0;
        foreach (var match in RegexEmoji.EnumerateMatches(letters))
        {
            AppendBasicPlane(shown, letters[rest..match.Index]);
            rest = match.Index + match.Length;
        }
        AppendBasicPlane(shown, letters[rest..]);
    }

    private static void AppendBasicPlane(StringBuilder shown, ReadOnlySpan<char> letters)
    {
        foreach (var letter in letters)
        {
            if (!char.IsSurrogate(letter))
            {
                shown.Append(letter);
            }
        }
    }
}

public static class EmojiTextExtension
{
    /// <summary>Shows a player's text without unsupported emoji. If nothing would be left, the whole text is shown, so no name is empty.</summary>
    public static void DoEmojiText(this Label text, string? content) =>
        text.Text = EmojiText.Parse(content ?? "") is var shown && string.IsNullOrWhiteSpace(shown) ? content ?? "" : shown;
}
