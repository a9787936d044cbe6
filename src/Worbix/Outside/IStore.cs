namespace Worbix;

/// <summary>Where the platform sells things for real money.</summary>
public interface IStore
{
    /// <summary>Opens the store. The game calls this before anything else.</summary>
    /// <param name="environment">Purchases of different environments are kept apart.</param>
    /// <exception cref="StoreException">The store can't sell now.</exception>
    Task Initialize(string environment, IReadOnlyList<StoreListing> products) => Task.CompletedTask;

    /// <returns>Null if the store doesn't have the product.</returns>
    StoreProduct? Find(string id);

    /// <summary>
    /// Lets the player pay. Null when they have paid, else the reason why not. Must not throw an exception, or the player can't buy the product until the
    /// next start.
    /// </summary>
    Task<PurchaseFailureReason?> Purchase(StoreProduct product);

    /// <summary>Confirms that the player has received the product. The store reports unconfirmed purchases again.</summary>
    void ConfirmPendingPurchase(StoreProduct product);
}

public readonly record struct StoreListing(string Id, StoreProductType Type);

/// <param name="Id">The product's id in the store.</param>
/// <param name="LocalizedPrice">In the player's own currency.</param>
/// <param name="LocalizedPriceString">The price as the store writes it.</param>
/// <param name="IsoCurrencyCode">Such as "EUR".</param>
public sealed record StoreProduct(
    string Id, StoreProductType Type, decimal LocalizedPrice, string LocalizedPriceString, string IsoCurrencyCode, bool AvailableToPurchase = true);

public enum StoreProductType
{
    Consumable,
    NonConsumable,
    Subscription,
}

public enum InitializationFailureReason
{
    PurchasingUnavailable,
    NoProductsAvailable,
    AppNotKnown,
}

public enum PurchaseFailureReason
{
    PurchasingUnavailable,
    ExistingPurchasePending,
    ProductUnavailable,
    SignatureInvalid,
    UserCancelled,
    PaymentDeclined,
    DuplicateTransaction,
    Unknown,
}

public sealed class StoreException(InitializationFailureReason reason) : Exception($"{reason}")
{
    public InitializationFailureReason Reason => reason;
}
