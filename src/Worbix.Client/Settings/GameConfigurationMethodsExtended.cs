using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>Answers questions about levels and what they unlock. The ladder comes with the server's settings.</summary>
public sealed class GameConfigurationMethodsExtended : SkylanceMethods
{
    /// <summary>Everybody's level while no ladder is known.</summary>
    private static readonly GameLevelConfiguration FirstLevel = new() { level = 1, maximumExperience = 1000 };

    private readonly CompositeDisposable _subscriptions = new();

    static GameConfigurationMethodsExtended() => Host.Resetting += static () => Instance = new GameConfigurationMethodsExtended();

    public static GameConfigurationMethodsExtended Instance { get; private set; } = new();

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

    /// <summary>The most experience that a player can have.</summary>
    public int GetTopReachableExperience() =>
        GameConfiguration is null ? int.MaxValue : GetLevelConfiguration(GameConfiguration.maxLevel).minimumExperience + 1;

    /// <summary>0 when no level has to be reached for the feature.</summary>
    public int GetLevelForFeature(GameFeature feature) => GameConfiguration?.featureToLevelDict.GetValueOrDefault(feature)?.level ?? 0;

    public GameFeatureDefinition GetFeatureDefinitionForFeature(GameFeature feature) =>
        GameConfiguration?.featureToFeatureDefinitionDict.GetValueOrDefault(feature) ?? new GameFeatureDefinition();

    /// <summary>Whether the player owns the feature.</summary>
    public bool IsFeatureUnlocked(GameFeature feature) => Backend.Player.HasInventory(feature);

    /// <summary>Whether the player's level is high enough for the feature, or the player owns it.</summary>
    public bool IsFeatureAvailable(GameFeature feature) =>
        IsFeatureAvailableAt(Backend.Player.corePlayerData.GetUserLevel(), feature)
        || IsFeatureUnlocked(feature);

    public bool IsFeatureAvailableAt(int level, GameFeature feature) => level >= GetLevelForFeature(feature);

    public bool IsFeatureReleased(GameFeature feature) => GameConfiguration?.maxLevel >= GetLevelForFeature(feature);

    /// <summary>One setting holds the name of another, which holds the ladder. If that can't be read, the ladder stays as it was.</summary>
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
