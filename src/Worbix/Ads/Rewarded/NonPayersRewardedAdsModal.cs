namespace Worbix.Ads;

/// <summary>Offers coins for a video to players who never paid, when the home screen opens.</summary>
public sealed class NonPayersRewardedAdsModal : ViewPartBase, IInitializeView
{
    private readonly RewardedVideoOffer _offer;
    private NonPayersCoinsRewardsController _nonPayersCoinsRewardsController = null!;
    private NonPayersRewardedVideoCoinsController _nonPayersRewardedVideoCoinsController = null!;

    public NonPayersRewardedAdsModal() => this.Fill().With(_offer = new RewardedVideoOffer(MoneyPile.Coins(3), WatchAd, Skip));

    public void Initialize() => Tracking.TrackDisplayRewardedVideoPopup("auto");

    public void WatchAd()
    {
        _nonPayersRewardedVideoCoinsController.WatchAd();
        Tracking.TrackWatchRewardedVideoFromRewardedVideoPopup("auto");
        Close();
    }

    public void Skip()
    {
        _nonPayersCoinsRewardsController.RegistrySkipAction();
        Tracking.TrackSkipRewardedVideoPopup("auto");
        Close();
    }

    public void Close()
    {
        _nonPayersCoinsRewardsController.RegistryDisplayAction();
        Navigation.Pop();
    }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out _nonPayersCoinsRewardsController);
        Locator.LocateFirst(out _nonPayersRewardedVideoCoinsController);
        Controller.OnBackPressed += Close;
    }

    protected override void OnEnabled()
    {
        Refresh();
        InvokeRepeating(Refresh, 1, 1);
    }

    protected override void OnDisabled() => CancelInvoke(Refresh);

    private void Refresh()
    {
        var canWatch = _nonPayersRewardedVideoCoinsController.CanShowAds();
        _offer.Show(
            canWatch, canWatch ? "DAILY_VIDEOS_TITLE" : "DAILY_REWARDS_OUT",
            $"{_nonPayersCoinsRewardsController.GetRewardedCoinsAmount()} <sprite=\"inline_spritesheet_with_chip\" name=\"1\">");
    }
}
