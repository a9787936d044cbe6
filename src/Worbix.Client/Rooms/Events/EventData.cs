using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Worbix.Client.Rooms;

/// <summary>An event that players can join for some days.</summary>
[JsonObject(NamingStrategyType = typeof(MemberNames))]
public sealed class EventData
{
    private const string NotSet = "NOT SET";

    /// <summary>Rooms name their event by this id.</summary>
    [JsonConverter(typeof(NumberAsText))]
    public ulong Id { get; init; }

    public string Name { get; init; } = "";

    /// <summary>The key of a text, like the summary and the description.</summary>
    public string Title { get; init; } = NotSet;

    public string Summary { get; init; } = "";

    public string Description { get; init; } = "";

    /// <summary>The start in UTC.</summary>
    [JsonProperty("m_InitDt")]
    public DateTime StartDate { get; init; }

    [JsonProperty("m_EndDt")]
    public DateTime EndDate { get; init; }

    /// <summary>The event starts again with every period between its start and its end.</summary>
    public bool IsRecurring { get; init; }

    /// <summary>How many seconds a round of the event lasts.</summary>
    public int RoundDuration { get; init; }

    public EventPeriod EventPeriod { get; init; }

    /// <summary>Whether players can enter the event again when it starts again.</summary>
    public bool MultipleEntry { get; init; }

    public Mode Mode { get; init; }

    /// <summary>The board languages in which the event is offered.</summary>
    public EventLanguage Languages { get; init; }

    /// <summary>What it costs to join, in each currency.</summary>
    public Wallet[] TicketCost { get; init; } = [];

    /// <summary>The bots of a solo event, one stage after the other.</summary>
    public SoloStage[]? SoloStages { get; init; }

    /// <summary>The rewards for the places, in events against other players.</summary>
    public RangedReward[]? RewardRanges { get; init; }

    /// <summary>How much weaker a bot gets with every try.</summary>
    public int BotWinRateDecrementor { get; init; }

    /// <summary>The name of the game's EventVisualConfig for this event.</summary>
    public string VisualConfigName { get; init; } = "";

    /// <summary>The name of the list with the bots' pictures.</summary>
    public string BotConfigName { get; init; } = NotSet;

    private sealed class NumberAsText : JsonConverter<ulong>
    {
        public override ulong ReadJson(JsonReader reader, Type objectType, ulong existingValue, bool hasExistingValue, JsonSerializer serializer) =>
            ulong.Parse($"{reader.Value}", System.Globalization.CultureInfo.InvariantCulture);

        public override void WriteJson(JsonWriter writer, ulong value, JsonSerializer serializer) => writer.WriteValue($"{value}");
    }
}

/// <summary>The records of events are stored and sent with "m_" before the names of their members.</summary>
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
