using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>A player as screens show them: the one at this machine, or any other.</summary>
public interface IWxUser
{
    /// <summary>A player from a server's answer. For the player at this machine, the device's own data is used, because it is newer.</summary>
    static IWxUser Of(WorbixUser user) =>
        user.userId == CoreSessionPlayerPersistedData.Instance.GetUserId() ? WxCoreUserWrapper.Default : new WxUserWrapper(user);

    long GetUserId();

    string GetUserNameStripped();

    int GetLevel();

    string? GetTeamName();

    bool IsOnATeam();

    int GetTeamIcon();

    int GetTeamDivision();

    /// <summary>The player wants to be shown with the picture of the social network.</summary>
    bool UseFacebookImage();

    string? GetFacebookId();

    /// <summary>The product of the badge the player wears, if any.</summary>
    string? GetBadgeId();

    int GetAvatarId();

    IEnumerable<InventoryItemData> GetInventory();

    void AddItemToInventory(Item item);
}

/// <summary>The player at this machine.</summary>
public sealed class WxCoreUserWrapper : IWxUser
{
    public static readonly WxCoreUserWrapper Default = new();

    private static CoreSessionPlayerPersistedData Player => CoreSessionPlayerPersistedData.Instance;

    private static FacebookPersistedData Facebook => Backend.Player.FacebookData;

    public long GetUserId() => Player.GetUserId();

    public string GetUserNameStripped() => Player.GetUserNameStripped() ?? "";

    public int GetLevel() => Player.GetUserLevel();

    public string? GetTeamName() => Player.GetTeamName();

    public bool IsOnATeam() => Player.IsOnATeam();

    public int GetTeamIcon() => Player.GetTeamIcon();

    public int GetTeamDivision() => Player.GetTeamDivision();

    public bool UseFacebookImage() => Facebook.IsUsingImage();

    public string? GetFacebookId() => Facebook.GetId();

    public string? GetBadgeId() => PublicUserStatePersistedData.Instance.GetBadgeProductId();

    public int GetAvatarId() => Player.GetAvatarId();

    public IEnumerable<InventoryItemData> GetInventory() => Backend.Player.InventoryData.GetItems();

    public void AddItemToInventory(Item item) => Backend.Player.InventoryData.AddOne(item);
}

/// <summary>A player from a server's answer.</summary>
public sealed class WxUserWrapper(WorbixUser user) : IWxUser
{
    public long GetUserId() => user.userId;

    public string GetUserNameStripped() => user.usernameStripped ?? "";

    public int GetLevel() => user.GetLevel();

    public string? GetTeamName() => user.teamDetails?.name;

    public bool IsOnATeam() => user.teamDetails is not null;

    public int GetTeamIcon() => user.teamDetails?.icon ?? -1;

    public int GetTeamDivision() => user.teamDetails?.division ?? -1;

    public bool UseFacebookImage() => user.useFacebookImage;

    public string? GetFacebookId() => user.facebookId;

    public string? GetBadgeId() => user.GetPublicClientReadWriteState<PublicUserState>().BadgeProductId;

    public int GetAvatarId() => user.avatarId;

    public IEnumerable<InventoryItemData> GetInventory() =>
        user.inventory?.Select(item => new InventoryItemData { Name = item.name, Quantity = item.count }) ?? [];

    /// <summary>This lasts only until the server sends the player's data again.</summary>
    public void AddItemToInventory(Item item) => (user.inventory ??= []).Add(item);
}
