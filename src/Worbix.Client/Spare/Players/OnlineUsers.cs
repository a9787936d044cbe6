using System.Globalization;

namespace Worbix.Client;

/// <summary>What to tell of each player who is found online.</summary>
public sealed record OnlineUserStatisticsRequest(List<StatisticName>? StatisticNames, StatisticAggregationPeriod StatisticAggregationPeriod)
{
    internal FindOnlineUsersStatisticsRequest ToRequest() => new()
    {
        aggregation = EnumUtils.GetId(StatisticAggregationPeriod),
        statisticNames = StatisticNames?.ConvertAll(name => name.ToString()) ?? [],
    };
}

/// <summary>A player who was found online.</summary>
public sealed record UserWithStatEntries(User? User, List<StatisticEntry> StatisticEntries)
{
    public UserWithStatEntries(UserWithStats found)
        : this(found.user, found.statisticEntries?.ConvertAll(StatisticEntry.From) ?? [])
    {
    }

    public StatisticEntry? EntryForName(StatisticName name) => StatisticEntries.Find(entry => entry.Name == name);
}

/// <summary>Whose place in a ranking is meant.</summary>
public sealed record RankingOwner(string Type, string Id)
{
    public static RankingOwner FromUserId(long userId) => new("user", userId.ToString(CultureInfo.InvariantCulture));

    public override string ToString() => $"{Type}:{Id}";
}

/// <summary>What the player is doing, as others are told.</summary>
public enum OnlineApplicationActivity
{
    Online,
}
