/*
 * Checks statistics against a running server and, without one, the rules for adding entries and
 * for using a leaderboard view. The server test commits two transactions through Played, then
 * reads the results back through Words, whose attributes name the same statistics. Update
 * listeners are registered on a transaction before its commit, and their tasks are awaited after
 * it. A LeaderboardView refuses to give entries until it has been asked whether it is online and
 * exists, which is what the Read helper does.
 */
using static Worbix.Client.StatisticAggregationPeriod;

namespace Worbix.Tests.Client;

public sealed class StatisticTests : RealServer
{
    [Fact]
    public void What_an_update_did_is_told_for_each_period_and_read_back_with_its_leaderboard()
    {
        var statistics = new StatisticMethods();
        StartGame(statistics);
        StartServer();
        var player = StatisticOwner.FromUserId(RegisterGuest());
        var rival = new StatisticOwner("team", "7");

        UpdateGetResponse<Words> today = null!;
        // Each round adds 12 + 3 = 15 to Found and 1 to Won. "today" keeps the answer of the
        // second round, hence 15 before and 30 after.
        for (var round = 0; round < 2; round++)
        {
            var transaction = statistics.CreateNewStatisticTransaction<Played>(new UpdateStatisticsParameters { Rival = rival });
            transaction.GetStatTransaction().Found += StatisticEntry.Create(12);
            transaction.GetStatTransaction().Found += StatisticEntry.Create(3);
            transaction.GetStatTransaction().Won += StatisticEntry.CreateOne();
            // Found and Won are fetched only for the periods in their StatFetchOptions, and yearly
            // isn't among them.
            Assert.IsType<ArgumentException>(Record.Exception(() => { _ = transaction.OnYearlyUpdated<Words>(); }));
            var told = transaction.OnDailyUpdated<Words>();
            Wait(transaction.Commit());
            today = Wait(told);
        }

        Assert.Equal((15, 30), (today.Before.Found!.Value, today.After.Found!.Value));
        Assert.Equal(1, Read(today.After.Place!).GetEntry()!.Rank);
        // Won is a rivalry statistic, so the query names the same rival as the updates did.
        var all = Assert.Single(Wait(statistics.GetUserStatistics<Words>(
            new GetUserStatsParameters { StatisticOwner = player, Rival = rival, IncludeLeaderboard = true })));
        Assert.Equal((30, 2), (all.Found!.Value, all.Won!.Value));
        // A statistic without any updates comes back as an entry marked Null, not as a null
        // reference.
        Assert.True(all.Never!.Null);
        var places = Assert.Single(Wait(statistics.GetLeaderboards<Words>(new GetUserStatisticLeaderboardParameters { TopEntriesLimit = 5 })));
        Assert.True(Read(places.Place!).IsInTopList());
        Assert.Equal(30, Read(places.Place!).GetTopEntries().RequestRange(3)[0].Value);

        // The first query's result is taken from its callback, which must have run by the time the
        // batch is done.
        Task<List<StatisticGetResponse>>? heard = null;
        var batch = Wait(statistics.GetUserStatisticsBatch(
            new(new UserStatisticsParameters { StatisticNames = [StatisticName.Of("found", null)] }, result => heard = result),
            new(new UserStatisticsParameters { AggregationPeriodOffset = 1, AggregationPeriod = Weekly })));
        Assert.Equal(2, batch.Count);
        Assert.Equal(30, Assert.Single(Wait(heard!)[0].Entries).Value.Value);
    }

    /// <summary>
    /// A streak adds up like Add, 5 + 2 = 7, but a newer 0 resets it.
    /// </summary>
    [Theory]
    [InlineData(StatisticAggregateType.Add, 5, 2, 7)]
    [InlineData(StatisticAggregateType.Set, 5, 2, 2)]
    [InlineData(StatisticAggregateType.Max, 5, 2, 5)]
    [InlineData(StatisticAggregateType.Min, 5, 2, 2)]
    [InlineData(StatisticAggregateType.Avg, 1, 2, 2)] // 1.5 is rounded to the even number.
    [InlineData(StatisticAggregateType.Streak, 5, 2, 7)]
    [InlineData(StatisticAggregateType.Streak, 5, 0, 0)]
    public void Values_become_one_by_the_rule_of_their_statistic(StatisticAggregateType type, int older, int newer, int expected)
    {
        var time = WallClock.UtcNow;
        // The second entry is a second later, which makes it the newer one for Set and Streak.
        var (e1, e2) = (Entry(older, time), Entry(newer, time.AddSeconds(1)));
        // The best streak so far. A sum of 7 raises it to 7, while a reset to 0 leaves it at 6.
        e1.Metadata = new() { ["max"] = "6" };

        var sum = e1 + e2;

        Assert.Equal((expected, "words:default"), (sum.Value, $"{sum.Name}"));
        if (type == StatisticAggregateType.Streak)
        {
            Assert.Equal($"{Math.Max(6, expected)}", sum.Metadata!["max"]);
        }
        // A Null entry adds nothing: the other operand itself is returned, not a copy.
        Assert.Same(e2, new StatisticEntry { Null = true } + e2);

        StatisticEntry Entry(int value, DateTime at) => new()
        {
            Name = StatisticName.Of("words", ""), AggregateTypeImpl = StatisticAggregateTypeImpl.GetImpl(type), Value = value, Updates = 1, LastUpdate = at,
        };
    }

    [Fact]
    public void A_leaderboard_must_be_asked_whether_it_is_there()
    {
        var view = new LeaderboardView(online: false, exists: true);
        // The same call fails twice for different reasons: first because nobody has asked, then,
        // after both questions, because the leaderboard is offline.
        Assert.Contains("you need to check", Assert.Throws<InvalidOperationException>(view.GetEntry).Message);
        Assert.Equal((false, true), (view.IsOnline(), view.DoesExist()));
        Assert.Equal("leaderboard offline", Assert.Throws<InvalidOperationException>(view.GetEntry).Message);
    }

    /// <summary>
    /// Asks both questions that GetEntry and its like require, so callers can use the view
    /// directly.
    /// </summary>
    private static LeaderboardView Read(LeaderboardView view)
    {
        Assert.True(view.IsOnline() && view.DoesExist());
        return view;
    }

    private sealed class Played : StatTransaction
    {
        [Stat("found", StatisticAggregateType.Add), StatFetchOptions(true, true, StatisticTimeType.Utc, Daily, AllTime)]
        public StatisticEntry Found { get; set; } = null!;

        [Stat("won", StatisticAggregateType.Add, Rivalry = true), StatFetchOptions(true, false, StatisticTimeType.Utc, Daily)]
        public StatisticEntry Won { get; set; } = null!;

        /// <summary>
        /// Never given a value in the test, so the commit must cope with an untouched statistic.
        /// </summary>
        [Stat("empty", StatisticAggregateType.Add)]
        public StatisticEntry Empty { get; set; } = null!;
    }

    /// <summary>
    /// The reading side. Never has no counterpart in Played, and Place is tied to Found by the
    /// statistic's name.
    /// </summary>
    private sealed class Words : Stats
    {
        [Stat("found", StatisticAggregateType.Add)]
        public StatisticEntry? Found { get; set; }

        [Stat("won", StatisticAggregateType.Add, Rivalry = true)]
        public StatisticEntry? Won { get; set; }

        [Stat("never", StatisticAggregateType.Add)]
        public StatisticEntry? Never { get; set; }

        [LeaderboardPos("found")]
        public LeaderboardView? Place { get; set; }
    }
}
