using Worbix.Wire.Games;

namespace Worbix.Client.Rooms;

/// <summary>A room on the server in which one or more players play an event.</summary>
public sealed class EventRoom(MultiplayerMethods multiplayerMethods, IRoom room)
    : MultiplayerEventRoom<EventPlayerState, EventRoom, Unused>(multiplayerMethods, room)
{
    /// <summary>True while rounds count. After the event, the server calculates the final places. Then players can collect their rewards.</summary>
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
