/*
 * Defines the events of an interstitial and the methods that raise them. A subclass for a network
 * loads the advertisement and calls the Invoke methods; these pass the event and its tracking
 * parameters to AdTracking.Report, except for revenue, which raises only the event.
 */
using Worbix.Ads.Core;

namespace Worbix.Ads;

/// <summary>Full-screen advertisements between screens. Everything that happens to them is reported to the game and to the backend.</summary>
public abstract class Interstitial
{
    public event Action? OnAdLoaded;

    public event Action? OnAdLoadFailed;

    public event Action? OnAdDisplayed;

    public event Action? OnAdDisplayFailed;

    public event Action? OnAdClicked;

    public event Action? OnAdHidden;

    public event Action? OnInterstitialAdRevenuePaid;

    /// <summary>
    /// Marks each report as an interstitial, because banners use the same report names, such as
    /// AdLoaded.
    /// </summary>
    private static TrackingParameters.Builder Event(string name) => new TrackingParameters.Builder(name).WithInterstitial();

    public abstract void Load();

    public abstract void Unsubscribe();

    public void InvokeOnAdLoaded(string adInfo) => AdTracking.Report(OnAdLoaded, Event("AdLoaded").WithLoadSuccessful(true).WithAdInfo(adInfo));

    /// <summary>
    /// Unlike the reports of loading and display, this one carries no details of an advertisement.
    /// </summary>
    public void InvokeOnAdLoadFailed() => AdTracking.Report(OnAdLoadFailed, Event("AdLoadFailed").WithLoadSuccessful(false));

    public void InvokeOnAdDisplayed(string adInfo) => AdTracking.Report(OnAdDisplayed, Event("AdDisplayed").WithDisplaySuccessful(true).WithAdInfo(adInfo));

    public void InvokeOnAdDisplayFailed(string adInfo) => AdTracking.Report(OnAdDisplayFailed, Event("AdDisplayFailed").WithDisplaySuccessful(false).WithAdInfo(adInfo));

    public void InvokeOnAdClicked(string placementId) => AdTracking.Report(OnAdClicked, Event("AdClicked").WithPlacementId(placementId).WithAdClicked());

    public void InvokeOnAdHidden() => AdTracking.Report(OnAdHidden, Event("AdHidden").WithAdHidden());

    /// <summary>
    /// Goes through Guard.Raise and not AdTracking, so no tracking parameters are built here.
    /// </summary>
    public void InvokeOnInterstitialAdRevenuePaid() => Guard.Raise(OnInterstitialAdRevenuePaid);
}
