/*
 * Translates the game's achievements into platform ids and reports them through GameCenter.Report.
 * GetAchievementKey looks up the kind in Levels and picks the id by level; ReportAchievement sends
 * that id, either for a single achievement from GameCenterFactory or for each completed one during
 * a sync. ProcessAuthentication starts that sync after a successful sign-in. Unlike in GameCenter,
 * nothing here loads or compares the platform's own list, so every sync reports the completed
 * achievements again.
 */
using Worbix.Wire.Games;
using static Worbix.Client.GooglePlayServicesConstantsIds;

namespace Worbix.Client;

/// <summary>Reports the player's achievements to the platform, which shows them in its own list.</summary>
public static class GooglePlayServices
{
    /// <summary>The platform's ids for the levels of each achievement, starting at level 1. Levels beyond the list use the last id.</summary>
    private static readonly Dictionary<GameAchievement, string[]> Levels = new()
    {
        [GameAchievement.ULTIMATE] = [achievement_the_ultimate_move],
        [GameAchievement.FANTASTICFOUR] = [achievement_fantastic_four],
        [GameAchievement.SPEEDSTER] = [achievement_speedster_i, achievement_speedster_ii, achievement_speedster_iii],
        [GameAchievement.GLOBETROTTER] = [achievement_globetrotter],
        [GameAchievement.CHALLENGE] = [achievement_the_challenge],
        [GameAchievement.BOOKWORM] = [achievement_bookworm],
        [GameAchievement.DABOMB] = [achievement_da_bomb_i, achievement_da_bomb_ii, achievement_da_bomb_iii],
        [GameAchievement.NOLIMIT] =
        [
            achievement_skys_the_limit_i, achievement_skys_the_limit_ii, achievement_skys_the_limit_iii,
            achievement_skys_the_limit_iv, achievement_skys_the_limit_v,
        ],
        [GameAchievement.TOPNOTCH] = [achievement_top_notch],
        [GameAchievement.LEMON] = [achievement_lemon],
        [GameAchievement.TIE] = [achievement_tie],
        [GameAchievement.JUGGERNAUT] = [achievement_juggernaut],
        [GameAchievement.CLOSECALL] = [achievement_close_call],
        [GameAchievement.HOOKED] =
        [
            achievement_hooked_i, achievement_hooked_ii, achievement_hooked_iii,
            achievement_hooked_iv, achievement_hooked_v,
        ],
        [GameAchievement.CHECKMATE] =
        [
            achievement_checkmate_i, achievement_checkmate_ii, achievement_checkmate_iii,
            achievement_checkmate_iv, achievement_checkmate_v,
        ],
        [GameAchievement.NOTNOW] = [achievement_not_now],
        [GameAchievement.UNDERDOG] = [achievement_underdog],
        [GameAchievement.DICTIONARY] =
        [
            achievement_the_dictionary_i, achievement_the_dictionary_ii, achievement_the_dictionary_iii,
            achievement_the_dictionary_iv, achievement_the_dictionary_v,
        ],
        [GameAchievement.FRIENDLY] = [achievement_friendly],
        [GameAchievement.NOOB] = [achievement_noob],
        [GameAchievement.ONFIRE] =
        [
            achievement_on_fire_i, achievement_on_fire_ii, achievement_on_fire_iii,
            achievement_on_fire_iv, achievement_on_fire_v,
        ],
        [GameAchievement.DISTANCE] =
        [
            achievement_going_the_distance_i, achievement_going_the_distance_ii, achievement_going_the_distance_iii,
            achievement_going_the_distance_iv, achievement_going_the_distance_v,
        ],
        [GameAchievement.SWEETSIXTEEN] = [achievement_sweet_sixteen],
    };

    public static void AuthenticateGameCenter()
    {
        // Does nothing, because this platform signs in players automatically.
    }

    /// <summary>
    /// AuthenticateGameCenter doesn't lead here, so the sync depends on a caller that passes in the
    /// result of a sign-in.
    /// </summary>
    public static void ProcessAuthentication(bool success)
    {
        Debug.Log("ProcessAuthentication");
        if (!success)
        {
            Debug.Log("Failed to authenticate");
            return;
        }
        Debug.Log("Authenticated, checking achievements");
        // Sets the same flag as GameCenter does, but the sync in this class doesn't test it.
        FilePersistantManager.SetGameCenterActive();
        SyncAllGameCenterAchievements();
    }

    public static void SyncAllGameCenterAchievements()
    {
        // A missing list counts as empty, so a sync without loaded achievements does nothing.
        foreach (var achievement in Backend.Achievements.AchievementsList?.achievement ?? [])
        {
            // The check is needed here, because ReportAchievement sends whatever it gets as
            // completed.
            if (achievement.IsCompleted)
            {
                ReportAchievement(achievement);
            }
        }
    }

    /// <summary>
    /// The caller must make sure that the achievement is completed. The level selects the id:
    /// SPEEDSTER at level 2 gives ids[1], achievement_speedster_ii, while level 7 is beyond its
    /// three ids and gives the last one, achievement_speedster_iii. A level below 1 also gives the
    /// last id. The arrays in Levels must therefore hold at least one id, and a new GameAchievement
    /// needs an entry there, or its id is empty.
    /// </summary>
    public static void ReportAchievement(Achievement achievement) =>
        GameCenter.Report(GetAchievementKey(achievement.achievement, achievement.level));

    /// <summary>Returns the platform's id of an achievement. It is empty if the platform doesn't have this achievement.</summary>
    public static string GetAchievementKey(GameAchievement kind, int level) => Levels.GetValueOrDefault(kind) switch
    {
        null => "",
        var ids when level >= 1 && level <= ids.Length => ids[level - 1],
        var ids => ids[^1],
    };
}
