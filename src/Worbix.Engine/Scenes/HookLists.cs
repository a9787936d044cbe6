/*
 * Tracks enabled components from their first start through every frame, and passes focus, pause
 * and quit events on to active ones. SceneObject calls Enabled and Disabled just after it changes
 * the Enabled bit in Phase. Enabled queues unstarted components; Start empties that queue and sets
 * the Started bit, without which Update and LateUpdate skip a component.
 */
using System.Collections.Concurrent;

namespace Worbix.Engine;

/// <summary>Lists the components that have update or resize hooks. So a frame needn't call all the other components.</summary>
internal sealed class HookLists
{
    /// <summary>
    /// Reflection results are kept per class, so later components of the same class need only a
    /// lookup.
    /// </summary>
    private static readonly ConcurrentDictionary<Type, Wanted> WantedByType = new();

    private readonly Queue<Component> _new = new();
    private readonly LiveList<Component> _updated = new();
    private readonly LiveList<Component> _lateUpdated = new();

    [Flags]
    private enum Wanted
    {
        Nothing = 0,
        Update = 1,
        LateUpdate = 2,
        Resize = 4,
    }

    public void Enabled(Component component)
    {
        var wanted = WantedOf(component);
        if (wanted.HasFlag(Wanted.Update))
        {
            _updated.Add(component);
        }
        if (wanted.HasFlag(Wanted.LateUpdate))
        {
            _lateUpdated.Add(component);
        }
        // A component that is switched on again after its start isn't queued again, so OnStarted
        // runs once.
        if ((component.Phase & Lifecycle.Started) == 0)
        {
            _new.Enqueue(component);
        }
        Guard.Run(component, static c => c.OnEnabled());
    }

    public void Disabled(Component component)
    {
        _updated.Remove(component);
        _lateUpdated.Remove(component);
        // Routines stop before the hook runs, so this call can't stop one that OnDisabled starts.
        Host.Current.Routines.StopAll(component);
        Guard.Run(component, static c => c.OnDisabled());
    }

    /// <summary>Runs the start hooks that haven't run yet, also those of components that another start hook has enabled.</summary>
    public void Start()
    {
        while (_new.TryDequeue(out var component))
        {
            // The component may have been switched off since it was enabled, or may have been started already.
            if ((component.Phase & (Lifecycle.Enabled | Lifecycle.Started)) == Lifecycle.Enabled)
            {
                // Set before the hook, so a second queue entry is skipped, and a hook that throws
                // isn't tried again.
                component.Phase |= Lifecycle.Started;
                Guard.Run(component, static c => c.OnStarted());
            }
        }
    }

    public void Update() => _updated.ForEach(static c =>
    {
        // A component enabled after Start has run is already listed, but waits here until the next
        // Start.
        if ((c.Phase & Lifecycle.Started) != 0)
        {
            c.OnUpdate();
        }
    });

    public void LateUpdate() => _lateUpdated.ForEach(static c =>
    {
        if ((c.Phase & Lifecycle.Started) != 0)
        {
            c.OnLateUpdate();
        }
    });

    public void FocusChanged(bool hasFocus)
    {
        TellAll(c => c.OnFocusChanged(hasFocus));
        if (!hasFocus)
        {
            Preferences.Save();
        }
    }

    public void PauseChanged(bool isPaused) => TellAll(c => c.OnPauseChanged(isPaused));

    public void Quit() => TellAll(static c => c.OnQuit());

    private static void TellAll(Action<Component> call)
    {
        foreach (var component in Host.Current.Scenes.FindAll<Component>())
        {
            // FindAll checks only whether objects are active, so components that are switched off
            // themselves are left out here.
            if (component.IsActiveAndEnabled)
            {
                Guard.Run(component, call);
            }
        }
    }

    public static bool WantsResize(Component component) => WantedOf(component).HasFlag(Wanted.Resize);

    private static Wanted WantedOf(Component component) => WantedByType.GetOrAdd(component.GetType(), static type =>
        (Overrides(type, nameof(Component.OnUpdate)) ? Wanted.Update : 0)
        | (Overrides(type, nameof(Component.OnLateUpdate)) ? Wanted.LateUpdate : 0)
        | (Overrides(type, nameof(Component.OnResized)) ? Wanted.Resize : 0));

    /// <summary>
    /// GetMethod finds the most derived version, so an override inherited from a class between
    /// Component and this type counts too.
    /// </summary>
    private static bool Overrides(Type type, string hook) =>
        type.GetMethod(hook, System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Public, [])!
            .DeclaringType != typeof(Component);
}
