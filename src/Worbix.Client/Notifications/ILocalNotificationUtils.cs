namespace Worbix.Client.Notifications;

/// <summary>How notifications are scheduled on one kind of device.</summary>
public interface ILocalNotificationUtils
{
    NotificationUtilsDataAccess NotificationsData { get; }

    /// <summary>The notification that the player opened the game by.</summary>
    NotificationData? LastRespondedNotification { get; }

    void Init(string channelName, string channelDescription);

    NotificationData? ScheduleNotification(string key, string title, string body, int seconds, int badge);

    void CancelLocalNotification(string key);

    IReadOnlyCollection<NotificationData> GetScheduledNotifications();

    void CancelAllNotifications();

    /// <summary>Remembers a notification that the device knows already.</summary>
    void RecreateNotification(NotificationData notification);

    void SetIconNames(string smallIcon, string largeIcon);

    /// <summary>Looks through the notifications of the last start.</summary>
    void LoadNotifications(IEnumerable<NotificationData> notifications);

    void SetLastRespondedNotification();
}
