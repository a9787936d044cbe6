/*
 * Holds local copies of wallets, inventory and catalogue, and replaces them with what the server
 * answers. Login fetches the catalogue and the balances, and TryRefreshData repeats this once the
 * last balances are more than 30 minutes old. Requests go out through CommerceRequests, which
 * builds the wire messages. Answers to purchases and to balance requests pass through the same
 * update methods, so wallets change and listeners are told in one place.
 */
using System.Globalization;
using Worbix.GameServer;
using Worbix.Wire;
using CurrencyId = SkylanceApi.SkylanceConfig.CurrencyId;

namespace SkylanceApi;

/// <summary>The player's balances and belongings and the product catalogue, kept on the device in step with the server.</summary>
public class CommerceMethods : SkylanceMethods<CommerceRequests>
{
    private const double RefreshIntervalSeconds = 30 * 60;
    private const string Tag = "Commerce";

    /// <summary>
    /// Clock time in seconds when all balances last arrived. Null before the first answer and after
    /// a logout.
    /// </summary>
    private double? _receivedAt;

    /// <summary>
    /// Raised after the wallets and the inventory are updated, so listeners can read the new state.
    /// Buying a bundle through RequestPurchaseAndConsumeBundleProduct doesn't raise it.
    /// </summary>
    public event Action<ProductData>? OnProduct2Purchased;

    public event Action? OnCommerceDataUpdated;

    /// <summary>Raised whenever a balance is stored that came from the server.</summary>
    public event Action<CurrencyId>? OnWalletDataUpdated;

    public CommercePersistedData CommerceData { get; } = new();

    /// <summary>
    /// Owned by UserMethods, but purchases here write to it and a clearing logout erases it.
    /// </summary>
    public InventoryPersistedData InventoryData => Services.UserMethods.InventoryData;

    /// <summary>One for each currency of the game.</summary>
    public List<WalletPersistedData> WalletDatas { get; } = [new(CurrencyId.Coin), new(CurrencyId.Ink), new(CurrencyId.Chips)];

    public override void OnLogin(LoginResult loginResult) => RequestServerData().LogFailure(Tag);

    public override void TryRefreshData()
    {
        // While _receivedAt is null the comparison is false, so no refresh starts before a first
        // fetch has succeeded.
        if (Host.Current.Clock.Now - _receivedAt > RefreshIntervalSeconds)
            RequestServerData().LogFailure(Tag);
    }

    public override void OnLogout(bool clearPersistence)
    {
        _receivedAt = null;
        if (!clearPersistence)
            return;
        InventoryData.ClearMemoryAndFile();
        CommerceData.ClearMemoryAndFile();
        WalletDatas.ForEach(wallet => wallet.ClearMemoryAndFile());
    }

    /// <summary>
    /// Null for a currency that has no entry in WalletDatas, such as IAP.
    /// </summary>
    public WalletPersistedData? GetPersistedWalletData(CurrencyId currencyId) =>
        WalletDatas.Find(wallet => wallet.GetCurrencyId() == currencyId);

    /// <summary>
    /// Changes the local copy without asking the server. The next balance from the server replaces
    /// the result.
    /// </summary>
    public void AddToLocalWallet(CurrencyId currencyId, long amount) => GetPersistedWalletData(currencyId)?.AddAmount(amount);

    public void SubtractFromLocalWallet(CurrencyId currencyId, long amount) => GetPersistedWalletData(currencyId)?.SubtractAmount(amount);

    public string? TryGetCampaignKey(ProductData product) => CommerceData.GetOrCreateNew().GetOfferForProduct(product)?.CampaignKey;

    public async Task<CommerceData> RequestGetProducts()
    {
        CommerceData.Set(await Requests.GetProducts());
        OnCommerceDataUpdated?.Invoke();
        return CommerceData.GetOrCreateNew();
    }

    /// <summary>
    /// Sends the local amount along with the request, or 0 if the currency has no wallet here.
    /// </summary>
    public async Task RequestGetBalance(CurrencyId currencyId) =>
        UpdateLocalWalletData(await Requests.GetBalance((int)currencyId, (int)(GetPersistedWalletData(currencyId)?.GetAmount() ?? 0)));

    public virtual async Task RequestGetAllBalancesBatch() =>
        UpdateLocalWallets(await Requests.GetBalances(WalletDatas.ConvertAll(wallet => (int)wallet.GetCurrencyId())));

    public async Task<ProductData> RequestPurchaseProduct2(ProductData product, CurrencyId currency, int numberOfProducts)
    {
        // If the request fails, the exception leaves the method here: no local data changes and no
        // event is raised.
        var answer = await Requests.PurchaseProduct2(
            product.ToCommerceProduct(), Text(currency), GetAllCurrencyIdsFromProduct(product), numberOfProducts);
        UpdateLocalWallets(answer.wallets);
        UpdateLocalInventory(answer.user?.inventory);
        OnProduct2Purchased?.Invoke(product);
        return product;
    }

    public async Task<List<AwardedItemData>> RequestPurchaseAndConsumeBundleProduct(ProductData product, CurrencyId currency)
    {
        var answer = await Requests.PurchaseAndConsumeBundleProduct(
            product.ToCommerceProduct(), Text(currency), GetAllCurrencyIdsFromProduct(product));
        UpdateLocalWallets(answer.newBalances);
        UpdateLocalInventory(answer.newInventory);
        // An answer without awarded products gives an empty list, not null.
        return answer.awardedProducts?.ConvertAll(item => new AwardedItemData(new ProductData(item.product!), item.count)) ?? [];
    }

    private static string Text(CurrencyId currency) => ((int)currency).ToString(CultureInfo.InvariantCulture);

    private async Task RequestServerData()
    {
        // Not awaited: the catalogue loads alongside the balances, and its failure is logged
        // without stopping them.
        RequestGetProducts().LogFailure(Tag);
        await RequestGetAllBalancesBatch();
        // Reached only when the balances have arrived. After a failure the old time stays, so a
        // later TryRefreshData can try again.
        _receivedAt = Host.Current.Clock.Now;
    }

    /// <summary>The currencies whose balance changes when the product is bought.</summary>
    private List<int> GetAllCurrencyIdsFromProduct(ProductData product)
    {
        // A bundle deposits what its entries deposit, each looked up in the stored catalogue. An
        // entry that isn't found gives null, which the filter below drops.
        var deposits = product is { Type: ProductType.Bundle, BundleData: { } bundle }
            ? bundle.Entries.Select(entry => CommerceData.GetProduct(entry.ProductName)?.WalletData)
            : [product.WalletData];
        // A bundle that costs 50 Coin and deposits 10 Ink and 5 Coin gives the ids of Coin and
        // Ink, once each. Zero amounts and IAP prices are left out.
        return
        [
            .. product.Prices.Concat(deposits)
                .Where(price => price is { Amount: not 0, CurrencyId: not CurrencyId.IAP })
                .Select(price => (int)price!.CurrencyId)
                .Distinct(),
        ];
    }

    /// <summary>
    /// A null list leaves all wallets as they are.
    /// </summary>
    private void UpdateLocalWallets(List<CommerceWallet>? wallets) => wallets?.ForEach(UpdateLocalWalletData);

    private void UpdateLocalWalletData(CommerceWallet wallet)
    {
        var currency = (CurrencyId)wallet.currency;
        if (GetPersistedWalletData(currency) is { } data)
        {
            data.Set(wallet);
            OnWalletDataUpdated?.Invoke(currency);
        }
        else
        {
            // Logged, not thrown, so the other wallets in the same answer are still updated.
            Services.Utils.LogError(Tag, $"Wallet for currency {wallet.currency} not found!");
        }
    }

    private void UpdateLocalInventory(List<Item>? items)
    {
        // Null means no change, while an empty list replaces the inventory with nothing.
        if (items != null)
            InventoryData.Set(items);
    }
}

public sealed class CommerceRequests(QueueExecutor queueExecutor, Utils utils) : SkylanceRequests(queueExecutor, utils)
{
    public Task<CommerceDetails> GetProducts() => Send(new RequestCommerceDetails());

    public Task<CommerceWallet> GetBalance(int currencyId, int localAmount) =>
        Send(new RequestGetBalance { currency = currencyId.ToString(CultureInfo.InvariantCulture), localAmount = localAmount });

    /// <summary>
    /// An answer without wallets becomes an empty list, so the caller updates nothing.
    /// </summary>
    public async Task<List<CommerceWallet>> GetBalances(List<int> currencyIds) =>
        (await Send(new RequestGetMultipleBalances { currencies = currencyIds })).wallet ?? [];

    public Task<Purchase2Response> PurchaseProduct2(CommerceProduct product, string currency, List<int> currencies, int numberOfProducts) =>
        Send(new RequestPurchase2 { product = product, currency = currency, currencies = currencies, numberOfProducts = numberOfProducts });

    public Task<CommerceConsumeBundleResponse> PurchaseAndConsumeBundleProduct(
        CommerceProduct product, string currency, List<int> currencies) =>
        Send(new RequestPurchaseAndConsumeBundleProduct { product = product, currency = currency, currencies = currencies });
}
