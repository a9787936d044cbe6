using System.Collections;
using Newtonsoft.Json.Serialization;

namespace Worbix.Client;

/// <summary>An item of a list. The device's copy and the server's copy of the item have the same key.</summary>
internal interface IKeyed
{
    object? Key { get; }
}

/// <summary>An object that stores the time of its last change, and is always merged as a whole.</summary>
internal interface IDated
{
    DateTimeOffset? ChangedAt { get; }
}

/// <summary>
/// Merges the device's copy of a state with the server's copy, because another device may have changed the server's copy. The type of a field
/// decides how it is merged:
/// <list type="bullet">
/// <item>Numbers, times and booleans: the value that has changed. If both copies have changed, the higher number, the later time or "true".</item>
/// <item>Flags enums and lists: everything that was added to either copy. Flags enums also lose what was removed from either copy.</item>
/// <item><see cref="IDated"/> objects: the whole newer copy.</item>
/// </list>
/// </summary>
internal static class StateMerge
{
    /// <param name="known">The last state that was the same in both copies. Null if it isn't known.</param>
    /// <param name="device">The device's copy. It isn't changed.</param>
    /// <param name="server">The server's copy. It is changed and returned.</param>
    public static T Merge<T>(T? known, T device, T server)
        where T : class =>
        (T)MergeValue(known, device, server)!;

    private static object? MergeValue(object? known, object? device, object? server)
    {
        if (Equals(device, known) || Equals(device, server))
        {
            return server;
        }
        if (device is null || server is null || Equals(server, known))
        {
            return Equals(server, known) ? device : device ?? server;
        }
        return (device, server) switch
        {
            (Enum mine, Enum theirs) => MergeFlags(known, mine, theirs),
            (IDated mine, IDated theirs) => MergeDated(known, mine, theirs),
            (IComparable mine, _) => mine.CompareTo(server) > 0 ? device : server,
            (HashSet<string> mine, HashSet<string> theirs) => Unite(mine, theirs),
            (HashSet<long> mine, HashSet<long> theirs) => Unite(mine, theirs),
            (Array mine, Array theirs) => MergePlaces((Array?)known, mine, theirs),
            (IList mine, IList theirs) => MergeLists((IList?)known, mine, theirs),
            _ => MergeFields(known, device, server),
        };
    }

    private static object MergeFlags(object? known, Enum device, Enum server)
    {
        var (before, mine, theirs) = (Convert.ToInt64(known ?? 0), Convert.ToInt64(device), Convert.ToInt64(server));
        return Enum.ToObject(device.GetType(), (theirs & ~(before & ~mine)) | (mine & ~before));
    }

    private static object MergeDated(object? known, IDated device, IDated server)
    {
        var before = Json.Write(known);
        if (before == Json.Write(device) || (before != Json.Write(server) && (device.ChangedAt ?? default) <= (server.ChangedAt ?? default)))
        {
            return server;
        }
        // The server's copy takes over all values of the device's copy, and keeps the fields that only a newer version knows.
        return MergeFields(known: server, device, server);
    }

    private static HashSet<T> Unite<T>(HashSet<T> device, HashSet<T> server)
    {
        server.UnionWith(device);
        return server;
    }

    private static Array MergePlaces(Array? known, Array device, Array server)
    {
        for (var i = 0; i < Math.Min(device.Length, server.Length); i++)
        {
            server.SetValue(MergeValue(i < known?.Length ? known.GetValue(i) : null, device.GetValue(i), server.GetValue(i)), i);
        }
        return server;
    }

    private static IList MergeLists(IList? known, IList device, IList server)
    {
        foreach (var mine in device.Cast<IKeyed>())
        {
            if (Find(server, mine) is { } theirs)
            {
                server[server.IndexOf(theirs)] = MergeValue(Find(known, mine), mine, theirs);
            }
            else
            {
                server.Add(mine);
            }
        }
        return server;

        static IKeyed? Find(IList? list, IKeyed item) => list?.Cast<IKeyed>().FirstOrDefault(other => Equals(other.Key, item.Key));
    }

    private static object MergeFields(object? known, object device, object server)
    {
        if (Json.Serializer.ContractResolver.ResolveContract(device.GetType()) is not JsonObjectContract fields)
        {
            throw new NotSupportedException($"Nobody has said how two copies of a {device.GetType().Name} become one");
        }
        foreach (var field in fields.Properties.Where(static field => field is { Readable: true, Writable: true, Ignored: false }))
        {
            var values = field.ValueProvider!;
            values.SetValue(server, MergeValue(known is null ? null : values.GetValue(known), values.GetValue(device), values.GetValue(server)));
        }
        return server;
    }
}
