namespace Worbix.Ads;

/// <summary>Loads a new banner for each screen with a banner, and shows it as soon as it is loaded.</summary>
public abstract class BannerLogicCore : IDisposable
{
    private string? _loadedBannerPlacement;
    private bool _initialised;

    public virtual void Initialise()
    {
        if (!_initialised)
        {
            AdMediatorApi.Banner?.OnAdHidden += LoadNewBanner;
            AdMediatorApi.Banner?.OnAdLoaded += ShowOnLoad;
            _initialised = true;
        }
    }

    public virtual void Display(string placement)
    {
        _loadedBannerPlacement = placement;
        LoadBanner(placement);
    }

    public virtual void Hide()
    {
        _loadedBannerPlacement = null;
        HideShown();
    }

    public virtual void DestroyBanner() => HideShown();

    public virtual void LoadBanner(string placement)
    {
        if (_initialised)
        {
            AdMediatorApi.LoadBanner(placement);
        }
    }

    public virtual void Dispose()
    {
        AdMediatorApi.Banner?.OnAdHidden -= LoadNewBanner;
        AdMediatorApi.Banner?.OnAdLoaded -= ShowOnLoad;
    }

    protected virtual void TrackShow(string placement)
    {
    }

    /// <summary>Shows the loaded banner, unless its screen has closed. The network then replaces the banner with new ones by itself.</summary>
    private void ShowOnLoad()
    {
        if (!string.IsNullOrWhiteSpace(_loadedBannerPlacement))
        {
            TrackShow(_loadedBannerPlacement);
            AdMediatorApi.ShowBanner();
            CrashlyticsWrapper.Log("Show banner");
        }
    }

    private void HideShown()
    {
        if (_initialised)
        {
            AdMediatorApi.HideBanner();
        }
    }

    private void LoadNewBanner()
    {
        if (_loadedBannerPlacement is { } placement)
        {
            LoadBanner(placement);
        }
    }
}

public sealed class MaxAdsBannerLogicCore : BannerLogicCore
{
    protected override void TrackShow(string placement) =>
        Tracking.Trackshow_ad_complex($"{Tracking.Ad_class.banners}", null, "Banner", true, true, placement, null);
}

/// <summary>Destroys a banner after hiding it, because this network would otherwise keep the banner.</summary>
public sealed class IronSourceBannerLogicCore : BannerLogicCore
{
    public override void DestroyBanner()
    {
        Hide();
        AdMediatorApi.DestroyBanner();
    }

    public override void Dispose()
    {
        DestroyBanner();
        base.Dispose();
    }
}
