using System.Collections;

namespace Worbix.Engine;

/// <summary>Steps the routines of all components. A routine ends with the deactivation of its owner.</summary>
public sealed class RoutineRunner
{
    /// <summary>The first step runs inside this call.</summary>
    public Routine Start(Component owner, IEnumerator steps) => throw new NotImplementedException();

    public void Stop(Routine routine)
    {
    }

    public void StopAll(Component owner)
    {
    }

    internal void Step()
    {
    }

    internal void StepEndOfFrame()
    {
    }
}
