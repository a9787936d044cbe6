namespace Worbix.Client;

/// <summary>Finds an object by its type, from anywhere. Screens use this to find each other. There is one registered object for each type.</summary>
public static partial class Locator
{
    private static readonly Dictionary<Type, object> Instances = [];

    static Locator() => Host.Resetting += Instances.Clear;

    /// <summary>Registers an object that isn't in a scene. It stays registered until it is removed.</summary>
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

    /// <summary>Registers a component. It stays registered until its scene object is destroyed.</summary>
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

    /// <summary>Returns the object that is registered for exactly this type, or null. This doesn't search the scenes.</summary>
    public static object? LocateFirst(Type type) => Find(type);

    /// <summary>Returns the registered component of type T. If there is none, finds the first one in the loaded scenes and registers it.</summary>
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

    /// <summary>Returns the first component of type T in the loaded scenes, even if it is inactive.</summary>
    public static T? FindObjectOfTypeAll<T>() where T : Component =>
        Host.Current.Scenes.FindAll<T>(includeInactive: true).FirstOrDefault();

    /// <summary>Returns the registered object. A destroyed component is ignored, so that a component of a new scene can replace it.</summary>
    private static object? Find(Type type) => Instances.TryGetValue(type, out var present) && present.IsAlive() ? present : null;

    private static void Register(Type type, Component component)
    {
        Instances[type] = component;
        component.Object.GetOrAdd<DelocateOnDestroy>().Initialize(type);
    }
}
