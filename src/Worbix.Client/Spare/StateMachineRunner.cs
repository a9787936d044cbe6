/*
 * Creates state machines for components and calls the tick methods of their current states. An
 * update first runs the physics ticks that are due for the elapsed time, possibly none or several,
 * and then one normal tick; late ticks follow in the late update.
 */
namespace Worbix.Client;

public sealed class StateMachineRunner : Component
{
    private readonly List<IStateMachine> _stateMachineList = [];
    private FixedSteps _steps;

    public StateMachine<T> Initialize<T>(Component owner) where T : struct, Enum
    {
        var machine = new StateMachine<T>(this, owner);
        _stateMachineList.Add(machine);
        return machine;
    }

    public StateMachine<T> Initialize<T>(Component owner, T startState) where T : struct, Enum
    {
        var machine = Initialize<T>(owner);
        // The change starts at once, so the owner's enter method can run before the caller has
        // received the machine.
        machine.ChangeState(startState);
        return machine;
    }

    protected override void OnUpdate()
    {
        for (var steps = _steps.Take(Host.Current.Clock.Delta); steps > 0; steps--)
        {
            Call(static state => state.PhysicsTick());
        }
        Call(static state => state.Tick());
    }

    protected override void OnLateUpdate() => Call(static state => state.LateTick());

    private void Call(Action<StateMapping> step)
    {
        foreach (var machine in _stateMachineList)
        {
            // This is checked anew for each step, so a state change made in one physics tick
            // decides which state, if any, gets the next one.
            if (!machine.IsInTransition && machine.Component.IsEnabled)
            {
                step(machine.CurrentStateMap);
            }
        }
    }
}
