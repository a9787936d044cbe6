namespace Worbix.Services;

/// <summary>Questions about the running tournament and the player's part in it.</summary>
public static class TournamentHelper
{
    public static bool HasPlayedDailyTournament() => false;

    public static bool StartedTournamentButNotPlayed() => false;

    public static bool IsTournamentAvailableForNotifications() => false;
}
