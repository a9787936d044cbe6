namespace Worbix.Client;

/// <summary>
/// Logs the player in: with what the device remembers, else by asking the server whose device this is. Updates the player's own records from the
/// server's answers.
/// </summary>
public partial class UserMethods : SkylanceMethods<UserRequests>, IUserMethods
{
    protected const string Tag = "UserMethods";

    private Action? _onRegistrationRequired;
    private int _logins;

    /// <summary>A login begins. Earlier logins that are still on their way no longer count.</summary>
    public event Action? OnLoginBegins;

    public event Action<LoginResult>? OnLoginSuccess;

    public event Action<Exception>? OnLoginError;

    public event Action? OnLoggedOut;

    /// <summary>A player logs in while the device still holds another player's data. Raised before the new player's data is stored.</summary>
    public event Action? OnOtherPlayer;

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

    /// <summary>Whether the accounts of a device come with their user states.</summary>
    public bool IncludeUserStateLookup { get; init; }

    public CoreSessionPlayerPersistedData CorePlayerData => CoreSessionPlayerPersistedData.Instance;

    public InventoryPersistedData InventoryData => InventoryPersistedData.Instance;

    public FacebookPersistedData FacebookData { get; } = new();

    public ABTestPersistedData AbTestData { get; } = new();

    public SegmentationPersistedData SegmentationData { get; } = new();

    public bool HasLocalUserData => GetUserId() != 0;

    public long GetUserId() => CorePlayerData.GetUserId();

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
        login.LogFailure();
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

    /// <summary>
    /// Logs in with an account. If the server refuses the name and password, the device forgets them, and asks the server which account it belongs
    /// to. Only if there is none must the player register.
    /// </summary>
    public Task<CorePlayerData> RequestLogin(SessionUser sessionUser) => Login(sessionUser, IdentifyUser);

    /// <summary>Asks the server whose device this is, and logs that player in.</summary>
    public Task IdentifyUser() =>
        IdentificationMethod == IdentificationMethod.Legacy ? RequestDeviceLogin() : RequestIdentifyUser();

    /// <summary>Where the device has several accounts, the player chooses.</summary>
    public Task RequestIdentifyUser() => LoginOneOf(FindAccounts());

    /// <summary>Logs in with the account that was last used on the device.</summary>
    public Task RequestDeviceLogin()
    {
        return LoginOneOf(Find());

        async Task<List<SessionUserAndWallet>> Find() =>
            [new() { user = await Requests.DeviceLogin(Services.Utils.GetDeviceId(), Services.Utils.GetAdvertisingId()) }];
    }

    public virtual Task<SessionUser> ReadUserWithAccountToken(string accountToken) => Requests.ReadUserWithAccountToken(accountToken);

    /// <summary>The device has the changes already, so the answer isn't stored.</summary>
    public virtual async Task<CorePlayerData> RequestUpdateUser(Dictionary<string, object?> parametersToUpdate)
    {
        await Requests.UpdateUser(GetUserId(), parametersToUpdate);
        return CorePlayerData.GetOrCreateNew();
    }

    public virtual Task BlockUserRequest(long userId) => SetBlocked(userId, isBlocked: true, Requests.BlockUser(userId));

    public virtual Task UnblockUserRequest(long userId) => SetBlocked(userId, isBlocked: false, Requests.UnblockUser(userId));

    /// <summary>On this device the change counts at once. It is undone if the server refuses.</summary>
    private async Task SetBlocked(long userId, bool isBlocked, Task<SessionUser> request)
    {
        CorePlayerData.SetBlocked(userId, isBlocked);
        try
        {
            TakeAccount(await request);
        }
        catch (SkylanceRequestException refusal) when (refusal.ServerMessage is not null)
        {
            CorePlayerData.SetBlocked(userId, !isBlocked);
            throw;
        }
    }

    public Task<UserList> RequestReadUsers(List<string> userIds) => Requests.ReadUsers(userIds);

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

    /// <summary>Stores the record of a player who has just logged in or registered.</summary>
    public virtual void OnSessionUserReceived(SessionUser user) => UpdateLocalPlayerData(user);

    public void UpdateLocalPlayerData(SessionUser user)
    {
        CorePlayerData.Set(user);
        InventoryData.Set(user.inventory);
        AbTestData.Set(user.abTests);
        SegmentationData.Set(user.tessaryTags);
        FacebookData.Set(user);
    }

    /// <summary>
    /// Stores the account from an answer to a change of the account, but nothing else of the answer. The team, progress and inventory in the answer
    /// may be older than what the player has done since.
    /// </summary>
    protected void TakeAccount(SessionUser user)
    {
        CorePlayerData.SetAccount(user);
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

    /// <summary>Begins a login. Earlier logins that are still on their way no longer count.</summary>
    public void BeginLogin()
    {
        _logins++;
        OnLoginBegins?.Invoke();
    }

    /// <summary>
    /// Awaits the answer to a login that has just been sent. Fails if the player has begun another login since, or has logged out.
    /// </summary>
    protected async Task<SessionUser> AwaitLogin(Task<SessionUser> login)
    {
        BeginLogin();
        var number = _logins;
        await Task.WhenAny(login);
        return number == _logins ? await login : throw new OperationCanceledException("The player has gone elsewhere since.");
    }

    /// <summary>The server has let this player in.</summary>
    protected void Enter(SessionUser player, LoginType type)
    {
        if (Services.QueueExecutor.UserId is not 0 and var last && last != player.userId)
        {
            OnOtherPlayer?.Invoke();
        }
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
                whenRefused().LogFailure();
            }
            throw;
        }
        Enter(player, LoginType.Tessary);
        return CorePlayerData.GetOrCreateNew();
    }

    private async Task LoginOneOf(Task<List<SessionUserAndWallet>> request)
    {
        var number = _logins;
        List<SessionUserAndWallet> accounts = [];
        try
        {
            accounts = await request;
        }
        catch (SkylanceRequestException exception)
        {
            Services.Utils.Log(Tag, $"Identify user error: {exception.Message}");
        }
        if (number != _logins)
        {
            // The player has begun another login since.
            return;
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
