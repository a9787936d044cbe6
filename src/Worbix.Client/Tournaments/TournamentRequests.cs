using Worbix.Wire.Games;

namespace Worbix.Client;

public sealed class TournamentRequests(QueueExecutor queueExecutor, Utils utils) : SkylanceRequests(queueExecutor, utils)
{
    public Task<TournamentAllRewards> TournamentRewards() => Send(new RequestTournamentRewards());

    public Task<TournamentGameResponse> TournamentPlayerStats() => Send(new RequestTournamentPlayerStats());

    public async Task<Tournament?> ClaimTournamentPrice(long tournamentId) =>
        (await Send(new RequestClaimTournamentPrice { tournamentId = tournamentId })).tournament;

    public Task<TournamentGameResponse> PlayTournamentRound(
        GameRound gameRound, long tournamentId, int score, int xpGained, int inkGained, long? time) =>
        Send(new RequestPlayTournamentRound
        {
            round = gameRound, tournamentId = tournamentId, score = score, xpGained = xpGained, inkGained = inkGained, requestTime = time,
        });
}
