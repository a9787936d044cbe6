using Worbix.Wire.Games;

namespace Worbix.Client.Rooms;

/// <summary>A room on the server in which some players, or one, play an event.</summary>
public sealed class EventRoom(MultiplayerMethods multiplayerMethods, IRoom room)
    : MultiplayerEventRoom<EventPlayerState, EventRoom, Unused>(multiplayerMethods, room)
{
    public override string ToString() => string.Join(
        '\n',
        $"roomId: {GetRoomId()}",
        $"eventId: {GetEventId()}",
        $"status: {GetStatus()}",
        $"start time: {GetStartedAtTime()}",
        $"end time: {GetEndTime()}",
        $"finish time: {GetFinishTime()}",
        $"player states: {GetAllPlayerStates().Count}",
        $"participants: {GetAllParticipants().Count}");
}
