namespace Worbix.Client;

/// <summary>One object per type, found from anywhere. Screens find their neighbours here.</summary>
public static partial class Locator
{
    private static readonly Dictionary<Type, object> Instances = [];

    static Locator() => Host.Resetting += Instances.Clear;

    /// <summary>Registers an object that belongs to no scene. It stays until it is removed.</summary>
    public static void Add(Type type, object obj)
    {
        if (obj is Component component)
        {
            Add(type, component);
            return;
        }
        if (Instances.ContainsKey(type))
        {
            throw new InvalidOperationException(
                $"{type.FullName}can't be replaced while an instance is already set, remove the instance before you set a new one");
        }
        Instances[type] = obj;
    }

    /// <summary>Registers a component until its scene object is destroyed.</summary>
    public static void Add(Type type, Component component)
    {
        if (Find(type) is { } present && present != component)
        {
            throw new InvalidOperationException(
                $"{type.FullName} can't be replaced. An instance is already set, remove the previous instance before you set a new one");
        }
        Register(type, component);
    }

    public static void Add<T>(T obj) where T : Component
    {
        if (Find(typeof(T)) is not { } present)
        {
            Register(typeof(T), obj);
        }
        else if (present != obj)
        {
            throw new InvalidOperationException(
                $"{typeof(T).FullName}can't be replaced while an instance is already set, remove the instance before you set a new one");
        }
    }

    public static void Remove(Type type) => Instances.Remove(type);

    /// <summary>What was registered under exactly this type, or null; the scenes are not searched.</summary>
    public static object? LocateFirst(Type type) => Find(type);

    /// <summary>The registered T, else the first one in the loaded scenes, which is then registered.</summary>
    public static T Get<T>() where T : Component
    {
        if (Find(typeof(T)) is T present)
        {
            return present;
        }
        var found = FindReference<T>() ?? throw new InvalidOperationException($"{typeof(T).Name}is not Found in the hierarchy");
        Register(typeof(T), found);
        return found;
    }

    public static T? FindReference<T>() where T : Component => Host.Current.Scenes.Find<T>();

    /// <summary>The first T below the scenes' roots, active or not.</summary>
    public static T? FindObjectOfTypeAll<T>() where T : Component =>
        Host.Current.Scenes.FindAll<T>(includeInactive: true).FirstOrDefault();

    /// <summary>A destroyed component counts as none, so that the object of a new scene can take its place.</summary>
    private static object? Find(Type type) => Instances.TryGetValue(type, out var present) && present.IsAlive() ? present : null;

    private static void Register(Type type, Component component)
    {
        Instances[type] = component;
        component.Object.GetOrAdd<DelocateOnDestroy>().Initialize(type);
    }
}
