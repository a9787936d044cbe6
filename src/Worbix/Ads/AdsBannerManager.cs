namespace Worbix.Ads;

/// <summary>Shows and hides banners, the strips along the lower edge of some screens.</summary>
public sealed class AdsBannerManager(AdsConfig adsConfig) : IDisposable
{
    private readonly BannerLogicCore _bannerLogicCore =
        adsConfig.GetMaxSdkAndroid().MediationNetwork == MediationNetwork.MaxSdk ? new MaxAdsBannerLogicCore() : new IronSourceBannerLogicCore();

    public void Initialise() => _bannerLogicCore.Initialise();

    public void Display(string placement) => _bannerLogicCore.Display(placement);

    public void Hide() => _bannerLogicCore.Hide();

    public void Dispose() => _bannerLogicCore.Dispose();
}
