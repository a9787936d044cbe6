using Worbix.Shop.Ads;

namespace Worbix.Shop;

/// <summary>Lets the player watch a video for the chips that have piled up.</summary>
public sealed class RewardedVideoChipsController : RewardedVideoController
{
    private RewardedChipsController m_RewardedChipsController = null!;

    protected override string Placement => AdsRewardedVideoManager.RewardedVideoTeamChips;

    public bool CheckAvailability() => IsVideoAvailable();

    protected override void OnCreated()
    {
        base.OnCreated();
        Locator.LocateFirst(out m_RewardedChipsController);
    }

    protected override void Reward() => m_RewardedChipsController.Claim();
}
