using SkylanceApi;
using Worbix.GameServer;

namespace Worbix.Services;

/// <summary>The player's friends in the game.</summary>
public sealed class FriendMethodsExtended : SkylanceMethods<FriendRequestExtended>
{
    static FriendMethodsExtended() => Host.Resetting += static () => Instance = new FriendMethodsExtended();

    public static FriendMethodsExtended Instance { get; private set; } = new();

    /// <summary>Null when the friends who play in that language were never asked for.</summary>
    public WorbixUserList? GetMyWxFriendsFromCache(int language) => Services.TessaryCache.GetCacheEntry<WorbixUserList>(language);

    public Task<WorbixUser> RemoveWxFriend(long userId) => Requests.RemoveWxFriend(userId);
}

public sealed class FriendRequestExtended(QueueExecutor queueExecutor, Utils utils) : SkylanceRequests(queueExecutor, utils)
{
    public Task<WorbixUser> RemoveWxFriend(long userId) => Send(new RequestRemoveFriend { user = new WorbixUser { userId = userId } });
}
