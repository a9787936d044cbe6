using System.Reflection;

namespace Worbix.Wire;

/// <summary>Says where a request record goes and how the executor treats it. Each record class carries its own.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class APIAttribute(string uri) : Attribute
{
    /// <summary>Path below the server's address, without a leading slash.</summary>
    public string uri { get; } = uri;

    public string? description { get; set; }

    /// <summary>Kept on disk until the server has answered.</summary>
    public bool persisted { get; set; }

    /// <summary>Held back until a user is logged in.</summary>
    public bool requiresLogin { get; set; } = true;

    public string queueId { get; set; } = "default";

    /// <summary>When false, a request equal to one still waiting in its queue is dropped.</summary>
    public bool allowDuplicate { get; set; } = true;

    /// <summary>Asks how everything stands now: a newer one takes the place of one that still waits.</summary>
    public bool isRefresh { get; set; }

    /// <summary>
    /// 1: asks for news again and again; what the player does meanwhile is sent before it. 2: brings what he may look at later; some of those news are
    /// sent before it, too.
    /// </summary>
    public int yields { get; set; }

    public static APIAttribute GetAttributeFromRequestType(Type requestType) =>
        requestType.GetCustomAttribute<APIAttribute>(inherit: false)
        ?? throw new InvalidOperationException($"{requestType} names no endpoint");
}
