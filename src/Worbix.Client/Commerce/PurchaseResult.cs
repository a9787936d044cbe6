namespace Worbix.Client;

/// <summary>What became of a purchase. The names are tracked.</summary>
public enum PurchaseResult
{
    Success,
    NotEnoughCurrency,
    ServerException,
    IAPFailed,

    /// <summary>The server has not answered yet. The ledger sees to it that nothing is lost.</summary>
    Pending,
}
