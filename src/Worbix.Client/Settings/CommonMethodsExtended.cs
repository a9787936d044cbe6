using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>Requests the game's settings from the server after each login, and finds them by their keys.</summary>
public sealed class CommonMethodsExtended : CommonMethods
{
    private readonly Completable<RemoteSettingsData> _onSettingsReceived = new();
    private CommonRequestsExtended _requests = null!;

    public CommonMethodsExtended()
        : this(new RemoteSettingsPersistedData())
    {
    }

    private CommonMethodsExtended(RemoteSettingsPersistedData settingsData)
        : base(settingsData) => SettingsData = settingsData;

    public static CommonMethodsExtended Instance => OnePerGame<CommonMethodsExtended>.Instance;

    /// <summary>Publishes the last settings to each new subscriber, and later all new settings. If a request fails, publishes the error.</summary>
    public IObservable<RemoteSettingsData> OnSettingsReceived => _onSettingsReceived;

    public RemoteSettingsPersistedData SettingsData { get; }

    /// <summary>The server's time in the last answer, in milliseconds since 1970 (UTC). 0 if there was no answer since the program started.</summary>
    public long TimeStamp { get; private set; }

    /// <summary>The time between refreshes of the main screen, in seconds.</summary>
    public double MainRefreshTime { get; private set; }

    /// <summary>The time between refreshes of an open chat, in seconds.</summary>
    public double ChatRefreshTime { get; private set; }

    /// <summary>How far the server's clock is ahead of the device's clock. Negative if the server's clock is behind.</summary>
    public TimeSpan ServerIsAhead { get; private set; }

    /// <summary>The settings are requested every hour, because chapters and events can begin or end while the game is open.</summary>
    protected override TimeSpan RefreshInterval => TimeSpan.FromHours(1);

    public override void Init(SkylanceMethodsParams parameters)
    {
        base.Init(parameters);
        _requests = new CommonRequestsExtended(parameters.QueueExecutor, parameters.Utils);
    }

    public override void OnLogin(LoginResult loginResult) => RequestWxSettings();

    public override void OnLogout(bool clearPersistence)
    {
        base.OnLogout(clearPersistence: true);
        _onSettingsReceived.Clear();
    }

    public async void RequestWxSettings()
    {
        try
        {
            await Fetch();
        }
        catch (Exception exception)
        {
            _onSettingsReceived.OnError(exception);
        }
    }

    public double HoursSinceLastUpdate(long time) => TimeSpan.FromMilliseconds(TimeStamp - time).TotalHours;

    public bool IsTapResearchEnabled() => IsOn("tapResearchEnabled");

    public bool IsDoubleXPRewardedAdsEnabled() => IsOn("doubleXPRewardedAdsEnabled");

    /// <summary>Returns a setting. If it is missing or not convertible to <typeparamref name="T"/>, logs an error and throws an exception.</summary>
    public T? GetSetting<T>(string key)
    {
        if (Find(key) is not { } property)
        {
            Log.Error($"Error fetching {key} settings, key does not exist");
            throw new KeyNotFoundException($"There is no setting '{key}'.");
        }
        try
        {
            return Json.Read<T>(property.Value!);
        }
        catch (Newtonsoft.Json.JsonException)
        {
            Log.Error($"Error converting {key} settings");
            throw;
        }
    }

    /// <summary>Returns the default if the setting is missing, unreadable, false, 0 or empty.</summary>
    public T GetSetting<T>(string key, Func<string, T?> converter, T defaultValue) =>
        Find(key) is { } property && property.Convert(converter) is { } value && !EqualityComparer<T>.Default.Equals(value, default)
            ? value
            : defaultValue;

    /// <summary>Whether the settings contain this switch, and it is on.</summary>
    public bool IsOn(string key) => GetSetting(key, bool.Parse, false);

    public void Receive(RemoteSettings answer) => UpdateLocalSettingsData(answer);

    public override void UpdateLocalSettingsData(Settings answer)
    {
        base.UpdateLocalSettingsData(answer);
        (TimeStamp, MainRefreshTime, ChatRefreshTime) = (answer.timestamp, answer.mainRefreshTime, answer.chatRefreshTime);
        ServerIsAhead = answer.timestamp == 0 ? default : CommonHelper.TimestampToDateTime(answer.timestamp) - WallClock.UtcNow;
        _onSettingsReceived.OnNext(SettingsData.GetOrCreateNew());
    }

    protected override async Task<Settings> Ask() => await _requests.RemoteSettings(SkylanceConfig.Instance.GetAdConfig()?.Id);

    /// <summary>Finds a setting. A setting without a value is treated as missing.</summary>
    private SettingsPropertyData? Find(string key) =>
        _onSettingsReceived.GetValue()?.GetSetting(key) is { Value: not (null or "null") } property ? property : null;
}

public sealed class CommonRequestsExtended(QueueExecutor queueExecutor, Utils utils) : SkylanceRequests(queueExecutor, utils)
{
    /// <param name="adConfigId">The id of the requested advertising settings. Null for none.</param>
    public Task<RemoteSettings> RemoteSettings(string? adConfigId) =>
        Send(new RemoteSettingsRequest { adConfigId = adConfigId, user = new SessionUser { deviceId = Utils.GetDeviceId() } });
}
