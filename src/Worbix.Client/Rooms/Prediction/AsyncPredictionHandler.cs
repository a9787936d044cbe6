/*
 * Computes the snapshot that a command or a departure will probably lead to. Each public method
 * copies the current RefreshResult and edits the lists of the copy. For commands, the room is
 * first exchanged for a MutableRoom, which a prediction engine for its game type then changes. A
 * room id that isn't found gives an unchanged copy and no log entry. Exceptions pass to the
 * caller, and MultiplayerMethods logs them and keeps the old snapshot.
 */
namespace Worbix.Client.Rooms;

/// <summary>
/// Predicts how a request will change the player's rooms, so that screens can show the result at once. Each method returns a new snapshot of the
/// rooms, and doesn't change the old one. The server's next snapshot replaces the predicted one.
/// </summary>
public static partial class AsyncPredictionHandler
{
    public static RefreshResult InvokeEngineCommands(RefreshResult current, long invokerUserId, InvokeEngineCommandsParameter parameter)
    {
        var result = new RefreshResult(current);
        if (GetRoomAndMakeMutable(result, parameter.RoomId) is not { } room)
        {
            return result;
        }

        // The room already stands in the result, so the engine's changes show up there without
        // being written back.
        InvokeCommands(room, invokerUserId, parameter.InvokedCommands);
        return Report(result, nameof(InvokeEngineCommands));
    }

    public static RefreshResult LeaveRoom(RefreshResult current, long invokerUserId, LeaveRoomParameter parameter)
    {
        var result = new RefreshResult(current);
        // Only the room list is searched; invitations to the same room stay.
        return RemoveFirst(result.Rooms, room => room.Id == parameter.RoomId) ? Report(result, nameof(LeaveRoom)) : result;
    }

    /// <summary>Replaces the room in <paramref name="result"/> with a copy that can be changed, and returns this copy.</summary>
    private static MutableRoom? GetRoomAndMakeMutable(RefreshResult result, string? roomId)
    {
        var known = result.Rooms.Find(room => room.Id == roomId)
            ?? result.SentInvites.Find(invite => invite.Room.Id == roomId)?.Room
            ?? result.ReceivedInvites.Find(invite => invite.Room.Id == roomId)?.Room;
        if (known is null)
        {
            return null;
        }

        // One copy is used for the list and the invitations, so that a predicted change is visible
        // in each place that shows the room.
        var mutable = new MutableRoom(known);
        // The index is -1 if the room is known only from an invitation. It is then not added to
        // the list.
        if (result.Rooms.FindIndex(room => room.Id == roomId) is >= 0 and var index)
        {
            result.Rooms[index] = mutable;
        }
        // The with expression creates a new invitation, so the one in the old snapshot keeps its
        // old room.
        Replace(result.SentInvites, invite => invite.Room.Id == roomId ? invite with { Room = mutable } : invite);
        Replace(result.ReceivedInvites, invite => invite.Room.Id == roomId ? invite with { Room = mutable } : invite);
        return mutable;
    }

    private static void InvokeCommands(MutableRoom room, long invokerUserId, List<AsyncInvokedCommand>? commands)
    {
        // A null list throws, while an empty list is accepted and invokes nothing.
        ArgumentNullException.ThrowIfNull(commands);
        var engine = PredictionMultiplayerEngine.CreateEngine(room.GameType ?? "");
        // The engine needs the room before the first command. The commands then run on this one
        // engine in list order.
        engine.InitEngine(room);
        foreach (var request in commands.Select(static command => command.EngineCommandRequest!))
        {
            engine.InvokeCommand(new PredictionCommandRequest
            {
                Command = request.Command, Payload = request.Payload, GenericPayload = request.GenericPayload, InvokerUserId = invokerUserId,
            });
        }
    }

    private static RefreshResult Report(RefreshResult result, string operation)
    {
        Log.Info($"made prediction on {operation}");
        return result;
    }

    private static void Replace<T>(List<T> list, Func<T, T> replace)
    {
        // Goes by index, because assigning to a list's items during foreach would throw.
        for (var i = 0; i < list.Count; i++)
        {
            list[i] = replace(list[i]);
        }
    }

    private static bool RemoveFirst<T>(List<T> list, Predicate<T> isMeant)
    {
        var index = list.FindIndex(isMeant);
        if (index >= 0)
        {
            list.RemoveAt(index);
        }
        return index >= 0;
    }
}
