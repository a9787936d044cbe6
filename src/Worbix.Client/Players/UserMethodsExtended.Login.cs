namespace Worbix.Client;

/// <summary>The methods that log a player in. Each of them stores the player's account on the device.</summary>
public sealed partial class UserMethodsExtended
{
    /// <summary>True if the device has stored an account with which it can log in.</summary>
    public bool CanAutologin() =>
        HasLocalUserData
        || (!string.IsNullOrEmpty(GetAutoLoginUsername())
            && (!string.IsNullOrEmpty(GetAutoLoginPassword()) || !string.IsNullOrWhiteSpace(GetAutoLoginFacebookAccessToken())));

    public string? GetAutoLoginUsername() => CorePlayerData.GetUsername();

    public string? GetAutoLoginPassword() => CorePlayerData.GetPassword();

    public string? GetAutoLoginFacebookAccessToken() => FacebookData.GetAccessToken();

    /// <summary>Logs in with the stored account. This uses the player's id, because another player may have taken the stored name.</summary>
    public Task<SessionUser> AutoLogin() => Enter(Requests.Login(
        new SessionUser
        {
            userId = GetUserId(),
            username = GetAutoLoginUsername(),
            password = GetAutoLoginPassword() is { Length: > 0 } password ? password : null,
            facebookAccessToken = GetAutoLoginFacebookAccessToken(),
            deviceId = Services.Utils.GetDeviceId(),
        },
        Services.Utils.GetAdvertisingId()));

    public Task<SessionUser> LoginWithUsername(string username, string password)
    {
        var hash = Encryption.Encode(password);
        var user = new SessionUser { username = username, password = hash, deviceId = Services.Utils.GetDeviceId() };
        return Enter(Requests.Login(user, Services.Utils.GetAdvertisingId()), hash);
    }

    public Task<SessionUser> LoginWithFacebook(string facebookUserId, string facebookAccessToken) =>
        Enter(FetchFacebookUser(facebookUserId, facebookAccessToken), type: LoginType.Facebook);

    /// <summary>Reads the game account that is connected with an account in the social network. This doesn't log in the player.</summary>
    public async Task<SessionUser> FetchFacebookUser(string facebookUserId, string facebookAccessToken)
    {
        var player = await Requests.LoginFacebook(
            new SessionUser { facebookId = facebookUserId, facebookAccessToken = facebookAccessToken }, Services.Utils.GetAdvertisingId());
        player.facebookAccessToken = facebookAccessToken;
        return player;
    }

    /// <summary>Creates an account and logs in. If the user name is null, the server creates a name.</summary>
    public Task<SessionUser> RegisterUser(string? username, string password, string? email, string? userNameForTag)
    {
        var hash = Encryption.Encode(password);
        return Enter(
            Requests.Register(
                new SessionUser
                {
                    username = username,
                    userNameForTag = userNameForTag,
                    password = hash,
                    email = email,
                    deviceId = Services.Utils.GetDeviceId(),
                },
                Services.Utils.GetAdvertisingId(),
                acceptedTermsOfService: true),
            hash);
    }

    /// <summary>Requests the accounts that were made on this device. This doesn't log in the player.</summary>
    public Task<List<SessionUserAndWallet>> RequestDeviceLoginMultiple() => FindAccounts();

    /// <summary>Asks the server to send the player a link for a new password.</summary>
    public Task<SessionUser> RequestResetPassword(string email) => Requests.ResetPassword(new SessionUser { email = email });

    /// <param name="password">The hash of the password. If this is null, the stored password stays.</param>
    private async Task<SessionUser> Enter(Task<SessionUser> login, string? password = null, LoginType type = LoginType.Tessary)
    {
        var player = await AwaitLogin(login);
        player.password = password ?? player.password;
        Enter(player, type);
        return player;
    }
}
