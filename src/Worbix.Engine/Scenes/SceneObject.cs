namespace Worbix.Engine;

/// <summary>A node of the scene tree: a box on the screen with components and children.</summary>
public sealed partial class SceneObject
{
    private readonly List<SceneObject> _children = [];
    private readonly List<Component> _components = [];
    private Scene? _scene;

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

    public SceneObject Root => Parent?.Root ?? this;

    /// <summary>Whether the object itself is switched on. <see cref="IsActiveInTree"/> also depends on its parents.</summary>
    public bool IsActive { get; private set; } = true;

    public bool IsActiveInTree { get; private set; }

    /// <summary>Whether a root object survives the replacement of its scene. On children it has no effect.</summary>
    public bool SurvivesSceneLoads { get; set; }

    public bool IsDestroyed { get; private set; }

    public void SetActive(bool active)
    {
        if (IsActive == active)
        {
            return;
        }
        IsActive = active;
        Parent?.Box.InvalidateLayout();
        RefreshActivity();
    }

    public T Add<T>() where T : Component, new() => Add(new T());

    /// <summary>
    /// Adds a component, and removes it from its former object. If this object is active in a live scene, the component's OnCreated runs before this
    /// method returns.
    /// </summary>
    public T Add<T>(T component) where T : Component
    {
        component.Object = this;
        _components.Add(component);
        RefreshComponent(component);
        Redraw();
        return component;
    }

    /// <summary>Called when a component moves to another object. Other components and children that stayed here would never appear.</summary>
    internal void Lose(Component component)
    {
        _components.Remove(component);
        if (_components.Count + Children.Count > 0)
        {
            throw new InvalidOperationException($"{component.GetType().Name} got other components or children before it was added to its object.");
        }
    }

    internal static SceneObject Around(Component component)
    {
        var sceneObject = new SceneObject(component.GetType().Name);
        sceneObject._components.Add(component);
        return sceneObject;
    }

    /// <summary>The first living component of this type, which can also be a base class or an interface.</summary>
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

    /// <summary>The first component of this type on the object or below it, depth first.</summary>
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

    /// <summary>All components of this type on the object and below it, depth first.</summary>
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

    /// <summary>The nearest component of this type on the object or above it.</summary>
    public T? GetInParents<T>() where T : class => Get<T>() ?? Parent?.GetInParents<T>();

    public SceneObject? Find(string name) => Find(name, _children);

    /// <summary>The first object with this name among some objects and all below them.</summary>
    internal static SceneObject? Find(string name, IEnumerable<SceneObject> objects)
    {
        foreach (var candidate in objects)
        {
            if (candidate.Name == name)
            {
                return candidate;
            }
            if (candidate.Find(name) is { } found)
            {
                return found;
            }
        }
        return null;
    }

    /// <summary>Makes the object's graphics paint themselves again.</summary>
    public void Invalidate()
    {
        for (var i = 0; i < _components.Count; i++)
        {
            (_components[i] as Graphic)?.ForgetPaint();
        }
        Redraw();
    }

    /// <summary>Draws the window again because the object has appeared, disappeared, moved or faded. Its stored drawings are still valid.</summary>
    internal void Redraw()
    {
        if (IsActiveInTree)
        {
            Host.Current.Renderer.Invalidate();
        }
    }

    public override string ToString() => Name;
}
