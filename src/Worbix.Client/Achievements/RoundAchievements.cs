using Worbix.Wire.Games;
using Worbix.Words;

namespace Worbix.Client;

/// <summary>Finding the best word of a board.</summary>
public static class Ultimate
{
    public static void UpdateUltimateAchievement(AchievementMethodsExtended achievementMethods) =>
        achievementMethods.UpdateStepsForAchievement(1, GameAchievement.ULTIMATE);
}

/// <summary>A round of nothing but words of four tiles.</summary>
public static class FantasticFour
{
    public static void UpdateFantasticFourAchievement(GameRound round, AchievementMethodsExtended achievementMethods) =>
        achievementMethods.StepIf(
            round.MyMoves is { Count: > 0 } moves && moves.TrueForAll(static move => move.Sequence.Count == 4), GameAchievement.FANTASTICFOUR);
}

/// <summary>Finding many words fast.</summary>
public static class SpeedSter
{
    /// <param name="completeLevel">1 to 3.</param>
    public static void UpdateSpeedsterAchievement(int completeLevel, AchievementMethodsExtended achievementMethods) =>
        achievementMethods.UpdateCompleteLevelForAchievement(completeLevel, GameAchievement.SPEEDSTER);
}

/// <summary>Using every tile of a board.</summary>
public static class SweetSixteen
{
    public static void UpdateNoLimitAchievement(AchievementMethodsExtended achievementMethods) =>
        achievementMethods.UpdateStepsForAchievement(1, GameAchievement.SWEETSIXTEEN);
}

/// <summary>A long word.</summary>
public static class Bookworm
{
    public static void UpdateBookWormAchievement(GameRound round, AchievementMethodsExtended achievementMethods) =>
        Check(round.longestWord, achievementMethods);

    public static void SyncBookwormAchievement(UserStatistic unifiedStats, AchievementMethodsExtended achievementMethods) =>
        Check(unifiedStats.longestWord, achievementMethods);

    private static void Check(string? word, AchievementMethodsExtended achievementMethods) =>
        achievementMethods.StepIf(word?.Length >= 10, GameAchievement.BOOKWORM);
}

/// <summary>A word of many points.</summary>
public static class TopNotch
{
    public static void UpdateTopNotchAchievement(GameRound round, AchievementMethodsExtended achievementMethods) =>
        Check(round.bestWordScore, achievementMethods);

    public static void SyncTopNotchAchievement(UserStatistic unifiedStats, AchievementMethodsExtended achievementMethods) =>
        Check(unifiedStats.bestWordScore, achievementMethods);

    private static void Check(int score, AchievementMethodsExtended achievementMethods) =>
        achievementMethods.StepIf(score >= 200, GameAchievement.TOPNOTCH);
}

/// <summary>A round of many points.</summary>
public static class DaBomb
{
    public static void UpdateDaBombAchievement(GameRound round, AchievementMethodsExtended achievementMethods) =>
        Check(round.MyScore, achievementMethods);

    public static void SyncDaBombAchievement(UserStatistic unifiedStats, AchievementMethodsExtended achievementMethods) =>
        Check(unifiedStats.bestScoreInRound, achievementMethods);

    private static void Check(long score, AchievementMethodsExtended achievementMethods) =>
        achievementMethods.CompleteLevels(GameAchievement.DABOMB, level => score >= level * 1000);
}

/// <summary>A round of many words.</summary>
public static class NoLimit
{
    public static void UpdateNoLimitAchievement(GameRound round, AchievementMethodsExtended achievementMethods) =>
        Check(round.MyMoves.Count, achievementMethods);

    public static void SyncNoLimitAchievement(UserStatistic unifiedStats, AchievementMethodsExtended achievementMethods) =>
        Check(unifiedStats.mostWordsInRound, achievementMethods);

    private static void Check(int words, AchievementMethodsExtended achievementMethods) =>
        achievementMethods.CompleteLevels(GameAchievement.NOLIMIT, level => words >= level * 20);
}

/// <summary>The way that the player has swiped in all his rounds.</summary>
public static class Distance
{
    public const int MetresPerStep = 10;

    /// <summary>Rounds count in millimetres, statistics in centimetres.</summary>
    private const int UnitsPerCentimetre = 10;
    private const int CentimetresPerStep = 100 * MetresPerStep;

    /// <summary>Until the server tells anew, the round is added to what it told last. It may be looked at more than once.</summary>
    public static void UpdateDistanceAchievement(
        GameRound round, AchievementMethodsExtended achievementMethods, StatisticMethodsExtended statisticMethods)
    {
        if (statisticMethods.GetAllPlayerStatisticFromCache() is { statistics: { } languages } statistics
            && achievementMethods.SwipedRounds.Add(round))
        {
            foreach (var language in languages.Where(entry => entry.language == round.languageId))
            {
                language.swipeDistance += round.swipeDistance / UnitsPerCentimetre;
            }
            SyncDistanceAchievement(AchievementHelper.GetUnifiedStatistic(statistics), achievementMethods);
        }
    }

    public static void SyncDistanceAchievement(UserStatistic unifiedStats, AchievementMethodsExtended achievementMethods) =>
        achievementMethods.SetSteps(GameAchievement.DISTANCE, unifiedStats.swipeDistance / CentimetresPerStep);
}

/// <summary>Different words, in all rounds together.</summary>
public static class Dictionary
{
    private const string WordsKey = "achievement.dictionary.words";

    public static void UpdateDictionaryAchievement(List<GameRoundMove> listMoves, AchievementMethodsExtended achievementMethods)
    {
        List<string> words = [.. Preferences.GetTexts(WordsKey).Union(listMoves.Select(static move => move.Word))];
        Preferences.SetTexts(WordsKey, words);
        achievementMethods.SetSteps(GameAchievement.DICTIONARY, words.Count);
    }

    public static void SyncDictionaryAchievement(AchievementMethodsExtended achievementMethods) =>
        achievementMethods.SetSteps(GameAchievement.DICTIONARY, Preferences.GetTexts(WordsKey).Count);
}
