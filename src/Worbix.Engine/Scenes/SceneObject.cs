namespace Worbix.Engine;

/// <summary>A node of the scene tree: a box on the screen with components and children.</summary>
public sealed class SceneObject
{
    private readonly List<SceneObject> _children = [];
    private readonly List<Component> _components = [];

    public SceneObject(string name = "")
    {
        Name = name;
        Box = new Box(this);
    }

    public string Name { get; set; }

    public string Tag { get; set; } = "";

    public Box Box { get; }

    public SceneObject? Parent { get; private set; }

    /// <summary>The children in drawing order, the last one on top.</summary>
    public IReadOnlyList<SceneObject> Children => _children;

    public IReadOnlyList<Component> Components => _components;

    /// <summary>The scene of the topmost parent; null while the tree is still being put together.</summary>
    public Scene? Scene => Root._scene;

    public SceneObject Root => Parent?.Root ?? this;

    /// <summary>The object's own switch; <see cref="IsActiveInTree"/> also asks its parents.</summary>
    public bool IsActive { get; private set; } = true;

    public bool IsActiveInTree { get; private set; }

    /// <summary>A root object marked so survives the replacement of its scene; on children the mark says nothing.</summary>
    public bool SurvivesSceneLoads { get; set; }

    public bool IsDestroyed { get; private set; }

    private Scene? _scene;

    public void SetActive(bool active)
    {
        if (IsActive == active)
        {
            return;
        }
        IsActive = active;
        Parent?.Box.InvalidateLayout();
        Redraw();
        RefreshActivity();
    }

    // ---- components

    public T Add<T>() where T : Component, new() => Add(new T());

    /// <summary>Adds a component; when the object is active in a live scene, its creation hook has run on return.</summary>
    public T Add<T>(T component) where T : Component
    {
        Attach(component);
        RefreshComponent(component);
        Redraw();
        return component;
    }

    internal static SceneObject Around(Component component)
    {
        var sceneObject = new SceneObject(component.GetType().Name);
        sceneObject.Attach(component);
        return sceneObject;
    }

    private void Attach(Component component)
    {
        component.Object = this;
        _components.Add(component);
    }

    /// <summary>The first living component that is a <typeparamref name="T"/>: a class, a base class or an interface.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
        {
            if (component is T found && component.IsAlive())
            {
                return found;
            }
        }
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first match on this object or below, depth first.</summary>
    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !IsActive)
        {
            return null;
        }
        if (Get<T>() is { } own)
        {
            return own;
        }
        foreach (var child in _children)
        {
            if (child.GetInChildren<T>(includeInactive) is { } found)
            {
                return found;
            }
        }
        return null;
    }

    /// <summary>All matches on this object and below, depth first.</summary>
    public IEnumerable<T> GetAllInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !IsActive)
        {
            yield break;
        }
        foreach (var component in _components.ToArray())
        {
            if (component is T found && component.IsAlive())
            {
                yield return found;
            }
        }
        foreach (var child in _children.ToArray())
        {
            foreach (var found in child.GetAllInChildren<T>(includeInactive))
            {
                yield return found;
            }
        }
    }

    /// <summary>The nearest match on this object or above.</summary>
    public T? GetInParents<T>() where T : class => Get<T>() ?? Parent?.GetInParents<T>();

    public SceneObject? Find(string name)
    {
        foreach (var child in _children)
        {
            if (child.Name == name)
            {
                return child;
            }
            if (child.Find(name) is { } found)
            {
                return found;
            }
        }
        return null;
    }

    // ---- tree

    public int SiblingIndex
    {
        get => Parent?._children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is not { } parent)
            {
                return;
            }
            parent._children.Remove(this);
            parent._children.Insert(Math.Clamp(value, 0, parent._children.Count), this);
            parent.Box.InvalidateLayout();
            parent.Redraw();
        }
    }

    public void MoveToFront() => SiblingIndex = int.MaxValue;

    public T AddChild<T>(T component) where T : Component
    {
        component.Object.SetParent(this);
        return component;
    }

    /// <summary>
    /// Hangs the object under another one, as its last child, or makes it a root of the running scene when there is no parent.
    /// When this makes it live, its hooks run inside the call.
    /// </summary>
    public void SetParent(SceneObject? parent, bool keepWorldPosition = false)
    {
        if (Parent == parent && parent is not null)
        {
            return;
        }
        if (parent == this || parent?.IsBelow(this) == true)
        {
            throw new InvalidOperationException($"'{Name}' can't be moved below itself.");
        }

        var world = keepWorldPosition ? Box.World : default;
        Detach();
        if (parent is null)
        {
            Host.Current.Scenes.Active.Add(this);
            return;
        }
        Parent = parent;
        parent._children.Add(this);
        if (keepWorldPosition)
        {
            Box.World = world;
        }
        parent.Box.InvalidateLayout();
        Redraw();
        RefreshActivity();
    }

    public bool IsBelow(SceneObject other) => Parent is { } parent && (parent == other || parent.IsBelow(other));

    private void Detach()
    {
        if (Parent is { } parent)
        {
            parent.Redraw();
            parent._children.Remove(this);
            parent.Box.InvalidateLayout();
            Parent = null;
        }
        _scene?.Forget(this);
        _scene = null;
    }

    internal void EnterScene(Scene scene)
    {
        Detach();
        _scene = scene;
    }

    // ---- life cycle

    /// <summary>
    /// Runs the creation hooks of this subtree that have not run yet, active or not. Whoever fills an object before showing it
    /// calls this first, so that the object's own preparation is not lost on its first appearance.
    /// </summary>
    public void EnsureCreated()
    {
        for (var i = 0; i < _components.Count; i++)
        {
            Create(_components[i]);
        }
        for (var i = 0; i < _children.Count; i++)
        {
            _children[i].EnsureCreated();
        }
    }

    /// <summary>Brings hooks in line after a change of activity, parent or scene. Hooks may change the tree while this runs.</summary>
    internal void RefreshActivity()
    {
        var active = IsActive && !IsDestroyed && (Parent?.IsActiveInTree ?? _scene?.IsLive ?? false);
        if (active == IsActiveInTree)
        {
            return;
        }
        IsActiveInTree = active;
        Host.Current.Renderer.Invalidate();
        for (var i = 0; i < _components.Count && IsActiveInTree == active; i++)
        {
            RefreshComponent(_components[i]);
        }
        for (var i = 0; i < _children.Count && IsActiveInTree == active; i++)
        {
            _children[i].RefreshActivity();
        }
    }

    internal void RefreshComponent(Component component)
    {
        var enabled = IsActiveInTree && component.IsEnabled && component.IsAlive();
        if (enabled == component.IsActiveAndEnabled)
        {
            return;
        }
        if (!enabled)
        {
            component.Phase &= ~Lifecycle.Enabled;
            Host.Current.Hooks.Disabled(component);
            return;
        }
        Create(component);
        // The creation hook may have switched its own object off again.
        if (IsActiveInTree && component.IsEnabled && component.IsAlive())
        {
            component.Phase |= Lifecycle.Enabled;
            Host.Current.Hooks.Enabled(component);
        }
    }

    private static void Create(Component component)
    {
        if ((component.Phase & (Lifecycle.Created | Lifecycle.Destroyed)) == 0)
        {
            component.Phase |= Lifecycle.Created;
            Guard.Run(component, static c => c.OnCreated());
        }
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
        IsActive = false;
        RefreshActivity();
        while (_children.Count > 0)
        {
            _children[^1].DestroyNow();
        }
        while (_components.Count > 0)
        {
            RemoveNow(_components[^1]);
        }
        IsDestroyed = true;
        Detach();
    }

    internal void RemoveNow(Component component)
    {
        if (!component.IsAlive())
        {
            return;
        }
        if (component.IsActiveAndEnabled)
        {
            component.Phase &= ~Lifecycle.Enabled;
            Host.Current.Hooks.Disabled(component);
        }
        if ((component.Phase & Lifecycle.Created) != 0)
        {
            Guard.Run(component, static c => c.OnDestroyed());
        }
        component.Phase |= Lifecycle.Destroyed;
        _components.Remove(component);
        Host.Current.Forget(component);
        Redraw();
    }

    /// <summary>What this object's graphics paint is out of date.</summary>
    public void Invalidate()
    {
        for (var i = 0; i < _components.Count; i++)
        {
            (_components[i] as Graphic)?.ForgetPaint();
        }
        Redraw();
    }

    /// <summary>The object came, went, moved or faded: its graphics look the same as before, but not the whole picture.</summary>
    internal void Redraw()
    {
        if (IsActiveInTree)
        {
            Host.Current.Renderer.Invalidate();
        }
    }

    public override string ToString() => Name;
}
