using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>The remote settings from the last answer of the server.</summary>
[JsonObject(NamingStrategyType = typeof(StoredNames))]
public class SettingsData
{
    public List<SettingsPropertyData> Properties { get; set; } = [];

    /// <summary>The server's time in the answer, in milliseconds since 1970 (UTC).</summary>
    public long Timestamp { get; set; }

    /// <summary>The time between refreshes of the main screen, in seconds.</summary>
    public double MainRefreshTime { get; set; }

    /// <summary>The time between refreshes of an open chat, in seconds.</summary>
    public double ChatRefreshTime { get; set; }

    public string? AdConfig { get; set; }
    public List<BannerCampaignData> BannerCampaigns { get; set; } = [];

    [JsonIgnore]
    public IEnumerable<string> PropertyKeys => Properties.Select(property => property.Key!);

    [JsonIgnore]
    public bool HasProperties => Properties.Count > 0;

    public SettingsPropertyData? GetSetting(string key) => Properties.Find(property => property.Key == key);

    /// <summary>Stores an answer of the server. If a list is missing in the answer, the old list stays.</summary>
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

    /// <summary>The value, as JSON text.</summary>
    public string? Value { get; set; }

    public T? GetValue<T>() => Convert(Json.Read<T>);

    /// <summary>Converts the value. If that fails, logs an error and returns the type's default, so that the other settings still work.</summary>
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

/// <summary>Stores the remote settings. A game can store more settings than those in <see cref="SettingsData"/>.</summary>
public interface ISettingsStore : IClientPropertyGetter
{
    SettingsData? Latest { get; }

    void Follow(Action<SettingsData> listener);

    void Set(Settings settings);

    void ClearMemoryAndFile();
}

/// <summary>The stored remote settings from the last answer of the server.</summary>
public class SettingsPersistedData<TData>() : SkylancePersistedData<TData>("settings"), ISettingsStore
    where TData : SettingsData, new()
{
    SettingsData? ISettingsStore.Latest => Get();

    public bool HasProperties => GetOrCreateNew().HasProperties;

    public IEnumerable<string> PropertyKeys => GetOrCreateNew().PropertyKeys;

    public bool HasClientProperty(string key) => GetOrCreateNew().GetSetting(key) != null;

    /// <summary>Returns the JSON text of a setting, or null if the setting is missing or empty.</summary>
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

/// <summary>A remote setting whose value is read only once.</summary>
public sealed class Setting<T>(string key, SettingsPersistedData settingsData)
{
    private T? _setting;
    private bool _isRead;

    public T? Get() => Read() ? _setting : default;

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
