/*
 * Names the kinds of rows and holds a flag, shared by the whole program, for a running search for
 * a random opponent. RandomOpponentCellController sets and clears the flag, and falls back on it
 * when the game lists don't settle what its row shows.
 */
namespace Worbix.Lobby;

/// <summary>The list of the player's games on the home screen.</summary>
public sealed class MainTableViewContoller : BehaviourBase
{
    public enum CellKind
    {
        Header,
        CrossPromotion,
        CampaignBotGame,
        CampaignAnnounce,
        CampaignStarted,
        CampaignBottom,
        YourTurnGames,
        WaitingGames,
        FinishedGames,
        PendingInvitation,
        WaitingRandomOpponent,
        ChallengeRandomOpponent,
        TournamentPending,
        TournamentActive,
        TournamentFinished,
        Footer,
        TeamPlayNoTeam,
        TeamPlayHasTeam,
        TeamPlayActiveGame,
        TeamPlayClaimReward,
        PullToRefresh,
        Event,
        DUV,
        VersionNumber,
    }

    /// <summary>
    /// The flag is static, so it would keep its value through a reset of the host if this handler
    /// didn't clear it.
    /// </summary>
    static MainTableViewContoller() => Host.Resetting += static () => WaitingForRandomOpponent = false;

    /// <summary>The list has an entry for the search.</summary>
    public static bool WaitingForRandomOpponent { get; set; }
}
