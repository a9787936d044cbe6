/*
 * Ties an achievement to the text keys and optional sprites it is shown with; the properties are
 * fixed after initialisation, though the list that gathers the entries can still change.
 */
namespace Worbix.Services;

/// <summary>How an achievement is shown.</summary>
public sealed class AchievementInfo
{
    public GameAchievement achivement { get; init; } = GameAchievement.Unknown;

    /// <summary>Keys of its texts.</summary>
    public string title { get; init; } = "";

    public string description { get; init; } = "";

    public Sprite? icon { get; init; }

    public Sprite? disabledIcon { get; init; }

    public Sprite? iconBig { get; init; }
}

public sealed class AchievementInfoData
{
    public List<AchievementInfo> achievementInfo { get; init; } = [];
}
