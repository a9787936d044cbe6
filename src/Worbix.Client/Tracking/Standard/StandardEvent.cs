using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;
using static Newtonsoft.Json.NullValueHandling;

namespace Worbix.Client.StandardEvents;

/// <summary>
/// The base class of tracking events. It contains the variables that all these events have in common. The names of a class and its properties are
/// sent in snake case: the class GameStarted becomes the event "game_started".
/// </summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = Ignore)]
public abstract class StandardEvent
{
    public string? CoreLevel { get; set; }
    public long? EnergyCurrencyBalance { get; set; }
    public Guid? GameId { get; set; }
    public string? GameModeTier1 { get; set; }
    public string? GameModeTier2 { get; set; }
    public string? GlobalHappeningEdition { get; set; }
    public long? GlobalHappeningLeaderboardPosition { get; set; }
    public DateTimeOffset? GlobalHappeningStartTs { get; set; }
    public string? GlobalHappeningType { get; set; }
    public string? HappeningEdition { get; set; }
    public long? HappeningLeaderboardPosition { get; set; }
    public DateTimeOffset? HappeningStartTs { get; set; }
    public string? HappeningTier1Id { get; set; }
    public string? HappeningTier2Id { get; set; }
    public string? HappeningTypeTier1 { get; set; }
    public string? HappeningTypeTier2 { get; set; }
    public long? HintsBalance { get; set; }

    [JsonProperty(NullValueHandling = Include)]
    public string? Location { get; set; }

    public long? MergeBoardFillrate { get; set; }
    public long PrimaryCurrencyBalance { get; set; }
    public string? Progression { get; set; }
    public string? RoomId { get; set; }
    public string? RoundId { get; set; }
    public long? SecondaryCurrencyBalance { get; set; }
    public long? Skill { get; set; }
    public long? SwapsBalance { get; set; }
    public long? Xp { get; set; }
}
