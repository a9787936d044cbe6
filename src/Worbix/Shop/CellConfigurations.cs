using Worbix.Services;
using Worbix.Ui;
using CurrencyId = SkylanceApi.SkylanceConfig.CurrencyId;

namespace Worbix.Shop;

/// <summary>One cell of a popup: its texts, its picture and how it is made.</summary>
public sealed class CellConfig
{
    public string description1 { get; init; } = "";

    public string description2 { get; init; } = "";

    public Sprite? icon { get; init; }

    public required Template<CellScript> cellPrefab { get; init; }
}

/// <summary>A popup made of cells.</summary>
public sealed class CellListConfig
{
    public string title { get; init; } = "";

    public List<string> cellConfigName { get; init; } = [];

    public float closeAvailableAfter { get; init; }
}

/// <summary>A popup with offers, as the remote settings describe it.</summary>
public sealed class PopupStoreSetting
{
    public string TitleTag { get; set; } = "";

    public List<string> CellConfigName { get; set; } = [];

    public float CloseAvailableAfter { get; set; }
}

/// <summary>Finds cells by the names that settings call them by.</summary>
public static class FetchCellConfigHelper
{
    private static readonly Dictionary<string, CellConfig> Configs = [];
    private static readonly Dictionary<string, CellListConfig> Lists = [];

    public static void Register(string name, CellConfig config) => Configs[name] = config;

    public static CellConfig? FetchConfig(string name)
    {
        if (Configs.TryGetValue(name, out var config))
        {
            return config;
        }
        Debug.LogWarning($"Trying to fetch {name} , without success.");
        return null;
    }

    /// <summary>The offers for players who lack a currency. New players have one more for coins.</summary>
    public static CellListConfig? FetchListProduct(CurrencyId currencyType) => FetchListProduct(
        currencyType == CurrencyId.Coin && CommerceMethodsExtended.Instance.HasProduct("WelcomePackBundle") ? "1b" : $"{(int)currencyType}");

    public static CellListConfig? FetchListProduct(string currency)
    {
        if (Lists.TryGetValue(currency, out var list))
        {
            return list;
        }
        Debug.LogWarning($"Trying to fetch {currency} list product, without success.");
        return null;
    }
}
