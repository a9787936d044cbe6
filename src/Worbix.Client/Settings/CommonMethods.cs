namespace Worbix.Client;

/// <summary>Requests the remote settings at every login, and again when they are too old. Derived classes can store more settings.</summary>
public class CommonMethods : SkylanceMethods<CommonRequests>, ICommonMethods
{
    private readonly ISettingsStore _store;
    private Task _refresh = Task.CompletedTask;
    private TimeMark? _receivedAt;

    public CommonMethods()
        : this(new SettingsPersistedData())
    {
    }

    protected CommonMethods(ISettingsStore store)
    {
        _store = store;
        store.Follow(settings => OnSettingsUpdated?.Invoke(settings));
    }

    public event Action<SettingsData>? OnSettingsUpdated;

    public IClientPropertyGetter SettingsPersistedData => _store;

    /// <summary>The time since the last answer. Null if there was no answer yet.</summary>
    public TimeSpan? SettingsAge => _receivedAt?.Passed;

    /// <summary>The server's time in its last answer, even if this answer came before a restart. Without an answer, the device's time.</summary>
    public long Timestamp => _store.Latest?.Timestamp ?? Worbix.Wire.Utils.GetEpochTimestamp();

    protected virtual TimeSpan RefreshInterval => TimeSpan.FromMinutes(30);

    public override void OnLogin(LoginResult loginResult) => _ = RequestGetSettings();

    public override void TryRefreshData()
    {
        if (IsTimeToRefresh() && _refresh.IsCompleted)
        {
            _refresh = RequestGetSettings();
        }
    }

    public override Task OnDateChanged() => _refresh.IsCompleted ? _refresh = RequestGetSettings() : _refresh;

    public bool IsTimeToRefresh() => SettingsAge > RefreshInterval;

    public override void OnLogout(bool clearPersistence)
    {
        if (clearPersistence)
        {
            _store.ClearMemoryAndFile();
        }
        _receivedAt = null;
    }

    /// <returns>The new settings. If the request has failed, this is null, the error is logged, and the old settings stay.</returns>
    public async Task<Settings?> RequestGetSettings()
    {
        try
        {
            return await Fetch();
        }
        catch (Exception exception)
        {
            Log.Error($"The settings did not come: {exception.Message}");
            return null;
        }
    }

    public virtual void UpdateLocalSettingsData(Settings settings)
    {
        _store.Set(settings);
        _receivedAt = TimeMark.Now;
    }

    protected async Task<Settings> Fetch()
    {
        var settings = await Ask();
        UpdateLocalSettingsData(settings);
        return settings;
    }

    protected virtual Task<Settings> Ask() => Requests.Settings(adConfigId: null);
}

public class CommonRequests(QueueExecutor queueExecutor, Utils utils) : SkylanceRequests(queueExecutor, utils)
{
    /// <param name="adConfigId">The id of the requested advertising settings. Null for none.</param>
    public Task<Settings> Settings(string? adConfigId) =>
        Send(new RequestSettings { adConfigId = adConfigId, user = new SessionUser { deviceId = Utils.GetDeviceId() } });
}
