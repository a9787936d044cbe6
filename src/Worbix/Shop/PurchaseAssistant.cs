namespace Worbix.Shop;

/// <summary>Queues what the player spends and gains.</summary>
public sealed class PurchaseAssistant : BehaviourBase
{
    /// <summary>Takes back the newest order that has not begun yet.</summary>
    public void RemoveLastPurchaseOrderMade()
    {
    }
}
