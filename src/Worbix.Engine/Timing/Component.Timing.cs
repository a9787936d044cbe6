using System.Collections;

namespace Worbix.Engine;

public abstract partial class Component
{
    /// <summary>Starts a stepwise routine that ends when this component is deactivated.</summary>
    public Routine Run(IEnumerator steps) => Host.Current.Routines.Start(this, steps);

    public void StopRoutines() => Host.Current.Routines.StopAll(this);

    /// <summary>Calls an action once after a delay. Unlike a routine, the call isn't cancelled when the component is deactivated.</summary>
    public void Invoke(Action action, float delay) => Host.Current.Invocations.Add(this, action, delay, interval: 0);

    public void InvokeRepeating(Action action, float delay, float interval) => Host.Current.Invocations.Add(this, action, delay, interval);

    public void CancelInvoke(Action action) => Host.Current.Invocations.Cancel(this, action);

    public void CancelInvoke() => Host.Current.Invocations.Cancel(this);
}
