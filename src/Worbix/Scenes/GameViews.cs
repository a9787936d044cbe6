/*
 * Lists the views that the navigation can open, each as a ViewData with a function that creates
 * the view and the settings for showing it. Building the lists creates no view; that happens when
 * the function is called. Screen and Modal make the basic entry, and "with" then returns a copy
 * with the changed settings, which is what the list holds. One type can be listed several times,
 * as DailyRewardedAdsPopup is, and then the Name tells its entries apart. A view that needs
 * properties set at creation gets a function of its own, like the team play version of
 * BoostersTutorialPopup.
 */
using Worbix.Account;
using Worbix.Ads;
using Worbix.Ads.CrossPromo;
using Worbix.Events;
using Worbix.Lobby;
using Worbix.Round;
using Worbix.Shop;
using static Worbix.Ui.HeaderButtonOption;

namespace Worbix.Scenes;

/// <summary>All screens and popups of the game, with their settings for the navigation.</summary>
internal static class GameViews
{
    /// <summary>The screens before the game opens, such as the login.</summary>
    public static IReadOnlyList<ViewData> Intro { get; } =
    [
        Screen<BootManager>(),
        Screen<LoginViewController>() with { ClosesWithBack = false, OnlyFades = true },
    ];

    /// <summary>The screens and popups of the game itself. The first one is shown when the game opens.</summary>
    public static IReadOnlyList<ViewData> Main { get; } =
    [
        // ---- choosing what to play
        Screen<MainViewController>() with { ClosesWithBack = false },
        Screen<NewGameController>("NEW_GAME", Back),
        Screen<FriendsViewController>("NEW_GAME_FRIENDS", Back),
        Screen<InvitedListController>("Pending game invitations", Back),
        Screen<LanguagePickerViewController>("Select board language", Back),

        Screen<GameBoardTransitionView>() with { Moment = Moment.Round, HidesHeader = true, IsKept = false, ClosesWithBack = false },

        // ---- playing
        // Going back to a round would start another round, so its screen isn't kept.
        Screen<GameController>() with { Moment = Moment.Round, HidesHeader = true, IsKept = false, ClosesWithBack = false },
        Modal<GameOverController>() with { Moment = Moment.Round, IsKept = false, ClosesWithBack = false },
        Modal<TournamentExtraTimePopup>() with { Moment = Moment.Round, HidesBanner = true, IsKept = false, ClosesWithBack = false },
        Modal<BoostersTutorialPopup>() with { Name = BoostersTutorialPopup.Tournament },
        new(static () => new BoostersTutorialPopup { isTeamPlayBoosterView = true }) { IsModal = true, Name = BoostersTutorialPopup.TeamPlay },
        Screen<ClassicGameSummaryController>("", Back) with { Banner = AdPlacement.gamesummary },
        Screen<ReplayController>("", Back, Time),
        Screen<StatsController>("TOURNAMENT_ROUND_SUMMARY_TITLE", Back) with { ShowsAdOnBack = true },

        Screen<EventEntranceInfo>() with { HidesHeader = true, IsKept = false, ClosesWithBack = false },

        // ---- campaigns
        Screen<CampaignWeekView>("", Back),
        Screen<CampaignView>("", Back, CampaignShare),
        Screen<CampaignGameSummaryController>("", Back, CampaignShare) with { Name = nameof(CampaignGameSummaryController) },
        Modal<CampaignWonLosePopup>() with { Moment = Moment.Celebration, ClosesWithBack = false },
        Modal<CampaignChapterUnlockedPopup>() with { HidesBanner = true, IsKept = false },
        Modal<CampaignSpecialOfferPopup>() with { HidesBanner = true },
        Modal<CampaignStartedPopup>() with { IsKept = false },
        Modal<CampaignAnnouncePopup>() with { HidesBanner = true, IsKept = false },
        Modal<ChristmasCampaignAnnouncePopup>() with { HidesBanner = true, IsKept = false },

        // ---- tournaments
        Screen<TournamentOverviewControllerV2>("TOURNAMENT_MENU_CELL_TITLE", Back),
        Screen<TournamentBoosterController>("TOURNAMENT_MENU_CELL_TITLE", Back),
        Screen<TournamentAllDivisionsController>("TOURNAMENT_DIVISIONS", Back),
        Screen<TournamentAllRewardsController>("TOURNAMENT_ALL_REWARDS", Back),
        Screen<TournamentRewardControllerV2>() with { Moment = Moment.Celebration, HidesHeader = true, IsKept = false, ClosesWithBack = false },
        Screen<TournamentInfoController>() with { Moment = Moment.Celebration, HidesBanner = true, HidesHeader = true, IsKept = false, ClosesWithBack = false },
        Screen<TournamentInfoSettingsController>("FEATURE_Tournaments", Back),
        Screen<TournamentOverviewController>("TOURNAMENT_MENU_CELL_TITLE", Back) with { Name = nameof(TournamentOverviewController) },
        Screen<TournamentRewardController>("TOURNAMENT_MENU_CELL_TITLE", Back) with { Name = nameof(TournamentRewardController) },
        Screen<TournamentTopListController>("TOURNAMENT_MENU_CELL_TITLE", Back) with { Name = nameof(TournamentTopListController) },
        Modal<TournamentsMoreInfoPopup>() with { Name = nameof(TournamentsMoreInfoPopup) },
        Modal<AboutBoostersPopup>() with { Name = nameof(AboutBoostersPopup) },

        // ---- tutorial, profile and settings
        Screen<TutorialController>() with { HidesBanner = true, HidesHeader = true },
        Modal<ChangeNamePopupController>() with { HidesBanner = true, ClosesWithBack = false },
        Modal<NewChallengePopupController>() with { HidesBanner = true, ClosesWithBack = false },
        Screen<LevelUpController>() with { Moment = Moment.Celebration, HidesHeader = true, IsKept = false, ClosesWithBack = false },
        Screen<ProfileControllerV2>("PROFILE_TITLE", Back),
        Screen<ProfileController>("PROFILE_TITLE", Back) with { Name = nameof(ProfileController) },
        Screen<PlayerDetailControllerV2>("PLAYER_TITLE", Back),
        Screen<PlayerDetailController>("PLAYER_TITLE", Back),
        Screen<PlayerStatsController>("LEVELS_TITLE", Back),
        Screen<GameStatisticsController>("STATS_LABEL_PREVIOUS_OPPONENTS", Back),
        Screen<BlockedUserListController>("SETTINGS_BLOCKED_USERS", Back) with { Name = BlockedUserListController.ViewName },
        Screen<SelectAvatarController>("AVATARS_TITLE", Back) with { Name = SelectAvatarController.ViewName },
        Screen<SettingsMobileController>("Settings", Back),
        Screen<SettingsAccountController>("SETTINGS_ACCOUNT", Back) with { Name = SettingsMobileController.AccountView, ClosesWithBack = false },
        Screen<AboutController>("SETTINGS_ABOUT", Back) with { Name = SettingsMobileController.AboutView },
        Screen<BadgeView>("STATS_LABEL_BADGES", Back) with { Name = nameof(BadgeView) },

        // ---- teams
        Screen<TeamViewController>("TEAM_MAIN_CELL_TITLE", Back, Settings),
        Screen<TeamSettingsController>("TEAM_SETTINGS_TITLE", Back),
        Screen<TeamCreateViewController>("", Back) with { ClosesWithBack = false },
        Screen<TeamSelectShirtController>("TEAM_CREATE_SHIRT_TITLE", Back),
        Screen<TeamStaticTutorialViewController>("TEAM_TUTORIAL_TITLE", Back),
        Screen<TeamTutorialController>("TEAM_MAIN_CELL_TITLE", Back),
        Screen<TeamJoinViewController>("TEAM_JOIN_TITLE", Back),
        Screen<ChooseOpponentController>("TEAMPLAY_CHOOSE_OPPONENT_TITLE", Back) with { IsKept = false },
        Screen<TeamGameSummaryController>("", Back) with { ClosesWithBack = false },
        Screen<TeamInviteController>("TEAM_INVITE_SCREEN_TITLE", Back),
        Screen<TeamInviteFriendsController>("", Back),
        Modal<TeamInfoViewController>() with { ClosesWithBack = false },
        Modal<TeamMemberInfoController>(),
        Modal<TeamPromoteDemotePopup>(),
        Modal<TeamGameWonPopup>() with { Moment = Moment.Celebration, ClosesWithBack = false },
        Screen<TeamRewardPopup>() with { Moment = Moment.Celebration, HidesHeader = true, IsKept = false, ClosesWithBack = false },

        // ---- events, shop and rewards
        Screen<EventListView>("FEATURE_EVENTS_NAME", Back),
        Screen<EventView>("", Back),
        Screen<EventRewardView>() with { Moment = Moment.Celebration, IsKept = false, ClosesWithBack = false },
        Screen<RewardView>() with { Moment = Moment.Celebration, IsKept = false, ClosesWithBack = false },
        Modal<SoloAnnouncementView>() with { HidesBanner = true },
        Screen<ShopView>("SHOP", Back),
        Modal<StoreOfferPopUpView>() with { HidesBanner = true, IsKept = false },
        Screen<WallpaperViewController>("FEATURE_Wallpapers", Back),
        Modal<DUVInfoView>() with { HidesBanner = true },
        Modal<DailyRewardedAdsPopup>() with { Name = nameof(DailyRewardedAdsPopup) },
        Modal<DailyRewardedAdsPopup>() with { Name = "WatchRewardedAdPopup" },
        Modal<DailyRewardedAdsPopup>() with { Name = DailyRewardTutorialPopUp.View },
        Modal<DailyRewardedAdsPopupChips>() with { Name = ClaimRewardedChipsButtonController.Popup },
        Modal<NonPayersRewardedAdsModal>() with { ClosesWithBack = false },

        Screen<ChatController>("", Back),

        // ---- other popups
        Modal<AchievementDetailsController>() with { Moment = Moment.Celebration },
        Modal<LevelRestoredPopupController>() with { Moment = Moment.Celebration },
        Modal<GamePausePopupController>(),
        Modal<RateUsController>(),
        Modal<FollowUsView>() with { HidesBanner = true },
        Modal<RequestEmailViewController>() with { HidesBanner = true, ClosesWithBack = false },
        Modal<RequestEmailThanks>() with { ClosesWithBack = false },
        Modal<InfoPopupController>(),
        Modal<CrossPromotionPopup>() with { Name = nameof(CrossPromotionPopup) },
    ];

    /// <summary>
    /// Makes the entry for a full screen. Each call of the stored function creates a new view, so
    /// the type needs a constructor without parameters and can't leave required properties to be
    /// set by the caller. The title may be a translation key, a plain text or empty, and the
    /// buttons keep the order in which they are given: ("", Back, Time) gives an empty title with
    /// Back before Time. Without buttons the array is empty, not null. Settings not named here keep
    /// the defaults of ViewData until an entry changes them using "with".
    /// </summary>
    private static ViewData Screen<T>(string title = "", params HeaderButtonOption[] buttons) where T : Component, new() =>
        new(static () => new T()) { Title = title, Buttons = buttons };

    /// <summary>
    /// Makes the entry for a popup in the same way, but marks it as modal and takes no title or
    /// buttons, so these keep the defaults of ViewData. An entry for StoreOfferPopUpView, for
    /// example, starts with only IsModal set, and its "with" then adds HidesBanner = true and
    /// IsKept = false while IsModal stays true. An entry that is written without this method has to
    /// set IsModal itself.
    /// </summary>
    private static ViewData Modal<T>() where T : Component, new() => new(static () => new T()) { IsModal = true };
}
