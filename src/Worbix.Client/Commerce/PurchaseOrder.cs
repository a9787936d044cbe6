namespace Worbix.Client;

public interface IPurchaseOrder
{
    string ProductName { get; }

    int NumberOfProducts { get; }

    PurchaseReason PurchaseReason { get; }

    event Action<PurchaseResult>? OnPurchaseCompleted;

    void Buy();

    void InvokeOnPurchaseCompleted(PurchaseResult result);
}

/// <summary>Checks whether the player has enough money for a purchase. If not, offers them more of the currency.</summary>
public abstract class PurchaseOrderBase(string productName, int numberOfProducts, PurchaseReason reason) : IPurchaseOrder
{
    private readonly ProductData? _product = Backend.Commerce.GetProductWithName(productName);

    public event Action<PurchaseResult>? OnPurchaseCompleted;

    public string ProductName => productName;

    public int NumberOfProducts => numberOfProducts;

    public PurchaseReason PurchaseReason => reason;

    public void Buy() => BuyOrOfferMore().LogFailure();

    /// <summary>If a listener throws an exception, the others still get the result.</summary>
    public void InvokeOnPurchaseCompleted(PurchaseResult result) => Guard.Raise(OnPurchaseCompleted, result);

    /// <summary>True if the player has just started this purchase. False for an order that is sent again.</summary>
    protected virtual bool IsNew => true;

    protected virtual bool CanAfford(ProductData product, CurrencyId currency) =>
        Backend.Commerce.CanAffordProduct(product, currency, NumberOfProducts);

    protected abstract Task<PurchaseResult> Pay(ProductData product, CurrencyId currency);

    private async Task BuyOrOfferMore()
    {
        if (_product?.GetPaymentCurrency() is not { } currency)
        {
            Log.Error($"{ProductName} is not for sale");
            InvokeOnPurchaseCompleted(PurchaseResult.ServerException);
            return;
        }
        var result = CanAfford(_product, currency) ? await TryPay(_product, currency) : PurchaseResult.NotEnoughCurrency;
        InvokeOnPurchaseCompleted(result);
        if (result == PurchaseResult.NotEnoughCurrency && IsNew)
        {
            Locator.FindReference<PurchaseAssistant>()?.OfferMore?.Invoke(currency);
        }
    }

    private async Task<PurchaseResult> TryPay(ProductData product, CurrencyId currency)
    {
        try
        {
            return await Pay(product, currency);
        }
        catch (SkylanceRequestException exception) when (exception.ServerMessage == ServerError.NOT_ENOUGH_CURRENCY)
        {
            // The player has spent the money on another device, so the balance must be requested again.
            Backend.Commerce.RequestGetBalance(currency).LogFailure();
            return PurchaseResult.NotEnoughCurrency;
        }
        catch (Exception exception)
        {
            Log.Error($"{ProductName} was not bought: {exception.Message}");
            return IsRefused(exception) ? PurchaseResult.ServerException : PurchaseResult.Pending;
        }
    }

    /// <summary>True if the server certainly refused the order. After other errors, the payment may have succeeded, or may still succeed.</summary>
    private static bool IsRefused(Exception exception) =>
        exception is SkylanceRequestException
        {
            ServerMessage: not (null or ServerError.INTERNAL_ERROR or ServerError.FORCE_UPGRADE or ServerError.WRONG_USER),
        };
}

/// <summary>Buys a product in the currency of its price.</summary>
/// <param name="isLocalOnly">True to change only the balance on the device, because another request changes the balance on the server.</param>
/// <param name="requestId">The id of the order. If the order is sent several times, the server executes it only once.</param>
/// <param name="mayBePaid">True if the order was sent before, so the server may have already executed it.</param>
public sealed class PurchaseOrder(
    string productName, int numberOfProducts, PurchaseReason reason, bool isLocalOnly, string? requestId = null, bool mayBePaid = false)
    : PurchaseOrderBase(productName, numberOfProducts, reason)
{
    public bool IsLocalOnly => isLocalOnly;

    protected override bool IsNew => !mayBePaid;

    /// <summary>An order that was sent before isn't refused, because the device may have already subtracted its price from the balance.</summary>
    protected override bool CanAfford(ProductData product, CurrencyId currency) => mayBePaid || base.CanAfford(product, currency);

    protected override async Task<PurchaseResult> Pay(ProductData product, CurrencyId currency)
    {
        if (currency == CurrencyId.IAP)
        {
            return Locator.FindReference<PurchaseAssistant>()?.PayInStore is { } store && await store(product)
                ? PurchaseResult.Success
                : PurchaseResult.IAPFailed;
        }
        var commerce = Backend.Commerce;
        if (IsLocalOnly)
        {
            commerce.SubtractFromLocalWallet(currency, NumberOfProducts);
            return PurchaseResult.Success;
        }
        // The device subtracts the price before the server answers, so that the player can't spend the same money twice. If the order was sent
        // before, the price may already be subtracted.
        var price = mayBePaid ? 0 : product.Prices.Find(price => price.CurrencyId == currency)!.Amount * NumberOfProducts;
        commerce.SubtractFromLocalWallet(currency, price);
        try
        {
            await commerce.PurchaseProduct(product, currency, NumberOfProducts, requestId);
        }
        catch (SkylanceRequestException)
        {
            commerce.AddToLocalWallet(currency, price);
            throw;
        }
        return PurchaseResult.Success;
    }
}

/// <summary>Buys a bundle and opens it immediately.</summary>
public sealed class ConsumableBundlePurchaseOrder(string productName, CurrencyId currencyId, PurchaseReason reason)
    : PurchaseOrderBase(productName, 1, reason)
{
    public CurrencyId CurrencyId => currencyId;

    protected override async Task<PurchaseResult> Pay(ProductData product, CurrencyId currency)
    {
        await Backend.Commerce.PurchaseAndConsumeBundle(product, currency);
        return PurchaseResult.Success;
    }
}
