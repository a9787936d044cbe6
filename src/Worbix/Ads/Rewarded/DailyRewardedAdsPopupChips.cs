namespace Worbix.Ads;

public sealed class DailyRewardedAdsPopupChips : ScreenBase
{
    private readonly RewardedVideoOffer _offer;
    private readonly PlainLabel _videoRewardTitle = Kit.Note(alignment: Alignment.Centre);

    public DailyRewardedAdsPopupChips() =>
        this.Fill().With(_offer = new RewardedVideoOffer(MoneyPile.Chips(3), Refresh, WatchAd, ClosePopup, _videoRewardTitle));

    private RewardedVideoChipsController RewardedVideoChipsController => field ??= Locator.Get<RewardedVideoChipsController>();

    public void WatchAd()
    {
        RewardedVideoChipsController.WatchAd();
        ClosePopup();
    }

    public void ClosePopup() => Navigation.Pop();

    private void Refresh()
    {
        var canWatch = RewardedVideoChipsController.CheckAvailability();
        _videoRewardTitle.Text = RewardedVideoChipsController.DescribeOffer("WATCH_VIDEO_FOR_CHIPS", "WATCH_VIDEO_FOR_CHIPS_LATER");
        _offer.Show(
            canWatch, Localize("WATCH_VIDEO_FOR_CHIPS_HEADER"),
            $"{Locator.Get<RewardedChipsController>().GetRewardedChipsAmount()} <sprite=\"inline_spritesheet_with_chip\" name=\"8\">");
    }
}
