using System.Globalization;

namespace Worbix.Client.Rooms;

/// <summary>Calculates the length of events, and their remaining time.</summary>
public static partial class EventUtils
{
    /// <summary>In seconds. The last round must end this long before the event ends, so that its result can still be sent.</summary>
    private const int SpareSeconds = 20;

    /// <summary>The name of the room template for events of this length.</summary>
    public static string GetEventPeriodKey(EventPeriod period) => $"{period.ToString().ToLowerInvariant()}_event";

    public static int GetDurationInMinutes(EventPeriod eventPeriod) => eventPeriod switch
    {
        EventPeriod.Test => 15,
        EventPeriod.Hourly => 60,
        EventPeriod.Daily => 1440,
        EventPeriod.Weekly => 10080,
        _ => throw new ArgumentOutOfRangeException(nameof(eventPeriod)),
    };

    /// <summary>Returns the end of the present period of a recurring event. Before the first period, returns the start of the event.</summary>
    public static DateTime GetEndDate(DateTime startDate, EventPeriod period)
    {
        var length = TimeSpan.FromMinutes(GetDurationInMinutes(period));
        return startDate + length * Math.Ceiling(Math.Max(0, (CommonHelper.GetCurrentServerTime() - startDate) / length));
    }

    /// <summary>Returns the remaining time. It is negative after the end of the event.</summary>
    public static TimeSpan CalculateRemainingTime(EventData data) =>
        (data.IsRecurring ? GetEndDate(data.StartDate, data.EventPeriod) : data.EndDate) - CommonHelper.GetCurrentServerTime();

    /// <summary>True if there is enough time for another round.</summary>
    public static bool IsOnTime(EventData data) => CalculateRemainingTime(data).TotalSeconds > data.RoundDuration + SpareSeconds;

    /// <summary>Formats a time with its two largest units, for example "2d 3h" or "20m 5s".</summary>
    public static string GetFormattedTimeLeft(TimeSpan time) => time switch
    {
        { TotalDays: >= 1 } => string.Create(CultureInfo.InvariantCulture, $"{time.Days}{Localize("DAYS_ABV")} {time.Hours}{Localize("HOURS")}"),
        { TotalHours: >= 1 } => string.Create(CultureInfo.InvariantCulture, $"{time.Hours}{Localize("HOURS")} {time.Minutes}{Localize("MINUTES")}"),
        _ => string.Create(CultureInfo.InvariantCulture, $"{time.Minutes}{Localize("MINUTES")} {time.Seconds}{Localize("SECONDS")}"),
    };
}
