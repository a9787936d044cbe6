/*
 * Tells the navigation manager when an interstitial or rewarded video appears and disappears, for
 * as long as this behaviour is enabled. OnCreated must run first, because the handlers belong to
 * the manager that it finds.
 */
namespace Worbix.Ads;

/// <summary>Keeps screens from opening and closing beneath an advertisement that fills the screen.</summary>
public sealed class InterstitialLock : BehaviourBase
{
    private ViewNavigationManager _navigation = null!;

    protected override void OnCreated() => _navigation = Get<ViewNavigationManager>()!;

    /// <summary>
    /// Only advertisements that exist at this moment get handlers, so the network has to be ready
    /// by then.
    /// </summary>
    protected override void OnEnabled()
    {
        AdMediatorApi.Interstitial?.OnAdDisplayed += _navigation.OnInterstitialOpen;
        AdMediatorApi.Interstitial?.OnAdHidden += _navigation.OnInterstitialClose;
        AdMediatorApi.Rewarded?.OnAdDisplayed += _navigation.OnVideoOpen;
        AdMediatorApi.Rewarded?.OnAdHidden += _navigation.OnVideoClose;
    }

    /// <summary>
    /// Mirrors OnEnabled, so that enabling again doesn't leave two handlers for one event.
    /// </summary>
    protected override void OnDisabled()
    {
        AdMediatorApi.Interstitial?.OnAdDisplayed -= _navigation.OnInterstitialOpen;
        AdMediatorApi.Interstitial?.OnAdHidden -= _navigation.OnInterstitialClose;
        AdMediatorApi.Rewarded?.OnAdDisplayed -= _navigation.OnVideoOpen;
        AdMediatorApi.Rewarded?.OnAdHidden -= _navigation.OnVideoClose;
    }
}
