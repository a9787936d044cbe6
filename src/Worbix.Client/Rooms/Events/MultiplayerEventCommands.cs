using Worbix.Wire.Rooms;

namespace Worbix.Client.Rooms;

public class MultiplayerEventCommands
{
    /// <param name="playerState">Replaces all that the room holds for the player.</param>
    public static IEngineCommandRequest CreatePlayerUpdateCommand(object playerState)
    {
        var command = new CommonEngineCommandRequest(CommandName.UpdateParticipantState);
        command.Payload.SetByteArray(BytePayloadUtil.ToJson(playerState));
        return command;
    }
}

/// <summary>The type of a room's shared state, for games that don't store one.</summary>
public sealed class Unused;
