using Microsoft.Data.Sqlite;
using Worbix.Trial;
using Worbix.Wire;
using Worbix.Wire.Games;

namespace Worbix.Benchmarks;

/// <summary>
/// Compares what the home screens of two teams cost the server: one of new players, and one whose players have finished thousands of games. Each team has
/// a server of its own.
/// </summary>
internal static partial class ServerBenchmarks
{
    private const int Friends = 6;
    private const int FinishedGames = 5_000;

    private const int HomeRuns = 25;
    private const int MinutesPerRun = 3;

    /// <summary>Gives all people finished games against the server's own players, who have the ids up to 95.</summary>
    private static readonly string PlayForYears =
        $"""
        INSERT INTO games (language, seed1, seed2, seed3, player1, player2, random_opponent, state, round_opened, updated, player1_score)
        WITH RECURSIVE numbers (n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM numbers WHERE n < {FinishedGames})
        SELECT 0, n, n, n, iif(n % 2, id, 1 + n % 95), iif(n % 2, 1 + n % 95, id), 1, {(int)GameState.FINISHED}, n, n, n % 3
        FROM accounts, numbers WHERE coalesce(bot_rating, rival_rating) IS NULL;

        INSERT INTO turns (game, round, player, score, moves, move_times, words, longest_word, best_word, best_word_score, swipe_distance)
        SELECT games.id, round.value, player.value, 100, '', '', 20, 'WORDS', 'WORDS', 10, 1000
        FROM games, json_each('[0, 1, 2]') AS round, json_each(json_array(player1, player2)) AS player;

        INSERT INTO ratings (account, language, game, time, rating) SELECT max(player1, player2), 0, id, updated, 1500 FROM games;
        """;

    private static async Task CompareHomesAsync()
    {
        var folder = Directory.CreateTempSubdirectory("worbix-home-").FullName;
        try
        {
            using var newcomers = await Home.OpenAsync(Path.Combine(folder, "newcomers"));
            using var regulars = await Home.OpenAsync(Path.Combine(folder, "regulars"), PlayForYears);

            // The cheapest run of each counts. The first ones are dear, because the servers are still being compiled.
            var (least, leastOfRegulars) = (double.MaxValue, double.MaxValue);
            for (var run = 0; run < HomeRuns; run++)
            {
                least = Math.Min(least, await newcomers.MeasureAsync());
                leastOfRegulars = Math.Min(leastOfRegulars, await regulars.MeasureAsync());
            }
            Console.WriteLine("What a player's minute at home costs:");
            foreach (var (finishedGames, seconds) in new[] { (0, least), (FinishedGames, leastOfRegulars) })
            {
                var cost = seconds / (Friends * MinutesPerRun);
                Console.WriteLine(FormattableString.Invariant(
                    $"with {finishedGames,5:N0} finished games {1000 * cost,5:0.0} ms, so a core carries {60 / cost:N0} players at once"));
            }
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>A server with a team whose players all look at their home screens.</summary>
    private sealed class Home : IDisposable
    {
        /// <summary>What the home screen asks every ten seconds.</summary>
        private readonly List<Question> _often = [];
        private readonly List<Question> _eachMinute = [];
        private Served _server;

        private Home(string folder) => _server = new Served("game", folder);

        /// <param name="folder">The server's folder.</param>
        /// <param name="past">The SQL statements that give the players a past. Null for new players.</param>
        public static async Task<Home> OpenAsync(string folder, string? past = null)
        {
            var home = new Home(folder);
            List<BareClient> players = [.. Enumerable.Range(0, Friends).Select(_ => new BareClient(Load(folder), () => home._server.Address, $"{Guid.NewGuid()}"))];
            Team? team = null;
            foreach (var player in players)
            {
                player.User = await player.SendAsync(new RequestAutoRegister());
                team = team is null
                    ? (await player.SendAsync(new RequestCreateTeam { team = new Team { name = "Friends", privacy = 1 } })).team!
                    : (await player.SendAsync(new RequestJoinTeam { teamId = team.teamId })).team!;
            }
            if (past is not null)
            {
                home._server.Dispose();
                Change(Path.Combine(folder, "worbix.db"), past);
                home._server = new Served("game", folder);
            }
            foreach (var player in players)
            {
                var games = await player.SendAsync(new RequestRefreshCache());
                home._often.AddRange(
                    Ask(player, new RequestRefreshCache
                    {
                        requests = games.cacheableGameList!.ConvertAll(static list => new RequestGameList().InitWithGameList(list)), includeTournaments = true,
                    }),
                    Ask(player, new RequestReadTeam { teamId = team!.teamId }),
                    Ask(player, new RequestReadTeamLeague { leagueId = team.leagueId }),
                    Ask(player, new RequestGetMultipleBalances { currencies = [1, 8] }));
                home._eachMinute.Add(Ask(player, new RequestReadOwnUser()));
            }
            return home;
        }

        /// <returns>The seconds of processor time that a run took.</returns>
        public async Task<double> MeasureAsync() =>
            await _server.MeasureAsync(_often, 6 * MinutesPerRun) + await _server.MeasureAsync(_eachMinute, MinutesPerRun);

        public void Dispose() => _server.Dispose();

        private static void Change(string path, string sql)
        {
            using var file = new SqliteConnection($"Data Source={path};Pooling=False");
            file.Open();
            using var command = file.CreateCommand();
            command.CommandText = sql;
            command.ExecuteNonQuery();
        }
    }
}
