using Newtonsoft.Json;

namespace Worbix.Ads.CrossPromo;

/// <summary>How often each campaign has been shown. Campaigns that are over are forgotten.</summary>
public sealed class CrossPromoStatistics(Dictionary<string, CampaignStatistics> campaigns, IDateTime dateTime)
{
    public CrossPromoStatistics()
        : this([])
    {
    }

    [JsonConstructor]
    public CrossPromoStatistics(Dictionary<string, CampaignStatistics> campaigns)
        : this(campaigns, new DateTimeCore())
    {
    }

    /// <summary>The keys are the unique ids of the campaigns.</summary>
    public Dictionary<string, CampaignStatistics> Campaigns { get; } = campaigns;

    public CampaignStatistics GetOrCreateCampaign(ICampaignData campaign)
    {
        foreach (var ended in Campaigns.Values.Where(known => known.EndTimeUtc <= dateTime.UtcNow).ToArray())
        {
            Campaigns.Remove(ended.UniqueId);
        }
        if (!Campaigns.TryGetValue(campaign.UniqueId, out var statistics))
        {
            Campaigns.Add(campaign.UniqueId, statistics = new CampaignStatistics(campaign.UniqueId, campaign.EndTimeUtc));
        }
        return statistics;
    }

    /// <summary>How often each game was shown. Games that are new in the campaign begin with 0.</summary>
    public Dictionary<GameId, int> GetOrCreateGamesImpressions(ICampaignData campaign)
    {
        var impressions = GetOrCreateCampaign(campaign).GamesImpressions;
        foreach (var game in campaign.CrossPromoteTo.Keys)
        {
            impressions.TryAdd(game, 0);
        }
        return impressions;
    }

    public List<PlacementStatistics> GetPlacementsStatistics(ICampaignData campaign) => GetOrCreateCampaign(campaign).Placements;

    public PlacementStatistics? TryGetPlacementStatistics(ICampaignData campaign, UnitType unitType, string placementId) =>
        GetPlacementsStatistics(campaign).Find(new PlacementStatistics(unitType, placementId).Equals);
}

public sealed class CampaignStatistics(string uniqueId, DateTime endTimeUtc) : IEquatable<CampaignStatistics>
{
    public string UniqueId { get; } = uniqueId;

    public DateTime EndTimeUtc { get; } = endTimeUtc;

    public Dictionary<GameId, int> GamesImpressions { get; init; } = [];

    public List<PlacementStatistics> Placements { get; init; } = [];

    public bool Equals(CampaignStatistics? other) => UniqueId == other?.UniqueId;

    public override bool Equals(object? obj) => Equals(obj as CampaignStatistics);

    public override int GetHashCode() => UniqueId.GetHashCode();
}

/// <summary>How often a game was shown. Two objects for the same game are equal.</summary>
/// <param name="PriorityOffset">The game's share of all promotions, minus the share that it should have.</param>
public sealed record PromotedGameStatistics(GameId GameId, int Impressions, float PriorityOffset)
{
    public bool Equals(PromotedGameStatistics? other) => GameId == other?.GameId;

    public override int GetHashCode() => GameId.GetHashCode();
}

/// <summary>How often a placement was shown. Two objects for the same placement are equal.</summary>
[method: JsonConstructor]
public sealed class PlacementStatistics(UnitType unitType, string placementId) : IEquatable<PlacementStatistics>
{
    public PlacementStatistics(IPlacementData placement)
        : this(placement.UnitType, placement.PlacementId)
    {
    }

    public UnitType UnitType { get; } = unitType;

    public string PlacementId { get; } = placementId;

    public DateTime LastShown { get; set; }

    public int Impressions { get; set; }

    public bool Equals(PlacementStatistics? other) => (UnitType, PlacementId) == (other?.UnitType, other?.PlacementId);

    public override bool Equals(object? obj) => Equals(obj as PlacementStatistics);

    public override int GetHashCode() => HashCode.Combine(UnitType, PlacementId);

    public static bool operator ==(PlacementStatistics? left, PlacementStatistics? right) => Equals(left, right);

    public static bool operator !=(PlacementStatistics? left, PlacementStatistics? right) => !Equals(left, right);
}
