/*
 * Holds the values for leaving a room, executing commands in it and searching for a match.
 * Commands are passed as AsyncInvokedCommand, so each can have its own response object. A
 * matchmaking result names its room by id, and FoundRoom looks for this id in the rooms that came
 * with it.
 */
namespace Worbix.Client.Rooms;

public sealed class LeaveRoomParameter
{
    public string? RoomId { get; set; }

    public List<AsyncInvokedCommand>? InvokedCommands { get; set; }
}

public sealed class InvokeEngineCommandsParameter
{
    public string? RoomId { get; set; }

    public List<AsyncInvokedCommand>? InvokedCommands { get; set; }
}

public static class MatchmakingStatus
{
    public const string Done = "done";
    public const string Failed = "failed";
    public const string Ongoing = "ongoing";
}

/// <summary>The name of the server's template for finding a room for a player.</summary>
public sealed record MatchmakerTemplateName(string Identifier);

public sealed class StartMatchmakingParameters
{
    public MatchmakerTemplateName? MatchmakerTemplateName { get; set; }

    public StartMatchmakingMatchmakerParameters? MatchmakerParameters { get; set; }
}

public sealed class StartMatchmakingMatchmakerParameters
{
    public Dictionary<string, string?>? ClientParameters { get; set; }

    public List<AsyncInvokedCommand>? Commands { get; set; }
}

public sealed class MatchmakingResult
{
    /// <summary>The status of the search. It is one of the texts in <see cref="MatchmakingStatus"/>.</summary>
    public string? Status { get; set; }

    public string? RoomId { get; set; }

    public string? MatchId { get; set; }

    public List<IRoom> UpdatedRooms { get; set; } = [];

    /// <summary>
    /// Null if there is no id, or if no updated room has it: id "b" with rooms "a" and "c" gives
    /// null. Without the first check, a room whose own id is null would match.
    /// </summary>
    internal IRoom? FoundRoom => RoomId is null ? null : UpdatedRooms.Find(room => room.Id == RoomId);
}
