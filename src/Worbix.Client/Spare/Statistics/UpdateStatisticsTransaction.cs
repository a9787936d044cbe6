/*
 * Collects new values in an object with attributed properties and sends them together when Commit
 * is called. The methods that return results all wait for one shared task, which Commit completes
 * with the server's response or with a SkylanceRequestException. They can therefore be called
 * before or after Commit, and each call builds its own result objects from the same response.
 */
namespace Worbix.Client;

/// <summary>An update of several statistics. Callers can already await the result before the update is sent.</summary>
public sealed class UpdateStatisticsTransaction<T>(UpdateStatisticsParameters? updateParameters, T instance, StatisticRequests statisticRequests)
    where T : StatTransaction
{
    /// <summary>
    /// Can be completed only once, so a transaction must be committed at most once.
    /// </summary>
    private readonly TaskCompletionSource<UpdateStatisticsResponse> _answer = new();

    /// <summary>
    /// Without parameters the suffix is "default". The same value is used to name the updates and
    /// to read the response, so the two must stay in step.
    /// </summary>
    private string Suffix => (updateParameters?.Suffix ?? StatisticSuffix.DefaultSuffix).String;

    /// <summary>Returns the object in which the caller sets the new values. Statistics without a new value aren't sent.</summary>
    public T GetStatTransaction() => instance;

    /// <summary>
    /// Sends the values that are set at the moment of the call; later changes to the instance
    /// aren't included.
    /// </summary>
    public async Task Commit()
    {
        // Runs before the request, so a missing rival stops the commit and nothing is sent.
        var updates = CreateUpdates();
        try
        {
            _answer.SetResult(await statisticRequests.UpdateStatistics(updates));
        }
        catch (SkylanceRequestException exception)
        {
            // The waiting result tasks fail with the same exception that the rethrow gives to the
            // caller of Commit.
            _answer.SetException(exception);
            throw;
        }
    }

    /// <summary>Returns the result for a period. At least one statistic must request this period in its <see cref="StatFetchOptions"/>.</summary>
    public Task<UpdateGetResponse<TS>> GetCompletionPromise<TS>(StatisticAggregationPeriod aggregationPeriod)
        where TS : Stats, new()
    {
        // One statistic with the period is enough. If the options list only Daily and Weekly,
        // asking for Monthly throws, since no update would request that period from the server.
        if (!StatisticAttributeUtil.GetStatEntries<T>().Exists(entry => entry.FetchOptions?.Aggregations.Contains(aggregationPeriod) == true))
        {
            throw new ArgumentException("There's no annotation to request this aggregation period.", nameof(aggregationPeriod));
        }
        return Complete();

        // The waiting is in a local function because the outer method isn't async: a wrong period
        // throws directly at the call, not later through the task.
        async Task<UpdateGetResponse<TS>> Complete() =>
            StatisticMethodHelpers.CreateStatsInstanceForAggregationFromResponse<TS>(await _answer.Task, aggregationPeriod, Suffix);
    }

    public Task<UpdateGetResponse<TS>> OnDailyUpdated<TS>()
        where TS : Stats, new() =>
        GetCompletionPromise<TS>(StatisticAggregationPeriod.Daily);

    public Task<UpdateGetResponse<TS>> OnWeeklyUpdated<TS>()
        where TS : Stats, new() =>
        GetCompletionPromise<TS>(StatisticAggregationPeriod.Weekly);

    public Task<UpdateGetResponse<TS>> OnMonthlyUpdated<TS>()
        where TS : Stats, new() =>
        GetCompletionPromise<TS>(StatisticAggregationPeriod.Monthly);

    public Task<UpdateGetResponse<TS>> OnYearlyUpdated<TS>()
        where TS : Stats, new() =>
        GetCompletionPromise<TS>(StatisticAggregationPeriod.Yearly);

    public Task<UpdateGetResponse<TS>> OnAllTimeUpdated<TS>()
        where TS : Stats, new() =>
        GetCompletionPromise<TS>(StatisticAggregationPeriod.AllTime);

    /// <summary>
    /// Has no period to check, so it works with whatever periods the response contains.
    /// </summary>
    public async Task<List<UpdateGetResponse<TS>>> OnUpdatesReceived<TS>()
        where TS : Stats, new() =>
        StatisticMethodHelpers.CreateStatsInstancesFromUpdateStatisticsResponse<TS>(await _answer.Task, Suffix);

    private List<UpdateStatisticEntry> CreateUpdates()
    {
        var members = StatisticAttributeUtil.GetStatEntries<T>();
        // Throws if a rivalry statistic exists without a rival, even if that statistic has no new
        // value. After this, rival can be read below for members with Rivalry set.
        var rival = StatisticMethods.CheckRival(members, updateParameters?.Rival);
        var updates = new List<UpdateStatisticEntry>();
        foreach (var member in members)
        {
            // Skips a property that is null and an entry still marked as Null. If only one of
            // three statistics was set, the list has one update; if none was set, it is empty and
            // Commit still sends it.
            if (member.GetStatisticEntry(instance) is { Null: false } entry)
            {
                // The rival is attached only to rivalry statistics, and a response query only to
                // statistics that have StatFetchOptions. The others leave these fields null.
                updates.Add(new UpdateStatisticEntry
                {
                    name = $"{StatisticName.Of(member.Prefix, Suffix)}",
                    rivalType = member.Rivalry ? rival!.Type : null,
                    rivalId = member.Rivalry ? rival!.Id : null,
                    value = entry.Value,
                    metadata = Worbix.Wire.Utils.ToKeyValueArray(entry.Metadata),
                    responseQuery = member.FetchOptions is { } options ? CreateQuery(options) : null,
                });
            }
        }
        return updates;
    }

    /// <summary>
    /// Turns the attribute into the form that is sent, with the periods as text ids in the order in
    /// which the attribute lists them.
    /// </summary>
    private static UpdateStatisticsResponseQuery CreateQuery(StatFetchOptions options) => new()
    {
        timeType = EnumUtils.GetId(options.TimeType),
        aggregations = [.. options.Aggregations.Select(static period => EnumUtils.GetId(period))],
        statisticChangesInResponse = options.FetchStatisticUpdates,
        leaderboardChangesInResponse = options.FetchLeaderboardUpdates,
    };
}
