using Worbix.Wire.Games;

namespace Worbix.Client;

public sealed partial class UserRequests(QueueExecutor queueExecutor, Utils utils) : SkylanceRequests(queueExecutor, utils)
{
    /// <summary>Requests the account that was last made on this device.</summary>
    public Task<SessionUser> DeviceLogin(string? deviceId, string? advertisingId) =>
        SendOnce(new RequestDeviceLogin { user = new SessionUser { deviceId = deviceId }, advertisingId = advertisingId });

    /// <summary>Requests the accounts of this device, and those that are connected with the account in the social network.</summary>
    public async Task<List<SessionUserAndWallet>> IdentifyUser(
        string? deviceId, string? advertisingId, string? facebookId, string? facebookBusinessToken,
        List<SkylanceConfig.CurrencyId> currencyIds, bool includeUserStates) =>
        (await SendOnce(new RequestIdentify
        {
            deviceId = deviceId,
            advertisingId = advertisingId,
            facebookId = facebookId,
            facebookBusinessToken = facebookBusinessToken,
            walletCurrencies = currencyIds.ToIntList(),
            includeUserStates = includeUserStates,
        })).users ?? [];

    public Task<SessionUser> Login(SessionUser user, string? advertisingId) =>
        SendOnce(new RequestLogin { user = user, advertisingId = advertisingId, keepsData = QueueExecutor.HasKept<CancelDataRemovalRequest>() });

    public Task<SessionUser> LoginFacebook(SessionUser user, string? advertisingId) =>
        SendOnce(new RequestFacebookLogin { user = user, advertisingId = advertisingId });

    public Task<SessionUser> Register(SessionUser user, string? advertisingId, bool acceptedTermsOfService) =>
        SendOnce(new RequestRegister { user = user, advertisingId = advertisingId, acceptedTerms = acceptedTermsOfService });

    public Task<SessionUser> ReadOwnUser() => Send(new RequestReadOwnUser());

    /// <summary>Changes only the account values in <paramref name="userDict"/>. Adds the user's id to <paramref name="userDict"/>.</summary>
    public Task<SessionUser> UpdateUser(long userId, Dictionary<string, object?> userDict)
    {
        userDict["userId"] = userId;
        return Send(new RequestUpdateUserDict { user = userDict });
    }

    /// <summary>Does the same as <see cref="UpdateUser"/>, but fails immediately if the server can't be reached.</summary>
    public Task<SessionUser> UpdateUserOnce(long userId, Dictionary<string, object?> userDict) =>
        SendOnce(new RequestUpdateUserDict { user = new Dictionary<string, object?>(userDict) { ["userId"] = userId } });

    /// <param name="user">Needs only the e-mail address of the account whose password was forgotten.</param>
    public Task<SessionUser> ResetPassword(SessionUser user)
    {
        user.deviceId = Utils.GetDeviceId();
        return SendOnce(new RequestResetPassword { user = user });
    }

    public Task<SessionUser> RegisterPushId(string? deviceToken, string firebaseToken) =>
        Send(new RequestRegisterPushId
        {
            user = new SessionUser { deviceId = Utils.GetDeviceId(), deviceToken = deviceToken, firebaseToken = firebaseToken },
        });

    public Task<SessionUser> UnregisterPushId(string firebaseToken) =>
        Send(new RequestUnregisterPushId { user = new SessionUser { deviceId = Utils.GetDeviceId(), firebaseToken = firebaseToken } });

    public Task<UserList> ReadUsers(List<string> userIds) => Send(new RequestReadUsers { userIds = userIds });

    /// <summary>Requests players by their ids in the social network, with their rankings.</summary>
    /// <param name="gameLanguage">The board language of the rankings. -1 means any language.</param>
    public Task<WorbixUserList> ReadWorbixUsersByFacebookIds(List<string> facebookIds, int gameLanguage) =>
        Send(new RequestWorbixFacebookUsersById { facebookIds = facebookIds, gameLanguage = gameLanguage });

    public Task<SessionUser> BlockUser(long userId) => Send(new RequestBlockUser { user = new User { userId = userId } });

    public Task<SessionUser> UnblockUser(long userId) => Send(new RequestUnblockUser { user = new User { userId = userId } });

    public Task<SessionUser> ReadUserWithAccountToken(string token) => Send(new RequestReadUserWithAccountToken(token));

    public Task<UserStateResponse> ReadUserState(string userStateType) => Send(new RequestReadUserState2(userStateType, null));

    /// <param name="known">
    /// The server's state on which the new data is based. If the server's state has changed since then, the server refuses the new data. If this is
    /// null, the server doesn't check.
    /// </param>
    public Task<UserStateResponse> WriteUserState<T>(string userStateType, T dataToWrite, string? known = null) =>
        Send(new RequestWriteUserState2(userStateType, dataToWrite) { replaces = RequestWriteUserState2.GetFingerprint(known) });
}
