namespace Worbix.Ads;

/// <summary>Lets the player watch a video for the chips that have piled up.</summary>
public sealed class RewardedVideoChipsController : RewardedVideoController
{
    private RewardedChipsController _rewardedChipsController = null!;

    protected override string Placement => AdsRewardedVideoManager.RewardedVideoTeamChips;

    public bool CheckAvailability() => IsVideoAvailable();

    protected override void OnCreated()
    {
        base.OnCreated();
        Locator.LocateFirst(out _rewardedChipsController);
    }

    protected override void Reward() => _rewardedChipsController.Claim();
}
