using System.Globalization;

namespace Worbix.Engine;

/// <summary>Orders a line in which Hebrew or Arabic stands beside Latin words, numbers and brackets.</summary>
internal static class Directions
{
    private const byte LeftToRight = 0;
    private const byte RightToLeft = 1;

    /// <summary>Numbers and Latin words among words that run from right to left.</summary>
    private const byte Inside = 2;

    /// <summary>Spaces, punctuation and pictures, which go with the words around them.</summary>
    private const byte Open = 3;

    /// <summary>Whether the text begins at the right. The first letter tells, but an English sentence of the game may begin with a Hebrew name.</summary>
    public static bool IsRightToLeft(string text, bool isTyped) =>
        IsRightToLeft(text.FirstOrDefault(char.IsLetter)) && (isTyped || IsRightToLeft(text.LastOrDefault(char.IsLetter)));

    /// <summary>The level of each character. Level 1 runs from right to left, 0 and 2 from left to right. Each level lies inside of the one below it.</summary>
    public static byte[] Find(string text, bool isRightToLeft)
    {
        var whole = isRightToLeft ? RightToLeft : LeftToRight;
        var levels = new byte[text.Length];
        // The last letter so far. A number at the beginning goes with the whole text.
        var letter = isRightToLeft ? 'א' : 'A';
        for (var i = 0; i < text.Length; i++)
        {
            var kind = CharUnicodeInfo.GetUnicodeCategory(text, i);
            // Numbers go with the word before them, except in Arabic digits.
            letter = kind <= UnicodeCategory.OtherLetter || text[i] is >= '\u0660' and <= '\u0669' ? text[i] : letter;
            levels[i] = kind switch
            {
                <= UnicodeCategory.OtherLetter => IsRightToLeft(letter) ? RightToLeft : LeftToRight,
                // Vowel signs and the like belong to the letter before them.
                <= UnicodeCategory.EnclosingMark or UnicodeCategory.Format or UnicodeCategory.Surrogate => i > 0 ? levels[i - 1] : Open,
                _ when IsInNumber(text, i, letter) => IsRightToLeft(letter) ? Inside : LeftToRight,
                _ => Open,
            };
        }
        PairBrackets(text, levels, whole);
        FillOpen(levels, whole);
        if (isRightToLeft)
        {
            levels.AsSpan().Replace(LeftToRight, Inside);
        }
        return levels;
    }

    /// <summary>Both brackets of a pair get the direction of the whole text if a word between them has it. Otherwise, they go with the word before them.</summary>
    private static void PairBrackets(string text, byte[] levels, byte whole)
    {
        var (side, bracket, before) = (whole, -1, whole);
        for (var i = 0; i < text.Length; i++)
        {
            if ("([{".Contains(text[i]))
            {
                (bracket, before) = (i, side);
            }
            else if (bracket >= 0 && ")]}".IndexOf(text[i]) is >= 0 and var pair && text[bracket] == "([{"[pair])
            {
                var sides = levels[bracket..i].Where(static level => level != Open).Select(Side).Distinct().ToList();
                levels[bracket] = levels[i] = sides.Count == 0 ? Open : sides.Contains(whole) ? whole : before;
                bracket = -1;
            }
            side = levels[i] == Open ? side : Side(levels[i]);
        }
    }

    /// <summary>Spaces and punctuation between two words of the same direction get it, too. All others get that of the whole text.</summary>
    private static void FillOpen(Span<byte> levels, byte whole)
    {
        while (levels.IndexOf(Open) is >= 0 and var start)
        {
            var end = levels[start..].IndexOfAnyExcept(Open) is >= 0 and var length ? start + length : levels.Length;
            var left = start > 0 ? Side(levels[start - 1]) : whole;
            levels[start..end].Fill(end < levels.Length && Side(levels[end]) == left ? left : whole);
            levels = levels[end..];
        }
    }

    /// <summary>The direction that a level gives to what lies beside it: numbers count as part of the words around them.</summary>
    private static byte Side(byte level) => level == LeftToRight ? LeftToRight : RightToLeft;

    private static bool IsRightToLeft(char letter) => letter is >= '\u0590' and <= '\u08FF' or >= '\uFB1D' and <= '\uFDFF' or >= '\uFE70' and <= '\uFEFC';

    /// <summary>Whether the character is a digit or belongs to a number, as in 12:30, 1,000 and 50%. After an Arabic letter, signs such as % stand apart.</summary>
    private static bool IsInNumber(string text, int i, char letter)
    {
        var isArabic = letter is >= '\u0600' and <= '\u08FF';
        var (follows, leads) = (i > 0 && char.IsDigit(text[i - 1]), i + 1 < text.Length && char.IsDigit(text[i + 1]));
        return char.IsDigit(text[i])
            || follows && leads && (isArabic ? ".,:/٫٬" : ".,:/٫٬+-").Contains(text[i])
            || !isArabic && (follows || leads) && (char.GetUnicodeCategory(text[i]) == UnicodeCategory.CurrencySymbol || "%٪°#".Contains(text[i]));
    }
}
