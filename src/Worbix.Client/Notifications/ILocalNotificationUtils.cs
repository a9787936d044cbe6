namespace Worbix.Client.Notifications;

/// <summary>Schedules notifications on one type of device.</summary>
public interface ILocalNotificationUtils
{
    NotificationUtilsDataAccess NotificationsData { get; }

    /// <summary>The notification with which the player opened the game.</summary>
    NotificationData? LastRespondedNotification { get; }

    void Init(string channelName, string channelDescription);

    NotificationData? ScheduleNotification(string key, string title, string body, int seconds, int badge);

    void CancelLocalNotification(string key);

    IReadOnlyCollection<NotificationData> GetScheduledNotifications();

    void CancelAllNotifications();

    /// <summary>Adds a notification to the list of scheduled notifications, without scheduling it again.</summary>
    void RecreateNotification(NotificationData notification);

    void SetIconNames(string smallIcon, string largeIcon);

    /// <summary>Finds the notification with which the player opened the game among those that were stored before the start.</summary>
    void LoadNotifications(IEnumerable<NotificationData> notifications);

    void SetLastRespondedNotification();
}
