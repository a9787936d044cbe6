namespace Worbix.Engine;

/// <summary>A set of root objects that is loaded and replaced together.</summary>
public sealed class Scene(string name)
{
    private readonly List<SceneObject> _roots = [];

    public string Name { get; } = name;

    public IReadOnlyList<SceneObject> Roots => _roots;

    /// <summary>False while the scene is being built. The <c>OnCreated</c> methods of its components only run afterwards.</summary>
    public bool IsLive { get; private set; }

    public T Add<T>(T component) where T : Component
    {
        Add(component.Object);
        return component;
    }

    public SceneObject Add(SceneObject root)
    {
        root.EnterScene(this);
        _roots.Add(root);
        root.RefreshActivity();
        return root;
    }

    internal void Forget(SceneObject root) => _roots.Remove(root);

    /// <summary>Runs the creation hooks of all objects. All objects exist by now, so they can find each other.</summary>
    internal void GoLive()
    {
        IsLive = true;
        foreach (var root in _roots.ToArray())
        {
            root.RefreshActivity();
        }
    }

    internal void Close()
    {
        foreach (var root in _roots.ToArray())
        {
            root.DestroyNow();
        }
    }
}
