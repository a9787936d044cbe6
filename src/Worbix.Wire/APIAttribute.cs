using System.Reflection;

namespace Worbix.Wire;

/// <summary>The path of a request, and how the executor treats the request. Each class of requests has this attribute.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class APIAttribute(string uri) : Attribute
{
    /// <summary>The verbs of requests that change nothing, or that the game sends on its own.</summary>
    private static readonly string[] QuietVerbs = ["read", "list", "get", "find", "check", "refresh", "cacheable", "register", "write"];

    /// <summary>Path below the server's address, without a leading slash.</summary>
    public string uri { get; } = uri;

    public string? description { get; set; }

    /// <summary>
    /// Whether the player changes something by this request. Such requests are sent before all others. The default comes from the verb in the path. A
    /// record only sets this itself if its path has no verb.
    /// </summary>
    public bool isDeed { get; set; } = !QuietVerbs.Any(verb => uri.AsSpan(uri.LastIndexOf('/') + 1).StartsWith(verb, StringComparison.Ordinal));

    /// <summary>Kept on disk until the server has answered.</summary>
    public bool persisted { get; set; }

    /// <summary>Held back until a user is logged in.</summary>
    public bool requiresLogin { get; set; } = true;

    public string queueId { get; set; } = "default";

    /// <summary>When false, a request equal to one still waiting in its queue is dropped.</summary>
    public bool allowDuplicate { get; set; } = true;

    /// <summary>The request asks for the current state. A newer one takes the place of an older one that still waits.</summary>
    public bool isRefresh { get; set; }

    /// <summary>
    /// A screen shows the answer, so the request is sent before those that nobody waits for. When the player changes something in the same
    /// queue meanwhile, the server is asked again.
    /// </summary>
    public bool isShown { get; set; }

    /// <summary>The answer also holds what the player changes through other queues.</summary>
    public bool tellsOfAllQueues { get; set; }

    public static APIAttribute GetAttributeFromRequestType(Type requestType) =>
        requestType.GetCustomAttribute<APIAttribute>(inherit: false)
        ?? throw new InvalidOperationException($"{requestType} names no endpoint");
}
