/*
 * Shows the player's own tournament results as a card of badges and a card of figures, or the base
 * class's empty state. StatContentControllerV2 fills the page from the cache first and again when
 * the server answers, so each setup starts by clearing it.
 */
using Worbix.Events;

namespace Worbix.Account;

public sealed class TournamentStatsView() : StatisticsPage("STATS_NO_TOURNAMENTS", "STATS_NO_TOURNAMENTS_NOTE", PlayTournament)
{
    /// <summary>Can be called again with newer statistics.</summary>
    /// <param name="stats">Null if the player hasn't played in a tournament.</param>
    public void SetupView(TournamentPlayerStats? stats, bool ownStats)
    {
        Clear();
        if (stats is null or { playedRounds: 0 } || !ownStats)
        {
            // The button to play needs both the player's own page and an available tournament.
            // Otherwise the message stands alone.
            ShowEmpty(ownStats && TournamentHelper.IsTournamentAvailable());
            return;
        }
        var own = new BadgeCellController();
        // The two badge cells refer to each other, so one link has to wait until both exist. The
        // cell with all badges starts hidden.
        var all = new BadgeCellController { showAllBadges = true, OtherBadgeCell = own };
        own.OtherBadgeCell = all;
        own.SetBadges(Localize("STATS_LABEL_UNLOCKED_BADGES"));
        all.SetBadges(Localize("STATS_LABEL_ALL_BADGES"));
        Add("STATS_LABEL_BADGES", own, all.Hidden());
        Add("FEATURE_STATS_NAME",
            Data("STATS_LABEL_BEST_RANKING_TOURNAMENT", Known(stats.bestRanking)),
            Data("STATS_LABEL_BEST_LEAGUE", TournamentHelper.GetDivisionName(stats.bestLeague)),
            Data("STATS_LABEL_DAILY_WINNER", stats.dailyWinnerCounter),
            Data("STATS_LABEL_WEEKLY_WINNER", stats.weeklyWinnerCounter),
            Data("STATS_LABEL_PLAYED_ROUNDS", stats.playedRounds),
            Data("STATS_LABEL_WEEKLY_HIGHSCORE", stats.highestWeeklyScore),
            Data("STATS_LABEL_ROUND_HIGHSCORE", stats.highestRoundScore),
            Data("STATS_LABEL_HIGHEST_WORDCOUNT", stats.highestRoundWordCount),
            Data("STATS_LABEL_CONSECUTIVE_PROMOTION", stats.consecutivePromotionsCounter),
            Word("Longest word", stats.longestWord),
            Word("Best word", stats.bestWord, stats.bestWordScore));
    }

    /// <summary>
    /// Static, because it is passed to the base constructor, where the instance can't be used yet.
    /// </summary>
    public static void PlayTournament() => Locator.Get<TournamentOverviewControllerV2>().OpenView();
}
