namespace SkylanceApi;

/// <summary>Names a statistic and which variant of it is meant, as in "rounds:daily".</summary>
public sealed record StatisticName
{
    private const string DefaultSuffix = "default";

    private StatisticName(string prefix, string? suffix) => (Prefix, Suffix) = (prefix, string.IsNullOrEmpty(suffix) ? DefaultSuffix : suffix);

    public string Prefix { get; }

    public string Suffix { get; }

    public static StatisticName Of(string prefix, string? suffix) => new(prefix, suffix);

    public static StatisticName FromName(string name) => name.Split(':') switch
    {
        [var prefix, var suffix] => new StatisticName(prefix, suffix),
        var pieces => new StatisticName(pieces[0], null),
    };

    public override string ToString() => $"{Prefix}:{Suffix}";
}

public enum StatisticAggregationPeriod
{
    [EnumUtils.Id("daily")]
    Daily,

    [EnumUtils.Id("weekly")]
    Weekly,

    [EnumUtils.Id("monthly")]
    Monthly,

    [EnumUtils.Id("yearly")]
    Yearly,

    [EnumUtils.Id("all_time")]
    AllTime,
}
