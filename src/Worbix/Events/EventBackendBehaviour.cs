namespace Worbix.Events;

/// <summary>The rooms in which the player takes part in events.</summary>
public sealed class EventBackendBehaviour : BehaviourBase
{
    public IReadOnlyList<EventRoom> GetAllEvents() => [];

    /// <summary>Asks the server for the rooms as they are now.</summary>
    public Task Refresh() => Task.FromException(new NotSupportedException("No rooms are kept yet."));
}
