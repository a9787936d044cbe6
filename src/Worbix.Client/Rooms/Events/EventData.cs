using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Worbix.Client.Rooms;

/// <summary>An event that players can join for a limited time.</summary>
[JsonObject(NamingStrategyType = typeof(MemberNames))]
public sealed class EventData
{
    private const string NotSet = "NOT SET";

    /// <summary>The event's id. Rooms contain the id of their event.</summary>
    [JsonConverter(typeof(NumberAsText))]
    public ulong Id { get; init; }

    public string Name { get; init; } = "";

    /// <summary>The translation key of the event's title. The summary and the description are translation keys, too.</summary>
    public string Title { get; init; } = NotSet;

    public string Summary { get; init; } = "";

    public string Description { get; init; } = "";

    /// <summary>The start of the event, in UTC.</summary>
    [JsonProperty("m_InitDt")]
    public DateTime StartDate { get; init; }

    [JsonProperty("m_EndDt")]
    public DateTime EndDate { get; init; }

    /// <summary>True if the event is repeated. A new period then starts when the previous period ends.</summary>
    public bool IsRecurring { get; init; }

    /// <summary>The length of a round, in seconds.</summary>
    public int RoundDuration { get; init; }

    public EventPeriod EventPeriod { get; init; }

    /// <summary>True if players can join the event again in its next period.</summary>
    public bool MultipleEntry { get; init; }

    public Mode Mode { get; init; }

    /// <summary>The board languages in which the event is offered.</summary>
    public EventLanguage Languages { get; init; }

    /// <summary>The price for joining, in each currency.</summary>
    public Wallet[] TicketCost { get; init; } = [];

    public SoloStage[]? SoloStages { get; init; }

    /// <summary>The rewards for each place in an event against other players.</summary>
    public RangedReward[]? RewardRanges { get; init; }

    /// <summary>The amount by which a bot's win rate decreases with each attempt of the player.</summary>
    public int BotWinRateDecrementor { get; init; }

    public string VisualConfigName { get; init; } = "";

    /// <summary>The name of the list that contains the bots' pictures.</summary>
    public string BotConfigName { get; init; } = NotSet;

    private sealed class NumberAsText : JsonConverter<ulong>
    {
        public override ulong ReadJson(JsonReader reader, Type objectType, ulong existingValue, bool hasExistingValue, JsonSerializer serializer) =>
            ulong.Parse($"{reader.Value}", System.Globalization.CultureInfo.InvariantCulture);

        public override void WriteJson(JsonWriter writer, ulong value, JsonSerializer serializer) => writer.WriteValue($"{value}");
    }
}

/// <summary>Adds "m_" before the names of properties in JSON, because event data is stored and sent in this format.</summary>
public sealed class MemberNames : NamingStrategy
{
    protected override string ResolvePropertyName(string name) => $"m_{name}";
}

public sealed record Wallet(Currency Currency, int Amount);

public enum Mode
{
    SoloMode,
    Accumulator,
    HighScore,
}

public enum EventPeriod
{
    Test,
    Hourly,
    Daily,
    Weekly,
}

public enum Currency
{
    Coins,
    Chips,
}

[Flags]
public enum EventLanguage
{
    None = 0,
    English = 1,
    Norwegian = 2,
    Dutch = 4,
    Danish = 8,
    Swedish = 16,
    German = 32,
    Spanish = 64,
    French = 128,
    Portuguese = 256,
    Italian = 512,
    Russian = 1024,
    Turkish = 2048,
    Greek = 8192,
    All = 12287,
}
