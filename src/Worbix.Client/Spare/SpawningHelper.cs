using System.Numerics;

namespace Worbix.Client;

/// <summary>Places copies of templates.</summary>
public static class SpawningHelper
{
    /// <summary>Places the copy where the template says.</summary>
    public static T InstantiateUnderWithPrefabTransforms<T>(Template<T> template, SceneObject parent) where T : Component =>
        template.Create(parent);

    /// <summary>Places the copy in the middle of the parent, without rotation and in its own size.</summary>
    public static T InstantiateUnderWithIdentityTransforms<T>(Template<T> template, SceneObject? parent) where T : Component
    {
        var copy = template.Create(parent);
        (copy.Box.Local, copy.Box.Rotation, copy.Box.Scale) = (Vector2.Zero, 0, Vector2.One);
        return copy;
    }

    /// <summary>Places the copy at a point of the screen, whatever the parent's place and rotation.</summary>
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
