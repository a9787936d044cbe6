namespace Worbix.Account;

/// <summary>The statistics of a player's ordinary games, with a page for each language.</summary>
public sealed class StatContentController : BehaviourBase
{
    private readonly StatisticsPager _pager = new StatisticsPager().Fill();

    public StatContentController()
    {
        _pager.Reached += page => SnapFinished?.Invoke(page);
        this.With(_pager);
    }

    /// <summary>Raised with the number of the page that is now in view.</summary>
    public event Action<int>? SnapFinished;

    /// <summary>Whether each page links to the results against each opponent. False on others' profiles: their opponents aren't known.</summary>
    public bool addGameStatisticsCell { get; init; } = true;

    /// <summary>The statistics in the order of their pages.</summary>
    public IReadOnlyList<UserStatistic> Shown => _pager.Shown;

    public void SetupStatsView(UserStatistics? stats)
    {
        _pager.Show(stats, statistic =>
        {
            var page = new ProfileStatsView();
            page.SetupView(statistic, addGameStatisticsCell);
            return page;
        });
        SnapFinished?.Invoke(0);
    }

    public void DestroyPages() => _pager.Clear();
}

/// <summary>A player's statistics from the games of one language, in a single card.</summary>
public sealed class ProfileStatsView() : StatisticsPage("STATS_NO_GAMES", "STATS_NO_GAMES_NOTE", ProfileStatsViewV2.PlayClassicMode)
{
    private UserStatistic? _userStats;

    public void SetupView(UserStatistic stat, bool addGameStatisticsCell)
    {
        _userStats = stat;
        Clear();
        var chart = new ChartRankingProfileView();
        chart.SetupChart(stat);
        Add("Game Statistics",
            chart,
            Data("STATS_LABEL_BEST_RANKING", stat.bestRanking),
            Data("Highest round score", ProfileStatsViewV2.Points(stat.bestScoreInRound)),
            Data("Highest game score", ProfileStatsViewV2.Points(stat.bestScoreInMatch)),
            Data("Highest word count", stat.mostWordsInRound),
            Data("Number of games", stat.won + stat.lost + stat.draw),
            Data("Number of wins", stat.won),
            Data("Number of losses", stat.lost),
            Data("Number of draws", stat.draw),
            Data("STATS_LABEL_WIN_STREAK", stat.winningStreak),
            Word("Longest word", stat.longestWord),
            Word("Best word", stat.bestWord, stat.bestWordScore),
            Data("STATS_LABEL_SWIPE_DISTANCE", ProfileStatsViewV2.Distance(stat)));
        if (addGameStatisticsCell)
        {
            AddOpponents(GameStatisticsClicked);
        }
    }

    public void GameStatisticsClicked() => OpenOpponents(_userStats);
}
