namespace Worbix.Client;

/// <summary>
/// Logs in the player with the stored account. If there is none, asks the server for the accounts of this device. Also stores the player's data from
/// the server's answers.
/// </summary>
public partial class UserMethods : SkylanceMethods<UserRequests>, IUserMethods
{
    protected const string Tag = "UserMethods";

    private Action? _onRegistrationRequired;
    private int _logins;

    /// <summary>Raised when the player no longer waits for a login, or begins another one. The answers to earlier logins are then ignored.</summary>
    public event Action? OnLoginEnds;

    public event Action<LoginResult>? OnLoginSuccess;

    public event Action<Exception>? OnLoginError;

    public event Action? OnLoggedOut;

    /// <summary>Raised when a player logs in on a device with another player's data, before the new player's data is stored.</summary>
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

    /// <summary>When the server lists the accounts of this device, the list also contains the balances in these currencies.</summary>
    public List<SkylanceConfig.CurrencyId> CurrencyIdsToLookup { get; init; } = [];

    public bool RegistrationRequired { get; set; }

    /// <summary>True if the list of this device's accounts must also contain the players' user states.</summary>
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
    /// Logs in with an account. If the server refuses the name and password, they are deleted from the device, and the server is asked for the
    /// accounts of this device. If there is none, the player must register.
    /// </summary>
    public Task<CorePlayerData> RequestLogin(SessionUser sessionUser) => Login(sessionUser, IdentifyUser);

    /// <summary>Asks the server for the account of this device, and logs in with it.</summary>
    public Task IdentifyUser() =>
        IdentificationMethod == IdentificationMethod.Legacy ? RequestDeviceLogin() : RequestIdentifyUser();

    /// <summary>Asks the server for the accounts of this device. If there are several, the player chooses.</summary>
    public Task RequestIdentifyUser() => LoginOneOf(FindAccounts());

    /// <summary>Logs in with the account that was last made on the device.</summary>
    public Task RequestDeviceLogin()
    {
        return LoginOneOf(Find());

        async Task<List<SessionUserAndWallet>> Find() =>
            [new() { user = await Requests.DeviceLogin(Services.Utils.GetDeviceId(), Services.Utils.GetAdvertisingId()) }];
    }

    public virtual Task<SessionUser> ReadUserWithAccountToken(string accountToken) => Requests.ReadUserWithAccountToken(accountToken);

    /// <summary>Sends account changes to the server. The answer isn't stored, because the data on the device already contains the changes.</summary>
    public virtual async Task<CorePlayerData> RequestUpdateUser(Dictionary<string, object?> parametersToUpdate)
    {
        await Requests.UpdateUser(GetUserId(), parametersToUpdate);
        return CorePlayerData.GetOrCreateNew();
    }

    public virtual Task BlockUserRequest(long userId) => SetBlocked(userId, isBlocked: true, Requests.BlockUser(userId));

    public virtual Task UnblockUserRequest(long userId) => SetBlocked(userId, isBlocked: false, Requests.UnblockUser(userId));

    /// <summary>Changes the list of blocked players on the device at once. If the server refuses the change, it is undone.</summary>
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

    /// <summary>Sends the server this device's address for push messages.</summary>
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

    /// <summary>Deletes the player's data from the device.</summary>
    public void WipeData()
    {
        CorePlayerData.ClearMemoryAndFile();
        InventoryData.ClearMemoryAndFile();
        FacebookData.ClearMemoryAndFile();
        AbTestData.ClearMemoryAndFile();
        SegmentationData.ClearMemoryAndFile();
    }

    /// <summary>Stores the data of a player who has just logged in or registered.</summary>
    public virtual void OnSessionUserReceived(SessionUser user) => UpdateLocalPlayerData(user);

    public void UpdateLocalPlayerData(SessionUser user)
    {
        CorePlayerData.Set(user);
        InventoryData.Set(user.inventory);
        AbTestData.Set(user.abTests);
        SegmentationData.Set(user.tessaryTags);
        FacebookData.Set(user);
    }

    /// <summary>Stores only the account data from the server's answer. The team, progress and inventory in the answer may be out of date.</summary>
    protected void TakeAccount(SessionUser user)
    {
        CorePlayerData.SetAccount(user);
        FacebookData.Set(user);
    }

    /// <summary>Requests the accounts of this device, and those that are connected with the player's account in the social network.</summary>
    protected Task<List<SessionUserAndWallet>> FindAccounts()
    {
        var network = FacebookData.Get();
        return Requests.IdentifyUser(
            Services.Utils.GetDeviceId(), Services.Utils.GetAdvertisingId(), network?.Id, network?.TokenForBusiness, CurrencyIdsToLookup,
            IncludeUserStateLookup);
    }

    /// <summary>Ends a login that still waits for its answer. The answer is then ignored.</summary>
    public void EndLogin()
    {
        _logins++;
        OnLoginEnds?.Invoke();
    }

    /// <summary>Waits for the answer to a login request. Fails if the login has ended before the answer arrives.</summary>
    protected async Task<SessionUser> AwaitLogin(Task<SessionUser> login)
    {
        EndLogin();
        var number = _logins;
        await Task.WhenAny(login);
        return number == _logins ? await login : throw new OperationCanceledException("The player has gone elsewhere since.");
    }

    /// <summary>Completes a login after the server has accepted it.</summary>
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
            // The player has started another login since the request was sent.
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
    /// <summary>Logs in with the account that was last made on the device.</summary>
    Legacy,

    /// <summary>If the device has several accounts, the player chooses one of them.</summary>
    Multi,
}
