/*
 * Converts the three user lists of a friendship answer into CorePlayerData once, at construction,
 * so users added to the answer later don't appear here.
 */
namespace Worbix.Client;

/// <summary>The player's friends, and the friend requests that haven't been answered yet.</summary>
public sealed class FriendshipListData(CacheableFriendshipList list)
{
    public List<CorePlayerData> Friends { get; } = Convert(list.users);

    public List<CorePlayerData> PendingFriendRequestsReceived { get; } = Convert(list.pendingFriendshipRequestsReceived);

    public List<CorePlayerData> PendingFriendRequestsSent { get; } = Convert(list.pendingFriendshipRequestsSent);

    public bool HasFriends => Friends.Count > 0;

    public bool HasPendingFriendRequestsReceived => PendingFriendRequestsReceived.Count > 0;

    public bool HasPendingFriendRequestsSent => PendingFriendRequestsSent.Count > 0;

    /// <summary>
    /// A missing list becomes an empty one, so the Has properties can read Count without a null
    /// check. The order of the users is kept.
    /// </summary>
    private static List<CorePlayerData> Convert(List<User>? users) => users?.ConvertAll(user =>
    {
        var player = new CorePlayerData();
        player.Set(user);
        return player;
    }) ?? [];
}
