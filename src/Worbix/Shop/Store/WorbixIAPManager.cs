/*
 * Waits for the catalogue and the remote settings, which may arrive in either order, and then
 * opens the store through the base class. OnCreated subscribes to both, Receive collects them in
 * _initState, and ProcessCommerceProducts starts the store once. Afterwards the class answers
 * price questions and offers Pay, which turns the purchase callback into a task. Paid products are
 * credited through the Ledger.
 */
using Worbix.Shop.Store;
using Worbix.Wire;

namespace Worbix.Shop;

/// <summary>Connects the game with the platform's store, once the catalogue and the remote settings have arrived.</summary>
public sealed class WorbixIAPManager : IAPManager
{
    private readonly CompositeDisposable _subscriptions = new();
    /// <summary>
    /// Filled on the first call of GetAllProductConfigs and kept, so settings that arrive later
    /// don't change it.
    /// </summary>
    private List<ProductConfig>? _productConfigs;
    private InitState _initState;

    /// <summary>
    /// The two received values are separate bits that can be combined. Initiated replaces them
    /// instead of being added.
    /// </summary>
    [Flags]
    public enum InitState
    {
        Idle = 0,
        CommerceDetailsReceived = 1,
        RemoteSettingsReceived = 2,
        Initiated = 4,
    }

    protected override string EnvironmentName => $"{SkylanceConfig.Instance.GetEnvironment()}";

    public override List<CommerceProduct> GetIAPCommerceProducts() => Backend.Commerce.IAPProducts;

    /// <summary>
    /// Call this only after the settings have arrived, because the setting is taken as not null.
    /// Receive keeps to that order.
    /// </summary>
    public override List<ProductConfig> GetAllProductConfigs() => _productConfigs ??=
        Backend.Settings.GetSetting<IAPProductSetting>("IAPProductSetting")!.Configs
            .ConvertAll(static config => new ProductConfig { StoreId = config.StoreId, Type = (StoreProductType)config.Type });

    public override bool IsAmazon() => SkylanceConfig.Instance.GetAndroidStore() == SkylanceConfig.AndroidStore.Amazon;

    /// <summary>0 for products that the store does not sell.</summary>
    public decimal GetLocalPrice(ProductData product) => GetProduct(product.ToCommerceProduct())?.LocalizedPrice ?? 0;

    /// <summary>The currency's code; empty for products that the store does not sell.</summary>
    public string GetCurrencyForProduct(ProductData product) => GetProduct(product.ToCommerceProduct())?.IsoCurrencyCode ?? "";

    /// <summary>The price with its currency; empty until the store is open.</summary>
    public string GetLocalPriceString(ProductData product) =>
        IsInitialized() ? string.Create(Numbers.Format, $"{GetLocalPrice(product)} {GetCurrencyForProduct(product)}") : "";

    /// <summary>
    /// Looks up the store's own id directly, so it also finds products that can't be bought now,
    /// which GetProduct would hide.
    /// </summary>
    public StoreProduct? GetIAPProductWithID(string id) => StoreController?.Find(id);

    /// <summary>Takes the money for a product. Returns true if the player has paid.</summary>
    public static Task<bool> Pay(ProductData product)
    {
        var isPaid = new TaskCompletionSource<bool>();
        // Success comes from the crediting in ProcessPurchase, so true means that the product has
        // also been given. SetResult throws on a second call, so this relies on the callback
        // running just once.
        Locator.Get<WorbixIAPManager>().PurchaseProduct(product.ToCommerceProduct(), answer => isPaid.SetResult(answer.Success));
        return isPaid.Task;
    }

    protected override void OnCreated()
    {
        Backend.Commerce.OnIapProductsLoaded.Subscribe(_ => Receive(InitState.CommerceDetailsReceived)).AddTo(_subscriptions);
        Backend.Settings.OnSettingsReceived
            .Subscribe(_ => Receive(InitState.RemoteSettingsReceived), static () => { }, static exception => Debug.LogError(exception))
            .AddTo(_subscriptions);
    }

    protected override void OnDisabled() => _subscriptions.Dispose();

    /// <summary>
    /// An exception from the Ledger must get through to the base class, which then leaves the
    /// purchase unconfirmed.
    /// </summary>
    protected override Task Credit(CommerceProduct product) => Locator.Get<Ledger>().Credit(new ProductData(product));

    private void Receive(InitState part)
    {
        // Later updates of the catalogue or the settings end here, so the store is not started
        // again.
        if (_initState == InitState.Initiated)
        {
            return;
        }
        // Example: the catalogue gives 0 | 1 = 1, a repeated catalogue leaves it at 1, and the
        // settings give 1 | 2 = 3, which starts the store.
        _initState |= part;
        if (_initState == (InitState.CommerceDetailsReceived | InitState.RemoteSettingsReceived))
        {
            _initState = InitState.Initiated;
            ProcessCommerceProducts();
        }
    }

    private void ProcessCommerceProducts()
    {
        if (GetIAPCommerceProducts().Count == 0)
        {
            LogError("No CommerceProducts. Will not initilize IAP.");
            // Fails the OnInitialize task, so that code awaiting it doesn't wait forever for a
            // store that won't open.
            OnInitializeFailed(InitializationFailureReason.NoProductsAvailable);
        }
        else if (StoreController is null)
        {
            InitializePurchasing();
        }
    }
}

/// <summary>The remote setting that lists the products of the platform's store.</summary>
public sealed class IAPProductSetting
{
    public List<IAPProductSettingConfigs> Configs { get; set; } = [];
}

public sealed class IAPProductSettingConfigs
{
    public string StoreId { get; set; } = "";

    /// <summary>
    /// Cast to StoreProductType without a check, so the numbers in the setting must match that
    /// enum's values.
    /// </summary>
    public int Type { get; set; }
}
