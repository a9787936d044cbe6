using Worbix.Services;
using Worbix.Wire;

namespace SkylanceApi;

/// <summary>
/// Logs the player in: with what the device remembers, else by asking the server whose device this is. Keeps the player's own
/// records in step with the server's answers.
/// </summary>
public class UserMethods : SkylanceMethods<UserRequests>
{
    protected const string Tag = "UserMethods";

    private Action? _onRegistrationRequired;

    /// <summary>Raised when the local records are up to date.</summary>
    public event Action<LoginResult>? OnLoginSuccess;

    public event Action<Exception>? OnLoginError;

    public event Action? OnLoggedOut;

    public event Action<CorePlayerData>? OnUsernameUpdated;

    /// <summary>The device belongs to several accounts; a listener logs in with the chosen one.</summary>
    public event Action<List<SessionUserAndWallet>>? OnUserSelectionRequired;

    /// <summary>Nobody is known. A listener that comes late is told at once.</summary>
    public event Action OnRegistrationRequired
    {
        add
        {
            _onRegistrationRequired += value;
            if (RegistrationRequired)
                RequireRegistration();
        }
        remove => _onRegistrationRequired -= value;
    }

    /// <summary>Registration is needed, and nobody has heard it yet.</summary>
    public bool RegistrationRequired { get; private set; }

    public CoreSessionPlayerPersistedData CorePlayerData => CoreSessionPlayerPersistedData.Instance;

    public InventoryPersistedData InventoryData { get; } = new();

    public FacebookPersistedData FacebookData { get; } = new();

    public ABTestPersistedData AbTestData { get; } = new();

    public SegmentationPersistedData SegmentationData { get; } = new();

    public bool HasLocalUserData => GetUserId() != 0;

    public long GetUserId() => CorePlayerData.GetUserId();

    /// <summary>What the program's start does about the login.</summary>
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

    public Task<CorePlayerData> RequestLogin(string username, string password) => RequestLogin(new SessionUser
    {
        username = username, password = Encryption.Encode(password), deviceId = Services.Utils.GetDeviceId(),
    });

    /// <summary>
    /// Logs in with an account. Refused credentials are forgotten, and the server is asked once whose device this is before
    /// registration is required.
    /// </summary>
    public Task<CorePlayerData> RequestLogin(SessionUser sessionUser) => Login(sessionUser, IdentifyUser);

    /// <summary>Makes an account without any question to the player.</summary>
    public virtual async Task<CorePlayerData> RequestAutoRegister(bool acceptedTermsOfService)
    {
        var user = await Requests.AutoRegister(Services.Utils.GetDeviceId(), acceptedTermsOfService, applicationSpecific: false);
        UpdateLocalPlayerData(user);
        return await RequestLogin(user);
    }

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

    public virtual async Task BlockUserRequest(long userId) => UpdateLocalPlayerData(await Requests.BlockUser(userId));

    public virtual async Task UnblockUserRequest(long userId) => UpdateLocalPlayerData(await Requests.UnblockUser(userId));

    public virtual async Task RequestRegisterPushId(string firebaseToken)
    {
        await Requests.RegisterPushId(null, firebaseToken);
        CorePlayerData.SetFirebaseToken(firebaseToken);
    }

    public virtual async Task RequestUnregisterPushId(string firebaseToken)
    {
        await Requests.UnregisterPushId(firebaseToken);
        CorePlayerData.ClearFirebaseToken();
    }

    public override Task OnWillLogout() =>
        CorePlayerData.GetFirebaseToken() is { Length: > 0 } token ? RequestUnregisterPushId(token) : Task.CompletedTask;

    public override void OnLogout(bool clearPersistence)
    {
        if (clearPersistence)
        {
            CorePlayerData.ClearMemoryAndFile();
            InventoryData.ClearMemoryAndFile();
            AbTestData.ClearMemoryAndFile();
            SegmentationData.ClearMemoryAndFile();
            FacebookData.ClearMemoryAndFile();
        }
        OnLoggedOut?.Invoke();
    }

    /// <summary>Takes over the player's own record from any answer that holds it.</summary>
    protected virtual void UpdateLocalPlayerData(SessionUser user)
    {
        CorePlayerData.Set(user);
        InventoryData.Set(user.inventory);
        AbTestData.Set(user.abTests);
        SegmentationData.Set(user.tessaryTags);
        FacebookData.Set(user);
    }

    private async Task<CorePlayerData> Login(SessionUser user, Func<Task> whenRefused)
    {
        Services.Utils.Log(Tag, "Logging in player");
        CorePlayerData.SetCredentials(user.userId, user.username, user.email, user.password);
        SessionUser player;
        try
        {
            player = await Requests.Login(user);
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
        UpdateLocalPlayerData(player);
        OnLoginSuccess?.Invoke(new LoginResult(player.userId, player.session!));
        return CorePlayerData.GetOrCreateNew();
    }

    private async Task IdentifyUser()
    {
        var network = FacebookData.Get();
        List<SessionUserAndWallet> accounts = [];
        try
        {
            accounts = await Requests.IdentifyUser(network?.Id, network?.TokenForBusiness, [], includeUserStates: false);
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
                    Services.Utils.LogError(Tag, "The device belongs to several accounts, and nobody lets the player choose.");
                OnUserSelectionRequired?.Invoke(accounts);
                break;
        }
    }

    private void RequireRegistration()
    {
        RegistrationRequired = _onRegistrationRequired is null;
        _onRegistrationRequired?.Invoke();
    }
}

public sealed record LoginResult(long UserId, string Session)
{
    /// <summary>Without the session, which lets anyone act as the player.</summary>
    public override string ToString() => $"[LoginResult] userId:{UserId}";
}
