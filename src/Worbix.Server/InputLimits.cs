using System.Text.RegularExpressions;
using Worbix.Wire.Games;

namespace Worbix.Server;

/// <summary>Limits lists and texts in requests. While the server processes a long list, other requests wait. Texts must fit on all screens.</summary>
internal static partial class InputLimits
{
    private const int LongestList = 50;
    private const int LongestMessage = GameChatMessage.Longest;

    /// <param name="count">Returns how much an entry counts towards the limit. If this is null, each entry counts as one.</param>
    public static List<T> CheckList<T>(List<T>? list, Func<T, int>? count = null) =>
        list is null ? []
        : list.Count <= LongestList && (count is null || list.Sum(count) <= LongestList) ? list
        : throw new RefusedException(ServerError.INTERNAL_ERROR, $"A request may ask for {LongestList} things at once");

    /// <summary>Removes invisible characters from a name. Pasted names often contain them, and two different names could look the same.</summary>
    public static string CheckName(string? name, string refusal) =>
        Invisible().Replace(Blank().Replace(name ?? "", " "), "").Trim() is { Length: > 0 and <= User.LongestName } visible && !visible.Any(char.IsControl)
            ? visible
            : throw new RefusedException(refusal);

    public static string LimitMessage(string? message) => Cut(message?.Trim() ?? "", LongestMessage);

    /// <summary>Shortens a text, without cutting an emoji in two.</summary>
    public static string Cut(string text, int length) =>
        text.Length <= length ? text : text[..(char.IsHighSurrogate(text[length - 1]) ? length - 1 : length)];

    [GeneratedRegex(@"\p{Z}+")]
    private static partial Regex Blank();

    /// <summary>
    /// Finds invisible characters, except those that emojis need, and the one that keeps two Arabic letters apart, as in the Persian name علی‌رضا. The
    /// second line finds that one wherever no letters would join anyway. The last line leaves out the invisible letters after a black flag, because they
    /// turn it into another flag, such as Scotland's.
    /// </summary>
    [GeneratedRegex(
        @"[\p{Cf}\p{Co}\u034F\u115F\u1160\u17B4\u17B5\u180B-\u180F\u2065\u2800\u3164\uFFA0\uFFF0-\uFFF8-[\u200C\u200D]]|\uD82F[\uDCA0-\uDCA3]|\uD834[\uDD73-\uDD7A]|[\uDB80-\uDBFF][\uDC00-\uDFFF]"
        + @"|(?<![\u0626\u0628\u062A-\u062E\u0633-\u063A\u0641-\u0647\u0649\u064A\u0679\u067E\u0686\u06A9\u06AF\u06BE\u06C1\u06CC])\u200C|\u200C(?![\u0622-\u06D3])"
        + @"|(?<![\p{So}\p{Cs}\uFE0F])\u200D|\u200D(?![\p{So}\p{Cs}])"
        + @"|(?<![\p{So}\p{Cs}\d#*])[\uFE00-\uFE0F]"
        + @"|(?<!\uD83C\uDFF4(\uDB40[\uDC00-\uDC7F])*)\uDB40[\uDC00-\uDFFF]")]
    private static partial Regex Invisible();
}
