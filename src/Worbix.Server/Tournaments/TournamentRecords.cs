using System.Security.Cryptography;
using System.Text;
using Worbix.Server.Matches;
using Worbix.Server.Players;
using Worbix.Server.Shop;
using Worbix.Wire.Games;
using static Worbix.Server.Storage.Clocks;

namespace Worbix.Server.Tournaments;

/// <summary>
/// Tournaments last a week, in which the players of a division compete. The best round of each day counts, and the week's score is the sum of these
/// rounds. Each player has one tournament at a time, until they have collected its reward.
/// </summary>
internal sealed class TournamentRecords(
    Database database, TimeProvider clock, Boards boards, PlayerRecords players, Ratings ratings, TournamentRewards rewards)
{
    private const int Running = 1;
    private const int Finished = 2;

    /// <summary>The id of a tournament that only begins when the player plays a round.</summary>
    private const long NotBegun = -1;

    private const int FirstDivision = 100;
    private const int LastDivision = 105;

    private const int PromotedPlaces = 3;

    /// <summary>Places are counted from 0.</summary>
    private const int FirstDemotedPlace = 17;

    /// <summary>Bots fill a new tournament up to this number of players. On the first day, the other places stay free for people.</summary>
    private const int FirstParticipants = 12;

    private const int LowestBotRating = 900;
    private const int BotRatingStep = 250;

    public TournamentAllRewards ReadRewards(long player, RequestTournamentRewards request) => new() { rewardsConfiguration = rewards.All };

    /// <summary>Reads the player's tournament. If the client's copy is up to date, the result only contains the id and a status.</summary>
    public Tournament? Refresh(long player, RequestRefreshCache request)
    {
        if (!request.includeTournaments)
        {
            return null;
        }
        if (FindCurrent(player) is not { } tournament)
        {
            return ReadNext(player);
        }

        return request.tournament?.GetValueOrDefault("tournamentId") == $"{tournament.Id}"
            && request.tournament.GetValueOrDefault("cacheTimestamp") == GetVersion(tournament)
            ? new Tournament { tournamentId = tournament.Id, status = "CACHE_OK" }
            : Read(tournament);
    }

    /// <summary>The tournament in which the player takes part, or whose reward they haven't collected. Null when there is none.</summary>
    public StoredTournament? FindCurrent(long player)
    {
        var tournament = Find(
            player, database.First<long?>($"SELECT max(tournament) FROM tournament_players WHERE account = {player} AND NOT claimed") ?? 0);
        // When the places are final, bots neither join nor play.
        if (tournament != null && database.Any($"SELECT 1 FROM tournament_players WHERE tournament = {tournament.Id} AND place IS NULL"))
        {
            LetBotsPlay(tournament);
            if (tournament.IsOver)
            {
                Settle(tournament);
            }
        }
        return tournament;
    }

    /// <summary>Null when the player doesn't take part in the tournament.</summary>
    public StoredTournament? Find(long player, long tournament) => database.First<StoredTournament>(
        $"""
        SELECT id, division, started, ({clock.EpochTimestamp} - started) / {Day} AS days_passed
        FROM tournaments JOIN tournament_players ON tournament = id WHERE id = {tournament} AND account = {player}
        """);

    /// <summary>Counts a round for the day on which it was played. If the player has no tournament, the round begins one.</summary>
    /// <param name="player">The player who has played the round.</param>
    /// <param name="time">When the round was played. Without a connection, it arrives later.</param>
    /// <param name="score">The points of the round.</param>
    /// <param name="round">The other data of the round.</param>
    public void AddRound(long player, long time, int score, GameRound round)
    {
        var tournament = FindCurrent(player) ?? Enter(player);
        AddRound(tournament, player, (int)Math.Clamp((time - tournament.Started) / Day, 0, tournament.Day), score, round);
        if (tournament.IsOver)
        {
            Settle(tournament);
        }
    }

    public Tournament Read(StoredTournament tournament)
    {
        var standings = ReadStandings(tournament);
        var users = players.Read(standings.Select(standing => standing.Player)).ToDictionary(user => user.userId);
        var ladder = rewards[tournament.Division];
        return new Tournament
        {
            applicationId = 1,
            tournamentId = tournament.Id,
            division = tournament.Division,
            startDate = tournament.Started,
            duration = Week,
            state = tournament.IsOver ? Finished : Running,
            open = !tournament.IsOver,
            cacheKey = "tournament",
            cacheTimestamp = GetVersion(tournament),
            rewardLadder = ladder,
            participants = standings.ConvertAll(standing => new TournamentParticipant
            {
                user = users[standing.Player],
                stats = new TournamentStats
                {
                    score = standing.Weekly, dailyScore = standing.Daily, oldPosition = standing.OldPlace, place = tournament.IsOver ? standing.Place : null,
                },
                reward = tournament.IsOver && !standing.IsClaimed ? GetCoins(ladder[standing.Place]) : null,
                tournamentReward = ladder[standing.Place],
            }),
        };
    }

    /// <summary>The reward for the player's place in a finished tournament.</summary>
    public TournamentReward GetReward(StoredTournament tournament, long player) =>
        rewards[tournament.Division][ReadStandings(tournament).Find(standing => standing.Player == player)!.Place];

    public TournamentGameResponse ReadStatistics(long player, RequestTournamentPlayerStats request)
    {
        var current = FindCurrent(player);
        var results = database.All<(int Division, int? Place)>(
            $"SELECT division, place FROM tournament_players JOIN tournaments ON id = tournament WHERE account = {player} ORDER BY id");
        var places = results.Select(result => result.Place).OfType<int>().ToList();

        var rounds = database.First<(long BestScore, int Count, int BestWordScore, int MostWords, string? BestWord, string? LongestWord)>(
            $"""
            SELECT max(score), count(*), max(best_word_score), max(words),
                (SELECT best_word FROM tournament_rounds WHERE account = {player} ORDER BY best_word_score DESC LIMIT 1),
                (SELECT longest_word FROM tournament_rounds WHERE account = {player} ORDER BY length(longest_word) DESC LIMIT 1)
            FROM tournament_rounds WHERE account = {player}
            HAVING count(*) > 0
            """);
        var statistics = new TournamentPlayerStats
        {
            userId = player,
            highestRoundScore = rounds.BestScore,
            playedRounds = rounds.Count,
            bestWordScore = rounds.BestWordScore,
            highestRoundWordCount = rounds.MostWords,
            bestWord = rounds.BestWord,
            longestWord = rounds.LongestWord,
        };
        statistics.highestWeeklyScore = database.First<long>(
            $"""
            SELECT coalesce(max(total), 0) FROM (
                SELECT sum(best) AS total FROM (
                    SELECT tournament, max(score) AS best FROM tournament_rounds
                    WHERE account = {player} AND day IS NOT NULL GROUP BY tournament, day)
                GROUP BY tournament)
            """);
        statistics.dailyWinnerCounter = database.First<int>(
            $"""
            SELECT count(*) FROM (
                SELECT account, rank() OVER (PARTITION BY tournament, day ORDER BY max(score) DESC) AS place
                FROM tournament_rounds JOIN tournaments ON tournaments.id = tournament
                WHERE tournament IN (SELECT tournament FROM tournament_players WHERE account = {player})
                    AND started + (day + 1) * {Day} <= {clock.EpochTimestamp}
                GROUP BY tournament, day, account)
            WHERE account = {player} AND place = 1
            """);
        // The player's best division counts as soon as they have risen to it, even before their first round there.
        statistics.bestLeague = results.Count == 0 ? 0 : Math.Max(results.Max(result => result.Division), current?.Division ?? GetDivision(player));
        statistics.bestRanking = places.Select(place => place + 1).DefaultIfEmpty().Min();
        statistics.weeklyWinnerCounter = places.Count(place => place == 0);
        // Nobody can rise from the highest division. A good place there doesn't count as a promotion, but doesn't end a series of them either.
        statistics.consecutivePromotionsCounter = results.FindAll(result => result.Place != null).AsEnumerable().Reverse()
            .TakeWhile(result => result.Place < PromotedPlaces).Count(result => result.Division < LastDivision);
        return new TournamentGameResponse { playerStats = statistics };
    }

    /// <summary>Adds the player to a tournament that has begun at the last midnight, or to a new tournament if all of them are full.</summary>
    private StoredTournament Enter(long player)
    {
        var (midnight, division) = (clock.LastMidnight, GetDivision(player));
        var tournament = database.First<long>(
            $"""
            SELECT id FROM tournaments JOIN tournament_players ON tournament = id
            WHERE division = {division} AND started = {midnight}
            GROUP BY id HAVING count(*) < {TournamentRewards.Places}
            """);
        if (tournament == 0)
        {
            tournament = database.Insert($"INSERT INTO tournaments (division, started) VALUES ({division}, {midnight})");
        }
        database.Execute($"INSERT INTO tournament_players (tournament, account) VALUES ({tournament}, {player})");
        FillWithBots(tournament, division, FirstParticipants);
        return Find(player, tournament)!;
    }

    private static Reward GetCoins(TournamentReward reward) =>
        new() { amount = reward.currencyRewards![^1].amount, currency = (int)Currency.Coin };

    private string GetVersion(StoredTournament tournament)
    {
        var (latestRound, participants, looks) = database.First<(long, long, string)>(
            $"""
            SELECT
                (SELECT coalesce(max(id), 0) FROM tournament_rounds WHERE tournament = {tournament.Id}), count(*) + sum(claimed) * 100,
                group_concat(username || ' ' || avatar_id || use_facebook_image)
            FROM tournament_players JOIN accounts ON accounts.id = account WHERE tournament = {tournament.Id}
            """);
        return $"{tournament.Started}.{latestRound}.{participants}.{Math.Min(tournament.DaysPassed, 7)}.{Convert.ToHexString(MD5.HashData(Encoding.UTF8.GetBytes(looks)))}";
    }

    /// <summary>The tournament that begins with the player's next round, with its division and prizes. Null if they have never taken part.</summary>
    private Tournament? ReadNext(long player)
    {
        if (!database.Any($"SELECT 1 FROM tournament_players WHERE account = {player}"))
        {
            return null;
        }

        var division = GetDivision(player);
        return new Tournament
        {
            applicationId = 1,
            tournamentId = NotBegun,
            division = division,
            startDate = clock.LastMidnight,
            duration = Week,
            state = Running,
            open = true,
            cacheKey = "tournament",
            rewardLadder = rewards[division],
            participants = [new TournamentParticipant { user = players.Read(player), stats = new TournamentStats { oldPosition = -1 } }],
        };
    }

    /// <summary>
    /// The list has the people before the bots, and otherwise the order in which they joined. With equal scores, the first in the list gets the better place.
    /// </summary>
    private List<Standing> ReadStandings(StoredTournament tournament)
    {
        var scores = database.All<(long Player, int Day, int Score)>(
            $"""
            SELECT account, day, max(score) FROM tournament_rounds
            WHERE tournament = {tournament.Id} AND day IS NOT NULL GROUP BY account, day
            """)
            .ToLookup(best => best.Player);
        var standings = database.All<(long Player, bool IsClaimed, int? Place)>(
            $"""
            SELECT account, claimed, place FROM tournament_players JOIN accounts ON id = account
            WHERE tournament = {tournament.Id} ORDER BY bot_rating IS NOT NULL, tournament_players.rowid
            """)
            .ConvertAll(participant => new Standing(participant.Player, participant.IsClaimed)
            {
                Place = participant.Place ?? TournamentRewards.Places,
                Weekly = scores[participant.Player].Sum(best => best.Score),
                Daily = scores[participant.Player].Where(best => best.Day == tournament.Day).Sum(best => best.Score),
            });

        foreach (var (place, standing) in standings.OrderByDescending(standing => standing.Weekly).Index())
        {
            // A final place that the player has already seen never gets worse, even if another player's round arrives late.
            standing.Place = Math.Min(standing.Place, place);
        }
        if (tournament.Day > 0)
        {
            foreach (var (place, standing) in standings.OrderByDescending(standing => standing.Weekly - standing.Daily).Index())
            {
                standing.OldPlace = place;
            }
        }

        return standings;
    }

    private void FillWithBots(long tournament, int division, int participants) => database.Execute(
        $"""
        INSERT INTO tournament_players (tournament, account)
        SELECT {tournament}, id FROM accounts
        WHERE bot_rating IS NOT NULL AND id NOT IN (SELECT account FROM tournament_players WHERE tournament = {tournament})
        ORDER BY abs(bot_rating - {LowestBotRating + (BotRatingStep * (division - FirstDivision))}) + abs(random() % {BotRatingStep})
        LIMIT max(0, {participants} - (SELECT count(*) FROM tournament_players WHERE tournament = {tournament}))
        """);

    private int GetDivision(long player)
    {
        var (division, place) = database.First<(int, int)>(
            $"""
            SELECT division, place FROM tournament_players JOIN tournaments ON id = tournament
            WHERE account = {player} ORDER BY id DESC LIMIT 1
            """);
        return division == 0
            ? FirstDivision
            : Math.Clamp(place < PromotedPlaces ? division + 1 : place >= FirstDemotedPlace ? division - 1 : division, FirstDivision, LastDivision);
    }

    private void Settle(StoredTournament tournament)
    {
        foreach (var standing in ReadStandings(tournament))
        {
            database.Execute(
                $"UPDATE tournament_players SET place = {standing.Place} WHERE tournament = {tournament.Id} AND account = {standing.Player}");
        }
    }

    private void AddRound(StoredTournament tournament, long player, int day, int score, GameRound round) => database.Execute(
        $"""
        INSERT INTO tournament_rounds (tournament, account, day, score, words, longest_word, best_word, best_word_score)
        VALUES (
            {tournament.Id}, {player}, {day}, {score}, {round.wordsInRound}, {round.longestWord}, {round.bestWord}, {round.bestWordScore})
        """);

    /// <summary>Plays the rounds that the bots should have played by now. Each bot plays one round a day, at its own hour.</summary>
    private void LetBotsPlay(StoredTournament tournament)
    {
        if (tournament.DaysPassed > 0)
        {
            FillWithBots(tournament.Id, tournament.Division, TournamentRewards.Places);
        }

        var elapsed = Math.Min(clock.EpochTimestamp - tournament.Started, Week - 1);
        var bots = database.All<(long Id, int Rating, int Played)>(
            $"""
            SELECT account, bot_rating, (SELECT count(*) FROM tournament_rounds AS r WHERE r.tournament = p.tournament AND r.account = p.account)
            FROM tournament_players AS p JOIN accounts ON id = account
            WHERE tournament = {tournament.Id} AND bot_rating IS NOT NULL
            """);

        // Bots play a new board each day. If they had a board with few words for the whole week, they would be easy to beat.
        var drawn = new SolvedBoard?[7];
        int? language = null;
        foreach (var bot in bots)
        {
            for (var day = bot.Played; (day * Day) + (bot.Id % 24 * Hour) <= elapsed; day++)
            {
                language ??= FindLanguage(tournament.Id);
                var board = drawn[day] ??= boards.Get(language.Value, Rounds.Count - 1, boards.PickSeed(language.Value));
                var moves = board.Judge(Matches.Bots.Play(board, bot.Rating, Rounds.ShortRound));
                var best = moves.MaxBy(move => move.TotalScore);
                AddRound(tournament, bot.Id, day, moves.Sum(move => move.TotalScore), new GameRound
                {
                    wordsInRound = moves.Count,
                    longestWord = moves.MaxBy(move => move.Sequence.Count)?.Word,
                    bestWord = best?.Word,
                    bestWordScore = best?.TotalScore ?? 0,
                });
            }
        }
    }

    /// <summary>Boards give more points in some languages than in others. So bots play in the language of the people in the tournament.</summary>
    private int FindLanguage(long tournament) =>
        ratings.GetLatestLanguage(database.All<long>($"SELECT account FROM tournament_players WHERE tournament = {tournament}"));

    private sealed record Standing(long Player, bool IsClaimed)
    {
        public int Weekly { get; init; }

        public int Daily { get; init; }

        public int Place { get; set; }

        /// <summary>The player's place before this day. -1 on the first day.</summary>
        public int OldPlace { get; set; } = -1;
    }
}

internal sealed record StoredTournament(long Id, int Division, long Started, long DaysPassed)
{
    private const int LastDay = 6;

    public bool IsOver => DaysPassed > LastDay;

    /// <summary>The current day of the tournament, from 0 to 6.</summary>
    public int Day => (int)Math.Clamp(DaysPassed, 0, LastDay);
}
