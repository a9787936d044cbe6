namespace Worbix.Server.Players;

/// <param name="Retention">"daily", "weekly", "monthly", "yearly" or "all_time".</param>
/// <param name="Offset">0 for the current period, 1 for the period before it.</param>
/// <param name="From">The first millisecond of the period.</param>
/// <param name="To">The first millisecond after the period.</param>
internal sealed record Period(string Retention, int Offset, long From, long To)
{
    private static readonly TimeSpan FarthestZone = TimeSpan.FromHours(14);

    /// <param name="clock">The server's clock.</param>
    /// <param name="request">Contains the time on the player's own clock.</param>
    /// <param name="retention">The length of the period, such as "weekly".</param>
    /// <param name="timeType">"utc" for days that begin at midnight UTC. Otherwise, days begin at midnight on the player's clock.</param>
    /// <param name="offset">How many periods ago.</param>
    public static Period Find(TimeProvider clock, Request request, string? retention, string? timeType = "utc", int offset = 0)
    {
        var zone = timeType == "utc" ? TimeSpan.Zero : GetZone(request);
        var today = clock.GetUtcNow().ToOffset(zone).Date;
        var back = -Math.Abs(offset);
        var (from, to) = retention switch
        {
            "daily" => (today.AddDays(back), today.AddDays(back + 1)),
            "weekly" => (GetMonday(back), GetMonday(back + 1)),
            "monthly" => (GetFirstOfMonth(back), GetFirstOfMonth(back + 1)),
            "yearly" => (new DateTime(today.Year + back, 1, 1), new DateTime(today.Year + back + 1, 1, 1)),
            "all_time" => (DateTime.UnixEpoch + zone, DateTime.MaxValue.Date),
            _ => throw new RefusedException(ServerError.ENTITY_NOT_FOUND),
        };
        return new Period(retention, offset, ToTimestamp(from), ToTimestamp(to));

        DateTime GetMonday(int weeks) => today.AddDays(7 * weeks - ((int)today.DayOfWeek + 6) % 7);

        DateTime GetFirstOfMonth(int months) => new DateTime(today.Year, today.Month, 1).AddMonths(months);

        long ToTimestamp(DateTime time) => new DateTimeOffset(time.Ticks, zone).ToUnixTimeMilliseconds();
    }

    /// <summary>The difference between the player's own clock and UTC.</summary>
    public static TimeSpan GetZone(Request request) =>
        long.TryParse(request.localTimestamp, out var local) && long.TryParse(request.timestamp, out var utc)
        && TimeSpan.FromMinutes(Math.Round((local - utc) / 60_000.0)) is var zone && zone.Duration() <= FarthestZone
            ? zone
            : TimeSpan.Zero;
}
