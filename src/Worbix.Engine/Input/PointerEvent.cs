using System.Numerics;

namespace Worbix.Engine;

/// <summary>What happened to the pointer. The same object is used again for the next event: copy what you keep.</summary>
public sealed class PointerEvent
{
    /// <summary>In world units.</summary>
    public Vector2 Position { get; internal set; }

    public Vector2 PressPosition { get; internal set; }

    /// <summary>The way since the last event.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>The wheel's movement in notches; up and left are positive.</summary>
    public Vector2 Scroll { get; internal set; }

    /// <summary>The topmost object under the pointer.</summary>
    public SceneObject? Target { get; internal set; }
}

/// <summary>A component that listens to the pointer, and so makes its object's box one that can be hit.</summary>
public interface IPointerListener
{
    /// <summary>False lets the pointer pass through to what lies above in the tree or beneath in the picture.</summary>
    bool IsListening => true;
}

/// <summary>
/// Pointer events go to the nearest object, from the one hit upwards, that has a component listening for them; there all
/// listening components get them. A drag that begins on a button belongs to the dragged view above and cancels the click.
/// </summary>
public interface IPointerDown : IPointerListener
{
    void PointerDown(PointerEvent pointer);
}

public interface IPointerUp : IPointerListener
{
    void PointerUp(PointerEvent pointer);
}

public interface IPointerEnter : IPointerListener
{
    void PointerEnter(PointerEvent pointer);
}

public interface IPointerExit : IPointerListener
{
    void PointerExit(PointerEvent pointer);
}

public interface IPointerClick : IPointerListener
{
    void PointerClick(PointerEvent pointer);
}

public interface IDragged : IPointerListener
{
    /// <summary>False leaves a drag in this direction to whoever is above.</summary>
    bool WantsDrag(Vector2 way) => true;

    /// <summary>It glides on by itself: a press only holds it, and clicks nothing that comes by.</summary>
    bool IsGliding => false;

    void DragBegan(PointerEvent pointer);

    void Dragged(PointerEvent pointer);

    void DragEnded(PointerEvent pointer);
}

public interface IScrolled : IPointerListener
{
    /// <summary>False leaves the wheel to whoever is above.</summary>
    bool WantsScroll(Vector2 notches) => true;

    void Scrolled(PointerEvent pointer);
}
