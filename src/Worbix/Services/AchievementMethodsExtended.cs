namespace Worbix.Services;

/// <summary>The player's achievements.</summary>
public sealed class AchievementMethodsExtended
{
    static AchievementMethodsExtended() => Host.Resetting += static () => Instance = new AchievementMethodsExtended();

    public static AchievementMethodsExtended Instance { get; private set; } = new();
}

/// <summary>The achievement for finding many words fast.</summary>
public static class SpeedSter
{
    /// <param name="completeLevel">1 to 3.</param>
    public static void UpdateSpeedsterAchievement(int completeLevel, AchievementMethodsExtended achievementMethods)
    {
    }
}

/// <summary>The achievement for using every tile of a board.</summary>
public static class SweetSixteen
{
    public static void UpdateNoLimitAchievement(AchievementMethodsExtended achievementMethods)
    {
    }
}
