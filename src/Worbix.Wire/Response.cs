using Newtonsoft.Json;

namespace Worbix.Wire;

/// <summary>The base class of all answers. If the server's answer has an empty body, the client gets an answer without values.</summary>
public class Response
{
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)]
    public string? status { get; set; }
}

/// <summary>An answer that the client stores. Later, the server can answer that the stored copy is up to date.</summary>
public abstract class CachedResponse : Response
{
    protected CachedResponse() => status = "";

    public string? cacheKey { get; set; }
    public string? cacheTimestamp { get; set; }

    /// <summary>Distinguishes this answer from other stored answers of the same type.</summary>
    [JsonIgnore]
    public abstract object? CacheIdentifier { get; }

    /// <summary>Called before the answer is stored. It can store parts of the answer separately.</summary>
    public virtual void ExtraCache(IResponseCache cache)
    {
    }

    public bool IsCacheOk() => status == "CACHE_OK";
}

public class CacheEntryForRequest : CachedResponse
{
    public override object CacheIdentifier => throw new NotSupportedException();
}

/// <summary>The client's cache, in which an answer can store its parts separately.</summary>
public interface IResponseCache
{
    /// <summary>Stores a new answer and returns it. If the server says that the stored copy is up to date, this returns the stored copy.</summary>
    T? DoCache<T>(T cachedResponse)
        where T : CachedResponse;
}
