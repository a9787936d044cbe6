using System.Numerics;
using static Worbix.Engine.Ui;

namespace Worbix.Ui;

/// <summary>
/// Places the parts of a screen in a wide window. A wide window has two columns, each as wide as the upright screen. Parts that aren't placed here
/// stay in the middle.
/// </summary>
public static class WidePlaces
{
    private const float Column = 1080;

    /// <summary>
    /// A screen without a list. In a wide window that is nearly as high as wide, its children stay together in the middle, instead of hanging from the
    /// upper edge.
    /// </summary>
    public static Backdrop StillScreen(params ReadOnlySpan<Component?> children) =>
        Kit.Screen(Area(children).Fill().Wide(static area => area.Centred(Column, Screen.WideReference.Y)));

    /// <summary>
    /// Adds buttons to a <see cref="StillScreen"/> that stay at the window's edges, in the same places as on the screens before and after it. So players
    /// who press quickly don't miss them.
    /// </summary>
    public static Backdrop WithEdges(this Backdrop screen, params ReadOnlySpan<Component?> children) => screen.With(Area(children).DownTheMiddle());

    extension<T>(T part) where T : Component
    {
        /// <summary>Moves the part to the left column, at the same height. The main button of every screen with two columns is in this column.</summary>
        public T WideLeft() => part.Wide(static part => part.Box.Anchored -= new Vector2(Column / 2, 0));

        /// <summary>Moves the part to the right column, at the same height.</summary>
        public T WideRight() => part.Wide(static part => part.Box.Anchored += new Vector2(Column / 2, 0));

        /// <summary>Places the part in the left column, <paramref name="top"/> units below the upper edge.</summary>
        /// <param name="height">If this is 0, the part ends <paramref name="bottom"/> units above the lower edge.</param>
        public T WideLeft(float top, float height = 0, float bottom = 0, float margin = 0) =>
            part.Wide(part => Place(part.Box, -Column / 2, top, Column - 2 * margin, height, bottom));

        /// <summary>Places the part in the right column, <paramref name="top"/> units below the upper edge.</summary>
        /// <param name="height">If this is 0, the part ends <paramref name="bottom"/> units above the lower edge.</param>
        public T WideRight(float top, float height = 0, float bottom = 0, float margin = 0) =>
            part.Wide(part => Place(part.Box, Column / 2, top, Column - 2 * margin, height, bottom));

        /// <summary>Makes the part as wide as both columns.</summary>
        /// <param name="height">If this is 0, the part ends <paramref name="bottom"/> units above the lower edge.</param>
        public T WideAcross(float top, float height = 0, float bottom = 0, float margin = 0) =>
            part.Wide(part => Place(part.Box, 0, top, 2 * (Column - margin), height, bottom));

        /// <summary>Moves the part up in a wide window, because a wide window has less height.</summary>
        public T WideHigher(float by) => part.Wide(part => part.Box.Anchored += new Vector2(0, by));

        /// <summary>In a wide window, moves the part into another list, for example in the second column.</summary>
        public T WideIn(Component list)
        {
            part.Object.Add(new WideRow(list.Object));
            return part;
        }

        public T WideOnly()
        {
            part.Object.Add(new ResponsiveLayout(isLandscape => part.SetActive(isLandscape)));
            return part;
        }

        public T UprightOnly()
        {
            part.Object.Add(new ResponsiveLayout(isLandscape => part.SetActive(!isLandscape)));
            return part;
        }

        /// <summary>Runs the action whenever the window becomes wide. In an upright window, the part returns to its original place.</summary>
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
        // When X is 0, the list is in the middle and passes behind the main button, so its end fades. Otherwise, the list is beside the button.
        Object.GetInChildren<FootFade>(includeInactive: true)?.IsEnabled = Box.Anchored.X == 0;
    }
}

internal sealed class WideRow(SceneObject list) : ResponsiveView
{
    /// <summary>The object's place in an upright window. While the window is wide, a hidden area marks this place in the old list.</summary>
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

/// <summary>Stores the place of a box in its parent.</summary>
internal sealed class Placement(Box box)
{
    private readonly (Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Pivot, Vector2 ExtraSize, Vector2 Anchored) _place =
        (box.AnchorMin, box.AnchorMax, box.Pivot, box.ExtraSize, box.Anchored);

    public void GiveBack(Box box) => (box.AnchorMin, box.AnchorMax, box.Pivot, box.ExtraSize, box.Anchored) = _place;
}
