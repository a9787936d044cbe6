namespace Worbix.Client;

/// <summary>Stores answers that rarely change. So screens can show them at once, and the server doesn't send unchanged data again.</summary>
public sealed class TessaryCache(IPersistence persistence) : IResponseCache
{
    private readonly Dictionary<Type, (Func<CachedResponse, object?> Serialize, Func<string, CachedResponse?> Read)> _serializers = [];

    /// <summary>Stores a new answer and returns it. If the server has only confirmed that the stored answer is valid, returns that answer.</summary>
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

    /// <summary>Returns the stored answer. All callers get the same object, so they must not change it.</summary>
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
            // Another version of the game may have stored the answer in another format. The server then sends the answer again.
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

    /// <summary>Registers a serializer that stores answers of exactly this type as a map of named values.</summary>
    public void RegisterCacheSerializer(Type type, CacheSerializer serializer) => _serializers[type] = (
        response => serializer.Serialize(response, this),
        key => persistence.Get<Dictionary<string, object?>>(key) is { } map ? serializer.DeSerialize(map, this) : null);

    /// <summary>
    /// Answers of exactly the type <typeparamref name="TDeserialized"/> are stored as <typeparamref name="TSerialized"/>. For example, a list can be
    /// stored as the ids of its items.
    /// </summary>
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

    /// <param name="map">The map that <see cref="Serialize"/> has returned. After a restart, its lists and objects are raw JSON.</param>
    /// <param name="cache">Contains the items, if the map contains only their ids.</param>
    CachedResponse? DeSerialize(Dictionary<string, object?> map, TessaryCache cache);
}

public interface ICacheSerializerV2<TSerialized, TDeserialized>
    where TDeserialized : CachedResponse
{
    TSerialized Serialize(TDeserialized value, TessaryCache cache);

    TDeserialized? Deserialize(TSerialized? stored, TessaryCache cache);
}
