namespace Worbix.Client;

public static class TimeUtils
{
    public static bool IsTimeBetweenTwoTimes(DateTime timeToCheck, TimeSpan start, TimeSpan end) =>
        IsTimeBetweenTwoTimes(timeToCheck.TimeOfDay, start, end);

    /// <summary>Start and end belong to the window. If the end isn't after the start, the window goes over midnight.</summary>
    public static bool IsTimeBetweenTwoTimes(TimeSpan timeToCheck, TimeSpan start, TimeSpan end) => start < end
        ? timeToCheck >= start && timeToCheck <= end
        : timeToCheck >= start || timeToCheck <= end;

    public static DateTime GetLocalToday() => WallClock.Today;

    public static DateTime GetLocalTomorrow() => WallClock.Today.AddDays(1);
}
