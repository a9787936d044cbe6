using SkylanceApi;
using Worbix.Wire;

namespace Worbix.Services;

/// <summary>The server's settings for the game, published after every login and read by key.</summary>
public sealed class CommonMethodsExtended : CommonMethods
{
    private readonly Completable<RemoteSettingsData> m_OnSettingsReceived = new();

    static CommonMethodsExtended() => Host.Resetting += static () => Instance = new CommonMethodsExtended();

    public static CommonMethodsExtended Instance { get; private set; } = new();

    /// <summary>Hands over the last settings at once and every later ones.</summary>
    public IObservable<RemoteSettingsData> OnSettingsReceived => m_OnSettingsReceived;

    public override void OnLogout(bool clearPersistence)
    {
        base.OnLogout(clearPersistence);
        m_OnSettingsReceived.Clear();
    }

    public void Publish(RemoteSettingsData settings) => m_OnSettingsReceived.OnNext(settings);

    /// <summary>Fails, after saying so in the log, when there is no such setting or it is no <typeparamref name="T"/>.</summary>
    public T? GetSetting<T>(string key)
    {
        if (Find(key) is not { } property)
        {
            Debug.LogError($"Error fetching {key} settings, key does not exist");
            throw new KeyNotFoundException($"There is no setting '{key}'.");
        }
        try
        {
            return property.GetValue<T>();
        }
        catch (Newtonsoft.Json.JsonException)
        {
            Debug.LogError($"Error converting {key} settings");
            throw;
        }
    }

    /// <summary>The default stands for a missing setting, and also for one that is false, 0 or nothing.</summary>
    public T GetSetting<T>(string key, Func<string, T?> converter, T defaultValue) =>
        Find(key)?.value is { } text && converter(text) is { } value && !EqualityComparer<T>.Default.Equals(value, default)
            ? value
            : defaultValue;

    public override void UpdateLocalSettingsData(Settings settings)
    {
        base.UpdateLocalSettingsData(settings);
        Publish(new RemoteSettingsData(settings));
    }

    private SettingProperty? Find(string key) => m_OnSettingsReceived.GetValue()?.GetSetting(key);
}
