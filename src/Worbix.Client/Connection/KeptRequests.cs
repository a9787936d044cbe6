using System.Globalization;

namespace Worbix.Client;

/// <summary>
/// The player's requests that stay on the disk until the server has answered them, even if the program ends before. Each has its own file.
/// </summary>
internal sealed class KeptRequests(IPersistence files)
{
    /// <summary>The beginning of a kept request's file name. The player's id and a number follow.</summary>
    private const string Prefix = "persisted_requests2_";

    /// <summary>The files of the player who is here, by the ids of their requests.</summary>
    private readonly Dictionary<string, string> _names = [];

    public bool IsEmpty => _names.Count == 0;

    /// <summary>Whether this is the name of a kept request's file.</summary>
    public static bool IsKept(string name) => name.StartsWith(Prefix, StringComparison.Ordinal);

    /// <summary>Whether any player's request of this class is kept.</summary>
    public bool HasAny<T>() => files.Keys().Where(IsKept).Any(name => files.Get<RawRequest>(name)?.RequestType == typeof(T));

    public bool Contains(RawRequest request) => _names.ContainsKey(request.Id);

    /// <summary>In the order in which they were made.</summary>
    public List<RawRequest> Read(long player)
    {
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

    /// <summary>
    /// Also works before the login has finished, if the device already knows the player. What they do in that time must not be lost.
    /// </summary>
    public void Add(long player, RawRequest request)
    {
        if (!request.Persisted || player == 0 || Contains(request))
        {
            return;
        }
        // A payment without its entry in the ledger would buy nothing. So the ledger must be on the disk first.
        FileOnlyPersistence.SaveRest();
        if (FileOnlyPersistence.IsAwaited(LedgerPersistedData.FileName))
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
        if (files.Put(name, request))
        {
            _names[request.Id] = name;
        }
        else
        {
            // The disk is full. A request that is only in memory must not count as kept.
            files.Remove(name);
        }
    }

    public void Remove(RawRequest request)
    {
        if (_names.Remove(request.Id, out var name))
        {
            files.Remove(name);
        }
    }

    /// <summary>Forgets the player's requests. Their files stay.</summary>
    public void Leave() => _names.Clear();

    private static string GetKey(long player) => Prefix + player.ToString(CultureInfo.InvariantCulture);
}
