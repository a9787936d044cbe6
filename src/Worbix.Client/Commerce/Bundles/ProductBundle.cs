using System.Collections.Immutable;
using Newtonsoft.Json;
using Worbix.Client.Rooms;
using Reward = Worbix.Client.Rooms.Reward;

namespace Worbix.Client;

/// <summary>An offer of several rewards for one price, as the remote settings describe it.</summary>
[JsonObject(NamingStrategyType = typeof(MemberNames))]
public sealed class ProductBundle
{
    public string Id { get; init; } = "";

    /// <summary>The translation key of the bundle's title.</summary>
    public string Name { get; init; } = "";

    public bool Enabled { get; init; }

    /// <summary>Selects the pictures and colours with which the shop shows the bundle.</summary>
    public string VisualConfig { get; init; } = "";

    public PaymentType PaymentType { get; init; }

    /// <summary>The price in coins, if <see cref="PaymentType"/> is Virtual.</summary>
    public int CurrencyPrice { get; init; }

    /// <summary>The id of the product that the player pays for in the app store. Used if <see cref="PaymentType"/> is Real.</summary>
    public string InAppProductId { get; init; } = "";

    public BundleScheduling? Scheduling { get; init; }

    public ProductBundleFilter? Filter { get; init; }

    public IReadOnlyList<Reward> Products { get; init; } = [];

    public bool IsAvatarBundle() =>
        Products.All(static product => product.Description?.Trim().Equals("AVATAR", StringComparison.OrdinalIgnoreCase) == true);

    public bool CanAffordBundle() => PaymentType == PaymentType.Real || Backend.Commerce.AvailableCoins >= CurrencyPrice;

    /// <summary>True if the bundle is offered now. A bundle needs both a schedule and a filter, otherwise it is never offered.</summary>
    public bool IsAvailable(int playerLevel, BundleBehaviour currentDisplayPlace, SegmentationPersistedData segmentationData) =>
        Enabled
        && Scheduling?.IsActiveToday() == true
        && Filter?.IsAvailable(playerLevel, currentDisplayPlace, segmentationData, Id) == true
        && ProductBundleFilter.HasAvailableAvatar(Products);
}

public enum PaymentType
{
    Real,
    Virtual,
}

/// <summary>The ids of the app store products that players pay for when buying a bundle. Each id stands for one price, the cheapest first.</summary>
public static class BundleIAPIds
{
    public const string BUNDLE_00 = "bundle_price_00";
    public const string BUNDLE_01 = "bundle_price_01";
    public const string BUNDLE_02 = "bundle_price_02";
    public const string BUNDLE_03 = "bundle_price_03";
    public const string BUNDLE_04 = "bundle_price_04";
    public const string BUNDLE_05 = "bundle_price_05";
    public const string BUNDLE_06 = "bundle_price_06";
    public const string BUNDLE_07 = "bundle_price_07";
    public const string BUNDLE_08 = "bundle_price_08";
    public const string BUNDLE_09 = "bundle_price_09";
    public const string BUNDLE_10 = "bundle_price_10";

    public static ImmutableArray<string> Bundles { get; } =
    [
        BUNDLE_00, BUNDLE_01, BUNDLE_02, BUNDLE_03, BUNDLE_04, BUNDLE_05, BUNDLE_06, BUNDLE_07, BUNDLE_08, BUNDLE_09, BUNDLE_10,
    ];

    public static int GetIAPIdIndex(string id) => Bundles.IndexOf(id);
}
