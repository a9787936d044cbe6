namespace Worbix.Client;

public static class TimeUtils
{
    public static bool IsTimeBetweenTwoTimes(DateTime timeToCheck, TimeSpan start, TimeSpan end) =>
        IsTimeBetweenTwoTimes(timeToCheck.TimeOfDay, start, end);

    /// <summary>True if the time is between start and end (inclusive). If the end isn't later than the start, it is on the next day.</summary>
    public static bool IsTimeBetweenTwoTimes(TimeSpan timeToCheck, TimeSpan start, TimeSpan end) => start < end
        ? timeToCheck >= start && timeToCheck <= end
        : timeToCheck >= start || timeToCheck <= end;

    public static DateTime GetLocalToday() => WallClock.Today;

    public static DateTime GetLocalTomorrow() => WallClock.Today.AddDays(1);
}
