using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>The last remote settings.</summary>
[JsonObject(NamingStrategyType = typeof(StoredNames))]
public class SettingsData
{
    public List<SettingsPropertyData> Properties { get; set; } = [];

    /// <summary>The server's clock when it answered, in milliseconds since 1970 (UTC).</summary>
    public long Timestamp { get; set; }

    /// <summary>Seconds between refreshes of the main screen.</summary>
    public double MainRefreshTime { get; set; }

    /// <summary>Seconds between refreshes of an open chat.</summary>
    public double ChatRefreshTime { get; set; }

    public string? AdConfig { get; set; }
    public List<BannerCampaignData> BannerCampaigns { get; set; } = [];

    [JsonIgnore]
    public IEnumerable<string> PropertyKeys => Properties.Select(property => property.Key!);

    [JsonIgnore]
    public bool HasProperties => Properties.Count > 0;

    public SettingsPropertyData? GetSetting(string key) => Properties.Find(property => property.Key == key);

    /// <summary>Stores an answer. If the answer lacks a list, the known list stays.</summary>
    public virtual void Set(Settings settings)
    {
        Timestamp = settings.timestamp;
        MainRefreshTime = settings.mainRefreshTime;
        ChatRefreshTime = settings.chatRefreshTime;
        AdConfig = settings.adConfig;
        Properties = settings.properties?.ConvertAll(property => new SettingsPropertyData { Key = property.key, Value = property.value })
            ?? Properties;
        BannerCampaigns = settings.bannerCampaigns?.ConvertAll(campaign => new BannerCampaignData(campaign)) ?? BannerCampaigns;
    }
}

[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class BannerCampaignData
{
    [JsonConstructor]
    public BannerCampaignData()
    {
    }

    public BannerCampaignData(BannerCampaign campaign) =>
        (ForeignKey, Name, Frequency, Config) = (campaign.foreignKey, campaign.name, campaign.frequency, campaign.config);

    public string? ForeignKey { get; set; }
    public string? Name { get; set; }
    public int Frequency { get; set; }
    public string? Config { get; set; }
}

[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class SettingsPropertyData
{
    public string? Key { get; set; }

    /// <summary>JSON text.</summary>
    public string? Value { get; set; }

    public T? GetValue<T>() => Convert(Json.Read<T>);

    /// <summary>Converts the value. If it has another form than the game expects, the log says so, and only this setting is missing.</summary>
    internal T? Convert<T>(Func<string, T?> converter)
    {
        try
        {
            return Value is null ? default : converter(Value);
        }
        catch (Exception exception)
        {
            Log.Error($"The setting {Key} is no {typeof(T).Name}: {exception.Message}");
            return default;
        }
    }
}

/// <summary>Reads one remote setting by its key.</summary>
public interface IClientPropertyGetter
{
    T? GetClientProperty<T>(string key, T? def = default);
}

/// <summary>Stores the remote settings. A game can store more of them than <see cref="SettingsData"/> has.</summary>
public interface ISettingsStore : IClientPropertyGetter
{
    SettingsData? Latest { get; }

    /// <param name="listener">Called whenever the settings change.</param>
    void Follow(Action<SettingsData> listener);

    void Set(Settings settings);

    void ClearMemoryAndFile();
}

/// <summary>The remote settings as they were last received, in any run of the game.</summary>
public class SettingsPersistedData<TData>() : SkylancePersistedData<TData>("settings"), ISettingsStore
    where TData : SettingsData, new()
{
    SettingsData? ISettingsStore.Latest => Get();

    public bool HasProperties => GetOrCreateNew().HasProperties;

    public IEnumerable<string> PropertyKeys => GetOrCreateNew().PropertyKeys;

    public bool HasClientProperty(string key) => GetOrCreateNew().GetSetting(key) != null;

    /// <summary>The JSON text of a setting; null when there is none.</summary>
    public string? TryGetClientPropertyRaw(string key) => GetOrCreateNew().GetSetting(key)?.Value is { Length: > 0 } value ? value : null;

    /// <summary>Returns the default if the setting is missing, unreadable, false or 0.</summary>
    public T? GetClientProperty<T>(string key, T? def = default) =>
        GetOrCreateNew().GetSetting(key) is { } property && property.GetValue<T>() is { } value && !EqualityComparer<T>.Default.Equals(value, default)
            ? value
            : def;

    public void Follow(Action<SettingsData> listener) => OnUpdated += listener;

    public void Set(Settings settings) => UpdateData(data => data.Set(settings));
}

public sealed class SettingsPersistedData : SettingsPersistedData<SettingsData>;

/// <summary>One remote setting, read once.</summary>
public sealed class Setting<T>(string key, SettingsPersistedData settingsData)
{
    private T? _setting;
    private bool _isRead;

    public T? Get() => Read() ? _setting : default;

    /// <summary>Returns the default only if the setting doesn't exist.</summary>
    public T Get(T def) => Read() && _setting is { } value ? value : def;

    private bool Read()
    {
        if (!_isRead && settingsData.Get()?.GetSetting(key) is { } property)
        {
            (_setting, _isRead) = (property.GetValue<T>(), true);
        }
        return _isRead;
    }
}
