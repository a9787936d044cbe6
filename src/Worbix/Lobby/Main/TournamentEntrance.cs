/*
 * Reports the player's standing through the caller's delegate, and then opens the tournament
 * overview if a tournament is available; the report is made even if nothing opens.
 */
using System.Globalization;
using Worbix.Events;

namespace Worbix.Lobby;

internal static class TournamentEntrance
{
    public delegate void Track(string? tournamentID, int dailyTopScore, int weeklyScore, int tournamentDay, int dailyPlace, int weeklyPlace);

    public static void Open(Track track)
    {
        // Null if the player has no entry in the daily results. Both scores are then reported as
        // 0, and a missing tournament as "-1".
        var own = TournamentHelper.GetTournamentParticipant(Backend.Player.GetUserId(), Backend.Tournaments.DailyResults)?.stats;
        track(
            (Backend.Tournaments.Tournament?.tournamentId ?? -1).ToString(CultureInfo.InvariantCulture),
            own?.dailyScore ?? 0, own?.score ?? 0,
            TournamentHelper.GetCurrentDay(), TournamentHelper.GetDailyPlacement(), TournamentHelper.GetWeeklyPlacement());
        if (TournamentHelper.IsTournamentAvailable())
        {
            Locator.FindObjectOfTypeAll<TournamentOverviewControllerV2>()?.OpenView();
        }
    }
}
