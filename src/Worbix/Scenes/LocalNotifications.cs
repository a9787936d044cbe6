using System.Collections;
using Worbix.Client.Notifications;
using Worbix.Client.Rooms;
using Worbix.Events;

namespace Worbix.Scenes;

/// <summary>
/// Schedules the game's notifications when the player leaves, and cancels them when the player returns. If the window is open behind other windows,
/// it is highlighted when a notification is due.
/// </summary>
public sealed class LocalNotifications : BehaviourBase
{
    private readonly CompositeDisposable _subscriptions = new();
    private IEnumerable<EventData> _eventsData = [];
    private CampaignManager? _campaignManager;

    protected override void OnEnabled() =>
        Backend.Settings.OnSettingsReceived.Subscribe(_ => SetUp(EventScheduler.GetAllEvents())).AddTo(_subscriptions);

    protected override void OnDisabled() => _subscriptions.Dispose();

    /// <param name="events">Read again whenever the player leaves the game, because notifications about the events are scheduled then.</param>
    public void SetUp(IEnumerable<EventData> events)
    {
        (_eventsData, _campaignManager) = (events, Locator.Get<CampaignManager>());
        Run(RequestNotificationPermission());
    }

    public IEnumerator RequestNotificationPermission()
    {
        var answer = LocalNotificationsApi.RequestPermissions();
        yield return Wait.Until(() => answer.IsCompleted);
        if (answer.IsCompletedSuccessfully && answer.Result)
        {
            LocalNotificationWrapper.Initialize();
        }
    }

    protected override void OnFocusChanged(bool hasFocus)
    {
        CancelInvoke(App.AskForAttention);
        if (hasFocus)
        {
            LocalNotificationWrapper.CancelAllNotifications();
            return;
        }
        LocalNotificationWrapper.ScheduleNotifications(_eventsData, _campaignManager?.Campaigns ?? []);
        LocalNotificationsApi.OnFocusChanged(false);
        foreach (var notification in LocalNotificationsApi.GetScheduledNotifications().Where(static notification => notification.FireTime > WallClock.Now))
        {
            Invoke(App.AskForAttention, (float)(notification.FireTime - WallClock.Now).TotalSeconds);
        }
    }

    protected override void OnQuit()
    {
        LocalNotificationWrapper.CancelAllNotifications();
        OnFocusChanged(false);
    }
}
