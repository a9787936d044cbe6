using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Worbix.Server.Storage;

namespace Worbix.Server.Players;

/// <summary>Random texts that stand for a player: a session in every request, a device key in place of a password. They never expire.</summary>
internal sealed class Keys(Database database)
{
    public const string Session = "session";
    public const string Device = "device";

    private readonly ConcurrentDictionary<(string Key, string Purpose), long> _owners = [];

    public string Issue(long player, string purpose)
    {
        var key = RandomNumberGenerator.GetHexString(40, lowercase: true);
        database.Execute($"INSERT INTO keys (digest, purpose, account) VALUES ({Digest(key)}, {purpose}, {player})");
        return key;
    }

    public long? FindOwner(string? key, string purpose)
    {
        if (key is null)
            return null;
        if (_owners.TryGetValue((key, purpose), out var known))
            return known;

        var owner = database.First(
            $"SELECT account FROM keys WHERE digest = {Digest(key)} AND purpose = {purpose}", row => (long?)row.GetInt64(0));
        if (owner is { } player)
            _owners[(key, purpose)] = player;
        return owner;
    }

    private static byte[] Digest(string key) => SHA256.HashData(Encoding.UTF8.GetBytes(key));
}
