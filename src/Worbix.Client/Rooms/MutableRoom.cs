using Worbix.Wire.Rooms;

namespace Worbix.Client.Rooms;

/// <summary>A copy of a room that the client changes to predict the server's result.</summary>
public sealed class MutableRoom(IRoom room) : IRoom
{
    public string? Id { get; set; } = room.Id;

    public string? Type { get; set; } = room.Type;

    public string? Status { get; set; } = room.Status;

    public string? Visibility { get; set; } = room.Visibility;

    public DateTime LastUpdated { get; set; } = room.LastUpdated;

    public DateTime Created { get; set; } = room.Created;

    public List<RoomParticipant> Participants { get; set; } = [.. room.Participants];

    public List<RoomParticipant> ParticipantHistory { get; set; } = [.. room.ParticipantHistory];

    public List<RoomParticipant> AllParticipants => RoomUtils.Combine(Participants, ParticipantHistory);

    public string? GameId { get; set; } = room.GameId;

    public string? GameType { get; set; } = room.GameType;

    public long? ChatThreadId { get; set; } = room.ChatThreadId;

    public MutableMultiplayerGameState MutableGameState { get; set; } = new(room.GameState ?? new JsonMultiplayerGameState());

    public IMultiplayerGameState GameState => MutableGameState;

    /// <summary>Always 0, because this room is the client's prediction, and only the server knows the time.</summary>
    public long GameStateUpdatedTimestamp => 0;

    public long LatestCommandInvocationTimestamp => 0;
}
