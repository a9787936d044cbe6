using System.Globalization;

namespace Worbix.Look;

/// <summary>Numbers as the game writes them: 2,450.</summary>
public static class Numbers
{
    private static readonly string[] Small = [.. Enumerable.Range(0, 1000).Select(number => number.ToString(CultureInfo.InvariantCulture))];

    public static string Text(long number) => number is >= 0 and < 1000 ? Small[number] : number.ToString("N0", CultureInfo.InvariantCulture);
}
