/*
 * Gives commands from clients, from a room's history and from the game itself one common form,
 * which GameRules.Run and Room.Add take. A command can carry named values, raw bytes or both, and
 * a missing payload becomes an empty one instead of null.
 */
using Worbix.Wire.Rooms;

namespace Worbix.Server.Rooms;

/// <summary>Something done in a room, by a player or by the game itself.</summary>
internal sealed record RoomCommand(string Name, long Player)
{
    public IGenericPayload Named { get; private init; } = new DictionaryGenericPayload();

    public IPayload Bytes { get; private init; } = new ByteArrayPayload();

    public static RoomCommand Read(long player, EngineCommand command)
    {
        var bytes = command.payload is null ? new ByteArrayPayload() : new ByteArrayPayload(Convert.FromBase64String(command.payload));
        // An empty payload is allowed and isn't parsed. Otherwise the parsed result is dropped,
        // since only the check matters.
        if (!bytes.Empty)
        {
            // Other clients read this as JSON, so all other data is refused.
            BytePayloadUtil.FromJson<object>(bytes);
        }

        return new RoomCommand(command.command ?? "", player)
        {
            Named = command.genericPayload is null
                ? new DictionaryGenericPayload()
                : new DictionaryGenericPayload(Json.Read<Dictionary<string, object?>>(command.genericPayload)!),
            Bytes = bytes,
        };
    }

    public static RoomCommand Copy(ICommandInvocation done) =>
        new(done.Command, done.InvokerUserId) { Named = done.GenericPayload, Bytes = done.Payload };

    /// <summary>
    /// The invoker is the system, not a player, as when an event ends.
    /// </summary>
    public static RoomCommand OfGame(string name, object? named = null)
    {
        var payload = new DictionaryGenericPayload();
        if (named != null)
        {
            payload.SetPayload(named);
        }
        return new RoomCommand(name, CommonCommandInvocation.System) { Named = payload };
    }
}
