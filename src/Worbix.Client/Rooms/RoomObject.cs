using Worbix.Wire.Rooms;

namespace Worbix.Client.Rooms;

/// <summary>
/// The base class of a game's rooms. It contains a copy of the room's state. An action through this object replaces the copy: at first with the
/// client's prediction, and later with the server's answer. Other changes of the room don't change the copy.
/// </summary>
public abstract class RoomObject<TSelf>(MultiplayerMethods multiplayerMethods, IRoom room)
    where TSelf : RoomObject<TSelf>
{
    protected MultiplayerMethods MultiplayerMethods { get; } = multiplayerMethods;

    protected IRoom Room { get; private set; } = room;

    protected IMultiplayerGameState GameState => Room.GameState ?? new JsonMultiplayerGameState();

    public string? GetRoomId() => Room.Id;

    /// <summary>Returns a function for the server's answer. It updates this room, and calls the callback with this object or an error.</summary>
    protected Action<TessaryResult<IRoom>> Answer(Action<TessaryResult<TSelf>>? callback, bool updateRoomWithResult = true) => result =>
    {
        if (!result.HasError() && updateRoomWithResult)
        {
            Room = result.Result;
        }
        callback?.Invoke(result.Select(_ => (TSelf)this));
    };

    protected void InvokeEngineCommands(IEnumerable<IEngineCommandRequest> commands, Action<TessaryResult<IRoom>>? callback)
    {
        MultiplayerMethods.InvokeEngineCommands(
            new InvokeEngineCommandsParameter { RoomId = Room.Id, InvokedCommands = ToInvokedCommands(commands) }, callback);
        Rebind(MultiplayerMethods.CurrentRefreshResult.Rooms);
    }

    protected static List<AsyncInvokedCommand> ToInvokedCommands(IEnumerable<IEngineCommandRequest> commands) =>
        [.. commands.Select(static command => new AsyncInvokedCommand(command))];

    protected void Rebind(IEnumerable<IRoom> rooms) => Room = rooms.FirstOrDefault(room => room.Id == Room.Id) ?? Room;
}
