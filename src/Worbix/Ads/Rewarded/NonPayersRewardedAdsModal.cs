/*
 * Connects the layout in RewardedVideoOffer to two controllers: one plays the video and knows
 * whether one is available, the other supplies the coin amount and records displays and skips. The
 * offer calls Refresh when it is enabled and then every second. Watching, skipping and the back
 * button all end in Close.
 */
namespace Worbix.Ads;

/// <summary>Offers coins for watching a video, if the player has never paid. This popup opens together with the home screen.</summary>
public sealed class NonPayersRewardedAdsModal : ViewPartBase, IInitializeView
{
    private readonly RewardedVideoOffer _offer;

    /// <summary>
    /// Skip is also the offer's close action, so a tap on the scrim counts as a skip.
    /// </summary>
    public NonPayersRewardedAdsModal() => this.Fill().With(_offer = new RewardedVideoOffer(MoneyPile.Coins(3), Refresh, WatchAd, Skip));

    private NonPayersCoinsRewardsController NonPayersCoinsRewardsController => field ??= Locator.Get<NonPayersCoinsRewardsController>();

    private NonPayersRewardedVideoCoinsController NonPayersRewardedVideoCoinsController => field ??= Locator.Get<NonPayersRewardedVideoCoinsController>();

    public void Initialize() => Tracking.TrackDisplayRewardedVideoPopup("auto");

    public void WatchAd()
    {
        NonPayersRewardedVideoCoinsController.WatchAd();
        Tracking.TrackWatchRewardedVideoFromRewardedVideoPopup("auto");
        Close();
    }

    public void Skip()
    {
        NonPayersCoinsRewardsController.RegistrySkipAction();
        Tracking.TrackSkipRewardedVideoPopup("auto");
        Close();
    }

    public void Close()
    {
        NonPayersCoinsRewardsController.RegistryDisplayAction();
        Navigation.Pop();
    }

    /// <summary>
    /// Goes straight to Close, so leaving with the back button records a display but no skip.
    /// </summary>
    protected override void OnCreated() => Controller.OnBackPressed += Close;

    private void Refresh() => _offer.Show(
        NonPayersRewardedVideoCoinsController.CanShowAds(), NonPayersRewardedVideoCoinsController.DescribeOffer(),
        $"{NonPayersCoinsRewardsController.GetRewardedCoinsAmount()} <sprite=\"inline_spritesheet_with_chip\" name=\"1\">");
}
