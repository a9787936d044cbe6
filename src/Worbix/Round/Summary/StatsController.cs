/*
 * Runs the summary screen of a round. OpenView picks the game and the round and pushes the screen.
 * On each showing, OnWillShow calls ShowRound to fill the panels, the board and the word list, and
 * then Select to choose the tab. While the opponent in a server game hasn't finished,
 * LookForOpponent keeps fetching the game, and ShowRound runs again when there is news. The steps
 * share _game, _gameRound, _hasOpponent and the GameResultData instance.
 */
using System.Collections;
using Worbix.Account;
using Worbix.Client.Rooms;
using Worbix.Lobby;
using Worbix.Words;
using static Worbix.Round.AbstractGameController;

namespace Worbix.Round;

/// <summary>Shows the words and points of a round, right after the round or later.</summary>
public sealed partial class StatsController : ScreenBase
{
    private readonly Solver _solver = new();
    private Game _game = null!;
    private GameRound _gameRound = null!;
    private RoundRecord? _reported;
    private SimpleBlackList? _simpleBlackList;
    private ReplayController? _replayController;
    private int _botScore;
    /// <summary>
    /// Cleared by UseBoard and set again when an opponent or a bot is shown. Select reads it, so it
    /// has to be right before Select runs.
    /// </summary>
    private bool _hasOpponent;

    private static GameResultData Result => GameResultData.Instance!;

    /// <summary>
    /// Shows a round from the latest copy of the game, which may already contain the opponent's result. If this copy doesn't have the player's own
    /// result yet, <paramref name="gameRound"/> is shown.
    /// </summary>
    public void OpenView(Game game, GameRound gameRound)
    {
        // The cache is asked only if the current team game has another id. A missing game, round
        // list or entry, or a round that the player hasn't done in that copy, leads back to the
        // arguments. Both fields change together, so that the round belongs to the game.
        var latest = Backend.Teams.TeamGame is { } ofTeam && ofTeam.id == game.id ? ofTeam : Backend.Games.GetGameFromCache(game.id);
        (_game, _gameRound) = latest?.rounds?.ElementAtOrDefault(gameRound.round) is { MeDone: true } told ? (latest, told) : (game, gameRound);
        // The tutorial compares with this copy, in ShowRound and in EndTutorial. It is 0 without
        // bot progress.
        _botScore = Result.botProgress?.BotScore ?? 0;
        Navigation.Push(Controller);
    }

    public void SetTournamentStats(TournamentHelper.ClimbingState state, List<TournamentParticipant> participants) =>
        _tournamentData.SetTournamentData(state, participants);

    public void SelectFoundWords() => Select(allWords: false);

    public void SelectAllWords() => Select(allWords: true);

    /// <summary>For developers: repeats the animation of an event's standings.</summary>
    public void StartTestAnimations() => _eventStatsView.StartAnimations();

    public void OnReplayPressed() => _replayController?.Open(_gameRound);

    protected override void OnCreated()
    {
        _simpleBlackList = Locator.FindReference<SimpleBlackList>();
        _replayController = Locator.FindReference<ReplayController>();
        Controller.OnWillShow += OnWillShow;
        Controller.OnShown += OnShown;
        RefreshFrequency.Repeat(Controller, LookForOpponent);
        Controller.OnHidden += () =>
        {
            // Forgets the event's data when the player can't come back to this screen.
            if (!Navigation.ViewControllerStack.Contains(Controller))
            {
                ActiveEventRoom.Flush();
            }
        };
    }

    protected override void OnEnabled()
    {
        if (isTournamentMode)
        {
            Run(ClimbWhenSeen(_tournamentData.StartAnimations));
        }
        else if (IsEventMode && ActiveEventRoom.EventConfig is not { Mode: Mode.SoloMode })
        {
            Run(ClimbWhenSeen(_eventStatsView.StartAnimations));
        }
    }

    /// <summary>Waits until the player has closed the popups of new achievements, which cover the standings.</summary>
    private IEnumerator ClimbWhenSeen(Action climb)
    {
        while (Backend.Achievements.NewlyCompletedAchievements.Count > 0)
        {
            yield return null;
        }
        climb();
    }

    private void OnWillShow()
    {
        ShowRound();
        // Comes after ShowRound, because it reads _hasOpponent and the word lists that
        // GenerateData has just built.
        Select(allWords: false);
    }

    /// <summary>
    /// Resets the optional parts first, so that a second run keeps nothing from the last one. It
    /// doesn't choose a tab or reload the list; the caller does that afterwards.
    /// </summary>
    private void ShowRound()
    {
        Controller.HeaderTitle = "TOURNAMENT_ROUND_SUMMARY_TITLE";
        _tournamentData.SetActive(isTournamentMode);
        _eventStatsView.SetActive(false);
        _resultsContainer.SetActive(false);
        _mySide.SetActive(!isTournamentMode);
        if (currentGameMode.Kind.HasServerGame)
        {
            ShowRecordedRound();
        }
        else
        {
            ShowPlayedRound();
        }
        if (IsEventMode && ActiveEventRoom.EventConfig is { } data)
        {
            ShowEvent(data);
        }
        else if (isTutorialMode)
        {
            _mySide.SetSoloScore(Result.totalScore);
            ShowOpponent().SetSoloScore(_botScore);
            Compare(Result.totalScore, _botScore);
        }
        Arrange(OrientationHelper.IsLandscape);
        _tableViewController.GenerateData();
        // GenerateData has now scored the moves of both players, so their sums decide who leads.
        // With 120 points against 95, the player's Lead is positive and the opponent's negative; a
        // tie gives 0 to both.
        if (_tableViewController.OpponentPicture is not null)
        {
            Compare(Points(_tableViewController.myMoves), Points(_tableViewController.opponentMoves));
        }
        _boardMiniController.SetTinyBoardButtonData();
        // Counted after GenerateData, which adds words that the player has found but the solver
        // left out.
        AllWordsTitle = Localize("All words (X)", Result.listAllMoves.Count);
        _replayButton.SetActive(currentGameMode.Kind.HasServerGame && _game.Opponent?.userId > 0);
    }

    private void ShowPlayedRound()
    {
        UseBoard(Result.board!);
        ShowPlayer().SetPracticeModeScore(Result);
    }

    /// <summary>Shows a round of a game on the server. The round may be an old one, so its board is built and solved again.</summary>
    private void ShowRecordedRound()
    {
        Controller.HeaderTitle = Localize("Round X", _gameRound.round + 1);
        var board = new Board();
        var record = _gameRound.board!;
        // This board has the player's bonus. GenerateData derives the opponent's board from it
        // with OpponentBonus, so the same tiles can bring the two players different points.
        board.GenerateBoard(_game.language, _gameRound.MyBonus, record.board, record.words, _simpleBlackList);
        Result.ResetGameResultData();
        (Result.board, Result.game, Result.currentGameRound) = (board, _game, _gameRound);
        _solver.FindAllWords(board, Result.allWords, Result.listAllMoves);
        UseBoard(board);
        ShowPlayer().SetScoreStatsView(_gameRound, opponent: false);
        ShowOpponent().SetScoreStatsView(_gameRound, opponent: true);
        // Set last, because UseBoard clears it and ShowOpponent loads the picture. Null makes the
        // word list show one column of points instead of two.
        _tableViewController.OpponentPicture = _gameRound.OpponentDone || currentGameMode.Kind.OpponentIsFirst ? _opponentSide.Picture : null;
    }

    private bool IsWaiting =>
        currentGameMode.Kind is { HasServerGame: true, OpponentIsFirst: false } && !_gameRound.OpponentDone && !_game.IsGameResigned;

    /// <summary>
    /// Has to run before ShowOpponent or ShowBot, because it takes back the opponent's flag,
    /// picture and lead.
    /// </summary>
    private void UseBoard(Board board)
    {
        _tableViewController.board = board;
        _tableViewController.gameRound = _gameRound;
        _tableViewController.OpponentPicture = null;
        _hasOpponent = false;
        Compare(0, 0);
    }

    private static long Points(List<GameRoundMove> moves) => moves.Sum(static move => (long)move.TotalScore);

    private void Compare(long mine, long theirs) => (_mySide.Lead, _opponentSide.Lead) = (mine.CompareTo(theirs), theirs.CompareTo(mine));

    private PlayerDataController ShowPlayer()
    {
        _mySide.SetPlayerData(WxCoreUserWrapper.Default);
        _tableViewController.OwnPicture = _mySide.Picture;
        return _mySide;
    }

    private PlayerDataController ShowOpponent()
    {
        // Without an opponent, the id is -1. The panel can't be pressed then, because it accepts
        // only ids above 0.
        _opponentSide.SetPlayerData(new WxUserWrapper(_game.Opponent ?? new WorbixUser { userId = -1 }));
        _hasOpponent = true;
        return _opponentSide;
    }

    private void Select(bool allWords)
    {
        _tabs.Selected = allWords ? 1 : 0;
        _tableViewController.SwapActiveContent(allWords);
        // The opponent's panel and the dictionary card take turns with the tabs. Without an
        // opponent, neither is shown.
        _opponentSide.SetActive(_hasOpponent && !allWords);
        _allWordsBookIcon.SetActive(_hasOpponent && allWords);
    }

    private void OnShown()
    {
        if (isTutorialMode)
        {
            EndTutorial();
        }
        if (currentGameMode.Kind.IsCounted)
        {
            AchievementHelper.ShowAchievementDetailPopup(0);
        }
    }

    private void LookForOpponent()
    {
        if (IsWaiting)
        {
            // Not awaited here; a failure is logged, and the next repetition asks again.
            ShowOpponentsNews().LogFailure();
        }
    }

    /// <summary>Updates the screen, because the opponent may finish the round, or give up, while the player looks at it.</summary>
    private async Task ShowOpponentsNews()
    {
        // Taken before the await and asked after it, because the screen may have changed
        // meanwhile. IsWaiting is tested again too, since an earlier request may already have
        // brought the result.
        var isHere = Stay();
        var game = await Backend.Games.GetGame(_game.id);
        if (isHere() && IsWaiting && game.rounds?[_gameRound.round] is { MeDone: true } round && (round.OpponentDone || game.IsGameResigned))
        {
            (_game, _gameRound) = (game, round);
            ShowRound();
            // Keeps the player's tab, unlike OnWillShow, which goes back to the found words.
            _tableViewController.Refresh();
        }
    }

    private void EndTutorial()
    {
        const string RoundTimeKey = "FTUERoundTime";
        FilePersistantManager.SetTutorialPlayed();
        // The key is deleted below, so the tracking and the result popup run once for each stored
        // key.
        if (Preferences.Has(RoundTimeKey))
        {
            Preferences.Delete(RoundTimeKey);
            Tracking.TrackFTUETutorialFunnel(2, 4, "new_challenge_against_bot", "new_challenge_against_bot_completed", "how_to_play");
            var result = Result.totalScore.CompareTo(_botScore) switch { > 0 => GameResult.Won, 0 => GameResult.Draw, _ => GameResult.Lost };
            RectViewController.ShowPopup(new GameResultAlertData
            {
                GameResult = result,
                // The usual text for a lost game offers a rematch. The tutorial has no rematch, so this text says how to go on.
                BodyText = result == GameResult.Lost ? FirstWin.WhatIsNext : null,
            });
        }
    }
}
