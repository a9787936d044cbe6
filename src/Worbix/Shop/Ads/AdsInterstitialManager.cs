namespace Ads;

/// <summary>Full-screen advertisements between screens.</summary>
public sealed class AdsInterstitialManager(ICrossPromotion? crossPromoHelper, AdPlacementManager adPlacementManager)
{
    private bool m_Enabled;

    public void Enable() => m_Enabled = true;

    public void Disable() => m_Enabled = false;

    /// <summary>Gets one ready for later.</summary>
    public void Load()
    {
    }

    /// <param name="adInfo">What led to it, for tracking.</param>
    public void Show(AdPlacement placement, string adInfo)
    {
        if (crossPromoHelper is { Initialised: true } && crossPromoHelper.IsInterstitialReady(AdPlacement.xpromo))
        {
            crossPromoHelper.ShowInterstitial(AdPlacement.xpromo);
        }
        else if (m_Enabled)
        {
            _ = adPlacementManager;
        }
    }
}
