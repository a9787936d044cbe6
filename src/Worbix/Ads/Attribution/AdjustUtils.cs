/*
 * Reports an advertisement's revenue to the attribution service, with USD as the currency.
 */
namespace Worbix.Ads;

public static class AdjustUtils
{
    public static void PassAdRevenueDataToAdjust(AdInfo ad) => Outside.Attribution.TrackAdRevenue(
        new AdRevenue("applovin_max_sdk", ad.Revenue, "USD", ad.NetworkName, ad.AdUnitIdentifier, ad.Placement));
}
