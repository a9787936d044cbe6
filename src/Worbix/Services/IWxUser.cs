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

    private static WorbixSessionUser? Player => CoreSessionPlayerPersistedData.Instance.Player;

    public long GetUserId() => CoreSessionPlayerPersistedData.Instance.GetUserId();

    public string GetUserNameStripped() => (Player?.username ?? "").ReplaceLineEndings("");

    public int GetLevel() => Player?.GetLevel() ?? 0;

    public int GetAvatarId() => Player?.avatarId ?? 0;
}

/// <summary>Any player of whom the server told.</summary>
public sealed class WxUserWrapper(WorbixUser user) : IWxUser
{
    public long GetUserId() => user.userId;

    public string GetUserNameStripped() => (user.username ?? "").ReplaceLineEndings("");

    public int GetLevel() => user.GetLevel();

    public int GetAvatarId() => user.avatarId;
}
