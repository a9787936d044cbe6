using Worbix.Account;
using Worbix.Events;
using Worbix.Round;

namespace Worbix.Lobby;

/// <summary>The list on the home screen. It shows the player's games, and between them the ways to start another game.</summary>
public sealed partial class MainTableViewContoller : ScreenBase
{
    private readonly List<MainViewCellDescription> _cells = [];
    private readonly List<Game> _yourTurnGames = [];
    private readonly List<Game> _waitingGames = [];
    private readonly List<Game> _pendingInvites = [];

    /// <summary>The games that waited for the player's move before the update. Other games that wait now are marked as new.</summary>
    private readonly List<Game> _preRefreshYourTurnGames = [];

    /// <summary>True if the player's games were known before the update. If they weren't, no game is marked as new.</summary>
    private bool _hadList;

    static MainTableViewContoller() => Host.Resetting += static () => WaitingForRandomOpponent = false;

    public static bool WaitingForRandomOpponent { get; set; }

    /// <summary>After this many hours without a move a game is about to be lost.</summary>
    public static int LastCallHourThreshold => Backend.Settings.GetSetting("ClassicGameLastCallHour", int.Parse, 0);

    private CampaignManager CampaignManager => field ??= Locator.Get<CampaignManager>();

    /// <param name="forceRefresh">If true, all rows are made again, not only those that have changed.</param>
    public void SetupCellData(bool forceRefresh)
    {
        var places = GetPlaces();
        if (forceRefresh)
        {
            RemoveRows(0);
        }
        ShowRows();
        MoveRowsFrom(places);
    }

    private void ShowRows()
    {
        _rows = 0;
        // The way home comes first, so that it is there even if a friend's server has sent games that can't be shown.
        AddVisits();
        ForgetGames();
        var lists = Backend.Games.GetAllGameListsFromCache();
        // When an opponent accepts at once, the game has begun, but is still listed among the requests.
        var begun = lists.Requests.Where(static request => request is { ParsedState: GameState.RUNNING, rounds.Count: > 0 });
        SeparateActiveGames([.. begun.Concat(lists.Games).DistinctBy(static game => game.id)]);
        SeparateInvites(lists.Requests);
        SetupCellList(lists.FinishedGames);
        RemoveRows(_rows);
        SetCellBackgrounds();
        _hadList = IsLoaded || _waitingGames.Count > 0;
    }

    public void ResetCellData()
    {
        ForgetGames();
        RemoveRows(0);
    }

    private void ForgetGames()
    {
        _preRefreshYourTurnGames.Clear();
        _preRefreshYourTurnGames.AddRange(_yourTurnGames);
        _yourTurnGames.Clear();
        _waitingGames.Clear();
        _pendingInvites.Clear();
        WaitingForRandomOpponent = false;
    }

    public List<Game> GetPendingInvites() => _pendingInvites;

    public void OnCellClick(CellKind kind, Game? game)
    {
        switch (kind)
        {
            case CellKind.PendingInvitation:
                Locator.Get<InvitedListController>().Open();
                break;
            case CellKind.ChallengeRandomOpponent:
                ChallengeRandomOpponent();
                break;
            case CellKind.TournamentPending or CellKind.TournamentActive or CellKind.TournamentFinished:
                TournamentEntrance.Open(Tracking.TrackTournamentGameModeClick);
                break;
            case CellKind.TeamPlayNoTeam or CellKind.TeamPlayHasTeam or CellKind.TeamPlayActiveGame or CellKind.TeamPlayClaimReward:
                Tracking.TrackTeamPlayMainViewCellClick();
                TeamPlayEntrance.Open(kind);
                break;
            case CellKind.Event:
                Views.OpenViewOnClick(typeof(EventListView));
                break;
            case CellKind.DUV:
                Views.OpenModalOnClick(typeof(DUVInfoView));
                break;
            case var _ when game is not null:
                game.IsNew = false;
                YourTurnMarks.Write(_yourTurnGames);
                Locator.Get<ClassicGameSummaryController>().Open(game);
                break;
        }
    }

    public void OnClearAllGamesClicked() => RectViewController.ShowPopup(new MessageChoiceAlertData
    {
        IsWarning = true,
        titleText = Localize("Remove completed games?"),
        bodyText = Localize("Are you sure you want to remove all completed games?"),
        confirmButtonText = Localize("Remove"),
        OnConfirm = () =>
        {
            Backend.States.UpdateProgress(static progress => progress.GamesCleared = CommonHelper.GetCurrentServerTime());
            SetupCellData(false);
        },
    });

    protected override void OnCreated() =>
        _crossPromotion.Init(Backend.Settings.GetSetting("CrossPromotionSetting_V2", static text => text, ""));

    private void ChallengeRandomOpponent()
    {
        if (NewMatchmakingFailSafeSetting.Current.UseNewMatchmaking)
        {
            Views.OpenViewOnClick(typeof(GameBoardTransitionView));
        }
        else
        {
            FindRandomOpponent().LogFailure();
            // After this delay, the search for an opponent is stored as a game, so the list can show the search.
            Invoke(() => SetupCellData(false), 0.2f);
        }
    }

    /// <summary>Reads the games after the request, because the server may have found an opponent at once.</summary>
    private static async Task FindRandomOpponent()
    {
        await Backend.Games.RequestRandomOpponent(FilePersistantManager.GetCurrentLanguage());
        Locator.Get<MainViewController>().RefreshGameList();
    }

    // ---- sorting the games

    private void SeparateActiveGames(List<Game> activeGames)
    {
        if (_preRefreshYourTurnGames.Count == 0)
        {
            RestoreMarks(activeGames);
        }
        foreach (var game in activeGames.Where(game => !IsBotGame(game)))
        {
            if (game.CurrentRound.WaitingForOpponent)
            {
                _waitingGames.Add(game);
                continue;
            }
            if (_hadList || _preRefreshYourTurnGames.Count > 0)
            {
                var before = _preRefreshYourTurnGames.Find(other => other.id == game.id);
                game.IsNew |= before is null || before.IsNew || before.round != game.round;
            }
            _yourTurnGames.Add(game);
        }
        if (_yourTurnGames.Count != _preRefreshYourTurnGames.Count || _yourTurnGames.Except(_preRefreshYourTurnGames).Any())
        {
            YourTurnMarks.Write(_yourTurnGames);
        }
    }

    /// <summary>Games of a campaign aren't in the list, because the campaign's card shows them.</summary>
    private bool IsBotGame(Game game) => CampaignManager.IsBotGame(game.Opponent?.userId ?? 0);

    /// <summary>After a restart, games that were marked as new before are marked again.</summary>
    private void RestoreMarks(List<Game> activeGames)
    {
        foreach (var mark in YourTurnMarks.Read())
        {
            // The id was stored as a float, so the game's id is compared as a float, too.
            if (activeGames.Find(game => game.id == mark.X) is not { } game)
            {
                continue;
            }
            if ((int)mark.Y > game.round && game.CurrentRound.BothDone)
            {
                game.round = (int)mark.Y;
            }
            game.IsNew = mark.Z != 0;
            _preRefreshYourTurnGames.Add(game);
        }
    }

    private void SeparateInvites(List<Game> requests)
    {
        WaitingForRandomOpponent = requests.Exists(static request => request.Opponent?.userId == -1);
        _pendingInvites.AddRange(requests.FindAll(IsPendingInvite));
    }

    /// <summary>True if the player has invited somebody to a game, and that person hasn't answered yet.</summary>
    internal static bool IsPendingInvite(Game request) =>
        request.Opponent?.userId != -1 && request.type != TeamPlayHelper.TeamInviteType && request.ParsedState == GameState.REQUEST;
}
