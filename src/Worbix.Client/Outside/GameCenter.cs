/*
 * Signs the player in, loads the platform's achievements and reports those that are completed only
 * in the game. The steps run as a chain of callbacks: AuthenticateGameCenter,
 * ProcessAuthentication, ProcessLoadedAchievements, then a sync of the whole list. A failed
 * sign-in or an empty list ends the chain. GooglePlayServices uses Report as well, without this
 * chain.
 */
using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>Reports achievements to a platform where players must sign in, except achievements that the platform already knows.</summary>
public static class GameCenter
{
    /// <summary>
    /// Null until a list has loaded; SyncGameCenterAchievements reports nothing before that.
    /// </summary>
    private static IReadOnlyList<PlatformAchievement>? _achievements;

    static GameCenter() => Host.Resetting += static () => _achievements = null;

    private static PlatformAchievements Platform => Outside.Achievements;

    public static void AuthenticateGameCenter() => Platform.Authenticate().Then(ProcessAuthentication);

    public static void ProcessAuthentication(bool success)
    {
        if (!success)
        {
            Debug.Log("Failed to authenticate");
            return;
        }
        Debug.Log("Authenticated, checking achievements");
        // Must precede the sync, which skips every achievement while IsGameCenterActive is false.
        FilePersistantManager.SetGameCenterActive();
        Platform.Load().Then(ProcessLoadedAchievements);
    }

    public static void ProcessLoadedAchievements(IReadOnlyList<PlatformAchievement> achievements)
    {
        if (achievements.Count == 0)
        {
            Debug.Log("Error: no achievements found");
            return;
        }
        Debug.Log($"Got {achievements.Count} achievements");
        _achievements = achievements;
        SyncAllGameCenterAchievements();
    }

    public static void SyncAllGameCenterAchievements() =>
        Backend.Achievements.AchievementsList?.achievement?.ForEach(SyncGameCenterAchievements);

    /// <summary>Reports an achievement that is completed in the game, but not on the platform yet.</summary>
    public static void SyncGameCenterAchievements(Achievement achievement)
    {
        if (!FilePersistantManager.IsGameCenterActive() || !achievement.IsCompleted)
        {
            return;
        }
        var id = GetGameCenterKeyForAchievement(achievement);
        if (_achievements?.FirstOrDefault(known => known.Id == id) is { IsCompleted: false })
        {
            Report(id);
        }
    }

    /// <summary>
    /// Joins the upper-case name and the level: the name "lemon" at level 1 gives "LEMON.1". Level
    /// 1 of SPEEDSTER and DABOMB gets no suffix, but their level 2 ends in ".2".
    /// </summary>
    public static string GetGameCenterKeyForAchievement(Achievement achievement)
    {
        var name = achievement.name?.ToUpperInvariant();
        return achievement is { level: 1, achievement: GameAchievement.SPEEDSTER or GameAchievement.DABOMB } ? $"{name}" : $"{name}.{achievement.level}";
    }

    /// <summary>
    /// The result is only logged, so a failed report isn't repeated here.
    /// </summary>
    internal static void Report(string id) => Platform.ReportCompleted(id).Then(static isReported =>
        Debug.Log(isReported ? "Successfully reported achievement progress" : "Failed to report achievement"));
}
