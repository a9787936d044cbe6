/*
 * Checks how single ranking entries become a series of 15 days, newest first, and what the chart
 * and the last change make of it. Most histories are written as "days ago:ranking" and turned into
 * entries by the Entry helpers.
 */
using Worbix.Account;

namespace Worbix.Tests.Account;

public sealed class RankingHistoryTests
{
    private static readonly DateTime Now = new(2025, 6, 20, 15, 0, 0, DateTimeKind.Local);

    /// <summary>
    /// In "4:1400 30:1300", the 1400 counts from four days ago until today, 5 days, and the 1300
    /// fills the 10 days before. Days older than the first entry take its ranking. Two entries on
    /// one day both stay and use up two of the 15 places.
    /// </summary>
    [Theory]
    [InlineData("0:1500", "1500 ×15")]
    [InlineData("0:1520 3:1480", "1520 ×1, 1480 ×14")]
    [InlineData("3:1480 0:1520", "1520 ×1, 1480 ×14")]
    [InlineData("4:1400", "1400 ×15")]
    [InlineData("4:1400 30:1300", "1400 ×5, 1300 ×10")]
    [InlineData("40:1400 60:1300", "1400 ×15")]
    [InlineData("0:1510 0:1505 1:1500", "1510 ×1, 1505 ×1, 1500 ×13")]
    public void A_ranking_counts_until_the_next_one(string history, string days)
    {
        var daily = RankingHistory.Daily(history.Split(' ').Select(Entry), Now);

        Assert.Equal(days, string.Join(", ", daily.GroupBy(day => day.ranking).Select(same => $"{same.Key} ×{same.Count()}")));
        Assert.Equal(Now.Date, RankingHistory.DateOf(daily[0]).Date);
    }

    [Fact]
    public void The_chart_reaches_a_little_beyond_the_rankings()
    {
        using var host = new HeadlessHost();
        var statistic = new UserStatistic { rankingOverTime = [Entry(WallClock.Now, 1497), Entry(WallClock.Now.AddDays(-1), 1498)] };
        var chart = new ChartRankingProfileView();
        chart.SetupChart(statistic);

        Assert.Equal([1510, 1495, 1485], chart.GetInChildren<LineChart>(includeInactive: true)!.Levels);
        Assert.Equal(15, statistic.subsetOfRankingOverTime!.Count);
    }

    /// <summary>
    /// The entries needn't be sorted: 1520 today less 1500 yesterday is 20. Equal rankings or a
    /// single day give null, not zero.
    /// </summary>
    [Theory]
    [InlineData("1:1500 0:1520 2:1400", 20L)]
    [InlineData("0:1480 1:1500", -20L)]
    [InlineData("0:1500 1:1500", null)]
    [InlineData("0:1500", null)]
    public void The_last_change_is_that_between_the_newest_days(string days, long? change) =>
        Assert.Equal(change, ProfileController.ChangeOf(new UserStatistic { subsetOfRankingOverTime = [.. days.Split(' ').Select(Entry)] }));

    private static UserRankingEntry Entry(string text) => Entry(Now.AddDays(-int.Parse(text.Split(':')[0])), long.Parse(text.Split(':')[1]));

    private static UserRankingEntry Entry(DateTime time, long ranking) => new() { ranking = ranking, timestamp = CommonHelper.ToUnixTime(time) };
}
