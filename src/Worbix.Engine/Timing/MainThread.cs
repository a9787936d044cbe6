using System.Collections.Concurrent;

namespace Worbix.Engine;

/// <summary>Makes code after an <c>await</c> run on the main thread. While a host exists, this code continues in one of the next frames.</summary>
public sealed class MainThread : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> _posted = new();
    private SynchronizationContext? _before;

    /// <summary>Raised, on any thread, when something was posted.</summary>
    internal event Action? Posted;

    public override void Post(SendOrPostCallback d, object? state)
    {
        _posted.Enqueue((d, state));
        Posted?.Invoke();
    }

    public override void Send(SendOrPostCallback d, object? state) =>
        throw new NotSupportedException("Waiting for the main thread would stop the game; post instead.");

    public override SynchronizationContext CreateCopy() => this;

    internal void Enter()
    {
        _before = Current;
        SetSynchronizationContext(this);
    }

    internal void Leave()
    {
        if (Current == this)
        {
            SetSynchronizationContext(_before);
        }
    }

    internal void Run()
    {
        // Runs only the continuations that are in the queue now. Continuations that are added meanwhile wait for the next frame.
        for (var left = _posted.Count; left > 0 && _posted.TryDequeue(out var posted); left--)
        {
            Guard.Run(posted, static p => p.Call(p.State));
        }
    }
}
