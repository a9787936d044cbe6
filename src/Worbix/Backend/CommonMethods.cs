using Worbix.GameServer;
using Worbix.Wire;

namespace SkylanceApi;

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

    public override void OnLogin(LoginResult loginResult) => RequestGetSettings().LogFailure("Settings");

    public override void TryRefreshData()
    {
        if (IsTimeToRefresh())
            RequestGetSettings().LogFailure("Settings");
    }

    public bool IsTimeToRefresh() => SettingsAge > RefreshInterval;

    public override void OnLogout(bool clearPersistence)
    {
        if (clearPersistence)
            SettingsPersistedData.ClearMemoryAndFile();
        _receivedAt = null;
    }

    public async Task RequestGetSettings()
    {
        UpdateLocalSettingsData(await Requests.Settings(adConfigId: null));
        _receivedAt = Host.Current.Clock.Now;
    }

    public void UpdateLocalSettingsData(Settings settings) => SettingsPersistedData.Set(settings);
}

public class CommonRequests(QueueExecutor queueExecutor, Utils utils) : SkylanceRequests(queueExecutor, utils)
{
    /// <param name="adConfigId">The advertising settings that the client wants; null for none.</param>
    public Task<Settings> Settings(string? adConfigId) =>
        Send(new RequestSettings { adConfigId = adConfigId, user = new SessionUser { deviceId = Utils.GetDeviceId() } });
}
