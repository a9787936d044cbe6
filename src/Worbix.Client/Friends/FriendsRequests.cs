/*
 * Builds one request object per friend action and hands it to Send, whose task delivers the typed
 * answer. Requests about mutual friendships carry the other player's id in FriendUserId, while
 * those for finding and following carry a SessionUser.
 */
namespace Worbix.Client;

public class FriendsRequests(QueueExecutor queueExecutor, Utils utils) : SkylanceRequests(queueExecutor, utils)
{
    /// <summary>Invites a player to a friendship. The two are friends when that player has accepted.</summary>
    public Task<Response> SendFriendRequest(long friendUserId) => Send(new RequestInviteToFriendship { FriendUserId = friendUserId });

    public Task<Response> AcceptFriendRequest(long friendUserId) => Send(new RequestAcceptFriendshipInvite { FriendUserId = friendUserId });

    public Task<Response> DeclineFriendRequest(long friendUserId) => Send(new RequestDeclineFriendshipInvite { FriendUserId = friendUserId });

    public Task<Response> TerminateFriendship(long friendUserId) => Send(new RequestTerminateFriendship { FriendUserId = friendUserId });

    /// <summary>
    /// Takes the cache keys from the stored list, which is null if nothing is stored. The answer
    /// isn't stored here; GetFriendshipList in FriendMethods does that.
    /// </summary>
    public Task<CacheableFriendshipList> GetFriendshipList(CacheableFriendshipList? cachedFriendshipList) =>
        Send(new RequestListFriends().CopyCacheKeys(cachedFriendshipList));

    public Task<OnlineStatusResponse> CheckOnlineStatusForUsers(List<long> friendUserIds) =>
        Send(new RequestCheckOnlineStatusForUsers { FriendsToCheck = friendUserIds });

    /// <summary>
    /// Only the name is filled in, because the id isn't known before the answer.
    /// </summary>
    public Task<SessionUser> FindFriend(string friendUsername) =>
        Send(new RequestFindFriend { user = new SessionUser { username = friendUsername } });

    /// <summary>Follows a player. That player needn't agree.</summary>
    public Task<SessionUser> AddFriend(long userId) => Send(new RequestAddFriend { user = new SessionUser { userId = userId } });

    /// <summary>
    /// Ends following only; a mutual friendship is ended by TerminateFriendship.
    /// </summary>
    public Task<SessionUser> RemoveFriend(long userId) => Send(new RequestRemoveFriend { user = new SessionUser { userId = userId } });
}
