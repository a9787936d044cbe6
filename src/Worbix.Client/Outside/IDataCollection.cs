namespace Worbix.Client;

/// <summary>Switches the services that collect data on or off.</summary>
public interface IDataCollection
{
    bool AnalyticsEnabled { get; set; }

    bool CrashReportsEnabled { get; set; }

    /// <summary>True if the social network may identify the device for advertisers.</summary>
    bool AdvertiserTrackingEnabled { get; set; }
}

/// <summary>On the desktop, these switches have no effect. Events are only sent to the game server, and crash reports stay on the device.</summary>
public sealed class NoDataCollection : IDataCollection
{
    public bool AnalyticsEnabled { get; set; }

    public bool CrashReportsEnabled { get; set; }

    public bool AdvertiserTrackingEnabled { get; set; }
}
