namespace Worbix.Events;

/// <summary>Collects what the player has won.</summary>
internal static class TournamentClaim
{
    /// <summary>From now on the tournament is over for this device; the request waits until the server has it.</summary>
    public static async Task Claim(Tournament tournament)
    {
        FilePersistantManager.SetTournamentRewardClaimed(tournament.tournamentId);
        await Backend.Tournaments.ClaimTournamentReward();
        await Backend.Commerce.RequestGetAllBalancesBatch();
    }
}
