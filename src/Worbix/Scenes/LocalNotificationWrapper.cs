using Newtonsoft.Json;
using Worbix.Client.Notifications;
using Worbix.Client.Rooms;
using Worbix.Events;

namespace Worbix.Scenes;

/// <summary>The game's own notifications. They are planned again each time the player leaves, and never come at night.</summary>
public static class LocalNotificationWrapper
{
    private const string Title = "Worbix";

    private static readonly TimeSpan QuietStart = new(23, 0, 0);
    private static readonly TimeSpan QuietEnd = new(7, 0, 0);

    private static NotificationData? _notificationData;
    private static RemoteSettingsData? _settings;
    private static IDisposable? _subscription;

    static LocalNotificationWrapper() => Host.Resetting += static () => (_notificationData, _settings, _subscription) = (null, null, null);

    /// <summary>Called after the player has allowed notifications.</summary>
    public static void Initialize()
    {
        LocalNotificationsApi.Init(Localize("NOTIFICATION_CHANNEL_NAME"), Localize("NOTIFICATION_CHANNEL_DESCRIPTION"));
        CancelAllNotifications();
        LocalNotificationsApi.SetIconNames("icon_small", "icon_large");
        _subscription ??= Backend.Settings.OnSettingsReceived.Subscribe(OnSettingsUpdated);
    }

    public static void OnSettingsUpdated(RemoteSettingsData settings) =>
        (_settings, _notificationData) = (settings, settings.GetSetting("LocalNotifications")?.GetValue<NotificationData>());

    public static void ScheduleNotifications(IEnumerable<EventData> events, IEnumerable<CampaignData> campaigns)
    {
        foreach (var notification in campaigns.SelectMany(static campaign => campaign.Notifications ?? []))
        {
            ScheduleLocalNotification(notification.FireDateTime, Localize(notification.TitleTag), Localize(notification.BodyTag));
        }
        ScheduleTournamentNotifications();
        ScheduleSoloModeNotifications(events);
        foreach (var comeBack in _settings?.Notifications ?? [])
        {
            ScheduleLocalNotification(WallClock.Now.AddMinutes(comeBack.Time), Title, Localize("LOCAL_NOTIFICATION_TEXT_TYPE_COMEBACK"));
        }
    }

    public static void ScheduleTournamentNotifications()
    {
        foreach (var notification in _notificationData?.Notifications ?? [])
        {
            if (notification.type is not { } type || !IsWanted(type))
            {
                continue;
            }
            var start = type is "TOURNAMENT_START_REMINDER" or "TOURNAMENT_MENU_CELL_DESCRIPTION_INACTIVE" ? WallClock.Now : TimeUtils.GetLocalTomorrow();
            // The text about the end of the day says how many hours are left.
            ScheduleLocalNotification(start.AddMinutes(notification.time), Title, Localize(type, 24 - notification.time / 60 % 24));
        }
    }

    private static bool IsWanted(string type) => type switch
    {
        "DAILY_REMINDER_GENERIC" or "TOURNAMENT_COME_BACK" => false,
        "DAILY_REMINDER_END" => TournamentHelper.IsTournamentAvailable() && !TournamentHelper.HasPlayedDailyTournament(),
        "TOURNAMENT_START_REMINDER" => TournamentHelper.StartedTournamentButNotPlayed(),
        "TOURNAMENT_MENU_CELL_DESCRIPTION_INACTIVE" => TournamentHelper.IsTournamentAvailableForNotifications(),
        _ => true,
    };

    public static void ScheduleSoloModeNotifications(IEnumerable<EventData>? events)
    {
        foreach (var solo in events ?? [])
        {
            if (solo.Mode == Mode.SoloMode && solo.StartDate > WallClock.UtcNow)
            {
                var text = Localize("EVENT_SOLO_NOTIFICATION_STARTED", Localize(solo.Title));
                ScheduleLocalNotification(DateTime.SpecifyKind(solo.StartDate, DateTimeKind.Utc), Title, text);
            }
        }
    }

    /// <param name="fireDate">Local time, unless it says that it is UTC. A time at night becomes the next morning.</param>
    public static void ScheduleLocalNotification(DateTime fireDate, string notificationTitle, string notificationBody)
    {
        if (LocalNotificationsApi.PermissionStatus == PermissionStatus.Authorized)
        {
            Schedule(AfterQuietHours(fireDate, QuietStart, QuietEnd), notificationTitle, notificationBody);
        }
    }

    internal static void Schedule(DateTime fireDate, string notificationTitle, string notificationBody)
    {
        Debug.Log($"[NotificationScheduler] Schedule notification [fire date = {fireDate}, alert body = '{notificationBody}']");
        LocalNotificationsApi.ScheduleNotification(notificationTitle, notificationBody, fireDate, 0);
    }

    /// <summary>Returns the given moment. If it lies in the quiet hours, this returns the end of the quiet hours instead.</summary>
    public static DateTime AfterQuietHours(DateTime moment, TimeSpan start, TimeSpan end)
    {
        var local = moment.Kind == DateTimeKind.Utc ? moment.ToLocalTime() : moment;
        if (!TimeUtils.IsTimeBetweenTwoTimes(local, start, end))
        {
            return local;
        }
        return local.TimeOfDay <= end ? local.Date + end : local.Date.AddDays(1) + end;
    }

    public static void CancelAllNotifications() => LocalNotificationsApi.CancelAllNotifications();

    /// <summary>The remote setting "LocalNotifications": the messages that the device shows while the game is closed.</summary>
    public sealed class NotificationData
    {
        /// <summary>The notifications with their times. Each has a type, which is also the key of its text.</summary>
        [JsonProperty("notifications")]
        public List<RemoteSettings.Notification>? Notifications { get; set; }
    }
}
