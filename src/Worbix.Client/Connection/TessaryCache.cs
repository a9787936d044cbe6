namespace Worbix.Client;

/// <summary>
/// Answers that change rarely, kept so that a screen shows the last known state at once and the server need not send it again.
/// </summary>
public sealed class TessaryCache(IPersistence persistence) : IResponseCache
{
    private readonly Dictionary<Type, (Func<CachedResponse, object?> Serialize, Func<string, CachedResponse?> Read)> _serializers = [];

    /// <summary>
    /// Stores a fresh answer and returns it. If the answer only says that the stored one is still valid, returns the stored one.
    /// </summary>
    public T? DoCache<T>(T cachedResponse)
        where T : CachedResponse
    {
        switch (cachedResponse.status)
        {
            case "OK" or "":
                cachedResponse.ExtraCache(this);
                PutCacheEntry(cachedResponse);
                return cachedResponse;
            case "CACHE_OK":
                return GetCacheEntry<T>(cachedResponse.CacheIdentifier);
            default:
                return cachedResponse;
        }
    }

    /// <summary>The stored answer. All callers get the same object, so they must not change it.</summary>
    public T? GetCacheEntry<T>(object? id)
        where T : CachedResponse
    {
        var key = GenerateCacheKey(typeof(T), id);
        try
        {
            return _serializers.TryGetValue(typeof(T), out var serializer) ? (T?)serializer.Read(key) : persistence.Get<T>(key);
        }
        catch (Exception exception)
        {
            // Another version of the game may have stored the answer in another form. The server sends it again.
            CoreLogger.LogWarning($"{key} is unreadable: {exception.Message}");
            persistence.Remove(key);
            return null;
        }
    }

    public void PutCacheEntry(CachedResponse cachedResponse) => persistence.Put(
        GenerateCacheKey(cachedResponse),
        _serializers.TryGetValue(cachedResponse.GetType(), out var serializer) ? serializer.Serialize(cachedResponse) : cachedResponse);

    public void ClearCacheEntry<T>(object? id)
        where T : CachedResponse =>
        persistence.Remove(GenerateCacheKey(typeof(T), id));

    public void Clear()
    {
        foreach (var name in persistence.Keys())
        {
            persistence.Remove(name);
        }
    }

    /// <summary>From now on, answers of exactly this type are stored as a map of named values.</summary>
    public void RegisterCacheSerializer(Type type, CacheSerializer serializer) => _serializers[type] = (
        response => serializer.Serialize(response, this),
        key => persistence.Get<Dictionary<string, object?>>(key) is { } map ? serializer.DeSerialize(map, this) : null);

    /// <summary>From now on, answers of exactly this type are stored in another form, for example as the ids of what they list.</summary>
    public void RegisterCacheSerializerV2<TSerialized, TDeserialized>(ICacheSerializerV2<TSerialized, TDeserialized> serializer)
        where TDeserialized : CachedResponse =>
        _serializers[typeof(TDeserialized)] = (
            response => serializer.Serialize((TDeserialized)response, this),
            key => serializer.Deserialize(persistence.Get<TSerialized>(key), this));

    public static string GenerateCacheKey(CachedResponse cachedResponse) =>
        GenerateCacheKey(cachedResponse.GetType(), cachedResponse.CacheIdentifier);

    public static string GenerateCacheKey(Type type, object? id) => $"cache_{type.Name}_{id}";
}

public interface CacheSerializer
{
    Dictionary<string, object?> Serialize(CachedResponse cachedResponse, TessaryCache cache);

    /// <param name="map">After a restart, its lists and objects are raw JSON.</param>
    /// <param name="cache">Holds what the map only names.</param>
    CachedResponse? DeSerialize(Dictionary<string, object?> map, TessaryCache cache);
}

public interface ICacheSerializerV2<TSerialized, TDeserialized>
    where TDeserialized : CachedResponse
{
    TSerialized Serialize(TDeserialized value, TessaryCache cache);

    /// <param name="stored">Null when nothing is stored.</param>
    TDeserialized? Deserialize(TSerialized? stored, TessaryCache cache);
}
