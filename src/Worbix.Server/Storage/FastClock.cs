namespace Worbix.Server.Storage;

/// <summary>
/// Repairs times that the server has stored while its clock was wrong. A time in the future comes from a clock that was fast. A time from before the
/// game existed comes from a clock that an empty battery has reset. Both are replaced by the current time.
/// </summary>
/// <param name="made">
/// The time at which this program was built. If the clock shows an earlier time, the clock is wrong, and nothing is repaired.
/// </param>
internal sealed class FastClock(Database database, TimeProvider clock, DateTime made)
{
    /// <summary>The columns with times from the server's clock. Those in the table "changes" come from players' clocks, and are left out.</summary>
    private const string Names = """["started", "round_opened", "updated", "created", "changed", "time", "removal_requested"]""";

    /// <summary>An earlier time in the database must be wrong, because the game didn't exist yet.</summary>
    private static readonly long Earliest = new DateTimeOffset(2026, 1, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds();

    public void Repair()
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
