using System.Globalization;
using Newtonsoft.Json;

namespace Worbix.Client;

public enum RetryType
{
    /// <summary>The first attempt is made at once. Each interval in the list is then followed by one more attempt.</summary>
    Custom,

    /// <summary>The first attempt is made at once. After that, the first interval is used again and again.</summary>
    Recurring,
}

/// <summary>Decides when to try something again. The time and the number of the last attempt are stored in the preferences.</summary>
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

    /// <summary>Must be called after each attempt. Stores its time, because the wait for the next attempt begins then.</summary>
    public void ScheduleNextRetryTime()
    {
        Preferences.SetText(Key, WallClock.Now.ToString("O", CultureInfo.InvariantCulture));
        Preferences.SetInt(Key + "Interval", GetIntervalIndex() + 1);
    }

    /// <summary>Returns the index of the present interval, or -1 before the first attempt.</summary>
    public int GetIntervalIndex() => Preferences.GetInt(Key + "Interval", -1);

    /// <summary>True if the interval has passed since the last attempt, or if the time of the last attempt can't be read.</summary>
    public bool HasExceededTimeAtInterval(int interval) =>
        !DateTime.TryParse(Preferences.GetText(Key), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var last)
        || WallClock.Now >= last + (Intervals.ElementAtOrDefault(interval)?.ToTimeSpan() ?? default);
}
