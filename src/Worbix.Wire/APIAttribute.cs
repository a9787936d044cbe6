using System.Collections.Concurrent;
using System.Reflection;

namespace Worbix.Wire;

/// <summary>The path of a request, and how clients send the request. Each class of requests has this attribute.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class APIAttribute(string uri) : Attribute
{
    /// <summary>By default, requests with these verbs aren't changes by the player: they only read data, or the game sends them by itself.</summary>
    private static readonly string[] QuietVerbs = ["read", "list", "get", "find", "check", "refresh", "cacheable", "register", "write"];

    private static readonly ConcurrentDictionary<Type, APIAttribute> Known = new();

    /// <summary>The path below the server's address, without a leading slash.</summary>
    public string uri { get; } = uri;

    public string? description { get; set; }

    /// <summary>Whether the player changes something with the request. By default, the verb in the path decides this.</summary>
    public bool isDeed { get; set; } = !QuietVerbs.Any(verb => uri.AsSpan(uri.LastIndexOf('/') + 1).StartsWith(verb, StringComparison.Ordinal));

    /// <summary>True if the request is stored on disk until the server has answered.</summary>
    public bool persisted { get; set; }

    /// <summary>
    /// True if the request can contain more than <see cref="Tessary.MaxShortRequestLength"/> bytes, for example all words of a board. The server
    /// refuses all other requests that are so long. Otherwise, a player could send very long texts, which other players would have to load.
    /// </summary>
    public bool isLong { get; set; }

    /// <summary>True if the request waits until a player is logged in.</summary>
    public bool requiresLogin { get; set; } = true;

    public string queueId { get; set; } = "default";

    /// <summary>If this is false, a request is dropped when an equal request already waits in the same queue.</summary>
    public bool allowDuplicate { get; set; } = true;

    /// <summary>True if the request reads the current state. A new request then replaces an older one that still waits.</summary>
    public bool isRefresh { get; set; }

    /// <summary>
    /// Whether a screen shows the answer. The request is then sent before requests whose answers no screen needs. If the player changes something
    /// before the answer arrives, the request is sent again, because the answer may be outdated.
    /// </summary>
    public bool isShown { get; set; }

    public static APIAttribute GetAttributeFromRequestType(Type requestType) => Known.GetOrAdd(
        requestType,
        static type => type.GetCustomAttribute<APIAttribute>(inherit: false) ?? throw new InvalidOperationException($"{type} names no endpoint"));
}
