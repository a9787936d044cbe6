/*
 * Stores invitations and friendships as rows of one table, in which the inviter and the invitee
 * have fixed places and accepted tells the two states apart. An invitation starts as a row with
 * accepted unset, and the private Accept turns it into a friendship. Join skips the invitation and
 * also fills the separate friends table, which List does not read.
 */
namespace Worbix.Server.Players;

/// <summary>Friendships to which both players have agreed.</summary>
internal sealed class Friendships(Database database, PlayerRecords records)
{
    /// <summary>
    /// If the other player has already sent an invitation, this accepts it. An invitation to a player who has blocked the sender is silently dropped.
    /// </summary>
    public Response Invite(long player, RequestInviteToFriendship request)
    {
        // Read refuses an id without a player, so no invitation to a missing account is stored.
        var friend = records.Read(request.FriendUserId).userId;
        // The order matters, because Accept writes. If 7 invites 9 while the row (9, 7) waits,
        // that row is accepted and no row (7, 9) is added.
        if (friend != player && !Accept(player, friend) && !records.HasBlocked(friend, player))
        {
            database.Execute($"INSERT OR IGNORE INTO friendships (inviter, invitee) VALUES ({player}, {friend})");
        }
        return new Response();
    }

    public Response Accept(long player, RequestAcceptFriendshipInvite request) =>
        Accept(player, request.FriendUserId) ? new Response() : throw new RefusedException(ServerError.ENTITY_NOT_FOUND);

    public Response Decline(long player, RequestDeclineFriendshipInvite request)
    {
        // The test of accepted keeps a late refusal from ending a friendship that already exists.
        database.Execute($"DELETE FROM friendships WHERE inviter = {request.FriendUserId} AND invitee = {player} AND accepted = 0");
        return new Response();
    }

    public Response Terminate(long player, RequestTerminateFriendship request)
    {
        var friend = request.FriendUserId;
        // Either player may have been the inviter. Without a test of accepted, this also withdraws
        // a pending invitation.
        database.Execute(
            $"DELETE FROM friendships WHERE (inviter = {player} AND invitee = {friend}) OR (inviter = {friend} AND invitee = {player})");
        return new Response();
    }

    public CacheableFriendshipList List(long player, RequestListFriends request)
    {
        var friendships = database.All<(long Inviter, long Invitee, bool IsAccepted)>(
            $"SELECT inviter, invitee, accepted FROM friendships WHERE inviter = {player} OR invitee = {player}");
        return new CacheableFriendshipList
        {
            users = Read(friendships.Where(entry => entry.IsAccepted).Select(entry => entry.Inviter == player ? entry.Invitee : entry.Inviter)),
            pendingFriendshipRequestsReceived = Read(
                friendships.Where(entry => !entry.IsAccepted && entry.Invitee == player).Select(entry => entry.Inviter)),
            pendingFriendshipRequestsSent = Read(
                friendships.Where(entry => !entry.IsAccepted && entry.Inviter == player).Select(entry => entry.Invitee)),
        };
    }

    /// <summary>Creates a friendship without an invitation and adds it to both lists of friends, unless one player has blocked the other.</summary>
    /// <returns>Whether a list has changed.</returns>
    public bool Join(long player, long friend)
    {
        if (records.HasBlocked(player, friend) || records.HasBlocked(friend, player))
        {
            return false;
        }
        // A waiting invitation in either direction is reused, so the pair gets no second row.
        if (!Accept(player, friend) && !Accept(friend, player))
        {
            database.Execute($"INSERT INTO friendships (inviter, invitee, accepted) VALUES ({player}, {friend}, 1)");
        }
        // Rows that already exist are not counted, so a repeated call returns false.
        return database.Execute($"INSERT OR IGNORE INTO friends (account, friend) VALUES ({player}, {friend}), ({friend}, {player})") > 0;
    }

    /// <summary>
    /// SQLite counts matched rows, so this is also true for an invitation accepted earlier.
    /// </summary>
    private bool Accept(long player, long friend) =>
        database.Execute($"UPDATE friendships SET accepted = 1 WHERE inviter = {friend} AND invitee = {player}") == 1;

    private List<User> Read(IEnumerable<long> players) => [.. records.Read(players)];
}
