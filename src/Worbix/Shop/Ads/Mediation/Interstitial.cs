/*
 * Base for a mediation network's full-screen advertisement: a subclass supplies loading and
 * unsubscribing, and the Invoke methods take in what the network reports. They raise the matching
 * event first, so the game's listeners run before the tracking event is sent. A subclass can't
 * raise the events itself, because C# allows that only to the declaring class.
 */
using Tov.Core.Ads;

namespace Core.Ads.Runtime;

/// <summary>Full-screen advertisements between screens. Whatever befalls one is told to the game and to the backend.</summary>
public abstract class Interstitial
{
    public event Action? OnAdLoaded;

    public event Action? OnAdLoadFailed;

    public event Action? OnAdDisplayed;

    public event Action? OnAdDisplayFailed;

    public event Action? OnAdClicked;

    public event Action? OnAdHidden;

    public event Action? OnInterstitialAdRevenuePaid;

    private static TrackingParameters.Builder Event(string name) => new TrackingParameters.Builder(name).WithInterstitial();

    public abstract void Load();

    public abstract void Unsubscribe();

    /// <summary>
    /// The ad info is passed on unread to the tracking event; listeners aren't given it.
    /// </summary>
    public void InvokeOnAdLoaded(string adInfo)
    {
        Guard.Raise(OnAdLoaded);
        AdTracking.TrackEvent(Event("AdLoaded").WithLoadSuccessful(true).WithAdInfo(adInfo));
    }

    public void InvokeOnAdLoadFailed()
    {
        Guard.Raise(OnAdLoadFailed);
        AdTracking.TrackEvent(Event("AdLoadFailed").WithLoadSuccessful(false));
    }

    public void InvokeOnAdDisplayed(string adInfo)
    {
        Guard.Raise(OnAdDisplayed);
        AdTracking.TrackEvent(Event("AdDisplayed").WithDisplaySuccessful(true).WithAdInfo(adInfo));
    }

    public void InvokeOnAdDisplayFailed(string adInfo)
    {
        Guard.Raise(OnAdDisplayFailed);
        AdTracking.TrackEvent(Event("AdDisplayFailed").WithDisplaySuccessful(false).WithAdInfo(adInfo));
    }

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

    /// <summary>
    /// Raises the event and sends no tracking event, unlike the other Invoke methods here.
    /// </summary>
    public void InvokeOnInterstitialAdRevenuePaid() => Guard.Raise(OnInterstitialAdRevenuePaid);
}
