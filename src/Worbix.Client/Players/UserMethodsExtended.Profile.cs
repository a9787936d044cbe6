/*
 * Answers questions about the player's test groups, items and levels from the data on the device,
 * and sends account changes and player lookups to the server. Level checks combine the stored
 * level and experience with the level configurations in Backend.Features. Account changes store
 * the server's answer in the same persisted data that the checks read. Blocking goes through the
 * base class, which also keeps the local list of blocked players.
 */
using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>The player's profile, inventory and levels, and their blocked players.</summary>
public sealed partial class UserMethodsExtended
{
    // ---- test groups and inventory

    public bool InABTest(string name, string testGroup) => AbTestData.ContainsTest(name, testGroup);

    public bool InTeamPlayABTest() => InABTest("teamPlayEnabled:0", "1");

    public bool HasInventory(string inventoryName) => InventoryData.GetItems().Exists(item => item.Name == inventoryName);

    public bool HasInventory(GameFeature feature)
    {
        // An unknown definition means that the feature has no configured item name, so the
        // feature's own enum name is looked up instead.
        var definition = Backend.Features.GetFeatureDefinitionForFeature(feature);
        return HasInventory(definition.feature == GameFeature.Unknown ? $"{feature}" : definition.name);
    }

    // ---- levels

    public GameLevelConfiguration GetCurrentLevel() => GetSpecificLevel(CorePlayerData.GetUserLevel());

    public GameLevelConfiguration GetNextLevel() => GetSpecificLevel(CorePlayerData.GetUserLevel() + 1);

    public GameLevelConfiguration GetSpecificLevel(int level) => Backend.Features.GetLevelConfiguration(level);

    /// <summary>
    /// The limit belongs to the stored level, so it changes as soon as AddExperienceLocally raises
    /// that level.
    /// </summary>
    public int GetCurrentLevelUpExperience() => GetCurrentLevel().maximumExperience;

    /// <summary>Returns the experience that the player really gets. This can be less, because a player's experience has an upper limit.</summary>
    public int AdjustDeltaExperience(int experienceGained) =>
        Math.Min(experienceGained, Math.Max(0, Backend.Features.GetTopReachableExperience() - Experience));

    public bool WillLevelUp(int addedXp) => Experience + addedXp > GetCurrentLevelUpExperience();

    /// <summary>
    /// AddExperienceLocally asks this after adding the experience. Reaching the limit exactly is
    /// enough: 100 points with a maximum of 100 give true.
    /// </summary>
    public bool ShouldLevelUp() => Experience >= GetCurrentLevelUpExperience();

    // ---- the account

    public bool HasLocalCredentials() =>
        !string.IsNullOrEmpty(CorePlayerData.GetUsername()) && !string.IsNullOrEmpty(CorePlayerData.GetPassword());

    /// <summary>Creates an account for logins through the social network, with a password that nobody knows. Doesn't log in the player.</summary>
    public async Task<SessionUser> RegisterUsernameToFacebook(string username, string facebookUserId, string facebookAccessToken)
    {
        // AwaitLogin ends any login that is still waiting. If another login or a logout comes
        // before the answer, this throws OperationCanceledException and nothing is stored.
        var player = await AwaitLogin(Requests.Register(
            new SessionUser
            {
                username = username,
                password = Encryption.ByteArrayToHexString(Encryption.SecuredRandom(20)),
                facebookId = facebookUserId,
                facebookAccessToken = facebookAccessToken,
            },
            Services.Utils.GetAdvertisingId(),
            acceptedTermsOfService: true));
        player.facebookAccessToken = facebookAccessToken;
        // Stores the player without calling Enter, so OnLoginSuccess isn't raised and another
        // player's data isn't wiped first.
        OnSessionUserReceived(player);
        return player;
    }

    /// <summary>Changes the account. Unlike <see cref="UserMethods.RequestUpdateUser"/>, this fails if the server can't be reached.</summary>
    public async Task<CorePlayerData> UpdateUser(Dictionary<string, object?> parametersToUpdate)
    {
        // Stores only the account part of the answer, so newer progress, team and inventory on the
        // device survive.
        TakeAccount(await Requests.UpdateUserOnce(GetUserId(), parametersToUpdate));
        return CorePlayerData.GetOrCreateNew();
    }

    public Task<CorePlayerData> UpdateUserName(string userName) => UpdateUser(new() { ["username"] = userName.Trim() });

    // ---- other players

    public List<long> GetBlockedUserIds() => CorePlayerData.GetBlockedUsers();

    public Task<UserList> GetBlockedUsers() => RequestReadUsers(GetBlockedUserIds().ConvertAll(static id => $"{id}"));

    /// <summary>
    /// The local list changes before the server answers, and is restored only if the server refuses
    /// with a message.
    /// </summary>
    public Task BlockUser(long userId) => BlockUserRequest(userId);

    public Task UnblockUser(long userId) => UnblockUserRequest(userId);

    public Task<WorbixUserList> GetFacebookUsersById(IList<string> facebookIds) => GetFacebookUsersById(facebookIds, language: -1);

    public Task<WorbixUserList> GetFacebookUsersById(IList<string> facebookIds, int language) =>
        RequestWorbixFacebookUsersById(facebookIds, language);

    public Task<WorbixUserList> RequestWorbixFacebookUsersById(IList<string> facebookIds, int gameLanguage) =>
        Requests.ReadWorbixUsersByFacebookIds([.. facebookIds], gameLanguage);
}
