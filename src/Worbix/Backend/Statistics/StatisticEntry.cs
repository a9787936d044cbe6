namespace SkylanceApi;

/// <summary>The value of a statistic.</summary>
public sealed class StatisticEntry
{
    public StatisticName? Name { get; set; }

    public int Value { get; set; }

    public DateTime LastUpdate { get; set; }

    public long Updates { get; set; }

    public Dictionary<string, string?>? Metadata { get; set; }

    public static StatisticEntry Create(int value, Dictionary<string, string?>? metadata) =>
        new() { Value = value, Metadata = metadata, LastUpdate = DateTime.UtcNow, Updates = 1 };
}
