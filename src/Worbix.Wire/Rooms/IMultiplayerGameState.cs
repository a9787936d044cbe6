namespace Worbix.Wire.Rooms;

/// <summary>The state of a room's game: its settings, the state that all players share, each participant's state, and the commands so far.</summary>
public interface IMultiplayerGameState
{
    IGameMetadata GameMetadata { get; }

    IGenericPayload GenericState { get; }

    IPayload State { get; }

    ICommandInvocationStack CommandInvocationStack { get; }

    IParticipantStates ParticipantStates { get; }
}

public sealed record GameType(string Identifier);

/// <summary>A copy of a state. It can be changed without changing the original. Only changed parts are copied, so small changes are cheap.</summary>
public sealed class MutableMultiplayerGameState(IMultiplayerGameState state) : IMultiplayerGameState
{
    private DictionaryGenericPayload? _genericState;
    private ByteArrayPayload? _state;

    public IGameMetadata GameMetadata { get; set; } = state.GameMetadata;

    public IGenericPayload GenericState => _genericState ?? state.GenericState;

    public IPayload State => _state ?? state.State;

    public ICommandInvocationStack CommandInvocationStack => MutableCommandInvocationStack;

    public IParticipantStates ParticipantStates => MutableParticipantStates;

    public DictionaryGenericPayload MutableGenericState => _genericState ??= state.GenericState.Copy();

    public ByteArrayPayload MutableState => _state ??= state.State.Copy();

    public WrappedMutableCommandInvocationStack MutableCommandInvocationStack { get; set; } = new(state.CommandInvocationStack);

    public WrappedMutableDictionaryParticipantStates MutableParticipantStates { get; set; } = new(state.ParticipantStates);

    public void ClearCommandInvocationStack() => MutableCommandInvocationStack = new(new ListCommandInvocationStack());
}
