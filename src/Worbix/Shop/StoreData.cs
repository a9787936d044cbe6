using Newtonsoft.Json;

namespace Worbix.Shop;

/// <summary>The features that the shop sells, in the order in which the shop shows them.</summary>
public sealed class StoreData
{
    public List<StoreSection> StoreSections { get; set; } = [];

    public static StoreData GetMockData() => new();
}

public sealed class StoreSection
{
    public string SectionTitle { get; set; } = "";

    public List<StoreItem> StoreItems { get; set; } = [];
}

public sealed class StoreItem
{
    /// <summary>Unknown if only a newer version of the game has the feature. Then the shop leaves it out, because no product has this name.</summary>
    [JsonIgnore]
    public GameFeature Feature => Enum.TryParse(FeatureName, out GameFeature feature) ? feature : GameFeature.Unknown;

    [JsonProperty("Feature")]
    public string FeatureName { get; set; } = "";

    public string Title { get; set; } = "";

    public string VisualConfigName { get; set; } = "";
}
