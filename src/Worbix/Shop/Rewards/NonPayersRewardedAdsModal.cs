/*
 * Refreshes an offer of coins every second while it is enabled, and records how the player leaves
 * it. WatchAd and Skip each do their own recording and then call Close, which registers the
 * display and pops the view. Any new way out should therefore end in Close too.
 */
using Worbix.Shop.Ads;

namespace Worbix.Shop;

/// <summary>Offers coins for a video to players who never paid, when the home screen opens.</summary>
public sealed class NonPayersRewardedAdsModal : ViewPartBase, IInitializeView
{
    private readonly RewardedVideoOffer _offer;
    private ViewNavigationManager m_NavigationManager = null!;
    private NonPayersCoinsRewardsController m_NonPayersCoinsRewardsController = null!;
    private NonPayersRewardedVideoCoinsController m_NonPayersRewardedVideoCoinsController = null!;

    public NonPayersRewardedAdsModal() => this.Fill().With(_offer = new RewardedVideoOffer(MoneyPile.Coins(3), WatchAd, Skip));

    public void Initialize() => Tracking.TrackDisplayRewardedVideoPopup("auto");

    public void WatchAd()
    {
        m_NonPayersRewardedVideoCoinsController.WatchAd();
        Tracking.TrackWatchRewardedVideoFromRewardedVideoPopup("auto");
        Close();
    }

    public void Skip()
    {
        // Registered in addition to the display that Close registers, so a skip leaves both
        // records.
        m_NonPayersCoinsRewardsController.RegistrySkipAction();
        Tracking.TrackSkipRewardedVideoPopup("auto");
        Close();
    }

    public void Close()
    {
        m_NonPayersCoinsRewardsController.RegistryDisplayAction();
        m_NavigationManager.Pop();
    }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        Locator.LocateFirst(out m_NonPayersCoinsRewardsController);
        Locator.LocateFirst(out m_NonPayersRewardedVideoCoinsController);
        // The back button goes straight to Close: the display is registered, but neither a skip
        // nor a watched video is.
        Get<RectViewController>()!.OnBackPressed += Close;
    }

    protected override void OnEnabled()
    {
        Refresh();
        InvokeRepeating(Refresh, 1, 1);
    }

    protected override void OnDisabled() => CancelInvoke(Refresh);

    private void Refresh()
    {
        // Checked on every refresh, so the title changes to DAILY_REWARDS_OUT while the popup is
        // open if videos stop being available.
        var canWatch = m_NonPayersRewardedVideoCoinsController.CanShowAds();
        _offer.Show(
            canWatch, canWatch ? "DAILY_VIDEOS_TITLE" : "DAILY_REWARDS_OUT",
            $"{m_NonPayersCoinsRewardsController.GetRewardedCoinsAmount()} <sprite=\"inline_spritesheet_with_chip\" name=\"1\">");
    }
}
