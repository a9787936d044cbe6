/*
 * Holds the values of statistics, and the updates to be made to them. An entry is made locally by
 * Create or from the server's data by From, and the + operator merges two of them by the rule in
 * AggregateTypeImpl. The order of the operands matters: a streak treats the left one as the older.
 */
namespace Worbix.Client;

public sealed record StatisticValue(long Value);

public sealed record StatisticEntry
{
    public StatisticName? Name { get; set; }

    /// <summary>The method that combines several values of the statistic. Null if only the server can do this.</summary>
    public StatisticAggregateTypeImpl? AggregateTypeImpl { get; set; }

    public int Value { get; set; }

    public DateTime LastUpdate { get; set; }

    public long Updates { get; set; }

    public Dictionary<string, string?>? Metadata { get; set; }

    /// <summary>True if the statistic was never set.</summary>
    public bool Null { get; set; }

    /// <summary>
    /// Counts as a single update made now. Name and AggregateTypeImpl stay null, so add it to the
    /// right of an entry that has them.
    /// </summary>
    public static StatisticEntry Create(int value, Dictionary<string, string?>? metadata = null) =>
        new() { Value = value, Metadata = metadata, LastUpdate = WallClock.UtcNow, Updates = 1 };

    /// <summary>
    /// This isn't a neutral value: added on the right of a streak, it resets the sum to 0.
    /// </summary>
    public static StatisticEntry CreateZero(Dictionary<string, string?>? metadata = null) => Create(0, metadata);

    public static StatisticEntry CreateOne(Dictionary<string, string?>? metadata = null) => Create(1, metadata);

    /// <summary>
    /// If one side is Null, the other object itself is returned, not a copy, and a missing name or
    /// type is filled in on it. If neither is, the left entry must have an AggregateTypeImpl.
    /// </summary>
    public static StatisticEntry operator +(StatisticEntry a, StatisticEntry b)
    {
        var sum = a.Null ? b : b.Null ? a : a.AggregateTypeImpl!.Aggregate(a, b);
        sum.Name ??= a.Name ?? b.Name;
        sum.AggregateTypeImpl ??= a.AggregateTypeImpl ?? b.AggregateTypeImpl;
        return sum;
    }

    public override string ToString() =>
        $"{Name} {Value} {LastUpdate:O} {Updates} {(Metadata is null ? "null" : string.Join(';', Metadata.Select(static entry => $"{entry.Key}={entry.Value}")))}";

    /// <summary>
    /// An entry without updates is marked Null, so + passes over it. AggregateTypeImpl isn't part
    /// of the server's data; AssignStatisticEntry sets it afterwards.
    /// </summary>
    internal static StatisticEntry From(GetStatisticsEntry entry) => new()
    {
        Name = StatisticName.FromName(entry.name!),
        Value = (int)entry.value,
        LastUpdate = DateTime.UnixEpoch.AddMilliseconds(entry.lastUpdate),
        Updates = entry.updates,
        Metadata = Worbix.Wire.Utils.ToDictionary(entry.metadata),
        Null = entry.updates <= 0,
    };
}

public sealed record StatisticUpdate(StatisticName Name, int Value, StatisticOwner? Owner = null, Dictionary<string, string?>? Metadata = null);

public sealed record MyStatisticUpdate(StatisticName Name, int Value, Dictionary<string, string?>? Metadata = null)
{
    /// <summary>
    /// The owner stays null, since this type has none to pass on.
    /// </summary>
    public StatisticUpdate ToStatisticUpdate() => new(Name, Value, null, Metadata);
}
