namespace Worbix.Client;

/// <summary>What became of a purchase. The names are tracked.</summary>
public enum PurchaseResult
{
    Success,
    NotEnoughCurrency,
    ServerException,
    IAPFailed,
}
