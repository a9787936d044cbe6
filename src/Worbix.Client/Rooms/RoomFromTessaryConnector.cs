/*
 * Presents a room record as an IRoom. The constructor copies the simple values and converts the
 * players at once, but keeps the game state in its stored form. GameState converts it at the first
 * read and remembers the result until Dispose, after which the room can still be used.
 */
using Worbix.Wire.Rooms;

namespace Worbix.Client.Rooms;

/// <summary>A room from an answer of the server. Its game state is read only when it is needed.</summary>
public sealed class RoomFromTessaryConnector : IRoom, IDisposable
{
    /// <summary>
    /// Must be kept after the first read, because GameState is built from it again after Dispose.
    /// </summary>
    private readonly MultiplayerGameState? _stored;
    private IMultiplayerGameState? _gameState;

    public RoomFromTessaryConnector(MultiplayerRoom room)
    {
        _stored = room.gameState;
        Id = room.id;
        Type = room.type;
        Status = room.roomStatus;
        Visibility = room.visibility;
        LastUpdated = Utils.ToDateTime(room.lastUpdatedInUtc);
        Created = Utils.ToDateTime(room.createdInUtc);
        // A missing list becomes an empty one, so Combine and the comparison in RoomUtils need no
        // null checks.
        Participants = room.participants?.ConvertAll(static participant => new RoomParticipant(participant)) ?? [];
        ParticipantHistory = room.participantHistory?.ConvertAll(static participant => new RoomParticipant(participant)) ?? [];
        AllParticipants = RoomUtils.Combine(Participants, ParticipantHistory);
        GameId = room.gameId;
        GameType = room.gameType;
        ChatThreadId = room.chatThreadId;
        GameStateUpdatedTimestamp = room.gameStateUpdatedTimestamp;
        LatestCommandInvocationTimestamp = room.latestCommandInvocationTimestamp;
    }

    public string? Id { get; }

    public string? Type { get; }

    public string? Status { get; }

    public string? Visibility { get; }

    public DateTime LastUpdated { get; }

    public DateTime Created { get; }

    public List<RoomParticipant> Participants { get; }

    public List<RoomParticipant> ParticipantHistory { get; }

    public List<RoomParticipant> AllParticipants { get; }

    public string? GameId { get; }

    public string? GameType { get; }

    public long? ChatThreadId { get; }

    /// <summary>
    /// Reads return the same object until Dispose, which matters to RoomUtils.IsDeepEqual, because
    /// it compares game states by reference. A null result isn't remembered, so the next read tries
    /// again.
    /// </summary>
    public IMultiplayerGameState? GameState => _gameState ??= MultiplayerGameStateUtils.Read(_stored);

    public long GameStateUpdatedTimestamp { get; }

    public long LatestCommandInvocationTimestamp { get; }

    /// <summary>Removes the game state from memory. It is read again when it is needed.</summary>
    public void Dispose() => _gameState = null;
}
