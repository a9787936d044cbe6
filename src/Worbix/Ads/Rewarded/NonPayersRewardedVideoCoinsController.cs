/*
 * Ties the automatic popup's video placement to the coin claim, which the base class runs on the
 * reward event.
 */
namespace Worbix.Ads;

public sealed class NonPayersRewardedVideoCoinsController : RewardedVideoController
{
    protected override string Placement => AdsRewardedVideoManager.RewardedVideoPopUpAuto;

    public bool CanShowAds() => IsVideoAvailable();

    protected override void Reward() => Locator.Get<NonPayersCoinsRewardsController>().Claim();
}
