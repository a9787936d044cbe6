using Worbix.Wire;

namespace Worbix.Shop.Store;

/// <summary>The result of a purchase in the platform's store.</summary>
/// <param name="product">The product, if it is known.</param>
/// <param name="failureReason">Why the store refused.</param>
public sealed class PurchaseResult(bool success, CommerceProduct? product, PurchaseFailureReason? failureReason, bool isAsynchronous = false)
{
    public bool Success => success;

    public bool HasProduct => product is not null;

    /// <summary>The amount that the product adds to the wallet. Only a result with a product has it.</summary>
    public long ProductAmount => product!.walletAmount!.amount;

    public PurchaseFailureReason? FailureReason => failureReason;

    public bool IsAsynchronous => isAsynchronous;

    public string? Sku => product?.name;

    public static PurchaseResult PurchasingUnavailable() => new(false, null, PurchaseFailureReason.PurchasingUnavailable);

    public static PurchaseResult ProductUnavailable(CommerceProduct? product) => new(false, product, PurchaseFailureReason.ProductUnavailable);
}

/// <summary>A product with its data from the store.</summary>
public sealed class ProductConfig
{
    public string StoreId { get; set; } = "";

    public StoreProductType Type { get; set; }
}
