/*
 * Holds what the server says about one limited-time offer and works out from the clock whether it
 * is scheduled, running or finished. The constructor that takes a ScheduledHappeningInstance
 * converts the wire values: milliseconds become dates and time spans, and the base type's text
 * becomes an enum value. JSON reading uses the empty constructor and the setters instead. The end
 * time follows from StartTimeUtc and DurationOfHappening, and the status methods compare both ends
 * with WallClock.UtcNow at each call, so the status can change without new data.
 */
using Newtonsoft.Json;

namespace Worbix.Client.Rooms;

/// <summary>Something that the server offers for a limited time, such as an event, a product or a message.</summary>
[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class HappeningData
{
    /// <summary>
    /// The texts are matched exactly, including upper and lower case, when the constructor picks
    /// the BaseType.
    /// </summary>
    public const string GameEventType = "gameEvent";
    public const string CrossPromoType = "crossPromo";
    public const string OfferingType = "offering";
    public const string MessageType = "message";

    /// <summary>
    /// There are two public constructors, so the attribute tells Json.NET to take this one and then
    /// fill the properties.
    /// </summary>
    [JsonConstructor]
    public HappeningData()
    {
    }

    public HappeningData(ScheduledHappeningInstance instance)
    {
        ApplicationId = instance.applicationId;
        Priority = instance.priority;
        Id = instance.id;
        HappeningId = instance.happeningId;
        Name = instance.name;
        Type = instance.type;
        Published = instance.published;
        RoomTemplateName = instance.roomTemplateName;
        CustomJson = instance.customJson;
        // A missing list becomes an empty one, so TryGetResourceAssetUrl can search it without a
        // null check.
        Resources = instance.resources?.ConvertAll(static resource => new HappeningAsset(resource.key, resource.value)) ?? [];
        // Text that matches none of the four constants, or null, throws. HappeningsMethods
        // converts the whole answer in one pass, so a single such instance makes that fetch fail.
        BaseType = instance.baseType switch
        {
            GameEventType => HappeningBaseType.GameEvent,
            CrossPromoType => HappeningBaseType.CrossPromotion,
            OfferingType => HappeningBaseType.Offering,
            MessageType => HappeningBaseType.Message,
            var unknown => throw new InvalidHappeningBaseTypeException(unknown),
        };
        // Counts from an epoch of kind Utc, and adding keeps that kind, which ToLocalTime relies
        // on. For example, 86,400,000 ms gives 2 January 1970, 00:00 UTC.
        StartTimeUtc = DateTimeUtils.UnixUtcEpoch.AddMilliseconds(instance.startTimeUtcEpochMs);
        CurrentServerTimeUtc = DateTimeUtils.UnixUtcEpoch.AddMilliseconds(instance.currentTimeUtcEpochMs);
        // The spans are fixed when the data is converted and don't shrink as time passes. An
        // msUntilStart of 90,000 stays 1 minute 30 seconds, so add it to CurrentServerTimeUtc to
        // get a moment.
        UntilAnnounce = TimeSpan.FromMilliseconds(instance.msUntilAnnounce);
        UntilRegistrationOpen = TimeSpan.FromMilliseconds(instance.msUntilRegistrationOpen);
        UntilRegistrationClosed = TimeSpan.FromMilliseconds(instance.msUntilRegistrationClosed);
        UntilStart = TimeSpan.FromMilliseconds(instance.msUntilStart);
        DurationOfHappening = TimeSpan.FromMilliseconds(instance.msDuration);
        UntilRewardClaimStart = TimeSpan.FromMilliseconds(instance.msUntilRewardClaimStart);
        RewardClaimDuration = TimeSpan.FromMilliseconds(instance.msRewardClaimDuration);
    }

    public bool Published { get; set; }
    public string? Name { get; set; }
    public HappeningBaseType BaseType { get; set; }
    public int Priority { get; set; }

    /// <summary>The id of this happening. If the same happening is repeated later, it gets a new id.</summary>
    public string? Id { get; set; }

    public long HappeningId { get; set; }
    public int ApplicationId { get; set; }

    /// <summary>The type of the happening. The game defines the names of the types.</summary>
    public string? Type { get; set; }

    public string? RoomTemplateName { get; set; }
    public List<HappeningAsset> Resources { get; set; } = [];
    public string? CustomJson { get; set; }
    public DateTime StartTimeUtc { get; set; }

    /// <summary>The server's time when it sent the data. All properties that begin with "Until" are counted from this time.</summary>
    public DateTime CurrentServerTimeUtc { get; set; }

    public TimeSpan UntilAnnounce { get; set; }
    public TimeSpan UntilRegistrationOpen { get; set; }
    public TimeSpan UntilRegistrationClosed { get; set; }
    public TimeSpan UntilStart { get; set; }
    public TimeSpan DurationOfHappening { get; set; }
    public TimeSpan UntilRewardClaimStart { get; set; }
    public TimeSpan RewardClaimDuration { get; set; }

    /// <summary>
    /// The computed dates are left out of the JSON, because they follow from the stored properties
    /// and have no setter.
    /// </summary>
    [JsonIgnore]
    public DateTime StartTimeLocal => StartTimeUtc.ToLocalTime();

    [JsonIgnore]
    public DateTime CurrentServerTimeLocal => CurrentServerTimeUtc.ToLocalTime();

    [JsonIgnore]
    public DateTime EndTimeUtc => StartTimeUtc + DurationOfHappening;

    public bool HasStarted() => StartTimeUtc <= WallClock.UtcNow;

    /// <summary>
    /// The end itself no longer belongs to the happening. With a start at 10:00 and a duration of
    /// one hour, it runs from 10:00 and counts as finished at exactly 11:00.
    /// </summary>
    public bool HasFinished() => EndTimeUtc <= WallClock.UtcNow;

    public bool IsRunning() => HasStarted() && !HasFinished();

    /// <summary>
    /// A happening with a duration of zero goes straight from Scheduled to Finished, because its
    /// start and end are the same moment. Undefined is not returned here.
    /// </summary>
    public HappeningStatus GetStatus() =>
        IsRunning() ? HappeningStatus.Running : HasFinished() ? HappeningStatus.Finished : HappeningStatus.Scheduled;

    /// <summary>
    /// Takes the first resource whose name matches exactly. If there is none, null goes to Expand.
    /// </summary>
    public string? TryGetResourceAssetUrl(string resourceKey) =>
        DeploymentSettings.Expand(Resources.Find(resource => resource.Name == resourceKey)?.Url);

    public override string ToString() => string.Join(
        '\n',
        $"[HappeningData] Name: {Name} Status: {GetStatus()} Priority: {Priority}",
        $" StartTimeUtc: {StartTimeUtc}",
        $" StartTimeLocal: {StartTimeLocal}",
        $" CurrentServerTimeUtc: {CurrentServerTimeUtc}",
        $" CurrentServerTimeLocal: {CurrentServerTimeLocal}",
        $" EndTimeUtc: {EndTimeUtc}");
}

/// <summary>A file that belongs to a happening. The game finds the file by its name.</summary>
public sealed record HappeningAsset(string? Name, string? Url);

public enum HappeningBaseType
{
    GameEvent,

    /// <summary>An advertisement for another game of the same company.</summary>
    CrossPromotion,

    Offering,
    Message,
}

public enum HappeningStatus
{
    Undefined,
    Scheduled,
    Running,
    Finished,
}

public sealed class InvalidHappeningBaseTypeException(string? baseType)
    : ArgumentException($"Unsupported happening base type '{baseType}'");

public static class DateTimeUtils
{
    /// <summary>
    /// Base for the server's UTC milliseconds.
    /// </summary>
    public static readonly DateTime UnixUtcEpoch = DateTime.UnixEpoch;

    /// <summary>
    /// Base for clock times in the player's zone. Subtracting dates ignores their kind, so 2
    /// January 1970, 00:00 local time gives 86,400 seconds in every time zone.
    /// </summary>
    public static readonly DateTime UnixLocalEpoch = new(1970, 1, 1, 0, 0, 0, DateTimeKind.Local);
}
