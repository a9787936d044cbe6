namespace Worbix.Client;

/// <summary>Reads from the server's settings which tracking events are off. An event's first setting applies until the program is closed.</summary>
public sealed class TrackingSettingsMethods : SkylanceMethods
{
    private readonly Dictionary<string, bool> _eventStatusByName = [];
    private int _pingIntervalInSeconds = 30;

    public static TrackingSettingsMethods Instance => OnePerGame<TrackingSettingsMethods>.Instance;

    public override void Init(SkylanceMethodsParams parameters)
    {
        base.Init(parameters);
        Backend.Settings.OnSettingsUpdated += _ => OnSettingsReceived();
    }

    public void OnSettingsReceived()
    {
        var config = Backend.Settings.SettingsPersistedData.GetClientProperty<TrackingSettingsConfig>("TrackingSettings");
        foreach (var status in config?.TrackingEventStatus ?? [])
        {
            if (status?.TrackingEvent is { } name && !_eventStatusByName.TryAdd(name, status.Enabled))
            {
                CoreLogger.LogError($"EventStatus {name} already in the dictionary.");
            }
        }
        if (config is { PingIntervalInSeconds: not 0 })
        {
            _pingIntervalInSeconds = config.PingIntervalInSeconds;
        }
    }

    public bool HasTrackingSetting(string eventName) => _eventStatusByName.ContainsKey(eventName);

    public bool GetTrackingActive(string eventName) => _eventStatusByName[eventName];

    public int GetPingIntervalInSeconds() => _pingIntervalInSeconds;

    public sealed class TrackingSettingsConfig
    {
        public List<TrackingEventStatus?>? TrackingEventStatus { get; set; }

        /// <summary>The new interval. If this is 0, the old interval stays.</summary>
        public int PingIntervalInSeconds { get; set; }
    }

    public sealed class TrackingEventStatus
    {
        public string? TrackingEvent { get; set; }
        public bool Enabled { get; set; }
    }
}
