/*
 * Holds the arguments that callers fill in for creating, joining, inviting to and declining rooms,
 * from which MultiplayerMethods builds its wire requests and predictions.
 */
using Worbix.Wire.Rooms;

namespace Worbix.Client.Rooms;

public sealed class CreateRoomParameter
{
    /// <summary>
    /// Must be set, because CreateRoom throws an InvalidOperationException if it is null.
    /// </summary>
    public RoomTemplateName? RoomTemplateName { get; set; }

    public List<IParticipant>? Invitees { get; set; }

    public CreateRoomGameInitParameter? GameInitParameter { get; set; }

    /// <summary>Commands that run in the room, in this order.</summary>
    public List<AsyncInvokedCommand>? InvokedCommands { get; set; }

    public bool MatchAlreadyInvited { get; set; }
}

public sealed class CreateRoomGameInitParameter
{
    public Dictionary<string, string?>? ClientParameters { get; set; }
}

public sealed class InviteToRoomParameter
{
    public string? RoomId { get; set; }

    public List<IParticipant>? Invitees { get; set; }

    public List<AsyncInvokedCommand>? InvokedCommands { get; set; }
}

public sealed class DeclineInviteToRoomParameter
{
    public string? RoomId { get; set; }

    /// <summary>
    /// The user id of the player whose invitation is declined. RoundBasedRoom takes it from the
    /// invoker of the invite command.
    /// </summary>
    public long Inviter { get; set; }

    public List<AsyncInvokedCommand>? InvokedCommands { get; set; }
}

public sealed class JoinRoomParameter
{
    public string? RoomId { get; set; }

    public List<AsyncInvokedCommand>? InvokedCommands { get; set; }
}
