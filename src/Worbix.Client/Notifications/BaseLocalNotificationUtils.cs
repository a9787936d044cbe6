/*
 * Keeps the scheduled notifications in a map by key and leaves the device's part to derived
 * classes. ScheduleNotification works only after Init, and enters the notification in the map
 * before it calls Send for the device's id.
 */
namespace Worbix.Client.Notifications;

/// <summary>Stores the scheduled notifications. Derived classes pass them to the device.</summary>
public abstract class BaseLocalNotificationUtils : ILocalNotificationUtils
{
    public NotificationUtilsDataAccess NotificationsData { get; } = new();

    public NotificationData? LastRespondedNotification { get; protected set; }

    public virtual void Init(string channelName, string channelDescription) => NotificationsData.IsInitialized = true;

    public NotificationData? ScheduleNotification(string key, string title, string body, int seconds, int badge)
    {
        if (!NotificationsData.IsInitialized)
        {
            Consts.LogError("LocalNotificationsService must be initialized first");
            return null;
        }
        // Both times come from one clock reading: 90 seconds at 10:00:00 give a FireTime of
        // 10:01:30. With zero or less, the entry counts as expired at once.
        var now = WallClock.Now;
        var notification = new NotificationData
        {
            Key = key,
            Title = title,
            Body = body,
            Badge = badge,
            ScheduleTime = now,
            FireTime = now.AddSeconds(seconds),
        };
        // Checked before sending, so a duplicate key never reaches the device. The map holds this
        // same object, so the Id set below appears there too.
        if (!NotificationsData.AddNotification(key, notification))
        {
            return null;
        }
        notification.Id = Send(notification);
        return notification;
    }

    public virtual void CancelLocalNotification(string key) => NotificationsData.RemoveNotification(key);

    public IReadOnlyCollection<NotificationData> GetScheduledNotifications() => NotificationsData.GetAllNotifications();

    public virtual void CancelAllNotifications()
    {
        // The file is emptied explicitly, because saving an empty list would leave its old text in
        // place.
        DataHelper.Clear();
        NotificationsData.RemoveAllNotifications();
    }

    /// <summary>
    /// If the key is already taken, the existing entry stays and an error is logged.
    /// </summary>
    public void RecreateNotification(NotificationData notification) => NotificationsData.AddNotification(notification.Key, notification);

    public virtual void SetIconNames(string smallIcon, string largeIcon)
    {
    }

    public abstract void LoadNotifications(IEnumerable<NotificationData> notifications);

    public abstract void SetLastRespondedNotification();

    /// <summary>Passes the notification to the device. Returns the device's id of the notification.</summary>
    protected abstract string Send(NotificationData notification);
}
