namespace Worbix.Client;

/// <summary>The id and the name of each currency of the game.</summary>
public static class CurrencyMethods
{
    public const string Coins = "Coins";
    public const string IAP = "IAP";
    public const string Ink = "Ink";
    public const string Chips = "Chips";

    private static readonly (int Id, Currency Type, string Name)[] Rows =
        [(1, Currency.Coins, Coins), (6, Currency.Ink, Ink), (8, Currency.Chips, Chips), (3, Currency.IAP, IAP)];

    public enum Currency
    {
        Coins = 1,
        Ink,
        Chips,

        /// <summary>Real money. If the game isn't connected to an app store, this is play money, which players get for free.</summary>
        IAP,
    }

    public static IReadOnlyDictionary<int, Currency> TypeById { get; } = Rows.ToDictionary(static row => row.Id, static row => row.Type);

    public static IReadOnlyDictionary<Currency, int> IdByType { get; } = Rows.ToDictionary(static row => row.Type, static row => row.Id);

    public static IReadOnlyDictionary<string, int> IdByName { get; } = Rows.ToDictionary(static row => row.Name, static row => row.Id);

    public static IReadOnlyDictionary<int, string> NameById { get; } = Rows.ToDictionary(static row => row.Id, static row => row.Name);
}
