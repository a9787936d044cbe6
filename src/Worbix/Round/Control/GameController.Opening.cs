/*
 * Takes a round from its opening to its end, driven by the events that OnCreated connects.
 * PrepareRound runs before the screen is shown: it clears the old result, sets the time, creates
 * the board and stores the round. BeginRound runs once the screen is visible and starts the clock
 * after a short delay. LeaveRound stops the clock, detaches its callbacks and empties the
 * boosters, so that the next round can collect its own.
 */
using Worbix.Client.Rooms;

namespace Worbix.Round;

public sealed partial class GameController
{
    private const float StartDelay = 1;

    /// <summary>
    /// The order matters: ResetGame writes the game and board into the result, and KeepRound its
    /// record, so the result has to be cleared first.
    /// </summary>
    private void PrepareRound()
    {
        Result.ResetGameResultData();
        ResetGame();
        SoundPlayer.soundPlayerInstance.PlayStartSound();
        SetStartTime();
        CreateBoard();
        ShowControls();
        KeepRound();
    }

    /// <summary>Called just before the player sees the board. The device now stores the round, so that nobody plays the board twice.</summary>
    private void KeepRound()
    {
        var round = Result.Record = new RoundRecord
        {
            Mode = currentGameMode,
            GameId = Game!.id,
            Number = Game.CurrentRound.round,
            Opponent = Opponent?.userId ?? 0,
            BoosterPower = boosters.Sum(static booster => booster.BoosterPower),
        };
        if (IsEventMode && ActiveEventRoom.Room is { } room && ActiveEventRoom.EventConfig is { } data)
        {
            (round.RoomId, round.EventEnd) = (room.GetRoomId(), room.GetEndTime().ToUniversalTime());
            (round.Ticket, round.Boosters) = (GetTicket(data), Locator.FindReference<TieredBoosterManager>()?.GetUsed(BoosterPlacement.Events) ?? default);
        }
        if (!currentGameMode.Kind.IsTraining)
        {
            // OpenView asks the same keeper whether it has the game, and refuses to open it again.
            Locator.FindReference<RoundKeeper>()?.Begin(round);
        }
    }

    private void ResetGame()
    {
        TimeController.StopSound();
        ResetMove();
        _word.ResetWordLabel();
        _boardController.board = _board;
        (Result.game, Result.board, Result.currentGameRound) = (Game, _board, Game?.CurrentRound);
        (_period, _wordsBeforePeriod, _pendingXP, _isHelped, _isOver) = (0, 0, 0, false, false);
        InkGainedController.SetInkOrChips(0);
        WidgetController.Begin();
        _widgetControllerLandscape.Begin();
        _content.SetActive(true);
        _boardContainer.SetActive(true);
        _pauseView.SetActive(false);
    }

    private void SetStartTime()
    {
        // Later steps override earlier ones: the event's time or else the mode's, then the
        // developer's, then the tutorial's. The boosters come last, so what they add is kept: 120
        // seconds and a booster of 10 give 130.
        m_Time = IsEventMode && ActiveEventRoom.EventConfig is { RoundDuration: > 0 } data ? data.RoundDuration : currentGameMode.Kind.Seconds;
        if (Debug.IsDevelopment && Preferences.GetInt("developmentGameTime") is > 0 and var developmentTime)
        {
            m_Time = developmentTime;
        }
        if (isTutorialMode)
        {
            m_Time = Preferences.GetInt(TutorialTimeKey, m_Time);
        }
        boosters.ForEach(booster => booster.UpdateWithGameController(this));

        _ticksPassed = 0;
        TimeController.SetTimerStartValue(m_Time);
        TimeController.TimeIsOut = TimeIsOut;
        TimeController.OnTick = OnTick;
        TimeController.OnPausedOnResume = Pause;
    }

    private void BeginRound()
    {
        Invoke(StartTimer, StartDelay);
        if (currentGameMode.Kind.IsCounted)
        {
            var key = "userRoundsForThisVersion:" + App.Version;
            Preferences.SetInt(key, Preferences.GetInt(key) + 1);
        }
        if (Preferences.GetInt("AutoSolverEnable") == 1)
        {
            Run(AutoSolve());
        }
    }

    private void StartTimer()
    {
        TimeController.StartCountDownTimer(m_Time);
        TimeController.PlaySound();
    }

    private void LeaveRound()
    {
        GameOver.OnHide();
        Locator.FindReference<RoundKeeper>()?.Leave();
        // If the player leaves within the StartDelay, the clock would otherwise start after the
        // round was left.
        CancelInvoke(StartTimer);
        TimeController.StopSound();
        TimeController.isTimeRunning = false;
        TimeController.TimeIsOut = null;
        TimeController.OnTick = null;
        boosters.Clear();
        // Hides the widgets of this round. Otherwise, the next round would also show them, even if the player has chosen others by then.
        _dashboard.SetMode(DashboardController.DashboardMode.Hidden);
    }
}
