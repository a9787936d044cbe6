using System.Globalization;
using Newtonsoft.Json;

namespace Worbix.Client.Notifications;

/// <summary>A scheduled notification, as it is remembered over a restart.</summary>
public sealed class NotificationData
{
    /// <summary>The caller's name for it.</summary>
    public string Key { get; set; } = "";

    /// <summary>The platform's number for it.</summary>
    public string Id { get; set; } = "";

    public string Title { get; set; } = "";

    public string Body { get; set; } = "";

    /// <summary>The number shown with it.</summary>
    public int Badge { get; set; }

    public DateTime ScheduleTime { get; set; }

    public DateTime FireTime { get; set; }

    /// <summary>The notification as the device got it. Null after a restart.</summary>
    [JsonIgnore]
    public PlatformNotification? InternalNotification { get; set; }

    [JsonIgnore]
    public bool IsExpired => FireTime <= WallClock.Now;

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"Key: {Key} Id: {Id} Title: {Title}, Body: {Body}, FireTime: {FireTime:HH:mm:ss}");
}
