using System.Globalization;

namespace Worbix.Client;

/// <summary>The name of a statistic and its variant, for example "rounds:daily".</summary>
public sealed record StatisticName
{
    private StatisticName(string prefix, string? suffix) =>
        (Prefix, Suffix) = (prefix, string.IsNullOrEmpty(suffix) ? StatisticSuffix.DefaultSuffix.String : suffix);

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

/// <summary>The second part of a statistic's name. For example, "daily" in "rounds:daily".</summary>
public sealed record StatisticSuffix(string String)
{
    public static readonly StatisticSuffix DefaultSuffix = new("default");

    public static StatisticSuffix Create(string text) => new(text);
}

public sealed record StatisticOwner(string Type, string Id)
{
    public static StatisticOwner FromUserId(long userId) => new("user", userId.ToString(CultureInfo.InvariantCulture));

    public override string ToString() => $"{Type}:{Id}";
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

/// <summary>The time zone that decides when a new day, week, month or year begins.</summary>
public enum StatisticTimeType
{
    [EnumUtils.Id("utc")]
    Utc,

    /// <summary>The time zone in which the player first played. It doesn't change when the player travels.</summary>
    [EnumUtils.Id("sticky_local")]
    StickyLocal,

    [EnumUtils.Id("current_local")]
    CurrentLocal,
}
