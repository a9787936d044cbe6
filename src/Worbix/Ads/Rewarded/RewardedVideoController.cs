using Worbix.Client.Rooms;

namespace Worbix.Ads;

/// <summary>Shows a video, and gives the player the reward for it. Videos that other screens have started bring no reward here.</summary>
public abstract class RewardedVideoController : ScreenBase
{
    protected abstract string Placement { get; }

    /// <summary>Null until advertisements are ready, and again when the scene has ended.</summary>
    private AdsRewardedVideoManager? Videos => Locator.FindReference<AdsManager>()?.AdsRewardedVideoManager;

    public virtual void WatchAd()
    {
        if (IsVideoAvailable())
        {
            Subscribe();
            Videos!.ShowAd(Placement);
        }
    }

    public void Subscribe()
    {
        Unsubscribe();
        Videos!.OnReceivedVideoReward += OnReceivedVideoReward;
        Videos.OnFailedToPlay += Unsubscribe;
        Videos.OnClosed += Unsubscribe;
    }

    public void Unsubscribe()
    {
        if (Videos is { } videos)
        {
            videos.OnReceivedVideoReward -= OnReceivedVideoReward;
            videos.OnFailedToPlay -= Unsubscribe;
            videos.OnClosed -= Unsubscribe;
        }
    }

    public void OnReceivedVideoReward()
    {
        Unsubscribe();
        Reward();
    }

    protected override void OnDestroyed() => Unsubscribe();

    protected bool IsVideoAvailable() => Videos?.Available(Placement) == true;

    /// <summary>
    /// A text that makes the offer, or says how long the player has to wait for the next video. The text doesn't say "tomorrow", because the daily
    /// limit ends at midnight UTC, not at the player's own midnight.
    /// </summary>
    internal string DescribeOffer(string offer = "DAILY_VIDEOS_TITLE", string wait = "DAILY_REWARDS_OUT") =>
        Videos?.GetPause(Placement) is { } pause && pause > TimeSpan.Zero
            ? Localize(wait, EventUtils.GetFormattedTimeLeft(pause))
            : Localize(offer);

    protected abstract void Reward();
}
