using System.Collections;
using System.Reflection;

namespace Worbix.Client;

public enum StateTransition
{
    /// <summary>
    /// Never stops a running transition. While the transition is leaving a state, only its target is replaced. While it is already entering a state,
    /// the new change waits until the transition has ended.
    /// </summary>
    Safe,

    /// <summary>If a transition is running, it is stopped.</summary>
    Overwrite,
}

/// <summary>The members of a state machine that don't depend on the type of its states.</summary>
public interface IStateMachine
{
    Component Component { get; }

    StateMapping CurrentStateMap { get; }

    bool IsInTransition { get; }
}

/// <summary>
/// Controls the states of a component. The states are the values of an enumeration. The component can have methods for each state, such as
/// "Idle_Enter" or "Idle_Tick". If the method for entering or leaving a state returns an <see cref="IEnumerator"/>, it runs as a
/// <see cref="Routine"/>, which can take several frames.
/// </summary>
public sealed class StateMachine<T> : IStateMachine where T : struct, Enum
{
    private readonly StateMachineRunner _engine;
    private readonly Dictionary<T, StateMapping> _stateLookup;
    private StateMapping? _lastState;
    private StateMapping _currentState = new(null);
    private StateMapping? _destinationState;
    private Routine? _currentTransition;
    private Routine? _queuedChange;
    private Phase _phase;

    public StateMachine(StateMachineRunner engine, Component owner)
    {
        (_engine, Component) = (engine, owner);
        _stateLookup = Enum.GetValues<T>().Distinct().ToDictionary(static state => state, static state => new StateMapping(state));
        if (_stateLookup.Count == 0)
        {
            throw new ArgumentException("Enum provided to Initialize must have at least 1 visible definition");
        }

        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        foreach (var method in owner.GetType().GetMethods(Own))
        {
            if (method.Name.Split('_') is [var name, var step, ..] && Enum.GetNames<T>().Contains(name))
            {
                _stateLookup[Enum.Parse<T>(name)].Bind(step, method, owner);
            }
        }
    }

    /// <summary>Raised when a change of the state is complete.</summary>
    public event Action<T>? Changed;

    public Component Component { get; }

    public StateMapping CurrentStateMap => _currentState;

    public bool IsInTransition => _phase != Phase.None;

    /// <summary>The present state. Before the first change, this is the enumeration's default.</summary>
    public T State => _currentState.state is T state ? state : default;

    public T LastState => _lastState?.state is T state ? state : default;

    public static StateMachine<T> Initialize(Component owner) => owner.Object.GetOrAdd<StateMachineRunner>().Initialize<T>(owner);

    public static StateMachine<T> Initialize(Component owner, T startState) =>
        owner.Object.GetOrAdd<StateMachineRunner>().Initialize(owner, startState);

    public void ChangeState(T newState, StateTransition transition = StateTransition.Safe)
    {
        if (!_stateLookup.TryGetValue(newState, out var next))
        {
            throw new ArgumentException(
                $"No state with the name {newState} can be found. Please make sure you are called the correct type the statemachine was initialized with");
        }
        if (next == _currentState)
        {
            return;
        }
        _queuedChange?.Stop();
        _queuedChange = null;

        if (transition == StateTransition.Overwrite)
        {
            _currentTransition?.Stop();
            _phase = Phase.None;
        }
        switch (_phase)
        {
            case Phase.Exiting:
                _destinationState = next;
                return;
            case Phase.Entering:
                _queuedChange = _engine.Run(ChangeAfterTransition(newState));
                return;
        }

        if (_currentState.ExitRoutine is not null || next.EnterRoutine is not null)
        {
            _currentTransition = _engine.Run(Transition(next, transition));
            return;
        }
        _currentState.ExitCall();
        _currentState.Finally();
        (_lastState, _currentState) = (_currentState, next);
        next.EnterCall();
        Changed?.Invoke(newState);
    }

    private IEnumerator Transition(StateMapping next, StateTransition transition)
    {
        _phase = Phase.Exiting;
        _destinationState = next;
        if (_currentState.ExitRoutine is not { } exit)
        {
            _currentState.ExitCall();
        }
        else if (transition == StateTransition.Safe)
        {
            yield return exit();
        }
        _currentState.Finally();
        (_lastState, _currentState) = (_currentState, _destinationState);

        _phase = Phase.Entering;
        if (_currentState.EnterRoutine is { } enter)
        {
            yield return enter();
        }
        else
        {
            _currentState.EnterCall();
        }
        Changed?.Invoke(State);
        _phase = Phase.None;
    }

    private IEnumerator ChangeAfterTransition(T newState)
    {
        yield return Wait.While(() => IsInTransition);
        _queuedChange = null;
        ChangeState(newState);
    }

    private enum Phase
    {
        None,
        Exiting,
        Entering,
    }
}
