using Worbix.Wire.Rooms;

namespace Worbix.Client.Rooms;

/// <summary>A room on the server, as the client knows it.</summary>
public interface IRoom
{
    string? Id { get; }

    string? Type { get; }

    /// <summary>"finished" when the game is over.</summary>
    string? Status { get; }

    string? Visibility { get; }

    /// <summary>By the device's clock.</summary>
    DateTime LastUpdated { get; }

    DateTime Created { get; }

    List<RoomParticipant> Participants { get; }

    /// <summary>The players who have left.</summary>
    List<RoomParticipant> ParticipantHistory { get; }

    /// <summary>All players, each once. Those who have left come last.</summary>
    List<RoomParticipant> AllParticipants { get; }

    string? GameId { get; }

    /// <summary>Decides which rules apply in the room.</summary>
    string? GameType { get; }

    long? ChatThreadId { get; }

    IMultiplayerGameState? GameState { get; }

    /// <summary>In milliseconds since 1970 (UTC).</summary>
    long GameStateUpdatedTimestamp { get; }

    long LatestCommandInvocationTimestamp { get; }
}
