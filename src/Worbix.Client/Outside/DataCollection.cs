namespace Worbix.Client;

/// <summary>
/// The data that other services may collect about the player. The desktop version sends events only to the game server, and keeps crash reports on the
/// device, so these values have no effect there.
/// </summary>
public class DataCollection
{
    public virtual bool AnalyticsEnabled { get; set; }

    public virtual bool CrashReportsEnabled { get; set; }

    /// <summary>True if the social network may identify the device for advertisers.</summary>
    public virtual bool AdvertiserTrackingEnabled { get; set; }
}
