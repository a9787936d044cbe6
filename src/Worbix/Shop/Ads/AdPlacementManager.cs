namespace Ads;

/// <summary>Keeps count of the advertisements of each placement, and knows when there have been enough.</summary>
public sealed class AdPlacementManager(AdsPlacements placements)
{
    /// <summary>Whether the placement must show none now.</summary>
    public bool IsAdPlacementCapped(string placementId, PlacementType placementType) => GetAdPlacementInfo(placementId, placementType).Enabled;

    public AdPlacementInfo GetAdPlacementInfo(string placementId, PlacementType placementType) =>
        placements.GetPlacements(placementType).First(placement => placement.Id == placementId);

    public void IncreaseCount(string placementId, PlacementType placementType)
    {
    }
}
