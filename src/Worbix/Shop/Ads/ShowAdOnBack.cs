/*
 * Asks for an interstitial at the current game placement when back is pressed; until the ads
 * manager is initiated, its interstitial manager is null and nothing happens.
 */
using Worbix.Round;

namespace Worbix.Shop.Ads;

/// <summary>An advertisement may follow when the player leaves this screen.</summary>
public sealed class ShowAdOnBack : BehaviourBase
{
    private AdsManager m_AdsManager = null!;

    protected override void OnCreated() => Locator.LocateFirst(out m_AdsManager);

    protected override void OnStarted() => Get<RectViewController>()!.OnBackPressed += OnBackPressed;

    public void OnBackPressed() => m_AdsManager.AdsInterstitialManager?.Show(AbstractGameController.GetCurrentPlacement(), "OnBackPressed");
}
