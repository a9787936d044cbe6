using System.Text.RegularExpressions;
using Worbix.Wire.Games;

namespace Worbix.Server;

/// <summary>
/// How much a request may contain: lists, since all other requests wait while one is worked through, and texts, since everybody's screen
/// must have room for them.
/// </summary>
internal static partial class InputLimits
{
    private const int LongestList = 50;
    private const int LongestMessage = GameChatMessage.Longest;

    /// <param name="list">What a request lists.</param>
    /// <param name="count">How much an entry asks for; as long as nothing is said, one thing.</param>
    public static List<T> CheckList<T>(List<T>? list, Func<T, int>? count = null) =>
        list is null ? []
        : list.Count <= LongestList && (count is null || list.Sum(count) <= LongestList) ? list
        : throw new RefusedException(ServerError.INTERNAL_ERROR, $"A request may ask for {LongestList} things at once");

    /// <summary>Leaves out what can't be seen: it often comes along when a name is pasted, and by it one player could pass for another.</summary>
    public static string CheckName(string? name, string refusal) =>
        Invisible().Replace(Blank().Replace(name ?? "", " "), "").Trim() is { Length: > 0 and <= User.LongestName } visible && !visible.Any(char.IsControl)
            ? visible
            : throw new RefusedException(refusal);

    /// <summary>Cuts off what is too much.</summary>
    public static string LimitMessage(string? message) => Cut(message?.Trim() ?? "", LongestMessage);

    /// <summary>No emoji is cut in two.</summary>
    public static string Cut(string text, int length) =>
        text.Length <= length ? text : text[..(char.IsHighSurrogate(text[length - 1]) ? length - 1 : length)];

    [GeneratedRegex(@"\p{Zs}+")]
    private static partial Regex Blank();

    /// <summary>Pictures may be made of several that an invisible letter joins, and some flags of invisible letters after a black one.</summary>
    [GeneratedRegex(
        @"[\p{Cf}\u034F\u115F\u1160\u17B4\u17B5\u2800\u3164\uFFA0-[\u200D]]"
        + @"|(?<![\p{So}\p{Cs}\uFE0F])\u200D|\u200D(?![\p{So}\p{Cs}])"
        + @"|(?<![\p{So}\p{Cs}\d#*])[\uFE00-\uFE0F]"
        + @"|(?<!\uD83C\uDFF4(\uDB40[\uDC00-\uDC7F])*)\uDB40[\uDC00-\uDFFF]")]
    private static partial Regex Invisible();
}
