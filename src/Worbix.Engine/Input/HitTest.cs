/*
 * Walks the scene tree against the drawing order and returns the first hit: last layer before
 * first, last child before first, and children before their parent. On the way down, each node
 * turns the point into its own space, relative to its pivot, so that its box can be tested without
 * rotation or scale. Nothing is stored between calls.
 */
using System.Numerics;

namespace Worbix.Engine;

/// <summary>Finds the topmost object under the pointer whose graphic or other component reacts to the pointer.</summary>
internal static class HitTest
{
    public static SceneObject? Find(Vector2 world)
    {
        var layers = Host.Current.Renderer.FindLayers();
        for (var i = layers.Count - 1; i >= 0; i--)
        {
            if (Find(layers[i].Object, world, Vector2.Zero, Vector2.Zero) is { } hit)
            {
                return hit;
            }
        }
        return null;
    }

    /// <param name="point">The position relative to the parent's pivot.</param>
    private static SceneObject? Find(SceneObject node, Vector2 point, Vector2 parentSize, Vector2 parentPivot)
    {
        var takesPointer = false;
        Clip? clip = null;
        var components = node.Components;
        for (var i = 0; i < components.Count; i++)
        {
            // The order of cases matters: a disabled component is skipped first, so a disabled
            // group or clip has no effect. An enabled group that matches rules out the node and
            // its whole subtree.
            switch (components[i])
            {
                case { IsActiveAndEnabled: false }:
                    break;
                case Group { BlocksPointer: false } or Group { Alpha: <= 0 }:
                    return null;
                case Clip found:
                    clip = found;
                    break;
                case Graphic { TakesPointer: true } or IPointerListener { IsListening: true }:
                    takesPointer = true;
                    break;
            }
        }

        var box = node.Box;
        // The point is divided by the scale below, so a zero would give no usable position.
        if (box.Scale.X == 0 || box.Scale.Y == 0)
        {
            return null;
        }
        var size = box.SizeIn(parentSize);
        point -= box.LocalIn(parentSize, parentPivot);
        if (box.Rotation != 0)
        {
            point = Vector2.Transform(point, Matrix3x2.CreateRotation(-float.DegreesToRadians(box.Rotation)));
        }
        point /= box.Scale;

        // Taking absolute values folds the box into one quadrant, so one corner test covers all
        // four.
        var fromCentre = Vector2.Abs(point - size * (new Vector2(0.5f) - box.Pivot));
        // Without a clip, children can be hit outside this node's box.
        if (clip is null || IsInside(fromCentre, size / 2, clip.Corner))
        {
            for (var i = node.Children.Count - 1; i >= 0; i--)
            {
                if (node.Children[i].IsActiveInTree && Find(node.Children[i], point, size, box.Pivot) is { } hit)
                {
                    return hit;
                }
            }
        }
        return takesPointer && IsInside(fromCentre, size / 2, corner: 0) ? node : null;
    }

    private static bool IsInside(Vector2 fromCentre, Vector2 half, float corner)
    {
        var beyond = fromCentre - half;
        if (beyond.X > 0 || beyond.Y > 0)
        {
            return false;
        }
        corner = MathF.Min(corner, MathF.Min(half.X, half.Y));
        // With half (50, 20) and corner 10, the point (48, 18) gives (8, 8), whose length of about
        // 11.3 puts it outside the rounding. With corner 0, every point in the box passes.
        return Vector2.Max(beyond + new Vector2(corner), Vector2.Zero).Length() <= corner;
    }
}
