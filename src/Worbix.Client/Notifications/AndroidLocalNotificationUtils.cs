/*
 * Connects the list of notifications that the base class keeps with the device calls in
 * Outside.Notifications. Init opens the channel before it calls the base version, because
 * scheduling is refused until that has run. ScheduleNotification in the base class calls Send here
 * and stores the returned number as text, which cancelling and lookup use later. At a cold start,
 * LoadNotifications runs before SetLastRespondedNotification, which keeps a match that is already
 * found.
 */
using System.Globalization;

namespace Worbix.Client.Notifications;

/// <summary>Schedules notifications on the device. All of them use the same channel, and each has its own number.</summary>
public sealed class AndroidLocalNotificationUtils : BaseLocalNotificationUtils
{
    public const string AndroidNotificationChannelID = "TOV-Notifications";

    private string _smallIconName = "";
    private string _largeIconName = "";

    /// <summary>
    /// Formatted like the ids that Send returns, so that both can be compared as text.
    /// </summary>
    private static string? OpenedBy => Outside.Notifications.OpenedBy?.ToString(CultureInfo.InvariantCulture);

    public override void Init(string channelName, string channelDescription)
    {
        if (NotificationsData.IsInitialized || Outside.Notifications.OpenChannel(AndroidNotificationChannelID, channelName, channelDescription))
        {
            base.Init(channelName, channelDescription);
        }
        else
        {
            Consts.LogError("Android notifications initialization failure");
        }
    }

    public override void SetIconNames(string smallIcon, string largeIcon) => (_smallIconName, _largeIconName) = (smallIcon, largeIcon);

    public override void CancelLocalNotification(string key)
    {
        // The id must be read before the base class removes the entry, because the key finds
        // nothing afterwards.
        var id = NotificationsData.TryGetNotificationId(key);
        base.CancelLocalNotification(key);
        if (int.TryParse(id, CultureInfo.InvariantCulture, out var number))
        {
            Outside.Notifications.Cancel(number);
        }
        else
        {
            Consts.LogError("Notification id is null");
        }
    }

    public override void CancelAllNotifications()
    {
        base.CancelAllNotifications();
        Outside.Notifications.CancelAll();
    }

    public override void LoadNotifications(IEnumerable<NotificationData> notifications)
    {
        if (OpenedBy is { } id)
        {
            // The stored notifications are read lazily, so the file isn't opened at all if no
            // notification opened the game.
            LastRespondedNotification = notifications.LastOrDefault(notification => notification.IsExpired && notification.Id == id);
        }
    }

    public override void SetLastRespondedNotification()
    {
        if (OpenedBy is not { } id)
        {
            LastRespondedNotification = null;
        }
        else if (LastRespondedNotification?.Id != id)
        {
            // Searches only the map in memory. LoadNotifications doesn't add its entries there, so
            // the condition above keeps its match.
            LastRespondedNotification = NotificationsData.GetLastRespondedNotificationData(id);
            if (LastRespondedNotification is null)
            {
                Consts.LogError("Could not load last responded notification");
            }
        }
    }

    protected override string Send(NotificationData notification)
    {
        // Icon names are taken now, so a later SetIconNames doesn't change this notification.
        notification.InternalNotification = new PlatformNotification(
            notification.Title, notification.Body, notification.FireTime, notification.Badge, _smallIconName, _largeIconName);
        return Outside.Notifications.Send(notification.InternalNotification).ToString(CultureInfo.InvariantCulture);
    }
}
