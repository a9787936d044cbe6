using Worbix.Server.Matches;
using Worbix.Wire.Games;

namespace Worbix.Server.Players;

/// <summary>Deletes the accounts of players who have requested it. Games that others played against them remain, with a nameless opponent.</summary>
internal sealed class Removals(Database database, TimeProvider clock, GameRecords games, Rounds rounds)
{
    /// <summary>How long players can cancel the deletion of their account.</summary>
    private static readonly TimeSpan Delay = TimeSpan.FromDays(14);

    /// <summary>
    /// The server deletes accounts this long after the day's first request. In the meantime, devices can send cancellations that players have made
    /// while the server was off.
    /// </summary>
    public static readonly TimeSpan LastChance = TimeSpan.FromMinutes(1);

    private const int NoAvatar = -2;

    /// <summary>The server deletes an account if the player has requested this before the returned time.</summary>
    public static long GetLimit(TimeProvider clock) => clock.EpochTimestamp - (long)Delay.TotalMilliseconds;

    public void ForgetPlayers() =>
        database.All<long>($"SELECT id FROM accounts WHERE removal_requested < {GetLimit(clock)}").ForEach(Forget);

    private void Forget(long player)
    {
        foreach (var game in games.FindAll(player, GameState.RUNNING))
        {
            rounds.Resign(game, player);
        }

        // An account without a name replaces the player in the games of others. Its id is below -1, so clients can't invite it or open its profile.
        var nobody = database.Insert(
            $"""
            INSERT INTO accounts (id, avatar_id, invited_by)
            SELECT min(min(id), -1) - 1, {NoAvatar}, (SELECT invited_by FROM accounts WHERE id = {player}) FROM accounts
            """);
        database.Execute(
            $"""
            UPDATE games SET
                player1 = iif(player1 = {player}, {nobody}, player1),
                player2 = iif(player2 = {player}, {nobody}, player2)
            WHERE (player1 = {player} OR player2 = {player}) AND state = {(int)GameState.FINISHED} AND EXISTS (
                SELECT 1 FROM accounts
                WHERE id IN (player1, player2) AND id > 0 AND id <> {player} AND bot_rating IS NULL AND rival_rating IS NULL)
            """);
        database.Execute(
            $"UPDATE turns SET player = {nobody} WHERE player = {player} AND game IN (SELECT id FROM games WHERE {nobody} IN (player1, player2))");
        database.Execute($"UPDATE league_results SET account = {nobody} WHERE account = {player}");

        // With the account, the database deletes all other rows that refer to it.
        database.Execute($"DELETE FROM accounts WHERE id = {player}");
    }
}
