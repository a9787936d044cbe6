/*
 * Reads the server's SQLite database directly and compares it with what the running game holds for
 * the same player. All queries go through Read, which binds the player's id and returns the first
 * column of each row as text. An instance keeps one connection from construction to Dispose.
 */
using Microsoft.Data.Sqlite;

namespace Worbix.Tests.Life;

/// <summary>What the server has written down about a player, and what his device says about the same.</summary>
internal sealed class Books(string serverFolder, long player) : IDisposable
{
    private readonly SqliteConnection _connection = Open(serverFolder);

    /// <summary>Rounds of games.</summary>
    public int Rounds => ReadNumber("SELECT count(*) FROM turns WHERE player = $player");

    public int TournamentRounds => ReadNumber("SELECT count(*) FROM tournament_rounds WHERE account = $player");

    /// <summary>
    /// The sum over no rows is NULL, which could not be read as text, so coalesce turns it into 0
    /// for a player without tickets.
    /// </summary>
    public int TournamentTickets =>
        ReadNumber("SELECT coalesce(sum(count), 0) FROM purchase_counts WHERE account = $player AND product LIKE 'TicketTournament%'");

    /// <summary>Who the player is, and what he has.</summary>
    public void AgreeWithDevice()
    {
        var (core, shop) = (CoreSessionPlayerPersistedData.Instance, Backend.Commerce);
        // Both sides are lists of three texts: name, avatar and experience in one, then the two
        // balances. ORDER BY puts currency 1 before 8 to match coins before chips. A missing
        // wallet row shortens the list and fails the comparison too.
        Assert.Equal(
            Read("SELECT printf('%s %d %d', username, avatar_id, experience) FROM accounts WHERE id = $player")
                .Concat(Read("SELECT amount FROM wallets WHERE account = $player AND currency IN (1, 8) ORDER BY currency")),
            [$"{core.GetUsername()} {core.GetAvatarId()} {core.GetUserExperience()}", $"{shop.AvailableCoins}", $"{shop.AvailableChips}"]);
    }

    /// <summary>
    /// The query must give exactly one row with a whole number, since Single throws on none or
    /// several.
    /// </summary>
    public int ReadNumber(string sql) => int.Parse(Read(sql).Single());

    /// <param name="sql">Calls the player "$player".</param>
    public List<string> Read(string sql)
    {
        using var command = _connection.CreateCommand();
        command.CommandText = sql;
        command.Parameters.AddWithValue("$player", player);
        using var reader = command.ExecuteReader();
        var rows = new List<string>();
        while (reader.Read())
        {
            rows.Add(reader.GetString(0));
        }
        return rows;
    }

    public void Dispose() => _connection.Dispose();

    private static SqliteConnection Open(string serverFolder)
    {
        // ReadOnly keeps the check from changing the books or creating an empty database where
        // none is. Without pooling, Dispose really closes the file, so no handle is left when the
        // server starts again.
        var connection = new SqliteConnection($"Data Source={Path.Combine(serverFolder, "worbix.db")};Mode=ReadOnly;Pooling=False");
        connection.Open();
        return connection;
    }
}
