using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>The data of a player that screens show. This can be the logged-in player or any other player.</summary>
public interface IWxUser
{
    /// <summary>Returns a player from the server's answer. For the logged-in player, the data on the device is used, because it is newer.</summary>
    static IWxUser Of(WorbixUser user) =>
        user.userId == CoreSessionPlayerPersistedData.Instance.GetUserId() ? WxCoreUserWrapper.Default : new WxUserWrapper(user);

    long GetUserId();

    string GetUserNameStripped();

    /// <summary>True for the server's own players.</summary>
    bool IsBot();

    int GetLevel();

    string? GetTeamName();

    bool IsOnATeam();

    int GetTeamIcon();

    int GetTeamDivision();

    /// <summary>True if the player has chosen their picture from the social network.</summary>
    bool UseFacebookImage();

    string? GetFacebookId();

    /// <summary>The product id of the badge that the player wears, or null.</summary>
    string? GetBadgeId();

    int GetAvatarId();

    IEnumerable<InventoryItemData> GetInventory();

    void AddItemToInventory(Item item);
}

/// <summary>The logged-in player.</summary>
public sealed class WxCoreUserWrapper : IWxUser
{
    public static readonly WxCoreUserWrapper Default = new();

    private static CoreSessionPlayerPersistedData Player => CoreSessionPlayerPersistedData.Instance;

    private static FacebookPersistedData Facebook => Backend.Player.FacebookData;

    public long GetUserId() => Player.GetUserId();

    public string GetUserNameStripped() => Player.GetUserNameStripped() ?? "";

    public bool IsBot() => false;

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

/// <summary>A player from an answer of the server.</summary>
public sealed class WxUserWrapper(WorbixUser user) : IWxUser
{
    public long GetUserId() => user.userId;

    public string GetUserNameStripped() => user.usernameStripped ?? "";

    public bool IsBot() => user.isBot;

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

    /// <summary>Adds an item to the player's inventory, until the server sends the player's data again.</summary>
    public void AddItemToInventory(Item item) => (user.inventory ??= []).Add(item);
}
