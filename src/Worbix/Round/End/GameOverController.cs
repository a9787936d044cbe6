using Worbix.Account;
using Worbix.Words;
using static Worbix.Round.AbstractGameController;

namespace Worbix.Round;

/// <summary>The result of a round, shown while it is handed in. A tap opens the list of the round's words.</summary>
public sealed partial class GameOverController : ScreenBase
{
    /// <summary>How many seconds the player waits for the server at most.</summary>
    private const float Patience = 5;

    private bool _didLevelUp;

    /// <summary>Whether a press anywhere opens the next screen.</summary>
    private bool MayContinue { get => _whole.IsInteractable; set => _whole.IsInteractable = value; }

    /// <summary>The first attempt to hand in the round. It ends when the server has answered, even with a refusal.</summary>
    private Task _firstAttempt = Task.CompletedTask;
    private TournamentHelper.ClimbingState _state;
    private List<TournamentParticipant> _participants = [];

    /// <summary>How many seconds the player looks at the result at least. Normally, a press counts as soon as the result has appeared.</summary>
    public float m_ContinueDelayTime { get; init; }

    private static GameResultData Result => GameResultData.Instance!;

    /// <summary>The player's best word. If only a team member has found words, the team member's best word.</summary>
    private static GameRoundMove? BestWord => Result.GetMoveWithMostPoints() ?? Result.listMoves.MaxBy(static move => move.TotalScore);

    private StatsController StatsController => field ??= Locator.Get<StatsController>();

    public void Open() => Navigation.Push(Controller);

    /// <summary>Goes on to the next screen. While the player must wait for the server, this does nothing.</summary>
    public void Close()
    {
        if (!MayContinue)
        {
            return;
        }
        if (isTournamentMode)
        {
            ReadOthers();
            StatsController.SetTournamentStats(_state, _participants);
        }
        if (_didLevelUp && Locator.FindReference<LevelUpController>() is { } levelUp)
        {
            var level = Math.Max(_gameOverStats.LevelReached, Backend.Player.GetCurrentLevel().level);
            Navigation.GoOn(() => levelUp.Open(level, false));
            return;
        }
        Navigation.GoOn(() => StatsController.OpenView(Result.game!, Result.currentGameRound!));
    }

    /// <summary>Sets whether the player has reached a new level. A video that is watched after the round can still bring the level.</summary>
    public void SetLevelUp(bool leveledUp) => _didLevelUp = _gameOverStats.didLevelUp = leveledUp;

    public void EnableContinue() => EnableContinue(isKept: false);

    /// <param name="isKept">True if the server hasn't received the round yet.</param>
    private void EnableContinue(bool isKept)
    {
        MayContinue = true;
        _submittingText.SetActive(false);
        _clickToContinueText.SetActive(!isKept);
        _keptText.SetActive(isKept);
    }

    /// <summary>Reads the other participants again, because the server sends them only after the player's first round.</summary>
    private void ReadOthers()
    {
        var others = Backend.Tournaments.DailyResults.FindAll(static participant => participant.user?.userId != Backend.Player.GetUserId());
        if (_state == TournamentHelper.ClimbingState.Alone && others.Exists(static other => other.stats?.dailyScore > 0))
        {
            _participants = TournamentHelper.GetPlacementWindow(out _state, Result.totalScore, others);
        }
    }

    /// <summary>Lets the player continue without the server's answer. The device keeps the round until the server has it.</summary>
    private void StopWaiting()
    {
        if (!MayContinue)
        {
            EnableContinue(isKept: !_firstAttempt.IsCompleted);
        }
    }

    protected override void OnCreated()
    {
        Controller.OnWillShow += OnWillShow;
        Controller.OnShown += OnShow;
        Controller.OnHidden += OnHide;
        Controller.OnBackPressed += Close;
    }

    /// <summary>The Enter key does the same as a press anywhere.</summary>
    protected override void OnUpdate()
    {
        if (Host.Current.Keyboard is { Focus: null } keyboard && keyboard.WasPressed(Key.Enter) && Pointer.Reaches(_whole.Object))
        {
            Close();
        }
    }

    private void OnWillShow()
    {
        MayContinue = false;
        var round = Result.Record ??= new RoundRecord { Mode = currentGameMode };
        (round.Result, round.Chips) = (CreateGameRoundResult(), Result.GetChipsGained());
        if (isTournamentMode)
        {
            _participants = TournamentHelper.GetPlacementWindow(
                out _state, Result.totalScore, TournamentHelper.Held is null ? [] : Backend.Tournaments.DailyResults);
        }
        _gameOverStats.RememberProgress();
        round.Result.Experience = Backend.Player.AdjustDeltaExperience(round.Result.Experience);
        // Experience equal to the limit already reaches the next level, but WillLevelUp only returns true above the limit. So this adds 1.
        SetLevelUp(!currentGameMode.Kind.IsTraining && round.Result.Experience > 0 && Backend.Player.WillLevelUp(round.Result.Experience + 1));

        // A practice round isn't handed in, so the text doesn't say so.
        _submittingText.Text = Localize(currentGameMode.Kind.IsTraining ? "Loading..." : "GAME_OVER_SUBMITTING");
        _submittingText.SetActive(true);
        _practiceText.SetActive(currentGameMode.Kind.IsTraining);
        _clickToContinueText.SetActive(false);
        _keptText.SetActive(false);
        round.Reward();
        Submit(round);
        if (isTutorialMode)
        {
            TutorialBotGame.Settle(Result);
        }

        _gameOverStats.ResetView();
        _gameOverStats.HideExtraExperience();
        ShowWords();
        _wordsFound.Count(0, Result.numberOfRightWords, Motion.BigCount);
    }

    private void OnShow()
    {
        if (BestWord is { } best)
        {
            Run(TraceBestWord(best));
        }
        if (IsActiveAndEnabled)
        {
            Run(_gameOverStats.BarAnimationController());
        }
        if (currentGameMode.Kind.AwaitsServer)
        {
            Invoke(WhileHere(StopWaiting), Patience);
        }
        else
        {
            Invoke(EnableContinue, m_ContinueDelayTime);
        }
    }

    public void OnHide() => _gameOverStats.HideExtraExperience();
}
