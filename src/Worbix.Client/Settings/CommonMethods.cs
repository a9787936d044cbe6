using Worbix.Wire;

namespace Worbix.Client;

/// <summary>The remote settings: fetched at every login and again when they have aged.</summary>
public sealed class CommonMethods : SkylanceMethods<CommonRequests>, ICommonMethods
{
    private static readonly TimeSpan RefreshInterval = TimeSpan.FromMinutes(30);

    private double? _receivedAt;

    public event Action<SettingsData>? OnSettingsUpdated;

    public SettingsPersistedData SettingsPersistedData { get; } = new();

    IClientPropertyGetter ICommonMethods.SettingsPersistedData => SettingsPersistedData;

    /// <summary>How long ago the last answer came; null before there was one.</summary>
    public TimeSpan? SettingsAge => _receivedAt is { } time ? TimeSpan.FromSeconds(Host.Current.Clock.Now - time) : null;

    /// <summary>The server's clock at the last answer, or the device's before there was one.</summary>
    public long Timestamp => SettingsPersistedData.Get()?.Timestamp ?? Worbix.Wire.Utils.GetEpochTimestamp();

    public override void Init(SkylanceMethodsParams parameters)
    {
        base.Init(parameters);
        SettingsPersistedData.OnUpdated += settings => OnSettingsUpdated?.Invoke(settings);
    }

    public override void OnLogin(LoginResult loginResult) => _ = RequestGetSettings();

    public override void TryRefreshData()
    {
        if (IsTimeToRefresh())
        {
            _ = RequestGetSettings();
        }
    }

    public bool IsTimeToRefresh() => SettingsAge > RefreshInterval;

    public override void OnLogout(bool clearPersistence)
    {
        if (clearPersistence)
        {
            SettingsPersistedData.ClearMemoryAndFile();
        }
        _receivedAt = null;
    }

    /// <returns>Null, with an error in the log, when the server did not tell: the last settings stay in force.</returns>
    public async Task<Settings?> RequestGetSettings()
    {
        try
        {
            var settings = await Requests.Settings(adConfigId: null);
            UpdateLocalSettingsData(settings);
            _receivedAt = Host.Current.Clock.Now;
            return settings;
        }
        catch (Exception exception)
        {
            Log.Error($"The settings did not come: {exception.Message}");
            return null;
        }
    }

    public void UpdateLocalSettingsData(Settings settings) => SettingsPersistedData.Set(settings);
}

public class CommonRequests(QueueExecutor queueExecutor, Utils utils) : SkylanceRequests(queueExecutor, utils)
{
    /// <param name="adConfigId">The advertising settings that the client wants; null for none.</param>
    public Task<Settings> Settings(string? adConfigId) =>
        Send(new RequestSettings { adConfigId = adConfigId, user = new SessionUser { deviceId = Utils.GetDeviceId() } });
}
