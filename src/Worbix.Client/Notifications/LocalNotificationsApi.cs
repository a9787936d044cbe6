namespace Worbix.Client.Notifications;

/// <summary>
/// Schedules notifications for players who have left the game. Each notification has a key. This class also finds the notification with which a
/// player has opened the game. The methods don't throw exceptions, but log errors.
/// </summary>
public sealed class LocalNotificationsApi : IService
{
    static LocalNotificationsApi()
    {
        Reset();
        Host.Resetting += Reset;
    }

    /// <summary>Raised when a notification arrives while the game is running.</summary>
    public static event Action<PlatformNotification>? OnNotificationReceived
    {
        add => Outside.Notifications.Received += value;
        remove => Outside.Notifications.Received -= value;
    }

    public static ILocalNotificationUtils NotificationUtils { get; set; } = null!;

    public static IPermissionUtils PermissionUtils { get; set; } = null!;

    public static PermissionStatus PermissionStatus => PermissionUtils.PermissionStatus;

    /// <summary>Registers this class as a service that starts before the first scene.</summary>
    public static void Register() => Services.Register(new LocalNotificationsApi());

    public Task InitService()
    {
        AddScheduledCoreNotificationsOnColdStart();
        return Task.CompletedTask;
    }

    /// <summary>Loads the stored notifications, and finds out whether the player has opened the game with one of them.</summary>
    public void AddScheduledCoreNotificationsOnColdStart()
    {
        NotificationUtils.LoadNotifications(DataHelper.LoadNotificationsData());
        NotificationUtils.SetLastRespondedNotification();
    }

    /// <summary>Must be called before notifications are scheduled.</summary>
    public static void Init(string channelName, string channelDescription) => NotificationUtils.Init(channelName, channelDescription);

    /// <summary>Asks the player for permission. Returns true if they allow notifications.</summary>
    public static Task<bool> RequestPermissions() => PermissionUtils.RequestPermission();

    public static void SetIconNames(string smallIcon, string largeIcon) => NotificationUtils.SetIconNames(smallIcon, largeIcon);

    /// <summary>Schedules a notification. If another notification already has this key, does nothing and returns null.</summary>
    public static NotificationData? ScheduleNotification(string key, string title, string body, int seconds, int badge) =>
        NotificationUtils.ScheduleNotification(key, title, body, seconds, badge);

    /// <param name="fireDate">The time of the notification, in UTC or local time.</param>
    public static NotificationData? ScheduleNotification(string title, string body, DateTime fireDate, int badge)
    {
        var wait = fireDate.Kind == DateTimeKind.Utc ? fireDate - WallClock.UtcNow : fireDate - WallClock.Now;
        return ScheduleNotification(NotificationHelper.GetRandomString(10), title, body, (int)Math.Ceiling(wait.TotalSeconds), badge);
    }

    public static IReadOnlyCollection<NotificationData> GetScheduledNotifications() => NotificationUtils.GetScheduledNotifications();

    public static void CancelLocalNotification(string key) => NotificationUtils.CancelLocalNotification(key);

    public static void CancelAllNotifications() => NotificationUtils.CancelAllNotifications();

    /// <summary>Returns the notification with which the player opened the game, or null.</summary>
    public static NotificationData? GetLastRespondedNotification() => NotificationUtils.LastRespondedNotification;

    /// <summary>Saves the notifications when the game loses the focus, because the system may then end the program at any time.</summary>
    public static void OnFocusChanged(bool hasFocus)
    {
        if (!hasFocus)
        {
            DataHelper.SaveNotificationsData(NotificationUtils.GetScheduledNotifications());
        }
    }

    private static void Reset() => (NotificationUtils, PermissionUtils) = (new AndroidLocalNotificationUtils(), new AndroidPermissionUtils());
}
