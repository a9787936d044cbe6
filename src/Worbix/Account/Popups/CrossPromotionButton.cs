/*
 * Shows a row that opens an interstitial for another game, and hides it while none is ready.
 * Initialize must run first, because it stores the helper and builds the row. A click runs Show,
 * which holds the AdsManager while the interstitial is open.
 */
using Worbix.Ads;
using Worbix.Ads.CrossPromo;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Account;

/// <summary>Leads from the home screen to another game, while the server promotes one.</summary>
public sealed class CrossPromotionButton : BehaviourBase
{
    private AdsManager _adsManager = null!;
    private CrossPromoHelper? _crossPromoHelper;

    public AdPlacement m_AdPlacement { get; init; } = AdPlacement.gamesummary;

    public void Initialize(CrossPromoHelper? helper)
    {
        _crossPromoHelper = helper;
        this.Sized(height: CrossPromotionRow.Height).With(new CrossPromotionRow(new Picture { Sprite = SisterGames.AnyIcon }, Name(Localize("CROSSPROMO_CHECKOUT_1")), Click));
        DisableIfNoCampaignsAvailable();
    }

    /// <summary>
    /// Without a helper, the comparison gives false and the row is hidden. Show relies on this when
    /// it uses the helper without a check.
    /// </summary>
    public void DisableIfNoCampaignsAvailable() => this.SetActive(_crossPromoHelper?.IsInterstitialReady(m_AdPlacement) == true);

    public void Click() => Show().LogFailure(nameof(CrossPromotionButton));

    protected override void OnCreated() => Locator.LocateFirst(out _adsManager);

    private async Task Show()
    {
        _adsManager.Acquire(this);
        _adsManager.HideBanner();
        try
        {
            await _crossPromoHelper!.ShowInterstitial(m_AdPlacement);
        }
        finally
        {
            // Runs even if the interstitial fails, so that the AdsManager isn't held forever. The
            // button may have been destroyed during the wait, hence the check before it is
            // updated.
            _adsManager.Release(this);
            if (this.IsAlive())
            {
                DisableIfNoCampaignsAvailable();
            }
        }
    }
}
