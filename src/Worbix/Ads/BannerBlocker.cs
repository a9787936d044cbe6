namespace Worbix.Ads;

/// <summary>Holds banners off while its screen is shown.</summary>
public sealed class BannerBlocker : ScreenBase
{
    private AdsManager _adsManager = null!;

    protected override void OnCreated()
    {
        Locator.LocateFirst(out _adsManager);
        var view = Controller;
        view.OnWillShow += Block;
        view.OnWillHide += Release;
    }

    protected override void OnDestroyed() => Release();

    private void Block()
    {
        _adsManager.Acquire(this);
        _adsManager.HideBanner();
    }

    private void Release() => _adsManager.Release(this);
}
