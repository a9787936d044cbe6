/*
 * Base for a mediation network's rewarded video: a subclass supplies loading and unsubscribing,
 * and the Invoke methods take in what the network reports. They raise the matching event for the
 * game and then, except for a change of availability, send a tracking event marked as a rewarded
 * video's. AdsRewardedVideoManager listens to these events and passes some of them on to the game.
 */
using Tov.Core.Ads;

namespace Core.Ads.Runtime;

/// <summary>Videos that the player chooses to watch for a reward.</summary>
public abstract class Rewarded
{
    public event Action? OnAdLoaded;

    public event Action? OnAdLoadFailed;

    public event Action<bool>? OnAdAvailabilityChanged;

    public event Action? OnAdClicked;

    public event Action? OnAdHidden;

    public event Action? OnAdReceivedReward;

    public event Action? OnAdDisplayed;

    public event Action? OnAdStarted;

    public event Action? OnAdShowFailed;

    private static TrackingParameters.Builder Event(string name) => new TrackingParameters.Builder(name).WithRewarded();

    public abstract void Load();

    public abstract void Unsubscribe();

    public void InvokeOnAdLoaded()
    {
        Guard.Raise(OnAdLoaded);
        AdTracking.TrackEvent(Event("AdLoaded").WithLoadSuccessful(true));
    }

    public void InvokeOnAdLoadFailed()
    {
        Guard.Raise(OnAdLoadFailed);
        AdTracking.TrackEvent(Event("AdLoadFailed").WithLoadSuccessful(false));
    }

    /// <summary>
    /// The only event here that carries a value: true when a video has become available, false when
    /// there is none any more.
    /// </summary>
    public void InvokeOnAdAvailabilityChanged(bool isAvailable) => Guard.Raise(OnAdAvailabilityChanged, isAvailable);

    public void InvokeOnAdClicked()
    {
        Guard.Raise(OnAdClicked);
        AdTracking.TrackEvent(Event("AdClicked").WithAdClicked());
    }

    public void InvokeOnAdHidden()
    {
        Guard.Raise(OnAdHidden);
        AdTracking.TrackEvent(Event("AdHidden").WithAdHidden());
    }

    /// <summary>
    /// The backend gets the name AdRewardReceived, which differs from the event's name in code.
    /// </summary>
    public void InvokeOnAdReceivedReward()
    {
        Guard.Raise(OnAdReceivedReward);
        AdTracking.TrackEvent(Event("AdRewardReceived").WithRewardReceived(true));
    }

    public void InvokeOnAdDisplayed(string adInfo)
    {
        Guard.Raise(OnAdDisplayed);
        AdTracking.TrackEvent(Event("AdDisplayed").WithAdInfo(adInfo));
    }

    public void InvokeOnAdStarted()
    {
        Guard.Raise(OnAdStarted);
        AdTracking.TrackEvent(Event("OnAdStarted"));
    }

    public void InvokeOnAdShowFailed()
    {
        Guard.Raise(OnAdShowFailed);
        AdTracking.TrackEvent(Event("OnAdShowFailed").WithDisplaySuccessful(false));
    }
}
