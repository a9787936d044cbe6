namespace Worbix.Client;

/// <summary>The switches of the services that collect data about the game.</summary>
public interface IDataCollection
{
    bool AnalyticsEnabled { get; set; }

    bool CrashReportsEnabled { get; set; }

    /// <summary>The social network may recognise the device for its advertisers.</summary>
    bool AdvertiserTrackingEnabled { get; set; }
}

/// <summary>On the desktop the switches have no effect: events go to the game server alone, and crash reports stay on the device.</summary>
public sealed class NoDataCollection : IDataCollection
{
    public bool AnalyticsEnabled { get; set; }

    public bool CrashReportsEnabled { get; set; }

    public bool AdvertiserTrackingEnabled { get; set; }
}
