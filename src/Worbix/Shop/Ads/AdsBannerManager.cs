/*
 * Passes banner calls on to one logic core, picked at construction by the mediation network in the
 * Android settings: MaxSdk gets the Max core, any other network the IronSource one.
 */
namespace Worbix.Shop.Ads;

/// <summary>The strip along the lower edge of some screens.</summary>
public sealed class AdsBannerManager(AdsConfig adsConfig) : IDisposable
{
    private readonly BannerLogicCore m_BannerLogicCore =
        adsConfig.GetMaxSdkAndroid().MediationNetwork == MediationNetwork.MaxSdk ? new MaxAdsBannerLogicCore() : new IronSourceBannerLogicCore();

    public void Initialise() => m_BannerLogicCore.Initialise();

    public void Display(string placement) => m_BannerLogicCore.Display(placement);

    public void Hide() => m_BannerLogicCore.Hide();

    public void Dispose() => m_BannerLogicCore.Dispose();
}
