using System.Collections;
using Worbix.Look;
using Worbix.Services;

namespace Worbix.Round;

public sealed partial class GameController
{
    /// <summary>The round is over; later traces don't count.</summary>
    private bool _isOver;

    public void EndGame()
    {
        _isOver = true;
        // A word that is still being traced counts.
        if (currentMove.Sequence.Count > 0)
        {
            CheckWord();
        }
        if (boosters.OfType<ExtraWordsTieredBooster>().FirstOrDefault() is { } helper)
        {
            boosters.Remove(helper);
            Run(ActivateTeamHelpBooster(helper));
            return;
        }
        CheckAchievements();
        HandleGameOver();
    }

    /// <summary>A team member plays on, for all to see; then the round is over for good.</summary>
    private IEnumerator ActivateTeamHelpBooster(ExtraWordsTieredBooster helper)
    {
        _boardController.DisableTileInput();
        FindAllWords();
        foreach (var move in helper.GetBoosterMovesWithPossibleMoves(Result.listAllMoves))
        {
            _boardController.FlashSequenceAnimated(move.Sequence);
            Play(move);
            yield return Wait.Seconds(0.3f + 0.05f * move.Sequence.Count);
        }
        EndGame();
    }

    private void CheckAchievements()
    {
        if (isPracticeMode)
        {
            return;
        }
        if (_usedTileMask == AllTiles)
        {
            SweetSixteen.UpdateNoLimitAchievement(AchievementMethodsExtended.Instance);
        }
        for (var level = 1; level <= 3; level++)
        {
            if ((_speedLevels & 1 << level) != 0)
            {
                SpeedSter.UpdateSpeedsterAchievement(level, AchievementMethodsExtended.Instance);
            }
        }
    }

    private void HandleGameOver()
    {
        StopRound();
        _word.ShowNotice(LocalizationManager.Localize("TIME_IS_UP"), Icons.Time);
        Run(ShowGameOverScene());
    }

    private void StopRound()
    {
        _ads.AdsInterstitialManager.Load();
        _ads.RoundPlayed();
        _ads.HideBanner();
        FindAllWords();
        _boardController.HideBoard();
        SoundPlayer.soundPlayerInstance.PlayEndSound();
        _clock.StopSound();
        _word.ResetWordLabel();
        boosters.Clear();
    }

    private IEnumerator ShowGameOverScene()
    {
        yield return Wait.Seconds(2.75f);
        _gameOver.Open();
        TrackGame();
    }

    /// <summary>The player has had enough of a practice round.</summary>
    public void OnDoneButton()
    {
        if (_clock.isTimeRunning)
        {
            _clock.isTimeRunning = false;
            _isOver = true;
            StopRound();
            Run(ShowStatsView());
            TrackGivenUp();
        }
    }

    private IEnumerator ShowStatsView()
    {
        yield return Wait.Seconds(1.25f);
        yield return NavigationIsFree();
        _stats.OpenView(Result.game!, Result.currentGameRound!);
    }

    /// <summary>A push during a transition is refused, and the player would be left with an empty board.</summary>
    private Wait NavigationIsFree() => Wait.While(() => _navigation.IsRunningAction);
}
