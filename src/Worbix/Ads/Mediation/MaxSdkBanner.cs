/*
 * Translates the network's reports about banners into calls of the base class's Invoke methods.
 * The constructor subscribes Follow but loads nothing, so a banner appears only after Load is
 * called with a placement.
 */
using SkiaSharp;

namespace Worbix.Ads;

public sealed class MaxSdkBanner : Banner
{
    public const string DefaultBannerPlacementId = "DefaultBanner";

    private readonly MaxSdkAdMediator _adMediator;

    public MaxSdkBanner(MaxSdkAdMediator adMediator)
    {
        _adMediator = adMediator;
        adMediator.Network.Reported += Follow;
    }

    public override void Load(string placementId) =>
        _adMediator.Network.CreateBanner(_adMediator.MediatorSpec.BannerAdUnitId, placementId, SKColors.Black);

    /// <summary>
    /// Removes the handler that the constructor added. Until then, the network keeps this object
    /// reachable through its event.
    /// </summary>
    public override void Unsubscribe() => _adMediator.Network.Reported -= Follow;

    private void Follow(AdReport report)
    {
        // One event carries the reports for all formats. Without this check, a loaded interstitial
        // would count as a loaded banner.
        if (report.Format != AdFormat.Banner)
        {
            return;
        }
        switch (report.Event)
        {
            case AdEvent.Loaded:
                InvokeOnAdLoaded();
                break;
            case AdEvent.LoadFailed:
                InvokeOnAdLoadFailed();
                Debug.LogWarning($"OnBannerLoadFailedEvent:\n{report.Error}");
                break;
            case AdEvent.Collapsed:
                InvokeOnAdCollapsed();
                break;
            case AdEvent.Expanded:
                InvokeOnAdExpanded();
                break;
            case AdEvent.Clicked:
                InvokeOnAdClicked(report.Ad.AdUnitIdentifier);
                break;
            // Revenue goes straight to AdjustUtils, and the banner has no event for it.
            case AdEvent.RevenuePaid:
                AdjustUtils.PassAdRevenueDataToAdjust(report.Ad);
                break;
        }
    }
}
