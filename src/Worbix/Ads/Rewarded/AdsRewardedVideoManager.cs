namespace Worbix.Ads;

/// <summary>Videos that the player watches for a reward. The screen that offers a video also grants the reward.</summary>
public sealed class AdsRewardedVideoManager(AdsRewardedTriggerList rewardedTriggerList, AdPlacementManager adPlacementManager)
{
    public const string RewardedVideoXp = "rewardedvideo_xp";
    public const string RewardedVideoTeamChips = "rewardedvideo_teamchips";
    public const string RewardedVideoPopUpAuto = "rewarded_video_auto_popup";
    public const string RewardedVideoPopUpManual = "rewarded_video_manual_popup";

    private readonly Dictionary<TriggerType, int> _rewardedTriggerStates = [];
    private Action<bool>? _onCanShowAdChanged;
    private Action? _onReceivedVideoReward;
    private Action? _onFailedToPlay;
    private Action? _onClosed;
    private string _placement = "";
    private bool _enabled;
    private bool _inited;

    public enum TriggerType
    {
        LostRound,
        LowCoins,
        LosingWithLowCoins,
    }

    // In each of the events below, a listener that is added twice is only called once.

    /// <summary>Raised when a video becomes available, and when there is none any more.</summary>
    public event Action<bool>? OnCanShowAdChanged
    {
        add => _onCanShowAdChanged = _onCanShowAdChanged - value + value;
        remove => _onCanShowAdChanged -= value;
    }

    public event Action? OnReceivedVideoReward
    {
        add => _onReceivedVideoReward = _onReceivedVideoReward - value + value;
        remove => _onReceivedVideoReward -= value;
    }

    public event Action? OnFailedToPlay
    {
        add => _onFailedToPlay = _onFailedToPlay - value + value;
        remove => _onFailedToPlay -= value;
    }

    /// <summary>Raised when a video has been closed. If there is a reward, <see cref="OnReceivedVideoReward"/> comes first.</summary>
    public event Action? OnClosed
    {
        add => _onClosed = _onClosed - value + value;
        remove => _onClosed -= value;
    }

    public void Enable()
    {
        if (!_inited)
        {
            AdMediatorApi.Rewarded?.OnAdAvailabilityChanged += isAvailable => Guard.Raise(_onCanShowAdChanged, isAvailable);
            AdMediatorApi.Rewarded?.OnAdReceivedReward += Reward;
            AdMediatorApi.Rewarded?.OnAdShowFailed += () => Guard.Raise(_onFailedToPlay);
            AdMediatorApi.Rewarded?.OnAdHidden += () => Guard.Raise(_onClosed);
            _inited = true;
        }
        _enabled = true;
    }

    public void Disable() => _enabled = false;

    public bool Available(string placement) => IsReady() && IsTimeForPlacement(placement);

    public bool IsTimeForPlacement(string placement) => !adPlacementManager.IsAdPlacementCapped(placement, PlacementType.RewardedVideo);

    /// <summary>How long the player has to wait for the placement's next video.</summary>
    public TimeSpan GetPause(string placement) => adPlacementManager.GetPause(placement, PlacementType.RewardedVideo);

    /// <summary>Whether a video is loaded, for any placement.</summary>
    public bool IsReady() => _enabled && AdMediatorApi.IsRewardedAdAvailable();

    public bool IsRewardedVideoAdsEnabled() => _enabled;

    /// <summary>Shows a video if one is available; else nothing happens.</summary>
    public void ShowAd(string placementId)
    {
        if (Available(placementId))
        {
            _placement = placementId;
            TrackOutcome(placementId);
            AdMediatorApi.ShowRewardedVideo(placementId, false);
        }
        CrashlyticsWrapper.Log("show rewarded");
    }

    /// <summary>Counts an event. After enough events of the same type, the player is offered a video.</summary>
    public void Trigger(TriggerType triggerType, int value)
    {
        if (rewardedTriggerList.AdsRewardedTriggers.FirstOrDefault(trigger => trigger.type == triggerType) is not { } trigger
            || (trigger.above ? value < trigger.threshold : value > trigger.threshold))
        {
            return;
        }
        var count = _rewardedTriggerStates[triggerType] = _rewardedTriggerStates.GetValueOrDefault(triggerType) + 1;
        if (count >= trigger.numTriggered)
        {
            Locator.Get<InstantiatedViews>().OpenModalOnClick("WatchRewardedAdPopup");
            _rewardedTriggerStates[triggerType] = 0;
        }
    }

    /// <summary>Only a video that was watched to its end counts. So a player who has closed it by accident can watch it again.</summary>
    private void Reward()
    {
        adPlacementManager.IncreaseCount(_placement, PlacementType.RewardedVideo);
        Guard.Raise(_onReceivedVideoReward);
    }

    public static void TrackOnAdFinished(string placement, bool adIsGeneratingRevenue, string adReason) => Tracking.Trackshow_ad_complex(
        $"{Tracking.Ad_class.videos}", null, "Reward", adIsGeneratingRevenue, adIsGeneratingRevenue, placement, adReason);

    private static void TrackOutcome(string placementId)
    {
        AdMediatorApi.Rewarded?.OnAdReceivedReward += Rewarded;
        AdMediatorApi.Rewarded?.OnAdShowFailed += Failed;
        AdMediatorApi.Rewarded?.OnAdHidden += End;

        void Rewarded()
        {
            End();
            TrackOnAdFinished(placementId, true, "Rewarded");
        }

        void Failed()
        {
            End();
            TrackOnAdFinished(placementId, false, "Failed Show Ad");
        }

        void End()
        {
            AdMediatorApi.Rewarded?.OnAdReceivedReward -= Rewarded;
            AdMediatorApi.Rewarded?.OnAdShowFailed -= Failed;
            AdMediatorApi.Rewarded?.OnAdHidden -= End;
        }
    }
}
