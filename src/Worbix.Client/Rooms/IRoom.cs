using Worbix.Wire.Rooms;

namespace Worbix.Client.Rooms;

/// <summary>The client's copy of a room on the server.</summary>
public interface IRoom
{
    string? Id { get; }

    string? Type { get; }

    /// <summary>The status of the room. It is "finished" when the game has ended.</summary>
    string? Status { get; }

    string? Visibility { get; }

    /// <summary>The time of the last change, in the device's time zone.</summary>
    DateTime LastUpdated { get; }

    DateTime Created { get; }

    List<RoomParticipant> Participants { get; }

    /// <summary>The players who have left.</summary>
    List<RoomParticipant> ParticipantHistory { get; }

    /// <summary>All players. Players who have left the room are at the end.</summary>
    List<RoomParticipant> AllParticipants { get; }

    string? GameId { get; }

    string? GameType { get; }

    long? ChatThreadId { get; }

    IMultiplayerGameState? GameState { get; }

    /// <summary>The time of the last change of the game state, in milliseconds since 1970 (UTC).</summary>
    long GameStateUpdatedTimestamp { get; }

    long LatestCommandInvocationTimestamp { get; }
}
