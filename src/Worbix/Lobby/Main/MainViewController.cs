using System.Collections;
using Worbix.Account;
using Worbix.Ads.CrossPromo;
using Worbix.Events;
using Worbix.Shop;

namespace Worbix.Lobby;

/// <summary>The home screen: the player, the games, and the ways to everything else. While it is shown it keeps itself up to date.</summary>
public sealed partial class MainViewController : ScreenBase
{
    private static readonly RefreshFrequency RefreshFrequency = new();

    private readonly ScriptablePopUpContainer _popUpContainer = new();
    private RectViewController _viewController = null!;
    private bool _gameListLoaded;
    private bool _hasGreeted;
    private Routine? _refreshing;

    public void Open() => Navigation.SetViewControllerAsRoot(_viewController);

    /// <summary>Empties the list of games.</summary>
    public void Clear() => _tableView.ResetCellData();

    public void SetTopbarProfile()
    {
        if (Backend.Player.HasLocalUserData)
        {
            _avatarImage.SetAvatar(WxCoreUserWrapper.Default, 0, -1);
            _username.DoEmojiText(FirstCharToUpper(WxCoreUserWrapper.Default.GetUserNameStripped()));
        }
    }

    public static string FirstCharToUpper(string text) =>
        string.IsNullOrEmpty(text) ? throw new ArgumentException("input is null", nameof(text))
        // Only the i has another capital in another language.
        : (text[0] == 'i' ? "i".InCapitals() : $"{char.ToUpperInvariant(text[0])}") + text[1..];

    public void RefreshGameList() => FetchGameLists().LogFailure();

    /// <summary>The player has just got a game, which stands at the top, however far down he was.</summary>
    public void ShowNewGame()
    {
        UpdateTableView();
        _tableView.ShowTop();
    }

    // ---- the ways to other screens

    public void ShowNewGameView() => Locator.Get<NewGameController>().Open();

    public void ShowProfileView() => Locator.Get<ProfileControllerV2>().Open();

    public void ShowEventListView() => Views.OpenViewOnClick(typeof(EventListView));

    public void ShowShopView() => Views.OpenViewOnClick(typeof(ShopView));

    public void ShowSettingsView() => Locator.Get<SettingsMobileController>().Open();

    public void ShowTournamentView() => TournamentEntrance.Open(Tracking.TrackTournamentTabClick);

    public void ShowTeamPlayView()
    {
        if (TeamPlayHelper.IsTeamPlayEnabledAndUnlocked())
        {
            Tracking.TrackTeamPlayTabClick();
            TeamPlayEntrance.Open(
                !TeamPlayHelper.IsInTeam() ? MainTableViewContoller.CellKind.TeamPlayNoTeam
                : TeamPlayHelper.CanClaimReward() ? MainTableViewContoller.CellKind.TeamPlayClaimReward
                : MainTableViewContoller.CellKind.TeamPlayHasTeam);
        }
    }

    protected override void OnCreated()
    {
        _viewController = Controller;
        _viewController.OnWillShow += OnWillShow;
        this.FollowChanges(UpdateTableView);
        _viewController.OnShown += OnShow;
        _viewController.OnWillHide += OnWillHide;
        _viewController.OnBackPressed += HandleAndroidBackButton;
        _tableView.CreatePullToRefreshCell();
        _tableView.PulledToRefresh += RefreshGameList;
        CrossPromoApi.OnCampaignsUpdated += ShowPromotion;
        Backend.Teams.Removed += TellRemoved;
        Backend.Changed += EndTeamSearch;
    }

    protected override void OnDestroyed()
    {
        CrossPromoApi.OnCampaignsUpdated -= ShowPromotion;
        Backend.Teams.Removed -= TellRemoved;
        Backend.Changed -= EndTeamSearch;
    }

    private void OnWillShow()
    {
        ShowGames(isNew: true);
        _putOff.Clear();
        RefreshFrequency.Follow(Backend.Settings.MainRefreshTime);
        SetTopbarProfile();
        SetChatNotificationTeamPlay();
    }

    private void OnShow()
    {
        if (ServerState.News is { } news)
        {
            ServerState.News = null;
            RectViewController.ShowMessage(App.ProductName, news());
        }
        else if (Backend.Teams.TakeFormerTeam() is { } former)
        {
            RectViewController.ShowMessage(Localize("TEAM_MAIN_CELL_TITLE"), TeamPlayHelper.DescribeRemoval(former, bet: 0));
        }
        // What the player has asked for comes before what the game wants to say.
        Visits.Follow();
        _refreshing?.Stop();
        _refreshing = Run(RefreshGameLists());
        Run(CheckPopups());
    }

    private void OnWillHide() => _refreshing?.Stop();

    /// <summary>What the game wants to say at its start waits for the screen, and for customer support. One thing a start is enough.</summary>
    private IEnumerator CheckPopups()
    {
        yield return Wait.Until(static () => ViewNavigationManager.Initialized);
        if (Locator.FindObjectOfTypeAll<CustomerSupportManager>() is { } support)
        {
            support.CheckForActions();
            support.OnHomeScreenLoaded();
            yield return Wait.While(() => support.HasPendingActions);
        }
        Navigation.WhenCalm(Greet);
    }

    private void Greet()
    {
        if (!_hasGreeted && Navigation.IsActiveView(_viewController))
        {
            _popUpContainer.DisplayCurrent();
            _hasGreeted = !Navigation.IsActiveView(_viewController);
        }
    }

    // ---- keeping up to date

    private IEnumerator RefreshGameLists()
    {
        while (true)
        {
            Backend.Settings.TryRefreshData();
            FollowInvitation();
            RefreshGameList();
            // The server pays for levels, campaigns and leagues by itself, and the player may spend on another device.
            Backend.Commerce.RequestGetAllBalancesBatch().LogFailure();
            if (TeamPlayHelper.IsTeamPlayEnabledAndUnlocked() && TeamPlayHelper.IsInTeam())
            {
                FetchTeam().LogFailure();
            }
            if (Navigation.IsActiveView(_viewController))
            {
                AchievementHelper.ShowAchievementDetailPopup(0);
            }
            foreach (var breadcrumb in Object.GetAllInChildren<FeatureBreadcrumb>())
            {
                breadcrumb.Refresh();
            }
            yield return Wait.Seconds(RefreshFrequency.Seconds);
        }
    }

    private async Task FetchGameLists()
    {
        try
        {
            OnGameListRefreshed(await Backend.Games.GetAllGameLists());
        }
        finally
        {
            _tableView.EndRefresh();
        }
    }

    private async Task FetchTeam()
    {
        var team = await Backend.Teams.ReadMyTeam();
        UpdateTableView();
        // By now the player may have left it.
        if (team is { leagueId: not -1 } && TeamPlayHelper.IsTeamFetched())
        {
            await Backend.Teams.ReadMyLeague();
            UpdateTableView();
        }
    }

    private void OnGameListRefreshed(GameLists lists)
    {
        if (Locator.LocateFirst(typeof(FinishedGamesPersistenceTracker)) is FinishedGamesPersistenceTracker tracker)
        {
            lists.FinishedGames.ForEach(tracker.TrackGame);
        }
        _gameListLoaded = true;
        UpdateTableView();
        ShowGameInvitePopup(Backend.Games.GetAllGameListsFromCache().Invites);
    }

    private void UpdateTableView()
    {
        if (!this.IsAlive())
        {
            return;
        }
        if (Host.Current.Pointer.IsDown)
        {
            // The card under it would be gone before it is let go.
            Invoke(UpdateTableView, 0.1f);
            return;
        }
        SetTopbarProfile();
        SetChatNotificationTeamPlay();
        ShowGames();
    }

    /// <summary>The list itself may have found out, while it was being built, that a campaign is over.</summary>
    private void ShowPromotion() => Invoke(UpdateTableView, 0);

    private void ShowGames(bool isNew = false)
    {
        _tableView.IsLoaded = _gameListLoaded;
        _tableView.SetupCellData(forceRefresh: isNew);
    }

    /// <summary>Nobody can press what he hasn't unlocked yet.</summary>
    private void SetChatNotificationTeamPlay()
    {
        var isUnlocked = TeamPlayHelper.IsTeamPlayEnabledAndUnlocked();
        _teamPlayTab.SetActive(isUnlocked);
        _eventsTab.SetActive(TournamentHelper.IsTournamentAvailable());
        _chatNotificationTeamPlay.Count = isUnlocked ? TeamPlayHelper.GetNumberOfUnreadChatMessages(Backend.Teams.Team?.chatConversation) : 0;
    }

    /// <summary>Who has found a team on another device would leave it with the next one.</summary>
    private void EndTeamSearch()
    {
        var views = Navigation.ViewControllerStack;
        if (TeamPlayHelper.IsInTeam()
            && (views.Contains(Locator.Get<TeamTutorialController>().Controller) || views.Contains(Locator.Get<TeamJoinViewController>().Controller)))
        {
            Navigation.PopToRoot();
        }
    }

    private void TellRemoved(Team team, int bet)
    {
        // Whatever he does for a team that isn't his any more has no point, except to end a game.
        var views = Navigation.ViewControllerStack;
        if (views.Contains(Locator.Get<TeamViewController>().Controller) && !views.Contains(Locator.Get<TeamGameSummaryController>().Controller))
        {
            Navigation.PopToRoot();
        }
        RectViewController.ShowMessage(Localize("TEAM_MAIN_CELL_TITLE"), TeamPlayHelper.DescribeRemoval(team.name!, bet));
    }

    // ---- leaving

    private void HandleAndroidBackButton()
    {
        if (Backend.Settings.GetSetting("BackButtonDialogEnabled", static text => (int?)int.Parse(text), 1) != 1)
        {
            Host.Current.Quit();
            return;
        }
        RectViewController.ShowPopup(new MessageChoiceAlertData
        {
            IsWarning = true,
            titleText = Localize("QUIT_APPLICATION_TITLE"),
            bodyText = Localize("QUIT_APPLICATION_DESCRIPTION"),
            confirmButtonText = Localize("QUIT_APPLICATION_EXIT_BUTTON"),
            cancelButtonText = Localize("Cancel"),
            OnConfirm = Host.Current.Quit,
        });
    }
}
