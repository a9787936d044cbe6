using Worbix.Wire.Rooms;

namespace Worbix.Client.Rooms;

public class MultiplayerEventCommands
{
    /// <param name="playerState">The player's new state. It replaces the old state in the room.</param>
    public static IEngineCommandRequest CreatePlayerUpdateCommand(object playerState)
    {
        var command = new CommonEngineCommandRequest(CommandName.UpdateParticipantState);
        command.Payload.SetByteArray(BytePayloadUtil.ToJson(playerState));
        return command;
    }
}

/// <summary>A placeholder type for games whose rooms have no shared data.</summary>
public sealed class Unused;
