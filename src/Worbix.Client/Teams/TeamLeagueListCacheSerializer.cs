/*
 * Splits a team league into a small record and separate team entries for the cache, and joins them
 * again on reading. A property of the league survives only if the stored record, Serialize and
 * Deserialize all carry it.
 */
using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>Stores only the ids of the teams in the league. The cache contains each team as a separate entry.</summary>
public sealed class TeamLeagueListCacheSerializer : ICacheSerializerV2<TeamLeagueListCacheSerializer.StoredLeague, TeamLeague>
{
    /// <summary>
    /// A null team list is stored as an empty list, so the two can't be told apart later.
    /// </summary>
    public StoredLeague Serialize(TeamLeague value, TessaryCache cache)
    {
        foreach (var team in value.teams ?? [])
        {
            cache.PutCacheEntry(team);
        }
        return new StoredLeague(
            value.cacheKey, value.teams?.ConvertAll(static team => (string)team.CacheIdentifier) ?? [], value.division, value.promoteLimit,
            value.demoteLimit, value.startDate, value.duration);
    }

    public TeamLeague? Deserialize(StoredLeague? stored, TessaryCache cache) => stored is null ? null : new TeamLeague
    {
        cacheKey = stored.cacheKey,
        division = stored.division,
        promoteLimit = stored.promoteLimit,
        demoteLimit = stored.demoteLimit,
        startDate = stored.startDate,
        duration = stored.duration,
        teams = cache.GetCacheEntries<Team>(stored.teamplayCacheKeys),
    };

    /// <summary>
    /// Three neighbouring parameters are ints and are passed by position, so swapping two of them
    /// still compiles but mixes up the league's limits.
    /// </summary>
    public sealed record StoredLeague(
        string? cacheKey, List<string> teamplayCacheKeys, int division, int promoteLimit, int demoteLimit, long startDate, ulong duration);
}
