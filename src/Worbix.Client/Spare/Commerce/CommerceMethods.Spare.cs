namespace Worbix.Client;

/// <summary>More requests for the player's balances and products.</summary>
public partial class CommerceMethods
{
    public List<WalletPersistedData> GetAllPersistedWalletData() => WalletDatas;

    public string? TryGetCampaignKey(ProductData product) => CommerceData.GetOrCreateNew().GetOfferForProduct(product)?.CampaignKey;

    public async Task<List<WalletData?>> RequestGetAllBalances() =>
        [.. await Task.WhenAll(WalletDatas.Select(wallet => RequestGetBalance(wallet.GetCurrencyId())))];

    /// <param name="purchaseCurrencyCode">The code of a real currency, such as "EUR".</param>
    public Task<ExchangeRate> RequestGetExchangeRate(string purchaseCurrencyCode) => Requests.GetExchangeRate(purchaseCurrencyCode);

    /// <summary>Moves the money from the player's other account to this account.</summary>
    public Task<CommerceWallet> RequestSyncWallets(long sourceUserId) => Requests.SyncWallets(sourceUserId);

    /// <summary>Opens a bundle that the player owns.</summary>
    public async Task<List<AwardedItemData>> RequestConsumeBundleProduct(ProductData product) =>
        Receive(await Requests.ConsumeBundleProduct(product.ToCommerceProduct()));

    /// <summary>Uses up a product that the player owns. If the product has a sell price, the player gets this price in the currency.</summary>
    public async Task<ProductData> RequestConsumeProduct(ProductData product, int numberOfProducts, CurrencyId currency)
    {
        Receive(await Requests.ConsumeProduct(product.ToCommerceProduct(), numberOfProducts, (int)currency));
        return product;
    }

    public async Task<List<ConsumeProductResult>> RequestConsumeProductBatch(List<ConsumeProductParams> productsToConsume)
    {
        var answer = await Requests.ConsumeProductBatch(productsToConsume);
        Receive(answer);
        return productsToConsume.ConvertAll(consumed => new ConsumeProductResult(
            consumed.Product, answer.unsuccessfulCommerceRequests?.Contains(consumed.Product.Name!) != true));
    }

    /// <returns>Null if the server hasn't sent a history.</returns>
    public async Task<PurchaseHistoryData?> RequestGetPurchaseHistory()
    {
        try
        {
            PurchaseHistoryData.Set(await Requests.GetPurchaseHistory());
            return PurchaseHistoryData.Get();
        }
        catch (SkylanceRequestException exception)
        {
            Services.Utils.LogError(Tag, exception.Message);
            return null;
        }
    }
}
