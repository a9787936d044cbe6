using System.Collections;

namespace Worbix.Help;

/// <summary>Runs routines, and runs actions of other threads on the main thread.</summary>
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

    /// <summary>Runs an action on the main thread. If another thread calls this, the action runs in the next frame.</summary>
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

    /// <summary>Waits until the action has run, or until there is no dispatcher any more.</summary>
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

    /// <summary>Runs only the actions that are waiting now. If an action adds another action, the added action waits for the next frame.</summary>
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
