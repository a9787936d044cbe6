namespace Worbix.Engine;

/// <summary>Brings continuations of awaited work back to the frame loop.</summary>
public sealed class MainThread : SynchronizationContext
{
    internal void Run()
    {
    }
}
