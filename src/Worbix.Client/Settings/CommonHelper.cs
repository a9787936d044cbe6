namespace Worbix.Client;

/// <summary>The server's clock, and conversions between its times and local time.</summary>
public static class CommonHelper
{
    /// <summary>Returns the server's time in UTC. Until the server has sent its time, this is the device's time.</summary>
    public static DateTime GetCurrentServerTime()
    {
        if (SkylanceConfig.Instance.GetEnvironment() != SkylanceConfig.Environment.Production && Preferences.GetInt("forceLocalTime") > 0)
        {
            return WallClock.Now;
        }
        return WallClock.UtcNow + Backend.Settings.ServerIsAhead;
    }

    public static long GetCurrentUnixTimeInMilliSeconds() => WallClock.Source.GetUtcNow().ToUnixTimeMilliseconds();

    public static DateTime TimestampToDateTime(long timestamp) => DateTime.UnixEpoch.AddMilliseconds(timestamp);

    public static DateTime TimestampInMilliSecondsToDateTime(long timestamp) => TimestampToDateTime(timestamp).ToLocalTime();

    public static DateTime FromUnixTime(long timestamp) => TimestampInMilliSecondsToDateTime(timestamp);

    public static long ToUnixTime(DateTime date) => new DateTimeOffset(date).ToUnixTimeMilliseconds();

    public static TimeSpan GetLocalOffset(DateTime d) => TimeZoneInfo.Local.GetUtcOffset(d);

    public static DateTime GetStartDate(DateTime startDate) => startDate + GetLocalOffset(startDate);

    public static DateTime GetEndDate(DateTime endDate) => endDate + GetLocalOffset(endDate);

    /// <summary>Returns the number of the present day. Day 1 begins at the given time. After day 7, the number doesn't grow any more.</summary>
    public static int GetCurrentDay(long startDate) =>
        Math.Clamp((int)(GetCurrentServerTime() - TimestampToDateTime(startDate)).TotalDays + 1, 1, 7);
}
