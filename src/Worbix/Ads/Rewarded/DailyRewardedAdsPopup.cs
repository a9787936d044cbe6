/*
 * Connects the offer's buttons with the video and pays out the coins. The offer calls Refresh for
 * its contents and TryWatchAd for the video, which reaches WatchAd directly or by way of the
 * consent request. WatchAd starts the video and closes the popup, and Reward hands the coins to
 * the ledger.
 */
using Worbix.Help;

namespace Worbix.Ads;

/// <summary>Offers coins for watching a video, a few times a day. If the settings allow surveys, the player can also open a survey here.</summary>
public sealed class DailyRewardedAdsPopup : RewardedVideoController
{
    private readonly RewardedVideoOffer _offer;
    private readonly Button _survey;
    private bool _hasOpenedBefore;

    public DailyRewardedAdsPopup()
    {
        _survey = Kit.Button(Localize("TAKE_SURVEY_BUTTON"), TakeSurvey);
        this.Fill().With(_offer = new RewardedVideoOffer(MoneyPile.Coins(5), Refresh, TryWatchAd, ClosePopup, _survey));
    }

    /// <summary>Whether there is a video to watch now.</summary>
    internal static bool IsWorthOpening =>
        Locator.FindReference<AdsManager>()?.AdsRewardedVideoManager?.Available(AdsRewardedVideoManager.RewardedVideoPopUpManual) == true;

    protected override string Placement => AdsRewardedVideoManager.RewardedVideoPopUpManual;

    protected override void OnEnabled()
    {
        // Leaves out the first time the view is enabled: after three times, two displays have been
        // tracked.
        if (_hasOpenedBefore)
        {
            Tracking.TrackDisplayRewardedVideoPopup("manual");
        }
        _hasOpenedBefore = true;
    }

    public void Refresh()
    {
        var canWatch = IsVideoAvailable();
        // Falls back to 0 if the product or its wallet data is missing. This number is only for
        // display; Reward reads the amount to give from a setting.
        var amount = Backend.Commerce.GetProductWithName("DailyRewardSmall")?.WalletData?.Amount ?? 0;
        _offer.Show(canWatch, DescribeOffer(), $"{amount} <sprite=\"inline_spritesheet\" name=\"1\">");
        _survey.SetActive(Backend.Settings.IsTapResearchEnabled());
    }

    /// <summary>If the server's settings require it, the player is first asked for consent to tracking.</summary>
    public void TryWatchAd()
    {
        if (TrackingRequestManager.ActivePlacement == ATTPlacement.WatchRewardedVideo)
        {
            // WatchAd is handed over as the callback, so this method doesn't start the video
            // itself in this case.
            TrackingRequestManager.TryOpen(ATTPlacement.WatchRewardedVideo, WatchAd);
        }
        else
        {
            WatchAd();
        }
    }

    public override void WatchAd()
    {
        base.WatchAd();
        Tracking.TrackWatchRewardedVideoFromRewardedVideoPopup("manual");
        Navigation.Pop();
    }

    public void TakeSurvey()
    {
        Navigation.Pop();
        Tracking.TrackDailyRewardsSurveyButton();
    }

    public void ClosePopup()
    {
        Tracking.TrackSkipRewardedVideoPopup("manual");
        Navigation.Pop();
    }

    protected override void Reward()
    {
        var amount = Backend.Settings.GetSetting("RewardedVideoPopUpManualValue", int.Parse, 0);
        Locator.Get<Ledger>().Give([new Reward(PurchaseAssistant.ADD_ONE_COIN, amount)], PurchaseReason.DailyRewardedVideoPopup, onAnswer: Track);

        // Runs when the ledger answers, and tracks the coins only if they were really given. The
        // amount is the one captured above, while the coin balance is read at the time of the
        // answer.
        void Track(string product, PurchaseResult result)
        {
            if (result == PurchaseResult.Success)
            {
                Tracking.TrackCurrencyEarned(
                    CurrencyMethods.IAP, amount, (int)Backend.Commerce.AvailableCoins, "Rewarded Video Popup Manual",
                    "Rewarded_Video_Popup_Manual", null);
            }
        }
    }
}
