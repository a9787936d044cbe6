using Newtonsoft.Json;

namespace Worbix.Wire;

/// <summary>The public data of a player.</summary>
public class User : CachedResponse
{
    public const int LongestName = 50;

    private const long LastOwnPlayer = 1000;

    public long userId { get; set; }
    public string? username { get; set; }

    /// <summary>The first part of a tagged name, such as "name" in "name#1234".</summary>
    public string? userNameForTag { get; set; }

    public string? userNameDigitTag { get; set; }

    /// <summary>JSON text. Clients can read it, but not change it.</summary>
    public string? publicClientReadState { get; set; }

    /// <summary>JSON text. The player's own client can change it.</summary>
    public string? publicClientReadWriteState { get; set; }

    public List<int>? applications { get; set; }
    public int avatarId { get; set; }
    public string? facebookId { get; set; }
    public bool useFacebookImage { get; set; }
    public int avatarId2 { get; set; }
    public string? applicationAvatarUrl { get; set; }
    public bool banned { get; set; }

    public string? usernameStripped => username?.ReplaceLineEndings("");

    public override object CacheIdentifier => userId;

    /// <summary>False for bots. The ids of bots are lower than the ids of people.</summary>
    public bool IsPerson() => userId > LastOwnPlayer;

    public string GetTag() => $"#{userNameDigitTag ?? "0000"}";

    public T GetPublicClientReadState<T>()
        where T : new() =>
        UserState.Read<T>(publicClientReadState);

    public T GetPublicClientReadWriteState<T>()
        where T : new() =>
        UserState.Read<T>(publicClientReadWriteState);
}

/// <summary>The logged-in player's own record.</summary>
public class SessionUser : User
{
    /// <summary>The password's hash. See <see cref="Encryption.Encode"/>.</summary>
    public string? password { get; set; }

    public string? email { get; set; }
    public string? session { get; set; }
    public string? deviceId { get; set; }
    public string? facebookAccessToken { get; set; }
    public string? facebookTokenForBusiness { get; set; }
    public string? facebookName { get; set; }
    public string? sex { get; set; }
    public string? locale { get; set; }
    public string? deviceToken { get; set; }
    public string? firebaseToken { get; set; }
    public List<string>? tessaryTags { get; set; }
    public bool payer { get; set; }
    public List<FacebookIdsForBusiness>? facebookIdsForBusiness { get; set; }
    public List<ABTest>? abTests { get; set; }
    public List<Item>? inventory { get; set; } = [];
    public List<long>? blockedUsers { get; set; }

    /// <summary>The advertising network that has brought the player to the game.</summary>
    public string? adNetworkKey { get; set; }

    [JsonIgnore]
    public bool IsOrganic => string.IsNullOrEmpty(adNetworkKey);
}

public sealed class FacebookIdsForBusiness
{
    public string? appId { get; set; }
    public string? appScopedUserId { get; set; }
}

public sealed class ABTest
{
    public string? data { get; set; }
    public string? group { get; set; }
    public string? name { get; set; }
}

/// <summary>A product in a player's inventory.</summary>
public sealed class Item
{
    public string? name { get; set; }
    public int count { get; set; }
}

public sealed class UserDescription
{
    public string? username { get; set; }
    public string? userNameForTag { get; set; }
    public string? userNameDigitTag { get; set; }
}

public sealed class UserList : Response
{
    public List<User>? user { get; set; }
}

public sealed class UserImageUpload : Response
{
    public string? uploadId { get; set; }
    public string? url { get; set; }

    /// <summary>The form fields that the upload to <see cref="url"/> must contain, beside the image.</summary>
    public List<KeyValue>? postParameters { get; set; }
}

public sealed class SessionUserAndWallet
{
    public SessionUser? user { get; set; }
    public List<CommerceWallet>? wallets { get; set; }
}

public sealed class IdentifyResponse : Response
{
    public List<SessionUserAndWallet>? users { get; set; }
}

public sealed class AccountTokenResponse : Response
{
    public string? token { get; set; }
    public long expiration { get; set; }
}
