using Worbix.Lobby;

namespace Worbix.Account;

/// <summary>A player's statistics from the games of one language.</summary>
/// <param name="isOfPlayer">True on the player's own page, which tells how to get statistics. Other players may be bots, which never get any.</param>
public sealed class ProfileStatsViewV2(bool isOfPlayer) : StatisticsPage("STATS_NO_GAMES", isOfPlayer ? "STATS_NO_GAMES_NOTE" : null, PlayClassicMode)
{
    private UserStatistic? _userStats;

    /// <param name="stat">Null when the player hasn't played yet.</param>
    public void SetupView(UserStatistic? stat, bool ownStats)
    {
        _userStats = stat;
        Clear();
        if (stat is null)
        {
            ShowEmpty(ownStats);
            return;
        }
        var chart = new ChartRankingProfileView();
        chart.SetupChart(stat);
        var outcomes = new GameStatsSliderCell();
        outcomes.SetSlider(stat.won, stat.lost, stat.draw);

        Add("STATS_LABEL_SKILL_LEVEL", Data("STATS_LABEL_CURRENT_RANKING", Known(stat.ranking)), chart);
        if (!ownStats && stat is { matchesPlayed: 0, mostWordsInRound: 0 })
        {
            return;
        }
        // The server's statistics only count ordinary games. So a better word from another kind of game is shown in a line of its own.
        var best = ownStats ? (int)PrivateUserStatePersistedData.Instance.GetOrCreateNew().Progress.WordScore : 0;
        Add("Game Statistics",
            outcomes,
            Data("STATS_LABEL_BEST_RANKING", Known(stat.bestRanking)),
            Data("Highest round score", Points(stat.bestScoreInRound)),
            Data("Highest game score", Points(stat.bestScoreInMatch)),
            Data("Highest word count", stat.mostWordsInRound),
            Data("STATS_LABEL_WIN_STREAK", stat.winningStreak),
            Data("STATS_LABEL_SWIPE_DISTANCE", Distance(stat)),
            Word("Longest word", stat.longestWord),
            Word("Best word", stat.bestWord, stat.bestWordScore),
            best > stat.bestWordScore ? Data("STATS_BEST_WORD_OF_ALL", Points(best)) : null);
        if (ownStats)
        {
            AddOpponents(GameStatisticsClicked);
        }
    }

    public void GameStatisticsClicked() => OpenOpponents(_userStats);

    public static void PlayClassicMode() =>
        Locator.Get<ViewNavigationManager>().Push(Locator.Get<NewGameController>().Get<RectViewController>()!);

    internal static string Points(int points) => Count("X POINTS", points);

    /// <summary>How far the player has swiped over the board, in metres. The statistics store centimetres.</summary>
    internal static string Distance(UserStatistic stat) =>
        $"{Numbers.Text((long)Math.Round(stat.swipeDistance / 100d))} {Localize("STATS_VALUE_METERS")}";
}
