/*
 * Predicts a player's state update in an event room, using the engine that MultiplayerEventBackend
 * registers for its game type.
 */
using Worbix.Wire.Rooms;

namespace Worbix.Client.Rooms;

public class MultiplayerEventPredictionMultiplayerEngine : PredictionMultiplayerEngine
{
    [PredictionCommand(CommandName.UpdateParticipantState)]
    public void UpdateParticipantState(PredictionCommandContext context)
    {
        // The payload's JSON bytes are passed on unparsed under the invoker's id, so the command
        // names no other player.
        PutParticipantState(context.GetInvokerUserId(), context.GetPayload().GetByteArray());
        context.SetPersistingCommandInvocation(false);
    }
}
