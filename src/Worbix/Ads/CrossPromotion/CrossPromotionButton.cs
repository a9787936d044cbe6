/*
 * Initialize builds the row and then shows or hides the button, depending on whether the helper
 * has a promotion ready; a null helper hides it. A click holds the AdsManager and hides the banner
 * until the promotion ends, then checks again, since the view just counted may have used up the
 * limit.
 */
namespace Worbix.Ads.CrossPromo;

/// <summary>Leads from the home screen to the game that the server promotes. Hidden while there is no such game.</summary>
public sealed class CrossPromotionButton : BehaviourBase
{
    private CrossPromoHelper? _crossPromoHelper;

    public AdPlacement m_AdPlacement { get; init; } = AdPlacement.gamesummary;

    private AdsManager AdsManager => field ??= Locator.Get<AdsManager>();

    public void Initialize(CrossPromoHelper? helper)
    {
        _crossPromoHelper = helper;
        this.Sized(height: CrossPromotionRow.Height).With(new CrossPromotionRow(new Picture { Sprite = SisterGames.AnyIcon }, Name(Localize("CROSSPROMO_CHECKOUT_1")), Click));
        DisableIfNoCampaignsAvailable();
    }

    public void DisableIfNoCampaignsAvailable() => this.SetActive(_crossPromoHelper?.IsInterstitialReady(m_AdPlacement) == true);

    public void Click() => Show().LogFailure();

    private async Task Show()
    {
        AdsManager.Acquire(this);
        AdsManager.HideBanner();
        try
        {
            await _crossPromoHelper!.ShowInterstitial(m_AdPlacement);
        }
        finally
        {
            AdsManager.Release(this);
            // The button may be destroyed during the await; the release above must happen even
            // then.
            if (this.IsAlive())
            {
                DisableIfNoCampaignsAvailable();
            }
        }
    }
}
