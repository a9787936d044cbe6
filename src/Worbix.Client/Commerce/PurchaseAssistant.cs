namespace Worbix.Client;

/// <summary>
/// Pays orders, and reports them to the tracking service. To run an action after the payment, use the <see cref="Ledger"/>, which continues after a
/// restart.
/// </summary>
public sealed class PurchaseAssistant : BehaviourBase
{
    /// <summary>Products that add or take one chip or one coin. To change a balance by 5, order 5 units of the product.</summary>
    public const string ADD_ONE_CHIP = "AddOneChip";
    public const string ADD_ONE_COIN = "AddOneCoin";
    public const string SPEND_ONE_CHIP = "SpendOneChip";
    public const string SPEND_ONE_COIN = "SpendOneCoin";

    /// <summary>The orders that haven't started yet.</summary>
    private readonly List<IPurchaseOrder> _orders = [];

    private int _running;

    public bool IsPurchasing => _running > 0;

    /// <summary>Offers more of a currency to a player who doesn't have enough.</summary>
    public Action<CurrencyId>? OfferMore { get; init; }

    /// <summary>Lets the player pay for a product in the store. Returns true if they have paid.</summary>
    public Func<ProductData, Task<bool>>? PayInStore { get; init; }

    public PurchaseAssistant AddPurchaseOrder(
        string productName, PurchaseReason reason, Action<PurchaseResult>? onPurchaseFinished, bool isLocalOnly) =>
        AddPurchaseOrder(productName, 1, reason, onPurchaseFinished, isLocalOnly);

    /// <summary>Prepares an order for some units of a product. <see cref="Purchase"/> starts the order.</summary>
    public PurchaseAssistant AddPurchaseOrder(
        string productName, int numberOfProducts, PurchaseReason purchaseReason, Action<PurchaseResult>? onPurchaseProcessCompleted, bool isLocalOnly) =>
        Add(new PurchaseOrder(productName, numberOfProducts, purchaseReason, isLocalOnly), onPurchaseProcessCompleted);

    /// <summary>Prepares an order for a bundle that is opened immediately after the payment.</summary>
    public PurchaseAssistant AddConsumableBundlePurchaseOrder(
        string productName, CurrencyId currencyId, PurchaseReason reason, Action<PurchaseResult>? onPurchaseFinished) =>
        Add(new ConsumableBundlePurchaseOrder(productName, currencyId, reason), onPurchaseFinished);

    /// <summary>Starts all prepared orders, one after another, without waiting for the server's answers.</summary>
    public void Purchase()
    {
        while (_orders is [var next, ..])
        {
            _orders.RemoveAt(0);
            _running++;
            next.Buy();
        }
    }

    internal PurchaseAssistant Add(IPurchaseOrder order, Action<PurchaseResult>? onPurchaseFinished)
    {
        order.OnPurchaseCompleted += onPurchaseFinished;
        order.OnPurchaseCompleted += result => PurchaseDone(order, result);
        _orders.Add(order);
        return this;
    }

    private void PurchaseDone(IPurchaseOrder order, PurchaseResult result)
    {
        _running--;
        var product = Backend.Commerce.GetProductWithName(order.ProductName);
        TrackEngagement(order, product, result);
        if (result == PurchaseResult.Success && product?.WalletData is { Amount: >= 1 } gain && !IsReportedByGiver(order.PurchaseReason))
        {
            Tracking.TrackCurrencyEarned(
                CurrencyMethods.NameById[(int)gain.CurrencyId], (int)gain.Amount * order.NumberOfProducts,
                Tracking.GetBalance((int)gain.CurrencyId), "PurchaseView", $"Product {order.ProductName}", null);
        }
    }

    /// <summary>True if the feature that gives the reward sends its own report with more details.</summary>
    private static bool IsReportedByGiver(PurchaseReason reason) => reason is PurchaseReason.ChipsGainedFromRound or PurchaseReason.EventReward;

    private static void TrackEngagement(IPurchaseOrder order, ProductData? product, PurchaseResult result)
    {
        var received = new Dictionary<string, long> { [order.ProductName] = order.NumberOfProducts };
        if (product?.WalletData is { } gain)
        {
            received[CurrencyMethods.NameById[(int)gain.CurrencyId]] =
                order.PurchaseReason == PurchaseReason.TeamplayWager ? 1 : gain.Amount * order.NumberOfProducts;
        }
        var price = product?.Prices is [{ Amount: >= 1 } first, ..] ? first : null;
        Tracking.Trackeconomy_engagement_complex(
            price is null ? null : CurrencyMethods.NameById[(int)price.CurrencyId], price?.Amount * order.NumberOfProducts, $"{order.PurchaseReason}",
            result == PurchaseResult.Success ? null : $"{result}", "", received);
    }
}
