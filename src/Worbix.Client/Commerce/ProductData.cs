using Newtonsoft.Json;

namespace Worbix.Client;

[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class ProductData
{
    [JsonConstructor]
    public ProductData()
    {
    }

    public ProductData(CommerceProduct product)
    {
        ProductId = product.productId;
        ApplicationId = product.applicationId;
        Type = (ProductType)product.type;
        Prices = PriceData.FromList(product.prices);
        SellPrices = PriceData.FromList(product.sellPrices);
        Name = product.name;
        ForeignId = product.foreignId;
        WalletData = product.walletAmount is { } amount ? new PriceData(amount) : null;
        Config = product.config;
        BundleData = product.bundleConfig is { } bundle ? new BundleData(bundle) : null;
    }

    public long ProductId { get; set; }
    public int ApplicationId { get; set; }
    public ProductType Type { get; set; }

    /// <summary>The price of the product, in each currency.</summary>
    public List<PriceData> Prices { get; set; } = [];

    /// <summary>The amounts that players get in return for consuming the product, one for each currency.</summary>
    public List<PriceData> SellPrices { get; set; } = [];

    /// <summary>The name that identifies the product in all other data.</summary>
    public string? Name { get; set; }

    /// <summary>The product's id in the app store.</summary>
    public string? ForeignId { get; set; }

    /// <summary>The currency and amount that the product adds to a balance.</summary>
    public PriceData? WalletData { get; set; }

    /// <summary>Settings that only some products have, as JSON text.</summary>
    public string? Config { get; set; }

    public BundleData? BundleData { get; set; }

    [JsonIgnore]
    public bool HasForeignId => !string.IsNullOrEmpty(ForeignId);

    [JsonIgnore]
    public bool HasWalletData => WalletData != null;

    [JsonIgnore]
    public bool HasConfig => !string.IsNullOrEmpty(Config);

    [JsonIgnore]
    public bool HasBundleData => BundleData != null;

    /// <summary>The price that the player pays: the first one that isn't in ink, or else the first one. Null if the product isn't for sale.</summary>
    public PriceData? GetPaymentPrice() =>
        Prices.Find(static price => price.CurrencyId != SkylanceConfig.CurrencyId.Ink) ?? Prices.FirstOrDefault();

    public SkylanceConfig.CurrencyId? GetPaymentCurrency() => GetPaymentPrice()?.CurrencyId;

    public T? GetConfig<T>() => Json.Read<T>(Config!);

    public CommerceProduct ToCommerceProduct() => new()
    {
        productId = ProductId,
        applicationId = ApplicationId,
        type = (int)Type,
        prices = PriceData.ToCommercePrices(Prices),
        sellPrices = PriceData.ToCommercePrices(SellPrices),
        name = Name,
        foreignId = ForeignId,
        walletAmount = WalletData?.ToCommercePrice(),
        config = Config,
        bundleConfig = BundleData?.ToCommerceBundleConfig(),
    };
}

public enum ProductType
{
    OneTime = 1,
    Consumable = 2,
    WalletDeposit = 3,
    ClientDefined = 4,
    Paywall = 5,
    FacebookConnect = 6,
    Bundle = 7,
    Subscription = 8,
}

[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class PriceData
{
    [JsonConstructor]
    public PriceData()
    {
    }

    public PriceData(CommercePrice price) => (CurrencyId, Amount) = ((SkylanceConfig.CurrencyId)price.currency, price.amount);

    public SkylanceConfig.CurrencyId CurrencyId { get; set; }
    public long Amount { get; set; }

    public CommercePrice ToCommercePrice() => new() { currency = (int)CurrencyId, amount = Amount };

    internal static List<PriceData> FromList(List<CommercePrice>? prices) => prices?.ConvertAll(price => new PriceData(price)) ?? [];

    internal static List<CommercePrice>? ToCommercePrices(List<PriceData> prices) =>
        prices.Count == 0 ? null : prices.ConvertAll(price => price.ToCommercePrice());
}

/// <summary>Describes a bundle: the list of products that it can contain, and how many of them the player gets.</summary>
[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class BundleData
{
    [JsonConstructor]
    public BundleData()
    {
    }

    public BundleData(CommerceBundleConfig bundle)
    {
        AllowDuplicates = bundle.allowDuplicates;
        NumberOfEntriesToPick = bundle.numberOfEntriesToPick;
        Entries = bundle.bundleEntries?.ConvertAll(entry => new BundleEntryData { ProductName = entry.productName, Amount = entry.amount }) ?? [];
    }

    public bool AllowDuplicates { get; set; }
    public int NumberOfEntriesToPick { get; set; }
    public List<BundleEntryData> Entries { get; set; } = [];

    public CommerceBundleConfig ToCommerceBundleConfig() => new()
    {
        allowDuplicates = AllowDuplicates,
        numberOfEntriesToPick = NumberOfEntriesToPick,
        bundleEntries = Entries.Count == 0
            ? null
            : Entries.ConvertAll(entry => new CommerceBundleConfigEntry { productName = entry.ProductName, amount = entry.Amount }),
    };
}

[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class BundleEntryData
{
    public string? ProductName { get; set; }
    public int Amount { get; set; }
}

/// <summary>A product that the player got from a bundle.</summary>
public sealed record AwardedItemData(ProductData ProductData, int Count);
