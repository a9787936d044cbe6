/*
 * Looks up players and keeps each player's lists of friends and blocked players. Both lists are
 * one-way: a row belongs to the account that added it and says nothing about the other side.
 * PlayerRecords turns ids into the users that clients receive. Blocking also clears what is still
 * pending between the two players, then marks their remaining games as changed.
 */
using Worbix.Server.Matches;
using Worbix.Wire.Games;
using RequestFindFriend = Worbix.Wire.Games.RequestFindFriend;

namespace Worbix.Server.Players;

internal sealed class Friends(Database database, PlayerRecords records, Ratings ratings)
{
    public UserList ReadUsers(long player, RequestReadUsers request) => new() { user = [.. records.Read(ReadIds(request.userIds))] };

    /// <summary>
    /// Only the first id counts. An empty list looks up id 0, as does an id that isn't a number.
    /// </summary>
    public User ReadUser(long player, RequestReadUser request) => records.Read(ReadIds(request.userIds).FirstOrDefault());

    /// <summary>
    /// Accounts with a rival rating, the rivals of campaigns, can't be found by name.
    /// </summary>
    public WorbixUser Find(long player, RequestFindFriend request) =>
        records.Read(database.First<long>($"SELECT id FROM accounts WHERE id = {records.Find(request.user?.username)} AND rival_rating IS NULL"));

    /// <summary>The player's friends, each with their rating in the language of the request.</summary>
    public WorbixUserList List(long player, RequestFriendList request)
    {
        var friends = records.Read(database.All<long>($"SELECT friend FROM friends WHERE account = {player}"));
        // Friends without a rating in this language show 0.
        friends.ForEach(friend => friend.ranking = ratings.Find(friend.userId, request.gameLanguage) ?? 0);
        return new WorbixUserList { users = friends };
    }

    /// <summary>
    /// The ids travel as one JSON parameter, so a list of any length needs only one query. Null
    /// becomes an empty list, which matches nobody.
    /// </summary>
    public UserList ReadByNetworkIds(List<string>? facebookIds) => new()
    {
        user =
        [
            .. records.Read(database.All<long>(
                $"SELECT id FROM accounts WHERE facebook_id IN (SELECT value FROM json_each({Json.Write(facebookIds ?? [])}))")),
        ],
    };

    /// <summary>Adds a friend. The other player needn't agree.</summary>
    public WorbixUser Add(long player, User? user)
    {
        var friend = records.Read(user?.userId ?? 0);
        // Adding the same friend again leaves the existing row as it is.
        database.Execute($"INSERT OR IGNORE INTO friends (account, friend) VALUES ({player}, {friend.userId})");
        return friend;
    }

    /// <summary>Removes a friend, even one whose account was deleted.</summary>
    public WorbixUser Remove(long player, User? user)
    {
        database.Execute($"DELETE FROM friends WHERE account = {player} AND friend = {user?.userId}");
        // Reading a list lets a deleted account come back as no entry, which becomes an empty
        // user.
        return records.Read([user?.userId ?? 0]).SingleOrDefault() ?? new WorbixUser();
    }

    public SessionUser Block(long player, RequestBlockUser request)
    {
        var blocked = records.Read(request.user?.userId ?? 0);
        // This check comes before the first write, so a refused request changes nothing.
        if (database.Any($"SELECT 1 FROM accounts WHERE id = {blocked.userId} AND rival_rating IS NOT NULL"))
        {
            throw new RefusedException("a campaign needs all its rivals");
        }
        database.Execute($"INSERT OR IGNORE INTO blocked_users (account, blocked) VALUES ({player}, {blocked.userId})");

        // Invitations from blocked players are hidden, so nobody could decline them. All invitations between the two are deleted.
        database.Execute($"DELETE FROM room_invitations WHERE (inviter, invitee) IN (VALUES ({player}, {blocked.userId}), ({blocked.userId}, {player}))");
        // Only open friendship requests go, in both directions. Accepted friendships stay.
        database.Execute(
            $"DELETE FROM friendships WHERE NOT accepted AND (inviter, invitee) IN (VALUES ({player}, {blocked.userId}), ({blocked.userId}, {player}))");
        // Deletes game requests that nobody has accepted, whoever sent them. Games in other states
        // stay, and so do team games.
        database.Execute(
            $"""
            DELETE FROM games
            WHERE state = {(int)GameState.REQUEST} AND type <> {(int)GameType.Team}
                AND (player1, player2) IN (VALUES ({player}, {blocked.userId}), ({blocked.userId}, {player}))
            """);
        // Runs after the deletions, so only games that still exist are marked.
        MarkGamesChanged(player, blocked.userId);
        return records.ReadOwn(player);
    }

    public SessionUser Unblock(long player, RequestUnblockUser request)
    {
        // Without a user the id is null, which equals nothing in SQL, so no row is deleted and no
        // game is marked. Invitations deleted by blocking don't come back.
        database.Execute($"DELETE FROM blocked_users WHERE account = {player} AND blocked = {request.user?.userId}");
        MarkGamesChanged(player, request.user?.userId);
        return records.ReadOwn(player);
    }

    /// <summary>Games contain the players' messages, which blocking hides. So clients must load the games between the two players again.</summary>
    private void MarkGamesChanged(long player, long? other) =>
        database.Execute($"UPDATE games SET version = version WHERE (player1, player2) IN (VALUES ({player}, {other}), ({other}, {player}))");

    /// <summary>
    /// Unreadable ids become 0 instead of failing the whole request: "12" and "x" give 12 and 0.
    /// </summary>
    private static IEnumerable<long> ReadIds(List<string>? texts) => (texts ?? []).Select(text => long.TryParse(text, out var id) ? id : 0);
}
