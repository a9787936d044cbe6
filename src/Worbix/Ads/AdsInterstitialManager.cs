/*
 * Chooses what fills the screen between two screens: a promotion of another game, or an
 * advertisement from the network. Show tries the promotion first, and that path depends on neither
 * Enable nor the placement's limits. The network's path needs both, and an advertisement that is
 * already loaded. It then counts, attaches the tracking handlers and shows, in this order.
 */
namespace Worbix.Ads;

/// <summary>Full-screen advertisements between screens.</summary>
public sealed class AdsInterstitialManager(ICrossPromotion? crossPromoHelper, AdPlacementManager adPlacementManager)
{
    private bool _enabled;

    public void Enable() => _enabled = true;

    public void Disable() => _enabled = false;

    public void Load()
    {
        if (_enabled)
        {
            AdMediatorApi.LoadInterstitial();
        }
    }

    /// <summary>Shows a loaded advertisement if the placement's limit allows it. Invitations to the maker's other games come first.</summary>
    /// <param name="adInfo">What led to the advertisement, for tracking.</param>
    public void Show(AdPlacement placement, string adInfo)
    {
        if (placement == AdPlacement.NONE)
        {
            return;
        }
        if (crossPromoHelper is { Initialised: true } && crossPromoHelper.IsInterstitialReady(AdPlacement.xpromo))
        {
            crossPromoHelper.ShowInterstitial(AdPlacement.xpromo).LogFailure();
            return;
        }
        if (!_enabled)
        {
            return;
        }
        // The enum member's name serves as the id. The settings must list it in the same spelling,
        // or IsAdPlacementCapped throws.
        var placementId = $"{placement}";
        if (AdMediatorApi.IsInterstitialAdAvailable() && !adPlacementManager.IsAdPlacementCapped(placementId, PlacementType.Interstitials))
        {
            // The count rises before the network answers, so a display that fails also uses up one
            // of the day's advertisements.
            adPlacementManager.IncreaseCount(placementId, PlacementType.Interstitials);
            TrackOutcome(placementId, adInfo);
            AdMediatorApi.ShowInterstitial(placementId, false);
        }
        CrashlyticsWrapper.Log("Show interstitial");
    }

    public static void TrackAdInfo(string placementId, string adInfo, bool displayed) => Tracking.Trackshow_ad_complex(
        $"{Tracking.Ad_class.interstitials}", null, adInfo, displayed, displayed, placementId, "Interstitial");

    /// <summary>
    /// Must run before ShowInterstitial, so that no answer is missed. Whichever handler runs first
    /// removes both, so one showing is tracked once and the next one starts without old handlers.
    /// </summary>
    private static void TrackOutcome(string placementId, string adInfo)
    {
        AdMediatorApi.Interstitial?.OnAdDisplayed += Displayed;
        AdMediatorApi.Interstitial?.OnAdDisplayFailed += Failed;

        void Displayed() => End(true);

        void Failed() => End(false);

        void End(bool displayed)
        {
            AdMediatorApi.Interstitial?.OnAdDisplayed -= Displayed;
            AdMediatorApi.Interstitial?.OnAdDisplayFailed -= Failed;
            TrackAdInfo(placementId, adInfo, displayed);
        }
    }
}
