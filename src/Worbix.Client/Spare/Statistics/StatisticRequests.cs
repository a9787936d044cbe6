/*
 * Translates between the client's statistic types and the request and response types that are
 * sent, then passes each request to Send. GetStatistics and UpdateStatistics each have two
 * overloads: one takes client types and converts them, and the other takes request types that the
 * caller has already built. The converting overload calls the other one, so both kinds of caller
 * share one path to Send.
 */
namespace Worbix.Client;

public sealed class StatisticRequests(QueueExecutor queueExecutor, Utils utils) : SkylanceRequests(queueExecutor, utils)
{
    /// <summary>Requests statistics. The result contains a list for each request, with an entry for each period.</summary>
    public async Task<List<List<StatisticGetResponse>>> GetStatistics(List<StatisticGetRequest> requests)
    {
        // The two Convert overloads are told apart by their argument type: this one builds a
        // request entry, and the one below reads an answer.
        var answer = await GetStatistics(new RequestGetStatistics { entries = requests.ConvertAll(Convert) });
        // Null lists become empty ones. Missing entries therefore give a list shorter than the
        // requests, which GetUserStatisticsBatch detects by its count check.
        return (answer.entries ?? []).ConvertAll(static entry => (entry.result ?? []).ConvertAll(Convert));
    }

    public Task<GetStatisticsResponse> GetStatistics(RequestGetStatistics request) => Send(request);

    /// <summary>
    /// Names are sent as text, such as "rounds:daily". This overload sets no rival and no response
    /// query; a transaction fills those in itself and calls the overload below.
    /// </summary>
    public Task UpdateStatistics(List<StatisticUpdate> updates) => UpdateStatistics(updates.ConvertAll(static update => new UpdateStatisticEntry
    {
        name = $"{update.Name}", value = update.Value, metadata = Worbix.Wire.Utils.ToKeyValueArray(update.Metadata),
    }));

    public Task<UpdateStatisticsResponse> UpdateStatistics(List<UpdateStatisticEntry> updates) =>
        Send(new RequestUpdateStatistics { statisticUpdates = updates });

    public Task<GetStatisticLeaderboardResponse> GetLeaderboardForStatistic(List<GetLeaderboardRequestEntry> entries) =>
        Send(new RequestGetLeaderboardForStatistic { leaderboardRequestEntries = entries });

    public Task<GetLeaderboardPositionResponse> GetLeaderboardPosition(LeaderboardRequests.RequestGetLeaderboardPosition request) => Send(request);

    /// <summary>
    /// A null owner leaves both the type and the id null.
    /// </summary>
    private static GetStatisticsRequestEntry Convert(StatisticGetRequest request) => new()
    {
        ownerType = request.Owner?.Type,
        ownerId = request.Owner?.Id,
        aggregation = EnumUtils.GetId(request.AggregationPeriod),
        aggregationOffset = request.AggregationPeriodOffset,
        timeType = EnumUtils.GetId(request.TimeType),
        statisticNames = request.Names.ConvertAll(static name => $"{name}"),
    };

    /// <summary>
    /// The entries are keyed by StatisticName, a record, so a lookup works with any equal prefix
    /// and suffix. ToDictionary throws if two entries have the same name or if a name is null.
    /// </summary>
    private static StatisticGetResponse Convert(GetStatisticsAggregation values) => new(
        values.offset, ToLocalTime(values.from), ToLocalTime(values.to),
        (values.entries ?? []).Select(StatisticEntry.From).ToDictionary(static entry => entry.Name!, static entry => entry with
        {
            LastUpdate = entry.LastUpdate.ToLocalTime(),
        }));

    private static DateTime ToLocalTime(long timestamp) => StatisticMethodHelpers.ToUtc(timestamp).ToLocalTime();
}
