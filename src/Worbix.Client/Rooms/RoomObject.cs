using Worbix.Wire.Rooms;

namespace Worbix.Client.Rooms;

/// <summary>
/// A room as a game sees it. The object shows the room as it was when the object was made. It changes only when the game does something through this
/// object. First it shows the client's prediction, and then the server's answer.
/// </summary>
public abstract class RoomObject<TSelf>(MultiplayerMethods multiplayerMethods, IRoom room)
    where TSelf : RoomObject<TSelf>
{
    protected MultiplayerMethods MultiplayerMethods { get; } = multiplayerMethods;

    protected IRoom Room { get; private set; } = room;

    protected IMultiplayerGameState GameState => Room.GameState ?? new JsonMultiplayerGameState();

    public string? GetRoomId() => Room.Id;

    /// <summary>Turns the server's answer into this object, or into an error.</summary>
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

    /// <summary>Replaces the room by its latest copy, if the list has one.</summary>
    protected void Rebind(IEnumerable<IRoom> rooms) => Room = rooms.FirstOrDefault(room => room.Id == Room.Id) ?? Room;
}
