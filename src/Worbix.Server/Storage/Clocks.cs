namespace Worbix.Server.Storage;

internal static class Clocks
{
    public const long Minute = 60_000;
    public const long Hour = 60 * Minute;
    public const long Day = 24 * Hour;
    public const long Week = 7 * Day;
    public const long Year = 365 * Day;

    /// <summary>The Monday from which weeks are counted.</summary>
    public static readonly DateTime FirstMonday = new(2025, 1, 6);

    /// <summary>The number of full weeks since <see cref="FirstMonday"/>. Below 0 if the clock shows an earlier date.</summary>
    public static int CountWeeks(DateTime now) => (int)Math.Floor((now - FirstMonday).TotalDays / 7);

    /// <summary>Returns <paramref name="number"/> modulo <paramref name="count"/>. Unlike the result of %, this is never negative.</summary>
    public static int GetTurn(int number, int count) => ((number % count) + count) % count;

    extension(TimeProvider clock)
    {
        /// <summary>The current time in milliseconds since 1970 (UTC). All stored times have this form.</summary>
        public long EpochTimestamp => clock.GetUtcNow().ToUnixTimeMilliseconds();

        /// <summary>
        /// The last midnight in the server's time zone, as if no clocks were changed today. So it is always less than 24 hours ago.
        /// </summary>
        public long LastMidnight
        {
            get
            {
                var now = clock.GetLocalNow();
                return (now - now.TimeOfDay).ToUnixTimeMilliseconds();
            }
        }

        /// <summary>
        /// The server's time at which the player did what the request reports. The request may have waited for a connection. Both times in the
        /// request come from the device's clock, so their difference is the length of the wait, even if the clock is wrong. If the difference is
        /// negative or more than a year, the clock was changed during the wait, and the result is the current time.
        /// </summary>
        public long GetTimeOf(Request request) => clock.EpochTimestamp - (
            long.TryParse(request.timestamp, out var sent) && sent - request.requestTime is >= 0 and <= Year and var waited ? waited : 0);
    }
}
