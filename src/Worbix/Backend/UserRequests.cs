using Worbix.GameServer;
using Worbix.Wire;

namespace SkylanceApi;

public sealed class UserRequests(QueueExecutor queueExecutor, Utils utils) : SkylanceRequests(queueExecutor, utils)
{
    public Task<SessionUser> AutoRegister(string? deviceId, bool acceptedTermsOfService, bool applicationSpecific) =>
        Send(new RequestAutoRegister
        {
            user = new SessionUser { deviceId = deviceId },
            acceptedTerms = acceptedTermsOfService,
            applicationSpecific = applicationSpecific,
        });

    /// <summary>The accounts that this device, or the account in the social network, belongs to.</summary>
    public async Task<List<SessionUserAndWallet>> IdentifyUser(
        string? facebookId, string? facebookBusinessToken, IEnumerable<SkylanceConfig.CurrencyId> currencyIds, bool includeUserStates) =>
        (await Send(new RequestIdentify
        {
            deviceId = Utils.GetDeviceId(),
            advertisingId = Utils.GetAdvertisingId(),
            facebookId = facebookId,
            facebookBusinessToken = facebookBusinessToken,
            walletCurrencies = [.. currencyIds.Select(id => (int)id)],
            includeUserStates = includeUserStates,
        })).users ?? [];

    public Task<SessionUser> Login(SessionUser user) => Send(new RequestLogin { user = user, advertisingId = Utils.GetAdvertisingId() });

    public Task<SessionUser> LoginFacebook(SessionUser user) =>
        Send(new RequestFacebookLogin { user = user, advertisingId = Utils.GetAdvertisingId() });

    public Task<SessionUser> Register(SessionUser user, bool acceptedTermsOfService) =>
        Send(new RequestRegister { user = user, advertisingId = Utils.GetAdvertisingId(), acceptedTerms = acceptedTermsOfService });

    /// <summary>Changes only what the map names.</summary>
    public Task<SessionUser> UpdateUser(long userId, Dictionary<string, object?> userDict) =>
        Send(new RequestUpdateUserDict { user = new Dictionary<string, object?>(userDict) { ["userId"] = userId } });

    public Task<SessionUser> UpdateUsername(string username, long userId) =>
        Send(new RequestUpdateUsername
        {
            user = new SessionUser { deviceId = Utils.GetDeviceId(), userNameForTag = username, userId = userId },
        });

    public Task<SessionUser> ResetPassword(string email) =>
        Send(new RequestResetPassword { user = new SessionUser { email = email, deviceId = Utils.GetDeviceId() } });

    public Task<SessionUser> RegisterPushId(string? deviceToken, string firebaseToken) =>
        Send(new RequestRegisterPushId
        {
            user = new SessionUser { deviceId = Utils.GetDeviceId(), deviceToken = deviceToken, firebaseToken = firebaseToken },
        });

    public Task<SessionUser> UnregisterPushId(string firebaseToken) =>
        Send(new RequestUnregisterPushId { user = new SessionUser { deviceId = Utils.GetDeviceId(), firebaseToken = firebaseToken } });

    public Task<UserList> ReadUsers(List<string> userIds) => Send(new RequestReadUsers { userIds = userIds });

    public Task<UserList> ReadUsersByFacebookIds(List<string> facebookIds) =>
        Send(new RequestFacebookUsersByIdWithoutStats { facebookIds = facebookIds });

    public Task<SessionUser> BlockUser(long userId) => Send(new RequestBlockUser { user = new User { userId = userId } });

    public Task<SessionUser> UnblockUser(long userId) => Send(new RequestUnblockUser { user = new User { userId = userId } });

    public Task<Response> ReportUser(string description, long reportedUserId, ReportContext reportContext) =>
        Send(new ReportUserRequest { description = description, reportedUserId = reportedUserId, reportContext = [reportContext] });

    public Task<AccountTokenResponse> GenerateAccountToken() => Send(new RequestGenerateAccountToken());

    public Task<SessionUser> ReadUserWithAccountToken(string token) => Send(new RequestReadUserWithAccountToken(token));

    public Task<Response> RecoverUserWithEmailAndAccountToken(string email) =>
        Send(new RequestUserRecoveryWithEmailAndAccountToken { user = new SessionUser { email = email } });

    public Task<UserStateResponse> ReadUserState(string userStateType) => Send(new RequestReadUserState2(userStateType, null));

    public Task<UserStateResponse> WriteUserState<T>(string userStateType, T dataToWrite) =>
        Send(new RequestWriteUserState2(userStateType, dataToWrite));

    public Task<UserStateBatchResponse> ReadUserStateBatched(List<UserStateRequestElement> batchedRequestList) =>
        Send(new RequestReadUserStateBatched(batchedRequestList));

    public Task<UserStateBatchResponse> WriteUserStateBatched(List<UserStateRequestElement> batchedRequestList) =>
        Send(new RequestWriteUserStateBatched(batchedRequestList));
}
