using System.Numerics;

namespace Worbix.Client;

/// <summary>Creates objects from templates, and places them.</summary>
public static class SpawningHelper
{
    /// <summary>Creates an object with the position, rotation and scale that the template contains.</summary>
    public static T InstantiateUnderWithPrefabTransforms<T>(Template<T> template, SceneObject parent) where T : Component =>
        template.Create(parent);

    public static T InstantiateUnderWithIdentityTransforms<T>(Template<T> template, SceneObject? parent) where T : Component
    {
        var copy = template.Create(parent);
        (copy.Box.Local, copy.Box.Rotation, copy.Box.Scale) = (Vector2.Zero, 0, Vector2.One);
        return copy;
    }

    /// <summary>Creates an object at a position on the screen. The parent's position and rotation have no effect on it.</summary>
    /// <param name="worldRotation">In degrees, anticlockwise.</param>
    public static T InstantiatePrefab<T>(Template<T> template, SceneObject? parent, Vector2 worldPosition, float worldRotation) where T : Component
    {
        var copy = template.Create(parent);
        for (var above = parent; above is not null; above = above.Parent)
        {
            worldRotation -= above.Box.Rotation;
        }
        (copy.Box.World, copy.Box.Rotation, copy.Box.Scale) = (worldPosition, worldRotation, Vector2.One);
        return copy;
    }
}
