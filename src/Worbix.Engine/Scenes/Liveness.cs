using System.Diagnostics.CodeAnalysis;

namespace Worbix.Engine;

public static class Liveness
{
    /// <summary>
    /// The one test for a reference to something in a scene: false for null and for destroyed objects and components.
    /// Takes any reference, since screens also hold their neighbours by interface.
    /// </summary>
    public static bool IsAlive([NotNullWhen(true)] this object? reference) => reference switch
    {
        null => false,
        Component component => (component.Phase & Lifecycle.Destroyed) == 0,
        SceneObject sceneObject => !sceneObject.IsDestroyed,
        _ => true,
    };
}
