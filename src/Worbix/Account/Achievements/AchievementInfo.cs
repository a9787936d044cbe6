/*
 * Holds the texts and medals of achievements and works out the number in each description.
 * AchievementInfoData builds its list once, and GetAchievementInfoForAchievement searches it by
 * kind; a kind without an entry gets an empty AchievementInfo. Describe then puts the number for
 * one level into the translated description.
 */
namespace Worbix.Account;

/// <summary>The texts and pictures that show an achievement.</summary>
public sealed class AchievementInfo
{
    public GameAchievement achivement { get; init; } = GameAchievement.Unknown;

    /// <summary>The title and the description are keys of translated texts.</summary>
    public string title { get; init; } = "";

    public string description { get; init; } = "";

    public Sprite? icon { get; init; }

    public Sprite? disabledIcon { get; init; }

    public Sprite? iconBig { get; init; }

    /// <summary>Returns the text that explains how to complete a level.</summary>
    public string Describe(Achievement level)
    {
        // For four kinds, the number is calculated from the level and its steps are ignored: level
        // 2 of SPEEDSTER gives 2 * 15 + 15 = 45, and level 3 of NOLIMIT gives 3 * 20 = 60.
        // DISTANCE turns steps into metres, and the remaining kinds show their steps unchanged.
        var number = Numbers.Text(achivement switch
        {
            GameAchievement.SPEEDSTER => level.level * 15 + 15,
            GameAchievement.DABOMB => level.level * 1000,
            GameAchievement.NOLIMIT => level.level * 20,
            GameAchievement.ONFIRE => level.level * 5,
            GameAchievement.DISTANCE => level.steps * Distance.MetresPerStep,
            _ => level.steps,
        });
        return Localize(description, number, number);
    }
}

public sealed class AchievementInfoData
{
    public static AchievementInfoData Instance { get; } = new()
    {
        achievementInfo =
        [
            Info(GameAchievement.ULTIMATE, Icons.Crown),
            Info(GameAchievement.FANTASTICFOUR, Icons.Board),
            Info(GameAchievement.SPEEDSTER, Icons.Speed),
            Info(GameAchievement.GLOBETROTTER, Icons.Language),
            Info(GameAchievement.CHALLENGE, Icons.Share),
            Info(GameAchievement.BOOKWORM, Icons.Meaning),
            Info(GameAchievement.DABOMB, Icons.Chips),
            Info(GameAchievement.NOLIMIT, Icons.Words),
            Info(GameAchievement.TOPNOTCH, Icons.Points),
            Info(GameAchievement.LEMON, Icons.Person),
            Info(GameAchievement.TIE, Icons.Friends),
            Info(GameAchievement.JUGGERNAUT, Icons.Best),
            Info(GameAchievement.CLOSECALL, Icons.Time),
            Info(GameAchievement.HOOKED, Icons.Like),
            Info(GameAchievement.CHECKMATE, Icons.Won),
            Info(GameAchievement.UNDERDOG, Icons.Up),
            Info(GameAchievement.DICTIONARY, Icons.LongestWord),
            Info(GameAchievement.FRIENDLY, Icons.Smile),
            Info(GameAchievement.NOOB, Icons.Training),
            Info(GameAchievement.ONFIRE, Icons.Streak),
            Info(GameAchievement.DISTANCE, Icons.Distance),
            Info(GameAchievement.SWEETSIXTEEN, Icons.Experience),
        ],
    };

    public List<AchievementInfo> achievementInfo { get; init; } = [];

    /// <summary>
    /// The name of the enum member becomes part of the text keys: SPEEDSTER gives
    /// ACHIEVEMENT_SPEEDSTER and ACHIEVEMENT_SPEEDSTER_DESCRIPTION. If a member is renamed, the
    /// keys of the translations must change with it.
    /// </summary>
    private static AchievementInfo Info(GameAchievement kind, Sprite emblem)
    {
        // Used for both the normal and the big icon, so a change to this medal shows in both.
        var medal = Awards.Achievement(emblem, isWon: true);
        return new AchievementInfo
        {
            achivement = kind,
            title = $"ACHIEVEMENT_{kind}",
            description = $"ACHIEVEMENT_{kind}_DESCRIPTION",
            icon = medal,
            disabledIcon = Awards.Achievement(emblem, isWon: false),
            iconBig = medal,
        };
    }
}
