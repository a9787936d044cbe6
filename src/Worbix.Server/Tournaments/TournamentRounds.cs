using Worbix.Server.Players;
using Worbix.Server.Shop;
using Worbix.Wire.Games;

namespace Worbix.Server.Tournaments;

/// <summary>Stores the rounds that players play in tournaments, and pays the tournaments' rewards.</summary>
internal sealed class TournamentRounds(
    Database database, TimeProvider clock, TournamentRecords tournaments, PlayerRecords players, Progress progress, Wallets wallets,
    Inventory inventory, DoneRequests doneRequests)
{
    /// <summary>No board gives more points. A higher score from a manipulated client could make the sums too large.</summary>
    private const int HighestScore = 100_000;

    /// <summary>Adds a round to the player's tournament. The client has created the board, so only the client knows the score.</summary>
    public TournamentGameResponse Play(long player, RequestPlayTournamentRound request)
    {
        doneRequests.Once(player, request, () =>
        {
            var round = request.round ?? throw new RefusedException(ServerError.ENTITY_NOT_FOUND);
            progress.Add(player, Math.Max(0, request.xpGained));
            tournaments.AddRound(player, clock.GetTimeOf(request), Math.Clamp(request.score, 0, HighestScore), round);
        });
        return new TournamentGameResponse
        {
            tournament = tournaments.FindCurrent(player) is { } current ? tournaments.Read(current) : null,
            userProgress = progress.Read(player),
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

        return new TournamentGameResponse { tournament = tournaments.Read(tournament), newInventory = players.ReadInventory(player) };
    }
}
