using System.Globalization;
using Newtonsoft.Json;
using Worbix.Engine;

namespace Loomwerk;

public enum RetryType
{
    /// <summary>One attempt at once and one after each interval.</summary>
    Custom,

    /// <summary>One attempt at once, then the first interval again and again.</summary>
    Recurring,
}

/// <summary>When to try something again. How far it has come is kept in the preferences.</summary>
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

    public bool IsTimeToRetry()
    {
        var index = GetIntervalIndex();
        return index < 0 || (Type == RetryType.Recurring
            ? index < MaxRetries && HasExceededTimeAtInterval(0)
            : index < Intervals.Count && HasExceededTimeAtInterval(index));
    }

    /// <summary>The attempt was made.</summary>
    public void ScheduleNextRetryTime()
    {
        Preferences.SetText(Key, DateTime.Now.ToString("O", CultureInfo.InvariantCulture));
        Preferences.SetInt(Key + "Interval", GetIntervalIndex() + 1);
    }

    private int GetIntervalIndex() => Preferences.GetInt(Key + "Interval", -1);

    /// <summary>A moment that can't be read counts as long past.</summary>
    private bool HasExceededTimeAtInterval(int interval) =>
        !DateTime.TryParse(Preferences.GetText(Key), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var last)
        || DateTime.Now >= last + (Intervals.ElementAtOrDefault(interval)?.ToTimeSpan() ?? default);
}
