using Worbix.Wire;

namespace Worbix.Client;

/// <summary>
/// Logs the player in: with what the device remembers, else by asking the server whose device this is. Keeps the player's own
/// records in step with the server's answers.
/// </summary>
public class UserMethods : SkylanceMethods<UserRequests>, IUserMethods
{
    protected const string Tag = "UserMethods";

    private Action? _onRegistrationRequired;
    private int _logins;

    public event Action<LoginResult>? OnLoginSuccess;

    public event Action<Exception>? OnLoginError;

    public event Action? OnLoggedOut;

    public event Action<CorePlayerData>? OnUsernameUpdated;

    public event Action<List<SessionUserAndWallet>>? OnUserSelectionRequired;

    public event Action OnRegistrationRequired
    {
        add
        {
            _onRegistrationRequired += value;
            if (RegistrationRequired)
            {
                TryRaiseOnRegistrationRequired();
            }
        }
        remove => _onRegistrationRequired -= value;
    }

    public IdentificationMethod IdentificationMethod { get; init; } = IdentificationMethod.Multi;

    /// <summary>The currencies whose balances come with the accounts of a device.</summary>
    public List<SkylanceConfig.CurrencyId> CurrencyIdsToLookup { get; init; } = [];

    public bool RegistrationRequired { get; set; }

    /// <summary>The accounts of a device come with what the server keeps for each.</summary>
    public bool IncludeUserStateLookup { get; init; }

    public CoreSessionPlayerPersistedData CorePlayerData => CoreSessionPlayerPersistedData.Instance;

    public CoreSessionPlayerPersistedData CoreUserData => CorePlayerData;

    public InventoryPersistedData InventoryData => InventoryPersistedData.Instance;

    public FacebookPersistedData FacebookData { get; } = new();

    public ABTestPersistedData AbTestData { get; } = new();

    public SegmentationPersistedData SegmentationData { get; } = new();

    public bool HasLocalUserData => GetUserId() != 0;

    public long GetUserId() => CorePlayerData.GetUserId();

    public bool HasFirebaseToken() => CorePlayerData.HasFirebaseToken();

    public string? GetFirebaseToken() => CorePlayerData.GetFirebaseToken();

    public virtual void LoginOrRegister()
    {
        var (username, password) = (CorePlayerData.GetUsername(), CorePlayerData.GetPassword());
        var login = string.IsNullOrEmpty(username) || string.IsNullOrEmpty(password)
            ? IdentifyUser()
            : RequestLogin(new SessionUser
            {
                username = username, password = password, email = CorePlayerData.GetEmail(), deviceId = Services.Utils.GetDeviceId(),
            });
        login.LogFailure(Tag);
    }

    public void TryRaiseOnRegistrationRequired()
    {
        if (_onRegistrationRequired is null)
        {
            return;
        }
        RegistrationRequired = false;
        _onRegistrationRequired();
    }

    public Task<CorePlayerData> RequestLogin(string username, string password) => RequestLogin(new SessionUser
    {
        username = username, password = Encryption.Encode(password), deviceId = Services.Utils.GetDeviceId(),
    });

    /// <summary>
    /// Logs in with an account. Refused credentials are forgotten, and the server is asked once whose device this is before
    /// registration is required.
    /// </summary>
    public Task<CorePlayerData> RequestLogin(SessionUser sessionUser) => Login(sessionUser, IdentifyUser);

    /// <summary>Asks the server whose device this is, and logs that player in.</summary>
    public Task IdentifyUser() =>
        IdentificationMethod == IdentificationMethod.Legacy ? RequestDeviceLogin() : RequestIdentifyUser();

    /// <summary>Where the device has several accounts, the player chooses.</summary>
    public Task RequestIdentifyUser() => LoginOneOf(FindAccounts());

    /// <summary>Takes the account that was last used on the device.</summary>
    public Task RequestDeviceLogin()
    {
        return LoginOneOf(Find());

        async Task<List<SessionUserAndWallet>> Find() =>
            [new() { user = await Requests.DeviceLogin(Services.Utils.GetDeviceId(), Services.Utils.GetAdvertisingId()) }];
    }

    /// <summary>Takes over the player whom the social network knows. It opens no session.</summary>
    public async Task<CorePlayerData> RequestLoginFacebook(string fbUserId, string tokenForBusiness, string fbName)
    {
        var user = new SessionUser
        {
            deviceId = Services.Utils.GetDeviceId(), facebookId = fbUserId, facebookTokenForBusiness = tokenForBusiness, facebookName = fbName,
        };
        UpdateLocalPlayerData(await Requests.LoginFacebook(user, Services.Utils.GetAdvertisingId()));
        return CorePlayerData.GetOrCreateNew();
    }

    /// <summary>Makes an account without any question to the player.</summary>
    public virtual async Task<CorePlayerData> RequestAutoRegister(bool acceptedTermsOfService)
    {
        var user = await Requests.AutoRegister(Services.Utils.GetDeviceId(), acceptedTermsOfService, applicationSpecific: false);
        OnSessionUserReceived(user);
        return await RequestLogin(user);
    }

    /// <summary>Makes a key by which the player can be found from another device.</summary>
    public virtual Task<AccountTokenResponse> GenerateAccountToken() => Requests.GenerateAccountToken();

    public virtual Task<SessionUser> ReadUserWithAccountToken(string accountToken) => Requests.ReadUserWithAccountToken(accountToken);

    /// <summary>Has an account token sent by mail.</summary>
    public virtual Task<Response> RecoverUserWithEmailAndAccountToken(string email) => Requests.RecoverUserWithEmailAndAccountToken(email);

    public virtual async Task<CorePlayerData> RequestUpdateUser(Dictionary<string, object?> parametersToUpdate)
    {
        UpdateLocalPlayerData(await Requests.UpdateUser(GetUserId(), parametersToUpdate));
        return CorePlayerData.GetOrCreateNew();
    }

    public virtual async Task<CorePlayerData> RequestUpdateUsername(string username)
    {
        CorePlayerData.SetUsernames(await Requests.UpdateUsername(username, GetUserId()));
        OnUsernameUpdated?.Invoke(CorePlayerData.GetOrCreateNew());
        return CorePlayerData.GetOrCreateNew();
    }

    public virtual Task<Response> ReportUserRequest(string description, long reportedUserId, ReportContext reportContext) =>
        Requests.ReportUser(description, reportedUserId, reportContext);

    public virtual async Task BlockUserRequest(long userId) => UpdateLocalPlayerData(await Requests.BlockUser(userId));

    public virtual async Task UnblockUserRequest(long userId) => UpdateLocalPlayerData(await Requests.UnblockUser(userId));

    public Task<UserList> RequestReadUsers(List<string> userIds) => Requests.ReadUsers(userIds);

    public virtual Task<UserList> RequestReadUsersByFacebookIds(List<string> facebookIds) => Requests.ReadUsersByFacebookIds(facebookIds);

    public Task RequestRegisterPushId(string firebaseToken) => RequestRegisterPushId(null, firebaseToken);

    /// <summary>Tells the server where push messages reach this device.</summary>
    public virtual async Task<SessionUser> RequestRegisterPushId(string? deviceToken, string firebaseToken)
    {
        var user = await Requests.RegisterPushId(deviceToken, firebaseToken);
        CorePlayerData.SetTokens(deviceToken, firebaseToken);
        return user;
    }

    public virtual async Task RequestUnregisterPushId(string firebaseToken)
    {
        await Requests.UnregisterPushId(firebaseToken);
        CorePlayerData.ClearFirebaseToken();
    }

    /// <param name="activityId">What the player is doing from now on; all later requests tell it.</param>
    /// <param name="sendRequest">Tell it at once.</param>
    public void RequestUpdatePlayerApplicationActivity(int activityId, bool sendRequest) =>
        Requests.UpdateApplicationActivity(activityId, sendRequest);

    public void RequestUpdatePlayerApplicationActivity(OnlineApplicationActivity activityId, bool sendRequest) =>
        Requests.UpdateApplicationActivity(activityId, sendRequest);

    /// <summary>Lets others find the player in a namespace, by how near their reference values are.</summary>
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

    public override Task OnWillLogout() =>
        GetFirebaseToken() is { Length: > 0 } token ? RequestUnregisterPushId(token) : Task.CompletedTask;

    public override void OnLogout(bool clearPersistence)
    {
        _logins++;
        if (clearPersistence)
        {
            WipeData();
        }
        OnLoggedOut?.Invoke();
    }

    /// <summary>The device forgets the player.</summary>
    public void WipeData()
    {
        CorePlayerData.ClearMemoryAndFile();
        InventoryData.ClearMemoryAndFile();
        FacebookData.ClearMemoryAndFile();
        AbTestData.ClearMemoryAndFile();
        SegmentationData.ClearMemoryAndFile();
    }

    /// <summary>Takes over a player who has just logged in or registered.</summary>
    public virtual void OnSessionUserReceived(SessionUser user) => UpdateLocalPlayerData(user);

    /// <summary>Takes over the player's own record from any answer that is one.</summary>
    public void UpdateLocalPlayerDataFromResponse(Response? response)
    {
        if (response is SessionUser user)
        {
            UpdateLocalPlayerData(user);
        }
    }

    public void UpdateLocalPlayerData(SessionUser user)
    {
        CorePlayerData.Set(user);
        InventoryData.Set(user.inventory);
        AbTestData.Set(user.abTests);
        SegmentationData.Set(user.tessaryTags);
        FacebookData.Set(user);
    }

    /// <summary>The accounts that this device, or the player's account in the social network, belongs to.</summary>
    protected Task<List<SessionUserAndWallet>> FindAccounts()
    {
        var network = FacebookData.Get();
        return Requests.IdentifyUser(
            Services.Utils.GetDeviceId(), Services.Utils.GetAdvertisingId(), network?.Id, network?.TokenForBusiness, CurrencyIdsToLookup,
            IncludeUserStateLookup);
    }

    /// <summary>
    /// Awaits the answer to a login that has just been sent. It comes too late for whoever has begun another one since, or has logged out.
    /// </summary>
    protected async Task<SessionUser> AwaitLogin(Task<SessionUser> login)
    {
        var number = ++_logins;
        await Task.WhenAny(login);
        return number == _logins ? await login : throw new OperationCanceledException("The player has gone elsewhere since.");
    }

    /// <summary>The server has let this player in.</summary>
    protected void Enter(SessionUser player, LoginType type)
    {
        if (HasLocalUserData && GetUserId() != player.userId)
        {
            WipeData();
        }
        OnSessionUserReceived(player);
        OnLoginSuccess?.Invoke(new LoginResult(player.userId, player.session!, type));
    }

    private async Task<CorePlayerData> Login(SessionUser user, Func<Task> whenRefused)
    {
        Services.Utils.Log(Tag, "Logging in player");
        CorePlayerData.SetCredentials(user.userId, user.username, user.email, user.password);
        SessionUser player;
        try
        {
            player = await AwaitLogin(Requests.Login(user, Services.Utils.GetAdvertisingId()));
        }
        catch (SkylanceRequestException exception)
        {
            OnLoginError?.Invoke(exception);
            if (exception.Error is ServerError { ServerMessage: ServerError.UNKOWN_USERNAME or ServerError.WRONG_PASSWORD })
            {
                UpdateLocalPlayerData(new SessionUser());
                whenRefused().LogFailure(Tag);
            }
            throw;
        }
        Enter(player, LoginType.Tessary);
        return CorePlayerData.GetOrCreateNew();
    }

    private async Task LoginOneOf(Task<List<SessionUserAndWallet>> request)
    {
        List<SessionUserAndWallet> accounts = [];
        try
        {
            accounts = await request;
        }
        catch (SkylanceRequestException exception)
        {
            Services.Utils.Log(Tag, $"Identify user error: {exception.Message}");
        }

        switch (accounts)
        {
            case []:
                RequireRegistration();
                break;
            case [{ user: { } user }]:
                UpdateLocalPlayerData(user);
                await Login(user, () =>
                {
                    RequireRegistration();
                    return Task.CompletedTask;
                });
                break;
            default:
                if (OnUserSelectionRequired is null)
                {
                    Services.Utils.LogError(
                        Tag, "You're attempting to use the new multi user identification without registering a 'OnUserSelectionRequired' action "
                        + "in UserMethods.'");
                }
                OnUserSelectionRequired?.Invoke(accounts);
                break;
        }
    }

    private void RequireRegistration()
    {
        RegistrationRequired = true;
        TryRaiseOnRegistrationRequired();
    }
}

public enum IdentificationMethod
{
    /// <summary>A device has one account.</summary>
    Legacy,

    /// <summary>A device can have several accounts, of which the player chooses.</summary>
    Multi,
}
