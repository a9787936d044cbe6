namespace Worbix.Client;

public sealed class UserStatisticsParameters
{
    /// <summary>Null means the logged-in player.</summary>
    public long? UserId { get; init; }

    public StatisticAggregationPeriod AggregationPeriod { get; init; } = StatisticAggregationPeriod.AllTime;

    /// <summary>The number of periods to go back. 0 means the present period.</summary>
    public int AggregationPeriodOffset { get; init; }

    public StatisticTimeType TimeType { get; init; } = StatisticTimeType.StickyLocal;

    public List<StatisticName> StatisticNames { get; init; } = [];
}

/// <param name="ResultAction">Called when the request is sent. Its argument is a task that returns the statistics for these parameters.</param>
public sealed record UserStatisticsParametersInBatch(
    UserStatisticsParameters Parameters, Action<Task<List<StatisticGetResponse>>>? ResultAction = null);

public sealed record StatisticGetRequest(
    StatisticTimeType TimeType, StatisticAggregationPeriod AggregationPeriod, int AggregationPeriodOffset, StatisticOwner? Owner,
    List<StatisticName> Names);

public sealed record StatisticGetResponse(int Offset, DateTime UtcFrom, DateTime UtcTo, Dictionary<StatisticName, StatisticEntry> Entries);

/// <summary>The owner and the periods of the <see cref="Stats"/> to request.</summary>
public sealed class GetUserStatsParameters
{
    public StatisticSuffix Suffix { get; init; } = StatisticSuffix.DefaultSuffix;

    public StatisticAggregationPeriod AggregationPeriod { get; init; } = StatisticAggregationPeriod.AllTime;

    /// <summary>The number of periods to go back. 0 means the present period.</summary>
    public int AggregationOffset { get; init; }

    public StatisticTimeType TimeType { get; init; }

    /// <summary>Null means the logged-in player.</summary>
    public StatisticOwner? StatisticOwner { get; init; }

    public StatisticOwner? Rival { get; init; }

    public bool IncludeLeaderboard { get; init; }
}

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

public sealed class GetStatisticsParameters
{
    /// <summary>Null means the logged-in player.</summary>
    public long? UserId { get; init; }

    public string? Suffix { get; init; }

    public StatisticAggregationPeriod AggregationPeriod { get; init; } = StatisticAggregationPeriod.AllTime;

    /// <summary>The number of periods to go back. 0 means the present period.</summary>
    public int AggregationPeriodOffset { get; init; }

    public StatisticTimeType TimeType { get; init; }
}

public sealed class UpdateGetRequestParameters
{
    public StatisticAggregationPeriod AggregationPeriod { get; init; } = StatisticAggregationPeriod.AllTime;

    public StatisticTimeType TimeType { get; init; }

    public StatisticOwner? StatisticOwner { get; init; }

    public StatisticOwner? Rival { get; init; }
}

public sealed record UpdatedStatisticResponse(
    GetUpdatedStatisticResponse GetUpdatedStatisticResponse,
    List<GetUpdatedLeaderboardPositionResponse> GetUpdatedLeaderboardPositionResponses);

public sealed class UpdateStatisticsParameters
{
    public StatisticSuffix Suffix { get; init; } = StatisticSuffix.DefaultSuffix;

    /// <summary>Has no effect, because the server always updates the logged-in player's statistics.</summary>
    public StatisticOwner? StatisticOwner { get; init; }

    public StatisticOwner? Rival { get; init; }
}
