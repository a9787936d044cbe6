namespace Worbix.Services;

/// <summary>A player as screens show him, whether he sits at this machine or not.</summary>
public interface IWxUser
{
    long GetUserId();

    string GetUserNameStripped();

    int GetLevel();

    int GetAvatarId();
}

/// <summary>The player at this machine.</summary>
public sealed class WxCoreUserWrapper : IWxUser
{
    public static readonly WxCoreUserWrapper Default = new();

    private static CoreSessionPlayerPersistedData Player => CoreSessionPlayerPersistedData.Instance;

    public long GetUserId() => Player.GetUserId();

    public string GetUserNameStripped() => Player.GetUserNameStripped() ?? "";

    public int GetLevel() => Player.GetUserLevel();

    public int GetAvatarId() => Player.GetAvatarId();
}

/// <summary>Any player of whom the server told.</summary>
public sealed class WxUserWrapper(WorbixUser user) : IWxUser
{
    public long GetUserId() => user.userId;

    public string GetUserNameStripped() => (user.username ?? "").ReplaceLineEndings("");

    public int GetLevel() => user.GetLevel();

    public int GetAvatarId() => user.avatarId;
}
