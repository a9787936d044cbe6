using System.Numerics;

namespace Worbix.Engine;

/// <summary>An event of the pointer. The next event uses the same object again, so copy the values that you need later.</summary>
public sealed class PointerEvent
{
    /// <summary>In world units.</summary>
    public Vector2 Position { get; internal set; }

    public Vector2 PressPosition { get; internal set; }

    /// <summary>How far the pointer has moved since the last event.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>The wheel's movement in notches; up and left are positive.</summary>
    public Vector2 Scroll { get; internal set; }

    /// <summary>False while a movement of the hand goes on: on a touchpad, each movement turns the wheel many times.</summary>
    public bool BeginsScroll { get; internal set; }

    /// <summary>The topmost object under the pointer.</summary>
    public SceneObject? Target { get; internal set; }
}

/// <summary>
/// A component that listens to the pointer. The pointer can hit its object's box, even if nothing is drawn there. If the object under the pointer has
/// no component for an event, the event goes to the nearest parent that has one.
/// </summary>
public interface IPointerListener
{
    /// <summary>False if the events go to the object's parents instead, or to the objects behind it.</summary>
    bool IsListening => true;
}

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
    /// <summary>False if a parent gets drags in this direction instead.</summary>
    bool WantsDrag(Vector2 way) => true;

    /// <summary>Whether the component still moves after a drag has ended. A press then only stops the movement, and clicks nothing.</summary>
    bool IsGliding => false;

    void DragBegan(PointerEvent pointer);

    void Dragged(PointerEvent pointer);

    void DragEnded(PointerEvent pointer);
}

public interface IScrolled : IPointerListener
{
    /// <summary>False if a parent gets this turn of the wheel instead.</summary>
    bool WantsScroll(Vector2 notches) => true;

    void Scrolled(PointerEvent pointer);
}
