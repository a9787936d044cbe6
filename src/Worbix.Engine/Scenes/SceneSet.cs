namespace Worbix.Engine;

/// <summary>The scenes that a program can load, and the running scene.</summary>
public sealed class SceneSet
{
    private readonly Dictionary<string, Action<Scene>> _builders = [];
    private string? _next;

    internal SceneSet() => Kept.GoLive();

    public Scene Active { get; private set; } = Empty();

    /// <summary>Objects that survived the replacement of their scene.</summary>
    public Scene Kept { get; } = new("Kept");

    /// <summary>A scene was replaced, and the creation hooks of the new scene have run.</summary>
    public event Action<Scene>? ActiveChanged;

    /// <summary>Registers the method that builds a scene. That method only creates objects. Their hooks run afterwards.</summary>
    public void Register(string name, Action<Scene> build) => _builders[name] = build;

    /// <summary>Replaces the running scene at the beginning of the next frame.</summary>
    public void Load(string name)
    {
        if (!_builders.ContainsKey(name))
        {
            throw new ArgumentException($"There is no scene named '{name}'.", nameof(name));
        }
        _next = name;
    }

    /// <summary>Carries out a pending <see cref="Load"/>; true when the scene was replaced.</summary>
    internal bool Switch()
    {
        if (_next is not { } name)
        {
            return false;
        }
        _next = null;

        // While the old objects are destroyed, their hooks may create new objects. So this repeats until there are none.
        while (Active.Roots.Count > 0)
        {
            foreach (var root in Active.Roots.Where(static root => root.SurvivesSceneLoads).ToArray())
            {
                Kept.Add(root);
            }
            Active.Close();
        }

        Active = new Scene(name);
        _builders[name](Active);
        Active.GoLive();
        Guard.Raise(ActiveChanged, Active);
        return true;
    }

    internal void CloseAll()
    {
        Active.Close();
        Kept.Close();
    }

    /// <summary>All living components of a type. The components of the running scene come first.</summary>
    public IEnumerable<T> FindAll<T>(bool includeInactive = false) where T : class =>
        Active.Roots.Concat(Kept.Roots).ToArray().SelectMany(root => root.GetAllInChildren<T>(includeInactive));

    public T? Find<T>() where T : class => FindAll<T>().FirstOrDefault() ?? FindAll<T>(includeInactive: true).FirstOrDefault();

    public SceneObject? Find(string name) => SceneObject.Find(name, Active.Roots.Concat(Kept.Roots));

    /// <summary>The first active object with this tag.</summary>
    public SceneObject? FindByTag(string tag) => FindAll<Component>().FirstOrDefault(component => component.Object.Tag == tag)?.Object;

    private static Scene Empty()
    {
        var scene = new Scene("");
        scene.GoLive();
        return scene;
    }
}
