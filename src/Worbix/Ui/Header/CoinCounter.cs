/*
 * Ties the coin and chip counters to their currency, shop popup setting and look, which the base
 * class gets through its constructor. CoinCounter also listens for welcome pack notifications from
 * creation to destruction to show or hide its badge, and may open a video offer after its popup
 * closes.
 */
using Ads;
using SkylanceApi;
using NotificationCenter;
using Worbix.Account;
using Worbix.Look;

namespace Worbix.Ui;

/// <summary>Whoever leaves the coin shop is offered a video for some free ones. A badge tells of the welcome pack.</summary>
public sealed class CoinCounter : CurrencyCounter
{
    private const string VideoPlacement = "rewarded_video_manual_popup";
    private readonly NotificationBadge badge = new NotificationBadge().AtRight(-16, -20, 58, 58);

    public CoinCounter() : base(SkylanceConfig.CurrencyId.Coin, "CoinPopupStoreSetting", Kit.CoinCounter()) => this.With(badge);

    protected override void OnCreated()
    {
        NotificationCenterManager.Instance.AddObserver(ShowBadge, "WelcomePack_On");
        NotificationCenterManager.Instance.AddObserver(HideBadge, "WelcomePack_Off");
    }

    protected override void OnDestroyed()
    {
        // Must name the same methods and notifications as OnCreated, or the shared center could go
        // on calling a destroyed counter.
        NotificationCenterManager.Instance.RemoveObserver(ShowBadge, "WelcomePack_On");
        NotificationCenterManager.Instance.RemoveObserver(HideBadge, "WelcomePack_Off");
    }

    protected override void OnPopupClosed()
    {
        // The pattern also rules out a missing manager, and availability is asked only of an
        // initiated one. Otherwise the popup closes without an offer.
        if (Locator.FindReference<AdsManager>() is { Initiated: true } ads && ads.AdsRewardedVideoManager.Available(VideoPlacement))
        {
            Locator.LocateFirst(out InstantiatedViews views);
            views.OpenModalOnClick("DailyRewardedAdsPopup");
        }
    }

    private void ShowBadge(Notification notification) => badge.ShowWithCounter(1);

    private void HideBadge(Notification notification) => badge.Hide();
}

public sealed class ChipCounter() : CurrencyCounter(SkylanceConfig.CurrencyId.Chips, "ChipsPopupStoreSetting", Kit.ChipCounter());
