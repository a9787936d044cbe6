using System.Security.Cryptography;
using System.Text;

namespace Worbix.Server.Players;

/// <summary>
/// Random texts by which the server recognises a player. Each request contains the key of a session. With a device key, the player can log in without
/// their password.
/// </summary>
internal sealed class Keys(Database database, TimeProvider clock)
{
    /// <summary>A session's key. It expires after a year without use.</summary>
    public const string Session = "session";

    /// <summary>The key with which a device logs in. After its first use, it never expires, because a player may come back after years.</summary>
    public const string Device = "device";

    /// <summary>The purpose of a key that lets the player log in on another device. The key expires soon.</summary>
    public const string Account = "account";

    /// <summary>When a player last used the server, to the hour. Times in the future are ignored: a clock that was fast has stored them.</summary>
    public long LastVisit =>
        (database.First<long?>($"SELECT max(expires) FROM keys WHERE purpose = {Session} AND expires <= {SessionEnd}") ?? SessionEnd) - Clocks.Year;

    /// <summary>When a session that is used now will expire.</summary>
    public long SessionEnd => clock.EpochTimestamp + Clocks.Year;

    public string Issue(long player, string purpose, long? expires = null)
    {
        var key = RandomNumberGenerator.GetHexString(40, lowercase: true);
        database.Execute($"INSERT INTO keys (digest, purpose, account, expires) VALUES ({Digest(key)}, {purpose}, {player}, {expires})");
        return key;
    }

    public long? FindOwner(string? key, string purpose) => key is null ? null : database.First<long?>(
        $"""
        SELECT account FROM keys
        WHERE digest = {Digest(key)} AND purpose = {purpose} AND (expires IS NULL OR expires > {clock.EpochTimestamp})
        """);

    public string OpenSession(long player) => Issue(player, Session, SessionEnd);

    /// <summary>Finds the player of a session, which then lasts for another year. To write less, this changes the session only once an hour.</summary>
    public long? FindPlayer(string? session)
    {
        var digest = Digest(session ?? "");
        var (player, expires) = database.First<(long?, long)>(
            $"SELECT account, expires FROM keys WHERE digest = {digest} AND purpose = {Session} AND expires > {clock.EpochTimestamp}");
        if (player != null && expires < SessionEnd - Clocks.Hour)
        {
            database.Execute($"UPDATE keys SET expires = {SessionEnd} WHERE digest = {digest}");
        }
        return player;
    }

    public void KeepForever(string? deviceKey)
    {
        if (deviceKey != null)
        {
            database.Execute($"UPDATE keys SET expires = NULL WHERE digest = {Digest(deviceKey)} AND purpose = {Device}");
        }
    }

    /// <summary>Ends all other sessions of the account. After this, other devices can only log in with the password.</summary>
    public void EndOthers(long player, string session, string? device)
    {
        database.Execute($"DELETE FROM keys WHERE account = {player} AND digest <> {Digest(session)}");
        database.Execute($"DELETE FROM devices WHERE account = {player} AND device_id IS NOT {device}");
    }

    public void ForgetExpired() => database.Execute($"DELETE FROM keys WHERE expires < {clock.EpochTimestamp}");

    private static byte[] Digest(string key) => SHA256.HashData(Encoding.UTF8.GetBytes(key));
}
