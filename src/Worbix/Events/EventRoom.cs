using System.Text;
using Worbix.Wire;

namespace Worbix.Events;

/// <summary>A room on the server in which some players, or one, play an event.</summary>
public sealed class EventRoom(MultiplayerRoom room)
{
    public string? GetRoomId() => room.id;

    /// <summary>When play ends, by the device's clock.</summary>
    public DateTime GetEndTime() =>
        DateTimeOffset.FromUnixTimeMilliseconds(ReadState()?.dictionaryState?.willEndEventAtUtc ?? 0).LocalDateTime;

    /// <summary>By user id, in the room's order. Who has not played yet has no state.</summary>
    public OrderedDictionary<long, EventPlayerState> GetAllPlayerStates()
    {
        var states = new OrderedDictionary<long, EventPlayerState>();
        foreach (var (userId, byteState) in ReadState()?.participantStates?.states ?? [])
        {
            if (byteState is { Length: > 0 } && Json.Read<EventPlayerState>(Encoding.UTF8.GetString(byteState)) is { } state)
            {
                states[userId] = state;
            }
        }
        return states;
    }

    /// <summary>Those who have played, the ones who left last.</summary>
    public List<MultiplayerEventParticipant<EventPlayerState>> GetAllParticipants()
    {
        var states = GetAllPlayerStates();
        return
        [
            .. (room.participants ?? []).Concat(room.participantHistory ?? [])
                .DistinctBy(static participant => participant.userId)
                .Where(participant => states.ContainsKey(participant.userId))
                .Select(participant => new MultiplayerEventParticipant<EventPlayerState>
                {
                    State = states[participant.userId], RoomParticipant = participant,
                }),
        ];
    }

    private GameState? ReadState() => room.gameState?.json is { } json ? Json.Read<GameState>(json) : null;

    private sealed record GameState(EventDictionaryState? dictionaryState, ParticipantStates? participantStates);

    private sealed record EventDictionaryState(long willEndEventAtUtc);

    private sealed record ParticipantStates(List<ParticipantState>? states);

    private sealed record ParticipantState(long userId, byte[]? byteState);
}
