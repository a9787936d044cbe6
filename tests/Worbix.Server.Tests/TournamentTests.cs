namespace Worbix.Server.Tests;

public class TournamentTests
{
    [Fact]
    public async Task BestRoundOfEachDayCountsForTheWeek()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server);
        Assert.Null(await RefreshAsync(anna));

        var first = Round(100, "first");
        await anna.SendAsync(first);
        await anna.SendAsync(first);
        await anna.SendAsync(Round(80, "second"));
        var answer = await anna.SendAsync(Round(130, "third"));
        Assert.Equal((1, 100, 30), (answer.tournament!.state, answer.tournament.division, answer.userProgress!.userExperience));
        Assert.Equal((130, 130), Scores(answer.tournament, anna));
        Assert.InRange(answer.tournament.participants!.Count, 8, 20);

        server.Clock.Ahead += TimeSpan.FromDays(1);
        Assert.Equal((130, 0), Scores((await RefreshAsync(anna))!, anna));
        var second = (await anna.SendAsync(Round(20, "fourth"))).tournament!;
        Assert.Equal((150, 20), Scores(second, anna));
        Assert.All(second.participants!, participant => Assert.True(participant.stats!.score > 0));

        // A person of the same division joins in while the tournament is new; who has the latest copy gets no other.
        Assert.NotEqual(second.tournamentId, (await (await TestClient.RegisterAsync(server)).SendAsync(Round(1, "x"))).tournament!.tournamentId);
        Assert.Equal("CACHE_OK", (await RefreshAsync(anna, second.MiniDict()))!.status);

        var statistics = (await anna.SendAsync(new RequestTournamentPlayerStats())).playerStats!;
        Assert.Equal((4, 130L, 150L, 100), (statistics.playedRounds, statistics.highestRoundScore, statistics.highestWeeklyScore, statistics.bestLeague));
    }

    [Fact]
    public async Task WinnerClaimsOnceAndClimbs()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server);
        var id = (await anna.SendAsync(Round(100_000, "first"))).tournament!.tournamentId;
        await anna.SendRefusedAsync(new RequestClaimTournamentPrice { tournamentId = id });

        server.Clock.Ahead += TimeSpan.FromDays(7);
        var finished = (await RefreshAsync(anna))!;
        Assert.Equal((2, 100L), (finished.state, finished.participants!.Single(IsAnna).reward!.amount));
        for (var i = 0; i < 2; i++)
        {
            Assert.Null((await anna.SendAsync(new RequestClaimTournamentPrice { tournamentId = id })).tournament!.participants!.Single(IsAnna).reward);
        }

        Assert.Equal([100, 20], (await anna.SendAsync(new RequestGetMultipleBalances { currencies = [1, 8] })).wallet!.Select(wallet => wallet.amount));
        // The next week waits for the first round, in the new division.
        Assert.Equal((101, 1), await RefreshAsync(anna) is { } next ? (next.division, next.participants!.Count) : default);
        Assert.Equal(101, (await anna.SendAsync(Round(1, "second"))).tournament!.division);
        var statistics = (await anna.SendAsync(new RequestTournamentPlayerStats())).playerStats!;
        Assert.Equal((1, 1, 1, 1), (statistics.weeklyWinnerCounter, statistics.dailyWinnerCounter, statistics.bestRanking, statistics.consecutivePromotionsCounter));

        bool IsAnna(TournamentParticipant participant) => participant.user!.userId == anna.User!.userId;
    }

    private static RequestPlayTournamentRound Round(int score, string id) =>
        new() { requestId = id, tournamentId = -1, score = score, xpGained = 10, round = new GameRound { wordsInRound = 5 } };

    private static async Task<Tournament?> RefreshAsync(TestClient client, Dictionary<string, string?>? copy = null) =>
        (await client.SendAsync(new RequestRefreshCache { includeTournaments = true, tournament = copy })).tournament;

    private static (int Weekly, int Daily) Scores(Tournament tournament, TestClient client)
    {
        var stats = tournament.participants!.Single(participant => participant.user!.userId == client.User!.userId).stats!;
        return (stats.score, stats.dailyScore);
    }
}
