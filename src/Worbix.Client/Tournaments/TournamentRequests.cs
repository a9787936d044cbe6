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
            // If the program ends right after this, the next start hands in the same round again. By its id, the server counts it only once.
            requestId = time is null ? null : $"{Utils.GetDeviceId()} {time}",
            round = gameRound, tournamentId = tournamentId, score = score, xpGained = xpGained, inkGained = inkGained, requestTime = time,
        });
}
