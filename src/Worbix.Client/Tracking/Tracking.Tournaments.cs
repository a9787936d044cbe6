/*
 * Reports the player's way through a tournament, from opening the tab to the end of a round, along
 * with popups and reward views. The tab, mode and round events share a snapshot of scores, day and
 * places that the caller supplies; nothing is looked up here. Their variables are listed in one
 * fixed order, and changing it would change the core_hash of the event.
 */
namespace Worbix.Client;

public static partial class Tracking
{
    /// <summary>
    /// Four scores and places and the day are all int, so use named arguments or check the order:
    /// the top score comes first and the weekly place last.
    /// </summary>
    public static void TrackTournamentTabClick(
        string? tournamentID, int dailyTopScore, int weeklyScore, int tournamentDay, int dailyPlace, int weeklyPlace) =>
        Submit(
            "TournamentTabClick",
            GetTournamentID(tournamentID), GetDailyTopScore(dailyTopScore), GetWeeklyScore(weeklyScore), GetTournamentDay(tournamentDay),
            GetDailyPlace(dailyPlace), GetWeeklyPlace(weeklyPlace));

    public static void TrackTournamentGameModeClick(
        string? tournamentID, int dailyTopScore, int weeklyScore, int tournamentDay, int dailyPlace, int weeklyPlace) =>
        Submit(
            "TournamentGameModeClick",
            GetTournamentID(tournamentID), GetDailyTopScore(dailyTopScore), GetWeeklyScore(weeklyScore), GetTournamentDay(tournamentDay),
            GetDailyPlace(dailyPlace), GetWeeklyPlace(weeklyPlace));

    public static void TrackTournamentRoundStart(
        string? tournamentID, int dailyTopScore, int weeklyScore, int tournamentDay, int dailyPlace, int weeklyPlace) =>
        Submit(
            "TournamentRoundStart",
            GetTournamentID(tournamentID), GetDailyTopScore(dailyTopScore), GetWeeklyScore(weeklyScore), GetTournamentDay(tournamentDay),
            GetDailyPlace(dailyPlace), GetWeeklyPlace(weeklyPlace));

    /// <summary>
    /// Adds the daily score ahead of the daily top score. A call copied from
    /// TrackTournamentRoundStart needs this extra value in second place.
    /// </summary>
    public static void TrackTournamentRoundEnd(
        string? tournamentID, int dailyScore, int dailyTopScore, int weeklyScore, int tournamentDay, int dailyPlace, int weeklyPlace) =>
        Submit(
            "TournamentRoundEnd",
            GetTournamentID(tournamentID), GetDailyScore(dailyScore), GetDailyTopScore(dailyTopScore), GetWeeklyScore(weeklyScore),
            GetTournamentDay(tournamentDay), GetDailyPlace(dailyPlace), GetWeeklyPlace(weeklyPlace));

    public static void TrackTournamentMoreInfoPopupShown() => Submit("TournamentMoreInfoPopupShown");
    /// <summary>
    /// The division is sent as given. The replacement of negative values by 100 happens only in
    /// TrackClaimTournamentReward.
    /// </summary>
    public static void TrackPlayTournamentRound(int division, int day) => Submit("PlayTournamentRound", GetDivision(division), GetDay(day));
    public static void TrackTournamentSeeAllRewardsClicked() => Submit("TournamentSeeAllRewardsClicked");
    public static void TrackTournamentSeeAllDivisionsClicked() => Submit("TournamentSeeAllDivisionsClicked");
    public static void TrackExtraTimeTournamentRoundPopupDisplay() => Submit("ExtraTimeTournamentRoundPopupDisplay");
    public static void TrackExtraTimeTournamentRoundPopupAccepted() => Submit("ExtraTimeTournamentRoundPopupAccepted");
    public static void TrackExtraTimeTournamentRoundDiscarded() => Submit("ExtraTimeTournamentRoundDiscarded");
}
