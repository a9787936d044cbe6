using System.Text;
using System.Text.RegularExpressions;

namespace Worbix.Ui;

/// <summary>Makes texts that players type fit to be shown: emoji the game has a picture of stay, all others go.</summary>
public static partial class EmojiText
{
    /// <summary>What counts as an emoji: pairs of flag letters, key caps, and the characters of the symbol ranges.</summary>
    [GeneratedRegex(
        @"\uD83C[\uDD00-\uDDFF]\uD83C[\uDD00-\uDDFF]|[\u0023-\u21FF]\u20E3|\uD83C[\uDC00-\uDFFF]|\uD83D[\uDC00-\uDEFF]|\uDBBA[\uDC20-\uDFFF]"
        + @"|[\u203C-\u2049\u2100-\u214F\u2190-\u21FF\u2300-\u23FF\u2460-\u24FF\u25A0-\u27BF\u2900-\u297F\u2B00-\u2BFF\u3000-\u303F\u3200-\u32FF]"
        + @"|\uDBB8[\uDD9F-\uDFFF]|[\u00A9-\u00AE]")]
    public static partial Regex RegexEmoji { get; }

    /// <summary>The text without emoji that can't be shown, and without any other character beyond the basic plane.</summary>
    public static string Parse(string value)
    {
        // Selectors between two looks of a character stand inside key caps, too.
        value = value.Replace("\uFE0F", "");
        var shown = new StringBuilder(value.Length);
        var rest = 0;
        foreach (var match in RegexEmoji.EnumerateMatches(value))
        {
            AppendLetters(shown, value.AsSpan(rest, match.Index - rest));
            var sequence = value.Substring(match.Index, match.Length);
            if (EmojiDB.Instance.IsEmoji(sequence))
            {
                shown.Append(sequence);
            }
            rest = match.Index + match.Length;
        }
        AppendLetters(shown, value.AsSpan(rest));
        return shown.ToString();
    }

    private static void AppendLetters(StringBuilder shown, ReadOnlySpan<char> letters)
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
    /// <summary>Shows a text that a player typed.</summary>
    public static void DoEmojiText(this Label text, string? content) => text.Text = EmojiText.Parse(content ?? "");
}
