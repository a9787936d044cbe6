using CurrencyId = Worbix.Client.SkylanceConfig.CurrencyId;

namespace Worbix.Client;

/// <summary>The one way by which the player spends and gains: a queue of orders, which run one after the other.</summary>
public sealed class PurchaseAssistant : BehaviourBase
{
    /// <summary>Products that stand for one unit of a currency; their number is the amount.</summary>
    public const string ADD_ONE_CHIP = "AddOneChip";
    public const string ADD_ONE_COIN = "AddOneCoin";
    public const string SPEND_ONE_CHIP = "SpendOneChip";
    public const string SPEND_ONE_COIN = "SpendOneCoin";

    /// <summary>The first one is the one that runs.</summary>
    private readonly List<IPurchaseOrder> _orders = [];

    public bool IsPurchasing { get; private set; }

    /// <summary>Offers a currency to a player who lacks it.</summary>
    public Action<CurrencyId>? OfferMore { get; init; }

    /// <summary>Takes real money for a product, and tells whether it was paid.</summary>
    public Func<ProductData, Task<bool>>? PayInStore { get; init; }

    public PurchaseAssistant AddPurchaseOrder(
        string productName, PurchaseReason reason, Action<PurchaseResult>? onPurchaseFinished, bool isLocalOnly) =>
        AddPurchaseOrder(productName, 1, reason, onPurchaseFinished, isLocalOnly);

    /// <summary>Queues an order for so many units of a product. It begins with <see cref="Purchase"/>.</summary>
    /// <param name="requestId">Of an order that may have been sent before: the server does it once.</param>
    public PurchaseAssistant AddPurchaseOrder(
        string productName, int numberOfProducts, PurchaseReason purchaseReason, Action<PurchaseResult>? onPurchaseProcessCompleted, bool isLocalOnly,
        string? requestId = null) =>
        Add(new PurchaseOrder(productName, numberOfProducts, purchaseReason, isLocalOnly, requestId), onPurchaseProcessCompleted);

    /// <summary>Queues an order for a bundle that is opened at once.</summary>
    public PurchaseAssistant AddConsumableBundlePurchaseOrder(
        string productName, CurrencyId currencyId, PurchaseReason reason, Action<PurchaseResult>? onPurchaseFinished) =>
        Add(new ConsumableBundlePurchaseOrder(productName, currencyId, reason), onPurchaseFinished);

    /// <summary>Begins with the first order that waits, unless another one is running.</summary>
    public void Purchase()
    {
        if (!IsPurchasing && _orders is [var first, ..])
        {
            IsPurchasing = true;
            first.Buy();
        }
    }

    /// <summary>Takes back the newest order that has not begun yet.</summary>
    public void RemoveLastPurchaseOrderMade()
    {
        if (_orders.Count > (IsPurchasing ? 1 : 0))
        {
            _orders.RemoveAt(_orders.Count - 1);
        }
    }

    private PurchaseAssistant Add(IPurchaseOrder order, Action<PurchaseResult>? onPurchaseFinished)
    {
        order.OnPurchaseCompleted += onPurchaseFinished;
        order.OnPurchaseCompleted += PurchaseDone;
        _orders.Add(order);
        return this;
    }

    private void PurchaseDone(PurchaseResult result)
    {
        IsPurchasing = false;
        var order = _orders[0];
        var product = CommerceMethodsExtended.Instance.GetProductWithName(order.ProductName);
        TrackEngagement(order, product, result);
        if (result != PurchaseResult.Success)
        {
            _orders.Clear();
            return;
        }
        if (product?.WalletData is { Amount: >= 1 } gain)
        {
            Tracking.TrackCurrencyEarned(
                CurrencyMethods.NameById[(int)gain.CurrencyId], (int)gain.Amount * order.NumberOfProducts, GetBalance(gain.CurrencyId), "PurchaseView",
                $"Product {order.ProductName}", null);
        }
        _orders.RemoveAt(0);
        Purchase();
    }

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

    private static int GetBalance(CurrencyId currency) => (int)(currency switch
    {
        CurrencyId.Chips => CommerceMethodsExtended.Instance.AvailableChips,
        CurrencyId.Coin => CommerceMethodsExtended.Instance.AvailableCoins,
        _ => 0,
    });
}
