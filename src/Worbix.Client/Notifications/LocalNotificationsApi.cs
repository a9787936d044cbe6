namespace Worbix.Client.Notifications;

/// <summary>
/// Schedules messages for when the player is away, remembers them by key, and finds out which one led back into the game.
/// Nothing here throws: what fails is logged.
/// </summary>
public sealed class LocalNotificationsApi : IService
{
    static LocalNotificationsApi()
    {
        Reset();
        Host.Resetting += Reset;
    }

    /// <summary>A notification arrived while the game runs.</summary>
    public static event Action<PlatformNotification>? OnNotificationReceived
    {
        add => Outside.Notifications.Received += value;
        remove => Outside.Notifications.Received -= value;
    }

    public static ILocalNotificationUtils NotificationUtils { get; set; } = null!;

    public static IPermissionUtils PermissionUtils { get; set; } = null!;

    public static PermissionStatus PermissionStatus => PermissionUtils.PermissionStatus;

    /// <summary>Puts the notifications among the services that start before the first scene.</summary>
    public static void Register() => Worbix.Client.Services.Register(new LocalNotificationsApi());

    public Task InitService()
    {
        AddScheduledCoreNotificationsOnColdStart();
        return Task.CompletedTask;
    }

    /// <summary>Finds the notification that the player opened the game by.</summary>
    public void AddScheduledCoreNotificationsOnColdStart()
    {
        NotificationUtils.LoadNotifications(DataHelper.LoadNotificationsData());
        NotificationUtils.SetLastRespondedNotification();
    }

    /// <summary>Must come before anything is scheduled.</summary>
    public static void Init(string channelName, string channelDescription) => NotificationUtils.Init(channelName, channelDescription);

    /// <summary>True when the player allows notifications.</summary>
    public static Task<bool> RequestPermissions() => PermissionUtils.RequestPermission();

    public static void SetIconNames(string smallIcon, string largeIcon) => NotificationUtils.SetIconNames(smallIcon, largeIcon);

    /// <summary>Returns null, and sends nothing, when the key is taken.</summary>
    public static NotificationData? ScheduleNotification(string key, string title, string body, int seconds, int badge) =>
        NotificationUtils.ScheduleNotification(key, title, body, seconds, badge);

    /// <param name="fireDate">Local time, unless it says that it is UTC.</param>
    public static NotificationData? ScheduleNotification(string title, string body, DateTime fireDate, int badge)
    {
        var wait = fireDate.Kind == DateTimeKind.Utc ? fireDate - WallClock.UtcNow : fireDate - WallClock.Now;
        return ScheduleNotification(NotificationHelper.GetRandomString(10), title, body, (int)Math.Ceiling(wait.TotalSeconds), badge);
    }

    public static IReadOnlyCollection<NotificationData> GetScheduledNotifications() => NotificationUtils.GetScheduledNotifications();

    public static void CancelLocalNotification(string key) => NotificationUtils.CancelLocalNotification(key);

    public static void CancelAllNotifications() => NotificationUtils.CancelAllNotifications();

    /// <summary>The notification that the player opened the game by, or null.</summary>
    public static NotificationData? GetLastRespondedNotification() => NotificationUtils.LastRespondedNotification;

    /// <summary>Saves the notifications when the game loses the focus, because the program may then end without notice.</summary>
    public static void OnFocusChanged(bool hasFocus)
    {
        if (!hasFocus)
        {
            DataHelper.SaveNotificationsData(NotificationUtils.GetScheduledNotifications());
        }
    }

    private static void Reset() => (NotificationUtils, PermissionUtils) = (new AndroidLocalNotificationUtils(), new AndroidPermissionUtils());
}
