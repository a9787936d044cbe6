namespace Worbix.Wire.Games;

[API("user/friends", isDeed = false, isShown = true)]
public sealed class RequestFriendList : CacheableRequest<WorbixUserList>
{
    public int gameLanguage { get; set; }
}

[API("user/findFriend")]
public sealed class RequestFindFriend : Request<WorbixUser>
{
    /// <summary>Contains the name to search for.</summary>
    public WorbixUser? user { get; set; }
}

[API("user/addFriend")]
public sealed class RequestAddFriend : Request<WorbixUser>
{
    /// <summary>Contains the id of the new friend.</summary>
    public WorbixUser? user { get; set; }
}

[API("user/removeFriend")]
public sealed class RequestRemoveFriend : Request<WorbixUser>
{
    /// <summary>Contains the id of the former friend.</summary>
    public WorbixUser? user { get; set; }
}

[API("user/readUsersByFacebookIds")]
public sealed class RequestWorbixFacebookUsersById : Request<WorbixUserList>
{
    public List<string>? facebookIds { get; set; }

    /// <summary>The language of the boards whose ratings are requested. -1 means any language.</summary>
    public int gameLanguage { get; set; }
}
