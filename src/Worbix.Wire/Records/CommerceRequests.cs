/*
 * Declares the requests for the shop's catalogue, wallets, purchases and the use of products. Each
 * class ties an endpoint, given in its API attribute, to the answer type in its base class's type
 * argument. RawRequest.Create copies the attribute's settings and turns the properties into JSON
 * fields, so renaming a property changes what is sent. All the requests here name the same queue,
 * "commerce".
 */
using Newtonsoft.Json;

namespace Worbix.Wire;

[API("commerce/readDetails", queueId = "commerce", description = "Gets the available products from the server.")]
public sealed class RequestCommerceDetails : Request<CommerceDetails>
{
    public string? currency { get; set; }
}

/// <summary>
/// Asks for the catalogue in parts. The answer's ExtraCache passes the products through the cache
/// if they are present, and ToCommerceDetails joins the parts into the CommerceDetails that
/// RequestCommerceDetails gets directly.
/// </summary>
[API("commerce/cacheableReadDetails", queueId = "commerce", description = "Gets the available products from the server.")]
public sealed class RequestCacheableCommerceDetails : Request<CachableCommerceDetails>
{
    public string? currency { get; set; }
    public string? productListGroupName { get; set; }

    /// <summary>The version of the product list that the client already has.</summary>
    public RequestCacheableListProducts? productListCacheEntry { get; set; }
}

/// <summary>
/// Serves as a request of its own and as the productListCacheEntry of
/// RequestCacheableCommerceDetails. The answer's cache identifier is its groupName, so the lists of
/// different groups are kept apart.
/// </summary>
[API("commerce/cacheableListProducts", queueId = "commerce", description = "Gets the available products from the server.")]
public sealed class RequestCacheableListProducts : CacheableRequest<CommerceListProductsResponse>
{
    public string? productListGroupName { get; set; }
}

[API("commerce/getBalance", queueId = "commerce", isShown = true, description = "Get the logged in user's wallet for the chosen currency.")]
public sealed class RequestGetBalance : Request<CommerceWallet>
{
    /// <summary>The id of the currency, for example "1" for coins.</summary>
    public string? currency { get; set; }

    /// <summary>The balance that the client shows. It may be out of date.</summary>
    public int localAmount { get; set; }
}

[API("commerce/getMultipleBalances", queueId = "commerce", isRefresh = true, isShown = true, description = "Get multiple wallets for the  logged in user.")]
public sealed class RequestGetMultipleBalances : Request<GetMultipleBalancesResponse>
{
    /// <summary>
    /// Numbers here, but text in RequestGetBalance: coins are 1 in this list and "1" there.
    /// </summary>
    public List<int>? currencies { get; set; }
}

/// <summary>
/// Not a deed, so RawRequest.Rank is never 0 for it, and requests that are deeds go first.
/// </summary>
[API("commerce/exchangeRate", isDeed = false, queueId = "commerce", description = "returns exchange rate for currency")]
public sealed class RequestExchangeRate : Request<ExchangeRate>
{
    public string? purchaseCurrency { get; set; }
}

[API("commerce/purchase2", queueId = "commerce", persisted = true)]
public sealed class RequestPurchase2 : Request<Purchase2Response>
{
    public CommerceProduct? product { get; set; }
    public string? currency { get; set; }

    /// <summary>The currencies whose wallets the answer should contain.</summary>
    public List<int>? currencies { get; set; }

    public int numberOfProducts { get; set; }
}

/// <summary>
/// Buys a bundle and opens it in one step, so the answer has the awarded products besides the new
/// inventory and balances.
/// </summary>
[API("commerce/purchaseAndConsumeBundleProduct", queueId = "commerce")]
public sealed class RequestPurchaseAndConsumeBundleProduct : Request<CommerceConsumeBundleResponse>
{
    public CommerceProduct? product { get; set; }
    public string? currency { get; set; }
    public List<int>? currencies { get; set; }
}

[API("commerce/consumeProduct", queueId = "commerce",
    description = "Consumed a product that the user owns. If the product have a sell price it can be requested to be consumed for currency")]
public sealed class RequestConsumeProduct : Request<WalletAndInventoryUpdateResponse>
{
    public string? productName { get; set; }
    public int numberOfProducts { get; set; }
    /// <summary>
    /// An int can't be null, so a request that leaves this unset still sends 0.
    /// </summary>
    public int currency { get; set; }
}

[API("commerce/consumeProductBatch", queueId = "commerce",
    description = "Sends multiple consumeProduct request at once. THIS REQUEST DOES NOT GUARANTEE THAT THE REQUEST IS TRANSACTIONAL."
        + "IF ONE REQUEST FAILS (THIS REQUEST WILL RETURN ERROR) THEN SOME REQUEST MIGHT HAVE BEEN EXECUTED WHILE SOME HAVE NOT.")]
public sealed class RequestConsumeProductBatch : Request<CommerceConsumeProductBatchResponse>
{
    /// <summary>
    /// Some entries may have been carried out even when the answer is an error. Sending the same
    /// list again could therefore consume products twice.
    /// </summary>
    public List<RequestConsumeProduct>? commerceRequests { get; set; }
}

[API("commerce/consumeBundleProduct", queueId = "commerce", description = "Consumed a bundle product that the user owns.")]
public sealed class RequestConsumeBundleProduct : Request<CommerceConsumeBundleResponse>
{
    public string? productName { get; set; }

    /// <summary>The products that the player must not get from the bundle.</summary>
    public List<string>? productBlacklist { get; set; }
}

/// <summary>Moves the money of the player's other account to this account.</summary>
[API("commerce/syncWallets", queueId = "commerce", persisted = true,
    description = "SyncSourceUserId should be DeviceUserId, UserId should be FacebookUserId")]
public sealed class SyncWalletsRequest : Request<CommerceWallet>
{
    /// <summary>
    /// This field carries the value in the JSON, since JsonProperty makes the serializer include a
    /// private member. While no id is set it is written as null.
    /// </summary>
    [JsonProperty("syncSourceUserId")]
    private long? _syncSourceUserId;

    /// <summary>
    /// Ignored in the JSON, so that the id isn't written a second time under another key. It reads
    /// 0 both when no id was set and when 0 was set, but only the latter sends 0.
    /// </summary>
    [JsonIgnore]
    public long SyncSourceUserId
    {
        get => _syncSourceUserId ?? 0;
        set => _syncSourceUserId = value;
    }
}

[API("crosspromo/purchaseHistory", isDeed = false, queueId = "commerce", description = "Retrieves purchase history for a player")]
public sealed class RequestPurchaseHistory : Request<PurchaseHistory>;
