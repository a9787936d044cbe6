/*
 * Offers the friend actions to the rest of the client and leaves the sending to Requests.
 * Friendship actions return the server's answer unchanged, while finding, following and
 * unfollowing convert the returned SessionUser into a CorePlayerData through Read. Only the
 * friendship list goes through the cache on its way.
 */
namespace Worbix.Client;

/// <summary>The player's friends, and the players whom this player follows. Both players must agree to a friendship.</summary>
public abstract class FriendMethods<TRequests> : SkylanceMethods<TRequests>
    where TRequests : FriendsRequests
{
    /// <summary>Invites a player to a friendship. The two are friends when that player has accepted.</summary>
    public Task<Response> SendFriendRequest(long friendUserId) => Requests.SendFriendRequest(friendUserId);

    public Task<Response> AcceptFriendRequest(long friendUserId) => Requests.AcceptFriendRequest(friendUserId);

    public Task<Response> DeclineFriendRequest(long friendUserId) => Requests.DeclineFriendRequest(friendUserId);

    public Task<Response> TerminateFriendship(long friendUserId) => Requests.TerminateFriendship(friendUserId);

    public async Task<FriendshipListData> GetFriendshipList()
    {
        // The new, empty list only supplies the identifier under which the stored copy is looked
        // up.
        var cached = Services.TessaryCache.GetCacheEntry<CacheableFriendshipList>(new CacheableFriendshipList().CacheIdentifier);
        var answer = await Requests.GetFriendshipList(cached);
        // If DoCache returns null, the server's answer is used directly.
        return new FriendshipListData(Services.TessaryCache.DoCache(answer) ?? answer);
    }

    public Task<OnlineStatusResponse> CheckOnlineStatusForUsers(List<long> friendUserIds) => Requests.CheckOnlineStatusForUsers(friendUserIds);

    public Task<CorePlayerData> FindFriend(string friendUsername) => Read(Requests.FindFriend(friendUsername));

    public Task<CorePlayerData> Follow(long userId) => Read(Requests.AddFriend(userId));

    public Task<CorePlayerData> Unfollow(long userId) => Read(Requests.RemoveFriend(userId));

    private static async Task<CorePlayerData> Read(Task<SessionUser> answer)
    {
        var player = new CorePlayerData();
        // If the request fails, the await throws, so the caller never gets an empty player.
        player.Set(await answer);
        return player;
    }
}

/// <summary>
/// Binds the type parameter to the plain requests. A class that needs more requests derives from
/// the generic base instead, as FriendMethodsExtended does.
/// </summary>
public sealed class FriendMethods : FriendMethods<FriendsRequests>;
