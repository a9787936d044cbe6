using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>Finds levels and the features that they unlock. The server's settings contain the list of levels.</summary>
public sealed class GameConfigurationMethodsExtended : SkylanceMethods
{
    /// <summary>The level of all players until the list of levels has been loaded.</summary>
    private static readonly GameLevelConfiguration FirstLevel = new() { level = 1, maximumExperience = 1000 };

    private readonly CompositeDisposable _subscriptions = new();

    public static GameConfigurationMethodsExtended Instance => OnePerGame<GameConfigurationMethodsExtended>.Instance;

    public GameConfiguration? GameConfiguration { get; set; }

    public override void Init(SkylanceMethodsParams parameters)
    {
        base.Init(parameters);
        GameConfiguration = parameters.TessaryCache.GetCacheEntry<GameConfiguration>(nameof(GameConfiguration));
    }

    public override void OnLogin(LoginResult loginResult)
    {
        _subscriptions.Dispose();
        Backend.Settings.OnSettingsReceived.Subscribe(SettingsReceived).AddTo(_subscriptions);
    }

    public override void OnLogout(bool clearPersistence)
    {
        GameConfiguration = null;
        _subscriptions.Dispose();
    }

    public GameLevelConfiguration GetLevelConfiguration(int level) =>
        GameConfiguration is { levels: { Count: > 0 } levels } ladder
            ? levels[Math.Clamp(Math.Min(level, ladder.maxLevel), 1, levels.Count) - 1]
            : FirstLevel;

    public int GetTopReachableExperience() =>
        GameConfiguration is null ? int.MaxValue : GetLevelConfiguration(GameConfiguration.maxLevel).minimumExperience + 1;

    /// <summary>Returns the level that unlocks the feature, or 0 if the feature doesn't need a level.</summary>
    public int GetLevelForFeature(GameFeature feature) => GameConfiguration?.featureToLevelDict.GetValueOrDefault(feature)?.level ?? 0;

    public GameFeatureDefinition GetFeatureDefinitionForFeature(GameFeature feature) =>
        GameConfiguration?.featureToFeatureDefinitionDict.GetValueOrDefault(feature) ?? new GameFeatureDefinition();

    public bool IsFeatureUnlocked(GameFeature feature) => Backend.Player.HasInventory(feature);

    /// <summary>True if the player owns the feature, or has reached its level.</summary>
    public bool IsFeatureAvailable(GameFeature feature) =>
        IsFeatureAvailableAt(Backend.Player.corePlayerData.GetUserLevel(), feature)
        || IsFeatureUnlocked(feature);

    public bool IsFeatureAvailableAt(int level, GameFeature feature) => level >= GetLevelForFeature(feature);

    public bool IsFeatureReleased(GameFeature feature) => GameConfiguration?.maxLevel >= GetLevelForFeature(feature);

    /// <summary>
    /// Reads the list of levels from the settings. One setting contains the name of another setting, which contains the list. If it can't be read,
    /// the old list stays.
    /// </summary>
    private void SettingsReceived(RemoteSettingsData settings)
    {
        if (settings.GetSetting("activeGameConfigurationName")?.Value?.Trim('"') is not { } name || settings.GetSetting(name) is not { } ladder)
        {
            return;
        }
        try
        {
            GameConfiguration = ladder.GetValue<GameConfiguration>() ?? throw new JsonException("There are none.");
            Services.TessaryCache.PutCacheEntry(GameConfiguration);
            Backend.Player.OnUpdateUserProgress();
        }
        catch (Exception exception) when (exception is JsonException or ArgumentException)
        {
            Log.Error($"The levels can't be read: {exception.Message}");
        }
    }
}
