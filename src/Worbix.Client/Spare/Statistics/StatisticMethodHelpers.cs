/*
 * Fills Stats objects from the server's answers, guided by the members that StatisticAttributeUtil
 * finds in the class. Create converts one period: it indexes the entries by name and hands each
 * member to AssignStatisticEntry. For an update, CreateStatsInstanceForAggregationFromResponse
 * calls Create for the values before and after, then attaches the leaderboards of the same period.
 * SetLeaderboards attaches leaderboards to a single object. A statistic missing from the answer is
 * only logged, but a missing period throws.
 */
namespace Worbix.Client;

/// <summary>Converts the server's statistics to objects of the program's own classes, which derive from <see cref="Stats"/>.</summary>
public static class StatisticMethodHelpers
{
    private const string Tag = "Statistic";

    /// <summary>
    /// Without a user id the request's owner is null.
    /// </summary>
    public static StatisticGetRequest ToStatisticGetRequest(UserStatisticsParameters parameters) => new(
        parameters.TimeType, parameters.AggregationPeriod, parameters.AggregationPeriodOffset,
        parameters.UserId is { } userId ? StatisticOwner.FromUserId(userId) : null, parameters.StatisticNames);

    /// <param name="from">In milliseconds since 1970 (UTC), like <paramref name="to"/>.</param>
    public static T CreateInstance<T>(StatisticAggregationPeriod period, string suffix, long from, long to, int offset)
        where T : Stats, new() =>
        new() { AggregationPeriod = period, Suffix = suffix, From = ToUtc(from), To = ToUtc(to), Offset = offset };

    /// <summary>
    /// Two entries with the same name make ToDictionary throw. A null list gives null, which
    /// AssignStatisticEntry treats like a dictionary without the statistic.
    /// </summary>
    public static Dictionary<StatisticName, GetStatisticsEntry>? CreateStatisticEntriesDictionary(List<GetStatisticsEntry>? entries) =>
        entries?.ToDictionary(static entry => StatisticName.FromName(entry.name!));

    /// <summary>Copies a statistic from the server's answer to a property, or an empty entry if the answer lacks the statistic.</summary>
    public static void AssignStatisticEntry(
        StatEntry statEntry, object stats, Dictionary<StatisticName, GetStatisticsEntry>? ownerEntries,
        Dictionary<StatisticName, GetStatisticsEntry>? rivalEntries, string suffix)
    {
        // The name depends on the suffix, so this must be the suffix the statistics were requested
        // with, or the lookup finds nothing.
        var name = statEntry.GetName(suffix);
        // The member decides whose value it shows, the rival's or the owner's. Both dictionaries
        // use the same names, so a mix-up would go unnoticed.
        var found = (statEntry.Rivalry ? rivalEntries : ownerEntries)?.GetValueOrDefault(name);
        if (found is null)
        {
            Log.Warning($"[{Tag}] could not get statistic {name}, this should not happen, the server should always return something...");
        }

        // The substitute is marked Null, so + returns the other operand instead of counting a
        // false 0. Name and type are then set in both cases, because From doesn't know the type.
        var entry = found is null ? new StatisticEntry { LastUpdate = DateTime.UnixEpoch, Null = true } : StatisticEntry.From(found);
        (entry.Name, entry.AggregateTypeImpl) = (name, statEntry.AggregateType);
        statEntry.SetStatisticEntry(stats, entry);
    }

    /// <summary>Returns the statistics of a period before and after an update.</summary>
    public static UpdateGetResponse<T> CreateStatsInstanceForAggregationFromResponse<T>(
        UpdateStatisticsResponse answer, StatisticAggregationPeriod period, string suffix)
        where T : Stats, new()
    {
        var retention = EnumUtils.GetId(period);
        // The period is recognized by the retention of the values after the update. The values
        // before it come from the same response, so the two belong together. A null list throws
        // like a list without the period.
        var changed = answer.getUpdatedStatisticResponses?.Find(response => response.after?.retention == retention)
            ?? throw new InvalidDataException($"The server told nothing of the {retention} statistics.");
        var pair = new UpdateGetResponse<T>(period, Create<T>(changed.before!, period, suffix), Create<T>(changed.after!, period, suffix));
        foreach (var member in StatisticAttributeUtil.GetLeaderboardEntries<T>())
        {
            // An update answer may lack a leaderboard: this is logged, neither view is set, and
            // the statistics are still returned.
            if (FindMatchingLeaderboardPositionResponse(answer, period, member.Prefix) is { } change)
            {
                // Both views come from one change, so they share the leaderboard's details and
                // give the same answer from IsChanged.
                member.SetLeaderboardView(pair.Before, GetLeaderboardViewFromResponse(change, change.before));
                member.SetLeaderboardView(pair.After, GetLeaderboardViewFromResponse(change, change.after));
            }
            else
            {
                Log.Warning($"[{Tag}] unable to find leaderboard prefix/retention: {member.Prefix}/{retention} in the response");
            }
        }
        return pair;
    }

    /// <summary>
    /// Each response supplies only its period here. The method called then searches the answer for
    /// that period and takes the first match, so each period should occur once. A null list gives
    /// an empty result, and an unknown retention is left to EnumUtils.Parse.
    /// </summary>
    public static List<UpdateGetResponse<T>> CreateStatsInstancesFromUpdateStatisticsResponse<T>(UpdateStatisticsResponse answer, string suffix)
        where T : Stats, new() =>
        (answer.getUpdatedStatisticResponses ?? []).ConvertAll(response => CreateStatsInstanceForAggregationFromResponse<T>(
            answer, EnumUtils.Parse<StatisticAggregationPeriod>(response.after?.retention), suffix));

    /// <summary>
    /// Missing details or a missing name count as no match. The suffix isn't compared, so
    /// leaderboards that differ only in it both match.
    /// </summary>
    public static bool DoesPrefixAndRetentionMatch(GetUpdatedLeaderboardPositionResponse answer, StatisticAggregationPeriod period, string prefix) =>
        answer.leaderboardInfo is { name: { } name } info && info.retention == EnumUtils.GetId(period) && StatisticName.FromName(name).Prefix == prefix;

    /// <summary>
    /// Returns the first match, or null if there is none or the answer has no list.
    /// </summary>
    public static GetUpdatedLeaderboardPositionResponse? FindMatchingLeaderboardPositionResponse(
        UpdateStatisticsResponse answer, StatisticAggregationPeriod period, string prefix) =>
        answer.getUpdatedLeaderboardPositionResponses?.Find(response => DoesPrefixAndRetentionMatch(response, period, prefix));

    /// <param name="position">The player's place to show. Null shows <c>change.after</c>, which is their new place.</param>
    public static LeaderboardView GetLeaderboardViewFromResponse(
        GetUpdatedLeaderboardPositionResponse change, LeaderboardPositionResponse? position) =>
        change is { online: true, exists: true }
            ? new LeaderboardView(change.leaderboardInfo, position ?? change.after, online: true, exists: true, change.changed)
            : new LeaderboardView(change.online, change.exists);

    /// <summary>
    /// If the leaderboard is offline or doesn't exist, only the two flags are kept, and the view's
    /// getters throw. Changed is false because a single position has no earlier one to compare
    /// with.
    /// </summary>
    public static LeaderboardView GetLeaderboardViewFromStatisticLeaderboard(StatisticLeaderboard leaderboard) =>
        leaderboard is { online: true, exists: true }
            ? new LeaderboardView(leaderboard.leaderboardInfo, leaderboard.position, online: true, exists: true, changed: false)
            : new LeaderboardView(leaderboard.online, leaderboard.exists);

    internal static T Create<T>(GetStatisticsAggregation values, StatisticAggregationPeriod period, string suffix)
        where T : Stats, new()
    {
        var stats = CreateInstance<T>(period, suffix, values.from, values.to, values.offset);
        var (entries, rivalryEntries) = (
            CreateStatisticEntriesDictionary(values.entries), CreateStatisticEntriesDictionary(values.rivalryEntries));
        // Goes through the members of T, not the server's entries. An entry that no member asks
        // for is ignored, and a member without an entry gets an empty one, so each member found
        // here is assigned.
        foreach (var member in StatisticAttributeUtil.GetStatEntries<T>())
        {
            AssignStatisticEntry(member, stats, entries, rivalryEntries, suffix);
        }
        return stats;
    }

    /// <summary>
    /// The Suffix of stats must be set before this call, as CreateInstance does, because it is part
    /// of the names searched for.
    /// </summary>
    internal static void SetLeaderboards<T>(T stats, List<StatisticLeaderboard>? leaderboards, string? retention)
        where T : Stats
    {
        foreach (var member in StatisticAttributeUtil.GetLeaderboardEntries<T>())
        {
            var name = $"{StatisticName.Of(member.Prefix, stats.Suffix)}";
            // Both the period and the full name, including the suffix, must match. Unlike in an
            // update answer, a leaderboard that isn't found throws, and so does a null list if T
            // has any leaderboard members.
            var found = leaderboards?.Find(board => board.leaderboardInfo?.retention == retention && board.leaderboardInfo?.name == name)
                ?? throw new InvalidDataException($"The server left out the leaderboard {name}.");
            member.SetLeaderboardView(stats, GetLeaderboardViewFromStatisticLeaderboard(found));
        }
    }

    /// <summary>Returns <see cref="DateTime.MaxValue"/> for later times, such as the end of all-time statistics.</summary>
    internal static DateTime ToUtc(long timestamp) =>
        timestamp < (DateTime.MaxValue - DateTime.UnixEpoch).TotalMilliseconds ? DateTime.UnixEpoch.AddMilliseconds(timestamp) : DateTime.MaxValue;
}

/// <summary>
/// Before and After are built with the same period and suffix, so they can be compared property by
/// property.
/// </summary>
public sealed record UpdateGetResponse<T>(StatisticAggregationPeriod AggregationPeriod, T Before, T After)
    where T : Stats;
