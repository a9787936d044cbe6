namespace Worbix.Client;

/// <summary>Drops the registrations of an object's components when the object is destroyed.</summary>
public sealed class DelocateOnDestroy : Component
{
    private readonly HashSet<Type> _types = [];

    public void Initialize(Type type) => _types.Add(type);

    protected override void OnDestroyed()
    {
        foreach (var type in _types)
        {
            // Meanwhile, the object of a new scene may have registered for the type.
            if (Locator.LocateFirst(type) is not Component current || current.Object == Object)
            {
                Locator.Remove(type);
            }
        }
    }
}
