using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>The account data of a player that the device stores.</summary>
[JsonObject(NamingStrategyType = typeof(StoredNames))]
public class CorePlayerData
{
    public long UserId { get; set; }
    public string? Username { get; set; }
    public string? UsernameForTag { get; set; }
    public string? UsernameDigitTag { get; set; }
    public int AvatarId { get; set; }
    public int AvatarId2 { get; set; }
    public string? ApplicationAvatarUrl { get; set; }
    public string? Email { get; set; }

    /// <summary>The hash of the password, or the key that the server has given this device in its place.</summary>
    public string? Password { get; set; }

    public string? Session { get; set; }
    public string? DeviceId { get; set; }
    public string? Sex { get; set; }
    public string? Locale { get; set; }
    public string? DeviceToken { get; set; }
    public string? FirebaseToken { get; set; }

    /// <summary>The advertising network through which the player has found the game.</summary>
    public string? AdNetworkKey { get; set; }

    public List<int> ApplicationIds { get; set; } = [];
    public List<long> BlockedUsers { get; set; } = [];
    public bool Payer { get; set; }
    public string? PublicClientReadState { get; set; }
    public string? PublicClientReadWriteState { get; set; }

    [JsonIgnore]
    public bool IsOrganicInstall => string.IsNullOrEmpty(AdNetworkKey);

    /// <summary>Copies the public data of a player.</summary>
    public void Set(User user)
    {
        UserId = user.userId;
        Username = user.username;
        UsernameForTag = user.userNameForTag;
        UsernameDigitTag = user.userNameDigitTag;
        AvatarId = user.avatarId;
        AvatarId2 = user.avatarId2;
        ApplicationAvatarUrl = user.applicationAvatarUrl;
        ApplicationIds = user.applications ?? ApplicationIds;
        PublicClientReadState = user.publicClientReadState;
        PublicClientReadWriteState = user.publicClientReadWriteState;
    }

    /// <summary>Stores the logged-in player's data from an answer of the server.</summary>
    public virtual void Set(SessionUser user) => SetAccount(user);

    /// <summary>Stores only the account data from the server's answer. If the password, session or device is missing, the old value stays.</summary>
    public void SetAccount(SessionUser user)
    {
        Set((User)user);
        Email = user.email;
        Password = OrKnown(user.password, Password);
        Session = OrKnown(user.session, Session);
        DeviceId = OrKnown(user.deviceId, DeviceId);
        Sex = user.sex;
        Locale = user.locale;
        AdNetworkKey = user.adNetworkKey;
        BlockedUsers = user.blockedUsers ?? [];
        Payer = user.payer;
    }

    /// <summary>Stores the given values. If a value is null, the old value stays.</summary>
    public void SetCredentials(long userId, string? username, string? email, string? password)
    {
        UserId = userId == 0 ? UserId : userId;
        Username = OrKnown(username, Username);
        Email = OrKnown(email, Email);
        Password = OrKnown(password, Password);
    }

    public string? GetUserNameStripped() => Username?.ReplaceLineEndings("");

    public string GetTag() => $"#{(string.IsNullOrEmpty(UsernameDigitTag) ? "0000" : UsernameDigitTag)}";

    private static string? OrKnown(string? text, string? known) => string.IsNullOrEmpty(text) ? known : text;
}

/// <summary>The file on this device that contains a player's account data.</summary>
public class CorePlayerPersistedData<TData>(string fileName) : SkylancePersistedData<TData>(fileName)
    where TData : CorePlayerData, new()
{
    protected TData Data => GetOrCreateNew();

    /// <summary>Returns the player's id, or 0 if no player is stored.</summary>
    public long GetUserId() => Data.UserId;

    public string? GetUsername() => Data.Username;

    public string? GetUsernameForTag() => Data.UsernameForTag;

    public string? GetUsernameDigitTag() => Data.UsernameDigitTag;

    public string? GetUserNameStripped() => Data.GetUserNameStripped();

    /// <summary>True if the player has a name. The server's name for a guest counts, but not one that begins with "auto".</summary>
    public bool HasUsername() =>
        (!string.IsNullOrEmpty(Data.Username) && !Data.Username.StartsWith("auto", StringComparison.OrdinalIgnoreCase))
        || !string.IsNullOrEmpty(Data.UsernameForTag);

    public string? GetEmail() => Data.Email;

    public string? GetPassword() => Data.Password;

    public virtual int GetAvatarId() => Data.AvatarId2;

    public List<long> GetBlockedUsers() => Data.BlockedUsers;

    public void SetBlocked(long userId, bool isBlocked) =>
        UpdateData(data => data.BlockedUsers = [.. data.BlockedUsers.Except([userId]), .. isBlocked ? [userId] : (long[])[]]);

    public string? GetFirebaseToken() => Data.FirebaseToken;

    public bool HasFirebaseToken() => !string.IsNullOrEmpty(Data.FirebaseToken);

    public string? GetLocale() => Data.Locale;

    public bool IsOrganicInstall() => Data.IsOrganicInstall;

    public void Set(SessionUser user) => UpdateData(data => data.Set(user));

    public void SetAccount(SessionUser user) => UpdateData(data => data.SetAccount(user));

    public void SetCredentials(long userId, string? username, string? email, string? password) =>
        UpdateData(data => data.SetCredentials(userId, username, email, password));

    public void SetUsernames(SessionUser user) => UpdateData(data =>
        (data.Username, data.UsernameForTag, data.UsernameDigitTag) = (user.username, user.userNameForTag, user.userNameDigitTag));

    public virtual void SetAvatarId(int avatarId) => UpdateData(data => data.AvatarId2 = avatarId);

    public void SetTokens(string? deviceToken, string? firebaseToken) =>
        UpdateData(data => (data.DeviceToken, data.FirebaseToken) = (deviceToken, firebaseToken));

    public void SetFirebaseToken(string? token) => UpdateData(data => data.FirebaseToken = token);

    public void ClearFirebaseToken() => SetFirebaseToken(null);

    /// <summary>Stores the player's language and country. Returns false if no player is stored.</summary>
    public bool SetLocale(string locale)
    {
        if (!IsSet())
        {
            return false;
        }
        UpdateData(data => data.Locale = locale);
        return true;
    }
}

public sealed class CorePlayerPersistedData() : CorePlayerPersistedData<CorePlayerData>("corePlayer");
