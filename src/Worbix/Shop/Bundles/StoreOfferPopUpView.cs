using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Shop;

/// <summary>Offers a bundle when the home screen opens.</summary>
public sealed class StoreOfferPopUpView : ViewBase, IInitializeView
{
    private static ProductBundle? s_ProductBundle;

    private readonly BundleCellView m_BundleCell = new() { IsPrimary = true };
    private ViewNavigationManager m_NavigationManager = null!;

    static StoreOfferPopUpView() => Host.Resetting += static () => s_ProductBundle = null;

    public StoreOfferPopUpView() => this.With(
        Scrim(),
        WidePopup(
            Crest(Icons.Shop, Tone.Gold),
            Heading(Localize("STORE_OFFER_TITLE")).Sized(height: 108),
            m_BundleCell,
            Buttons(Button(Localize("Later"), Skip))));

    /// <summary>Whether there is something to offer. It is remembered for <see cref="Initialize"/>.</summary>
    public static bool IsAvailable()
    {
        s_ProductBundle = Locator.FindReference<WorbixIAPManager>()?.IsInitialized() == true
            ? BundleAvailabilityManager.GetAllAvailableBundles(BundleBehaviour.PopUp).FirstOrDefault()
            : null;
        return s_ProductBundle is not null;
    }

    public void Initialize()
    {
        var bundle = s_ProductBundle!;
        PrivateUserStatePersistedData.Instance.RegistryDisplayBundleInPopup(bundle.Id);
        NonPayerBundleHelper.RegisterDisplay(bundle);
        UserStateMethodsExtended.Instance.Send(UserStateType.PrivateClientOnlyReadWriteType);
        m_BundleCell.Initialize(bundle, OnPurchaseClicked, "PopUp");
    }

    public void Skip() => Close();

    public void Close()
    {
        if (IsActiveAndEnabled)
        {
            m_NavigationManager.Pop();
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Locator.LocateFirst(out m_NavigationManager);
    }

    private void OnPurchaseClicked(BundleCellViewState state, PurchaseBundleResult result)
    {
        switch (state)
        {
            case BundleCellViewState.TimerEnd or BundleCellViewState.PurchaseFinished:
                Close();
                break;
            case BundleCellViewState.PurchaseConfirmed when result is { IsSuccessful: true, ProductBundle: { } bundle } && NonPayerBundleHelper.IsNonPayer(bundle):
                Tracking.TrackSleeperBundlePurchased(bundle.Id);
                break;
        }
    }
}
