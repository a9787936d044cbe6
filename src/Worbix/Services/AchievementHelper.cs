using Worbix.Words;

namespace Worbix.Services;

/// <summary>Holds what happened in play against the rules of the achievements.</summary>
public static class AchievementHelper
{
    public static void CheckAchievementsForRound(GameRound round)
    {
    }

    public static void CheckAchievementsForWord(List<GameRoundMove> myMoves)
    {
    }

    public static void CheckAchievementsForGame(Game game)
    {
    }

    /// <summary>Shows what was completed since the last time, if anything was.</summary>
    public static void ShowAchievementDetailPopup(float delay)
    {
    }
}

/// <summary>The achievement for finding a board's best word.</summary>
public static class Ultimate
{
    public static void UpdateUltimateAchievement(AchievementMethodsExtended achievementMethods)
    {
    }
}
