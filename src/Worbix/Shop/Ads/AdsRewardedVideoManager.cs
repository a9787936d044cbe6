namespace Ads;

/// <summary>Videos that the player watches for a reward. Whoever offers one also grants the reward.</summary>
public sealed class AdsRewardedVideoManager(AdsRewardedTriggerList rewardedTriggerList, AdPlacementManager adPlacementManager)
{
    public const string RewardedVideoXp = "rewardedvideo_xp";
    public const string RewardedVideoTeamChips = "rewardedvideo_teamchips";
    public const string RewardedVideoPopUpAuto = "rewarded_video_auto_popup";
    public const string RewardedVideoPopUpManual = "rewarded_video_manual_popup";

    private readonly AdsRewardedTriggerList m_RewardedTriggerList = rewardedTriggerList;

    public enum TriggerType
    {
        LostRound,
        LowCoins,
        LosingWithLowCoins,
    }

    /// <summary>There is a video now, or there is none any more.</summary>
    public event Action<bool>? OnCanShowAdChanged;

    public event Action? OnReceivedVideoReward;

    public event Action? OnFailedToPlay;

    public event Action? OnClosed;

    public void Enable()
    {
    }

    public void Disable()
    {
    }

    /// <summary>Whether a video can be shown now.</summary>
    public bool Available(string placement) => IsReady() && IsTimeForPlacement(placement);

    /// <summary>Whether the player has not seen too many videos here yet.</summary>
    public bool IsTimeForPlacement(string placement) => !adPlacementManager.IsAdPlacementCapped(placement, PlacementType.RewardedVideo);

    /// <summary>Whether there is a video, whatever it is for.</summary>
    public bool IsReady() => false;

    public bool IsRewardedVideoAdsEnabled() => false;

    /// <summary>Shows a video where one is available; else nothing happens.</summary>
    public void ShowAd(string placementId)
    {
        if (Available(placementId))
        {
            OnCanShowAdChanged?.Invoke(false);
            OnReceivedVideoReward?.Invoke();
            OnFailedToPlay?.Invoke();
            OnClosed?.Invoke();
        }
    }

    /// <summary>Something happened after which the player may want a video.</summary>
    public void Trigger(TriggerType triggerType, int value) => _ = m_RewardedTriggerList.AdsRewardedTriggers;
}
