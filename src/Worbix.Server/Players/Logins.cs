using System.Net;
using Worbix.Server.Shop;

namespace Worbix.Server.Players;

/// <summary>
/// All ways to log in. Each creates a session, and gives the device a key that it sends instead of a password until the player logs out. Only the
/// device on which the account was made can enter it without a password after that. Passwords are checked between transactions, because the check is
/// slow on purpose.
/// </summary>
internal sealed class Logins(
    Database database, TimeProvider clock, Keys keys, Profiles profiles, PlayerRecords records, Wallets wallets, Progress progress)
{
    /// <summary>The most accounts that the server finds for a device.</summary>
    private const int MostAccounts = 50;

    private static readonly TimeSpan AccountTokenLife = TimeSpan.FromHours(1);

    /// <summary>Limits wrong passwords, so that nobody can try them all. Each address has its own count, so nobody can lock out the owner.</summary>
    private readonly RateLimit<(IPAddress, long)> _wrongPasswords = new(clock, 10, TimeSpan.FromMinutes(10));

    /// <summary>Limits all passwords that an address has checked, because others wait for the processor.</summary>
    private readonly RateLimit<IPAddress> _checkedPasswords = new(clock, 80, TimeSpan.FromMinutes(10));

    private readonly RateLimit<IPAddress> _newAccounts = new(clock, 200, TimeSpan.FromDays(1));

    public IdentifyResponse Identify(RequestIdentify request) => database.Transaction(() => new IdentifyResponse
    {
        users = FindAccounts(request.deviceId).ConvertAll(player => new SessionUserAndWallet
        {
            user = Introduce(player, request.deviceId), wallets = wallets.Read(player, InputLimits.CheckList(request.walletCurrencies)),
        }),
    });

    /// <summary>Finds the newest account of a device, for clients that expect only one account on each device.</summary>
    public SessionUser IdentifyDevice(RequestDeviceLogin request) => database.Transaction(() =>
    {
        var device = request.user?.deviceId ?? request.deviceId;
        return FindAccounts(device) is [.., var newest] ? Introduce(newest, device) : throw new RefusedException(ServerError.USER_NOT_FOUND);
    });

    /// <summary>Creates a text with which the player can log in on another device.</summary>
    public AccountTokenResponse CreateAccountToken(long player, RequestGenerateAccountToken request)
    {
        var expiration = clock.EpochTimestamp + (long)AccountTokenLife.TotalMilliseconds;
        return new AccountTokenResponse { token = keys.Issue(player, Keys.Account, expiration), expiration = expiration };
    }

    public SessionUser ReadAccount(RequestReadUserWithAccountToken request) => database.Transaction(() =>
        keys.FindOwner(request.token, Keys.Account) is { } player
            ? Introduce(player, request.deviceId)
            : throw new RefusedException(ServerError.INVALID_ACCOUNT_TOKEN));

    public SessionUser Register(RequestRegister request, IPAddress address)
    {
        var user = request.user ?? new SessionUser();
        var device = user.deviceId ?? request.deviceId;
        if (FindRegistered(user, device, address) is { } registered)
        {
            return database.Transaction(() => OpenSession(registered, device));
        }

        _newAccounts.Take(address);
        var password = user.password is null ? null : Passwords.Hash(user.password);
        return database.Transaction(() => OpenSession(Create("Guest", user, password, request.acceptedTerms, device), device));
    }

    /// <summary>Makes an account whose only password is the key of its device.</summary>
    public SessionUser RegisterAutomatically(RequestAutoRegister request, IPAddress address) => database.Transaction(() =>
    {
        _newAccounts.Take(address);
        var device = request.user?.deviceId ?? request.deviceId;
        return Welcome(Create("auto", new SessionUser(), password: null, request.acceptedTerms, device), device);
    });

    public SessionUser Login(RequestLogin request, IPAddress address)
    {
        var user = request.user ?? new SessionUser();
        var (player, password, keyOwner) = database.Transaction(() =>
        {
            // A device that knows its player sends the player's id. The player's name may have changed since the last login.
            var account = user.userId > 0 ? user.userId : records.Find(user.username);
            var (id, hash) = database.First<(long, string?)>($"SELECT id, password FROM accounts WHERE id = {account} AND bot_rating IS NULL");
            return (id, hash, keys.FindOwner(user.password, Keys.Device));
        });

        if (player == 0)
        {
            throw new RefusedException(ServerError.UNKOWN_USERNAME);
        }
        if (keyOwner != player)
        {
            // The attempt is counted before the password is checked. Otherwise, more passwords could be tried during the slow check.
            _wrongPasswords.Take((address, player));
            if (!IsRight(user.password, password, address))
            {
                throw new RefusedException(ServerError.WRONG_PASSWORD);
            }
            _wrongPasswords.TryTake((address, player), -1);
            return database.Transaction(() => Welcome(player, user.deviceId ?? request.deviceId, request.keepsData));
        }
        return database.Transaction(() =>
        {
            keys.KeepForever(user.password);
            return OpenSession(player, user.deviceId ?? request.deviceId, request.keepsData);
        });
    }

    /// <summary>Logs the player in with the social account to which their account is bound.</summary>
    public SessionUser LoginWithSocialAccount(RequestFacebookLogin request) => database.Transaction(() =>
    {
        var account = request.user ?? new SessionUser();
        Profiles.RequireOwner(account.facebookId, account.facebookAccessToken);
        var player = database.First<long>($"SELECT id FROM accounts WHERE facebook_id = {account.facebookId}");
        if (player == 0)
        {
            throw new RefusedException(ServerError.UNKOWN_USERNAME);
        }

        return Welcome(player, account.deviceId ?? request.deviceId);
    });

    /// <summary>Refuses to send a new password or an account token, because this server sends no mail.</summary>
    public Response RefuseMail(Request request) => throw new RefusedException(ServerError.SENDING_EMAIL_FAILED);

    /// <summary>The newest accounts that were made on the device, the newest last.</summary>
    private List<long> FindAccounts(string? device) =>
    [
        .. database.All<long>($"SELECT account FROM devices WHERE device_id = {device} ORDER BY account DESC LIMIT {MostAccounts}")
            .FindAll(player => !IsToBeDeleted(player)).Order(),
    ];

    /// <summary>Whether the account will be deleted soon, because the player has requested it.</summary>
    private bool IsToBeDeleted(long player) =>
        database.Any($"SELECT 1 FROM accounts WHERE id = {player} AND removal_requested < {Removals.GetLimit(clock)}");

    /// <summary>The player's record, with a new key for the device. A key that is never used expires.</summary>
    private SessionUser Introduce(long player, string? device)
    {
        var user = records.ReadOwn(player);
        user.deviceId = device;
        user.password = keys.Issue(player, Keys.Device, clock.EpochTimestamp + Clocks.Week);
        return user;
    }

    /// <summary>Finds the account that an earlier attempt of this registration has created, if the server's answer was lost.</summary>
    private long? FindRegistered(SessionUser user, string? device, IPAddress address)
    {
        var (player, username, password) = database.Transaction(() => database.First<(long, string, string?)>(
            $"SELECT id, username, password FROM accounts JOIN devices ON account = id WHERE device_id = {device} ORDER BY id DESC LIMIT 1"));
        var sameName = Profiles.HasNoName(user) || username == user.username;
        return sameName && IsRight(user.password, password, address) ? player : null;
    }

    private bool IsRight(string? password, string? hash, IPAddress address)
    {
        if (password is null || hash is null)
        {
            return false;
        }
        _checkedPasswords.Take(address);
        return Passwords.Match(password, hash);
    }

    private long Create(string defaultName, SessionUser user, string? password, bool acceptedTerms, string? device)
    {
        var player = profiles.Create(defaultName, user, password, acceptedTerms);
        if (!string.IsNullOrEmpty(device))
        {
            database.Execute($"INSERT INTO devices (device_id, account) VALUES ({device}, {player})");
        }
        return player;
    }

    /// <summary>Opens a session, and gives the device a key for its later logins.</summary>
    private SessionUser Welcome(long player, string? device, bool keepsData = false)
    {
        var user = OpenSession(player, device, keepsData);
        user.password = keys.Issue(player, Keys.Device);
        return user;
    }

    private SessionUser OpenSession(long player, string? device, bool keepsData = false)
    {
        if (!keepsData && IsToBeDeleted(player))
        {
            throw new RefusedException(ServerError.UNKOWN_USERNAME);
        }
        progress.PayRewards(player);

        var user = records.ReadOwn(player);
        user.deviceId = device;
        user.session = keys.OpenSession(player);
        return user;
    }
}
