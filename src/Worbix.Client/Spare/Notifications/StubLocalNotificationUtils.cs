/*
 * Keeps the notification code working without showing anything: loading is ignored, and sending
 * only returns an id.
 */
namespace Worbix.Client.Notifications;

/// <summary>The implementation for devices without notifications.</summary>
public sealed class StubLocalNotificationUtils : BaseLocalNotificationUtils
{
    public override void LoadNotifications(IEnumerable<NotificationData> notifications)
    {
    }

    public override void SetLastRespondedNotification() => LastRespondedNotification = null;

    protected override string Send(NotificationData notification)
    {
        notification.Badge = -1;
        // Builds the id from key and time, so rescheduling the same key gives another id.
        return $"{notification.Key.GetHashCode()}-{notification.ScheduleTime.Ticks}";
    }
}
