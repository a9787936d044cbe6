/*
 * Keeps the catalogue, the balances and the purchase history in a form that can be stored as JSON.
 * Plain data classes copy the server's answers field by field, and the persisted classes wrap
 * them, each instance with its own storage key. The wrappers read through GetOrCreateNew and write
 * through UpdateData or Set, so a change should go through them and not directly into a data
 * object. Extension methods find wallets and currencies by currency id.
 */
using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>The product catalogue.</summary>
[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class CommerceData
{
    public List<ProductData> Products { get; set; } = [];
    public List<OfferData> Offers { get; set; } = [];
    public List<AwardData> Awards { get; set; } = [];
    public List<SubscriptionData> Subscriptions { get; set; } = [];

    /// <summary>
    /// Calculated from the list, so it is left out of the JSON.
    /// </summary>
    [JsonIgnore]
    public bool HasProducts => Products.Count > 0;

    /// <summary>Finds a product by its name, or by its id in the app store.</summary>
    public ProductData? GetProduct(string? name) => Products.Find(product => product.Name == name || product.ForeignId == name);

    /// <summary>
    /// Compares product names only. An app store id, which GetProduct accepts, finds no offer here.
    /// </summary>
    public bool HasOfferForProduct(string? productName) => Offers.Exists(offer => offer.ProductNames.Exists(name => name == productName));

    /// <summary>
    /// If several offers name the product, the first in the list wins. Null if there is none.
    /// </summary>
    public OfferData? GetOfferForProduct(ProductData product) => Offers.Find(offer => offer.ProductNames.Exists(name => name == product.Name));

    /// <summary>Stores the lists from an answer of the server. If a list is missing in the answer, the old list stays.</summary>
    public void Set(CommerceDetails details)
    {
        // Only a missing list keeps the old one. An empty list in the answer replaces it, so the
        // server can remove all entries. ConvertAll builds a new list, so a list that a caller got
        // earlier doesn't change.
        Products = details.products?.ConvertAll(product => new ProductData(product)) ?? Products;
        Offers = details.offers?.ConvertAll(offer => new OfferData(offer)) ?? Offers;
        Awards = details.awards?.ConvertAll(award => new AwardData(award)) ?? Awards;
        Subscriptions = details.subscriptions?.ConvertAll(subscription => new SubscriptionData(subscription)) ?? Subscriptions;
    }
}

[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class AwardData
{
    /// <summary>
    /// Json.NET creates the object with this constructor and then fills the properties, which is
    /// why they need setters.
    /// </summary>
    [JsonConstructor]
    public AwardData()
    {
    }

    public AwardData(CommerceAward award)
    {
        AwardId = award.awardId;
        // An award without a price keeps null here, so readers must check before they use the
        // price.
        AwardPrice = award.awardPrice is { } price ? new PriceData(price) : null;
        Name = award.name;
    }

    public string? AwardId { get; set; }
    public PriceData? AwardPrice { get; set; }
    public string? Name { get; set; }
}

[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class SubscriptionData
{
    [JsonConstructor]
    public SubscriptionData()
    {
    }

    public SubscriptionData(CommerceSubscription subscription)
    {
        ApplicationId = subscription.applicationId;
        // The product is converted to the stored form. It stays null if the answer has none.
        Product = subscription.product is { } product ? new ProductData(product) : null;
        Active = subscription.active;
        AutoRenewing = subscription.autoRenewing;
        ExpiresInUtc = subscription.expiresInUtc;
        PaymentPending = subscription.paymentPending;
    }

    public int ApplicationId { get; set; }
    public ProductData? Product { get; set; }
    public bool Active { get; set; }
    public bool AutoRenewing { get; set; }
    public long ExpiresInUtc { get; set; }
    public bool PaymentPending { get; set; }
}

/// <summary>A marketing campaign for some products.</summary>
[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class OfferData
{
    [JsonConstructor]
    public OfferData()
    {
    }

    public OfferData(CommerceProductOffer offer)
    {
        CampaignKey = offer.campaignKey;
        // A missing list becomes an empty one, because the offer lookups in the catalogue call
        // Exists on it without a null check.
        ProductNames = offer.productNames ?? [];
        AvailableItems = offer.availableItems;
        OfferEnds = offer.offerEnds;
        LimitedSupply = offer.limitedSupply;
        Config = offer.config;
    }

    /// <summary>The name of the campaign. A colon and a version can follow the name.</summary>
    public string? CampaignKey { get; set; }

    public List<string> ProductNames { get; set; } = [];
    public int AvailableItems { get; set; }

    /// <summary>The end of the offer, in milliseconds since 1970 (UTC). 0 or less if the offer has no end.</summary>
    public long OfferEnds { get; set; }

    public int LimitedSupply { get; set; }
    public string? Config { get; set; }

    /// <summary>
    /// Takes the part before the first colon: "spring:2" gives "spring", and a key without a colon
    /// is returned whole. An empty key gives null, like a missing one.
    /// </summary>
    [JsonIgnore]
    public string? CampaignName => string.IsNullOrEmpty(CampaignKey) ? null : CampaignKey.Split(':')[0];

    [JsonIgnore]
    public bool HasEndDate => OfferEnds > 0;

    /// <summary>
    /// Gives the time in the device's time zone, so compare it with local times. Check HasEndDate
    /// first: for an offer without an end, 0 would give the start of 1970 (UTC) as a real date.
    /// </summary>
    public DateTime GetEndDate() => DateTimeOffset.FromUnixTimeMilliseconds(OfferEnds).LocalDateTime;
}

public sealed class CommercePersistedData() : SkylancePersistedData<CommerceData>("commerce")
{
    public bool HasProducts => GetOrCreateNew().HasProducts;

    /// <summary>
    /// Returns the catalogue's own list without copying it. After the next Set with products, a
    /// list kept by the caller is out of date.
    /// </summary>
    public List<ProductData> GetProducts() => GetOrCreateNew().Products;

    public List<OfferData> GetOffers() => GetOrCreateNew().Offers;

    public List<SubscriptionData> GetSubscriptions() => GetOrCreateNew().Subscriptions;

    public ProductData? GetProduct(string? name) => GetOrCreateNew().GetProduct(name);

    /// <summary>
    /// Merges the answer into the stored catalogue, list by list, instead of replacing the whole
    /// object.
    /// </summary>
    public void Set(CommerceDetails details) => UpdateData(data => data.Set(details));
}

[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class WalletData
{
    public long Amount { get; set; }
    public long AutoRefillTimestamp { get; set; }
    public int Currency { get; set; }

    /// <summary>
    /// The reverse of WalletPersistedData.Set: it copies the same three values back into the
    /// server's type.
    /// </summary>
    public CommerceWallet ToCommerceWallet() => new() { amount = Amount, autoRefillTimestamp = AutoRefillTimestamp, currency = Currency };
}

/// <summary>The player's balance in one currency.</summary>
public sealed class WalletPersistedData(SkylanceConfig.CurrencyId currencyId) : SkylancePersistedData<WalletData>($"wallet{(int)currencyId}")
{
    /// <summary>
    /// The number of this id is also the end of the storage key, for example "wallet3" for id 3. If
    /// a currency gets another number, its stored balance is no longer found.
    /// </summary>
    public SkylanceConfig.CurrencyId GetCurrencyId() => currencyId;

    public long GetAmount() => GetOrCreateNew().Amount;

    /// <summary>
    /// Reads the stored balance and writes the sum. With 100 stored, adding 20 stores 120.
    /// </summary>
    public void AddAmount(long amount) => SetAmount(GetAmount() + amount);

    /// <summary>
    /// There is no lower limit here: subtracting 150 from 100 stores -50.
    /// </summary>
    public void SubtractAmount(long amount) => SetAmount(GetAmount() - amount);

    /// <summary>
    /// Changes only the amount. The refill time and the currency number keep the values from the
    /// last answer of the server.
    /// </summary>
    public void SetAmount(long amount) => UpdateData(data => data.Amount = amount);

    /// <summary>
    /// Replaces the whole record, including local changes to the amount. The currency number isn't
    /// compared with this wallet's id, so the caller must choose the matching wallet.
    /// </summary>
    public void Set(CommerceWallet wallet) => Set(new WalletData
    {
        Amount = wallet.amount,
        AutoRefillTimestamp = wallet.autoRefillTimestamp,
        Currency = wallet.currency,
    });
}

public static class WalletExtensions
{
    extension(List<WalletPersistedData> wallets)
    {
        public bool Contains(SkylanceConfig.CurrencyId currencyId) => wallets.Get(currencyId) != null;

        // Searches by id and returns null if the list has no wallet for the currency.
        public WalletPersistedData? Get(SkylanceConfig.CurrencyId currencyId) => wallets.Find(wallet => wallet.GetCurrencyId() == currencyId);
    }
}

public static class CurrencyExtensions
{
    /// <summary>
    /// Turns the ids into the plain numbers that the balance request sends.
    /// </summary>
    public static List<int> ToIntList(this List<SkylanceConfig.CurrencyId> currencyIds) => currencyIds.ConvertAll(id => (int)id);

    /// <summary>
    /// Compares only the id, so the other values of the currency don't matter.
    /// </summary>
    public static bool Contains(this List<SkylanceConfig.Currency> currencies, SkylanceConfig.CurrencyId currencyId) =>
        currencies.Exists(currency => currency.Id == currencyId);
}

[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class PurchaseHistoryData
{
    /// <summary>True if the player didn't come to the game through an advertising campaign.</summary>
    public bool IsOrganicUser { get; set; }

    public List<PurchaseData> HistoricPurchases { get; set; } = [];
}

[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class PurchaseData
{
    public string? ProductName { get; set; }
    public int PurchaseCount { get; set; }
}

public sealed class PurchaseHistoryPersistedData() : SkylancePersistedData<PurchaseHistoryData>("purchaseHistory")
{
    public bool IsOrganicUser() => GetOrCreateNew().IsOrganicUser;

    public bool HasHistoricPurchases() => GetHistoricPurchases().Count > 0;

    public List<PurchaseData> GetHistoricPurchases() => GetOrCreateNew().HistoricPurchases;

    /// <summary>Stores the purchases from an answer of the server. If the answer contains none, the old ones stay.</summary>
    public void Set(PurchaseHistory history) => UpdateData(data =>
    {
        // Stored with each answer, even if it contains no purchases and the old list stays.
        data.IsOrganicUser = history.IsOrganicUser;
        if (history.HasHistoricPurchases)
        {
            // Replaces the old list and doesn't add to it, so the counts are the server's totals
            // and are not summed here. HasHistoricPurchases has to be checked first, because the
            // list may be null otherwise.
            data.HistoricPurchases = history.HistoricPurchases!.ConvertAll(
                purchase => new PurchaseData { ProductName = purchase.ProductName, PurchaseCount = purchase.NumProductPurchases });
        }
    });
}
