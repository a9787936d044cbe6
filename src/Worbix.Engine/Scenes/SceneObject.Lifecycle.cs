namespace Worbix.Engine;

public sealed partial class SceneObject
{
    /// <summary>
    /// Runs the creation hooks of this subtree that haven't run yet, also on inactive objects. Call this before you set the content of an object that
    /// was never shown. Otherwise, its hooks would run when it appears, and overwrite the content.
    /// </summary>
    public void EnsureCreated()
    {
        VisitAll(_components, Create);
        VisitAll(_children, static child => child.EnsureCreated());
    }

    /// <summary>Destroys the object and everything below it at the end of the frame.</summary>
    public void Destroy() => Host.Current.DestroyLater(this);

    /// <summary>Destroys the object and everything below it before returning.</summary>
    public void DestroyNow()
    {
        if (IsDestroyed)
        {
            return;
        }
        SetActive(false);
        DestroyChildren();
        while (_components.Count > 0)
        {
            RemoveNow(_components[^1]);
        }
        IsDestroyed = true;
        Detach();
    }

    /// <summary>Destroys everything below the object before returning.</summary>
    public void DestroyChildren()
    {
        while (_children.Count > 0)
        {
            _children[^1].DestroyNow();
        }
    }

    /// <summary>Enables or disables this subtree's components after the object was switched on or off, or moved to another parent or scene.</summary>
    internal void RefreshActivity()
    {
        var active = IsActive && !IsDestroyed && (Parent?.IsActiveInTree ?? _scene?.IsLive ?? false);
        if (active == IsActiveInTree)
        {
            return;
        }
        IsActiveInTree = active;
        Host.Current.Renderer.Invalidate();
        VisitAll(_components, static component => component.Object.RefreshComponent(component));
        VisitAll(_children, static child => child.RefreshActivity());
    }

    internal void RefreshComponent(Component component)
    {
        if (ShouldBeEnabled(component) == component.IsActiveAndEnabled)
        {
            return;
        }
        if (component.IsActiveAndEnabled)
        {
            Disable(component);
            return;
        }
        Create(component);
        // The creation hook may have switched its own object off again.
        if (ShouldBeEnabled(component) && !component.IsActiveAndEnabled)
        {
            component.Phase |= Lifecycle.Enabled;
            Host.Current.Hooks.Enabled(component);
        }
    }

    internal void RemoveNow(Component component)
    {
        if (component.IsActiveAndEnabled)
        {
            Disable(component);
        }
        if ((component.Phase & Lifecycle.Created) != 0)
        {
            // OnDestroyed may destroy the whole object. Without this line, that would call OnDestroyed again.
            component.Phase &= ~Lifecycle.Created;
            Guard.Run(component, static c => c.OnDestroyed());
        }
        component.Phase |= Lifecycle.Destroyed;
        _components.Remove(component);
        Host.Current.Forget(component);
        Redraw();
    }

    private bool ShouldBeEnabled(Component component) => IsActiveInTree && component.IsEnabled && component.IsAlive();

    private static void Create(Component component)
    {
        if ((component.Phase & (Lifecycle.Created | Lifecycle.Destroyed)) == 0)
        {
            component.Phase |= Lifecycle.Created;
            Guard.Run(component, static c => c.OnCreated());
        }
    }

    private static void Disable(Component component)
    {
        component.Phase &= ~Lifecycle.Enabled;
        Host.Current.Hooks.Disabled(component);
    }

    /// <summary>
    /// Visits all items of a list. A hook may change the list during this, for example by destroying its own object. The visit then begins again.
    /// Items that were already visited need no more work, so a second visit does no harm.
    /// </summary>
    private static void VisitAll<T>(List<T> items, Action<T> visit) where T : class
    {
        for (var i = 0; i < items.Count;)
        {
            var item = items[i];
            visit(item);
            i = i < items.Count && items[i] == item ? i + 1 : 0;
        }
    }
}
