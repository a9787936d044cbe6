namespace Worbix;

/// <summary>Takes the place of a store, which the desktop doesn't have. The player sees a price, but pays nothing, and gets the product.</summary>
public sealed class PlayStore : IStore
{
    private const string Currency = "USD";

    private static readonly Dictionary<string, decimal> Prices = new()
    {
        ["worbix_coin_stack_1"] = 0.99m,
        ["worbix_coin_stack_2"] = 2.99m,
        ["worbix_coin_stack_3"] = 4.99m,
        ["worbix_coin_stack_4"] = 9.99m,
        ["worbix_welcome_pack"] = 1.99m,
        ["worbix_campaign_offer"] = 4.99m,
        [BundleIAPIds.BUNDLE_00] = 0.99m,
        [BundleIAPIds.BUNDLE_01] = 1.99m,
        [BundleIAPIds.BUNDLE_02] = 2.99m,
        [BundleIAPIds.BUNDLE_03] = 3.99m,
        [BundleIAPIds.BUNDLE_04] = 4.99m,
        [BundleIAPIds.BUNDLE_05] = 6.99m,
        [BundleIAPIds.BUNDLE_06] = 9.99m,
        [BundleIAPIds.BUNDLE_07] = 14.99m,
        [BundleIAPIds.BUNDLE_08] = 19.99m,
        [BundleIAPIds.BUNDLE_09] = 29.99m,
        [BundleIAPIds.BUNDLE_10] = 49.99m,
    };

    public Task<IStoreController> Initialize(string environment, IReadOnlyList<StoreListing> products) =>
        Task.FromResult<IStoreController>(new Counter(products.Where(static product => Prices.ContainsKey(product.Id)).ToDictionary(
            static product => product.Id, static product => Label(product, Prices[product.Id]))));

    private static StoreProduct Label(StoreListing product, decimal price) =>
        new(product.Id, product.Type, price, string.Create(Numbers.Format, $"{price} {Currency}"), Currency);

    private sealed class Counter(Dictionary<string, StoreProduct> products) : IStoreController
    {
        public StoreProduct? Find(string id) => products.GetValueOrDefault(id);

        public Task<PurchaseFailureReason?> Purchase(StoreProduct product)
        {
            var answer = new TaskCompletionSource<PurchaseFailureReason?>();
            RectViewController.ShowPopup(new MessageChoiceAlertData
            {
                titleText = Localize("PLAY_STORE_TITLE"),
                bodyText = string.Format(Localize("PLAY_STORE_BODY"), product.LocalizedPriceString),
                confirmButtonText = Localize("PLAY_STORE_CONFIRM"),
                cancelButtonText = Localize("Cancel"),
                OnConfirm = () => answer.TrySetResult(null),
                OnHidden = () => answer.TrySetResult(PurchaseFailureReason.UserCancelled),
            });
            return answer.Task;
        }

        public void ConfirmPendingPurchase(StoreProduct product)
        {
        }
    }
}
