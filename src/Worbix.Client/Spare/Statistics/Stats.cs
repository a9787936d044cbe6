using System.Reflection;

namespace Worbix.Client;

/// <summary>
/// The base class for the statistics of a period. Each statistic is a property of type <see cref="StatisticEntry"/> with the attribute
/// <see cref="Stat"/>. Each place in a leaderboard is a property of type <see cref="LeaderboardView"/> with the attribute
/// <see cref="LeaderboardPos"/>.
/// </summary>
public abstract class Stats
{
    public string? Suffix { get; set; }

    public StatisticAggregationPeriod AggregationPeriod { get; set; }

    /// <summary>The start of the period, in UTC.</summary>
    public DateTime From { get; set; }

    public DateTime To { get; set; }

    /// <summary>How many periods ago this period was. 0 means the present period.</summary>
    public int Offset { get; set; }

    public override string ToString() =>
        $"{GetType().Name} {Suffix} {AggregationPeriod} {From:O} {To:O} {Offset}"
        + string.Concat(StatisticAttributeUtil.GetStatEntries(GetType())
            .Select(entry => $"\n  {entry.Property.Name}={entry.GetStatisticEntry(this)?.ToString() ?? "null"}"));
}

/// <summary>The base class for statistics that are updated together. Each statistic is a property with the attribute <see cref="Stat"/>.</summary>
public abstract class StatTransaction;

[AttributeUsage(AttributeTargets.Property)]
public sealed class Stat(string prefix, StatisticAggregateType aggregateType) : Attribute
{
    public string Prefix { get; } = prefix;

    public StatisticAggregateType AggregateType { get; } = aggregateType;

    /// <summary>The second part of the statistic's name. If this is null, the parameters of each request contain the second part.</summary>
    public string? Suffix { get; set; }

    /// <summary>True if the statistic counts results against a rival.</summary>
    public bool Rivalry { get; set; }
}

/// <summary>Chooses what the server sends back after it has updated the statistic.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class StatFetchOptions(
    bool fetchStatisticUpdates, bool fetchLeaderboardUpdates, StatisticTimeType timeType, params StatisticAggregationPeriod[] aggregations)
    : Attribute
{
    public bool FetchStatisticUpdates { get; } = fetchStatisticUpdates;

    public bool FetchLeaderboardUpdates { get; } = fetchLeaderboardUpdates;

    public StatisticTimeType TimeType { get; } = timeType;

    public StatisticAggregationPeriod[] Aggregations { get; } = aggregations;
}

[AttributeUsage(AttributeTargets.Property)]
public sealed class LeaderboardPos(string prefix) : Attribute
{
    public string Prefix { get; } = prefix;
}

/// <summary>Finds the properties of a type that have the attribute <see cref="Stat"/> or <see cref="LeaderboardPos"/>.</summary>
public static class StatisticAttributeUtil
{
    public static List<StatEntry> GetStatEntries<T>() => GetStatEntries(typeof(T));

    public static List<StatEntry> GetStatEntries(Type type) =>
    [
        .. type.GetProperties()
            .Select(static property => (Property: property, Stat: property.GetCustomAttribute<Stat>()))
            .Where(static found => found.Stat != null)
            .Select(static found => new StatEntry(found.Property, found.Stat!, found.Property.GetCustomAttribute<StatFetchOptions>())),
    ];

    public static List<LeaderboardEntry> GetLeaderboardEntries<T>() =>
    [
        .. typeof(T).GetProperties()
            .Select(static property => (Property: property, Position: property.GetCustomAttribute<LeaderboardPos>()))
            .Where(static found => found.Position != null)
            .Select(static found => new LeaderboardEntry(found.Property, found.Position!.Prefix)),
    ];

    public sealed record LeaderboardEntry(PropertyInfo Property, string Prefix)
    {
        public void SetLeaderboardView(object record, LeaderboardView? view) => Property.SetValue(record, view);
    }
}

/// <summary>A property of <see cref="Stats"/> that contains a statistic.</summary>
public sealed class StatEntry(PropertyInfo property, Stat stat, StatFetchOptions? fetchOptions)
{
    public PropertyInfo Property { get; } = property;

    public string Prefix => stat.Prefix;

    public string? Suffix => stat.Suffix;

    public bool Rivalry => stat.Rivalry;

    public StatisticAggregateTypeImpl AggregateType { get; } = StatisticAggregateTypeImpl.GetImpl(stat.AggregateType);

    public StatFetchOptions? FetchOptions { get; } = fetchOptions;

    public bool HasFetchOptions() => FetchOptions != null;

    public StatisticEntry? GetStatisticEntry(object record) => (StatisticEntry?)Property.GetValue(record);

    public void SetStatisticEntry(object record, StatisticEntry entry) => Property.SetValue(record, entry);

    /// <param name="suffix">The second part of the name, unless the statistic has its own <see cref="Suffix"/>.</param>
    internal StatisticName GetName(string suffix) => StatisticName.Of(Prefix, string.IsNullOrEmpty(Suffix) ? suffix : Suffix);
}
