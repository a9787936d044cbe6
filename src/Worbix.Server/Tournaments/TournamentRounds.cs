using Worbix.Server.Players;
using Worbix.Server.Shop;
using Worbix.Wire.Games;

namespace Worbix.Server.Tournaments;

/// <summary>What players do in their tournaments.</summary>
internal sealed class TournamentRounds(
    Database database, TournamentRecords tournaments, Progress progress, Wallets wallets, Inventory inventory, DoneRequests doneRequests)
{
    /// <summary>No board gives more. What a client claims beyond would only break the sums of all participants.</summary>
    private const int HighestScore = 100_000;

    /// <summary>Boards of these rounds are drawn by the clients, which alone can tell the score. The first round begins a tournament.</summary>
    public TournamentGameResponse Play(long player, RequestPlayTournamentRound request)
    {
        doneRequests.Once(player, request, () =>
        {
            var round = request.round ?? throw new RefusedException(ServerError.ENTITY_NOT_FOUND);
            tournaments.AddRound(tournaments.FindCurrent(player) ?? tournaments.Enter(player), player, Math.Clamp(request.score, 0, HighestScore), round);
            progress.Add(player, Math.Max(0, request.xpGained));
        });
        return new TournamentGameResponse
        {
            tournament = tournaments.FindCurrent(player) is { } current ? tournaments.Read(current) : null, userProgress = progress.Read(player),
        };
    }

    public TournamentGameResponse Claim(long player, RequestClaimTournamentPrice request)
    {
        if (tournaments.Find(player, request.tournamentId) is not { IsOver: true } tournament)
        {
            throw new RefusedException(ServerError.ENTITY_NOT_FOUND);
        }

        tournaments.FindCurrent(player);
        if (database.Execute(
                $"UPDATE tournament_players SET claimed = 1 WHERE tournament = {tournament.Id} AND account = {player} AND NOT claimed") == 1)
        {
            var reward = tournaments.GetReward(tournament, player);
            foreach (var gain in reward.currencyRewards ?? [])
            {
                wallets.Add(player, gain.currency, gain.amount);
            }
            foreach (var badge in reward.productRewards ?? [])
            {
                inventory.Give(player, new CommerceProduct { name = badge.productName, type = Inventory.OneTime }, badge.amount);
            }
        }

        return new TournamentGameResponse { tournament = tournaments.Read(tournament) };
    }
}
