/*
 * Queues engine commands instead of sending them. SendCommand pairs each request with a new
 * response object and returns that object at once, and PullInvokedCommands hands the batch to the
 * owner in call order.
 */
using Worbix.Wire.Rooms;

namespace Worbix.Client.Rooms;

public interface IEngineConnector
{
    IMultiplayerGameState GameState { get; }

    IEngineCommandResponse SendCommand(IEngineCommandRequest engineCommandRequest);
}

/// <summary>Collects commands, so that its owner can send them together.</summary>
public sealed class AsyncEngineConnector(IMultiplayerGameState gameState) : IEngineConnector
{
    private List<AsyncInvokedCommand> _invokedCommands = [];

    public IMultiplayerGameState GameState { get; } = gameState;

    public IEngineCommandResponse SendCommand(IEngineCommandRequest engineCommandRequest)
    {
        var response = new AsyncEngineCommandResponse();
        _invokedCommands.Add(new AsyncInvokedCommand(engineCommandRequest) { AsyncEngineCommandResponse = response });
        return response;
    }

    public List<AsyncInvokedCommand> PullInvokedCommands()
    {
        // Swapping in a new list gives each command to just one pull. A second pull straight
        // afterwards returns an empty list.
        var pulled = _invokedCommands;
        _invokedCommands = [];
        return pulled;
    }
}
