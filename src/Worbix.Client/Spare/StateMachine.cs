using System.Collections;
using System.Reflection;

namespace Worbix.Client;

public enum StateTransition
{
    /// <summary>A change asked for during a transition waits for it or redirects it.</summary>
    Safe,

    /// <summary>The transition is cut short.</summary>
    Overwrite,
}

/// <summary>What the runner sees of a machine, whatever its states are.</summary>
public interface IStateMachine
{
    Component Component { get; }

    StateMapping CurrentStateMap { get; }

    bool IsInTransition { get; }
}

/// <summary>
/// Leads a component through the states of an enumeration. The component's methods named after a state and a step, such as
/// "Idle_Enter" or "Idle_Tick", run at that step; an enter or exit step may be a routine.
/// </summary>
public sealed class StateMachine<T> : IStateMachine where T : struct, Enum
{
    private readonly StateMachineRunner engine;
    private readonly Dictionary<T, StateMapping> stateLookup;
    private StateMapping? lastState;
    private StateMapping currentState = new(null);
    private StateMapping? destinationState;
    private Routine? currentTransition;
    private Routine? queuedChange;
    private Phase _phase;

    public StateMachine(StateMachineRunner engine, Component owner)
    {
        (this.engine, Component) = (engine, owner);
        stateLookup = Enum.GetValues<T>().Distinct().ToDictionary(static state => state, static state => new StateMapping(state));
        if (stateLookup.Count == 0)
        {
            throw new ArgumentException("Enum provided to Initialize must have at least 1 visible definition");
        }

        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        foreach (var method in owner.GetType().GetMethods(Own))
        {
            if (method.Name.Split('_') is [var name, var step, ..] && Enum.GetNames<T>().Contains(name))
            {
                stateLookup[Enum.Parse<T>(name)].Bind(step, method, owner);
            }
        }
    }

    /// <summary>A change is complete.</summary>
    public event Action<T>? Changed;

    public Component Component { get; }

    public StateMapping CurrentStateMap => currentState;

    public bool IsInTransition => _phase != Phase.None;

    /// <summary>The enumeration's default before the first change.</summary>
    public T State => currentState.state is T state ? state : default;

    public T LastState => lastState?.state is T state ? state : default;

    public static StateMachine<T> Initialize(Component owner) => owner.Object.GetOrAdd<StateMachineRunner>().Initialize<T>(owner);

    public static StateMachine<T> Initialize(Component owner, T startState) =>
        owner.Object.GetOrAdd<StateMachineRunner>().Initialize(owner, startState);

    public void ChangeState(T newState, StateTransition transition = StateTransition.Safe)
    {
        if (!stateLookup.TryGetValue(newState, out var next))
        {
            throw new ArgumentException(
                $"No state with the name {newState} can be found. Please make sure you are called the correct type the statemachine was initialized with");
        }
        if (next == currentState)
        {
            return;
        }
        queuedChange?.Stop();
        queuedChange = null;

        if (transition == StateTransition.Overwrite)
        {
            currentTransition?.Stop();
            _phase = Phase.None;
        }
        switch (_phase)
        {
            case Phase.Exiting:
                destinationState = next;
                return;
            case Phase.Entering:
                queuedChange = engine.Run(ChangeAfterTransition(newState));
                return;
        }

        if (currentState.ExitRoutine is not null || next.EnterRoutine is not null)
        {
            currentTransition = engine.Run(Transition(next, transition));
            return;
        }
        currentState.ExitCall();
        currentState.Finally();
        (lastState, currentState) = (currentState, next);
        next.EnterCall();
        Changed?.Invoke(newState);
    }

    private IEnumerator Transition(StateMapping next, StateTransition transition)
    {
        _phase = Phase.Exiting;
        destinationState = next;
        if (currentState.ExitRoutine is not { } exit)
        {
            currentState.ExitCall();
        }
        else if (transition == StateTransition.Safe)
        {
            yield return exit();
        }
        currentState.Finally();
        (lastState, currentState) = (currentState, destinationState);

        _phase = Phase.Entering;
        if (currentState.EnterRoutine is { } enter)
        {
            yield return enter();
        }
        else
        {
            currentState.EnterCall();
        }
        Changed?.Invoke(State);
        _phase = Phase.None;
    }

    private IEnumerator ChangeAfterTransition(T newState)
    {
        yield return Wait.While(() => IsInTransition);
        queuedChange = null;
        ChangeState(newState);
    }

    private enum Phase
    {
        None,
        Exiting,
        Entering,
    }
}
