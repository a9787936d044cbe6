using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Worbix.Server.Storage;

namespace Worbix.Server.Players;

/// <summary>Random texts that stand for a player: a session in every request, a device key in place of a password.</summary>
internal sealed class Keys(Database database, TimeProvider clock)
{
    /// <summary>Never expires.</summary>
    public const string Session = "session";

    /// <summary>Never expires.</summary>
    public const string Device = "device";

    /// <summary>Finds the player from another device, for a while.</summary>
    public const string Account = "account";

    private readonly ConcurrentDictionary<string, long> _sessions = [];

    public string Issue(long player, string purpose, long? expires = null)
    {
        var key = RandomNumberGenerator.GetHexString(40, lowercase: true);
        database.Execute($"INSERT INTO keys (digest, purpose, account, expires) VALUES ({Digest(key)}, {purpose}, {player}, {expires})");
        return key;
    }

    public long? FindOwner(string? key, string purpose) => key is null ? null : database.First(
        $"""
        SELECT account FROM keys
        WHERE digest = {Digest(key)} AND purpose = {purpose} AND (expires IS NULL OR expires > {clock.EpochTimestamp})
        """,
        row => (long?)row.GetInt64(0));

    /// <summary>Every request asks this, so that the answers are remembered.</summary>
    public long? FindPlayer(string? session)
    {
        if (session != null && _sessions.TryGetValue(session, out var known))
        {
            return known;
        }
        if (FindOwner(session, Session) is not { } player)
        {
            return null;
        }
        _sessions[session!] = player;
        return player;
    }

    private static byte[] Digest(string key) => SHA256.HashData(Encoding.UTF8.GetBytes(key));
}
