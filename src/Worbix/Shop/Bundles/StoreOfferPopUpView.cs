/*
 * Shows one bundle in a popup that closes when the player skips it, its timer ends or its purchase
 * is finished. IsAvailable chooses the bundle before the popup exists and leaves it in a static
 * field, where Initialize picks it up. The bundle cell then reports its progress to
 * OnPurchaseClicked.
 */
namespace Worbix.Shop;

/// <summary>Offers a bundle when the home screen opens.</summary>
public sealed class StoreOfferPopUpView : ViewBase, IInitializeView
{
    /// <summary>
    /// Static because the choice is made before there is an instance. Each call of IsAvailable
    /// overwrites it, with null if nothing fits.
    /// </summary>
    private static ProductBundle? _productBundle;

    private readonly BundleCellView _bundleCell = new() { IsPrimary = true };

    static StoreOfferPopUpView() => Host.Resetting += static () => _productBundle = null;

    public StoreOfferPopUpView() => this.With(
        Scrim(Skip),
        WidePopup(
            Crest(Icons.Shop, Tone.Gold),
            Heading(Localize("STORE_OFFER_TITLE")).Sized(height: 108),
            _bundleCell,
            Buttons(Button(Localize("Later"), Skip))));

    /// <summary>Whether there is an offer that the player can pay for. <see cref="Initialize"/> then shows that offer.</summary>
    public static bool IsAvailable()
    {
        // A missing manager counts as not initialized. Until the manager is ready there is no
        // offer, not even one priced in coins.
        _productBundle = Locator.FindReference<WorbixIAPManager>()?.IsInitialized() == true
            ? BundleAvailabilityManager.GetAllAvailableBundles(BundleBehaviour.PopUp).FirstOrDefault(CanPay)
            : null;
        return _productBundle is not null;
    }

    public void Initialize()
    {
        // Developers can open this popup when there is nothing to offer. It then shows any bundle of the shop.
        var bundle = _productBundle ??= BundleAvailabilityManager.GetAllAvailableBundles(BundleBehaviour.Store)[0];
        PrivateUserStatePersistedData.Instance.RegistryDisplayBundleInPopup(bundle.Id);
        NonPayerBundleHelper.RegisterDisplay(bundle);
        // Must stay after both registrations, or the state would be sent before this display is
        // registered.
        Backend.States.Send(UserStateType.PrivateClientOnlyReadWriteType);
        _bundleCell.Initialize(bundle, OnPurchaseClicked, "PopUp");
    }

    public void Skip() => Close();

    public void Close() => Navigation.Pop(Controller);

    /// <summary>
    /// A bundle for real money also needs a commerce product; without one it can't be offered.
    /// </summary>
    private static bool CanPay(ProductBundle bundle) => bundle.PaymentType == PaymentType.Virtual
        ? bundle.CanAffordBundle()
        : Backend.Commerce.GetProductWithName(bundle.InAppProductId) is { } price && PlayStore.CanPay(price);

    private void OnPurchaseClicked(BundleCellViewState state, PurchaseBundleResult result)
    {
        switch (state)
        {
            case BundleCellViewState.TimerEnd or BundleCellViewState.PurchaseFinished:
                Close();
                break;
            // This only tracks the purchase. The popup stays open until the cell reports
            // PurchaseFinished or TimerEnd.
            case BundleCellViewState.PurchaseConfirmed when result is { IsSuccessful: true, ProductBundle: { } bundle } && NonPayerBundleHelper.IsNonPayer(bundle):
                Tracking.TrackSleeperBundlePurchased(bundle.Id);
                break;
        }
    }
}
