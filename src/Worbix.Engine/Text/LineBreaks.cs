using System.Globalization;

namespace Worbix.Engine;

/// <param name="End">The position after the last visible character.</param>
internal readonly record struct TextLine(int Start, int End, float Width);

internal static class LineBreaks
{
    /// <summary>Cuts a text into lines of at most the given width. False if a word had to be split.</summary>
    public static bool Find(TextContent content, float width, List<TextLine> lines)
    {
        lines.Clear();
        // Sums of the same widths can differ in their last digits. Such a difference must not start a new line.
        width += 0.01f;
        var text = content.Text;
        var advances = content.Advances;
        var isWhole = true;
        var (start, opportunity, x) = (0, 0, 0f);
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == '\n')
            {
                lines.Add(Line(content, start, i));
                (start, opportunity, x) = (i + 1, i + 1, 0);
                continue;
            }
            if (i > start && CanBreakBefore(text, i))
            {
                opportunity = i;
            }
            x += advances[i];
            if (x - content.Style.Tracking > width && i > start && !char.IsWhiteSpace(text[i]) && advances[i] != 0)
            {
                var end = opportunity > start ? opportunity : i;
                isWhole &= opportunity > start;
                lines.Add(Line(content, start, end));
                // i-- checks the letter again, because the word that moves to the new line may be too long for that line, too.
                (start, opportunity, x) = (end, end, content.Width(end, i--));
            }
        }
        lines.Add(Line(content, start, text.Length));
        return isWhole;
    }

    public static TextLine Line(TextContent content, int start, int end)
    {
        while (end > start && char.IsWhiteSpace(content.Text[end - 1]))
        {
            end--;
        }
        return new TextLine(start, end, end > start ? content.Width(start, end) - content.Style.Tracking : 0);
    }

    private static bool CanBreakBefore(string text, int i)
    {
        var (before, after) = (text[i - 1], text[i]);
        if (char.IsWhiteSpace(before))
        {
            // No line begins with a dash. In Russian, none ends with a word of one letter.
            var isAlone = i > 1 && text[i - 2] is >= 'А' and <= 'я' && (i == 2 || char.IsWhiteSpace(text[i - 3]));
            return before != '\u00A0' && !char.IsWhiteSpace(after) && after is not ('–' or '—') && !isAlone;
        }
        // A line can break after a hyphen between letters, and between ideographs or pictures. Thai has no spaces, but some of its vowels always begin a
        // syllable.
        return before == '-' && char.IsLetter(after) && i > 1 && char.IsLetter(text[i - 2])
            || after is >= 'เ' and <= 'ไ' && before >= 'ก'
            || before >= '\u2E80' && after >= '\u2E80' && char.GetUnicodeCategory(before) != UnicodeCategory.OpenPunctuation && MayBeginLine(text, i);
    }

    /// <summary>Whether a line can begin with the character. No Chinese or Japanese line begins with signs such as ，！」々, and none with half a character.</summary>
    private static bool MayBeginLine(string text, int i) => CharUnicodeInfo.GetUnicodeCategory(text, i) is not
        (UnicodeCategory.OtherPunctuation or UnicodeCategory.ClosePunctuation or UnicodeCategory.ModifierLetter or UnicodeCategory.Surrogate);
}
