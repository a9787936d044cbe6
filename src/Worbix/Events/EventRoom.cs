using Worbix.Wire;

namespace Worbix.Events;

/// <summary>A room on the server in which some players, or one, play an event.</summary>
public sealed class EventRoom(MultiplayerRoom room)
{
    public string? GetRoomId() => room.id;

    /// <summary>When play ends, by the device's clock.</summary>
    public DateTime GetEndTime() => DateTimeOffset.FromUnixTimeMilliseconds(GetDictionaryState()?.willEndEventAtUtc ?? 0).LocalDateTime;

    private EventDictionaryState? GetDictionaryState() =>
        room.gameState?.json is { } json ? Json.Read<EventGameState>(json)?.dictionaryState : null;

    private sealed record EventGameState(EventDictionaryState? dictionaryState);

    private sealed record EventDictionaryState(long willEndEventAtUtc);
}
