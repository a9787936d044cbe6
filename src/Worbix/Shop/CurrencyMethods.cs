namespace Worbix.Shop;

/// <summary>The currencies that the game deals in.</summary>
public static class CurrencyMethods
{
    public const string Coins = "Coins";
    public const string IAP = "IAP";
    public const string Ink = "Ink";
    public const string Chips = "Chips";

    /// <summary>By the numbers that the server knows them by.</summary>
    public static IReadOnlyDictionary<int, string> NameById { get; } = new Dictionary<int, string>
    {
        [1] = Coins,
        [3] = IAP,
        [6] = Ink,
        [8] = Chips,
    };
}
