using Newtonsoft.Json;

namespace Worbix.Wire;

/// <summary>Everything that players can buy, with the current offers, awards and subscriptions.</summary>
public sealed class CommerceDetails : CachedResponse
{
    public List<CommerceProduct>? products { get; set; }
    public List<CommerceAward>? awards { get; set; }
    public List<CommerceProductOffer>? offers { get; set; }
    public List<CommerceSubscription>? subscriptions { get; set; }

    public override object CacheIdentifier => "commerceDetails";

    public bool HasProducts() => products is { Count: > 0 };

    public bool HasOffers() => offers is { Count: > 0 };

    public bool HasTimeLimitedOffer() => offers?.Exists(offer => offer.HasEndDate()) == true;

    public bool HasOfferForProduct(CommerceProduct product) => HasOfferForProduct(product.name);

    public bool HasOfferForProduct(string? name) => offers?.Exists(offer => offer.Lists(name)) == true;

    public CommerceProductOffer? GetOfferForProduct(CommerceProduct product) => offers?.Find(offer => offer.HasOfferForProduct(product));

    public CommerceProductOffer? GetOfferWithCampainKey(string? campaignKey) => offers?.Find(offer => offer.campaignKey == campaignKey);

    /// <summary>Finds a product by its own name or by its name in the app store.</summary>
    public CommerceProduct? GetProduct(string? name) => products?.Find(product => product.name == name || product.foreignId == name);

    public bool HasBundleForProduct(CommerceProduct product) =>
        products?.Exists(bundle => bundle.bundleConfig?.bundleEntries?.Exists(entry => entry.productName == product.name) == true) == true;

    public DateTime? GetFurthestOfferEndDate() =>
        offers?.Where(offer => offer.HasEndDate()).Max(offer => (DateTime?)offer.GetEndDate());
}

/// <summary>The catalogue in parts. Parts that the client already has are left out.</summary>
public sealed class CachableCommerceDetails : CachedResponse
{
    public CommerceListProductsResponse? products { get; set; }
    public CommerceListOfferProductsResponse? offers { get; set; }
    public CommerceListSubscriptionsResponse? subscriptions { get; set; }

    public override object CacheIdentifier => "cachableCommerceDetails";

    public override void ExtraCache(IResponseCache cache)
    {
        if (products != null)
        {
            products = cache.DoCache(products);
        }
    }

    public CommerceDetails ToCommerceDetails() => new()
    {
        products = products?.products,
        offers = offers?.offers,
        subscriptions = subscriptions?.subscriptions,
    };
}

public sealed class CommerceListProductsResponse : CachedResponse
{
    public string? groupName { get; set; }
    public List<CommerceProduct>? products { get; set; }

    public override object? CacheIdentifier => groupName;
}

public sealed class CommerceListOfferProductsResponse : CachedResponse
{
    public List<CommerceProductOffer>? offers { get; set; }

    public override object CacheIdentifier => "commerceOfferProductsResponse";
}

public sealed class CommerceListSubscriptionsResponse : CachedResponse
{
    public List<CommerceSubscription>? subscriptions { get; set; }

    public override object CacheIdentifier => "commerceSubscriptionResponse";
}

public sealed class CommerceProduct : Response
{
    public long productId { get; set; }
    public int applicationId { get; set; }

    /// <summary>
    /// The kind of product: 1 one-time purchase, 2 consumable, 3 wallet deposit, 4 client-defined, 5 paywall, 6 social connect, 7 bundle, 8
    /// subscription.
    /// </summary>
    public int type { get; set; }

    public List<CommercePrice>? prices { get; set; }

    /// <summary>The amounts that the player gets for using up the product, one for each currency.</summary>
    public List<CommercePrice>? sellPrices { get; set; }

    /// <summary>The name that all other records use for the product.</summary>
    public string? name { get; set; }

    /// <summary>The product's id in the app store.</summary>
    public string? foreignId { get; set; }

    /// <summary>The amount that the product adds to a wallet.</summary>
    public CommercePrice? walletAmount { get; set; }

    /// <summary>Further settings of the product, as JSON.</summary>
    public string? config { get; set; }

    public CommerceBundleConfig? bundleConfig { get; set; }

    [JsonIgnore]
    public bool IsBundle => bundleConfig != null;

    [JsonIgnore]
    public bool HasAmount => walletAmount != null;

    [JsonIgnore]
    public long Amount => walletAmount!.amount;

    [JsonIgnore]
    public bool HasForeignId => !string.IsNullOrEmpty(foreignId);

    [JsonIgnore]
    public bool HasConfig => !string.IsNullOrEmpty(config);

    [JsonIgnore]
    public bool IsOneTimePurchase => type == 1;

    [JsonIgnore]
    public bool IsSubscription => type == 8;

    public T? GetConfig<T>() => Json.Read<T>(config!);
}

/// <summary>The content of a bundle: a list of products, and how many of them the player gets.</summary>
public sealed class CommerceBundleConfig
{
    public int numberOfEntriesToPick { get; set; }
    public bool allowDuplicates { get; set; }
    public List<CommerceBundleConfigEntry>? bundleEntries { get; set; }
}

public sealed class CommerceBundleConfigEntry
{
    public string? productName { get; set; }
    public int amount { get; set; }
}

/// <summary>A bundle whose products are chosen with different probabilities.</summary>
public sealed class BundleConfig
{
    public List<BundleEntry>? bundleEntries { get; set; }
    public int numberOfEntriesToPick { get; set; }
    public bool allowDuplicates { get; set; }

    public bool HasEntries() => bundleEntries is { Count: > 0 };
}

public sealed class BundleEntry
{
    public string? productName { get; set; }
    public int weight { get; set; }
    public int amount { get; set; }
}

public sealed class CommercePrice
{
    public int currency { get; set; }
    public long amount { get; set; }
}

public sealed class CommerceSubscription : Response
{
    public int applicationId { get; set; }
    public CommerceProduct? product { get; set; }
    public bool active { get; set; }
    public bool autoRenewing { get; set; }
    public long expiresInUtc { get; set; }
    public bool paymentPending { get; set; }
}

public sealed class CommerceAward
{
    public string? awardId { get; set; }
    public CommercePrice? awardPrice { get; set; }
    public string? name { get; set; }
}

public sealed class CommerceProductOffer
{
    private const int Unlimited = -1;

    /// <summary>The campaign's name. A colon and a version may follow.</summary>
    public string? campaignKey { get; set; }

    public List<string>? productNames { get; set; }
    public int availableItems { get; set; }

    /// <summary>When the offer ends, in milliseconds since 1970 (UTC). -1 for an offer without end.</summary>
    public long offerEnds { get; set; }

    /// <summary>How often the offer can be bought. -1 when there is no limit.</summary>
    public int limitedSupply { get; set; }

    public string? config { get; set; }

    public string? CampaignName => campaignKey == "" ? null : GetCampaignKeyNoVersion();

    public string? GetCampaignKeyNoVersion() => campaignKey?.Split(':')[0];

    public bool HasEndDate() => offerEnds != Unlimited;

    public DateTime GetEndDate() => DateTimeOffset.FromUnixTimeMilliseconds(offerEnds).LocalDateTime;

    public bool HasAvailableItems() => availableItems > 0;

    public bool HasLimitedSupply() => limitedSupply != Unlimited;

    public bool HasOfferForProduct(CommerceProduct product) => Lists(product.name);

    public override string ToString() =>
        $"[CommerceProductOffer: campaignKey={campaignKey}, productNames={productNames}, availableItems={availableItems}, "
        + $"offerEnds={offerEnds}, limitedSupply={limitedSupply}]";

    internal bool Lists(string? productName) => productNames?.Exists(name => name == productName) == true;
}

/// <summary>How much a player owns of one currency.</summary>
public sealed class CommerceWallet : CachedResponse
{
    public long userId { get; set; }
    public int applicationId { get; set; }
    public int currency { get; set; }
    public long amount { get; set; }
    public long autoRefillTimestamp { get; set; }

    public override object CacheIdentifier => $"CommerceWallet_{currency}";

    public override string ToString() =>
        $"[CommerceWallet: userId={userId}, applicationId={applicationId}, currency={currency}, amount={amount}, "
        + $"autoRefillTimestamp={autoRefillTimestamp}, CacheIdentifier={CacheIdentifier}]";
}

/// <summary>How much a player owns of each currency.</summary>
public sealed class CommerceWalletsResponse : CachedResponse
{
    public List<CommerceWallet>? wallet { get; set; }

    public override object CacheIdentifier => "CommerceWalletsResponse";
}

public sealed class GetMultipleBalancesResponse : Response
{
    public List<CommerceWallet>? wallet { get; set; }
}

public sealed class ExchangeRate : Response
{
    public float rate { get; set; }
}

public sealed class Purchase2Response : Response
{
    public SessionUser? user { get; set; }
    public List<CommerceWallet>? wallets { get; set; }
}

/// <summary>The inventory and the wallets after the request.</summary>
public class WalletAndInventoryUpdateResponse : Response
{
    public List<Item>? newInventory { get; set; } = [];
    public List<CommerceWallet>? newBalances { get; set; }
}

public sealed class CommerceConsumeBundleResponse : WalletAndInventoryUpdateResponse
{
    public List<ItemWithProduct>? awardedProducts { get; set; }
}

public sealed class CommerceConsumeProductBatchResponse : WalletAndInventoryUpdateResponse
{
    public List<string>? unsuccessfulCommerceRequests { get; set; }
}

public sealed class ItemWithProduct
{
    public CommerceProduct? product { get; set; }
    public int count { get; set; }

    /// <summary>The bundle that contained the product.</summary>
    public CommerceProduct? parent { get; set; }
}

public sealed class PurchaseHistory : Response
{
    [JsonProperty("organicUser")]
    public bool IsOrganicUser { get; set; }

    [JsonProperty("historicUserPurchases")]
    public List<PurchaseData>? HistoricPurchases { get; set; }

    [JsonIgnore]
    public bool HasHistoricPurchases => HistoricPurchases is { Count: > 0 };
}

public sealed class PurchaseData
{
    [JsonProperty("productName")]
    public string? ProductName { get; set; }

    [JsonProperty("noOfProductPurchases")]
    public int NumProductPurchases { get; set; }
}
