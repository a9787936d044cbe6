namespace Worbix.Shop;

/// <summary>Says which products the shop's popups offer, and how each product is shown.</summary>
public static class FetchCellConfigHelper
{
    internal const string WelcomePack = "WelcomePackBundle";

    private static readonly string[] Coins = ["WorbixCoinStack1_V2", "WorbixCoinStack2_V2", "WorbixCoinStack3_V2", "WorbixCoinStack4_V2"];
    private static readonly string[] Chips = ["ChipsPack1", "ChipsPack2", "ChipsPack3", "ChipsPack4", "ChipsPack5"];

    private static readonly Dictionary<string, CellConfig> Configs = [];

    /// <summary>
    /// For each currency, the popup that offers more of it. The keys are the numbers of the currencies. "1b" is the popup for coins that also offers
    /// the welcome pack.
    /// </summary>
    private static readonly Dictionary<string, CellListConfig> Lists = new()
    {
        ["1"] = new() { title = "SHOP_MORE_COINS", cellConfigName = [.. Coins] },
        ["1b"] = new() { title = "SHOP_MORE_COINS", cellConfigName = [WelcomePack, .. Coins] },
        ["8"] = new() { title = "SHOP_MORE_CHIPS", cellConfigName = [.. Chips] },
    };

    static FetchCellConfigHelper()
    {
        for (var i = 0; i < Coins.Length; i++)
        {
            Register(Coins[i], Product(MoneyPile.Coins(i * 2 + 1)));
        }
        for (var i = 0; i < Chips.Length; i++)
        {
            Register(Chips[i], Product(MoneyPile.Chips(i * 2 + 1)));
        }
        Register(WelcomePack, Product(Awards.Plate(Icons.Reward, Tone.Accent), "WELCOME_PACK", "WELCOME_PACK_NOTE"));
    }

    public static void Register(string name, CellConfig config)
    {
        config.name = name;
        Configs[name] = config;
    }

    public static CellConfig? FetchConfig(string name)
    {
        if (Configs.TryGetValue(name, out var config))
        {
            return config;
        }
        Debug.LogWarning($"Trying to fetch {name} , without success.");
        return null;
    }

    /// <summary>The offers for players who lack a currency. If it is coins, new players are also offered the welcome pack.</summary>
    public static CellListConfig? FetchListProduct(CurrencyId currencyType) => FetchListProduct(
        currencyType == CurrencyId.Coin && Backend.Commerce.HasProduct(WelcomePack) ? "1b" : $"{(int)currencyType}");

    public static CellListConfig? FetchListProduct(string currency)
    {
        if (Lists.TryGetValue(currency, out var list))
        {
            return list;
        }
        Debug.LogWarning($"Trying to fetch {currency} list product, without success.");
        return null;
    }

    private static ProductCellConfig Product(Sprite icon, string description1 = "", string description2 = "") => new()
    {
        icon = icon,
        description1 = description1,
        description2 = description2,
        cellPrefab = new Template<CellScript>(static () => new ProductCellDetailedScript()),
    };
}
