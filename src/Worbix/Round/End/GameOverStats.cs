using System.Collections;
using System.Globalization;

namespace Worbix.Round;

/// <summary>Shows the round that has just ended in six gauges, such as for accuracy. Four of them compare it with the player's records.</summary>
public sealed class GameOverStats : BehaviourBase
{
    /// <summary>How many units of the player's swipes on the board are shown as one centimetre.</summary>
    private const int SwipeUnits = 10;

    private readonly GameOverStatController _experienceMeter = Stat(Icons.Experience, Localize("GAME_OVER_EXPERIENCE"), Localize("GAME_OVER_LEVEL_UP"));
    private readonly GameOverStatController _accuracyMeter = Stat(Icons.Accuracy, Localize("GAME_OVER_ACCURACY"));
    private readonly GameOverStatController _longestWordMeter = Stat(Icons.LongestWord, Localize("GAME_OVER_LONGEST_WORD"));
    private readonly GameOverStatController _inkGanedMeter = Stat(Icons.Chips, Localize("GAME_OVER_CHIPS"));
    private readonly GameOverStatController _swipeDistanceMeter = Stat(Icons.Distance, Localize("GAME_OVER_DISTANCE"));
    private readonly GameOverStatController _bestWordMeter = Stat(Icons.Points, Localize("GAME_OVER_BEST_WORD"));
    private readonly ProgressBar _fillGlowImage = new() { Tone = Tone.Gold };

    private int _experienceBefore;
    private int _mostGain;
    private (float Accuracy, int LongestWord, float SwipeDistance, float WordScore) _bests;
    private GameLevelConfiguration _levelBefore = null!;

    public GameOverStats()
    {
        this.With(Grid.Fill().With(Meters));
        _experienceMeter.With(_fillGlowImage.AlongBottom(16, 32, Metrics.CardPadding));
        _fillGlowImage.Object.Add(new Group { Alpha = 0 });
    }

    internal Grid Grid { get; } = new() { Gap = new(24, 24) };

    public bool didLevelUp { get; set; }

    /// <summary>The level that the round's experience leads to. The server may not have raised the player's level yet.</summary>
    public int LevelReached => _levelBefore.level + (_experienceBefore + Gain >= _levelBefore.maximumExperience ? 1 : 0);

    private int Gain => Math.Min((int)Result.GetXPGained(), _mostGain);

    private GameOverStatController[] Meters =>
        [_experienceMeter, _accuracyMeter, _longestWordMeter, _inkGanedMeter, _swipeDistanceMeter, _bestWordMeter];

    private static GameResultData Result => GameResultData.Instance!;

    /// <summary>Stores the player's experience and personal bests, because they change when the round is handed in.</summary>
    public void RememberProgress()
    {
        _experienceBefore = Backend.Player.Experience;
        _levelBefore = Backend.Player.GetCurrentLevel();
        _mostGain = Backend.Player.AdjustDeltaExperience(int.MaxValue);
        var progress = PrivateUserStatePersistedData.Instance.GetOrCreateNew().Progress;
        _bests = (progress.Accuracy, progress.LongestWord, progress.SwipeDistance, progress.WordScore);
    }

    public void ResetView()
    {
        foreach (var meter in Meters)
        {
            meter.ResetValues();
        }
    }

    /// <summary>Fills the meters one after another, after the number of found words has counted up. The badges appear last.</summary>
    public IEnumerator BarAnimationController()
    {
        yield return Wait.Seconds(0.75f);
        Action[] animations =
        [
            AnimateExperienceMeter, AnimateAccuracyMeter, AnimateLongestWordMeter,
            AnimateChipsGainedMeter, AnimateSwipeDistanceMeter, AnimateBestWordScoreMeter,
        ];
        foreach (var animate in animations)
        {
            animate();
            yield return Wait.Seconds(Motion.MeterDelay);
        }
    }

    public void AnimateExperienceMeter()
    {
        var span = _levelBefore.maximumExperience - _levelBefore.minimumExperience;
        // On the last level, there is no more experience to gain.
        var isAtTop = _mostGain == 0;
        _experienceMeter.AnimateBar(
            isAtTop ? 1 : (float)(_experienceBefore + Gain - _levelBefore.minimumExperience) / span,
            $"+{Numbers.Text(Gain)} XP", isAtTop ? "" : $"{Numbers.Text(span)} XP");
        Praise(_experienceMeter, didLevelUp);
    }

    public void AnimateAccuracyMeter()
    {
        var accuracy = Result.GetAccuracy();
        _accuracyMeter.AnimateBar(accuracy / 100, Percent(accuracy), Percent(100));
        Praise(_accuracyMeter, accuracy > _bests.Accuracy);
    }

    public void AnimateLongestWordMeter()
    {
        var (length, longest) = (Result.longestWordLength, Result.GetLongestPossibleWordLength());
        _longestWordMeter.AnimateBar((float)length / longest, Text(length), Text(longest));
        Praise(_longestWordMeter, length > _bests.LongestWord);
    }

    public void AnimateInkOrChips() => AnimateChipsGainedMeter();

    /// <summary>Few rounds bring more than one chip. So the bar doesn't show the number of chips, but how near the next chip was.</summary>
    public void AnimateChipsGainedMeter()
    {
        var (chips, way) = (Result.GetChipsGained(), Result.GetWayToNextChip() ?? 1);
        var isOnTheWay = way is > 0 and < 1;
        _inkGanedMeter.AnimateBar(
            way,
            chips > 0 ? $"+{Text(chips)}" : isOnTheWay ? Percent((int)(100 * way)) : "–",
            isOnTheWay ? Localize("GAME_OVER_NEXT_CHIP") : "");
    }

    public void AnimateSwipeDistanceMeter()
    {
        float distance = Result.swipeDistance / SwipeUnits;
        var record = MathF.Floor(_bests.SwipeDistance / SwipeUnits);
        var goal = MathF.Max(record, distance);
        _swipeDistanceMeter.AnimateBar(distance / goal, $"{Text(distance)} {Localize("CENTIMETRES")}", $"{Text(goal)} {Localize("CENTIMETRES")}");
        Praise(_swipeDistanceMeter, distance > record);
    }

    public void AnimateBestWordScoreMeter()
    {
        var points = Result.GetPointsForHighestFoundWord();
        var record = _bests.WordScore;
        _bestWordMeter.AnimateBar(points / MathF.Max(record, 1), Text(points), record == 0 ? "" : Text(record));
        Praise(_bestWordMeter, points > record);
    }

    /// <summary>Fills the experience bar further, and lets it glow, when the player has got more experience for watching a video.</summary>
    public void AnimateExtraExperience()
    {
        AnimateExperienceMeter();
        _fillGlowImage.Value = _experienceMeter.Fill;
        _fillGlowImage.Object.FadeTo(1, 1).Swing();
    }

    public void HideExtraExperience()
    {
        _fillGlowImage.Object.KillTweens();
        _fillGlowImage.Get<Group>()!.Alpha = 0;
    }

    private static void Praise(GameOverStatController meter, bool isDeserved)
    {
        if (isDeserved)
        {
            meter.AnimateBadge();
        }
    }

    private static string Text(float number) => number.ToString(CultureInfo.InvariantCulture);

    private static GameOverStatController Stat(Sprite icon, string label, string? badge = null) =>
        Meter(icon, label).Object.Add(new GameOverStatController { levelUpBadge = badge ?? Localize("GAME_OVER_PERSONAL_BEST") });
}
