using Newtonsoft.Json;
using Worbix.Wire;

namespace SkylanceApi;

/// <summary>What the device keeps about a player's account.</summary>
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

    /// <summary>Already hashed, as it travels.</summary>
    public string? Password { get; set; }

    public string? Session { get; set; }
    public string? DeviceId { get; set; }
    public string? Sex { get; set; }
    public string? Locale { get; set; }
    public string? DeviceToken { get; set; }
    public string? FirebaseToken { get; set; }

    /// <summary>The advertising network the player came from.</summary>
    public string? AdNetworkKey { get; set; }

    public List<int> ApplicationIds { get; set; } = [];
    public List<long> BlockedUsers { get; set; } = [];
    public bool Payer { get; set; }
    public string? PublicClientReadState { get; set; }
    public string? PublicClientReadWriteState { get; set; }

    [JsonIgnore]
    public bool IsOrganicInstall => string.IsNullOrEmpty(AdNetworkKey);

    /// <summary>Takes over what everybody may know of a player.</summary>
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

    /// <summary>Takes over the player's own record from an answer. An answer without a password leaves the known one.</summary>
    public virtual void Set(SessionUser user)
    {
        Set((User)user);
        Email = user.email;
        Password = OrKnown(user.password, Password);
        Session = user.session;
        DeviceId = user.deviceId;
        Sex = user.sex;
        Locale = user.locale;
        AdNetworkKey = user.adNetworkKey;
        BlockedUsers = user.blockedUsers ?? [];
        Payer = user.payer;
    }

    /// <summary>Takes over what is given, and leaves the rest.</summary>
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
