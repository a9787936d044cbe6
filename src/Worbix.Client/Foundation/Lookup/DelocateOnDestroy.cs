namespace Worbix.Client;

/// <summary>Removes an object's components from the <see cref="Locator"/> when the object is destroyed.</summary>
public sealed class DelocateOnDestroy : Component
{
    private readonly HashSet<Type> _types = [];

    public void Initialize(Type type) => _types.Add(type);

    protected override void OnDestroyed()
    {
        foreach (var type in _types)
        {
            // A component of a new scene may already be registered for the type. It must stay.
            if (Locator.LocateFirst(type) is not Component current || current.Object == Object)
            {
                Locator.Remove(type);
            }
        }
    }
}
