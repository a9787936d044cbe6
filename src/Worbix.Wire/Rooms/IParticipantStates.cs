namespace Worbix.Wire.Rooms;

public interface IParticipantStates
{
    List<IParticipantState> GetAllParticipantState();

    /// <summary>Null for a player without a state in the room.</summary>
    IParticipantState? GetParticipantState(long userId);
}

public sealed class DictionaryParticipantStates(OrderedDictionary<long, IParticipantState>? states = null) : IParticipantStates
{
    public OrderedDictionary<long, IParticipantState> Dictionary { get; } = states ?? [];

    public List<IParticipantState> GetAllParticipantState() => [.. Dictionary.Values];

    public IParticipantState? GetParticipantState(long userId) => Dictionary.GetValueOrDefault(userId);
}

/// <summary>A copy of the participants' states. It can be changed without changing the original states.</summary>
public sealed class WrappedMutableDictionaryParticipantStates(IParticipantStates wrapped) : IParticipantStates
{
    private readonly OrderedDictionary<long, MutableParticipantState> _changed = [];

    public IParticipantState? GetParticipantState(long userId) =>
        _changed.TryGetValue(userId, out var changed) ? changed : wrapped.GetParticipantState(userId);

    /// <summary>A participant's state that can be changed. A player without a state gets a new one.</summary>
    public MutableParticipantState GetMutableParticipantState(long userId)
    {
        if (!_changed.TryGetValue(userId, out var state))
        {
            state = wrapped.GetParticipantState(userId) is { } original ? new MutableParticipantState(original) : new(userId);
            _changed.Add(userId, state);
        }
        return state;
    }

    public List<IParticipantState> GetAllParticipantState()
    {
        var states = new OrderedDictionary<long, IParticipantState>();
        foreach (var state in wrapped.GetAllParticipantState().Concat(_changed.Values))
        {
            states[state.UserId] = state;
        }
        return [.. states.Values];
    }
}
