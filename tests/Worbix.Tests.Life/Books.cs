using Microsoft.Data.Sqlite;
using Worbix.Round;

namespace Worbix.Tests.Life;

/// <summary>Reads the data that the server has stored about a player, and compares it with the data on the player's device.</summary>
internal sealed class Books(string serverFolder, long player) : IDisposable
{
    /// <summary>The experience with which every player begins in these tests.</summary>
    public const int Learned = 400;

    private readonly SqliteConnection _connection = Open(serverFolder);

    /// <summary>How many rounds of the player the server has stored, without the rounds of tournaments and events.</summary>
    public int Rounds => ReadNumber("SELECT count(*) FROM turns WHERE player = $player");

    public int TournamentRounds => ReadNumber("SELECT count(*) FROM tournament_rounds WHERE account = $player");

    public int TournamentTickets =>
        ReadNumber("SELECT coalesce(sum(count), 0) FROM purchase_counts WHERE account = $player AND product LIKE 'TicketTournament%'");

    /// <summary>Checks that the server and the device agree on the player's name, avatar, experience and money.</summary>
    public void AgreeWithDevice()
    {
        var (core, shop) = (CoreSessionPlayerPersistedData.Instance, Backend.Commerce);
        Assert.Equal(
            Read("SELECT printf('%s %d %d', username, avatar_id, experience) FROM accounts WHERE id = $player")
                .Concat(Read("SELECT amount FROM wallets WHERE account = $player AND currency IN (1, 8) ORDER BY currency")),
            [$"{core.GetUsername()} {core.GetAvatarId()} {core.GetUserExperience()}", $"{shop.AvailableCoins}", $"{shop.AvailableChips}"]);
    }

    /// <summary>Checks that the server has counted every round whose result the player has seen, once and with the right value.</summary>
    /// <param name="seen">These rounds, in the order in which they were played.</param>
    /// <param name="left">How many more rounds the server may have counted, because the program ended before the player saw their results.</param>
    public void HaveRounds(IReadOnlyCollection<RoundRecord> seen, int left)
    {
        foreach (var round in seen.Where(static round => round.Mode.Kind.HasServerGame))
        {
            // If the player was removed from the team, the server has deleted the game from "team_games". Only then may the score be missing.
            var game = Read(round.Mode == AbstractGameController.GameMode.TeamPlayMode
                ? $"SELECT game FROM team_games WHERE game = {round.GameId}"
                : $"SELECT id FROM games WHERE id = {round.GameId}");
            var scores = Read($"SELECT score FROM turns WHERE game = {round.GameId} AND round = {round.Number} AND player = $player");
            Assert.True(
                scores is [var score] ? score == $"{round.Result.Score}" : game is [],
                $"Round {round.Number} of game {round.GameId}: {string.Join(", ", scores)} points instead of {round.Result.Score}");
        }
        var inTournaments = seen.Count(static round => round.Mode == AbstractGameController.GameMode.TournamentMode);
        Assert.InRange(TournamentRounds, inTournaments, inTournaments + left);

        // The first round of each week is free.
        var toPay = ReadNumber("SELECT coalesce(sum(rounds - 1), 0) FROM (SELECT count(*) AS rounds FROM tournament_rounds WHERE account = $player GROUP BY tournament)");
        Assert.InRange(TournamentTickets, toPay - left, toPay + left);

        var experience = seen.Sum(static round => round.Result.Experience);
        Assert.InRange(ReadNumber("SELECT experience FROM accounts WHERE id = $player"), experience, left > 0 ? int.MaxValue : experience + Learned);
        var best = seen.Select(static round => round.Result.Score).DefaultIfEmpty().Max();
        var awards = ReadNumber($"SELECT count(*) FROM achievements WHERE account = $player AND achievement / 10 = {(int)GameAchievement.DABOMB} AND steps > 0");
        Assert.InRange(awards, Math.Min(3, best / 1000), left > 0 ? 3 : best / 1000);
    }

    public int ReadNumber(string sql) => int.Parse(Read(sql).Single());

    /// <param name="sql">A query. "$player" is replaced by the player's id.</param>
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
        var connection = new SqliteConnection($"Data Source={Path.Combine(serverFolder, "worbix.db")};Mode=ReadOnly;Pooling=False");
        connection.Open();
        return connection;
    }
}
