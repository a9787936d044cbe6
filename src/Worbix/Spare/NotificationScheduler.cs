/*
 * Schedules local notifications outside a quiet period and clears the pending ones when the player
 * comes back. ScheduleLocalNotification works out the period, lets LocalNotificationWrapper move
 * the time, and passes the result on; OnPauseChanged does the clearing.
 */
using Worbix.Client.Notifications;
using Worbix.Scenes;

namespace Worbix.Spare;

[Obsolete("Use LocalNotificationWrapper instead")]
public sealed class NotificationScheduler : BehaviourBase
{
    public const int DoNotDisturbStartHours = 23;
    public const int DoNotDisturbStartMinutes = 0;
    public const int DoNotDisturbEndHours = 7;
    public const int DoNotDisturbEndMinutes = 0;

    /// <summary>A notification that would come in the quiet hours comes at their end. By default, these hours last from 23:00 to 07:00.</summary>
    public void ScheduleLocalNotification(
        DateTime fireDate,
        string notificationTitle,
        string notificationBody,
        int? startHours = null,
        int? startMinutes = null,
        int? endHours = null,
        int? endMinutes = null)
    {
        // Each part falls back by itself, and only on null: hours of 22 without minutes give
        // 22:00, while an explicit 0 stays 0.
        var start = new TimeSpan(startHours ?? DoNotDisturbStartHours, startMinutes ?? DoNotDisturbStartMinutes, 0);
        var end = new TimeSpan(endHours ?? DoNotDisturbEndHours, endMinutes ?? DoNotDisturbEndMinutes, 0);
        LocalNotificationWrapper.Schedule(LocalNotificationWrapper.AfterQuietHours(fireDate, start, end), notificationTitle, notificationBody);
    }

    protected override void OnPauseChanged(bool isPaused)
    {
        // Pausing must leave the notifications alone, since they are meant for the time when the
        // player is away.
        if (!isPaused)
        {
            Debug.Log("[NotificationScheduler] App resumed, remove scheduled notifications");
            LocalNotificationsApi.CancelAllNotifications();
        }
    }
}
