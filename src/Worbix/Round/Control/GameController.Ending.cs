using System.Collections;

namespace Worbix.Round;

public sealed partial class GameController
{
    /// <summary>For how many seconds the warning about an early end stays, unless a new word begins.</summary>
    private const float WarningTime = 5;

    /// <summary>True when the round is over. Words that are traced later don't count.</summary>
    private bool _isOver;

    /// <summary>Players of a tournament may buy some more time, and go on with the round.</summary>
    public void TimeIsOut(object sender, EventArgs e)
    {
        // A word that is still being traced counts.
        _boardController.Get<BoardInputController>()!.ClearTouch();
        if (!OffersExtraTime())
        {
            EndGame();
            return;
        }
        TimeController.StopSound();
        SoundEnd();
        SetBoardContentState(false);
        _word.ShowNotice(Localize("TIME_IS_UP"), Icons.Time);
        Run(OfferExtraTime());
    }

    /// <summary>Waits until the player has stopped tracing words. Otherwise, the next trace could press a button of the offer.</summary>
    private IEnumerator OfferExtraTime()
    {
        yield return Wait.Until(static () => Host.Current.Attention.IsAtRest);
        if (!_isOver)
        {
            ExtraTime.Open();
        }
    }

    /// <summary>Continues the round with the time that the player has bought.</summary>
    public void AddExtraTime(int extraTime)
    {
        _word.ResetWordLabel();
        m_Time = extraTime;
        StartTimer();
        SoundPlayer.soundPlayerInstance.PlayStartSound();
    }

    public void RejectExtraTimeOffer() => EndGame();

    private bool OffersExtraTime()
    {
        try
        {
            return isTournamentMode && ExtraTime.ValidatePopup();
        }
        catch (Exception exception)
        {
            CrashlyticsWrapper.LogException(exception);
            return false;
        }
    }

    public void SetBoardContentState(bool enable) => _boardController.inputDisabled = !enable;

    public void EndGame()
    {
        _isOver = true;
        if (Debug.IsDevelopment && developmentScore >= 0)
        {
            Result.totalScore = developmentScore;
        }
        if (boosters.OfType<ExtraWordsTieredBooster>().FirstOrDefault() is { } helper)
        {
            boosters.Remove(helper);
            Run(ActivateTeamHelpBooster(helper));
            return;
        }
        HandleGameOver();
    }

    /// <summary>Shows how a team member finds more words. Then the round is over.</summary>
    private IEnumerator ActivateTeamHelpBooster(ExtraWordsTieredBooster helper)
    {
        _boardController.DisableTileInput();
        _teams.SetupBoosterWithTeamMember(helper.SelectedTeamMember);
        _teams.AnimateBoosterActivated();
        FindAllWords();
        _isHelped = true;
        // The player may have found a rude word, and a word that a careless team member has shortened can be one.
        foreach (var move in helper.GetBoosterMovesWithPossibleMoves(Result.listAllMoves).Where(move => !IsRude(move)))
        {
            _boardController.FlashSequenceAnimated(move.Sequence);
            Play(move);
            // The team member's words are played one after another. This lets time pass between them, or a replay would show all at once.
            var pause = 0.3f + 0.05f * move.Sequence.Count;
            _ticksPassed += (int)(pause * TimeController.ticksPerSecond);
            yield return Wait.Seconds(pause);
        }
        EndGame();
    }

    private void HandleGameOver()
    {
        var boosterPower = boosters.Sum(static booster => booster.BoosterPower);
        var pause = _boardController.Picture.AnswerLeft;
        StopRound();
        // The end is only announced when the time is up. A player who has ended the round early knows that it is over.
        if (TimeController.IsTimeUp)
        {
            Invoke(AnnounceEnd, pause);
            pause = 2.75f;
        }
        Run(ShowGameOverScene(boosterPower, pause));
    }

    private void AnnounceEnd()
    {
        _word.ResetWordLabel();
        _word.ShowNotice(Localize("TIME_IS_UP"), Icons.Time);
    }

    private void StopRound()
    {
        _done.IsInteractable = _finish.IsInteractable = false;
        Ads.AdsInterstitialManager?.Load();
        Ads.RoundPlayed();
        Ads.HideBanner();
        FindAllWords();
        _boardController.HideBoard();
        SoundEnd();
        TimeController.StopSound();
        boosters.Clear();
    }

    /// <summary>Plays the end sound after the board has shown whether the last word counts.</summary>
    private void SoundEnd() => Invoke(SoundPlayer.soundPlayerInstance.PlayEndSound, _boardController.Picture.AnswerLeft);

    private IEnumerator ShowGameOverScene(int boosterPower, float pause)
    {
        yield return Wait.Seconds(pause);
        if (IsEventMode)
        {
            yield return SettleEventRound(boosterPower);
        }
        else
        {
            ShowResult();
        }
        TrackGame();
    }

    private void ShowResult()
    {
        if (!TimeController.IsTimeUp)
        {
            // The player has ended the round, and expects the result now. So its screen takes presses as soon as they lead on.
            Host.Current.Attention.Act();
        }
        GameOver.Open();
    }

    /// <summary>Ends the round before its time is over. In a tournament, this skips the offer to buy more time.</summary>
    private void FinishEarly()
    {
        if (!_isOver && IsConfirmed(Localize("ROUND_DONE_AGAIN")))
        {
            CancelInvoke(StartTimer);
            TimeController.isTimeRunning = false;
            TimeController.StopSound();
            EndGame();
        }
    }

    /// <summary>
    /// Returns true at the player's second attempt to end the round early. The first attempt only shows a warning. Once the warning has gone, the next
    /// attempt is a first one again.
    /// </summary>
    private bool IsConfirmed(string warning)
    {
        if (_word.IsShowing(warning))
        {
            return true;
        }
        _word.ResetWordLabel();
        _word.ShowNotice(warning);
        _word.Invoke(_word.ResetWordLabel, WarningTime);
        return false;
    }

    /// <summary>The button beside the score. In practice, it ends the round at once. A player's first round ends like any other that counts.</summary>
    public void OnDoneButton()
    {
        if (currentGameMode.Kind.IsCounted)
        {
            FinishEarly();
        }
        else if (!_isOver)
        {
            CancelInvoke(StartTimer);
            TimeController.isTimeRunning = false;
            _isOver = true;
            StopRound();
            _word.ResetWordLabel();
            Result.Record!.Result = GameOverController.CreateGameRoundResult();
            Result.Record.Reward();
            Run(ShowStatsView());
            TrackGivenUp();
        }
    }

    private IEnumerator ShowStatsView()
    {
        yield return Wait.Seconds(1.25f);
        Host.Current.Attention.Act();
        Navigation.GoOn(() => Locator.Get<StatsController>().OpenView(Result.game!, Result.currentGameRound!));
    }
}
