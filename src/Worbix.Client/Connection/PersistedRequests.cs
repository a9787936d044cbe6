using System.Globalization;

namespace Worbix.Client;

/// <summary>The player's requests, each stored in a file until the server has answered it, even if the program ends before that.</summary>
internal sealed class PersistedRequests(IPersistence files)
{
    /// <summary>The beginning of a kept request's file name. The player's id and a number follow.</summary>
    private const string PersistedRequestPrefixKey = "persisted_requests2_";

    /// <summary>The beginning of the name of an outdated file, which has all requests of a player. It is deleted.</summary>
    private const string PersistedRequestPrefixKeyOld = "persisted_requests_";

    /// <summary>The file names of the present player's requests. The key is the id of the request.</summary>
    private readonly Dictionary<string, string> _names = [];

    public bool IsEmpty => _names.Count == 0;

    /// <summary>True if a file with this name contains a kept request.</summary>
    public static bool IsKept(string name) => name.StartsWith(PersistedRequestPrefixKey, StringComparison.Ordinal);

    /// <summary>True if a request of this class, from any player on this device, is stored because the server hasn't answered it yet.</summary>
    public bool HasAny<T>() => files.Keys().Where(IsKept).Any(name => files.Get<RawRequest>(name)?.RequestType == typeof(T));

    public bool Contains(RawRequest request) => _names.ContainsKey(request.Id);

    /// <summary>Returns the player's requests in the order in which they were made.</summary>
    public List<RawRequest> Read(long player)
    {
        files.Remove(PersistedRequestPrefixKeyOld + player.ToString(CultureInfo.InvariantCulture));
        var requests = new List<RawRequest>();
        foreach (var name in files.Keys().Where(name => name.StartsWith(GetKey(player) + "_", StringComparison.Ordinal)).Order(StringComparer.Ordinal))
        {
            if (files.Get<RawRequest>(name) is { } request)
            {
                _names[request.Id] = name;
                requests.Add(request);
            }
        }
        return requests;
    }

    /// <summary>Stores a request for the player, even if their login isn't complete yet.</summary>
    public void Add(long player, RawRequest request)
    {
        if (!request.Persisted || player == 0 || Contains(request))
        {
            return;
        }
        var number = request.Created;
        string name;
        do
        {
            name = $"{GetKey(player)}_{number++:D15}";
        }
        while (files.Contains(name));
        files.Put(name, request);
        _names[request.Id] = name;
    }

    public void Remove(RawRequest request)
    {
        if (_names.Remove(request.Id, out var name))
        {
            files.Remove(name);
        }
    }

    /// <summary>Removes the player's requests from memory. Their files stay.</summary>
    public void Leave() => _names.Clear();

    private static string GetKey(long player) => PersistedRequestPrefixKey + player.ToString(CultureInfo.InvariantCulture);
}
