using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Worbix.Wire;

public static class HappeningsRequests
{
    /// <summary>Requests the events in a period of time.</summary>
    [API("happenings/list")]
    [JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
    public sealed class ListHappeningsRequest : Request<HappeningsResponses>
    {
        /// <summary>The search begins at this time, in seconds since the start of 1970 in the player's own time zone.</summary>
        public long SearchStartEpochSecondsClientTimeZone { get; set; }

        public string? ClientTimeZoneId { get; set; }
        public long SearchDurationSeconds { get; set; }
    }
}

public sealed class HappeningsResponses : Response
{
    public List<ScheduledHappeningInstance>? instances { get; set; }
}

/// <summary>
/// An event that the server offers for some time. It is announced, then open for registration, then running, and then players can collect their
/// rewards. The fields that begin with "msUntil" are counted from the moment of the answer.
/// </summary>
public sealed class ScheduledHappeningInstance
{
    public int applicationId { get; set; }
    public int priority { get; set; }
    public string? id { get; set; }
    public long happeningId { get; set; }
    public string? name { get; set; }

    /// <summary>"gameEvent", "crossPromo", "offering" or "message".</summary>
    public string? baseType { get; set; }

    public string? type { get; set; }
    public bool published { get; set; }
    public long startTimeUtcEpochMs { get; set; }
    public long currentTimeUtcEpochMs { get; set; }
    public long msUntilAnnounce { get; set; }
    public long msUntilRegistrationOpen { get; set; }
    public long msUntilRegistrationClosed { get; set; }
    public long msUntilStart { get; set; }
    public long msDuration { get; set; }
    public long msUntilRewardClaimStart { get; set; }
    public long msRewardClaimDuration { get; set; }
    public string? roomTemplateName { get; set; }
    public List<KeyValue>? resources { get; set; }
    public string? customJson { get; set; }
}
