namespace Worbix.Ads;

/// <summary>Lets the player watch a video for the free chips that are ready.</summary>
public sealed class RewardedVideoChipsController : RewardedVideoController
{
    protected override string Placement => AdsRewardedVideoManager.RewardedVideoTeamChips;

    public bool CheckAvailability() => IsVideoAvailable();

    protected override void Reward() => Locator.Get<RewardedChipsController>().Claim();
}
