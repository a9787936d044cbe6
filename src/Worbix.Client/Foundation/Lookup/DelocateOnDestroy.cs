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
            // A new scene may already have registered its own component for this type. That component must stay.
            if (Locator.LocateFirst(type) is not Component current || current.Object == Object)
            {
                Locator.Remove(type);
            }
        }
    }
}
