using System.Collections;
using Worbix.Account;
using Worbix.Ads.CrossPromo;
using Worbix.Events;
using Worbix.Shop;

namespace Worbix.Lobby;

/// <summary>The home screen: the player, the games, and buttons to all other screens. While shown, the home screen is updated regularly.</summary>
public sealed partial class MainViewController : ScreenBase
{
    private readonly ScriptablePopUpContainer _popUpContainer = new();
    private bool _gameListLoaded;
    private bool _hasGreeted;

    public void Open() => Navigation.SetViewControllerAsRoot(Controller);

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
        // Only the letter i has different capitals in different languages.
        : (text[0] == 'i' ? "i".InCapitals() : $"{char.ToUpperInvariant(text[0])}") + text[1..];

    public void RefreshGameList() => FetchGameLists().LogFailure();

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
        Controller.OnWillShow += OnWillShow;
        this.FollowChanges(UpdateTableView);
        Controller.OnShown += OnShow;
        RefreshFrequency.Repeat(Controller, RefreshGameLists);
        Controller.OnBackPressed += HandleAndroidBackButton;
        _tableView.CreatePullToRefreshCell();
        _tableView.PulledToRefresh += RefreshGameList;
        CrossPromoApi.OnCampaignsUpdated += ShowPromotion;
        Backend.Teams.Removed += TellRemoved;
    }

    protected override void OnDestroyed()
    {
        CrossPromoApi.OnCampaignsUpdated -= ShowPromotion;
        Backend.Teams.Removed -= TellRemoved;
    }

    private void OnWillShow()
    {
        ShowGames(isNew: true);
        _putOff.Clear();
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
        // A link that the player has opened is more urgent than the game's own messages.
        Visits.Follow();
        Run(CheckPopups());
    }

    /// <summary>Shows one message of the game after each start, or if the settings say so, after each return to this screen. Messages from customer support come first.</summary>
    private IEnumerator CheckPopups()
    {
        yield return Wait.Until(static () => ViewNavigationManager.Initialized);
        if (Locator.FindObjectOfTypeAll<CustomerSupportManager>() is { } support)
        {
            support.CheckForActions();
            support.OnHomeScreenLoaded();
            yield return Wait.While(() => support.HasPendingActions);
        }
        Navigation.WhenCalm(WhileHere(Greet));
    }

    private void Greet()
    {
        if (!_hasGreeted || Backend.Settings.IsOn("GreetOnEachVisit"))
        {
            _popUpContainer.DisplayCurrent();
            _hasGreeted = !Navigation.IsActiveView(Controller);
        }
    }

    // ---- keeping up to date

    private void RefreshGameLists()
    {
        Backend.Settings.TryRefreshData();
        FollowInvitation();
        RefreshGameList();
        // The balances may have changed: the server pays for levels, campaigns and leagues, and the player may have spent something on another
        // device.
        Backend.Commerce.RequestGetAllBalancesBatch().LogFailure();
        if (TeamPlayHelper.IsTeamPlayEnabledAndUnlocked())
        {
            FetchTeam().LogFailure();
        }
        if (Navigation.IsActiveView(Controller))
        {
            AchievementHelper.ShowAchievementDetailPopup(0);
        }
        foreach (var breadcrumb in Object.GetAllInChildren<FeatureBreadcrumb>())
        {
            breadcrumb.Refresh();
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
        await TeamViewController.ReadTeam();
        UpdateTableView();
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
        if (this.IsAlive())
        {
            SetTopbarProfile();
            SetChatNotificationTeamPlay();
            ShowGames();
        }
    }

    /// <summary>Updating the list can end an advertising campaign, which calls this method again. So the update waits for the next frame.</summary>
    private void ShowPromotion() => Invoke(UpdateTableView, 0);

    private void ShowGames(bool isNew = false)
    {
        _tableView.IsLoaded = _gameListLoaded;
        _tableView.SetupCellData(forceRefresh: isNew);
    }

    /// <summary>Hides the tabs of locked features, and shows how many messages of the team are unread.</summary>
    private void SetChatNotificationTeamPlay()
    {
        var isUnlocked = TeamPlayHelper.IsTeamPlayEnabledAndUnlocked();
        _teamPlayTab.SetActive(isUnlocked);
        _eventsTab.SetActive(TournamentHelper.IsTournamentAvailable());
        _chatNotificationTeamPlay.Count = isUnlocked ? TeamPlayHelper.GetNumberOfUnreadChatMessages(Backend.Teams.Team?.chatConversation) : 0;
    }

    private void TellRemoved(Team team, int bet)
    {
        if (Navigation.HasViewControllerInStack(Locator.Get<TeamViewController>().Controller))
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
            OnConfirm = Host.Current.Quit,
        });
    }
}
