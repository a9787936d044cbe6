namespace Worbix.Shop;

/// <summary>Queues what the player spends and gains.</summary>
public sealed class PurchaseAssistant : BehaviourBase
{
    /// <summary>Queues an order for so many units of a product. It begins with <see cref="Purchase"/>.</summary>
    public PurchaseAssistant AddPurchaseOrder(
        string productName, int numberOfProducts, PurchaseReason purchaseReason, Action<PurchaseResult>? onPurchaseProcessCompleted, bool isLocalOnly) => this;

    /// <summary>Begins with the first order that waits, unless another one is running.</summary>
    public void Purchase()
    {
    }

    /// <summary>Takes back the newest order that has not begun yet.</summary>
    public void RemoveLastPurchaseOrderMade()
    {
    }
}
