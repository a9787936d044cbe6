using System.Globalization;
using static Worbix.Client.LocalizationManager;

namespace Worbix.Client.Rooms;

/// <summary>How long events last, and how much of that time is left.</summary>
public static partial class EventUtils
{
    /// <summary>A round must begin this many seconds earlier than its length requires, or its result could come too late.</summary>
    private const int SpareSeconds = 20;

    /// <summary>The kind of room that events of this length are played in.</summary>
    public static string GetEventPeriodKey(EventPeriod period) => $"{period.ToString().ToLowerInvariant()}_event";

    public static int GetDurationInMinutes(EventPeriod eventPeriod) => eventPeriod switch
    {
        EventPeriod.Test => 15,
        EventPeriod.Hourly => 60,
        EventPeriod.Daily => 1440,
        EventPeriod.Weekly => 10080,
        _ => throw new ArgumentOutOfRangeException(nameof(eventPeriod)),
    };

    /// <summary>When the current period of a recurring event ends. Before the first period, this is the event's start.</summary>
    public static DateTime GetEndDate(DateTime startDate, EventPeriod period)
    {
        var length = TimeSpan.FromMinutes(GetDurationInMinutes(period));
        return startDate + length * Math.Ceiling(Math.Max(0, (CommonHelper.GetCurrentServerTime() - startDate) / length));
    }

    /// <summary>Below zero once the event is over.</summary>
    public static TimeSpan CalculateRemainingTime(EventData data) =>
        (data.IsRecurring ? GetEndDate(data.StartDate, data.EventPeriod) : data.EndDate) - CommonHelper.GetCurrentServerTime();

    /// <summary>Whether there is time for another round.</summary>
    public static bool IsOnTime(EventData data) => CalculateRemainingTime(data).TotalSeconds > data.RoundDuration + SpareSeconds;

    /// <summary>The two largest units: "2d 3h", "3h 20m", "20m 5s".</summary>
    public static string GetFormattedTimeLeft(TimeSpan time) => time switch
    {
        { TotalDays: >= 1 } => string.Create(CultureInfo.InvariantCulture, $"{time.Days}{Localize("DAYS_ABV")} {time.Hours}{Localize("HOURS")}"),
        { TotalHours: >= 1 } => string.Create(CultureInfo.InvariantCulture, $"{time.Hours}{Localize("HOURS")} {time.Minutes}{Localize("MINUTES")}"),
        _ => string.Create(CultureInfo.InvariantCulture, $"{time.Minutes}{Localize("MINUTES")} {time.Seconds}{Localize("SECONDS")}"),
    };
}
