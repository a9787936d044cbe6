using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>Stores only the ids of the games in the list. The cache contains each game as a separate entry.</summary>
public sealed class GameListCacheSerializer : ICacheSerializerV2<GameListCacheSerializer.StoredList, GameList>
{
    public StoredList Serialize(GameList value, TessaryCache cache) =>
        new(value.cacheKey, value.cacheTimestamp, value.GameListType, value.games?.ConvertAll(static game => game.id) ?? []);

    /// <summary>Returns the list. Games that aren't in the cache any more are left out.</summary>
    public GameList? Deserialize(StoredList? stored, TessaryCache cache) => stored is null ? null : new GameList
    {
        cacheKey = stored.cacheKey,
        cacheTimestamp = stored.cacheTimestamp,
        GameListType = stored.gameListType,
        games = cache.GetCacheEntries<Game>(stored.gameIds.Cast<object>()),
    };

    public sealed record StoredList(string? cacheKey, string? cacheTimestamp, string? gameListType, List<long> gameIds);
}
