namespace Worbix.Events;

/// <summary>Questions about events and what the player won in them.</summary>
public static class EventUtils
{
    /// <param name="includeAllStates">Also while the event runs.</param>
    public static bool HasReward(long userId, EventRoom room, EventData data, bool includeAllStates) => false;

    public static bool HasAnyReward(long userId, IEnumerable<EventRoom> rooms, IEnumerable<EventData> events) => false;
}
