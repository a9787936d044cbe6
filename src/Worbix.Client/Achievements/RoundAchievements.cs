using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>The achievement for finding the best word of a board.</summary>
public static class Ultimate
{
    public static void UpdateUltimateAchievement(GameRoundResult round, AchievementMethodsExtended achievementMethods) =>
        achievementMethods.StepIf(round.HasBestOfBoard, GameAchievement.ULTIMATE);
}

/// <summary>The achievement for a round in which all words have four tiles.</summary>
public static class FantasticFour
{
    public static void UpdateFantasticFourAchievement(GameRoundResult round, AchievementMethodsExtended achievementMethods) =>
        achievementMethods.StepIf(
            round.OwnMoves is { Count: > 0 } moves && moves.All(static move => move.Sequence.Count == 4), GameAchievement.FANTASTICFOUR);
}

/// <summary>The achievement for finding one word per second for 30, 45 or 60 seconds.</summary>
public static class SpeedSter
{
    public static void UpdateSpeedsterAchievement(GameRoundResult round, AchievementMethodsExtended achievementMethods) =>
        achievementMethods.CompleteLevels(GameAchievement.SPEEDSTER, level =>
        {
            var seconds = 15 + 15 * level;
            return round.OwnMoves.Count(move => move.TimeOffset <= seconds * 1000) >= seconds;
        });
}

/// <summary>The achievement for using every tile of a board.</summary>
public static class SweetSixteen
{
    public static void UpdateNoLimitAchievement(GameRoundResult round, AchievementMethodsExtended achievementMethods) =>
        achievementMethods.StepIf(round.OwnMoves.SelectMany(static move => move.Sequence).Distinct().Count() == 16, GameAchievement.SWEETSIXTEEN);
}

/// <summary>The achievement for a long word.</summary>
public static class Bookworm
{
    public static void UpdateBookWormAchievement(GameRoundResult round, AchievementMethodsExtended achievementMethods) =>
        Check(round.LongestWord, achievementMethods);

    public static void SyncBookwormAchievement(UserStatistic unifiedStats, AchievementMethodsExtended achievementMethods) =>
        Check(unifiedStats.longestWord, achievementMethods);

    private static void Check(string? word, AchievementMethodsExtended achievementMethods) =>
        achievementMethods.StepIf(word?.Length >= 10, GameAchievement.BOOKWORM);
}

/// <summary>The achievement for a word of many points.</summary>
public static class TopNotch
{
    public static void UpdateTopNotchAchievement(GameRoundResult round, AchievementMethodsExtended achievementMethods) =>
        Check(round.BestWordScore, achievementMethods);

    public static void SyncTopNotchAchievement(UserStatistic unifiedStats, AchievementMethodsExtended achievementMethods) =>
        Check(unifiedStats.bestWordScore, achievementMethods);

    private static void Check(int score, AchievementMethodsExtended achievementMethods) =>
        achievementMethods.StepIf(score >= 200, GameAchievement.TOPNOTCH);
}

/// <summary>The achievement for a round of many points.</summary>
public static class DaBomb
{
    public static void UpdateDaBombAchievement(GameRoundResult round, AchievementMethodsExtended achievementMethods) =>
        Check(round.Score, achievementMethods);

    public static void SyncDaBombAchievement(UserStatistic unifiedStats, AchievementMethodsExtended achievementMethods) =>
        Check(unifiedStats.bestScoreInRound, achievementMethods);

    private static void Check(long score, AchievementMethodsExtended achievementMethods) =>
        achievementMethods.CompleteLevels(GameAchievement.DABOMB, level => score >= level * 1000);
}

/// <summary>The achievement "No Limit", for finding many words in a single round.</summary>
public static class NoLimit
{
    public static void UpdateNoLimitAchievement(GameRoundResult round, AchievementMethodsExtended achievementMethods) =>
        Check(round.OwnMoves.Count, achievementMethods);

    public static void SyncNoLimitAchievement(UserStatistic unifiedStats, AchievementMethodsExtended achievementMethods) =>
        Check(unifiedStats.mostWordsInRound, achievementMethods);

    private static void Check(int words, AchievementMethodsExtended achievementMethods) =>
        achievementMethods.CompleteLevels(GameAchievement.NOLIMIT, level => words >= level * 20);
}

/// <summary>The achievement for the distance that the player has swiped in all rounds.</summary>
public static class Distance
{
    public const int MetresPerStep = 10;

    private const int MillimetresPerCentimetre = 10;
    private const int MillimetresPerStep = 1000 * MetresPerStep;

    /// <summary>
    /// The server and this device both add up the distance that the player has swiped. Uses the longer distance, because each can be too short: the
    /// server doesn't count all kinds of rounds, and the device may have started counting later.
    /// </summary>
    public static void SyncDistanceAchievement(UserStatistic unifiedStats, AchievementMethodsExtended achievementMethods)
    {
        var distance = unifiedStats.swipeDistance * MillimetresPerCentimetre;
        if (distance > AchievementHelper.Progress.TotalDistance)
        {
            PrivateUserStatePersistedData.Instance.UpdateData(state => state.Progress.TotalDistance = distance);
        }
        UpdateDistanceAchievement(achievementMethods);
    }

    public static void UpdateDistanceAchievement(AchievementMethodsExtended achievementMethods) =>
        achievementMethods.SetSteps(GameAchievement.DISTANCE, AchievementHelper.Progress.TotalDistance / MillimetresPerStep);
}

/// <summary>The achievement for many different words, in all rounds together.</summary>
public static class Dictionary
{
    public static void UpdateDictionaryAchievement(AchievementMethodsExtended achievementMethods) =>
        achievementMethods.SetSteps(GameAchievement.DICTIONARY, AchievementHelper.Progress.Words.Count);
}
