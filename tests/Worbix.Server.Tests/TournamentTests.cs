/*
 * Checks the weekly tournaments through the requests a game client would send, against a real
 * server with its own data folder. A test starts a server, registers a player and sends rounds,
 * then moves server.Clock.Ahead to reach another day or the end of the week. The server's answers
 * carry the tournament, from which Own and Scores pick the player's entry. Two tests also edit the
 * database through QueryAsync, which stops the server, so RestartAsync must follow before the next
 * request.
 */
namespace Worbix.Server.Tests;

public class TournamentTests
{
    [Fact]
    public async Task Best_round_of_each_day_counts_for_the_week()
    {
        await using var server = await TestServer.StartAsync();
        // 20:00 leaves room for a next evening that is less than 24 hours away but on another
        // date.
        SetTime(server, hour: 20);
        var anna = await TestClient.RegisterAsync(server);
        // A player has no tournament until their first round begins one.
        Assert.Null(await RefreshAsync(anna));

        var first = Round(100, "first");
        await anna.SendAsync(first);
        // The same requestId is sent twice, as when a device repeats a request. The 30 experience
        // points below prove that it counts once: three rounds of 10, not four.
        await anna.SendAsync(first);
        await anna.SendAsync(Round(80, "second"));
        var answer = await anna.SendAsync(Round(130, "third"));
        Assert.Equal((1, 100, 30), (answer.tournament!.state, answer.tournament.division, answer.userProgress!.userExperience));
        // The day is worth its best round, 130, and not the sum of 100, 80 and 130.
        Assert.Equal((130, 130), Scores(answer.tournament, anna));
        Assert.InRange(answer.tournament.participants!.Count, 8, 20);

        // The next evening, an hour earlier than the day before.
        server.Clock.Ahead += TimeSpan.FromHours(23);
        // 23 hours later it is 19:00 on the next date. The daily score starts again at 0 although
        // no full day has passed, and the week keeps its 130.
        Assert.Equal((130, 0), Scores((await RefreshAsync(anna))!, anna));
        var second = (await anna.SendAsync(Round(20, "fourth"))).tournament!;
        // The week adds up the best rounds of its days: 130 + 20 = 150.
        Assert.Equal((150, 20), Scores(second, anna));
        Assert.All(second.participants!, participant => Assert.True(participant.stats!.score > 0));

        // A player who joins on the second day gets another tournament.
        Assert.NotEqual(second.tournamentId, (await (await TestClient.RegisterAsync(server)).SendAsync(Round(1, "x"))).tournament!.tournamentId);
        Assert.Equal("CACHE_OK", (await RefreshAsync(anna, second.MiniDict()))!.status);
        await anna.SendAsync(new RequestUpdateUserDict { user = new() { ["avatarId"] = 7 } });
        // The copy still shows the old avatar, so the server must no longer confirm it as current.
        Assert.NotEqual("CACHE_OK", (await RefreshAsync(anna, second.MiniDict()))!.status);

        var statistics = (await anna.SendAsync(new RequestTournamentPlayerStats())).playerStats!;
        // Four rounds, because the repeated one is left out. The best round is 130 and the best
        // week 150.
        Assert.Equal((4, 130L, 150L, 100), (statistics.playedRounds, statistics.highestRoundScore, statistics.highestWeeklyScore, statistics.bestLeague));
    }

    [Fact]
    public async Task Players_who_begin_on_the_same_day_of_the_servers_calendar_share_a_tournament()
    {
        await using var server = await TestServer.StartAsync();
        SetTime(server, hour: 1);
        var first = await BeginAsync();
        server.Clock.Ahead += TimeSpan.FromHours(22);
        // It is 23:00 on the same date. Both players have 1 point, so the one who joined later is
        // second in the list, at index 1.
        Assert.Equal(first, await BeginAsync(place: 1));
        server.Clock.Ahead += TimeSpan.FromHours(2);
        Assert.NotEqual(first, await BeginAsync());

        // Among equals, the first in the list has the best place. So people come before bots, even if they join later.
        async Task<long> BeginAsync(int place = 0)
        {
            // A new player for each call, because a player who already has a tournament would not
            // be placed in one again.
            var player = await TestClient.RegisterAsync(server);
            var tournament = (await player.SendAsync(Round(1, "first"))).tournament!;
            Assert.Equal(player.User!.userId, tournament.participants![place].user!.userId);
            return tournament.tournamentId;
        }
    }

    [Fact]
    public async Task Winner_claims_once_and_climbs()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server);
        // A score this high puts the player ahead of the bots.
        var id = (await anna.SendAsync(Round(100_000, "first"))).tournament!.tournamentId;
        // The prize can't be claimed while the week is still running.
        await anna.SendRefusedAsync(new RequestClaimTournamentPrice { tournamentId = id });

        server.Clock.Ahead += TimeSpan.FromDays(7);
        var finished = (await RefreshAsync(anna))!;
        Assert.Equal((2, 100L), (finished.state, finished.participants!.Single(IsAnna).reward!.amount));
        // A repeated claim gets a normal answer without a reward. The balance below shows that the
        // money came only once: 100, not 200, since registration leaves the player with 0.
        for (var i = 0; i < 2; i++)
        {
            Assert.Null((await anna.SendAsync(new RequestClaimTournamentPrice { tournamentId = id })).tournament!.participants!.Single(IsAnna).reward);
        }

        Assert.Equal([100, 20], (await anna.SendAsync(new RequestGetMultipleBalances { currencies = [1, 8] })).wallet!.Select(wallet => wallet.amount));
        // The next tournament is in a higher division. Anna is its only participant until she has played a round.
        Assert.Equal((101, 1), await RefreshAsync(anna) is { } next ? (next.division, next.participants!.Count) : default);
        // The higher division counts as reached before a round has been played in it.
        Assert.Equal(101, (await anna.SendAsync(new RequestTournamentPlayerStats())).playerStats!.bestLeague);
        Assert.Equal(101, (await anna.SendAsync(Round(1, "second"))).tournament!.division);
        var statistics = (await anna.SendAsync(new RequestTournamentPlayerStats())).playerStats!;
        // bestRanking counts from 1, unlike stats.place, where 0 is the first place.
        Assert.Equal((1, 1, 1, 1), (statistics.weeklyWinnerCounter, statistics.dailyWinnerCounter, statistics.bestRanking, statistics.consecutivePromotionsCounter));

        bool IsAnna(TournamentParticipant participant) => participant.user!.userId == anna.User!.userId;
    }

    [Fact]
    public async Task A_player_who_wins_the_last_division_moves_up_no_further()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server);
        for (var week = 0; week < 7; week++)
        {
            var tournament = (await anna.SendAsync(Round(100_000, $"{week}"))).tournament!;
            // The divisions are 100, 101, 102, 103, 104, 105 and again 105.
            Assert.Equal(Math.Min(100 + week, 105), tournament.division);
            server.Clock.Ahead += TimeSpan.FromDays(7);
            await anna.SendAsync(new RequestClaimTournamentPrice { tournamentId = tournament.tournamentId });
        }

        var statistics = (await anna.SendAsync(new RequestTournamentPlayerStats())).playerStats!;
        // Seven wins but five climbs. Winning in the last division neither raises the number of
        // promotions in a row nor resets it.
        Assert.Equal((7, 5), (statistics.weeklyWinnerCounter, statistics.consecutivePromotionsCounter));
    }

    [Theory]
    [InlineData(3, 102)]
    [InlineData(4, 101)]
    [InlineData(17, 101)]
    [InlineData(18, 100)]
    public async Task Three_places_climb_and_three_fall(int place, int division)
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server);
        await anna.SendAsync(Round(1, "first"));
        // Division 101 leaves room to move both ways. Stored places count from 0, hence place - 1.
        // The update gives the bots the same place, which doesn't matter because only this
        // player's next division is checked.
        await server.QueryAsync($"UPDATE tournaments SET division = 101; UPDATE tournament_players SET place = {place - 1}, claimed = 1");
        await server.RestartAsync();
        server.Clock.Ahead += TimeSpan.FromDays(7);
        Assert.Equal(division, (await anna.SendAsync(Round(1, "second"))).tournament!.division);
    }

    [Fact]
    public async Task Round_counts_for_the_day_on_which_it_was_played_or_begins_the_next_tournament()
    {
        await using var server = await TestServer.StartAsync();
        SetTime(server, hour: 0);
        var anna = await TestClient.RegisterAsync(server);
        var id = (await anna.SendAsync(Round(10, "first"))).tournament!.tournamentId;

        server.Clock.Ahead += TimeSpan.FromHours(24 + 1);
        // It is 01:00 on the second day, so two hours ago was 23:00 on the first. The 30 replaces
        // that day's 10, and today stays at 0.
        var yesterdays = (await anna.SendAsync(Round(30, "second", id, hoursAgo: 2))).tournament!;
        Assert.Equal((30, 0), Scores(yesterdays, anna));
        // Requests never wait for more than a year. So the device's clock must have been wrong, and the round counts for today.
        Assert.Equal((35, 5), Scores((await anna.SendAsync(Round(5, "third", id, hoursAgo: 24 * 400))).tournament!, anna));

        // The week is over and the places are final before the last round arrives.
        server.Clock.Ahead += TimeSpan.FromDays(6);
        // This refresh must come before the late round, because it makes the places final.
        Assert.Equal(2, (await RefreshAsync(anna))!.state);
        // 100,000 points for the last evening of the week, on top of the 35 so far.
        var last = await anna.SendAsync(Round(100_000, "last", id, hoursAgo: 2));
        Assert.Equal((100_035, 100L), (Scores(last.tournament!, anna).Weekly, Own(last.tournament!, anna).reward!.amount));
        // Another player has already seen that they have the first place. They keep it, so two players have this place now.
        Assert.Equal(2, last.tournament!.participants!.Count(static participant => participant.stats!.place == 0));
        await anna.SendAsync(new RequestClaimTournamentPrice { tournamentId = id });

        // A round from another device only arrives after Anna has collected her prize.
        var next = (await anna.SendAsync(Round(100, "late", id, hoursAgo: 3))).tournament!;
        // The claim has closed the old week, so the round begins a new tournament and counts for
        // today, even though it names the old one.
        Assert.NotEqual(id, next.tournamentId);
        Assert.Equal((100, 100), Scores(next, anna));
    }

    [Fact]
    public async Task Week_that_has_its_places_keeps_them()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server);
        await anna.SendAsync(Round(1, "first"));
        server.Clock.Ahead += TimeSpan.FromDays(7);
        // The week is over, and this request gives it its places before the bots are deleted.
        await RefreshAsync(anna);

        // Deletes the bots from the tournament. The server must not add other bots, because the week is over.
        await server.QueryAsync("DELETE FROM tournament_players WHERE account IN (SELECT id FROM accounts WHERE bot_rating IS NOT NULL)");
        await server.RestartAsync();
        Assert.Single((await RefreshAsync(anna))!.participants!);
    }

    /// <summary>
    /// Sets the clock to this hour of tomorrow. At 15:00, hour 1 gives 25 - 15 = 10 hours ahead.
    /// The extra 24 keeps the result above zero when the hour has already passed today.
    /// </summary>
    private static void SetTime(TestServer server, int hour) => server.Clock.Ahead = TimeSpan.FromHours(24 + hour) - Utils.Clock.GetLocalNow().TimeOfDay;

    /// <summary>
    /// The id must differ between a player's rounds, or the server takes the second for a repeat.
    /// Tournament -1 names none, and the round then goes to the player's current tournament or
    /// begins one. The time comes from Utils.Clock, not from server.Clock.
    /// </summary>
    private static RequestPlayTournamentRound Round(int score, string id, long tournament = -1, int hoursAgo = 0) => new()
    {
        requestId = id, tournamentId = tournament, score = score, xpGained = 10, round = new GameRound { wordsInRound = 5 },
        requestTime = Utils.Clock.GetUtcNow().AddHours(-hoursAgo).ToUnixTimeMilliseconds(),
    };

    /// <summary>
    /// Returns null if the player has no tournament. With a copy that is still current, the status
    /// of the answer is "CACHE_OK".
    /// </summary>
    private static async Task<Tournament?> RefreshAsync(TestClient client, Dictionary<string, string?>? copy = null) =>
        (await client.SendAsync(new RequestRefreshCache { includeTournaments = true, tournament = copy })).tournament;

    private static (int Weekly, int Daily) Scores(Tournament tournament, TestClient client)
    {
        var stats = Own(tournament, client).stats!;
        return (stats.score, stats.dailyScore);
    }

    /// <summary>
    /// Fails if the player is missing from the list or appears twice.
    /// </summary>
    private static TournamentParticipant Own(Tournament tournament, TestClient client) =>
        tournament.participants!.Single(participant => participant.user!.userId == client.User!.userId);
}
