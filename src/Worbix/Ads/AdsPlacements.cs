namespace Worbix.Ads;

/// <summary>How often each placement may show an advertisement, as the server's settings say.</summary>
public sealed record AdsPlacements(
    AdPlacementInfo[]? Banners = null, AdPlacementInfo[]? Interstitials = null, AdPlacementInfo[]? RewardedVideos = null)
{
    public static IEnumerable<AdPlacementInfo> Empty { get; } = [];

    public IEnumerable<AdPlacementInfo> GetPlacements(PlacementType placementType) => placementType switch
    {
        PlacementType.Banners => Banners,
        PlacementType.Interstitials => Interstitials,
        PlacementType.RewardedVideo => RewardedVideos,
        _ => null,
    } ?? Empty;
}

/// <param name="DailyCap">Advertisements on one day (UTC).</param>
/// <param name="PacingMinutes">The least time between two advertisements on the same day.</param>
/// <param name="Enabled">Whether the limits apply.</param>
public sealed record AdPlacementInfo(int DailyCap, int PacingMinutes, bool Enabled, string? Id);

/// <summary>The names are part of the keys under which the device stores its counters, so they can't change.</summary>
public enum PlacementType
{
    Banners,
    Interstitials,
    RewardedVideo,
}
