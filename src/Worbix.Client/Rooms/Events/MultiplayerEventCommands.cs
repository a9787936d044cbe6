using Worbix.Wire.Rooms;

namespace Worbix.Client.Rooms;

public class MultiplayerEventCommands
{
    /// <param name="playerState">Takes the place of all that the room holds for the player.</param>
    public static IEngineCommandRequest CreatePlayerUpdateCommand(object playerState)
    {
        var command = new CommonEngineCommandRequest(CommandName.UpdateParticipantState);
        command.Payload.SetByteArray(BytePayloadUtil.ToJson(playerState));
        return command;
    }
}

/// <summary>Stands for what a game keeps for a whole room when it keeps nothing there.</summary>
public sealed class Unused;
