using System.Numerics;

namespace Worbix.Ui;

/// <summary>
/// Where a screen's parts lie in a wide window, which has room for two columns as wide as the upright screen. What says nothing
/// keeps its place in a column in the middle.
/// </summary>
public static class WidePlaces
{
    private const float Column = 1080;

    extension<T>(T part) where T : Component
    {
        /// <summary>In the left column, at the same height: what one chooses from, or what all the rest is about.</summary>
        public T WideLeft() => part.Wide(static part => part.Box.Anchored -= new Vector2(Column / 2, 0));

        /// <summary>In the right column, at the same height: what the choice shows.</summary>
        public T WideRight() => part.Wide(static part => part.Box.Anchored += new Vector2(Column / 2, 0));

        /// <summary>In the left column, at another height.</summary>
        /// <param name="height">Down to <paramref name="bottom"/> without one.</param>
        public T WideLeft(float top, float height = 0, float bottom = 0, float margin = 0) =>
            part.Wide(part => Place(part.Box, -Column / 2, top, Column - 2 * margin, height, bottom));

        /// <summary>In the right column, at another height.</summary>
        /// <param name="height">Down to <paramref name="bottom"/> without one.</param>
        public T WideRight(float top, float height = 0, float bottom = 0, float margin = 0) =>
            part.Wide(part => Place(part.Box, Column / 2, top, Column - 2 * margin, height, bottom));

        /// <summary>Over both columns.</summary>
        /// <param name="height">Down to <paramref name="bottom"/> without one.</param>
        public T WideAcross(float top, float height = 0, float bottom = 0, float margin = 0) =>
            part.Wide(part => Place(part.Box, 0, top, 2 * (Column - margin), height, bottom));

        /// <summary>Further up, for a wide window is lower.</summary>
        public T WideHigher(float by) => part.Wide(part => part.Box.Anchored += new Vector2(0, by));

        /// <summary>As a row of another list, such as the second column's. In an upright window the part stands where it was built.</summary>
        public T WideIn(Component list)
        {
            part.Object.Add(new WideRow(list.Object));
            return part;
        }

        /// <summary>There is no such part in an upright window.</summary>
        public T WideOnly()
        {
            part.Object.Add(new ResponsiveLayout(isLandscape => part.SetActive(isLandscape)));
            return part;
        }

        /// <summary>There is no such part in a wide window.</summary>
        public T UprightOnly()
        {
            part.Object.Add(new ResponsiveLayout(isLandscape => part.SetActive(!isLandscape)));
            return part;
        }

        /// <summary>Anywhere else. In an upright window the part goes back to where it was.</summary>
        public T Wide(Action<T> place)
        {
            part.Object.Add(new WidePlace(() => place(part)));
            return part;
        }
    }

    private static void Place(Box box, float x, float top, float width, float height, float bottom)
    {
        var isStrip = height > 0;
        (box.AnchorMin, box.AnchorMax, box.Pivot) = (new Vector2(0.5f, isStrip ? 1 : 0), new Vector2(0.5f, 1), new Vector2(0.5f, 1));
        (box.ExtraSize, box.Anchored) = (new Vector2(width, isStrip ? height : -top - bottom), new Vector2(x, -top));
    }
}

internal sealed class WidePlace(Action place) : ResponsiveView
{
    private Placement? _upright;

    public override void SetLayout(bool isLandscape)
    {
        _upright?.GiveBack(Box);
        _upright = null;
        if (isLandscape)
        {
            _upright = new Placement(Box);
            place();
        }
        // A list beside a foot isn't below it.
        Object.GetInChildren<FootFade>(includeInactive: true)?.IsEnabled = Box.Anchored.X == 0;
    }
}

internal sealed class WideRow(SceneObject list) : ResponsiveView
{
    /// <summary>Where the row came from, with somebody who keeps its place there.</summary>
    private (Area Keeper, Placement Placement)? _upright;

    public override void SetLayout(bool isLandscape)
    {
        if (isLandscape && _upright is null)
        {
            var keeper = Object.Parent!.AddChild(new Area().Hidden());
            keeper.Object.SiblingIndex = Object.SiblingIndex;
            _upright = (keeper, new Placement(Box));
            Object.SetParent(list);
        }
        else if (!isLandscape && _upright is { } upright)
        {
            _upright = null;
            Object.SetParent(upright.Keeper.Object.Parent);
            Object.SiblingIndex = upright.Keeper.Object.SiblingIndex;
            upright.Keeper.Object.DestroyNow();
            upright.Placement.GiveBack(Box);
        }
    }
}

/// <summary>Where a box lay in its parent.</summary>
internal sealed class Placement(Box box)
{
    private readonly (Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Pivot, Vector2 ExtraSize, Vector2 Anchored) _place =
        (box.AnchorMin, box.AnchorMax, box.Pivot, box.ExtraSize, box.Anchored);

    public void GiveBack(Box box) => (box.AnchorMin, box.AnchorMax, box.Pivot, box.ExtraSize, box.Anchored) = _place;
}
