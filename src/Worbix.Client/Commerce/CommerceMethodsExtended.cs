namespace Worbix.Client;

/// <summary>The player's money and inventory, and the products for sale.</summary>
public sealed class CommerceMethodsExtended : CommerceMethods
{
    public const string CHIP_PACK_1 = nameof(GameFeature.ChipsPack1);
    public const string CHIP_PACK_2 = nameof(GameFeature.ChipsPack2);
    public const string CHIP_PACK_3 = nameof(GameFeature.ChipsPack3);
    public const string CHIP_PACK_4 = nameof(GameFeature.ChipsPack4);
    public const string CHIP_PACK_5 = nameof(GameFeature.ChipsPack5);

    /// <summary>The smallest refund for upgrades that no longer exist in the game.</summary>
    private const int SmallestRefund = 50;

    private static readonly GameFeature[] RetiredUpgrades =
    [
        GameFeature.InkBottleUpgrade1, GameFeature.InkBottleUpgrade2, GameFeature.InkBottleUpgrade3, GameFeature.InkBottleUpgrade4,
        GameFeature.TileUpgrade, GameFeature.TileUpgrade1, GameFeature.TileUpgrade2, GameFeature.TileUpgrade3, GameFeature.TileUpgrade4,
        GameFeature.TileUpgrade5,
    ];

    private readonly Completable<List<CommerceProduct>> _onIAPProductsLoaded = new();

    public static CommerceMethodsExtended Instance => OnePerGame<CommerceMethodsExtended>.Instance;

    /// <summary>The products that players buy with real money in the store. A product with several prices is listed once for each price.</summary>
    public List<CommerceProduct> IAPProducts { get; private set; } = [];

    /// <summary>Publishes <see cref="IAPProducts"/> each time they have been loaded, or the error if the loading has failed.</summary>
    public IObservable<List<CommerceProduct>> OnIapProductsLoaded => _onIAPProductsLoaded;

    public LedgerPersistedData LedgerEntries { get; } = new();

    public List<ProductData> AllProducts => CommerceData.GetProducts();

    /// <summary>The player's coins. Like all balances, this is 0 until the server has sent the balance.</summary>
    public long AvailableCoins => GetAvailable(CurrencyId.Coin);

    public long AvailableChips => GetAvailable(CurrencyId.Chips);

    public override void OnLogout(bool clearPersistence)
    {
        base.OnLogout(clearPersistence);
        _onIAPProductsLoaded.Clear();
    }

    public override Task<CommerceData> RequestGetProducts() => RequestGetWxProducts();

    public async Task<CommerceData> RequestGetWxProducts()
    {
        try
        {
            var data = await base.RequestGetProducts();
            PopulateIAPProductsList(data);
            _onIAPProductsLoaded.OnNext(IAPProducts);
            return data;
        }
        catch (Exception exception)
        {
            _onIAPProductsLoaded.OnError(exception);
            throw;
        }
    }

    public void PopulateIAPProductsList(CommerceData data) => IAPProducts =
    [
        .. data.Products.SelectMany(static product => product.Prices
            .Where(static price => price.CurrencyId == CurrencyId.IAP)
            .Select(_ => product.ToCommerceProduct())),
    ];

    public ProductData? GetProductWithName(string productName) => CommerceData.GetProduct(productName);

    public bool HasProduct(string productName) => GetProductWithName(productName) is not null;

    /// <summary>Always true for prices in <see cref="CurrencyId.IAP"/>, because the app store itself checks whether players can pay.</summary>
    public bool CanAffordProduct(ProductData product, CurrencyId currencyId, int numberOfProducts) =>
        product.Prices.Find(price => price.CurrencyId == currencyId) is { } price
        && (currencyId == CurrencyId.IAP || GetAvailable(currencyId) >= price.Amount * numberOfProducts);

    public bool CanAffordProduct(string productName, CurrencyId currencyId, int numberOfProducts) =>
        GetProductWithName(productName) is { } product && CanAffordProduct(product, currencyId, numberOfProducts);

    /// <inheritdoc cref="CommerceMethods.RequestPurchaseProduct2"/>
    public Task<ProductData> PurchaseProduct(ProductData product, CurrencyId currencyId, int numberOfProducts, string? requestId = null) =>
        RequestPurchaseProduct2(product, currencyId, numberOfProducts, requestId);

    /// <inheritdoc cref="CommerceMethods.RequestPurchaseProduct2"/>
    public Task<List<AwardedItemData>> PurchaseAndConsumeBundle(ProductData product, CurrencyId currencyId, string? requestId = null) =>
        RequestPurchaseAndConsumeBundleProduct(product, currencyId, requestId);

    /// <summary>The amount that the player has paid for upgrades that no longer exist in the game.</summary>
    public int CurrencySpentOnGameFeatures(CurrencyId currencyId)
    {
        var owned = InventoryData.GetItems().Select(static item => item.Name).ToHashSet();
        var spent = RetiredUpgrades
            .Where(upgrade => owned.Contains($"{upgrade}"))
            .SelectMany(upgrade => GetProductWithName($"{upgrade}")?.Prices ?? [])
            .Where(price => price.CurrencyId == currencyId)
            .Sum(static price => price.Amount);
        return (int)Math.Max(SmallestRefund, spent);
    }

    public bool IsEligibleForNewTournamentRewards() => CurrencySpentOnGameFeatures(CurrencyId.Coin) > 0;

    private long GetAvailable(CurrencyId currency) => GetPersistedWalletData(currency)?.GetAmount() ?? 0;
}
