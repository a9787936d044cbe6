using System.Collections;
using System.Reflection;

namespace Worbix.Client;

/// <summary>The methods of a component that run when a state begins, while it lasts, and when it ends.</summary>
public sealed class StateMapping(object? state)
{
    /// <summary>A value of the state machine's enumeration, or null if the component hasn't had a state yet.</summary>
    public object? state { get; } = state;

    public Action EnterCall { get; private set; } = Lamda.Empty;

    /// <summary>If this is set, it runs in place of <see cref="EnterCall"/>.</summary>
    public Func<IEnumerator>? EnterRoutine { get; private set; }

    public Action ExitCall { get; private set; } = Lamda.Empty;

    public Func<IEnumerator>? ExitRoutine { get; private set; }

    /// <summary>Called after the component has left the state, even if the exit routine was stopped.</summary>
    public Action Finally { get; private set; } = Lamda.Empty;

    public Action Tick { get; private set; } = Lamda.Empty;

    public Action LateTick { get; private set; } = Lamda.Empty;

    public Action PhysicsTick { get; private set; } = Lamda.Empty;

    /// <summary>The engine doesn't detect collisions, so the game must call this when the component collides with another one.</summary>
    public Action<Component> ContactBegin { get; private set; } = static _ => { };

    internal void Bind(string step, MethodInfo method, Component owner)
    {
        var isRoutine = method.ReturnType == typeof(IEnumerator);
        switch (step)
        {
            case "Enter" when isRoutine:
                EnterRoutine = Create<Func<IEnumerator>>();
                break;
            case "Enter":
                EnterCall = Create<Action>();
                break;
            case "Exit" when isRoutine:
                ExitRoutine = Create<Func<IEnumerator>>();
                break;
            case "Exit":
                ExitCall = Create<Action>();
                break;
            case nameof(Finally):
                Finally = Create<Action>();
                break;
            case nameof(Tick):
                Tick = Create<Action>();
                break;
            case nameof(LateTick):
                LateTick = Create<Action>();
                break;
            case nameof(PhysicsTick):
                PhysicsTick = Create<Action>();
                break;
            case nameof(ContactBegin):
                ContactBegin = Create<Action<Component>>();
                break;
        }

        TCall Create<TCall>() where TCall : Delegate => (TCall?)Delegate.CreateDelegate(typeof(TCall), owner, method, throwOnBindFailure: false)
            ?? throw new ArgumentException($"Unabled to create delegate for method called {method.Name}");
    }
}
