using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>Requests the statistics of players. Only the logged-in player's statistics are stored on the device.</summary>
public sealed class StatisticMethodsExtended : SkylanceMethods<StatisticMethodsRequests>
{
    private const int UsualRanking = 1500;

    public static StatisticMethodsExtended Instance => OnePerGame<StatisticMethodsExtended>.Instance;

    private static long Player => CoreSessionPlayerPersistedData.Instance.GetUserId();

    private TessaryCache Cache => Services.TessaryCache;

    public override void Init(SkylanceMethodsParams parameters)
    {
        base.Init(parameters);
        Cache.RegisterCacheSerializerV2(new UserStatisticsCacheSerializer());
    }

    public UserStatistic? GetUserStatisticFromCache(long userId, int language) =>
        Cache.GetCacheEntry<UserStatistic>(new UserStatistic { userId = userId, language = language }.CacheIdentifier);

    public UserStatistic? GetPlayerStatsFromCache(int language) => GetUserStatisticFromCache(Player, language);

    /// <summary>Returns the player's rating, or the average rating if the player has none.</summary>
    public int GetRanking(int language) => GetPlayerStatsFromCache(language) is { ranking: > 0 and var ranking } ? (int)ranking : UsualRanking;

    public Task<UserStatistic> GetUserStats(long userId, int language) => Requests.GetUserStats(userId, language);

    public async Task<UserStatistic> RequestGetPlayerStats(int language)
    {
        var answer = await Requests.GetPlayerStats(Player, language, GetPlayerStatsFromCache(language));
        return Cache.DoCache(answer) ?? answer;
    }

    /// <summary>Requests a player's statistics. They contain an entry for each language in which the player has played.</summary>
    public async Task<UserStatistics> GetAllUserStats(long userId)
    {
        var answer = RemoveTeamPlayStats(await Requests.GetAllUserStats(userId));
        return userId == Player ? Cache.DoCache(answer) ?? answer : answer;
    }

    /// <summary>Requests the logged-in player's statistics. Fails if nobody is logged in.</summary>
    public Task<UserStatistics> GetAllPlayerStats() => Player == 0
        ? Task.FromException<UserStatistics>(new InvalidOperationException("Nobody is logged in."))
        : GetAllUserStats(Player);

    /// <summary>Requests the player's statistics from all games, including team games and campaigns, which the profile doesn't show.</summary>
    public async Task<UserStatistics> GetStatsOfAllGames()
    {
        var answer = await Requests.GetAllUserStats(Player);
        var all = new UserStatistics { statistics = [.. answer.statistics ?? []] };
        Cache.DoCache(RemoveTeamPlayStats(answer));
        return all;
    }

    public UserStatistics? GetAllUserStatsFromCache(long userId) => userId == Player ? GetAllPlayerStatisticFromCache() : null;

    public UserStatistics? GetAllPlayerStatsFromCache() => Player == 0 ? null : GetAllPlayerStatisticFromCache();

    public UserStatistics? GetAllPlayerStatisticFromCache() => Cache.GetCacheEntry<UserStatistics>("statistics");

    /// <summary>Removes the entries of team games and campaigns.</summary>
    public UserStatistics RemoveTeamPlayStats(UserStatistics userStats)
    {
        userStats.statistics?.RemoveAll(static statistic => statistic.type != 0);
        return userStats;
    }

    public async Task<OpponentStatsList> GetOpponentStatsList(int language)
    {
        var answer = await Requests.GetOpponentStatsList(language, GetOpponentStatsListFromCache(language, type: 0));
        return Cache.DoCache(answer) ?? answer;
    }

    public OpponentStatsList? GetOpponentStatsListFromCache(int language, int type) =>
        Cache.GetCacheEntry<OpponentStatsList>($"{type}:{language}");
}

public sealed class StatisticMethodsRequests(QueueExecutor queueExecutor, Utils utils) : SkylanceRequests(queueExecutor, utils)
{
    public Task<UserStatistic> GetUserStats(long userId, int language) => GetPlayerStats(userId, language, cached: null);

    /// <param name="cached">The copy on the device. The server sends the data only if this copy is out of date.</param>
    public Task<UserStatistic> GetPlayerStats(long id, int language, UserStatistic? cached) =>
        Send(new RequestReadPlayerStats { user = new User { userId = id }, game = new Game { language = language } }.CopyCacheKeys(cached));

    public Task<UserStatistics> GetAllUserStats(long userId) =>
        Send(new RequestReadAllPlayerStats { user = new User { userId = userId }, game = new Game { language = (int)BoardLanguage.Current } });

    /// <inheritdoc cref="GetPlayerStats"/>
    public Task<OpponentStatsList> GetOpponentStatsList(int language, OpponentStatsList? cached) =>
        Send(new RequestOpponentStatsList { game = new Game { language = language } }.CopyCacheKeys(cached));
}

/// <summary>Stores a list of statistics as a list of cache keys. The statistics themselves are separate entries in the cache.</summary>
public sealed class UserStatisticsCacheSerializer : ICacheSerializerV2<UserStatisticsCacheSerializer.StoredList, UserStatistics>
{
    public StoredList Serialize(UserStatistics value, TessaryCache cache) => new((value.statistics ?? []).ConvertAll(statistic =>
    {
        cache.DoCache(statistic);
        return (string)statistic.CacheIdentifier;
    }));

    public UserStatistics? Deserialize(StoredList? stored, TessaryCache cache) => stored is null ? null : new UserStatistics
    {
        statistics = cache.GetCacheEntries<UserStatistic>(stored.userStatisticCacheKeys),
    };

    public sealed record StoredList(List<string> userStatisticCacheKeys);
}
