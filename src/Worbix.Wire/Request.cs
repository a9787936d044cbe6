using System.Globalization;
using Newtonsoft.Json;

namespace Worbix.Wire;

/// <summary>The result of one request: either an answer or an error.</summary>
public delegate void RequestReceiver<T>(T? response, Error? error);

/// <summary>The fields that all requests have. They are set when the request is sent.</summary>
public abstract class Request
{
    public long userId { get; set; }
    public int applicationId { get; set; }
    public string? applicationKey { get; set; }

    /// <summary>When the request was signed, in milliseconds since 1970 (UTC).</summary>
    public string? timestamp { get; set; }

    /// <summary>Like <see cref="timestamp"/>, but in the player's own time zone.</summary>
    public string? localTimestamp { get; set; }

    public string? localTimeZone { get; set; }
    public string? version { get; set; }
    public string? session { get; set; }
    public string? ticket { get; set; }
    public string? platform { get; set; }
    public string? locale { get; set; }
    public bool premium { get; set; }
    public string? deviceModel { get; set; }
    public string? osVersion { get; set; }
    public string? advertisingId { get; set; }
    public string? deviceId { get; set; }
    public string? clientGeneratedId { get; set; }
    public string? attributionProviderId { get; set; }
    public ApplicationActivityStatus? applicationActivityStatus { get; set; }
    public List<KeyValue>? tracks { get; set; }

    /// <summary>The request's id. It stays the same when the request is sent again, so that the server notices a repetition.</summary>
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)]
    public string? requestId { get; set; }

    /// <summary>When the request was made, on the same clock as <see cref="timestamp"/>. The request may wait long before it is sent.</summary>
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)]
    public long? requestTime { get; set; }

    public APIAttribute GetAttribute() => APIAttribute.GetAttributeFromRequestType(GetType());
}

/// <summary>A request whose answer is a <typeparamref name="T"/>.</summary>
public abstract class Request<T> : Request
    where T : Response
{
    public List<KeyValue> GetTracks() => tracks ??= [];

    /// <summary>Sends a tracking variable with the request. A later value for the same key replaces the earlier one.</summary>
    public Request<T> TrackVar(string key, string? value)
    {
        GetTracks().RemoveAll(track => track.key == key);
        GetTracks().Add(new KeyValue(key, value));
        return this;
    }

    public Request<T> TrackVar(string key, bool value) => TrackVarIConvertible(key, value);

    public Request<T> TrackVar(string key, decimal value) => TrackVarIConvertible(key, value);

    public Request<T> TrackVar(string key, double value) => TrackVarIConvertible(key, value);

    public Request<T> TrackVarIConvertible(string key, IConvertible? value) =>
        TrackVar(key, value?.ToString(CultureInfo.InvariantCulture));

    public Request<T> TrackVars(TrackVars trackArgs)
    {
        foreach (var (key, value) in trackArgs)
        {
            TrackVar(key, value);
        }
        return this;
    }

    public void AddTrackVarsFromDictionary(IDictionary<string, object?> dic)
    {
        foreach (var (key, value) in dic)
        {
            TrackVar(key, ToText(value));
        }
    }

    /// <summary>Adds a variable that is sent with every request, unless the request already has the same key.</summary>
    public void AddGlobalTrackVar(GlobalTrackVar globalTrackVar)
    {
        if (tracks?.Exists(track => track.key == globalTrackVar.Key) != true)
        {
            TrackVar(globalTrackVar.Key, ToText(globalTrackVar.Value));
        }
    }

    private static string? ToText(object? value) => value is null ? null : Convert.ToString(value, CultureInfo.InvariantCulture);
}

/// <summary>A request whose answer the client may already have. The request contains the version of that copy.</summary>
public abstract class CacheableRequest<T> : Request<T>
    where T : Response
{
    public string? status { get; set; }
    public string? cacheKey { get; set; }
    public string? cacheTimestamp { get; set; }

    public CacheableRequest<T> CopyCacheKeys(CachedResponse? cachedResponse)
    {
        if (cachedResponse != null)
        {
            cacheKey = cachedResponse.cacheKey;
            cacheTimestamp = cachedResponse.cacheTimestamp;
        }

        return this;
    }
}

/// <summary>The player's present activity. Every request contains it.</summary>
public sealed class ApplicationActivityStatus
{
    [JsonProperty("activityId")]
    public int ActivityId { get; set; }

    [JsonProperty("presenceBucketUpdates")]
    public List<OnlinePresenceBucketUpdate>? PresenceBucketUpdates { get; set; }
}

public sealed class OnlinePresenceBucketUpdate
{
    [JsonProperty("namespace")]
    public string? Namespace { get; set; }

    [JsonProperty("referenceValue")]
    public long ReferenceValue { get; set; }
}
