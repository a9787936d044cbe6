namespace Worbix.Ads;

/// <summary>Lets players who never paid watch a video for coins.</summary>
public sealed class NonPayersRewardedVideoCoinsController : RewardedVideoController
{
    private NonPayersCoinsRewardsController _nonPayersCoinsRewardsController = null!;

    protected override string Placement => AdsRewardedVideoManager.RewardedVideoPopUpAuto;

    public bool CanShowAds() => IsVideoAvailable();

    protected override void OnCreated()
    {
        base.OnCreated();
        Locator.LocateFirst(out _nonPayersCoinsRewardsController);
    }

    protected override void Reward() => _nonPayersCoinsRewardsController.Claim();
}
