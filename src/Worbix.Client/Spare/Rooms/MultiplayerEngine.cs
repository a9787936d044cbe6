using Worbix.Wire.Rooms;

namespace Worbix.Client.Rooms;

/// <summary>The base class of objects that answer questions about a game's state.</summary>
public abstract class MultiplayerEngine(IMultiplayerGameState gameState)
{
    public IMultiplayerGameState GameState { get; set; } = gameState;

    public IGameMetadata GameMetadata => GameState.GameMetadata;

    public IPayload State => GameState.State;

    public IGenericPayload GenericState => GameState.GenericState;

    public ICommandInvocationStack CommandInvocationStack => GameState.CommandInvocationStack;

    public IParticipantStates ParticipantStates => GameState.ParticipantStates;

    /// <summary>Returns the newest of these commands, or null if there is none.</summary>
    public ICommandInvocation? GetLastCommandInvocation(params IReadOnlyCollection<string> commands) =>
        CommandInvocationStack.GetLastInvocationByPredicateOrNull(invocation => commands.Contains(invocation.Command));
}
