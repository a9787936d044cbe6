using Worbix.Ads;
using Worbix.Shop;

namespace Worbix.Scenes;

/// <summary>Shows the player's coins. A badge shows that the coin shop has a new offer of the welcome pack.</summary>
public sealed class CoinCounter : CurrencyCounter
{
    private readonly NotificationBadge _badge = new NotificationBadge().AtRight(-16, -20, 58, 58);

    public CoinCounter() : base(SkylanceConfig.CurrencyId.Coin, "CoinPopupStoreSetting", Kit.CoinCounter()) => this.With(_badge);

    public override void OpenStorePopup()
    {
        base.OpenStorePopup();
        Locator.FindReference<Timers>()?.EndReminder();
    }

    protected override void OnCreated()
    {
        NotificationCenterManager.Instance.AddObserver(ShowBadge, Timers.WelcomePackOn);
        NotificationCenterManager.Instance.AddObserver(HideBadge, Timers.WelcomePackOff);
    }

    /// <summary><see cref="Timers"/> may have announced the welcome pack before this counter existed. This call makes it announce the pack again.</summary>
    protected override void OnStarted() => Locator.FindReference<Timers>()?.SetupProductTimers();

    protected override void OnDestroyed()
    {
        NotificationCenterManager.Instance.RemoveObserver(ShowBadge, Timers.WelcomePackOn);
        NotificationCenterManager.Instance.RemoveObserver(HideBadge, Timers.WelcomePackOff);
    }

    /// <summary>Offers free coins for watching a video. The settings only allow this in the showcase.</summary>
    protected override void OnPopupClosed()
    {
        if (Backend.Settings.IsOn("CoinsAfterStore") && DailyRewardedAdsPopup.IsWorthOpening)
        {
            Views.OpenModalOnClick(nameof(DailyRewardedAdsPopup));
        }
    }

    private void ShowBadge(Notification notification) => _badge.ShowWithCounter(1);

    private void HideBadge(Notification notification) => _badge.Hide();
}

public sealed class ChipCounter() : CurrencyCounter(SkylanceConfig.CurrencyId.Chips, "ChipsPopupStoreSetting", Kit.ChipCounter());

/// <summary>Play money replaces the real money of purchases in the app (IAP). A press explains how players get it.</summary>
public sealed class PlayMoneyCounter() : CurrencyCounter(SkylanceConfig.CurrencyId.IAP, popupSetting: "", Kit.PlayMoneyCounter())
{
    public override void OpenStorePopup() => PlayStore.Explain();
}
