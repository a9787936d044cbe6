namespace Worbix.Events;

/// <summary>The events that the remote settings plan.</summary>
public static class EventScheduler
{
    public static IEnumerable<EventData> GetAllEvents() => [];
}
