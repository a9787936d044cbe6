using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>Says of an event or tournament in a list that the player has something to collect there.</summary>
public sealed class EventBreadcrumb : BehaviourBase, IInitializeViewPart<EventBreadcrumb.Mode, EventRoom?, EventData?>
{
    private readonly Badge m_Breadcrumb = Kit.Badge().Fill();
    private Mode m_Mode;
    private EventRoom? m_Room;
    private EventData? m_Data;

    public EventBreadcrumb() => this.Sized(58, 58).With(m_Breadcrumb);

    public enum Mode
    {
        None,
        Tournament,
        Events,
    }

    public void Initialize(Mode mode, EventRoom? room, EventData? data)
    {
        (m_Mode, m_Room, m_Data) = (mode, room, data);
        RefreshEvents(canRefresh: true);
    }

    public void RefreshEvents(bool canRefresh) => EnableControls(canRefresh && ShouldShowEventsBreadcrumb());

    public void EnableControls(bool enable) => m_Breadcrumb.Count = enable ? 1 : 0;

    public bool ShouldShowEventsBreadcrumb() => m_Mode switch
    {
        Mode.Events => m_Room is { } room && m_Data is { } data
            && EventUtils.HasReward(UserMethodsExtended.Instance.GetUserId(), room, data, includeAllStates: false),
        Mode.Tournament => TournamentHelper.IsTournamentFinished(),
        _ => false,
    };
}
