using SkylanceApi;

namespace Worbix.Services;

/// <summary>Questions about the running tournament and the player's part in it.</summary>
public static class TournamentHelper
{
    private static readonly TimeSpan s_LengthOfTournament = TimeSpan.FromDays(7);

    private static Tournament? Current =>
        Locator.FindReference<Skylance>()?.TessaryCache.GetCacheEntry<Tournament>(CoreSessionPlayerPersistedData.Instance.GetTournamentId());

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

    /// <summary>The player's place of the week, counted from 0, where also those stand who don't take part.</summary>
    public static int GetWeeklyPlacement()
    {
        var ranked = (Current?.participants ?? []).OrderByDescending(static participant => participant.stats?.score ?? 0).ToList();
        return Math.Max(0, ranked.FindIndex(static participant => participant.user?.userId == CoreSessionPlayerPersistedData.Instance.GetUserId()));
    }

    /// <summary>A whole tournament's length when there is none; less than nothing once it is over.</summary>
    public static TimeSpan GetRemainingTimeSpan() => Current is { } tournament
        ? DateTimeOffset.FromUnixTimeMilliseconds(tournament.startDate + tournament.duration) - DateTimeOffset.Now
        : s_LengthOfTournament;

    public static bool HasPlayedDailyTournament() => false;

    public static bool StartedTournamentButNotPlayed() => false;

    public static bool IsTournamentAvailableForNotifications() => false;

    /// <summary>The tournament is over, and the player hasn't taken what he won.</summary>
    public static bool IsTournamentFinished() => false;
}
