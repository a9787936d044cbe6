namespace Worbix.Events;

/// <summary>Collects what the player has won.</summary>
internal static class TournamentClaim
{
    /// <summary>Marks the reward as claimed on this device at once. The request is kept until the server has received it.</summary>
    public static async Task Claim(Tournament tournament)
    {
        FilePersistantManager.SetTournamentRewardClaimed(tournament.tournamentId);
        await Backend.Tournaments.ClaimTournamentReward();
        await Backend.Commerce.RequestGetAllBalancesBatch();
    }
}
