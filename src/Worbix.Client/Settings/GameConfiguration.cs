using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>The levels that players reach with their experience, and the features and rewards of each level.</summary>
public sealed class GameConfiguration : CachedResponse
{
    public int maxLevel { get; set; }

    /// <summary>All levels. The lowest comes first.</summary>
    public List<GameLevelConfiguration>? levels
    {
        get;
        set
        {
            field = value;
            BuildLadder();
        }
    }

    [JsonIgnore]
    public Dictionary<GameFeature, GameLevelConfiguration> featureToLevelDict { get; } = [];

    [JsonIgnore]
    public Dictionary<GameFeature, GameFeatureDefinition> featureToFeatureDefinitionDict { get; } = [];

    public override object CacheIdentifier => "GameConfiguration";

    /// <summary>Calculates the experience at which each level begins and ends.</summary>
    private void BuildLadder()
    {
        var total = 0;
        foreach (var level in levels ?? [])
        {
            level.minimumExperience = total;
            level.maximumExperience = total += level.deltaXP;
            // The server may be newer, and have features that this version doesn't know.
            level.features?.RemoveAll(static definition => definition.feature == GameFeature.Unknown);
            foreach (var definition in level.features ?? [])
            {
                featureToLevelDict.Add(definition.feature, level);
                featureToFeatureDefinitionDict.Add(definition.feature, definition);
            }
        }
    }
}

public sealed class GameLevelConfiguration
{
    /// <summary>The features that this level unlocks.</summary>
    public List<GameFeatureDefinition>? features { get; set; }

    public List<GameRewardDefinition>? rewards { get; set; }

    /// <summary>The experience at which the level begins.</summary>
    public int minimumExperience { get; set; }

    /// <summary>The experience at which the next level begins.</summary>
    public int maximumExperience { get; set; }

    public int deltaXP { get; set; }
    public int level { get; set; }
    public string? description { get; set; }
}

public sealed class GameFeatureDefinition
{
    public GameFeature feature { get; set; } = GameFeature.Unknown;

    /// <summary>The name of the feature. The product with which players buy the feature has the same name.</summary>
    public string name
    {
        get;
        set => (field, feature) = (value, EnumHelper.EnumFromString(value, GameFeature.Unknown, ignoreCase: false));
    } = nameof(GameFeature.Unknown);

    /// <summary>True if the player can also unlock the feature by watching an advertisement.</summary>
    public bool adViewEnabled { get; set; }

    public bool free { get; set; }
}

public sealed class GameRewardDefinition
{
    public CommercePrice? price { get; set; }
}
