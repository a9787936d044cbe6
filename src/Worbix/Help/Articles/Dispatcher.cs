using System.Collections;

namespace Worbix.Help;

/// <summary>Runs on the main thread what other threads hand over, and stepwise routines.</summary>
public sealed class Dispatcher : BehaviourBase
{
    private static readonly Queue<Action> Actions = [];
    private static readonly Lock LockObject = new();
    private static Dispatcher? _instance;
    private static Thread? _mainThread;

    static Dispatcher() => Host.Resetting += static () => (_instance, _mainThread) = (null, null);

    public static bool IsMainThread => Thread.CurrentThread == _mainThread;

    public static new void Run(IEnumerator routine) =>
        ((Component?)_instance ?? throw new InvalidOperationException("No Dispatcher exists in the scene.")).Run(routine);

    /// <summary>At once on the main thread, else in the next frame.</summary>
    public static void InvokeAsync(Action action)
    {
        if (_instance is null)
        {
            TovLogger.LogError("No Dispatcher exists in the scene. Actions will not be invoked!", nameof(Dispatcher));
        }
        else if (IsMainThread)
        {
            action();
        }
        else
        {
            lock (LockObject)
            {
                Actions.Enqueue(action);
            }
        }
    }

    /// <summary>Waits until the action has run, or until nobody is left to run it.</summary>
    public static void Invoke(Action action)
    {
        var hasRun = false;
        InvokeAsync(() =>
        {
            action();
            Volatile.Write(ref hasRun, true);
        });
        while (!Volatile.Read(ref hasRun) && _instance is not null)
        {
            Thread.Sleep(5);
        }
    }

    protected override void OnCreated()
    {
        if (_instance is not null)
        {
            Remove();
            return;
        }
        (_instance, _mainThread) = (this, Thread.CurrentThread);
    }

    protected override void OnDestroyed() => _instance = _instance == this ? null : _instance;

    /// <summary>Only what is there now: an action that hands over another one must not hold the frame.</summary>
    protected override void OnUpdate()
    {
        for (var left = Actions.Count; left > 0; left--)
        {
            Action action;
            lock (LockObject)
            {
                action = Actions.Dequeue();
            }
            action();
        }
    }
}
