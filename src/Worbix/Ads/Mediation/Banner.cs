/*
 * Turns what happens to a banner into an event for the game and a tracking report. A subclass for
 * a network calls the Invoke methods, and each passes its event, with matching parameters, to
 * AdTracking.Report.
 */
using Worbix.Ads.Core;

namespace Worbix.Ads;

/// <summary>The advertisement in the strip along the lower edge.</summary>
public abstract class Banner
{
    /// <summary>
    /// Subclasses can't raise these events themselves, since C# allows that only in the declaring
    /// class. They use the Invoke methods below.
    /// </summary>
    public event Action? OnAdLoaded;

    public event Action? OnAdLoadFailed;

    public event Action? OnAdDisplayed;

    public event Action? OnAdClicked;

    public event Action? OnAdHidden;

    public event Action? OnAdCollapsed;

    public event Action? OnAdExpanded;

    /// <summary>
    /// Each report starts from a new builder, so values from one report can't get into the next.
    /// </summary>
    private static TrackingParameters.Builder Event(string name) => new TrackingParameters.Builder(name).WithBanner();

    public abstract void Load(string placementId);

    public abstract void Unsubscribe();

    public void InvokeOnAdLoaded() => AdTracking.Report(OnAdLoaded, Event("AdLoaded").WithLoadSuccessful(true));

    public void InvokeOnAdLoadFailed() => AdTracking.Report(OnAdLoadFailed, Event("AdLoadFailed").WithLoadSuccessful(false));

    public void InvokeOnAdDisplayed() => AdTracking.Report(OnAdDisplayed, Event("AdDisplayed").WithDisplaySuccessful(true));

    /// <summary>
    /// Of the banner's reports, only this one names a placement.
    /// </summary>
    public void InvokeOnAdClicked(string placementId) => AdTracking.Report(OnAdClicked, Event("AdClicked").WithPlacementId(placementId).WithAdClicked());

    public void InvokeOnAdHidden() => AdTracking.Report(OnAdHidden, Event("AdHidden").WithAdHidden());

    public void InvokeOnAdCollapsed() => AdTracking.Report(OnAdCollapsed, Event("AdCollapsed").WithAdCollapsed());

    public void InvokeOnAdExpanded() => AdTracking.Report(OnAdExpanded, Event("AdExpanded").WithAdExpanded());
}
