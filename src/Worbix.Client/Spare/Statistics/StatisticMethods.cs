/*
 * Offers two ways to read statistics. Callers either list the names themselves and get entries
 * keyed by name, or pass a Stats type whose attributed properties supply the names and receive the
 * values. Both ways send one request for a whole batch and match answers to questions by position,
 * so the order must stay the same from parameters to result. Writing goes either through
 * UpdateMyStatistics, which gives the caller nothing to await, or through a transaction that sends
 * its values when it is committed.
 */
namespace Worbix.Client;

/// <summary>Statistics that a game defines with its own names. The server combines their values for each day, week, month and year.</summary>
public sealed class StatisticMethods : SkylanceMethods<StatisticRequests>
{
    /// <summary>
    /// Wraps the parameters in a list of one and takes the first answer, so a single request
    /// follows the same path as a batch.
    /// </summary>
    public async Task<List<StatisticGetResponse>> GetUserStatistics(UserStatisticsParameters parameters) =>
        (await Requests.GetStatistics([StatisticMethodHelpers.ToStatisticGetRequest(parameters)]))[0];

    /// <summary>
    /// Gives the answers out twice: each set's ResultAction gets a task for its own answer, and the
    /// returned list holds the answers in the order of the sets.
    /// </summary>
    public async Task<List<List<StatisticGetResponse>>> GetUserStatisticsBatch(params IReadOnlyList<UserStatisticsParametersInBatch> sets)
    {
        // With no sets there is nothing to ask, so this returns an empty list without a request.
        if (sets.Count == 0)
        {
            Services.Utils.LogWarning(
                "Statistic", "got GetUserStatisticsBatch call with no GetUserStatisticsParameters, will not do anything.");
            return [];
        }

        // ToList is needed because Select is lazy: each later enumeration would otherwise create
        // new task sources, and the tasks given to the callbacks would never finish.
        var results = sets.Select(static _ => new TaskCompletionSource<List<StatisticGetResponse>>()).ToList();
        foreach (var (set, result) in sets.Zip(results))
        {
            // The callbacks run before the request starts, so each one receives a task that is
            // still unfinished.
            set.ResultAction?.Invoke(result.Task);
        }
        try
        {
            var answers = await Requests.GetStatistics([.. sets.Select(static set => StatisticMethodHelpers.ToStatisticGetRequest(set.Parameters))]);
            // Must come before the Zip below, which stops at the shorter list. With 3 sets and 2
            // answers, the third task would stay unfinished; here the mismatch throws and the
            // catch block fails the tasks instead.
            CheckCount(sets, answers);
            foreach (var (result, answer) in results.Zip(answers))
            {
                result.SetResult(answer);
            }
            return answers;
        }
        catch (Exception exception)
        {
            // Passes the failure to those who hold only a task, while the rethrow informs the
            // direct caller. TrySetException skips a task that already has its result, where
            // SetException would throw.
            results.ForEach(result => result.TrySetException(exception));
            throw;
        }
    }

    /// <summary>
    /// Returns at once. The task goes to LogFailure, so a caller that needs the outcome should use
    /// a transaction instead.
    /// </summary>
    public void UpdateMyStatistics(params MyStatisticUpdate[] updates) =>
        Requests.UpdateStatistics([.. updates.Select(static update => update.ToStatisticUpdate())]).LogFailure();

    public Task<GetLeaderboardPositionResponse> GetLeaderboardPosition(LeaderboardId fullLeaderboardId, string ownerId, string ownerType) =>
        Requests.GetLeaderboardPosition(new LeaderboardRequests.RequestGetLeaderboardPosition
        {
            fullLeaderboardId = fullLeaderboardId.String, ownerId = ownerId, ownerType = ownerType,
        });

    /// <summary>
    /// Fills each Stat property of a new T with an entry, so the caller can set values without
    /// creating entries first. Nothing is sent until Commit is called on the returned transaction.
    /// </summary>
    public UpdateStatisticsTransaction<T> CreateNewStatisticTransaction<T>(UpdateStatisticsParameters? parameters = null)
        where T : StatTransaction, new()
    {
        var instance = new T();
        foreach (var member in StatisticAttributeUtil.GetStatEntries<T>())
        {
            // Null = true marks the statistic as not set. Commit leaves out entries that still
            // have this mark.
            member.SetStatisticEntry(instance, new StatisticEntry
            {
                Name = StatisticName.Of(member.Prefix, parameters?.Suffix.String),
                AggregateTypeImpl = member.AggregateType,
                LastUpdate = WallClock.UtcNow,
                Null = true,
            });
        }
        return new UpdateStatisticsTransaction<T>(parameters, instance, Requests);
    }

    /// <summary>Requests statistics. The result contains an object for each period.</summary>
    public async Task<List<T>> GetUserStatistics<T>(GetUserStatsParameters parameters)
        where T : Stats, new() =>
        (await GetUserStatistics<T>([parameters]))[0];

    /// <summary>
    /// The outer list follows the order of the parameters, and each inner list has one T for each
    /// period in that answer. An answer without a result gives an empty inner list.
    /// </summary>
    public async Task<List<List<T>>> GetUserStatistics<T>(List<GetUserStatsParameters> parameters)
        where T : Stats, new()
    {
        var members = StatisticAttributeUtil.GetStatEntries<T>();
        var answer = await Requests.GetStatistics(new RequestGetStatistics { entries = parameters.ConvertAll(set => CreateRequest(set, members)) });
        // For a request with parameters, a null list counts as 0 answers and throws here, so the
        // Zip below gets a list of matching length.
        CheckCount(parameters, answer.entries ?? []);
        return [.. parameters.Zip(answer.entries!, static (set, entry) => (entry.result ?? []).ConvertAll(values =>
        {
            var stats = StatisticMethodHelpers.Create<T>(values, set.AggregationPeriod, set.Suffix.String);
            if (set.IncludeLeaderboard)
            {
                // The leaderboards belong to the whole answer entry, not to one period, so the
                // retention of these values is passed along with them.
                StatisticMethodHelpers.SetLeaderboards(stats, entry.leaderboardEntries, values.retention);
            }
            return stats;
        }))];
    }

    public Task<List<T>> GetLeaderboards<T>(GetUserStatisticLeaderboardParameters parameters)
        where T : Stats, new() =>
        GetLeaderboards<T>([parameters]);

    /// <summary>Requests leaderboards. For each of the parameters, the result contains an object in which only the leaderboards are set.</summary>
    public async Task<List<T>> GetLeaderboards<T>(List<GetUserStatisticLeaderboardParameters> parameters)
        where T : Stats, new()
    {
        var members = StatisticAttributeUtil.GetLeaderboardEntries<T>();
        // Each set asks for the leaderboards of all LeaderboardPos properties of T, with the set's
        // suffix. The prefix "rounds" and the suffix "daily" give "rounds:daily".
        var answer = await Requests.GetLeaderboardForStatistic(parameters.ConvertAll(set => new GetLeaderboardRequestEntry
        {
            statisticNames = members.ConvertAll(member => $"{StatisticName.Of(member.Prefix, set.Suffix.String)}"),
            retention = EnumUtils.GetId(set.Retention),
            ownerType = set.OwnerType,
            ownerId = set.OwnerId,
            topEntriesLimit = set.TopEntriesLimit,
            aboveEntriesLimit = set.AboveEntriesLimit,
            belowEntriesLimit = set.BelowEntriesLimit,
        }));
        // The same check as for statistics: each answer is paired with its parameters by position,
        // so the counts must agree first.
        CheckCount(parameters, answer.leaderboardEntries ?? []);
        return [.. parameters.Zip(answer.leaderboardEntries!, static (set, entry) =>
        {
            var stats = StatisticMethodHelpers.CreateInstance<T>(set.Retention, set.Suffix.String, 0, 0, 0);
            // The answer entry is read with the retention that was requested, since the same set
            // produced both.
            StatisticMethodHelpers.SetLeaderboards(stats, entry.leaderboards, EnumUtils.GetId(set.Retention));
            return stats;
        })];
    }

    /// <summary>
    /// Returns the rival unchanged, and null is accepted only if no member has Rivalry set.
    /// Transactions call this too and rely on it when they read the rival's type and id for a
    /// rivalry statistic.
    /// </summary>
    internal static StatisticOwner? CheckRival(List<StatEntry> members, StatisticOwner? rival) =>
        rival is null && members.Exists(static member => member.Rivalry)
            ? throw new InvalidOperationException("rival definitions found, but no rival statistic owner is set on parameters")
            : rival;

    private static GetStatisticsRequestEntry CreateRequest(GetUserStatsParameters set, List<StatEntry> members)
    {
        var rival = CheckRival(members, set.Rival);
        // Rivalry statistics travel in a separate list, which is sent as null rather than empty
        // when T has none.
        var rivalryNames = GetNames(isRivalry: true);
        return new GetStatisticsRequestEntry
        {
            ownerType = set.StatisticOwner?.Type,
            ownerId = set.StatisticOwner?.Id,
            timeType = EnumUtils.GetId(set.TimeType),
            statisticNames = GetNames(isRivalry: false),
            aggregation = EnumUtils.GetId(set.AggregationPeriod),
            aggregationOffset = set.AggregationOffset,
            rivalType = rival?.Type,
            rivalId = rival?.Id,
            rivalryStatisticNames = rivalryNames.Count == 0 ? null : rivalryNames,
            includeLeaderboard = set.IncludeLeaderboard,
        };

        // Selects one of the two groups by the Rivalry flag. A suffix on the attribute wins over
        // the one in the parameters: with the prefix "rounds", the attribute suffix "weekly" and
        // the parameter suffix "daily", the name is "rounds:weekly".
        List<string> GetNames(bool isRivalry) =>
            [.. members.Where(member => member.Rivalry == isRivalry).Select(member => $"{member.GetName(set.Suffix.String)}")];
    }

    /// <summary>
    /// Guards the pairing by position. It compares only the counts, so it can't notice answers that
    /// arrive in a different order.
    /// </summary>
    private static void CheckCount<TQuestion, TAnswer>(IReadOnlyCollection<TQuestion> questions, List<TAnswer> answers)
    {
        if (questions.Count != answers.Count)
        {
            throw new InvalidDataException("promises and result list does not match, server error?");
        }
    }
}
