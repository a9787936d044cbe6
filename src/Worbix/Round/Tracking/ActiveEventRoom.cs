using Worbix.Events;

namespace Worbix.Round;

/// <summary>The event that rounds are played for, put here by the event's screen.</summary>
public static class ActiveEventRoom
{
    static ActiveEventRoom() => Host.Resetting += Flush;

    public static EventData? EventConfig { get; set; }

    public static EventRoom? Room { get; set; }

    public static void Flush() => (Room, EventConfig) = (null, null);
}
