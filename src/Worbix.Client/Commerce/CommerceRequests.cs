using System.Globalization;
using Worbix.Wire;

namespace Worbix.Client;

/// <summary>Where a call names currencies, the answer holds the balances of these.</summary>
public sealed class CommerceRequests(QueueExecutor queueExecutor, Utils utils) : SkylanceRequests(queueExecutor, utils)
{
    public Task<CommerceDetails> GetProducts() => Send(new RequestCommerceDetails());

    public Task<CommerceWallet> GetBalance(int currencyId, int localAmount) =>
        Send(new RequestGetBalance { currency = currencyId.ToString(CultureInfo.InvariantCulture), localAmount = localAmount });

    public async Task<List<CommerceWallet>> GetBalances(List<int> currencyIds) =>
        (await Send(new RequestGetMultipleBalances { currencies = currencyIds })).wallet ?? [];

    public Task<ExchangeRate> GetExchangeRate(string purchaseCurrencyCode) =>
        Send(new RequestExchangeRate { purchaseCurrency = purchaseCurrencyCode });

    public Task<CommerceWallet> SyncWallets(long sourceUserId) => Send(new SyncWalletsRequest { SyncSourceUserId = sourceUserId });

    public Task<Purchase2Response> PurchaseProduct2(
        CommerceProduct commerceProduct, string currency, List<int> currencies, int numberOfProducts, string? requestId = null) =>
        Send(new RequestPurchase2
        {
            requestId = requestId,
            product = commerceProduct, currency = currency, currencies = currencies, numberOfProducts = numberOfProducts,
        });

    public Task<CommerceConsumeBundleResponse> PurchaseAndConsumeBundleProduct(
        CommerceProduct product, string currency, List<int> currencies, string? requestId = null) =>
        Send(new RequestPurchaseAndConsumeBundleProduct
        {
            requestId = requestId,
            product = product, currency = currency, currencies = currencies,
        });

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

/// <param name="Product">What to use up.</param>
/// <param name="Amount">How many.</param>
/// <param name="CurrencyId">In which currency to be paid, when the product has a sell price.</param>
public readonly record struct ConsumeProductParams(ProductData Product, int Amount, SkylanceConfig.CurrencyId CurrencyId);

public readonly record struct ConsumeProductResult(ProductData Product, bool Success);
