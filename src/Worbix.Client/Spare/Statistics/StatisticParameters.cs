namespace Worbix.Client;

/// <summary>Which statistics to read.</summary>
public sealed class UserStatisticsParameters
{
    /// <summary>Null for the player.</summary>
    public long? UserId { get; init; }

    public StatisticAggregationPeriod AggregationPeriod { get; init; } = StatisticAggregationPeriod.AllTime;

    /// <summary>How many periods ago.</summary>
    public int AggregationPeriodOffset { get; init; }

    public StatisticTimeType TimeType { get; init; } = StatisticTimeType.StickyLocal;

    public List<StatisticName> StatisticNames { get; init; } = [];
}

/// <param name="ResultAction">Called with the task for these parameters, before the request is sent.</param>
public sealed record UserStatisticsParametersInBatch(
    UserStatisticsParameters Parameters, Action<Task<List<StatisticGetResponse>>>? ResultAction = null);

public sealed record StatisticGetRequest(
    StatisticTimeType TimeType, StatisticAggregationPeriod AggregationPeriod, int AggregationPeriodOffset, StatisticOwner? Owner,
    List<StatisticName> Names);

/// <summary>The values of one period. Its start and end follow the device's clock.</summary>
public sealed record StatisticGetResponse(int Offset, DateTime UtcFrom, DateTime UtcTo, Dictionary<StatisticName, StatisticEntry> Entries);

/// <summary>Whose <see cref="Stats"/> to read.</summary>
public sealed class GetUserStatsParameters
{
    public StatisticSuffix Suffix { get; init; } = StatisticSuffix.DefaultSuffix;

    public StatisticAggregationPeriod AggregationPeriod { get; init; } = StatisticAggregationPeriod.AllTime;

    /// <summary>How many periods ago.</summary>
    public int AggregationOffset { get; init; }

    public StatisticTimeType TimeType { get; init; }

    /// <summary>Null for the player.</summary>
    public StatisticOwner? StatisticOwner { get; init; }

    public StatisticOwner? Rival { get; init; }

    public bool IncludeLeaderboard { get; init; }
}

/// <summary>Whose places in leaderboards to read.</summary>
public sealed class GetUserStatisticLeaderboardParameters
{
    public string? OwnerId { get; init; }

    public string? OwnerType { get; init; }

    public StatisticAggregationPeriod Retention { get; init; }

    public StatisticSuffix Suffix { get; init; } = StatisticSuffix.DefaultSuffix;

    public int TopEntriesLimit { get; init; }

    public int AboveEntriesLimit { get; init; }

    public int BelowEntriesLimit { get; init; }
}

/// <summary>Which statistics to read, by their suffix.</summary>
public sealed class GetStatisticsParameters
{
    /// <summary>Null for the player.</summary>
    public long? UserId { get; init; }

    public string? Suffix { get; init; }

    public StatisticAggregationPeriod AggregationPeriod { get; init; } = StatisticAggregationPeriod.AllTime;

    /// <summary>How many periods ago.</summary>
    public int AggregationPeriodOffset { get; init; }

    public StatisticTimeType TimeType { get; init; }
}

/// <summary>Which values to read after an update.</summary>
public sealed class UpdateGetRequestParameters
{
    public StatisticAggregationPeriod AggregationPeriod { get; init; } = StatisticAggregationPeriod.AllTime;

    public StatisticTimeType TimeType { get; init; }

    public StatisticOwner? StatisticOwner { get; init; }

    public StatisticOwner? Rival { get; init; }
}

/// <summary>The changes that an update has made.</summary>
public sealed record UpdatedStatisticResponse(
    GetUpdatedStatisticResponse GetUpdatedStatisticResponse,
    List<GetUpdatedLeaderboardPositionResponse> GetUpdatedLeaderboardPositionResponses);

/// <summary>How to update a <see cref="StatTransaction"/>. It always concerns the player.</summary>
public sealed class UpdateStatisticsParameters
{
    public StatisticSuffix Suffix { get; init; } = StatisticSuffix.DefaultSuffix;

    /// <summary>Not sent. The server always updates the player's own statistics.</summary>
    public StatisticOwner? StatisticOwner { get; init; }

    public StatisticOwner? Rival { get; init; }
}
