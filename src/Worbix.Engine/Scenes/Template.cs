namespace Worbix.Engine;

/// <summary>
/// A recipe for an object subtree of which many copies are needed: rows, alerts, badges. Every copy is built separately, so its parts refer to each
/// other, and not to the parts of another copy.
/// </summary>
public sealed class Template<T>(Func<T> build) where T : Component
{
    /// <summary>Creates a copy that can be used at once. Its creation hooks have run, even when the parent is inactive.</summary>
    /// <param name="parent">Without a parent, the copy becomes a root of the running scene.</param>
    /// <param name="isActive">If false, the copy only appears when it is activated.</param>
    public T Create(SceneObject? parent, bool isActive = true)
    {
        var copy = build();
        copy.SetActive(isActive);
        copy.Object.SetParent(parent);
        copy.Object.EnsureCreated();
        return copy;
    }

    public T Create(Component parent) => Create(parent.Object);
}
