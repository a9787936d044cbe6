using Newtonsoft.Json;

namespace Worbix.Wire.Games;

public static class GameListType
{
    public const string REQUESTS = "requests";
    public const string INVITES = "invites";
    public const string GAMES = "games";
    public const string FINISHEDGAMES = "finishedGames";
}

public sealed class GameList : CachedResponse
{
    public List<Game>? games { get; set; }

    /// <summary>
    /// One of the names in <see cref="GameListType"/>. The server doesn't send it. The client knows it, because an answer always contains the lists
    /// in the same order.
    /// </summary>
    [JsonIgnore]
    public string? GameListType { get; set; }

    public override object? CacheIdentifier => GameListType;

    public override void ExtraCache(IResponseCache cache)
    {
        for (var i = 0; i < games?.Count; i++)
        {
            games[i] = cache.DoCache(games[i]) ?? games[i];
        }
    }
}

public sealed class CacheableGameLists : Response
{
    /// <summary>The lists of requests, invitations, running games and finished games, in this order.</summary>
    public List<GameList>? cacheableGameList { get; set; }

    public Tournament? tournament { get; set; }
}

/// <summary>The version of a list that the client already has, so that the server needn't send an unchanged list again.</summary>
public sealed class RequestGameList
{
    public string? cacheKey { get; set; }
    public string? cacheTimestamp { get; set; }
    public List<CacheEntry>? cacheEntries { get; set; }

    public RequestGameList InitWithGameList(GameList? gameList)
    {
        cacheEntries = [];
        if (gameList?.games is not { } games)
        {
            return this;
        }

        cacheKey = gameList.cacheKey;
        cacheTimestamp = gameList.cacheTimestamp;
        cacheEntries.AddRange(games.Select(game => new CacheEntry
        {
            id = game.id,
            lastUpdated = game.lastUpdated,
            cacheKey = game.cacheKey,
            cacheTimestamp = game.cacheTimestamp,
        }));
        return this;
    }
}

/// <summary>The version of a game that the client already has.</summary>
public sealed class CacheEntry
{
    public long id { get; set; }
    public long lastUpdated { get; set; }
    public string? cacheKey { get; set; }
    public string? cacheTimestamp { get; set; }
}
