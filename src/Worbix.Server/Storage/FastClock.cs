namespace Worbix.Server.Storage;

/// <summary>
/// The server's clock may have been fast for a while. What was stored then would last until that date and beyond, so a time in the future
/// counts as now. So does one from before the game, which a clock has stored that began anew after an empty battery.
/// </summary>
/// <param name="made">When this program was made. A clock that shows an earlier time, as after an empty battery, is slow.</param>
internal sealed class FastClock(Database database, TimeProvider clock, DateTime made)
{
    /// <summary>Whatever tells when something happened is called by one of these names. Only the table of changes goes by the players' clocks.</summary>
    private const string Names = """["started", "round_opened", "updated", "created", "changed", "time", "removal_requested"]""";

    /// <summary>Nobody has played before.</summary>
    private static readonly long Earliest = new DateTimeOffset(2026, 1, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds();

    public void Forget()
    {
        if (clock.GetUtcNow() < made)
        {
            return;
        }
        var now = clock.EpochTimestamp;
        var columns = database.All<(string Table, string Column)>(
            $"""
            SELECT tables.name, columns.name FROM sqlite_schema AS tables JOIN pragma_table_info(tables.name) AS columns
            WHERE tables.type = 'table' AND tables.name <> 'changes' AND columns.name IN (SELECT value FROM json_each({Names}))
            """);
        foreach (var (table, column) in columns)
        {
            database.Run($"UPDATE {table} SET {column} = {now} WHERE {column} > {now} OR {column} < {Earliest}");
        }
    }
}
