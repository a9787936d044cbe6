namespace Worbix.Engine;

/// <summary>A root that fills the screen and is drawn: only what stands below a layer can be seen. Higher orders lie on top.</summary>
public sealed class Layer : Component
{
    public int Order { get; set; }

    /// <summary>False makes everything on this layer transparent to the pointer.</summary>
    public bool TakesPointer { get; set; } = true;
}
