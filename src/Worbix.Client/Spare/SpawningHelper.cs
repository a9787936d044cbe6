using System.Numerics;

namespace Worbix.Client;

/// <summary>Places copies of templates.</summary>
public static class SpawningHelper
{
    /// <summary>Where the template itself says.</summary>
    public static T InstantiateUnderWithPrefabTransforms<T>(Template<T> template, SceneObject parent) where T : Component =>
        template.Create(parent);

    /// <summary>In the middle of the parent, unturned and in its own size.</summary>
    public static T InstantiateUnderWithIdentityTransforms<T>(Template<T> template, SceneObject? parent) where T : Component
    {
        var copy = template.Create(parent);
        (copy.Box.Local, copy.Box.Rotation, copy.Box.Scale) = (Vector2.Zero, 0, Vector2.One);
        return copy;
    }

    /// <summary>At a place of the screen, wherever the parent is and however it is turned.</summary>
    /// <param name="worldRotation">In degrees, against the clock.</param>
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
