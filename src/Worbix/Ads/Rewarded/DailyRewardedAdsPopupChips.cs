/*
 * Presents the offer of chips for a video and leaves the rules to others:
 * RewardedVideoChipsController decides on availability, supplies the description and starts the
 * video, and RewardedChipsController supplies the amount. The offer gets Refresh, WatchAd and
 * ClosePopup as callbacks.
 */
namespace Worbix.Ads;

public sealed class DailyRewardedAdsPopupChips : ScreenBase
{
    private readonly RewardedVideoOffer _offer;

    public DailyRewardedAdsPopupChips() =>
        this.Fill().With(_offer = new RewardedVideoOffer(MoneyPile.Chips(3), Refresh, WatchAd, ClosePopup));

    private RewardedVideoChipsController RewardedVideoChipsController => field ??= Locator.Get<RewardedVideoChipsController>();

    public void WatchAd()
    {
        RewardedVideoChipsController.WatchAd();
        // Closes the popup here, so the offer's callback must not remove a view as well.
        ClosePopup();
    }

    public void ClosePopup() => Navigation.Pop();

    private void Refresh()
    {
        var canWatch = RewardedVideoChipsController.CheckAvailability();
        _offer.Show(
            canWatch, RewardedVideoChipsController.DescribeOffer("WATCH_VIDEO_FOR_CHIPS_HEADER", "WATCH_VIDEO_FOR_CHIPS_LATER"),
            $"{Locator.Get<RewardedChipsController>().GetRewardedChipsAmount()} <sprite=\"inline_spritesheet_with_chip\" name=\"8\">");
    }
}
