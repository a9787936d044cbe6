namespace Worbix.Client;

public interface IDataCollection
{
    bool AnalyticsEnabled { get; set; }

    bool CrashReportsEnabled { get; set; }

    /// <summary>True if the social network may identify the device for advertisers.</summary>
    bool AdvertiserTrackingEnabled { get; set; }
}

/// <summary>Has no effect, because the desktop version sends events only to the game server, and keeps crash reports on the device.</summary>
public sealed class NoDataCollection : IDataCollection
{
    public bool AnalyticsEnabled { get; set; }

    public bool CrashReportsEnabled { get; set; }

    public bool AdvertiserTrackingEnabled { get; set; }
}
