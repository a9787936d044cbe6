using Worbix.GameServer;
using Worbix.Services;
using Worbix.Wire;

namespace SkylanceApi;

/// <summary>The remote settings: fetched at every login and again when they have aged.</summary>
public class CommonMethods : SkylanceMethods<CommonRequests>
{
    private const double RefreshIntervalSeconds = 30 * 60;

    private double? _receivedAt;

    /// <summary>Raised whenever the stored settings change.</summary>
    public event Action<SettingsData>? OnSettingsUpdated;

    public SettingsPersistedData<SettingsData> SettingsPersistedData { get; } = new();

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
        if (Host.Current.Clock.Now - _receivedAt > RefreshIntervalSeconds)
            RequestGetSettings().LogFailure("Settings");
    }

    public override void OnLogout(bool clearPersistence)
    {
        if (clearPersistence)
            SettingsPersistedData.ClearMemoryAndFile();
        _receivedAt = null;
    }

    public async Task RequestGetSettings()
    {
        Receive(await Requests.RemoteSettings());
        _receivedAt = Host.Current.Clock.Now;
    }

    protected virtual void Receive(RemoteSettings settings) => SettingsPersistedData.Set(settings);
}

public sealed class CommonRequests(QueueExecutor queueExecutor, Utils utils) : SkylanceRequests(queueExecutor, utils)
{
    public Task<RemoteSettings> RemoteSettings() =>
        Send(new RemoteSettingsRequest { user = new SessionUser { deviceId = Utils.GetDeviceId() } });
}
