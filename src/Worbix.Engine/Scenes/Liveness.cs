using System.Diagnostics.CodeAnalysis;

namespace Worbix.Engine;

public static class Liveness
{
    /// <summary>
    /// Whether an object or component still exists: false for null, and after it was destroyed. The parameter can have any type, because screens also
    /// refer to components by their interfaces.
    /// </summary>
    public static bool IsAlive([NotNullWhen(true)] this object? reference) => reference switch
    {
        null => false,
        Component component => (component.Phase & Lifecycle.Destroyed) == 0,
        SceneObject sceneObject => !sceneObject.IsDestroyed,
        _ => true,
    };
}
