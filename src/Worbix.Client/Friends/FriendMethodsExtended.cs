using Worbix.Wire.Games;
using Worbix.Words;
using RequestAddFriend = Worbix.Wire.Games.RequestAddFriend;
using RequestFindFriend = Worbix.Wire.Games.RequestFindFriend;
using RequestRemoveFriend = Worbix.Wire.Games.RequestRemoveFriend;

namespace Worbix.Client;

/// <summary>
/// The player's friends in this game. Each language has its own list, because a friend's rating depends on the language. The base class stores the
/// friends from all games of the same company.
/// </summary>
public sealed class FriendMethodsExtended : FriendMethods<FriendRequestExtended>
{
    /// <summary>The ids of the players whom this player has just added as friends. An id is removed when the server has answered.</summary>
    private readonly HashSet<long> _added = [];

    public static FriendMethodsExtended Instance => OnePerGame<FriendMethodsExtended>.Instance;

    public Task<WorbixUser> FindWxFriend(string friendUsername) => Requests.FindWxFriend(friendUsername);

    /// <summary>True while the server hasn't answered the request to add this player as a friend.</summary>
    public bool IsAdding(long userId) => _added.Contains(userId);

    public async Task<WorbixUser> AdWxFriend(long userId)
    {
        _added.Add(userId);
        try
        {
            var friend = await Requests.AdWxFriend(userId);
            Change(userId, friend);
            return friend;
        }
        finally
        {
            _added.Remove(userId);
        }
    }

    /// <summary>Removes a friend. The lists on the device change at once, before the server has answered.</summary>
    public Task<WorbixUser> RemoveWxFriend(long userId)
    {
        Change(userId, friend: null);
        return Requests.RemoveWxFriend(userId);
    }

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

    /// <summary>
    /// Adds or removes a friend in the lists on the device. Then marks the lists as out of date, because only the server knows the friend's rating in
    /// each language.
    /// </summary>
    private void Change(long userId, WorbixUser? friend)
    {
        foreach (var language in Enum.GetValues<BoardConstants.Language>())
        {
            if (GetMyWxFriendsFromCache((int)language) is { } list)
            {
                var friends = list.users ??= [];
                friends.RemoveAll(other => other.userId == userId);
                if (friend is not null)
                {
                    friends.Add(friend);
                }
                list.cacheTimestamp = null;
                Services.TessaryCache.PutCacheEntry(list);
            }
        }
    }
}

public sealed class FriendRequestExtended(QueueExecutor queueExecutor, Utils utils) : FriendsRequests(queueExecutor, utils)
{
    /// <param name="cached">The copy on the device. The server sends the data only if this copy is out of date.</param>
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
