using Newtonsoft.Json;
using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>The daily events, as the remote settings describe them. Each of the two may be missing.</summary>
[JsonObject(NamingStrategyType = typeof(MemberNames))]
public sealed record ScheduledRepeatingEvents(RepeatingEventData? HighScore, RepeatingEventData? Totaliser)
{
    public static ScheduledRepeatingEvents Get() => Backend.Settings.GetSetting<ScheduledRepeatingEvents>(ServerSettings.ScheduledRepeatingEvents)!;
}

[JsonObject(NamingStrategyType = typeof(MemberNames))]
public sealed class RepeatingEventData
{
    [JsonProperty("m_Id")]
    public ulong EventId { get; init; }

    [JsonConverter(typeof(DayConverter))]
    public DateTime StartDate { get; init; } = EventScheduler.s_epoch;

    [JsonConverter(typeof(DayConverter))]
    public DateTime EndDate { get; init; } = EventScheduler.s_epoch;

    public EventLanguage Languages { get; init; }

    public int RoundDuration { get; init; }

    public int CoinCost { get; init; }

    public int ChipCost { get; init; }

    public int BotWinRateDecrementor { get; init; }

    public List<RewardRange> Rewards { get; init; } = [];
}

/// <param name="Start">The first place that gets the reward.</param>
/// <param name="Length">How many places get the reward.</param>
public sealed record RewardRange(int Start, int Length, int Coins, int Chips);

/// <summary>Days are written as [year, month, day].</summary>
internal sealed class DayConverter : JsonConverter<DateTime>
{
    public override bool CanWrite => false;

    public override DateTime ReadJson(JsonReader reader, Type objectType, DateTime existingValue, bool hasExistingValue, JsonSerializer serializer) =>
        EventScheduler.DateFromIntegerList(serializer.Deserialize<List<int>>(reader));

    public override void WriteJson(JsonWriter writer, DateTime value, JsonSerializer serializer) => throw new NotSupportedException();
}
