using Worbix.Wire.Games;

namespace Worbix.Client.Rooms;

/// <summary>The event in which the player is playing rounds. The event's screen sets it.</summary>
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

    /// <summary>Replaces the room with its latest copy, because the player's score may have changed on another device.</summary>
    public static void CatchUp() => Room = _eventBackendBehaviour?.GetRoom(Room?.GetRoomId() ?? "") ?? Room;

    public static void Flush() => (Room, EventConfig) = (null, null);

    /// <param name="score">The new score. It replaces the old score.</param>
    /// <param name="onCompleted">Called when the server has stored the score.</param>
    public static void SubmitScore(int score, long userId, Action onCompleted) =>
        _eventBackendBehaviour!.SubmitScore(Room!, score, userId, GoOn(onCompleted));

    public static void UpdatePlayerState(EventPlayerState playerState, Action onCompleted) =>
        _eventBackendBehaviour!.UpdatePlayerState(Room!, playerState, GoOn(onCompleted));

    /// <summary>Stores the room from the server's answer, unless the player has changed to another event since the request.</summary>
    private static Action<EventRoom> GoOn(Action onCompleted) => room =>
    {
        if (Room?.GetEventId() == room.GetEventId())
        {
            Room = room;
        }
        onCompleted();
    };
}
