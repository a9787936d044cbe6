using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>Stores a list as the ids of its games, which the cache holds one by one.</summary>
public sealed class GameListCacheSerializer : ICacheSerializerV2<GameListCacheSerializer.StoredList, GameList>
{
    public StoredList Serialize(GameList value, TessaryCache cache) =>
        new(value.cacheKey, value.cacheTimestamp, value.GameListType, value.games?.ConvertAll(static game => game.id) ?? []);

    /// <summary>Games that the cache has lost are left out.</summary>
    public GameList? Deserialize(StoredList? stored, TessaryCache cache) => stored is null ? null : new GameList
    {
        cacheKey = stored.cacheKey,
        cacheTimestamp = stored.cacheTimestamp,
        GameListType = stored.gameListType,
        games = cache.GetCacheEntries<Game>(stored.gameIds.Cast<object>()),
    };

    public sealed record StoredList(string? cacheKey, string? cacheTimestamp, string? gameListType, List<long> gameIds);
}
