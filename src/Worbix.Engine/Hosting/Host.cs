namespace Worbix.Engine;

/// <summary>A running engine. A window or a test runs its frames. Only one engine runs at a time in a process.</summary>
public class Host : IDisposable
{
    private static Host? _current;
    private readonly List<object> _toDestroy = [];

    public Host()
    {
        _current = this;
        Scenes = new SceneSet();
        MainThread.Enter();
    }

    public static Host Current => _current ?? throw new InvalidOperationException("No engine is running.");

    /// <summary>Classes with process-wide state add their reset here. Resets run when the host is disposed and before a test's host begins.</summary>
    public static event Action? Resetting;

    public Clock Clock { get; } = new();
    public SceneSet Scenes { get; }
    public Routines Routines { get; } = new();
    public TweenRunner Tweens { get; } = new();
    public LayoutPass Layout { get; } = new();
    public Screen Screen { get; } = new();
    public Renderer Renderer { get; } = new();
    public Pointer Pointer { get; } = new();
    public Keyboard Keyboard { get; } = new();
    public Attention Attention { get; } = new();
    public MainThread MainThread { get; } = new();
    internal HookLists Hooks { get; } = new();
    internal Invocations Invocations { get; } = new();

    /// <summary>True after a request to quit. The game then ends after the current frame.</summary>
    public bool IsQuitting { get; private set; }

    public bool StartsAgain { get; private set; }

    /// <summary>Called when the player closes the window. If it returns false, the window stays open, for example to ask the player first.</summary>
    public Func<bool>? MayClose { get; set; }

    public void Quit() => IsQuitting = true;

    public void Close()
    {
        Attention.Touch();
        if (MayClose?.Invoke() != false)
        {
            Quit();
        }
    }

    /// <summary>Called when the player has switched to another program, or has come back.</summary>
    public void SetFocus(bool hasFocus) => Hooks.FocusChanged(hasFocus);

    /// <summary>Ends the game, and starts it again in the same window.</summary>
    public void StartAgain()
    {
        StartsAgain = true;
        Quit();
    }

    /// <summary>Runs a frame up to the moment before drawing. False if the picture must not be shown, because a scene was just replaced.</summary>
    internal bool Step(double now)
    {
        Clock.Advance(now);
        var isFresh = Scenes.Switch();
        MainThread.Run();
        Pointer.Deliver();
        Keyboard.Deliver();
        Hooks.Start();
        Hooks.Update();
        Invocations.Run();
        Routines.Step();
        Tweens.Step();
        Hooks.LateUpdate();
        Layout.Run();
        return !isFresh;
    }

    internal void EndFrame()
    {
        Routines.StepEndOfFrame();
        for (var i = 0; i < _toDestroy.Count; i++)
        {
            DestroyNow(_toDestroy[i]);
        }
        _toDestroy.Clear();
        Pointer.EndFrame();
        Keyboard.EndFrame();
        Preferences.SaveInTime(Clock.Now);
    }

    internal void DestroyLater(object target) => _toDestroy.Add(target);

    internal void Forget(Component component)
    {
        Routines.StopAll(component);
        Invocations.Cancel(component);
        Tweens.Kill(component);
        (component as Graphic)?.ForgetPaint();
    }

    private static void DestroyNow(object target)
    {
        if (target is SceneObject sceneObject)
        {
            sceneObject.DestroyNow();
        }
        else if (target is Component component)
        {
            component.Object.RemoveNow(component);
        }
    }

    private protected static void ForgetState() => Resetting?.Invoke();

    /// <summary>Calls the quit hooks of all components, destroys all scenes and clears process-wide state.</summary>
    public virtual void Dispose()
    {
        if (_current != this)
        {
            return;
        }
        Hooks.Quit();
        Scenes.CloseAll();
        ForgetState();
        Guard.Reset();
        Log.Reset();
        MainThread.Leave();
        _current = null;
        GC.SuppressFinalize(this);
    }
}
