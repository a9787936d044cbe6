using Newtonsoft.Json;
using Worbix.Client.Rooms;

namespace Worbix.Events;

public sealed class ScheduledSoloEvents
{
    [JsonProperty("m_SharedData")]
    public SoloSharedData? SharedData { get; init; }

    [JsonProperty("m_Events")]
    public List<SoloIndividualData> EventList { get; init; } = [];

    public static ScheduledSoloEvents Get() => Backend.Settings.GetSetting<ScheduledSoloEvents>(ServerSettings.ScheduledSoloEvents)!;
}

/// <summary>The settings that all solo events share. Lists with a value for each bot are in the order in which the player meets the bots.</summary>
[JsonObject(NamingStrategyType = typeof(MemberNames))]
public sealed class SoloSharedData
{
    public string Summary { get; init; } = "";

    public string Description { get; init; } = "";

    public int RoundDuration { get; init; }

    public EventPeriod EventPeriod { get; init; }

    public EventLanguage Languages { get; init; }

    /// <summary>For each event, the first version of the game that contains its pictures. The key is the event's name.</summary>
    public Dictionary<string, string> MinimumVersions { get; init; } = [];

    public int BotWinRateDecrementor { get; init; }

    public int CoinCost { get; init; }

    public int ChipCost { get; init; }

    public List<int>? BotsPerTier { get; init; }

    public List<int> CoinPrizes { get; init; } = [];

    /// <inheritdoc cref="CoinPrizes"/>
    public List<int> ChipPrizes { get; init; } = [];

    public List<int> WinRates { get; init; } = [];

    /// <summary>How many minutes the player waits for each bot.</summary>
    public List<int> Cooldowns { get; init; } = [];

    /// <summary>The <see cref="BotLevel"/> of each bot, as a number.</summary>
    public List<int> Levels { get; init; } = [];
}

[JsonObject(NamingStrategyType = typeof(MemberNames))]
public sealed class SoloIndividualData
{
    [JsonConverter(typeof(DayConverter))]
    public DateTime StartDate { get; init; } = EventScheduler.s_epoch;

    [JsonConverter(typeof(DayConverter))]
    public DateTime EndDate { get; init; } = EventScheduler.s_epoch;

    public string Name { get; init; } = "";

    /// <summary>Distinguishes events of the same name.</summary>
    public int Number { get; init; }

    /// <summary>The name of the product with the avatar that a player wins by beating all bots. Empty if there is none.</summary>
    public string AvatarName { get; init; } = "";

    public List<int>? WinRateOverrides { get; init; }

    // In the settings, the names of the next two lists are swapped: "m_LevelOverrides" contains the cooldowns, and "m_CooldownOverrides" the levels.
    // All versions of the game read them this way, so the names must stay.

    [JsonProperty("m_LevelOverrides")]
    public List<int>? CooldownOverrides { get; init; }

    [JsonProperty("m_CooldownOverrides")]
    public List<int>? LevelOverrides { get; init; }
}
