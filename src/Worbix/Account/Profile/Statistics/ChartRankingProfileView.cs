using System.Globalization;

namespace Worbix.Account;

/// <summary>A chart of a player's ranking over the last two weeks. It is hidden if there is no ranking.</summary>
public sealed class ChartRankingProfileView : BehaviourBase
{
    private static readonly int[] MarkedDays = [0, 3, 7, 11, 14];

    private readonly LineChart _lineChart = new LineChart().Fill(12, 0, 12, 0);

    public ChartRankingProfileView() => this.Sized(height: 360).With(_lineChart);

    /// <summary>How far the chart reaches beyond the highest and the lowest ranking.</summary>
    public float padding { get; init; } = 10;

    public void SetupChart(UserStatistic stat)
    {
        SetActive(stat.rankingOverTime is { Count: > 0 });
        if (stat.rankingOverTime is not { Count: > 0 } history)
        {
            return;
        }
        var days = stat.subsetOfRankingOverTime = RankingHistory.Daily(history, WallClock.Now);
        long[] values = [.. days.Select(static day => day.ranking).Reverse()];
        var (max, min) = (values.Max(), values.Min());
        _lineChart.Values = values;
        _lineChart.Levels = [ToFives(max + padding), ToFives((max + min) / 2), ToFives(min - padding)];
        _lineChart.Marks = [.. MarkedDays.Select(day => (day, RankingHistory.DateOf(days[^(day + 1)]).ToString(Localize("CHAT_DATE"), CultureInfo.InvariantCulture)))];
    }

    private static long ToFives(double ranking) => 5 * (long)Math.Round(ranking / 5);
}
