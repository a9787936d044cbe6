namespace Worbix.Ads.CrossPromo;

public enum CappingTimeUnit
{
    Hour,
    Day,
    Week,
}

/// <summary>How often a placement may be shown. The count restarts when the placement wasn't shown for a whole unit of time.</summary>
public sealed record CappingData(bool IsActive, ushort Impressions, CappingTimeUnit TimeUnit)
{
    public bool IsActive { get; set; } = IsActive;

    public override string ToString() => $"[Capping] IsActive: {IsActive} - {Impressions} impressions / {TimeUnit}";
}

/// <summary>The least time between two showings at a placement.</summary>
public sealed record PacingData(bool IsActive, ushort Minutes)
{
    public bool IsActive { get; set; } = IsActive;

    public override string ToString() => $"[Pacing] IsActive: {IsActive} - 1 impression / {Minutes} min.";
}

/// <summary>A place in the game where other games are promoted.</summary>
public interface IPlacementData
{
    bool IsActive { get; }

    string PlacementId { get; }

    UnitType UnitType { get; }

    /// <summary>True if the placement has to wait, because it showed an advertisement only a few minutes ago.</summary>
    bool IsPaced(PlacementStatistics? statistics, DateTime now);

    /// <summary>Whether the placement has reached its limit of advertisements. If the last advertisement is long ago, the count begins again.</summary>
    bool IsCapped(PlacementStatistics? statistics, DateTime now, ICrossPromoModel model);
}

public sealed record PlacementData(UnitType UnitType, string PlacementId, bool IsActive, CappingData Capping, PacingData Pacing) : IPlacementData
{
    internal PlacementData(UnitType unitType, HPlacement placement)
        : this(
            unitType,
            placement.PlacementId,
            placement.IsActive,
            new CappingData(placement.Capping.IsActive, placement.Capping.Impressions, ReadTimeUnit(placement.Capping.TimeUnit)),
            new PacingData(placement.Pacing.IsActive, (ushort)Math.Clamp(placement.Pacing.Minutes, 0, ushort.MaxValue)))
    {
    }

    public bool IsPaced(PlacementStatistics? statistics, DateTime now) =>
        Pacing.IsActive && statistics is not null && (now - statistics.LastShown).TotalMinutes <= Pacing.Minutes;

    public bool IsCapped(PlacementStatistics? statistics, DateTime now, ICrossPromoModel model)
    {
        if (!Capping.IsActive || statistics is null)
        {
            return false;
        }
        if (now - statistics.LastShown < LengthOf(Capping.TimeUnit))
        {
            return statistics.Impressions >= Capping.Impressions;
        }
        model.ResetPlacementStatistics(this);
        return false;
    }

    public override string ToString() => $"[Placement] UnitType:{UnitType} IsActive:{IsActive} Id:{PlacementId}";

    private static CappingTimeUnit ReadTimeUnit(string? text) => text switch
    {
        "hour" => CappingTimeUnit.Hour,
        "day" => CappingTimeUnit.Day,
        "week" => CappingTimeUnit.Week,
        _ => throw new InvalidDataException("Invalid TimeUnit String. Should be 'hour', 'day' or 'week'."),
    };

    private static TimeSpan LengthOf(CappingTimeUnit unit) => unit switch
    {
        CappingTimeUnit.Hour => TimeSpan.FromHours(1),
        CappingTimeUnit.Day => TimeSpan.FromDays(1),
        _ => TimeSpan.FromDays(7),
    };
}
