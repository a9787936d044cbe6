using Newtonsoft.Json;

namespace Worbix.Wire;

/// <summary>The base of every answer. When the server answers with an empty body, the client gets an answer without values.</summary>
public class Response
{
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)]
    public string? status { get; set; }
}

/// <summary>An answer that the client keeps, so that the server may later say that the kept copy is still good.</summary>
public abstract class CachedResponse : Response
{
    protected CachedResponse()
    {
        status = "";
    }

    public string? cacheKey { get; set; }
    public string? cacheTimestamp { get; set; }

    /// <summary>Identifies this answer among others of its type in the cache.</summary>
    [JsonIgnore]
    public abstract object? CacheIdentifier { get; }

    /// <summary>Called before the answer is stored, for answers that hold others worth storing on their own.</summary>
    public virtual void ExtraCache(IResponseCache cache)
    {
    }

    public bool IsCacheOk() => status == "CACHE_OK";
}

public class CacheEntryForRequest : CachedResponse
{
    public override object CacheIdentifier => throw new NotSupportedException();
}

/// <summary>The part of the client's cache that answers use.</summary>
public interface IResponseCache
{
    /// <summary>Stores a fresh answer and returns it. If the server says that the stored copy is still good, returns that copy.</summary>
    T? DoCache<T>(T cachedResponse)
        where T : CachedResponse;
}
