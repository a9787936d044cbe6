using Worbix.Wire.Games;

namespace Worbix.Client.Rooms;

/// <summary>The event for which the player plays rounds. The event's screen sets it.</summary>
public static class ActiveEventRoom
{
    private static EventBackendBehaviour? _eventBackendBehaviour;

    static ActiveEventRoom() => Host.Resetting += static () =>
    {
        Flush();
        _eventBackendBehaviour = null;
    };

    public static EventData? EventConfig { get; set; }

    public static EventRoom? Room { get; set; }

    public static void Config(EventRoom room, EventData eventData, EventBackendBehaviour eventBackend) =>
        (Room, EventConfig, _eventBackendBehaviour) = (room, eventData, eventBackend);

    /// <summary>Takes the latest copy of the room. Since the round began, the player may have won points on another device.</summary>
    public static void CatchUp() => Room = _eventBackendBehaviour?.GetRoom(Room?.GetRoomId() ?? "") ?? Room;

    public static void Flush() => (Room, EventConfig) = (null, null);

    /// <param name="score">Replaces the last score.</param>
    /// <param name="onCompleted">Called once the server has the score.</param>
    public static void SubmitScore(int score, long userId, Action onCompleted) =>
        _eventBackendBehaviour!.SubmitScore(Room!, score, userId, GoOn(onCompleted));

    public static void UpdatePlayerState(EventPlayerState playerState, Action onCompleted) =>
        _eventBackendBehaviour!.UpdatePlayerState(Room!, playerState, GoOn(onCompleted));

    /// <summary>Keeps the room from the server's answer, unless the player has gone on to another event meanwhile.</summary>
    private static Action<EventRoom> GoOn(Action onCompleted) => room =>
    {
        if (Room?.GetEventId() == room.GetEventId())
        {
            Room = room;
        }
        onCompleted();
    };
}
