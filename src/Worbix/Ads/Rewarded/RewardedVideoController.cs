using Worbix.Client.Rooms;

namespace Worbix.Ads;

/// <summary>Shows a video and gives what it was watched for. It hears of its own video only.</summary>
public abstract class RewardedVideoController : ScreenBase
{
    protected abstract string Placement { get; }

    /// <summary>Null until advertisements are ready, and when the end of the scene has taken them.</summary>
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

    /// <summary>Free coins, or when there will be some again. Their days don't end at the player's midnight.</summary>
    internal string DescribeOffer() => Videos?.GetPause(Placement) is { } pause && pause > TimeSpan.Zero
        ? string.Format(Localize("DAILY_REWARDS_OUT"), EventUtils.GetFormattedTimeLeft(pause))
        : Localize("DAILY_VIDEOS_TITLE");

    protected abstract void Reward();
}
