using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>The ladder that players climb with their experience, and what each level brings.</summary>
public sealed class GameConfiguration : CachedResponse
{
    /// <summary>The highest level in use.</summary>
    public int maxLevel { get; set; }

    /// <summary>The lowest level first.</summary>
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

    /// <summary>Each level begins where the one before ends.</summary>
    private void BuildLadder()
    {
        var total = 0;
        foreach (var level in levels ?? [])
        {
            level.minimumExperience = total;
            level.maximumExperience = total += level.deltaXP;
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
    /// <summary>The features that players can use from this level on.</summary>
    public List<GameFeatureDefinition>? features { get; set; }

    public List<GameRewardDefinition>? rewards { get; set; }

    /// <summary>The experience with which the level begins.</summary>
    public int minimumExperience { get; set; }

    /// <summary>The experience with which the next level begins.</summary>
    public int maximumExperience { get; set; }

    public int deltaXP { get; set; }
    public int level { get; set; }
    public string? description { get; set; }
}

public sealed class GameFeatureDefinition
{
    public GameFeature feature { get; set; } = GameFeature.Unknown;

    /// <summary>The name of the feature's product, which is that of the feature.</summary>
    public string name
    {
        get;
        set => (field, feature) = (value, Enum.Parse<GameFeature>(value));
    } = nameof(GameFeature.Unknown);

    /// <summary>An advertisement unlocks it too.</summary>
    public bool adViewEnabled { get; set; }

    public bool free { get; set; }
}

public sealed class GameRewardDefinition
{
    public CommercePrice? price { get; set; }
}
