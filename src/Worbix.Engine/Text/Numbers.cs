using System.Globalization;

namespace Worbix.Engine;

/// <summary>Numbers as the player's language writes them: 2,450.</summary>
public static class Numbers
{
    private static readonly string[] Small = [.. Enumerable.Range(0, 1000).Select(number => number.ToString(CultureInfo.InvariantCulture))];

    static Numbers() => Host.Resetting += static () => Format = NumberFormatInfo.InvariantInfo;

    /// <summary>The format of numbers in the player's language. It is set when the language changes.</summary>
    public static NumberFormatInfo Format { get; set; } = NumberFormatInfo.InvariantInfo;

    public static string Text(long number) => number is >= 0 and < 1000 ? Small[number] : number.ToString("N0", Format);
}
