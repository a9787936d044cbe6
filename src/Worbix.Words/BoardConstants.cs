namespace Worbix.Words;

/// <summary>The size of a board, its bonus marks and the letters of each language.</summary>
public static partial class BoardConstants
{
    public const int rows = 4;
    public const int columns = 4;
    public const int nbrOfTiles = rows * columns;

    /// <summary>The board languages by the numbers that settings and game records store.</summary>
    public enum Language
    {
        English,
        Norwegian,
        Dutch,
        Danish,
        Swedish,
        German,
        Spanish,
        French,
        BrazilianPortuguese,
        Italian,
        Russian,
        Turkish,
        Greek,
    }

    /// <summary>The bonus marks: double letter, triple letter, double word, triple word, and none.</summary>
    public const string bonusTiles = "DTVW ";

    /// <summary>How many of each bonus mark a board gets, by round index.</summary>
    public static readonly int[][] bonusDist =
    [
        [1, 1, 0, 0, 14],
        [2, 1, 1, 0, 12],
        [1, 2, 2, 1, 10],
    ];

    /// <summary>The distance between neighbouring tiles, for statistics about swiping. Tiles count as 12 millimetres wide.</summary>
    public static int GetStepLength(int from, int to) => Math.Abs(from - to) is 1 or columns ? 12 : 17;

    public static string GetLanguageKeyForIndex(int index) => (LanguageInfo.All.ElementAtOrDefault(index) ?? LanguageInfo.All[0]).NameKey;
}
