using Worbix.Wire.Games;
using RequestAddFriend = Worbix.Wire.Games.RequestAddFriend;
using RequestFindFriend = Worbix.Wire.Games.RequestFindFriend;
using RequestRemoveFriend = Worbix.Wire.Games.RequestRemoveFriend;

namespace Worbix.Client;

/// <summary>The player's friends in the game, one list for each language, and his friendships with players of all the maker's games.</summary>
public sealed class FriendMethodsExtended : FriendMethods<FriendRequestExtended>
{
    static FriendMethodsExtended() => Host.Resetting += static () => Instance = new FriendMethodsExtended();

    public static FriendMethodsExtended Instance { get; private set; } = new();

    public Task<WorbixUser> FindWxFriend(string friendUsername) => Requests.FindWxFriend(friendUsername);

    public Task<WorbixUser> AdWxFriend(long userId) => Requests.AdWxFriend(userId);

    public Task<WorbixUser> RemoveWxFriend(long userId) => Requests.RemoveWxFriend(userId);

    public async Task<WorbixUserList> GetWxFriends(int language)
    {
        var answer = await Requests.GetWxFriends(language, GetMyWxFriendsFromCache(language));
        return Services.TessaryCache.DoCache(answer) ?? answer;
    }

    public WorbixUserList? GetMyWxFriendsFromCache(int language)
    {
        var friends = Services.TessaryCache.GetCacheEntry<WorbixUserList>(language);
        friends?.Language = language;
        return friends;
    }
}

public sealed class FriendRequestExtended(QueueExecutor queueExecutor, Worbix.Client.Utils utils) : FriendsRequests(queueExecutor, utils)
{
    /// <param name="cached">The copy on the device, which may still be good.</param>
    public async Task<WorbixUserList> GetWxFriends(int language, WorbixUserList? cached)
    {
        var answer = await Send(new RequestFriendList { gameLanguage = language }.CopyCacheKeys(cached));
        answer.Language = language;
        return answer;
    }

    public Task<WorbixUser> FindWxFriend(string friendUsername) =>
        SendOnce(new RequestFindFriend { user = new WorbixUser { username = friendUsername } });

    public Task<WorbixUser> AdWxFriend(long userId) => Send(new RequestAddFriend { user = new WorbixUser { userId = userId } });

    public Task<WorbixUser> RemoveWxFriend(long userId) => Send(new RequestRemoveFriend { user = new WorbixUser { userId = userId } });
}
