namespace Worbix.Services;

/// <summary>Questions about the running tournament and the player's part in it.</summary>
public static class TournamentHelper
{
    /// <summary>What a round did for the player's place of the day.</summary>
    public enum ClimbingState
    {
        Alone,
        Unchanged,
        PassedMyself,
        PassedOpponent,
        PassedLeader,
        PassedMyselfLeader,
    }

    public static bool HasPlayedDailyTournament() => false;

    public static bool StartedTournamentButNotPlayed() => false;

    public static bool IsTournamentAvailableForNotifications() => false;

    /// <summary>The tournament is over, and the player hasn't taken what he won.</summary>
    public static bool IsTournamentFinished() => false;
}
