namespace Worbix.Client;

/// <summary>Other ways to make, find and rank accounts.</summary>
public partial class UserMethods
{
    public event Action<CorePlayerData>? OnUsernameUpdated;

    public CoreSessionPlayerPersistedData CoreUserData => CorePlayerData;

    public bool HasFirebaseToken() => CorePlayerData.HasFirebaseToken();

    public Task<CorePlayerData> RequestLogin(string username, string password) => RequestLogin(new SessionUser
    {
        username = username, password = Encryption.Encode(password), deviceId = Services.Utils.GetDeviceId(),
    });

    /// <summary>Reads the player who has this account in the social network. Opens no session.</summary>
    public async Task<CorePlayerData> RequestLoginFacebook(string fbUserId, string tokenForBusiness, string fbName)
    {
        var user = new SessionUser
        {
            deviceId = Services.Utils.GetDeviceId(), facebookId = fbUserId, facebookTokenForBusiness = tokenForBusiness, facebookName = fbName,
        };
        UpdateLocalPlayerData(await Requests.LoginFacebook(user, Services.Utils.GetAdvertisingId()));
        return CorePlayerData.GetOrCreateNew();
    }

    /// <summary>Makes an account without asking the player for anything.</summary>
    public virtual async Task<CorePlayerData> RequestAutoRegister(bool acceptedTermsOfService)
    {
        var user = await Requests.AutoRegister(Services.Utils.GetDeviceId(), acceptedTermsOfService, applicationSpecific: false);
        OnSessionUserReceived(user);
        return await RequestLogin(user);
    }

    /// <summary>Makes a key by which the player can be found from another device.</summary>
    public virtual Task<AccountTokenResponse> GenerateAccountToken() => Requests.GenerateAccountToken();

    /// <summary>Has an account token sent by mail.</summary>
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

    /// <param name="activityId">What the player is doing from now on; all later requests contain it.</param>
    /// <param name="sendRequest">Whether to send a request for it at once.</param>
    public void RequestUpdatePlayerApplicationActivity(int activityId, bool sendRequest) =>
        Requests.UpdateApplicationActivity(activityId, sendRequest);

    public void RequestUpdatePlayerApplicationActivity(OnlineApplicationActivity activityId, bool sendRequest) =>
        Requests.UpdateApplicationActivity(activityId, sendRequest);

    /// <summary>Lets others find the player in a namespace. Players with similar reference values find each other first.</summary>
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

    /// <summary>Takes over the player's own record, if the answer is one.</summary>
    public void UpdateLocalPlayerDataFromResponse(Response? response)
    {
        if (response is SessionUser user)
        {
            UpdateLocalPlayerData(user);
        }
    }
}
