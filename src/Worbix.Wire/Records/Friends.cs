/*
 * Declares the requests for invitations, friend lists, online status and following, with their
 * answers. Requests derived from FriendshipRequest name the other player by id alone, while those
 * derived from SessionUserRequest put a user record in the request. All of them except
 * RequestFindFriend name the "friends" queue.
 */
using Newtonsoft.Json;

namespace Worbix.Wire;

/// <summary>
/// Has no API attribute itself. RawRequest looks for stored request classes by an attribute on the
/// class itself, not an inherited one, so each subclass needs its own.
/// </summary>
public abstract class FriendshipRequest : Request<Response>
{
    /// <summary>
    /// Keys are otherwise the property names, so without this the key would be "FriendUserId".
    /// </summary>
    [JsonProperty("friendUserId")]
    public long FriendUserId { get; set; }
}

[API("friends/inviteFriend", queueId = "friends",
    description = "Send friendship invitation to other user - you will not be friends until invite accepted")]
public sealed class RequestInviteToFriendship : FriendshipRequest;

[API("friends/acceptInvite", queueId = "friends", description = "Accept friendship invitation")]
public sealed class RequestAcceptFriendshipInvite : FriendshipRequest;

[API("friends/declineInvite", queueId = "friends", description = "Decline friendship invitation")]
public sealed class RequestDeclineFriendshipInvite : FriendshipRequest;

[API("friends/terminateFriendship", queueId = "friends", description = "Terminate friendship")]
public sealed class RequestTerminateFriendship : FriendshipRequest;

[API("friends/listFriends", queueId = "friends",
    description = "List friends and pending invitations sent to you as well as those sent from you")]
public sealed class RequestListFriends : CacheableRequest<CacheableFriendshipList>;

[API("friends/checkOnlineStatus", queueId = "friends", allowDuplicate = false, description = "Check online status for a list of userIds")]
public sealed class RequestCheckOnlineStatusForUsers : Request<OnlineStatusResponse>
{
    [JsonProperty("friendsToCheck")]
    public List<long>? FriendsToCheck { get; set; }
}

/// <summary>Finds a player by their user name.</summary>
[API("user/findFriend", description = "finds a user from a string(username)")]
public sealed class RequestFindFriend : SessionUserRequest;

/// <summary>Adds a friend for the player who sends the request. Only the friend's id is set in <see cref="SessionUserRequest.user"/>.</summary>
[API("friends/addFriend", queueId = "friends", description = "Follows another user")]
public sealed class RequestAddFriend : SessionUserRequest;

/// <summary>
/// Carries the player in SessionUserRequest.user, whereas RequestTerminateFriendship uses
/// friendUserId.
/// </summary>
[API("friends/removeFriend", queueId = "friends", description = "Unfollows another user")]
public sealed class RequestRemoveFriend : SessionUserRequest;

public sealed class CacheableFriendshipList : CachedResponse
{
    public List<User>? users { get; set; }
    public List<User>? pendingFriendshipRequestsReceived { get; set; }
    public List<User>? pendingFriendshipRequestsSent { get; set; }

    /// <summary>
    /// A constant, so all friend lists share one identifier, unlike wallets, which have one for
    /// each currency.
    /// </summary>
    public override object CacheIdentifier => "friendshipList";

    /// <summary>
    /// Derived from the list, so it stays out of the JSON. A null list and an empty one both give
    /// false, and after true the list can be used without a null check.
    /// </summary>
    [JsonIgnore]
    public bool HasUsers => users is { Count: > 0 };

    [JsonIgnore]
    public bool HasPendingFriendshipRequestsReceived => pendingFriendshipRequestsReceived is { Count: > 0 };

    [JsonIgnore]
    public bool HasPendingFriendshipRequestsSent => pendingFriendshipRequestsSent is { Count: > 0 };
}

public sealed class OnlineStatusResponse : Response
{
    public List<OnlineStatus>? onlineStatuses { get; set; }
}

public sealed class OnlineStatus
{
    public long userId { get; set; }
    public bool online { get; set; }
    public int applicationActivityId { get; set; }
    public long timeSinceLastSeen { get; set; }
}
