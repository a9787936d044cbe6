namespace Worbix.Server.Storage;

internal static class Clocks
{
    public const long Hour = 3_600_000;
    public const long Day = 24 * Hour;
    public const long Week = 7 * Day;
    public const long Year = 365 * Day;

    extension(TimeProvider clock)
    {
        /// <summary>Milliseconds since 1970 (UTC), the time of all records.</summary>
        public long EpochTimestamp => clock.GetUtcNow().ToUnixTimeMilliseconds();
    }
}
