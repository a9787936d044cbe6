/*
 * Holds the data of three requests about statistics, which read them, read their leaderboards or
 * update them, and of answers to them. Each request class names its answer class as the type
 * argument of Request, where Tessary.DeserializeAnswer finds the type to read. The classes have no
 * logic and check nothing: a list or text that was never set is null, and a number or flag is 0 or
 * false. So code that reads them has to allow for null at each level.
 */
namespace Worbix.Wire;

[API("statistic/getStatistics")]
public sealed class RequestGetStatistics : Request<GetStatisticsResponse>
{
    public List<GetStatisticsRequestEntry>? entries { get; set; }
}

[API("statistic/getLeaderboardForStatistic")]
public sealed class RequestGetLeaderboardForStatistic : Request<GetStatisticLeaderboardResponse>
{
    public List<GetLeaderboardRequestEntry>? leaderboardRequestEntries { get; set; }
}

/// <summary>
/// Each element has its own responseQuery, so one request can ask for details about some changes
/// and not about others.
/// </summary>
[API("statistic/updateStatistics")]
public sealed class RequestUpdateStatistics : Request<UpdateStatisticsResponse>
{
    public List<UpdateStatisticEntry>? statisticUpdates { get; set; }
}

/// <summary>The names, the owner and the period of the requested statistics.</summary>
public class GetUpdatedStatisticRequest
{
    public string? ownerType { get; set; }
    public string? ownerId { get; set; }
    public string? timeType { get; set; }

    /// <summary>Each name has a prefix and a suffix, for example "words:default".</summary>
    public List<string>? statisticNames { get; set; }

    public string? aggregation { get; set; }
    public string? rivalType { get; set; }
    public string? rivalId { get; set; }
    public List<string>? rivalryStatisticNames { get; set; }
}

/// <summary>
/// The answer carries this class back in GetStatisticsResponseEntry.request, so a new property here
/// changes both directions.
/// </summary>
public sealed class GetStatisticsRequestEntry : GetUpdatedStatisticRequest
{
    /// <summary>
    /// An int can't be null, so an entry without an offset is the same as one with offset 0.
    /// </summary>
    public int aggregationOffset { get; set; }
    public bool includeLeaderboard { get; set; }
}

public sealed class GetLeaderboardRequestEntry
{
    public List<string>? statisticNames { get; set; }
    public string? retention { get; set; }
    public string? ownerType { get; set; }
    public string? ownerId { get; set; }
    public int topEntriesLimit { get; set; }
    public int aboveEntriesLimit { get; set; }
    public int belowEntriesLimit { get; set; }
}

public sealed class UpdateStatisticEntry
{
    public string? name { get; set; }
    public long value { get; set; }
    public string? rivalType { get; set; }
    public string? rivalId { get; set; }
    public List<KeyValue>? metadata { get; set; }

    /// <summary>The data that the answer should contain about the change. Null if the answer needn't contain any.</summary>
    public UpdateStatisticsResponseQuery? responseQuery { get; set; }
}

/// <summary>
/// Both flags start as false, so a new query asks for neither kind of change until one is set.
/// </summary>
public sealed class UpdateStatisticsResponseQuery
{
    public string? timeType { get; set; }
    public List<string>? aggregations { get; set; }
    public bool statisticChangesInResponse { get; set; }
    public bool leaderboardChangesInResponse { get; set; }
}

/// <summary>One entry for each statistic of the request, in the same order.</summary>
public sealed class GetStatisticsResponse : Response
{
    public List<GetStatisticsResponseEntry>? entries { get; set; }
}

public sealed class GetStatisticsResponseEntry
{
    public GetStatisticsRequestEntry? request { get; set; }
    public List<GetStatisticsAggregation>? result { get; set; }
    public List<StatisticLeaderboard>? leaderboardEntries { get; set; }
}

/// <summary>The values of one period. Its times are in milliseconds since 1970 (UTC).</summary>
public sealed class GetStatisticsAggregation
{
    public int offset { get; set; }
    public string? retention { get; set; }
    /// <summary>
    /// Has to be a long: an int ends at 2147483647 milliseconds, which is less than 25 days after
    /// the start of 1970.
    /// </summary>
    public long from { get; set; }
    public long to { get; set; }
    public List<GetStatisticsEntry>? entries { get; set; }
    public List<GetStatisticsEntry>? rivalryEntries { get; set; }
}

public sealed class GetStatisticsEntry
{
    public string? name { get; set; }
    /// <summary>
    /// A 0 here is ambiguous on its own. With updates at 0 the statistic was never set, but with
    /// updates at 3 the 0 is a real value.
    /// </summary>
    public long value { get; set; }
    public long lastUpdate { get; set; }

    /// <summary>How often the statistic was changed. 0 if it was never set.</summary>
    public long updates { get; set; }

    public List<KeyValue>? metadata { get; set; }
}

public sealed class UpdateStatisticsResponse : Response
{
    public List<GetUpdatedStatisticResponse>? getUpdatedStatisticResponses { get; set; }
    public List<GetUpdatedLeaderboardPositionResponse>? getUpdatedLeaderboardPositionResponses { get; set; }
}

public sealed class GetUpdatedStatisticResponse
{
    /// <summary>
    /// To find a change, compare the entries of the same name in both: 40 before and 55 after is a
    /// gain of 15. Either side can be null.
    /// </summary>
    public GetStatisticsAggregation? before { get; set; }
    public GetStatisticsAggregation? after { get; set; }
}

public sealed class UpdateStatisticsResponseEntry
{
    public List<GetUpdatedStatisticResponse>? updatedStatisticResponses { get; set; }
}

public sealed class GetUpdatedLeaderboardPositionResponse
{
    public bool exists { get; set; }
    public bool changed { get; set; }
    public bool online { get; set; }
    public LeaderboardInfo? leaderboardInfo { get; set; }
    /// <summary>
    /// Unlike the flags above, both positions can be null, so check each before comparing them.
    /// </summary>
    public LeaderboardPositionResponse? before { get; set; }
    public LeaderboardPositionResponse? after { get; set; }
}
