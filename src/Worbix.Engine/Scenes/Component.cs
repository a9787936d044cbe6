namespace Worbix.Engine;

/// <summary>
/// A piece of behaviour or appearance on a <see cref="SceneObject"/>. Its hooks run on the main thread in this order:
/// created → enabled → started (before its first frame) → every frame → disabled → destroyed.
/// </summary>
/// <remarks>
/// A new component makes its own object, so that layouts can be written as nested constructor calls. No hook runs before the object is in a live
/// scene.
/// </remarks>
public abstract partial class Component
{
    internal Lifecycle Phase;
    private SceneObject? _object;

    public SceneObject Object
    {
        get => _object ??= SceneObject.Around(this);
        internal set
        {
            _object?.Lose(this);
            _object = value;
        }
    }

    public Box Box => Object.Box;

    /// <summary>False while this component itself is switched off. Its object may still be active.</summary>
    public bool IsEnabled
    {
        get;
        set
        {
            if (field == value)
            {
                return;
            }
            field = value;
            Object.RefreshComponent(this);
            Invalidate();
        }
    } = true;

    /// <summary>True while the component and all objects above it are switched on in a live scene.</summary>
    public bool IsActiveAndEnabled => (Phase & Lifecycle.Enabled) != 0;

    /// <summary>Called once, before other hooks. Inactive objects get this call when <see cref="SceneObject.EnsureCreated"/> prepares them.</summary>
    protected internal virtual void OnCreated() { }

    protected internal virtual void OnEnabled() { }

    /// <summary>Called once, before the first frame in which the component is active.</summary>
    protected internal virtual void OnStarted() { }

    protected internal virtual void OnUpdate() { }

    /// <summary>Called in every frame, after all updates, routines and tweens.</summary>
    protected internal virtual void OnLateUpdate() { }

    protected internal virtual void OnDisabled() { }

    protected internal virtual void OnDestroyed() { }

    protected internal virtual void OnFocusChanged(bool hasFocus) { }

    protected internal virtual void OnPauseChanged(bool isPaused) { }

    protected internal virtual void OnQuit() { }

    /// <summary>Called after layout, if the size of the object's box has changed since the last call.</summary>
    protected internal virtual void OnResized() { }

    /// <summary>Call this when the component looks different. It is then drawn again.</summary>
    public void Invalidate() => _object?.Invalidate();

    public void SetActive(bool active) => Object.SetActive(active);

    public T? Get<T>() where T : class => Object.Get<T>();

    public T? GetInChildren<T>(bool includeInactive = false) where T : class => Object.GetInChildren<T>(includeInactive);

    public T? GetInParents<T>() where T : class => Object.GetInParents<T>();

    /// <summary>Destroys this component alone, at the end of the frame.</summary>
    public void Remove() => Host.Current.DestroyLater(this);

    public override string ToString() => $"{GetType().Name} on {Object.Name}";
}
