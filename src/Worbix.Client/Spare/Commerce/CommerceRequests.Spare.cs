namespace Worbix.Client;

/// <summary>Requests that the game doesn't use at present.</summary>
public sealed partial class CommerceRequests
{
    public Task<ExchangeRate> GetExchangeRate(string purchaseCurrencyCode) =>
        Send(new RequestExchangeRate { purchaseCurrency = purchaseCurrencyCode });

    public Task<CommerceWallet> SyncWallets(long sourceUserId) => Send(new SyncWalletsRequest { SyncSourceUserId = sourceUserId });

    public Task<CommerceConsumeBundleResponse> ConsumeBundleProduct(CommerceProduct product) =>
        Send(new RequestConsumeBundleProduct { productName = product.name });

    public Task<WalletAndInventoryUpdateResponse> ConsumeProduct(CommerceProduct product, int numberOfProducts, int currencyId) =>
        Send(new RequestConsumeProduct { productName = product.name, numberOfProducts = numberOfProducts, currency = currencyId });

    public Task<CommerceConsumeProductBatchResponse> ConsumeProductBatch(IEnumerable<ConsumeProductParams> productsToConsume) =>
        Send(new RequestConsumeProductBatch
        {
            commerceRequests =
            [
                .. productsToConsume.Select(consumed => new RequestConsumeProduct
                {
                    productName = consumed.Product.Name, numberOfProducts = consumed.Amount, currency = (int)consumed.CurrencyId,
                }),
            ],
        });

    public Task<PurchaseHistory> GetPurchaseHistory() => Send(new RequestPurchaseHistory());
}

/// <param name="Product">The product to use up.</param>
/// <param name="Amount">The number of units to use up.</param>
/// <param name="CurrencyId">The currency in which the player gets the sell price, if the product has one.</param>
public readonly record struct ConsumeProductParams(ProductData Product, int Amount, SkylanceConfig.CurrencyId CurrencyId);

public readonly record struct ConsumeProductResult(ProductData Product, bool Success);
