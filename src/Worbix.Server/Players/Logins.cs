using Worbix.Server.Shop;
using Worbix.Server.Storage;
using Worbix.Wire;

namespace Worbix.Server.Players;

/// <summary>
/// The ways into an account. Each ends with a session. A device that an account was used on needs no password afterwards: identified,
/// it is given a key of its own, which it sends in place of one. Passwords are checked between transactions, since that is slow by intent.
/// </summary>
internal sealed class Logins(Database database, Profiles profiles, PlayerRecords records, Wallets wallets)
{
    private readonly Keys _keys = new(database);

    public IdentifyResponse Identify(RequestIdentify request) => database.Transaction(() => new IdentifyResponse
    {
        users = database.All($"SELECT account FROM devices WHERE device_id = {request.deviceId}", row => row.GetInt64(0)).ConvertAll(player =>
        {
            var user = records.ReadOwn(player);
            user.deviceId = request.deviceId;
            user.password = _keys.Issue(player, Keys.Device);
            return new SessionUserAndWallet { user = user, wallets = wallets.Read(player, request.walletCurrencies) };
        }),
    });

    public SessionUser Register(RequestRegister request)
    {
        var user = request.user ?? new SessionUser();
        var device = user.deviceId ?? request.deviceId;
        if (FindRegistered(user, device) is { } registered)
            return database.Transaction(() => OpenSession(registered, device));

        var password = user.password is null ? null : Passwords.Hash(user.password);
        return database.Transaction(() => OpenSession(profiles.Create("guest", user, password, request.acceptedTerms), device));
    }

    /// <summary>Makes an account whose only password is the key of its device.</summary>
    public SessionUser RegisterAutomatically(RequestAutoRegister request) => database.Transaction(() =>
    {
        var player = profiles.Create("auto", new SessionUser(), password: null, request.acceptedTerms);
        var user = OpenSession(player, request.user?.deviceId ?? request.deviceId);
        user.password = _keys.Issue(player, Keys.Device);
        return user;
    });

    public SessionUser Login(RequestLogin request)
    {
        var user = request.user ?? new SessionUser();
        var (player, password, keyOwner) = database.Transaction(() =>
        {
            var (id, hash) = database.First(
                $"SELECT id, password FROM accounts WHERE username = {user.username}",
                row => (row.GetInt64(0), row[1] as string));
            return (id, hash, _keys.FindOwner(user.password, Keys.Device));
        });

        if (player == 0)
            throw new RefusedException(ServerError.UNKOWN_USERNAME);
        if (keyOwner != player && !Passwords.Match(user.password, password))
            throw new RefusedException(ServerError.WRONG_PASSWORD);
        return database.Transaction(() => OpenSession(player, user.deviceId ?? request.deviceId));
    }

    /// <summary>There is no mail on this server that a new password could come by.</summary>
    public SessionUser ResetPassword(RequestResetPassword request) => throw new RefusedException(ServerError.SENDING_EMAIL_FAILED);

    /// <summary>When the answer to a registration is lost, it comes again. The device's last account then is the one it made.</summary>
    private long? FindRegistered(SessionUser user, string? device)
    {
        var (player, username, password) = database.Transaction(() => database.First(
            $"SELECT id, username, password FROM accounts JOIN devices ON account = id WHERE device_id = {device} ORDER BY id DESC LIMIT 1",
            row => (row.GetInt64(0), row.GetString(1), row[2] as string)));
        var sameName = Profiles.HasNoName(user) || username == user.username;
        return sameName && Passwords.Match(user.password, password) ? player : null;
    }

    private SessionUser OpenSession(long player, string? device)
    {
        if (!string.IsNullOrEmpty(device))
            database.Execute($"INSERT OR IGNORE INTO devices (device_id, account) VALUES ({device}, {player})");

        var user = records.ReadOwn(player);
        user.deviceId = device;
        user.session = _keys.Issue(player, Keys.Session);
        return user;
    }
}
