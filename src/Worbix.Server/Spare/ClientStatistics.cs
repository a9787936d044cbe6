/*
 * Stores every reported value as a row of its own in statistic_updates and computes sums and
 * rankings from these rows on request, so there are no totals to keep in step. Period.Find turns a
 * kind of period into a span that includes From and excludes To. The public methods share Sum for
 * one player's numbers and Rank for the order of all players. Rows with an empty rival are a
 * player's general numbers; rows with a rival count only in rivalry sums, not in rankings.
 */
using System.Globalization;
using Worbix.Server.Players;
using static Worbix.Server.InputLimits;

namespace Worbix.Server.Spare;

/// <summary>
/// Numbers that clients count for their players. The clients also choose the names of these numbers. The server computes their sums for any day,
/// week, month or year, or for all time, and ranks the players by them.
/// </summary>
internal sealed class ClientStatistics(Database database, TimeProvider clock, PlayerRecords players, Presence presence, DoneRequests doneRequests)
{
    /// <summary>The largest value that a client can add at once. Billions of such values still fit into the sum.</summary>
    private const long Most = int.MaxValue;

    /// <summary>
    /// Caps the places in each direction of a leaderboard, and also the number of online users in
    /// one answer.
    /// </summary>
    private const int MostPlaces = 100;

    /// <summary>
    /// Each name runs a query of its own, and a second one if the leaderboard is wanted, so the
    /// function passed to CheckList counts names instead of entries.
    /// </summary>
    public GetStatisticsResponse Read(long player, RequestGetStatistics request) => new()
    {
        entries = CheckList(request.entries, entry => (entry.statisticNames?.Count ?? 0) + (entry.rivalryStatisticNames?.Count ?? 0)).ConvertAll(entry =>
        {
            var owner = FindOwner(player, entry.ownerType, entry.ownerId);
            var period = Period.Find(clock, request, entry.aggregation, entry.timeType, entry.aggregationOffset);
            return new GetStatisticsResponseEntry
            {
                request = entry,
                result = [Sum(owner, period, entry.statisticNames ?? [], entry.rivalryStatisticNames ?? [], NameRival(entry.rivalType, entry.rivalId))],
                leaderboardEntries = entry.includeLeaderboard
                    ? entry.statisticNames?.ConvertAll(name => Rank(name, period).Show(owner, top: 0, above: 1, below: 1))
                    : null,
            };
        }),
    };

    public UpdateStatisticsResponse Update(long player, RequestUpdateStatistics request) => doneRequests.Once(player, request, () =>
    {
        var updates = CheckList(request.statisticUpdates);
        // Must run before the inserts, or both descriptions would show the new values. Describe
        // gets the same updates both times and so builds its lists in the same order, which lets
        // Zip pair them by position.
        var before = Describe(player, request, updates);
        foreach (var update in updates)
        {
            // Values beyond 2,147,483,647 in either direction are stored as that limit. Missing
            // metadata stays NULL, and Sum gives it back as null.
            database.Execute(
                $"""
                INSERT INTO statistic_updates (account, name, rival, time, value, metadata)
                VALUES (
                    {player}, {update.name}, {NameRival(update.rivalType, update.rivalId)}, {clock.GetTimeOf(request)},
                    {Math.Clamp(update.value, -Most, Most)},
                    {(update.metadata is null ? null : Json.Write(update.metadata))})
                """);
        }

        var after = Describe(player, request, updates);
        // A player who had no place before has a null rank, so a first place counts as changed,
        // while no place before and after does not.
        return new UpdateStatisticsResponse
        {
            getUpdatedStatisticResponses =
                [.. before.Sums.Zip(after.Sums, (old, now) => new GetUpdatedStatisticResponse { before = old, after = now })],
            getUpdatedLeaderboardPositionResponses =
            [
                .. before.Places.Zip(after.Places, (old, now) => new GetUpdatedLeaderboardPositionResponse
                {
                    exists = true,
                    online = true,
                    changed = old.position?.entry?.rank != now.position?.entry?.rank,
                    leaderboardInfo = now.leaderboardInfo,
                    before = old.position,
                    after = now.position,
                }),
            ],
        };
    });

    /// <summary>
    /// The three limits are capped one by one, so an answer holds at most 301 places per name: 100
    /// at the top, 100 above, 100 below and the owner's own.
    /// </summary>
    public GetStatisticLeaderboardResponse ReadLeaderboards(long player, RequestGetLeaderboardForStatistic request) => new()
    {
        leaderboardEntries = CheckList(request.leaderboardRequestEntries, entry => entry.statisticNames?.Count ?? 0).ConvertAll(entry => new GetLeaderboardResponseEntry
        {
            request = entry,
            leaderboards = entry.statisticNames?.ConvertAll(name => Rank(name, Period.Find(clock, request, entry.retention)).Show(
                FindOwner(player, entry.ownerType, entry.ownerId), Math.Min(entry.topEntriesLimit, MostPlaces),
                Math.Min(entry.aboveEntriesLimit, MostPlaces), Math.Min(entry.belowEntriesLimit, MostPlaces))),
        }),
    };

    public GetLeaderboardPositionResponse ReadPosition(long player, LeaderboardRequests.RequestGetLeaderboardPosition request)
    {
        // Splits at the last separator, because a name may contain one too: "words/long/weekly"
        // gives the name "words/long" and the period "weekly". A null id, one without a separator
        // and one that starts with its only separator are all refused.
        if (request.fullLeaderboardId?.LastIndexOf(Leaderboard.IdSeparator) is not (> 0 and var end))
        {
            throw new RefusedException(ServerError.ENTITY_NOT_FOUND);
        }

        var ranking = Rank(request.fullLeaderboardId[..end], Period.Find(clock, request, request.fullLeaderboardId[(end + 1)..]));
        var board = ranking.Show(FindOwner(player, request.ownerType, request.ownerId), top: 10, above: 5, below: 5);
        return new GetLeaderboardPositionResponse
        {
            online = true, enabled = true, leaderboardInfo = board.leaderboardInfo, positions = board.position,
        };
    }

    public FindOnlineUsersResponse FindOnline(long player, RequestFindOnlineUsers request)
    {
        var queries = CheckList(request.statisticsRequests, query => query.statisticNames?.Count ?? 0);
        // The player who asks is left out before the cut, so he does not use up one of the places.
        var found = presence.Find(request.onlineNamespace, request.referenceValue).Where(other => other != player)
            .Take(Math.Min(request.desiredNumberOfUsers, MostPlaces)).ToList();
        // Keyed by id, so the answer keeps the order of found, whatever order the users are read
        // in. Each player found must have a user here, or the lookup below throws.
        var users = players.Read(found).ToDictionary(user => user.userId);
        return new FindOnlineUsersResponse
        {
            users = found.ConvertAll(other => new UserWithStats
            {
                user = users[other],
                statisticEntries =
                    [.. queries.SelectMany(query => Sum(other, Period.Find(clock, request, query.aggregation), query.statisticNames ?? []).entries!)],
            }),
        };
    }

    /// <summary>
    /// With neither type nor id, the owner is the player who asks. Half a pair, another type or an
    /// id that is not a number is refused.
    /// </summary>
    private static long FindOwner(long player, string? type, string? id) => (type, id) switch
    {
        (null, null) => player,
        ("user", not null) when long.TryParse(id, CultureInfo.InvariantCulture, out var owner) => owner,
        _ => throw new RefusedException(ServerError.ENTITY_NOT_FOUND),
    };

    /// <summary>
    /// Rival 42 of type "user" becomes "user:42", and no id becomes "". Stored rows contain this
    /// text and Sum compares it exactly, so a new format would no longer match old rows.
    /// </summary>
    private static string NameRival(string? type, string? id) => id is null ? "" : $"{type}:{id}";

    /// <summary>Called before and after the updates: reads the player's statistics and leaderboard places that the updates change.</summary>
    private (List<GetStatisticsAggregation> Sums, List<StatisticLeaderboard> Places) Describe(
        long player, Request request, List<UpdateStatisticEntry> updates)
    {
        var (sums, places) = (new List<GetStatisticsAggregation>(), new List<StatisticLeaderboard>());
        // Makes one group for each pair of retention and time type, so two updates that both ask
        // for the same week share one sum with two names. Distinct keeps an update that lists a
        // retention twice from entering its group twice. Updates without a responseQuery produce
        // no rows here, which is why the code below can rely on it.
        var wishes = from update in updates
                     from retention in (update.responseQuery?.aggregations ?? []).Distinct()
                     group update by (retention, update.responseQuery!.timeType);
        foreach (var wish in wishes)
        {
            var period = Period.Find(clock, request, wish.Key.retention, wish.Key.timeType);
            // Splits the names by whether the update has a rival: false holds the general numbers,
            // true the rivalry ones.
            var told = wish.Where(update => update.responseQuery!.statisticChangesInResponse).ToLookup(update => update.rivalId != null);
            var rival = told[true].FirstOrDefault();
            sums.Add(Sum(
                player, period, [.. told[false].Select(update => update.name!)], [.. told[true].Select(update => update.name!)],
                NameRival(rival?.rivalType, rival?.rivalId)));
            places.AddRange(wish.Where(update => update.responseQuery!.leaderboardChangesInResponse)
                .Select(update => Rank(update.name!, period).Show(player, top: 0, above: 1, below: 1)));
        }
        return (sums, places);
    }

    /// <summary>
    /// Plain names are summed with an empty rival. Without a list of rivalry names, rivalryEntries
    /// stays null instead of becoming empty.
    /// </summary>
    private GetStatisticsAggregation Sum(
        long owner, Period period, List<string> names, List<string>? rivalryNames = null, string rival = "") => new()
    {
        offset = period.Offset,
        retention = period.Retention,
        from = period.From,
        to = period.To,
        entries = names.ConvertAll(name => Sum(owner, period, name, "")),
        rivalryEntries = rivalryNames?.ConvertAll(name => Sum(owner, period, name, rival)),
    };

    /// <summary>
    /// An aggregate query without GROUP BY returns a row even if nothing matches, so an unknown
    /// name gives 0 for the numbers and null for the metadata. The query must keep max(time) as its
    /// only min or max: with a second one, SQLite no longer ties the metadata to the latest row.
    /// </summary>
    private GetStatisticsEntry Sum(long owner, Period period, string name, string rival)
    {
        // Because the query contains max(time), SQLite takes the metadata from the row with the latest time.
        var (value, lastUpdate, updates, metadata) = database.First<(long, long, long, string?)>(
            $"""
            SELECT coalesce(sum(value), 0), coalesce(max(time), 0), count(*), metadata FROM statistic_updates
            WHERE name = {name} AND account = {owner} AND rival = {rival} AND time >= {period.From} AND time < {period.To}
            """);
        return new GetStatisticsEntry
        {
            name = name, value = value, lastUpdate = lastUpdate, updates = updates,
            metadata = metadata is null ? null : Json.Read<List<KeyValue>>(metadata),
        };
    }

    /// <summary>
    /// Of two players with equal totals, the one whose last update is earlier ranks higher: 50
    /// reached at time 1000 comes before 50 reached at 2000. Players without an update in the
    /// period are not in the list, so Show finds no place for them.
    /// </summary>
    private Leaderboard Rank(string name, Period period) => new(name, period, players, database.All<(long, long, long)>(
        $"""
        SELECT account, sum(value) AS total, max(time) FROM statistic_updates
        WHERE name = {name} AND rival = '' AND time >= {period.From} AND time < {period.To}
        GROUP BY account ORDER BY total DESC, max(time)
        """));
}
