namespace Worbix.Client;

/// <summary>How a purchase has ended. These names are sent to the tracking service.</summary>
public enum PurchaseResult
{
    Success,
    NotEnoughCurrency,
    ServerException,
    IAPFailed,

    /// <summary>The server has not answered yet. The ledger makes sure that nothing is lost.</summary>
    Pending,
}
