using System.Collections;
using Worbix.Client.Notifications;
using Worbix.Client.Rooms;
using Worbix.Events;

namespace Worbix.Scenes;

/// <summary>Schedules the game's notifications when the player leaves and takes them back when he returns.</summary>
public sealed class LocalNotifications : BehaviourBase
{
    private readonly CompositeDisposable m_Subscriptions = new();
    private IEnumerable<EventData> m_EventsData = [];
    private CampaignManager? m_CampaignManager;

    protected override void OnEnabled() =>
        CommonMethodsExtended.Instance.OnSettingsReceived.Subscribe(_ => SetUp(EventScheduler.GetAllEvents())).AddTo(m_Subscriptions);

    protected override void OnDisabled() => m_Subscriptions.Dispose();

    /// <param name="events">Evaluated afresh each time the player leaves.</param>
    public void SetUp(IEnumerable<EventData> events)
    {
        Locator.LocateFirst(out CampaignManager campaigns);
        (m_EventsData, m_CampaignManager) = (events, campaigns);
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
        if (hasFocus)
        {
            LocalNotificationWrapper.CancelAllNotifications();
            return;
        }
        LocalNotificationWrapper.ScheduleNotifications(m_EventsData, m_CampaignManager?.Campaigns ?? []);
        LocalNotificationsApi.OnFocusChanged(false);
    }

    protected override void OnQuit()
    {
        LocalNotificationWrapper.CancelAllNotifications();
        OnFocusChanged(false);
    }
}
