using Worbix.Account;
using Worbix.Ads;
using Worbix.Ads.CrossPromo;
using Worbix.Events;
using Worbix.Help;
using Worbix.Lobby;
using Worbix.Round;
using Worbix.Shop;

namespace Worbix.Scenes;

/// <summary>The game itself, from the player's login to the logout.</summary>
public static class MainScene
{
    public const string Name = "MainScene";

    public static void Build(Scene scene)
    {
        LocalizationManager.Init();
        scene.Add(new Layer().With(Stage(), new ForceUpdate(), new Curtain()));
    }

    internal static Component Stage()
    {
        var header = new WorbixHeaderController();
        var stage = new Stage(GameViews.Main, header);
        Backstage.Serve(stage.Object, ModalNavigationController.OfferMore, WorbixIAPManager.Pay, TellOfPurchase);
        if (Locator.FindReference<AdsManager>() is null)
        {
            // Tests and tools open this scene without the login, which otherwise adds the AdsManager.
            stage.Object.Add<AdsManager>();
        }
        if (TovCenter.Instance is not null)
        {
            stage.Object.Add<TermsOfService>();
            stage.Object.Add<PrivacyPopUp>();
        }
        stage.Object.Add<WorbixIAPManager>();
        stage.Object.Add<RoundKeeper>();
        stage.Object.Add<Timers>();
        stage.Object.Add<RewardedChipsController>();
        stage.Object.Add<RewardedVideoChipsController>();
        stage.Object.Add<NonPayersCoinsRewardsController>();
        stage.Object.Add<NonPayersRewardedVideoCoinsController>();
        stage.Object.Add(new TieredBoosterManager { m_Migrate = true });
        stage.Object.Add<EmailRequesterManager>();
        stage.Object.Add<EndedSession>();
        stage.Object.Add<ExperienceManager>();
        stage.Object.Add<LevelExperienceAdjuster>();
        stage.Object.Add<CustomerSupportManager>();
        stage.Object.Add<PocoLocator>();
        stage.Object.Add<CampaignManager>();
        stage.Object.Add<SoloBotUtilInitialiser>();
        stage.Object.Add<CrossPromoInitializer>();
        stage.Object.Add<LocalNotifications>();
        stage.Object.Add(new ModalNavigationController { modalCanvas = stage.Popups.Object });
        // The navigation has an object of its own, because it ends at the logout, before the scene does.
        var navigation = new ViewNavigationManager
        {
            rootViewController = stage.Root,
            m_headerController = header,
            CoverTakesBackKey = CloseCover,
            HasCover = IsCovered,
            Welcome = Welcome,
        };
        navigation.Object.Add<InterstitialLock>();
        return stage.With(navigation);
    }

    private static void Welcome()
    {
        if (ServerChoice.EarlierName is not null)
        {
            Locator.FindReference<TutorialController>()?.ShowChangeNamePopup();
        }
        else
        {
            Locator.FindReference<TutorialController>()?.OpenView(true);
        }
    }

    /// <summary>
    /// Shows the player how a purchase has ended. The message comes at once if they are waiting in a popup of the shop. Otherwise it waits until it
    /// doesn't disturb them.
    /// </summary>
    private static void TellOfPurchase(PurchaseNews news, Func<bool> isStillTrue)
    {
        if (Locator.FindReference<ModalNavigationController>()?.IsShowingPopup() == true)
        {
            Tell();
        }
        else
        {
            ViewNavigationManager.InTurn(Tell);
        }

        void Tell()
        {
            var (title, body) = news switch
            {
                // If the game can't write to its folder, the message must not say that the purchase or reward is saved.
                PurchaseNews.IsSaved or PurchaseNews.RewardIsSaved when ServerState.Trouble is "SERVER_DATA_UNUSABLE" || !Backend.Commerce.LedgerEntries.Save() =>
                    (App.ProductName, "SERVER_DATA_UNUSABLE"),
                PurchaseNews.IsSaved => ("Connection error", "PURCHASE_PENDING"),
                PurchaseNews.RewardIsSaved => ("Connection error", "REWARD_PENDING"),
                _ => ("TEAM_REQUEST_REFUSED", "PURCHASE_REFUSED"),
            };
            if (isStillTrue())
            {
                RectViewController.ShowMessage(Localize(title), Localize(body));
            }
        }
    }

    /// <summary>Closes anything that covers the screens: help, an advertisement for another game, or a popup of the shop.</summary>
    internal static bool CloseCover()
    {
        if (TovCenter.IsOpen)
        {
            return true;
        }
        if (Locator.FindReference<CrossPromoApi>() is { IsShowing: true } promotion)
        {
            promotion.Dismiss();
            return true;
        }
        if (AlertViewManager.Instance is { IsShowingAlert: true }
            || Locator.FindReference<ModalNavigationController>() is not { } popups || !popups.IsShowingPopup())
        {
            return false;
        }
        popups.Pop();
        return true;
    }

    private static bool IsCovered() =>
        TovCenter.IsOpen
        || Locator.FindReference<CrossPromoApi>() is { IsShowing: true }
        || Locator.FindReference<ModalNavigationController>()?.IsShowingPopup() == true;
}
