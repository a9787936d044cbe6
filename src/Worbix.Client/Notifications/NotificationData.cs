using System.Globalization;
using Newtonsoft.Json;

namespace Worbix.Client.Notifications;

/// <summary>A scheduled notification. It is stored, so that it is still known after a restart.</summary>
public sealed class NotificationData
{
    public string Key { get; set; } = "";

    /// <summary>The platform's id of the notification.</summary>
    public string Id { get; set; } = "";

    public string Title { get; set; } = "";

    public string Body { get; set; } = "";

    /// <summary>The number that is shown with the notification.</summary>
    public int Badge { get; set; }

    public DateTime ScheduleTime { get; set; }

    public DateTime FireTime { get; set; }

    /// <summary>The notification in the device's format. Null after a restart.</summary>
    [JsonIgnore]
    public PlatformNotification? InternalNotification { get; set; }

    [JsonIgnore]
    public bool IsExpired => FireTime <= WallClock.Now;

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"Key: {Key} Id: {Id} Title: {Title}, Body: {Body}, FireTime: {FireTime:HH:mm:ss}");
}
