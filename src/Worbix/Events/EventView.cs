using Worbix.Ui;

namespace Worbix.Events;

/// <summary>The screen of one event. It keeps the event and the player's room, also while another screen is shown.</summary>
public sealed class EventView : ViewBase, IInitializeView<EventData>, IInitializeView<EventData, EventRoom>
{
    static EventView() => Host.Resetting += static () => (s_EventData, s_Room) = (null, null);

    public static EventData? s_EventData { get; private set; }

    /// <summary>Null as long as the player has not entered the event.</summary>
    public static EventRoom? s_Room { get; private set; }

    public void Initialize(EventData eventData) => (s_EventData, s_Room) = (eventData, null);

    public void Initialize(EventData eventData, EventRoom room) => (s_EventData, s_Room) = (eventData, room);

    /// <summary>A round was played for the event.</summary>
    public void UpdateSettings(EventData eventData, EventRoom room) => Initialize(eventData, room);
}
