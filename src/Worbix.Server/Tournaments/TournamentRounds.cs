using Worbix.Server.Players;
using Worbix.Server.Shop;
using Worbix.Wire.Games;

namespace Worbix.Server.Tournaments;

/// <summary>Stores the rounds that players play in tournaments, and pays the tournaments' rewards.</summary>
internal sealed class TournamentRounds(
    Database database, TimeProvider clock, TournamentRecords tournaments, PlayerRecords players, Progress progress, Catalogue catalogue,
    Wallets wallets, Inventory inventory, DoneRequests doneRequests)
{
    /// <summary>The tickets for division 100 have tier 1, the tickets for division 101 have tier 2, and so on.</summary>
    private const int TicketOffset = 99;

    /// <summary>No board gives more points. A higher score from a manipulated client could make the sums too large.</summary>
    private const int HighestScore = 100_000;

    /// <summary>
    /// Adds a round to the player's tournament. The client has created the board, so only the client knows the score. If the round arrives too late
    /// to count, the player gets back what they have paid for it.
    /// </summary>
    public TournamentGameResponse Play(long player, RequestPlayTournamentRound request)
    {
        var counts = doneRequests.Once(player, request, () =>
        {
            var round = request.round ?? throw new RefusedException(ServerError.ENTITY_NOT_FOUND);
            progress.Add(player, Math.Max(0, request.xpGained));
            var late = tournaments.AddRound(
                player, request.tournamentId, clock.GetTimeOf(request), Math.Clamp(request.score, 0, HighestScore), round);
            if (late != null && tournaments.HasPaid(late, player))
            {
                catalogue.Find($"TicketTournamentTier{late.Division - TicketOffset}").prices!.ForEach(
                    price => wallets.Add(player, price.currency, price.amount));
            }
            return late is null;
        });
        return new TournamentGameResponse
        {
            tournament = tournaments.FindCurrent(player) is { } current ? tournaments.Read(current) : null,
            userProgress = progress.Read(player),
            isTooLate = !counts,
            boosters = counts ? 0 : request.boosters,
            newBalances = counts ? null : wallets.Read(player, [(int)Currency.Chips]),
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
