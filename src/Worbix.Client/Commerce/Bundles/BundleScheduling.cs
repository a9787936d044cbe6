using Newtonsoft.Json;
using Newtonsoft.Json.Converters;
using Worbix.Client.Rooms;

namespace Worbix.Client;

/// <summary>The days on which a bundle is offered, all of them in UTC.</summary>
[JsonObject(NamingStrategyType = typeof(MemberNames))]
public sealed class BundleScheduling
{
    /// <summary>True if the schedule repeats forever. <see cref="End"/> is then ignored.</summary>
    public bool IsRecurring { get; init; }

    /// <summary>The first entry of <see cref="WeeksScheduling"/> is for the week that contains this date.</summary>
    [JsonConverter(typeof(UnixDateTimeConverter))]
    public DateTimeOffset Start { get; init; }

    [JsonConverter(typeof(UnixDateTimeConverter))]
    public DateTimeOffset End { get; init; }

    /// <summary>The days on which the bundle is offered, for each week of the schedule. After the last week, the schedule starts again.</summary>
    public IReadOnlyList<WeekDay>? WeeksScheduling { get; init; }

    public bool IsStillRunning() => IsRecurring || WallClock.UtcNow <= End;

    public bool IsActiveToday() => IsStillRunning() && IsActive(WallClock.UtcNow);

    /// <summary>The number of consecutive days, from this date, on which the bundle is offered. Null if the bundle is offered every day.</summary>
    public int? GetActiveConsecutiveDays(DateTimeOffset utcDate)
    {
        // The schedule repeats every year, so a year shows whether the offer ends. One more week completes the week in which the check began.
        for (var days = 0; days < 366 + 7; days++)
        {
            if (!IsActive(utcDate.AddDays(days)))
            {
                return days;
            }
        }
        return null;
    }

    /// <summary>The time at which the current offer of the bundle ends. Null if the offer has no end.</summary>
    public DateTimeOffset? GetNextEnd(DateTimeOffset utcDate)
    {
        DateTimeOffset? lastMidnight = GetActiveConsecutiveDays(utcDate) is { } days
            ? new DateTimeOffset(utcDate.UtcDateTime.Date.AddDays(days), TimeSpan.Zero)
            : null;
        return IsRecurring || lastMidnight < End ? lastMidnight : End;
    }

    public WeekDay GetActiveDaysForCurrentWeek(DateTimeOffset startDate) => GetActiveDays(startDate, WallClock.UtcNow);

    private WeekDay GetActiveDays(DateTimeOffset startDate, DateTimeOffset date)
    {
        if (WeeksScheduling is not { Count: > 0 and var count } weeks)
        {
            return WeekDay.None;
        }
        var distance = EventUtils.GetWeekNumber(startDate.UtcDateTime) - EventUtils.GetWeekNumber(date.UtcDateTime);
        return weeks[Math.Abs(distance % count)];
    }

    private bool IsActive(DateTimeOffset date) => ((int)GetActiveDays(Start, date) & 1 << (int)date.UtcDateTime.DayOfWeek) != 0;
}

[Flags]
public enum WeekDay
{
    None = 0,
    Sunday = 1,
    Monday = 2,
    Tuesday = 4,
    Wednesday = 8,
    Thursday = 16,
    Friday = 32,
    Saturday = 64,
    All = 255,
}
