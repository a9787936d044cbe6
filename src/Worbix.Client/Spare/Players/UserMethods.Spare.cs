namespace Worbix.Client;

/// <summary>More methods to create, find and rank accounts.</summary>
public partial class UserMethods
{
    public event Action<CorePlayerData>? OnUsernameUpdated;

    public CoreSessionPlayerPersistedData CoreUserData => CorePlayerData;

    public bool HasFirebaseToken() => CorePlayerData.HasFirebaseToken();

    public Task<CorePlayerData> RequestLogin(string username, string password) => RequestLogin(new SessionUser
    {
        username = username, password = Encryption.Encode(password), deviceId = Services.Utils.GetDeviceId(),
    });

    /// <summary>Requests the player who has this account in the social network. This doesn't log in the player.</summary>
    public async Task<CorePlayerData> RequestLoginFacebook(string fbUserId, string tokenForBusiness, string fbName)
    {
        var user = new SessionUser
        {
            deviceId = Services.Utils.GetDeviceId(), facebookId = fbUserId, facebookTokenForBusiness = tokenForBusiness, facebookName = fbName,
        };
        UpdateLocalPlayerData(await Requests.LoginFacebook(user, Services.Utils.GetAdvertisingId()));
        return CorePlayerData.GetOrCreateNew();
    }

    /// <summary>Creates an account without input from the player.</summary>
    public virtual async Task<CorePlayerData> RequestAutoRegister(bool acceptedTermsOfService)
    {
        var user = await Requests.AutoRegister(Services.Utils.GetDeviceId(), acceptedTermsOfService, applicationSpecific: false);
        OnSessionUserReceived(user);
        return await RequestLogin(user);
    }

    /// <summary>Creates a key with which another device can find the player's account.</summary>
    public virtual Task<AccountTokenResponse> GenerateAccountToken() => Requests.GenerateAccountToken();

    /// <summary>Requests an e-mail with the key of the player's account.</summary>
    public virtual Task<Response> RecoverUserWithEmailAndAccountToken(string email) => Requests.RecoverUserWithEmailAndAccountToken(email);

    public virtual async Task<CorePlayerData> RequestUpdateUsername(string username)
    {
        CorePlayerData.SetUsernames(await Requests.UpdateUsername(username, GetUserId()));
        OnUsernameUpdated?.Invoke(CorePlayerData.GetOrCreateNew());
        return CorePlayerData.GetOrCreateNew();
    }

    public virtual Task<Response> ReportUserRequest(string description, long reportedUserId, ReportContext reportContext) =>
        Requests.ReportUser(description, reportedUserId, reportContext);

    public virtual Task<UserList> RequestReadUsersByFacebookIds(List<string> facebookIds) => Requests.ReadUsersByFacebookIds(facebookIds);

    /// <param name="activityId">The player's new activity. All later requests contain it.</param>
    /// <param name="sendRequest">True to send the activity to the server at once.</param>
    public void RequestUpdatePlayerApplicationActivity(int activityId, bool sendRequest) =>
        Requests.UpdateApplicationActivity(activityId, sendRequest);

    public void RequestUpdatePlayerApplicationActivity(OnlineApplicationActivity activityId, bool sendRequest) =>
        Requests.UpdateApplicationActivity(activityId, sendRequest);

    /// <summary>Sets the player's activity, so that <see cref="RequestFindUsersOnline"/> can find the player.</summary>
    /// <param name="bucketNamespace">Only searches in this namespace can find the player.</param>
    /// <param name="referenceValue">A search first returns the players whose value is closest to the searched value.</param>
    public void RequestUpdatePlayerApplicationActivity(
        OnlineApplicationActivity activityId, string bucketNamespace, long referenceValue, bool sendRequest) =>
        Requests.UpdateApplicationActivity(activityId, bucketNamespace, referenceValue, sendRequest);

    public async Task<List<UserWithStatEntries>> RequestFindUsersOnline(
        string onlineNamespace, long referenceValue, List<OnlineUserStatisticsRequest> statisticsRequests, int desiredNumberOfUsers)
    {
        var answer = await Requests.FindOnlineUsers(
            onlineNamespace, referenceValue, statisticsRequests.ConvertAll(request => request.ToRequest()), desiredNumberOfUsers);
        return answer.users?.ConvertAll(found => new UserWithStatEntries(found)) ?? [];
    }

    public Task<RankingResponse> RequestUserRanking(RankingOwner rankingOwner, RankingTemplateName templateName, string rankingNamespace) =>
        Requests.ReadUserRanking(rankingOwner, templateName, rankingNamespace);

    public void UpdateLocalPlayerDataFromResponse(Response? response)
    {
        if (response is SessionUser user)
        {
            UpdateLocalPlayerData(user);
        }
    }
}
