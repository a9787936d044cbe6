using Worbix.Wire.Games;

namespace Worbix.Client.Rooms;

/// <summary>A room on the server in which some players, or one, play an event.</summary>
public sealed class EventRoom(MultiplayerMethods multiplayerMethods, IRoom room)
    : MultiplayerEventRoom<EventPlayerState, EventRoom, Unused>(multiplayerMethods, room)
{
    /// <summary>Between its end and the server's word on the places, an event neither runs nor has rewards.</summary>
    public bool IsRunning => GetStatus() == EventStatus.Ongoing && GetEndTime().ToUniversalTime() > CommonHelper.GetCurrentServerTime();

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
