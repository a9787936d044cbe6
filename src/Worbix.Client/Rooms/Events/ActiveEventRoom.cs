using Worbix.Wire.Games;

namespace Worbix.Client.Rooms;

/// <summary>The event that rounds are played for, put here by the event's screen.</summary>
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

    /// <summary>The server may have told more of the room since the round began, such as points won on another device.</summary>
    public static void CatchUp() => Room = _eventBackendBehaviour?.GetRoom(Room?.GetRoomId() ?? "") ?? Room;

    public static void Flush() => (Room, EventConfig) = (null, null);

    /// <param name="score">Takes the place of the score before.</param>
    /// <param name="userId">The player.</param>
    /// <param name="onCompleted">Called once the server has it.</param>
    public static void SubmitScore(int score, long userId, Action onCompleted) =>
        _eventBackendBehaviour!.SubmitScore(Room!, score, userId, GoOn(onCompleted));

    public static void UpdatePlayerState(EventPlayerState playerState, Action onCompleted) =>
        _eventBackendBehaviour!.UpdatePlayerState(Room!, playerState, GoOn(onCompleted));

    /// <summary>By the time of the answer, the player may play for another event.</summary>
    private static Action<EventRoom> GoOn(Action onCompleted) => room =>
    {
        if (Room?.GetEventId() == room.GetEventId())
        {
            Room = room;
        }
        onCompleted();
    };
}
