/*
 * Adds itself to the ads manager's blockers when its screen is about to show, and takes itself out
 * when the screen hides or is destroyed; releasing twice does nothing the second time.
 */
namespace Worbix.Shop.Ads;

/// <summary>Holds banners off while its screen is shown.</summary>
public sealed class BannerBlocker : BehaviourBase
{
    private AdsManager m_AdsManager = null!;

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_AdsManager);
        var view = Get<RectViewController>()!;
        view.OnWillShow += Block;
        view.OnWillHide += Release;
    }

    protected override void OnDestroyed() => Release();

    private void Block()
    {
        m_AdsManager.Acquire(this);
        m_AdsManager.HideBanner();
    }

    private void Release() => m_AdsManager.Release(this);
}
