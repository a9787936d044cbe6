/*
 * Pairs a condition with an action for popups that may appear at the home screen.
 * ScriptablePopUpContainer asks IsAvailable in its own order and calls Display on the first popup
 * that agrees. A popup whose condition stays true therefore holds back those after it, so a
 * condition needs something that ends it, such as an owned product or a stored date. Most of the
 * work is left to the controllers and views named here.
 */
using Worbix.Ads;
using Worbix.Events;
using Worbix.Shop;
using Worbix.Wire;

namespace Worbix.Account;

public sealed class PausePermissionPopUp : ScriptablePopUp
{
    public override bool IsAvailable() => GamePausePermissionManager.IsDue(afterAppIsSuspended: false);

    public override void Display() => Locator.FindObjectOfTypeAll<GamePausePopupController>()?.Open();
}

public sealed class RateUsPopUp : ScriptablePopUp
{
    /// <summary>
    /// IncentivisedRateUsPopupController both decides and opens, so a change to the timing belongs
    /// there.
    /// </summary>
    public override bool IsAvailable() => IncentivisedRateUsPopupController.ShouldShowRateUs();

    public override void Display() => IncentivisedRateUsPopupController.ShowRateUsPopup();
}

public sealed class RequestEmailPopup : ScriptablePopUp
{
    /// <summary>
    /// Comparing with true makes a missing manager count as not available, because the call then
    /// gives null.
    /// </summary>
    public override bool IsAvailable() => Locator.FindReference<EmailRequesterManager>()?.ShouldShowTimedPopup() == true;

    public override void Display() => Views.OpenViewOnClick(typeof(RequestEmailViewController), RequestEmailPopupConfig.MainView);
}

/// <summary>Explains tournaments, and refunds the upgrades that the game no longer has. Players of a low level only get the refund.</summary>
public sealed class NewTournamentPopUp : ScriptablePopUp
{
    /// <summary>
    /// A player of level 6 sees the explanation; one of level 5 gets the product at once, without a
    /// screen.
    /// </summary>
    private const int LevelToExplain = 6;

    /// <summary>
    /// The product must exist in the shop and not be owned yet. Owning it ends the offer, and it is
    /// the same product that Display gives to players of a low level.
    /// </summary>
    public override bool IsAvailable() => Backend.Commerce.IsEligibleForNewTournamentRewards()
        && Backend.Commerce.HasProduct(TournamentInfoController.k_TournamentRewardsProductName)
        && !Backend.Player.HasInventory(TournamentInfoController.k_TournamentRewardsProductName);

    public override void Display()
    {
        if (WxCoreUserWrapper.Default.GetLevel() >= LevelToExplain)
        {
            Locator.FindReference<TournamentInfoController>()?.OpenView();
            // Above the limit nothing is given here; that is left to the controller that was
            // opened.
            return;
        }
        const string Product = TournamentInfoController.k_TournamentRewardsProductName;
        Locator.Get<Ledger>().Give(Product, 1, PurchaseReason.NewTournamentPopup, key: Product);
    }
}

/// <summary>Invites the player to the game's page in a social network, again every few days.</summary>
public sealed class FollowUsPopUp : ScriptablePopUp
{
    /// <summary>
    /// Without a stored date, the popup is due at once. Days counts whole days: with an interval of
    /// 3, a popup shown 2 days and 23 hours ago gives 2 and has to wait.
    /// </summary>
    public override bool IsAvailable() => FollowUsConfig.Current is { IsActive: true } config
        && WxCoreUserWrapper.Default.GetLevel() >= config.RequiredLevel
        && (WallClock.ReadDate(config.LocalKey) is not { } shown
            || (WallClock.UtcNow - shown).Days >= config.ShowEveryNumberOfDays);

    public override void Display() => Views.OpenViewOnClick(typeof(FollowUsView));
}

public sealed class SoloAnnouncementPopUp : ScriptablePopUp
{
    public override bool IsAvailable() => SoloAnnouncementView.IsAvailable();

    public override void Display() => Views.OpenViewOnClick(typeof(SoloAnnouncementView));
}

/// <summary>Offers players coins for watching a video, if they have never paid.</summary>
public sealed class NonPayersCoinRewardPopUp : ScriptablePopUp
{
    /// <summary>
    /// Both must agree: the first says whether a video can be shown, the second whether the reward
    /// is available. A missing video controller counts as no.
    /// </summary>
    public override bool IsAvailable() => Locator.FindReference<NonPayersRewardedVideoCoinsController>()?.CanShowAds() == true
        && Locator.Get<NonPayersCoinsRewardsController>().IsAvailable();

    public override void Display() => Views.OpenModalOnClick(typeof(NonPayersRewardedAdsModal));
}

/// <summary>Explains to new players what they get for watching videos.</summary>
public sealed class DailyRewardTutorialPopUp : ScriptablePopUp
{
    public const string View = "DailyRewardTutorialPopup";

    /// <summary>
    /// A setting that is null counts as a requirement not met.
    /// </summary>
    public override bool IsAvailable() => DailyRewardedAdsPopup.IsWorthOpening
        && Backend.Settings.GetSetting<DailyRewardTutorialSettings?>(nameof(DailyRewardTutorialSettings), Json.Read<DailyRewardTutorialSettings>, null)?.RequirementMet() == true;

    public override void Display() => Views.OpenModalOnClick(View);
}

public sealed class StoreOfferPopUp : ScriptablePopUp
{
    /// <summary>
    /// The setting is a switch for the whole popup. When it is off, the view isn't asked.
    /// </summary>
    public override bool IsAvailable() => Backend.Settings.IsOn("StoreOfferPopup") && StoreOfferPopUpView.IsAvailable();

    public override void Display() => Views.OpenViewOnClick(typeof(StoreOfferPopUpView));
}
