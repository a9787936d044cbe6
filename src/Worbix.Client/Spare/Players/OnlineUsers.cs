/*
 * Converts between the game's types and the server's messages for online searches, and names the
 * owner of a ranking place. A statistics request becomes a message through ToRequest, and each
 * player found comes back wrapped with converted entries.
 */
using System.Globalization;

namespace Worbix.Client;

public sealed record OnlineUserStatisticsRequest(List<StatisticName>? StatisticNames, StatisticAggregationPeriod StatisticAggregationPeriod)
{
    /// <summary>
    /// The period needs an Id attribute, because GetId throws for a member without one.
    /// </summary>
    internal FindOnlineUsersStatisticsRequest ToRequest() => new()
    {
        aggregation = EnumUtils.GetId(StatisticAggregationPeriod),
        statisticNames = StatisticNames?.ConvertAll(name => name.ToString()) ?? [],
    };
}

public sealed record UserWithStatEntries(User? User, List<StatisticEntry> StatisticEntries)
{
    /// <summary>
    /// A missing list becomes empty, so EntryForName can search it and return null.
    /// </summary>
    public UserWithStatEntries(UserWithStats found)
        : this(found.user, found.statisticEntries?.ConvertAll(StatisticEntry.From) ?? [])
    {
    }

    public StatisticEntry? EntryForName(StatisticName name) => StatisticEntries.Find(entry => entry.Name == name);
}

/// <summary>Identifies whoever has a place in a ranking, such as a player.</summary>
public sealed record RankingOwner(string Type, string Id)
{
    /// <summary>
    /// User 42 becomes "user:42" in ToString.
    /// </summary>
    public static RankingOwner FromUserId(long userId) => new("user", userId.ToString(CultureInfo.InvariantCulture));

    public override string ToString() => $"{Type}:{Id}";
}

/// <summary>The activity that other players see.</summary>
public enum OnlineApplicationActivity
{
    Online,
}
