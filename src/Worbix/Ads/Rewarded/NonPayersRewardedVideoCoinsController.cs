namespace Worbix.Ads;

/// <summary>Lets players who never paid watch a video for coins.</summary>
public sealed class NonPayersRewardedVideoCoinsController : RewardedVideoController
{
    protected override string Placement => AdsRewardedVideoManager.RewardedVideoPopUpAuto;

    public bool CanShowAds() => IsVideoAvailable();

    protected override void Reward() => Locator.Get<NonPayersCoinsRewardsController>().Claim();
}
