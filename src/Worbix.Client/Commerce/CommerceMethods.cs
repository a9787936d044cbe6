/*
 * Brings the stored catalogue, balances and inventory up to date with the server's answers. A
 * login, a new date or an expired refresh interval leads to RequestServerData, which loads the
 * catalogue and all balances. Purchases send their own request and apply the inventory and
 * balances in the answer. The update methods store the data first and raise their events
 * afterwards, so handlers read the new values. Changes made with AddToLocalWallet or
 * SubtractFromLocalWallet last only until the server's next balance for that currency.
 */
using System.Globalization;

namespace Worbix.Client;

/// <summary>The player's balances and inventory, and the product catalogue. The device stores them, and the server's answers update them.</summary>
public partial class CommerceMethods : SkylanceMethods<CommerceRequests>
{
    private const string Tag = "Commerce";

    private static readonly TimeSpan RefreshInterval = TimeSpan.FromMinutes(30);

    /// <summary>
    /// The time at which the catalogue and all balances last arrived together. Null before the
    /// first success and after a logout.
    /// </summary>
    private TimeMark? _receivedAt;

    public event Action<ProductData>? OnProduct2Purchased;

    /// <summary>Raised when the device has received its first product catalogue.</summary>
    public event Action? OnCommerceDataFirstInitialized;

    /// <summary>
    /// Raised after each stored catalogue. For the first one, OnCommerceDataFirstInitialized comes
    /// before it.
    /// </summary>
    public event Action? OnCommerceDataUpdated;

    /// <summary>Raised when a balance from the server has been stored.</summary>
    public event Action<CurrencyId>? OnWalletDataUpdated;

    /// <summary>
    /// Raised for answers to balance requests, after the balance is stored. Balances that arrive
    /// with a purchase raise only OnWalletDataUpdated.
    /// </summary>
    public event Action<CurrencyId>? OnWalletBalanceFetched;

    public CommercePersistedData CommerceData { get; } = new();

    public InventoryPersistedData InventoryData => InventoryPersistedData.Instance;

    public PurchaseHistoryPersistedData PurchaseHistoryData { get; } = new();

    /// <summary>
    /// The balance request asks for exactly these currencies. A balance in any other currency is
    /// logged as an error and not stored, so a new currency needs an entry here.
    /// </summary>
    public List<WalletPersistedData> WalletDatas { get; } = [new(CurrencyId.Coin), new(CurrencyId.Ink), new(CurrencyId.Chips), new(CurrencyId.IAP)];

    /// <summary>
    /// Each item must contain a product. A missing list gives an empty result.
    /// </summary>
    public static List<AwardedItemData> CreateAwardedItems(List<ItemWithProduct>? items) =>
        items?.ConvertAll(item => new AwardedItemData(new ProductData(item.product!), item.count)) ?? [];

    /// <summary>
    /// The login doesn't wait for the answer, so stored data may still be old when this returns.
    /// </summary>
    public override void OnLogin(LoginResult loginResult) => RequestServerData().LogFailure();

    public override void TryRefreshData()
    {
        if (IsTimeToRefresh())
        {
            RequestServerData().LogFailure();
        }
    }

    /// <summary>
    /// Returns the task, so the caller can wait for the new data and gets the error if the request
    /// fails.
    /// </summary>
    public override Task OnDateChanged() => RequestServerData();

    /// <summary>
    /// False while no time is known, because a comparison with null is false. So the first load
    /// comes from a login or a new date and not from here. At exactly 30 minutes it is still false.
    /// </summary>
    public bool IsTimeToRefresh() => _receivedAt?.Passed > RefreshInterval;

    public override void OnLogout(bool clearPersistence)
    {
        // Also done when the stored data stays, so that TryRefreshData sends nothing until data
        // has been received again.
        _receivedAt = null;
        if (!clearPersistence)
        {
            return;
        }
        InventoryData.ClearMemory();
        CommerceData.ClearMemory();
        WalletDatas.ForEach(wallet => wallet.ClearMemory());
        PurchaseHistoryData.ClearMemory();
    }

    public async Task RequestServerData()
    {
        // Both requests run at the same time. If one fails, the time below isn't set, so a refresh
        // that was due stays due.
        await Task.WhenAll(RequestGetProducts(), RequestGetAllBalancesBatch());
        _receivedAt = TimeMark.Now;
    }

    public WalletPersistedData? GetPersistedWalletData(CurrencyId currencyId) => WalletDatas.Get(currencyId);

    /// <summary>
    /// Changes only the stored amount and raises no event. Does nothing if the game has no wallet
    /// for the currency.
    /// </summary>
    public void AddToLocalWallet(CurrencyId currencyId, long amount) => GetPersistedWalletData(currencyId)?.AddAmount(amount);

    public void SubtractFromLocalWallet(CurrencyId currencyId, long amount) => GetPersistedWalletData(currencyId)?.SubtractAmount(amount);

    /// <summary>The currencies whose balance changes when the product is bought.</summary>
    public List<int> GetAllCurrencyIdsFromProduct(ProductData product)
    {
        // A bundle pays out through its entries, so each entry is looked up in the catalogue. An
        // entry whose product isn't there gives null, which is filtered out below.
        var deposits = product is { Type: ProductType.Bundle, BundleData: { } bundle }
            ? bundle.Entries.Select(entry => CommerceData.GetProduct(entry.ProductName)?.WalletData)
            : [product.WalletData];
        // Includes each price of the product, not only the one being paid. A product that costs
        // 100 in one currency and deposits 50 in another gives both ids, and a currency on both
        // sides is listed once.
        return
        [
            .. product.Prices.Concat(deposits)
                .Where(price => price is { Amount: not 0 })
                .Select(price => (int)price!.CurrencyId)
                .Distinct(),
        ];
    }

    public void UpdateLocalCommerceData(CommerceDetails details)
    {
        // Must be read before Set, which fills the catalogue.
        var isFirst = !CommerceData.IsSet();
        CommerceData.Set(details);
        if (isFirst)
        {
            OnCommerceDataFirstInitialized?.Invoke();
        }
        OnCommerceDataUpdated?.Invoke();
    }

    public void UpdateLocalWalletData(CommerceWallet wallet)
    {
        // The cast accepts any number. An unknown one finds no wallet and ends in the error below.
        var currency = (CurrencyId)wallet.currency;
        if (GetPersistedWalletData(currency) is { } data)
        {
            Services.Utils.Log(Tag, $"Setting wallet: {currency}({wallet.currency}) with amount: {wallet.amount}");
            data.Set(wallet);
            OnWalletDataUpdated?.Invoke(currency);
        }
        else
        {
            Services.Utils.LogError(Tag, $"Wallet for currency {wallet.currency} not found!");
        }
    }

    /// <summary>Stores the balances from an answer of the server, if the answer contains any.</summary>
    public void TryUpdateAllLocalWalletData(List<CommerceWallet>? wallets) => wallets?.ForEach(UpdateLocalWalletData);

    /// <summary>Stores the inventory from an answer of the server, if the answer contains one.</summary>
    public void TryUpdateLocalInventoryData(List<Item>? items)
    {
        // An empty list is still stored. Only a missing one leaves the inventory as it is.
        if (items != null)
        {
            InventoryData.Set(items);
        }
    }

    /// <summary>
    /// Virtual, because CommerceMethodsExtended also builds its list of real-money products here.
    /// RequestServerData then runs that version.
    /// </summary>
    public virtual async Task<CommerceData> RequestGetProducts()
    {
        UpdateLocalCommerceData(await Requests.GetProducts());
        return CommerceData.GetOrCreateNew();
    }

    /// <returns>Null if the game doesn't have this currency.</returns>
    public async Task<WalletData?> RequestGetBalance(CurrencyId currencyId) =>
        Receive(await Requests.GetBalance((int)currencyId, (int)(GetPersistedWalletData(currencyId)?.GetAmount() ?? 0)));

    /// <summary>
    /// Gets all wallets with one request. The results follow the order of the answer, with null for
    /// a currency that has no wallet.
    /// </summary>
    public virtual async Task<List<WalletData?>> RequestGetAllBalancesBatch() =>
        (await Requests.GetBalances(WalletDatas.ConvertAll(wallet => wallet.GetCurrencyId()).ToIntList())).ConvertAll(Receive);

    /// <param name="requestId">
    /// If the server gets several requests with the same id, it executes only the first. So a request can safely be sent again after a restart.
    /// </param>
    public async Task<ProductData> RequestPurchaseProduct2(ProductData product, CurrencyId currency, int numberOfProducts, string? requestId = null)
    {
        // If this throws, nothing has been stored and no purchase event is raised.
        var answer = await Requests.PurchaseProduct2(
            product.ToCommerceProduct(), Text(currency), GetAllCurrencyIdsFromProduct(product), numberOfProducts, requestId);
        // The inventory must be updated first. When the balances change, screens also read the inventory.
        TryUpdateLocalInventoryData(answer.user?.inventory);
        TryUpdateAllLocalWalletData(answer.wallets);
        RaiseOnProduct2Purchased(product);
        return product;
    }

    /// <summary>
    /// C# lets only the declaring class raise an event, so other classes, even derived ones, need
    /// this method.
    /// </summary>
    public void RaiseOnProduct2Purchased(ProductData product) => OnProduct2Purchased?.Invoke(product);

    /// <summary>
    /// Stores the new inventory and balances and returns what the bundle contained. Unlike
    /// RequestPurchaseProduct2, it doesn't raise OnProduct2Purchased.
    /// </summary>
    public async Task<List<AwardedItemData>> RequestPurchaseAndConsumeBundleProduct(
        ProductData product, CurrencyId currency, string? requestId = null) =>
        Receive(await Requests.PurchaseAndConsumeBundleProduct(
            product.ToCommerceProduct(), Text(currency), GetAllCurrencyIdsFromProduct(product), requestId));

    /// <summary>
    /// The server gets the currency's number as text, not its name.
    /// </summary>
    private static string Text(CurrencyId currency) => ((int)currency).ToString(CultureInfo.InvariantCulture);

    private WalletData? Receive(CommerceWallet wallet)
    {
        UpdateLocalWalletData(wallet);
        OnWalletBalanceFetched?.Invoke((CurrencyId)wallet.currency);
        return GetPersistedWalletData((CurrencyId)wallet.currency)?.Get();
    }

    private void Receive(WalletAndInventoryUpdateResponse answer)
    {
        TryUpdateLocalInventoryData(answer.newInventory);
        TryUpdateAllLocalWalletData(answer.newBalances);
    }

    private List<AwardedItemData> Receive(CommerceConsumeBundleResponse answer)
    {
        // The cast selects the overload for the base type. Without it, this method would call
        // itself forever.
        Receive((WalletAndInventoryUpdateResponse)answer);
        return CreateAwardedItems(answer.awardedProducts);
    }
}
