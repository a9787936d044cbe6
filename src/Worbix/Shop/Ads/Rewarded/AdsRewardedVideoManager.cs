/*
 * Stands between the game and the mediator's rewarded videos. The first Enable ties the mediator's
 * events to the ones offered here; after that, Enable and Disable only switch the flag that
 * IsReady checks. ShowAd goes on only if Available agrees, hooks handlers that track this one
 * video's outcome, and then starts it. Separately, Trigger counts happenings of each type and
 * opens the offer popup once a type has occurred often enough.
 */
namespace Worbix.Shop.Ads;

/// <summary>Videos that the player watches for a reward. Whoever offers one also grants the reward.</summary>
public sealed class AdsRewardedVideoManager(AdsRewardedTriggerList rewardedTriggerList, AdPlacementManager adPlacementManager)
{
    public const string RewardedVideoXp = "rewardedvideo_xp";
    public const string RewardedVideoTeamChips = "rewardedvideo_teamchips";
    public const string RewardedVideoPopUpAuto = "rewarded_video_auto_popup";
    public const string RewardedVideoPopUpManual = "rewarded_video_manual_popup";

    /// <summary>
    /// How often each type has counted since its last popup. A type without an entry stands at 0,
    /// and the counts last only as long as this object.
    /// </summary>
    private readonly Dictionary<TriggerType, int> m_RewardedTriggerStates = [];
    private Action<bool>? m_OnCanShowAdChanged;
    private Action? m_OnReceivedVideoReward;
    private Action? m_OnFailedToPlay;
    private Action? m_OnClosed;
    private bool m_Enabled;
    private bool m_Inited;

    public enum TriggerType
    {
        LostRound,
        LowCoins,
        LosingWithLowCoins,
    }

    // Whoever listens twice is told once.

    /// <summary>There is a video now, or there is none any more.</summary>
    public event Action<bool>? OnCanShowAdChanged
    {
        // Taking the listener off before adding it keeps a single entry: the first time gives null
        // - A + A = A, the second A - A + A = A. One removal is then enough to silence it.
        add => m_OnCanShowAdChanged = m_OnCanShowAdChanged - value + value;
        remove => m_OnCanShowAdChanged -= value;
    }

    public event Action? OnReceivedVideoReward
    {
        add => m_OnReceivedVideoReward = m_OnReceivedVideoReward - value + value;
        remove => m_OnReceivedVideoReward -= value;
    }

    public event Action? OnFailedToPlay
    {
        add => m_OnFailedToPlay = m_OnFailedToPlay - value + value;
        remove => m_OnFailedToPlay -= value;
    }

    /// <summary>After the reward, if there was one.</summary>
    public event Action? OnClosed
    {
        add => m_OnClosed = m_OnClosed - value + value;
        remove => m_OnClosed -= value;
    }

    public void Enable()
    {
        // A second round would attach the lambdas again, and listeners would hear everything
        // twice. They are anonymous, so nothing could take them off later.
        if (!m_Inited)
        {
            // The lambda reads the field when the event comes, not now, so those who subscribe
            // after Enable are reached too.
            AdMediatorApi.Rewarded?.OnAdAvailabilityChanged += isAvailable => Guard.Raise(m_OnCanShowAdChanged, isAvailable);
            AdMediatorApi.Rewarded?.OnAdReceivedReward += () => Guard.Raise(m_OnReceivedVideoReward);
            AdMediatorApi.Rewarded?.OnAdShowFailed += () => Guard.Raise(m_OnFailedToPlay);
            AdMediatorApi.Rewarded?.OnAdHidden += () => Guard.Raise(m_OnClosed);
            m_Inited = true;
        }
        m_Enabled = true;
    }

    /// <summary>
    /// The mediator's events stay hooked, so the end of a video that is already running still gets
    /// through to listeners.
    /// </summary>
    public void Disable() => m_Enabled = false;

    /// <summary>Whether a video can be shown now.</summary>
    public bool Available(string placement) => IsReady() && IsTimeForPlacement(placement);

    /// <summary>Whether the player has not seen too many videos here yet.</summary>
    public bool IsTimeForPlacement(string placement) => !adPlacementManager.IsAdPlacementCapped(placement, PlacementType.RewardedVideo);

    /// <summary>Whether there is a video, whatever it is for.</summary>
    public bool IsReady() => m_Enabled && AdMediatorApi.IsRewardedAdAvailable();

    public bool IsRewardedVideoAdsEnabled() => m_Enabled;

    /// <summary>Shows a video where one is available; else nothing happens.</summary>
    public void ShowAd(string placementId)
    {
        if (Available(placementId))
        {
            adPlacementManager.IncreaseCount(placementId, PlacementType.RewardedVideo);
            // Comes before the video starts, so that even an outcome reported at once finds its
            // handlers.
            TrackOutcome(placementId);
            AdMediatorApi.ShowRewardedVideo(placementId, false);
        }
        CrashlyticsWrapper.Log("show rewarded");
    }

    /// <summary>Something happened after which the player may want a video; often enough, he is offered one.</summary>
    public void Trigger(TriggerType triggerType, int value)
    {
        // Only the first entry for the type is used; a type without one is ignored. The threshold
        // itself counts in both directions: at 100, an "above" trigger drops 99 and takes 100, the
        // other kind drops 101 and takes 100.
        if (rewardedTriggerList.AdsRewardedTriggers.FirstOrDefault(trigger => trigger.type == triggerType) is not { } trigger
            || (trigger.above ? value < trigger.threshold : value > trigger.threshold))
        {
            return;
        }
        // With numTriggered at 3, the first two calls only raise the count, and the third opens
        // the popup. A value dropped above doesn't reset the count, so the happenings needn't
        // follow each other directly.
        var count = m_RewardedTriggerStates[triggerType] = m_RewardedTriggerStates.GetValueOrDefault(triggerType) + 1;
        if (count >= trigger.numTriggered)
        {
            Locator.LocateFirst(out InstantiatedViews views);
            views.OpenModalOnClick("WatchRewardedAdPopup");
            m_RewardedTriggerStates[triggerType] = 0;
        }
    }

    public static void TrackOnAdFinished(string placement, bool adIsGeneratingRevenue, string adReason) => Tracking.Trackshow_ad_complex(
        $"{Tracking.Ad_class.videos}", null, "Reward", adIsGeneratingRevenue, adIsGeneratingRevenue, placement, adReason);

    /// <summary>
    /// Attaches three handlers for one video. Whichever event comes first removes them all through
    /// End, so a video is tracked at most once and the next one starts with fresh handlers for its
    /// own placement.
    /// </summary>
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

        // Also handles the hidden event itself: a video closed with neither reward nor failure
        // before it is unhooked without being tracked. Removal works because the local functions
        // share one closure, which makes their delegates equal to those added.
        void End()
        {
            AdMediatorApi.Rewarded?.OnAdReceivedReward -= Rewarded;
            AdMediatorApi.Rewarded?.OnAdShowFailed -= Failed;
            AdMediatorApi.Rewarded?.OnAdHidden -= End;
        }
    }
}
