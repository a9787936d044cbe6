using Newtonsoft.Json;
using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>The solo events, as the remote settings plan them.</summary>
public sealed class ScheduledSoloEvents
{
    [JsonProperty("m_SharedData")]
    public SoloSharedData? SharedData { get; init; }

    [JsonProperty("m_Events")]
    public List<SoloIndividualData> EventList { get; init; } = [];

    public static ScheduledSoloEvents Get() => Backend.Settings.GetSetting<ScheduledSoloEvents>(ServerSettings.ScheduledSoloEvents)!;
}

/// <summary>What all solo events have in common. Lists of bots go on from stage to stage.</summary>
[JsonObject(NamingStrategyType = typeof(MemberNames))]
public sealed class SoloSharedData
{
    public string Summary { get; init; } = "";

    public string Description { get; init; } = "";

    public int RoundDuration { get; init; }

    public EventPeriod EventPeriod { get; init; }

    public EventLanguage Languages { get; init; }

    /// <summary>Older games don't know the pictures of an event, by its name.</summary>
    public Dictionary<string, string> MinimumVersions { get; init; } = [];

    public int BotWinRateDecrementor { get; init; }

    public int CoinCost { get; init; }

    public int ChipCost { get; init; }

    /// <summary>The number of bots of each stage.</summary>
    public List<int>? BotsPerTier { get; init; }

    /// <summary>For each stage.</summary>
    public List<int> CoinPrizes { get; init; } = [];

    /// <inheritdoc cref="CoinPrizes"/>
    public List<int> ChipPrizes { get; init; } = [];

    public List<int> WinRates { get; init; } = [];

    /// <summary>In minutes.</summary>
    public List<int> Cooldowns { get; init; } = [];

    /// <summary>Numbers of <see cref="BotLevel"/>.</summary>
    public List<int> Levels { get; init; } = [];
}

/// <summary>One solo event, with what it has of its own.</summary>
[JsonObject(NamingStrategyType = typeof(MemberNames))]
public sealed class SoloIndividualData
{
    [JsonConverter(typeof(DayConverter))]
    public DateTime StartDate { get; init; } = EventScheduler.s_epoch;

    [JsonConverter(typeof(DayConverter))]
    public DateTime EndDate { get; init; } = EventScheduler.s_epoch;

    public string Name { get; init; } = "";

    /// <summary>Tells events of the same name apart.</summary>
    public int Number { get; init; }

    /// <summary>The product of an avatar for who beats all bots; empty for none.</summary>
    public string AvatarName { get; init; } = "";

    public List<int>? WinRateOverrides { get; init; }

    // The settings have these two the wrong way round, and all games read them so.

    [JsonProperty("m_LevelOverrides")]
    public List<int>? CooldownOverrides { get; init; }

    [JsonProperty("m_CooldownOverrides")]
    public List<int>? LevelOverrides { get; init; }
}
