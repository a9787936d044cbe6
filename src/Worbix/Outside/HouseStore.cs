using System.Globalization;

namespace Worbix;

/// <summary>Shows prices in real money, as a publisher's store does. But players pay with play money.</summary>
internal sealed class HouseStore : IStore
{
    private const string Currency = "USD";

    private readonly PlayStore _playStore = new();

    public StoreProduct? Find(string id) => _playStore.Find(id) is { LocalizedPrice: var playMoney } product && playMoney - 0.01m is var price
        ? product with { LocalizedPrice = price, LocalizedPriceString = string.Create(CultureInfo.CurrentCulture, $"{price:0.00} {Currency}"), IsoCurrencyCode = Currency }
        : null;

    public Task<PurchaseFailureReason?> Purchase(StoreProduct product) => _playStore.Purchase(_playStore.Find(product.Id)!);

    public void ConfirmPendingPurchase(StoreProduct product)
    {
    }
}
