namespace Worbix.Server.Storage;

internal static class Clocks
{
    extension(TimeProvider clock)
    {
        /// <summary>Milliseconds since 1970 (UTC), the time of all records.</summary>
        public long EpochTimestamp => clock.GetUtcNow().ToUnixTimeMilliseconds();
    }
}
