using Newtonsoft.Json;

namespace Worbix.Ads.CrossPromo;

/// <summary>A campaign as the server sends it. Members that the server leaves out are empty.</summary>
public sealed class HappeningCrossPromoData
{
    public HCampaign Campaign { get; init; } = new();
}

public sealed class HCampaign
{
    public string? Name { get; init; }
    public HCrossPromoteTo[] CrossPromoteTo { get; init; } = [];
    public HAvailablePlacements AvailablePlacements { get; init; } = new();
    public HCampaignCreatives CampaignCreatives { get; init; } = new();
}

public sealed class HCrossPromoteTo
{
    public GameId GameId { get; init; }

    /// <summary>How often this game should be promoted, as a part of all promotions: 0.5 means every second time.</summary>
    public float Priority { get; init; }
}

public sealed class HAvailablePlacements
{
    [JsonProperty("interstitial")]
    public HPlacement[] InterstitialData { get; init; } = [];
}

public sealed class HPlacement
{
    public string PlacementId { get; init; } = "";
    public bool IsActive { get; init; }
    public HCapping Capping { get; init; } = new();
    public HPacing Pacing { get; init; } = new();
}

public sealed class HCapping
{
    [JsonProperty("active")]
    public bool IsActive { get; init; }

    public ushort Impressions { get; init; }

    /// <summary>"hour", "day" or "week".</summary>
    public string? TimeUnit { get; init; }
}

public sealed class HPacing
{
    [JsonProperty("active")]
    public bool IsActive { get; init; }

    public float Minutes { get; init; }
}

public sealed class HCampaignCreatives
{
    public HGame[] Games { get; init; } = [];
}

public sealed class HGame
{
    public GameId GameId { get; init; }
    public HInterstitial InterstitialCreatives { get; init; } = new();
}

public sealed class HInterstitial
{
    public string[] Placements { get; init; } = [];

    /// <summary>Where the player gets the game.</summary>
    public string? AdjustUrl { get; init; }

    public HLocalisedAsset[] LocalisedAssets { get; init; } = [];
}

/// <summary>The texts and pictures in one language. Each picture is given by the name of a resource that belongs to the campaign.</summary>
public sealed class HLocalisedAsset
{
    public Locale Locale { get; init; }
    public string? OverlayImage { get; init; }
    public string? CreativeImage { get; init; }
    public string? CreativeTitle { get; init; }
    public string? CreativeDescription { get; init; }
    public string? CreativeCta { get; init; }
}
