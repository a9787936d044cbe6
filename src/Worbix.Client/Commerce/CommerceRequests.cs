/*
 * Wraps each shop call in one request object and passes it to the inherited Send, whose task goes
 * back to the caller; only GetBalances reshapes the answer.
 */
using System.Globalization;

namespace Worbix.Client;

/// <summary>Sends the shop's requests. If a request contains currencies, the answer contains the player's balances in these currencies.</summary>
public sealed partial class CommerceRequests(QueueExecutor queueExecutor, Utils utils) : SkylanceRequests(queueExecutor, utils)
{
    public Task<CommerceDetails> GetProducts() => Send(new RequestCommerceDetails());

    /// <summary>
    /// The invariant culture keeps the id's text independent of the device's language settings.
    /// </summary>
    public Task<CommerceWallet> GetBalance(int currencyId, int localAmount) =>
        Send(new RequestGetBalance { currency = currencyId.ToString(CultureInfo.InvariantCulture), localAmount = localAmount });

    /// <summary>
    /// An answer without a wallet list becomes an empty list, so callers can loop without a null
    /// check.
    /// </summary>
    public async Task<List<CommerceWallet>> GetBalances(List<int> currencyIds) =>
        (await Send(new RequestGetMultipleBalances { currencies = currencyIds })).wallet ?? [];

    /// <summary>
    /// Repeat an order with the same requestId, so that the server executes it only once. Null is
    /// passed on unchanged.
    /// </summary>
    public Task<Purchase2Response> PurchaseProduct2(
        CommerceProduct commerceProduct, string currency, List<int> currencies, int numberOfProducts, string? requestId = null) =>
        Send(new RequestPurchase2
        {
            requestId = requestId,
            product = commerceProduct, currency = currency, currencies = currencies, numberOfProducts = numberOfProducts,
        });

    /// <summary>
    /// Takes no count, so two bundles need two calls, each with its own requestId.
    /// </summary>
    public Task<CommerceConsumeBundleResponse> PurchaseAndConsumeBundleProduct(
        CommerceProduct product, string currency, List<int> currencies, string? requestId = null) =>
        Send(new RequestPurchaseAndConsumeBundleProduct
        {
            requestId = requestId,
            product = product, currency = currency, currencies = currencies,
        });
}
