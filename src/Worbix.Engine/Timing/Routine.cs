using System.Collections;

namespace Worbix.Engine;

/// <summary>A running stepwise routine. Yield null for the next frame, a <see cref="Wait"/>, another routine or a nested enumerator.</summary>
public sealed class Routine
{
    internal Routine(Component owner, IEnumerator steps) => (Owner, Steps) = (owner, steps);

    internal Component Owner { get; }

    internal IEnumerator Steps { get; }

    public bool IsRunning { get; internal set; } = true;

    public void Stop() => Host.Current.Routines.Stop(this);
}
