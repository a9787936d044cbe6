namespace Worbix.Client;

/// <summary>The possible results of a purchase. These names are sent to the tracking service.</summary>
public enum PurchaseResult
{
    Success,
    NotEnoughCurrency,
    ServerException,
    IAPFailed,

    /// <summary>The server hasn't answered yet. The ledger completes the purchase later.</summary>
    Pending,
}
