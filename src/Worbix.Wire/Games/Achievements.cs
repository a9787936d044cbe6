using System.Globalization;
using Newtonsoft.Json;

namespace Worbix.Wire.Games;

/// <summary>All levels of all achievements, with the player's progress.</summary>
public sealed class AchievementList : CachedResponse
{
    public List<Achievement>? achievement { get; set; }

    public override object CacheIdentifier => "achievementList";
}

/// <summary>One level of an achievement.</summary>
public sealed class Achievement : CachedResponse
{
    /// <summary>The number of the level, starting with 1.</summary>
    public int level { get; set; }

    public int order { get; set; }

    public int pointValue { get; set; }

    public int applicationId { get; set; }

    /// <summary>How many steps complete this level of the achievement.</summary>
    public long steps { get; set; }

    public long achievementId { get; set; }
    public bool hidden { get; set; }
    public bool oneTime { get; set; }
    public string? data { get; set; }
    public string? name_ { get; set; }

    /// <summary>The kind of achievement. Setting the <see cref="name"/> also sets this property, if a kind has this name.</summary>
    public GameAchievement achievement { get; set; }

    public UserAchievement userAchievement { get; set; } = new();

    public string? name
    {
        get => name_;
        set
        {
            name_ = value;
            if (Enum.TryParse(value, out GameAchievement kind))
            {
                achievement = kind;
            }
        }
    }

    public override object CacheIdentifier => achievementId.ToString(CultureInfo.InvariantCulture);

    [JsonIgnore]
    public bool IsCompleted => userAchievement.completed;
}

/// <summary>A player's progress on one level of an achievement.</summary>
public sealed class UserAchievement : Response
{
    public long achivementId { get; set; }
    public int applicationId { get; set; }
    public bool completed { get; set; }
    public long stepsComplete { get; set; }
    public float totalProgress { get; set; }
    public long userId { get; set; }
}

[API("achievement/listAchievements", allowDuplicate = false)]
public sealed class RequestListAchievements : Request<AchievementList>
{
    public AchievementList? achievementList { get; set; }
}

[API("achievement/reportAchievement", persisted = true)]
public sealed class RequestReportAchievement : Request<Achievement>
{
    public Achievement? achievement { get; set; }
}
