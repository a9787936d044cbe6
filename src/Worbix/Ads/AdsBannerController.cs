namespace Worbix.Ads;

/// <summary>Shows a banner while its screen is shown and nothing blocks banners.</summary>
public sealed class AdsBannerController : ScreenBase
{
    public required string m_bannerPlacement { get; init; }

    private AdsManager AdsManager => field ??= Locator.Get<AdsManager>();

    public void ShowBanner() => AdsManager.ShowBanner(m_bannerPlacement);

    public void HideBanner() => AdsManager.HideBanner();

    /// <summary>
    /// Shows the banner when banners are released, and hides it when they are blocked. If this screen isn't shown, the banner belongs to another
    /// screen and stays as it is.
    /// </summary>
    public void ManageState(AdsManager.State state)
    {
        IsEnabled = state == AdsManager.State.Released;
        if (!Object.IsActiveInTree)
        {
            return;
        }
        if (IsEnabled)
        {
            ShowBanner();
        }
        else
        {
            HideBanner();
        }
    }

    protected override void OnStarted()
    {
        var view = Controller;
        view.OnWillShow += OnWillShow;
        view.OnWillHide += OnHide;
        AdsManager.OnAdsManagerStateChanged += ManageState;
    }

    protected override void OnDestroyed() => AdsManager.OnAdsManagerStateChanged -= ManageState;

    private void OnWillShow()
    {
        if (IsEnabled)
        {
            ShowBanner();
        }
    }

    private void OnHide()
    {
        if (IsEnabled)
        {
            HideBanner();
        }
    }
}
