/*
 * Connects an ad source with the listeners and the tracking. A subclass implements Load and
 * Unsubscribe, and calls the Invoke methods when its network reports something. These pass the
 * event's delegate and a set of tracking parameters to AdTracking.Report in one call. Only the
 * change of availability goes through Guard.Raise and carries no tracking parameters.
 */
using Worbix.Ads.Core;

namespace Worbix.Ads;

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

    /// <summary>
    /// Creates a new builder for each report, so fields added for one event can't turn up in the
    /// next.
    /// </summary>
    private static TrackingParameters.Builder Event(string name) => new TrackingParameters.Builder(name).WithRewarded();

    public abstract void Load();

    public abstract void Unsubscribe();

    public void InvokeOnAdLoaded() => AdTracking.Report(OnAdLoaded, Event("AdLoaded").WithLoadSuccessful(true));

    public void InvokeOnAdLoadFailed() => AdTracking.Report(OnAdLoadFailed, Event("AdLoadFailed").WithLoadSuccessful(false));

    /// <summary>
    /// Can raise the same value twice in a row: a new request after a failed load reports false
    /// again.
    /// </summary>
    public void InvokeOnAdAvailabilityChanged(bool isAvailable) => Guard.Raise(OnAdAvailabilityChanged, isAvailable);

    public void InvokeOnAdClicked() => AdTracking.Report(OnAdClicked, Event("AdClicked").WithAdClicked());

    public void InvokeOnAdHidden() => AdTracking.Report(OnAdHidden, Event("AdHidden").WithAdHidden());

    public void InvokeOnAdReceivedReward() => AdTracking.Report(OnAdReceivedReward, Event("AdRewardReceived").WithRewardReceived(true));

    public void InvokeOnAdDisplayed(string adInfo) => AdTracking.Report(OnAdDisplayed, Event("AdDisplayed").WithAdInfo(adInfo));

    public void InvokeOnAdStarted() => AdTracking.Report(OnAdStarted, Event("OnAdStarted"));

    public void InvokeOnAdShowFailed() => AdTracking.Report(OnAdShowFailed, Event("OnAdShowFailed").WithDisplaySuccessful(false));
}
