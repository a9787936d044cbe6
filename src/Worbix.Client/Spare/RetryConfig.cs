using System.Globalization;
using Newtonsoft.Json;

namespace Worbix.Client;

public enum RetryType
{
    /// <summary>One attempt at once and one after each interval.</summary>
    Custom,

    /// <summary>One attempt at once, then the first interval again and again.</summary>
    Recurring,
}

/// <summary>When to try something again. The preferences keep the time and the number of the last attempt.</summary>
public sealed class RetryConfig
{
    [JsonProperty]
    private string Key { get; set; } = "";

    [JsonProperty("Type")]
    private string? TypeName { get; set; }

    [JsonProperty]
    private List<TimeSpanConfig> Intervals { get; set; } = [];

    [JsonProperty]
    private int MaxRetries { get; set; }

    [JsonIgnore]
    public RetryType Type => EnumHelper.EnumFromString(TypeName, RetryType.Custom, ignoreCase: true);

    public bool IsTimeToRetry() => Type == RetryType.Recurring ? IsTimeToRetryRecurring() : IsTimeToRetryLimited();

    public bool IsTimeToRetryLimited() => GetIntervalIndex() is var index && (index < 0 || index < Intervals.Count && HasExceededTimeAtInterval(index));

    public bool IsTimeToRetryRecurring() => GetIntervalIndex() is var index && (index < 0 || index < MaxRetries && HasExceededTimeAtInterval(0));

    /// <summary>Called after an attempt.</summary>
    public void ScheduleNextRetryTime()
    {
        Preferences.SetText(Key, WallClock.Now.ToString("O", CultureInfo.InvariantCulture));
        Preferences.SetInt(Key + "Interval", GetIntervalIndex() + 1);
    }

    /// <summary>The index of the interval that is passing now. -1 before the first attempt.</summary>
    public int GetIntervalIndex() => Preferences.GetInt(Key + "Interval", -1);

    /// <summary>Whether the interval has passed since the last attempt. A stored time that can't be read counts as long ago.</summary>
    public bool HasExceededTimeAtInterval(int interval) =>
        !DateTime.TryParse(Preferences.GetText(Key), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var last)
        || WallClock.Now >= last + (Intervals.ElementAtOrDefault(interval)?.ToTimeSpan() ?? default);
}
