/*
 * Keeps banners away while its screen is shown, by registering itself with AdsManager as a
 * blocker.
 */
namespace Worbix.Ads;

public sealed class BannerBlocker : ScreenBase
{
    protected override void OnCreated()
    {
        var view = Controller;
        view.OnWillShow += Block;
        view.OnWillHide += Release;
    }

    /// <summary>
    /// Covers a screen that is destroyed without being hidden first. A second release has no
    /// effect.
    /// </summary>
    protected override void OnDestroyed() => Release();

    private void Block()
    {
        var ads = Locator.Get<AdsManager>();
        // Blocking comes before hiding, so that no ShowBanner call can bring the banner back in
        // between.
        ads.Acquire(this);
        ads.HideBanner();
    }

    /// <summary>When the scene ends, <see cref="AdsManager"/> may be gone already.</summary>
    private void Release() => Locator.FindReference<AdsManager>()?.Release(this);
}
