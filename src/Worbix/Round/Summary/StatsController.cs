using Worbix.Account;
using Worbix.Client.Rooms;
using Worbix.Events;
using Worbix.Wire.Games;
using Worbix.Words;
using static Worbix.Client.LocalizationManager;
using static Worbix.Round.AbstractGameController;

namespace Worbix.Round;

/// <summary>One round's words and points, right after it or later.</summary>
public sealed partial class StatsController : BehaviourBase
{
    private readonly Solver m_Solver = new();
    private Game m_Game = null!;
    private GameRound m_GameRound = null!;
    private RectViewController m_RectViewController = null!;
    private ViewNavigationManager m_NavigationManager = null!;
    private SimpleBlackList? m_SimpleBlackList;
    private ReplayController? m_ReplayController;
    private int m_BotScore;
    private bool _hasOpponent;
    private GameMode _shownMode;

    private static GameResultData Result => GameResultData.Instance!;

    /// <summary>While the round was played, its opponent may have played too: the server's answer, where there is one, tells.</summary>
    public void OpenView(Game game, GameRound gameRound)
    {
        var latest = GameMethodsExtended.Instance.GetGameFromCache(game.id);
        (m_Game, m_GameRound) = latest?.rounds?.ElementAtOrDefault(gameRound.round) is { MeDone: true } told ? (latest, told) : (game, gameRound);
        m_NavigationManager.Push(m_RectViewController);
    }

    public void SetTournamentStats(TournamentHelper.ClimbingState state, List<TournamentParticipant> participants) =>
        m_TournamentData.SetTournamentData(state, participants);

    public void SelectFoundWords() => Select(allWords: false);

    public void SelectAllWords() => Select(allWords: true);

    /// <summary>For developers: the standings of an event climb once more.</summary>
    public void StartTestAnimations() => m_EventStatsView.StartAnimations();

    public void OnReplayPressed() => m_ReplayController?.Open(m_GameRound);

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        m_SimpleBlackList = Locator.FindReference<SimpleBlackList>();
        m_ReplayController = Locator.FindReference<ReplayController>();
        m_RectViewController = Get<RectViewController>()!;
        m_RectViewController.OnWillShow += OnWillShow;
        m_RectViewController.OnShown += OnShown;
        m_RectViewController.OnHidden += () =>
        {
            // By now the next round may have begun.
            if (_shownMode == GameMode.EventMode)
            {
                ActiveEventRoom.Flush();
            }
        };
    }

    protected override void OnEnabled()
    {
        if (isTournamentMode)
        {
            m_TournamentData.StartAnimations();
        }
        else if (IsEventMode && ActiveEventRoom.EventConfig is not { Mode: Mode.SoloMode })
        {
            m_EventStatsView.StartAnimations();
        }
    }

    private void OnWillShow()
    {
        _shownMode = currentGameMode;
        m_RectViewController.HeaderTitle = "TOURNAMENT_ROUND_SUMMARY_TITLE";
        m_TournamentData.SetActive(isTournamentMode);
        m_EventStatsView.SetActive(false);
        m_ResultsContainer.SetActive(false);
        m_MySide.SetActive(!isTournamentMode);
        switch (currentGameMode)
        {
            case GameMode.TournamentMode or GameMode.PracticeMode:
                ShowPlayedRound();
                break;
            case GameMode.EventMode:
                ShowPlayedRound();
                if (ActiveEventRoom.EventConfig is { } data)
                {
                    ShowEvent(data);
                }
                break;
            case GameMode.Tutorial:
                ShowPlayedRound();
                m_MySide.SetSoloScore(Result.totalScore);
                m_BotScore = SoloBotUtils.GetBotScore(Result.totalScore, 0, 0, 1, 0);
                ShowOpponent().SetSoloScore(m_BotScore);
                break;
            default:
                ShowRecordedRound();
                break;
        }
        m_TableViewController.GenerateData();
        m_BoardMiniController.SetTinyBoardButtonData();
        AllWordsTitle = string.Format(Localize("All words (X)"), Result.allWords.Count);
        m_ReplayButton.SetActive((isNormalGameMode || isTeamPlayMode) && m_Game.Opponent?.userId > 0);
        Select(allWords: false);
    }

    /// <summary>The round's result still holds everything.</summary>
    private void ShowPlayedRound()
    {
        UseBoard(Result.board!);
        ShowPlayer().SetPracticeModeScore(Result);
    }

    /// <summary>Any round of a game, also one of the past: its board is built and solved again.</summary>
    private void ShowRecordedRound()
    {
        m_RectViewController.HeaderTitle = string.Format(Localize("Round X"), m_GameRound.round + 1);
        var board = new Board();
        var record = m_GameRound.board!;
        board.GenerateBoard(m_Game.language, record.bonus, record.board, record.words, m_SimpleBlackList);
        Result.ResetGameResultData();
        (Result.board, Result.game, Result.currentGameRound) = (board, m_Game, m_GameRound);
        m_Solver.FindAllWords(board, Result.allWords, Result.listAllMoves);
        UseBoard(board);
        ShowPlayer().SetScoreStatsView(m_GameRound, opponent: false);
        ShowOpponent().SetScoreStatsView(m_GameRound, opponent: true);
        m_TableViewController.OpponentPicture = m_OpponentSide.Picture;
    }

    private void UseBoard(Board board)
    {
        m_TableViewController.board = board;
        m_TableViewController.gameRound = m_GameRound;
        m_TableViewController.OpponentPicture = null;
        _hasOpponent = false;
    }

    private PlayerDataController ShowPlayer()
    {
        m_MySide.SetPlayerData(WxCoreUserWrapper.Default);
        m_TableViewController.OwnPicture = m_MySide.Picture;
        return m_MySide;
    }

    private PlayerDataController ShowOpponent()
    {
        m_OpponentSide.SetPlayerData(new WxUserWrapper(m_Game.Opponent ?? new WorbixUser { userId = -1 }));
        _hasOpponent = true;
        return m_OpponentSide;
    }

    private void Select(bool allWords)
    {
        _tabs.Selected = allWords ? 1 : 0;
        m_TableViewController.SwapActiveContent(allWords);
        m_OpponentSide.SetActive(_hasOpponent && !allWords);
        m_AllWordsBookIcon.SetActive(_hasOpponent && allWords);
    }

    private void OnShown()
    {
        if (isTutorialMode)
        {
            EndTutorial();
        }
        if (!isPracticeMode)
        {
            AchievementHelper.CheckAchievementsForRound(m_GameRound);
            AchievementHelper.CheckAchievementsForWord(Result.listMoves);
            AchievementHelper.ShowAchievementDetailPopup(0);
        }
    }

    private void EndTutorial()
    {
        const string RoundTimeKey = "FTUERoundTime";
        FilePersistantManager.SetTutorialPlayed();
        if (Preferences.Has(RoundTimeKey))
        {
            Preferences.Delete(RoundTimeKey);
            Tracking.TrackFTUETutorialFunnel(2, 4, "new_challenge_against_bot", "new_challenge_against_bot_completed", "how_to_play");
            RectViewController.ShowPopup(new GameResultAlertData
            {
                GameResult = Result.totalScore.CompareTo(m_BotScore) switch { > 0 => GameResult.Won, 0 => GameResult.Draw, _ => GameResult.Lost },
            });
        }
    }
}
