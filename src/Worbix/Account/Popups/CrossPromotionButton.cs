using Worbix.Shop.Ads;
using Worbix.Shop.CrossPromo;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Account;

/// <summary>Leads from the home screen to another game, while the server promotes one.</summary>
public sealed class CrossPromotionButton : BehaviourBase
{
    private AdsManager m_AdsManager = null!;
    private CrossPromoHelper? m_CrossPromoHelper;

    public AdPlacement m_AdPlacement { get; init; } = AdPlacement.gamesummary;

    public void Initialize(CrossPromoHelper? helper)
    {
        m_CrossPromoHelper = helper;
        this.Sized(height: CrossPromotionRow.Height).With(new CrossPromotionRow(new Picture { Sprite = SisterGames.AnyIcon }, Name(Localize("CROSSPROMO_CHECKOUT_1")), Click));
        DisableIfNoCampaignsAvailable();
    }

    public void DisableIfNoCampaignsAvailable() => this.SetActive(m_CrossPromoHelper?.IsInterstitialReady(m_AdPlacement) == true);

    public void Click() => Show().LogFailure(nameof(CrossPromotionButton));

    protected override void OnCreated() => Locator.LocateFirst(out m_AdsManager);

    private async Task Show()
    {
        m_AdsManager.Acquire(this);
        m_AdsManager.HideBanner();
        try
        {
            await m_CrossPromoHelper!.ShowInterstitial(m_AdPlacement);
        }
        finally
        {
            m_AdsManager.Release(this);
        }
    }
}
