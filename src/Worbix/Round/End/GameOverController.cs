using Worbix.Account;
using Worbix.Wire.Games;
using Worbix.Words;
using static Worbix.Round.AbstractGameController;

namespace Worbix.Round;

/// <summary>What came of a round, shown while the result is handed in. A tap leads on to the round's words.</summary>
public sealed partial class GameOverController : BehaviourBase
{
    private StatsController m_StatsController = null!;
    private ViewNavigationManager m_NavigationManager = null!;
    private RectViewController m_ViewController = null!;
    private bool m_DidLevelUp;
    private bool m_ContinueEnabled;
    private TournamentHelper.ClimbingState m_State;
    private List<TournamentParticipant> m_Participants = [];

    /// <summary>So long the player looks at the result at least, in seconds.</summary>
    public float m_ContinueDelayTime { get; init; } = 2;

    private static GameResultData Result => GameResultData.Instance!;

    /// <summary>Asks again every frame while another transition keeps the view from being taken.</summary>
    public void Open()
    {
        m_NavigationManager.Push(m_ViewController);
        if (!m_NavigationManager.HasViewControllerInStack(m_ViewController))
        {
            Invoke(Open, 0);
        }
    }

    /// <summary>The player goes on, as soon as that is allowed.</summary>
    public void Close()
    {
        if (!m_ContinueEnabled)
        {
            return;
        }
        if (isTournamentMode)
        {
            m_StatsController.SetTournamentStats(m_State, m_Participants);
        }
        if (m_DidLevelUp && Locator.FindReference<LevelUpController>() is { } levelUp)
        {
            levelUp.Open(UserMethodsExtended.Instance.GetCurrentLevel().level, false);
            return;
        }
        m_StatsController.OpenView(Result.game!, Result.currentGameRound!);
    }

    /// <summary>More experience came in after the round.</summary>
    public void SetLevelUp(bool leveledUp) => m_DidLevelUp = m_GameOverStats.didLevelUp = leveledUp;

    public void EnableContinue()
    {
        m_ContinueEnabled = true;
        m_SubmittingText.SetActive(false);
        m_ClickToContinueText.SetActive(true);
    }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_StatsController);
        Locator.LocateFirst(out m_NavigationManager);
        m_ViewController = Get<RectViewController>()!;
        m_ViewController.OnWillShow += OnWillShow;
        m_ViewController.OnShown += OnShow;
        m_ViewController.OnWillHide += OnWillHide;
        m_ViewController.OnHidden += OnHide;
    }

    private void OnWillShow()
    {
        m_ContinueEnabled = false;
        if (isPracticeMode || isTournamentMode)
        {
            StandInForGame();
        }
        if (isTournamentMode)
        {
            m_Participants = TournamentHelper.GetPlacementWindow(out m_State, Result.totalScore, TournamentMethodsExtended.Instance.DailyResults);
        }
        m_GameOverStats.RememberProgress();
        var gain = UserMethodsExtended.Instance.AdjustDeltaExperience((int)Result.GetXPGained());
        SetLevelUp(!isPracticeMode && !isTutorialMode && UserMethodsExtended.Instance.WillLevelUp(gain));

        m_SubmittingText.SetActive(true);
        m_ClickToContinueText.SetActive(false);
        Submit(gain);
        ClaimChips(Result.GetChipsGained());

        m_GameOverStats.ResetView();
        m_GameOverStats.HideExtraExperience();
        ShowWords();
    }

    /// <summary>A round that belongs to no game gets one of its own, so that the summary finds it where it always does.</summary>
    private static void StandInForGame()
    {
        var result = CreateGameRoundResult();
        var round = new GameRound
        {
            longestWord = result.LongestWord,
            bestWord = result.BestWord,
            bestWordScore = result.BestWordScore,
            player1Moves = GameHelper.EncodeMoves(result.Moves),
            player1MoveTimes = GameHelper.EncodeMoveTimes(result.Moves),
            swipeDistance = result.SwipeDistance,
        };
        Result.game = new Game
        {
            state = (int)GameState.RUNNING,
            player1User = new WorbixUser { userId = CoreSessionPlayerPersistedData.Instance.GetUserId() },
            rounds = [round],
        };
        Result.currentGameRound = round;
    }

    private void OnShow()
    {
        m_WordsFound.Count(0, Result.numberOfRightWords, Motion.BigCount);
        if (Result.GetMoveWithMostPoints() is { } best)
        {
            Run(TraceBestWord(best));
        }
        if (IsActiveAndEnabled)
        {
            Run(m_GameOverStats.BarAnimationController());
        }
        if (!isCampaignGameMode && !isTeamPlayMode)
        {
            Invoke(EnableContinue, m_ContinueDelayTime);
        }
    }

    /// <summary>The board view forwards its own leaving as well: whatever comes first keeps the records.</summary>
    public void OnWillHide() => m_GameOverStats.StorePersonalBestValues();

    public void OnHide() => m_GameOverStats.HideExtraExperience();
}
