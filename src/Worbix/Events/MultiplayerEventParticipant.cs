using Worbix.Wire;

namespace Worbix.Events;

/// <summary>Somebody who takes part in an event, or did.</summary>
public sealed class MultiplayerEventParticipant<TPlayerState>
{
    public required TPlayerState State { get; set; }

    public required MultiplayerRoomParticipant RoomParticipant { get; set; }
}
