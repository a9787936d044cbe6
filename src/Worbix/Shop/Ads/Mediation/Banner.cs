/*
 * Base for a mediation network's banner: a subclass supplies loading and unsubscribing, and the
 * Invoke methods take in what the network reports. Each of them raises the matching event for the
 * game first, and then sends a tracking event marked as a banner's. A subclass has to go through
 * them, because C# lets only the declaring class raise an event.
 */
using Tov.Core.Ads;

namespace Core.Ads.Runtime;

/// <summary>The strip along the lower edge.</summary>
public abstract class Banner
{
    public event Action? OnAdLoaded;

    public event Action? OnAdLoadFailed;

    public event Action? OnAdDisplayed;

    public event Action? OnAdClicked;

    public event Action? OnAdHidden;

    public event Action? OnAdCollapsed;

    public event Action? OnAdExpanded;

    private static TrackingParameters.Builder Event(string name) => new TrackingParameters.Builder(name).WithBanner();

    public abstract void Load(string placementId);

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

    public void InvokeOnAdDisplayed()
    {
        Guard.Raise(OnAdDisplayed);
        AdTracking.TrackEvent(Event("AdDisplayed").WithDisplaySuccessful(true));
    }

    /// <summary>
    /// The placement goes to tracking alone; listeners of OnAdClicked get no argument.
    /// </summary>
    public void InvokeOnAdClicked(string placementId)
    {
        Guard.Raise(OnAdClicked);
        AdTracking.TrackEvent(Event("AdClicked").WithPlacementId(placementId).WithAdClicked());
    }

    public void InvokeOnAdHidden()
    {
        Guard.Raise(OnAdHidden);
        AdTracking.TrackEvent(Event("AdHidden").WithAdHidden());
    }

    public void InvokeOnAdCollapsed()
    {
        Guard.Raise(OnAdCollapsed);
        AdTracking.TrackEvent(Event("AdCollapsed").WithAdCollapsed());
    }

    public void InvokeOnAdExpanded()
    {
        Guard.Raise(OnAdExpanded);
        AdTracking.TrackEvent(Event("AdExpanded").WithAdExpanded());
    }
}
