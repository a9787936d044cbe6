namespace Worbix.Engine;

/// <summary>Delayed and repeated calls, each belonging to a component and ending with its destruction.</summary>
internal sealed class Invocations
{
    public void Add(Component owner, Action action, float delay, float interval)
    {
    }

    public void Cancel(Component owner, Action action)
    {
    }

    public void CancelAll(Component owner)
    {
    }

    public bool IsWaiting(Component owner, Action action) => false;

    public void Run()
    {
    }
}
