/*
 * Opens the platform's store, answers questions about its products and carries a purchase through
 * to its result. InitializePurchasing must succeed first, because it sets StoreController, on
 * which the lookups and purchases depend. A purchase then runs from PurchaseProduct through
 * Purchase to ProcessPurchase or OnPurchaseFailed, and each path ends in TriggerOnPurchaseResult.
 * The derived class supplies the catalogue and the Credit step, and the two sides are matched by
 * comparing foreignId with the store's product id.
 */
using Worbix.Wire;

namespace Worbix.Shop.Store;

/// <summary>Sells products through the platform's store. The derived class lists the products, and gives players what they have bought.</summary>
public abstract class IAPManager : BehaviourBase
{
    /// <summary>
    /// Settled only through the TrySet methods, so a second outcome doesn't throw and the first one
    /// is kept.
    /// </summary>
    private readonly TaskCompletionSource _onInitialize = new();

    /// <summary>
    /// Raised for each purchase result, including refusals before the store was asked and purchases
    /// that the store reports again.
    /// </summary>
    public event Action<PurchaseResult>? OnPurchaseResult;

    /// <summary>Completed when the store is open. Fails when it doesn't open.</summary>
    public Task OnInitialize => _onInitialize.Task;

    /// <summary>
    /// Null until OnInitialized runs. IsInitialized tests just this property, so setting it is what
    /// opens the class for purchases.
    /// </summary>
    protected IStore? StoreController { get; private set; }

    protected abstract string EnvironmentName { get; }

    public abstract List<CommerceProduct>? GetIAPCommerceProducts();

    public abstract List<ProductConfig> GetAllProductConfigs();

    public abstract bool IsAmazon();

    /// <summary>
    /// Nobody can await an async void method, so the outcome is visible only through OnInitialize,
    /// and failures must be caught here.
    /// </summary>
    public virtual async void InitializePurchasing()
    {
        Log("Initializing...");
        if (IsInitialized())
        {
            LogWarning("Already initialized.");
            return;
        }
        try
        {
            // Products with an empty store id are left out, as the store could not look them up.
            // The configs are read inside the try, so a failure to read them also ends in
            // OnInitializeFailed.
            var products = GetAllProductConfigs().Where(static config => config.StoreId != "").Select(static config => new StoreListing(config.StoreId, config.Type));
            var store = Outside.Store;
            await store.Initialize(EnvironmentName, [.. products]);
            // Runs only after the awaited initialization, so StoreController never holds a store
            // that is still opening.
            OnInitialized(store);
        }
        catch (Exception exception)
        {
            // Only a StoreException carries its own reason. Any other exception is reported as
            // PurchasingUnavailable, with its message in the log.
            OnInitializeFailed((exception as StoreException)?.Reason ?? InitializationFailureReason.PurchasingUnavailable, exception.Message);
        }
    }

    public virtual void OnInitialized(IStore controller)
    {
        Log("Initialized successfully!");
        StoreController = controller;
        _onInitialize.TrySetResult();
    }

    public virtual void OnInitializeFailed(InitializationFailureReason reason) => OnInitializeFailed(reason, "");

    public void OnInitializeFailed(InitializationFailureReason reason, string message)
    {
        LogError($"Failed to initialize. Reason: {reason}{(message == "" ? "" : $"\nMore details: {message}")}");
        _onInitialize.TrySetException(new InvalidOperationException($"{reason}"));
    }

    public virtual bool IsInitialized() => StoreController is not null;

    /// <summary>The callback is called exactly once, even if nothing can be bought.</summary>
    public virtual void PurchaseProduct(CommerceProduct? commerceProduct, Action<PurchaseResult>? onPurchaseResult)
    {
        if (!IsInitialized())
        {
            LogError("PurchaseProduct failed. IAP is not initialized.");
            // The result is raised before this method returns, so callers must be ready for their
            // callback to run during the call.
            TriggerOnPurchaseResult(PurchaseResult.PurchasingUnavailable(), onPurchaseResult);
        }
        else if (GetProduct(commerceProduct) is { } product)
        {
            CrashlyticsWrapper.LogException(new InvalidOperationException($"Commerce Product, TEST LOG for Purchase Product {product.Id}."));
            Log($"Initiating purchase for {product.Id}");
            Purchase(product, onPurchaseResult);
        }
        else
        {
            LogError($"PurchaseProduct failed. Product {commerceProduct?.name} is null or not available for purchase.");
            TriggerOnPurchaseResult(PurchaseResult.ProductUnavailable(commerceProduct), onPurchaseResult);
        }
    }

    /// <summary>Called when the player has paid. The store gets its confirmation only after the player has really received the product.</summary>
    /// <param name="storeProduct">What the player has bought.</param>
    /// <param name="onPurchaseResult">Called for this purchase only; null if the store reports an earlier purchase again.</param>
    public virtual async Task ProcessPurchase(StoreProduct storeProduct, Action<PurchaseResult>? onPurchaseResult)
    {
        // Null if the catalogue has no product with this store id. Then nothing is credited or
        // confirmed, and the result has neither a product nor a failure reason.
        var product = GetCommerceProduct(storeProduct);
        var isCredited = product is not null && await TryCredit(product);
        if (isCredited)
        {
            // Must stay behind the crediting: a confirmed purchase counts as delivered. If Credit
            // fails, the purchase remains unconfirmed, which leaves the store able to report it
            // again.
            StoreController!.ConfirmPendingPurchase(storeProduct);
        }
        // When crediting fails, Success is false while FailureReason is null, because the store
        // itself refused nothing. Listeners can tell the two kinds of failure apart by this.
        TriggerOnPurchaseResult(new PurchaseResult(isCredited, product, null), onPurchaseResult);
    }

    public virtual void OnPurchaseFailed(StoreProduct storeProduct, PurchaseFailureReason reason, Action<PurchaseResult>? onPurchaseResult)
    {
        LogError($"OnPurchaseFailed: FAIL. Product: {storeProduct.Id}, PurchaseFailureReason: {reason}");
        TriggerOnPurchaseResult(new PurchaseResult(false, GetCommerceProduct(storeProduct), reason), onPurchaseResult);
    }

    /// <summary>Purchases from another device can't be restored on this platform, so the request is only logged.</summary>
    public virtual void RestorePurchases(Action<bool> action)
    {
        if (IsInitialized())
        {
            LogWarning($"RestorePurchases FAIL. Not supported on this platform. Current = {AppUtils.Platform}");
        }
        else
        {
            LogError("RestorePurchases FAIL. Not initialized.");
        }
    }

    /// <summary>0 for products that the store does not sell.</summary>
    public virtual int GetPriceCents(CommerceProduct commerceProduct) =>
        GetProduct(commerceProduct) is { } product ? (int)MathF.Round((float)product.LocalizedPrice * 100) : 0;

    /// <summary>
    /// Returns "na" when GetProduct finds nothing, which includes the time before the store is
    /// open.
    /// </summary>
    public virtual string GetPriceString(CommerceProduct commerceProduct) => GetProduct(commerceProduct)?.LocalizedPriceString ?? "na";

    /// <returns>Null if the store does not sell the product.</returns>
    public virtual StoreProduct? GetProduct(CommerceProduct? commerceProduct) =>
        commerceProduct is not null && GetCommerceProductIdAvailableInStore(commerceProduct) is { } id ? StoreController?.Find(id) : null;

    /// <summary>
    /// False for a null or empty id, for an id the store doesn't know, for a product that can't be
    /// bought now, and before the store is open.
    /// </summary>
    public virtual bool IsProductAvailableInStore(string? id) =>
        !string.IsNullOrEmpty(id) && StoreController?.Find(id) is { AvailableToPurchase: true };

    public virtual bool IsCommerceProductAvailableInStore(CommerceProduct commerceProduct) => IsProductAvailableInStore(commerceProduct.foreignId);

    /// <summary>
    /// Passes the id on only if the product can be bought now. GetProduct relies on this, so its
    /// null covers unavailable products as well as unknown ones.
    /// </summary>
    public virtual string? GetCommerceProductIdAvailableInStore(CommerceProduct commerceProduct) =>
        IsCommerceProductAvailableInStore(commerceProduct) ? commerceProduct.foreignId : null;

    /// <summary>
    /// Returns 0 both for a missing product and for one without a wallet amount. The log tells them
    /// apart: an error for the first, a warning for the second.
    /// </summary>
    public virtual int GetWalletAmountForCommerceProduct(CommerceProduct? commerceProduct)
    {
        if (commerceProduct is null)
        {
            LogError("Failed to get wallet amount for commerce product, product is null.");
            return 0;
        }
        if (commerceProduct.walletAmount is not { } amount)
        {
            LogWarning("Failed to get wallet amount for commerce product, walletAmount is null.");
            return 0;
        }
        return (int)amount.amount;
    }

    /// <summary>
    /// A catalogue that is still null gives an empty list, so callers can loop over the result
    /// without a check.
    /// </summary>
    public List<CommerceProduct> GetCommerceProductsAvailableInStore() => GetIAPCommerceProducts()?.FindAll(IsCommerceProductAvailableInStore) ?? [];

    public CommerceProduct? GetCommerceProduct(StoreProduct storeProduct) => GetCommerceProduct(storeProduct.Id);

    /// <summary>
    /// Takes the first catalogue entry whose foreignId equals the store's id, or null if there is
    /// none or no catalogue. Availability plays no part, so a paid product is still found after its
    /// sale has ended.
    /// </summary>
    public CommerceProduct? GetCommerceProduct(string id) => GetIAPCommerceProducts()?.Find(product => product.foreignId == id);

    protected static void Log(string message) => Debug.Log(Format(message));

    protected static void LogWarning(string message) => Debug.LogWarning(Format(message));

    protected static void LogError(string message) => Engine.Log.Error(Format(message));

    /// <summary>Gives players what they have bought.</summary>
    protected abstract Task Credit(CommerceProduct product);

    private static string Format(string message) => $"[IAPManager] {message}";

    /// <summary>
    /// PurchaseProduct has checked that the store is open before it calls this. It doesn't wait for
    /// the end, so the outcome reaches the caller only through the callback.
    /// </summary>
    private async void Purchase(StoreProduct product, Action<PurchaseResult>? onPurchaseResult)
    {
        // The store answers with a reason if it refused, and with null if the player has paid.
        if (await StoreController!.Purchase(product) is { } reason)
        {
            OnPurchaseFailed(product, reason, onPurchaseResult);
        }
        else
        {
            await ProcessPurchase(product, onPurchaseResult);
        }
    }

    /// <summary>
    /// Turns an exception from Credit into false, so that ProcessPurchase still gets to report a
    /// result and skips the confirmation.
    /// </summary>
    private async Task<bool> TryCredit(CommerceProduct product)
    {
        try
        {
            await Credit(product);
            return true;
        }
        catch (Exception exception)
        {
            LogError($"{product.name} was paid for, but not given: {exception.Message}");
            return false;
        }
    }

    private void TriggerOnPurchaseResult(PurchaseResult result, Action<PurchaseResult>? caller)
    {
        // Listeners of the event hear of the result before the caller of the purchase does. The
        // caller is null when the store repeats an earlier purchase.
        Guard.Raise(OnPurchaseResult, result);
        Guard.Raise(caller, result);
    }
}
