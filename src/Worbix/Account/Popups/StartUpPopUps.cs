using System.Globalization;
using Ads;
using Worbix.Events;
using Worbix.Services;
using Worbix.Shop;
using Worbix.Ui;
using Worbix.Wire;

namespace Worbix.Account;

public sealed class PausePermissionPopUp : IPopUp
{
    public bool IsAvailable() => GamePausePermissionManager.IsDue(afterAppIsSuspended: false);

    public void Display() => Locator.FindObjectOfTypeAll<GamePausePopupController>()?.Open();
}

public sealed class RateUsPopUp : IPopUp
{
    public bool IsAvailable() => IncentivisedRateUsPopupController.ShouldShowRateUs();

    public void Display() => IncentivisedRateUsPopupController.ShowRateUsPopup();
}

public sealed class RequestEmailPopup : IPopUp
{
    public bool IsAvailable() => Locator.FindReference<EmailRequesterManager>()?.ShouldShowTimedPopup() == true;

    public void Display()
    {
        Locator.LocateFirst(out InstantiatedViews views);
        views.OpenViewOnClick(typeof(RequestEmailViewController), RequestEmailPopupConfig.MainView);
    }
}

/// <summary>Explains tournaments, and makes up for what players once paid for. Beginners only get something.</summary>
public sealed class NewTournamentPopUp : IPopUp
{
    private const int LevelToExplain = 6;

    public bool IsAvailable() => CommerceMethodsExtended.Instance.IsEligibleForNewTournamentRewards()
        && CommerceMethodsExtended.Instance.HasProduct(TournamentInfoController.k_TournamentRewardsProductName)
        && !UserMethodsExtended.Instance.HasInventory(TournamentInfoController.k_TournamentRewardsProductName);

    public void Display()
    {
        if (WxCoreUserWrapper.Default.GetLevel() >= LevelToExplain)
        {
            Locator.FindReference<TournamentInfoController>()?.OpenView();
            return;
        }
        Locator.LocateFirst(out PurchaseAssistant assistant);
        assistant.AddPurchaseOrder(TournamentInfoController.k_TournamentRewardsProductName, PurchaseReason.NewTournamentPopup, Log, isLocalOnly: false).Purchase();
    }

    private static void Log(PurchaseResult result)
    {
        if (result == PurchaseResult.Success)
        {
            Debug.Log("The rewarded transition product has been skipped for this user");
        }
        else
        {
            Debug.LogError("New Tournament Rewards has not been successfully purchased for the new user");
        }
    }
}

/// <summary>Invites to the game's page in a social network, again every few days.</summary>
public sealed class FollowUsPopUp : IPopUp
{
    public bool IsAvailable() => FollowUsConfig.Current is { IsActive: true } config
        && WxCoreUserWrapper.Default.GetLevel() >= config.RequiredLevel
        && (!long.TryParse(Preferences.GetText(config.LocalKey), CultureInfo.InvariantCulture, out var shown)
            || (DateTime.UtcNow - DateTime.FromBinary(shown)).Days >= config.ShowEveryNumberOfDays);

    public void Display()
    {
        Locator.LocateFirst(out InstantiatedViews views);
        views.OpenViewOnClick(typeof(FollowUsView));
    }
}

public sealed class SoloAnnouncementPopUp : IPopUp
{
    public bool IsAvailable() => SoloAnnouncementView.IsAvailable();

    public void Display()
    {
        Locator.LocateFirst(out InstantiatedViews views);
        views.OpenViewOnClick(typeof(SoloAnnouncementView));
    }
}

/// <summary>Offers coins for a video to players who never paid.</summary>
public sealed class NonPayersCoinRewardPopUp : IPopUp
{
    public bool IsAvailable() => Locator.FindReference<NonPayersRewardedVideoCoinsController>()?.CanShowAds() == true
        && Locator.FindReference<NonPayersCoinsRewardsController>()!.IsAvailable();

    public void Display()
    {
        Locator.LocateFirst(out InstantiatedViews views);
        views.OpenModalOnClick(typeof(NonPayersRewardedAdsModal));
    }
}

/// <summary>Shows new players once what videos bring.</summary>
public sealed class DailyRewardTutorialPopUp : IPopUp
{
    public const string View = "DailyRewardTutorialPopup";

    public bool IsAvailable() => CommonMethodsExtended.Instance
        .GetSetting<DailyRewardTutorialSettings?>(nameof(DailyRewardTutorialSettings), Json.Read<DailyRewardTutorialSettings>, null)?.RequirementMet() == true;

    public void Display()
    {
        Locator.LocateFirst(out InstantiatedViews views);
        views.OpenModalOnClick(View);
    }
}

public sealed class StoreOfferPopUp : IPopUp
{
    public bool IsAvailable() => StoreOfferPopUpView.IsAvailable();

    public void Display()
    {
        Locator.LocateFirst(out InstantiatedViews views);
        views.OpenViewOnClick(typeof(StoreOfferPopUpView));
    }
}
