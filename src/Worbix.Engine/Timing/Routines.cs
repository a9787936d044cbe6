using System.Collections;

namespace Worbix.Engine;

/// <summary>Steps the routines of all components. A routine ends with the deactivation of its owner.</summary>
public sealed class Routines
{
    private readonly List<Routine> _routines = [];

    /// <summary>Starts a routine, and runs its first step at once. The owner can be inactive, such as a view that is still being prepared.</summary>
    public Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        if (owner.IsAlive())
        {
            _routines.Add(routine);
            routine.Step();
        }
        else
        {
            routine.Stop();
        }
        return routine;
    }

    public void StopAll(Component owner)
    {
        for (var i = 0; i < _routines.Count; i++)
        {
            if (_routines[i].Owner == owner)
            {
                _routines[i].Stop();
            }
        }
    }

    internal void Step()
    {
        Continue(isEndOfFrame: false);
        _routines.RemoveAll(static routine => !routine.IsRunning);
    }

    internal void StepEndOfFrame() => Continue(isEndOfFrame: true);

    private void Continue(bool isEndOfFrame)
    {
        for (int i = 0, count = _routines.Count; i < count; i++)
        {
            _routines[i].Continue(isEndOfFrame);
        }
    }
}
