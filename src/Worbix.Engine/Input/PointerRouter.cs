using System.Numerics;

namespace Worbix.Engine;

/// <summary>Turns movements of the pointer into events, and finds the components that get them.</summary>
internal sealed class PointerRouter
{
    /// <summary>In seconds. Players often click twice. Two presses in one place that follow each other as fast as this are a single click.</summary>
    private const double DoubleClickTime = 0.35;

    /// <summary>Within this distance, in world units, the pointer is still in the same place.</summary>
    private const float Reach = 100;

    private readonly PointerEvent _event = new();
    private readonly List<IDragged> _draggers = [];
    private SceneObject? _hovered;
    private SceneObject? _pressed;
    private SceneObject? _hoveredAtPress;
    private bool _isDown;
    private double _pressedAt;

    /// <summary>The last click to which a component has reacted, and when the click's press began.</summary>
    private (SceneObject? Target, Vector2 Position, double Time) _click;

    /// <summary>Whether a press has lasted for half a second in its place. It may be that of a thumb that only holds the tablet.</summary>
    public bool IsHolding => _isDown && Host.Current.Clock.Now >= _pressedAt + 0.5 && IsNear(_event.Position, _event.PressPosition);

    /// <returns>The topmost object at this position. Null if the press doesn't count.</returns>
    public SceneObject? Press(Vector2 position, double time)
    {
        Locate(position);
        Hover(_event.Target);
        Host.Current.Attention.Touch();
        (_event.PressPosition, _pressedAt) = (position, time);
        var isMeant = !IsTooSoon(position, time);
        (_pressed, _hoveredAtPress, _isDown) = (isMeant ? _event.Target : null, _hovered, true);
        if (isMeant)
        {
            LeaveFocus(_pressed);
        }
        if (FindDraggers(null))
        {
            Drag(static (listener, pointer) => listener.DragBegan(pointer));
            return _pressed;
        }
        Send<IPointerDown>(Nearest<IPointerDown>(_pressed), static (listener, pointer) => listener.PointerDown(pointer));
        return _pressed;
    }

    public void Move(Vector2 position, float dragThreshold)
    {
        if (_isDown && _draggers.Count == 0)
        {
            var way = position - _event.PressPosition;
            if (way.Length() > dragThreshold && FindDraggers(way))
            {
                // The drag begins where the threshold ends, so that the dragged object doesn't jump.
                Locate(_event.PressPosition + way * (dragThreshold / way.Length()));
                Drag(static (listener, pointer) => listener.DragBegan(pointer));
            }
        }
        Locate(position);
        Drag(static (listener, pointer) => listener.Dragged(pointer));
        Hover(_event.Target);
    }

    public void Release(Vector2 position, float dragThreshold)
    {
        if (position != _event.Position)
        {
            Move(position, dragThreshold);
        }
        Locate(position);
        Host.Current.Attention.Touch();
        var pressed = EndPress();
        // A press that ends elsewhere was a drag, for example over the letters of a word, even if the whole screen is one button.
        if (Nearest<IPointerClick>(pressed) is { } clicked && clicked == Nearest<IPointerClick>(_event.Target)
            && IsNear(position, _event.PressPosition) && Host.Current.Attention.TakePress(_pressedAt))
        {
            _click = (clicked, position, _pressedAt);
            Send<IPointerClick>(clicked, static (listener, pointer) => listener.PointerClick(pointer));
        }
        FollowScene(position);
    }

    /// <summary>Ends a press or a drag, and clicks nothing.</summary>
    /// <returns>The object that was pressed. Null if it was dragged.</returns>
    public SceneObject? EndPress()
    {
        var pressed = _draggers.Count > 0 ? null : _pressed;
        Send<IPointerUp>(Nearest<IPointerUp>(_pressed), static (listener, pointer) => listener.PointerUp(pointer));
        Drag(static (listener, pointer) => listener.DragEnded(pointer));
        _draggers.Clear();
        (_pressed, _isDown) = (null, false);
        return pressed;
    }

    /// <returns>Whether something has scrolled.</returns>
    public bool Turn(Vector2 position, Vector2 notches, bool isNew)
    {
        Locate(position);
        (_event.Scroll, _event.BeginsScroll) = (notches, isNew);
        var scrolled = Nearest<IScrolled>(_event.Target, listener => listener.WantsScroll(notches));
        Send<IScrolled>(scrolled, static (listener, pointer) => listener.Scrolled(pointer));
        _event.Scroll = Vector2.Zero;
        return scrolled is not null;
    }

    /// <summary>
    /// Whether a press at this position follows the last click so fast that the player can't have meant what is there now. Such a press neither presses
    /// the same button again nor a button that the last click has brought there.
    /// </summary>
    public bool IsTooSoon(Vector2 position, double time)
    {
        if (_click.Target is null || !IsNear(position, _click.Position))
        {
            return false;
        }
        var target = Nearest<IPointerClick>(HitTest.Find(position));
        var button = target?.Get<Button>();
        return (time < _click.Time + DoubleClickTime && (target != _click.Target || button is { Takes: not TakenClicks.Every }))
            || (button is { Takes: TakenClicks.Careful } && time < button.AppearedAt + Attention.TimeToNotice);
    }

    private static bool IsNear(Vector2 position, Vector2 other) => Vector2.Distance(position, other) < Reach;

    /// <summary>Updates which object is under a pointer that doesn't move, because the scene may have changed.</summary>
    public void FollowScene(Vector2 position)
    {
        Locate(position);
        Hover(_event.Target);
    }

    private void Locate(Vector2 position)
    {
        _event.Delta = position - _event.Position;
        _event.Position = position;
        _event.Target = HitTest.Find(position);
    }

    /// <summary>While the pointer is held down, only the object that it was pressed on reacts to it.</summary>
    private void Hover(SceneObject? target)
    {
        target = Nearest<IPointerListener>(target, static listener => listener is IPointerEnter or IPointerExit);
        if (_isDown && (target != _hoveredAtPress || _draggers.Count > 0))
        {
            target = null;
        }
        if (_hovered == target)
        {
            return;
        }
        var left = _hovered;
        _hovered = target;
        Send<IPointerExit>(left, static (listener, pointer) => listener.PointerExit(pointer));
        Send<IPointerEnter>(target, static (listener, pointer) => listener.PointerEnter(pointer));
    }

    /// <param name="way">The direction of a drag. Null for a press, which stops components that still glide after an earlier drag.</param>
    private bool FindDraggers(Vector2? way)
    {
        for (var node = _pressed; node is not null && _draggers.Count == 0; node = node.Parent)
        {
            for (var i = 0; i < node.Components.Count; i++)
            {
                if (node.Components[i] is IDragged dragged && IsListening(dragged)
                    && (way is { } drag ? dragged.WantsDrag(drag) : dragged.IsGliding))
                {
                    _draggers.Add(dragged);
                }
            }
        }
        return _draggers.Count > 0;
    }

    private void Drag(Action<IDragged, PointerEvent> call)
    {
        for (var i = 0; i < _draggers.Count; i++)
        {
            Call(_draggers[i], call);
        }
    }

    private static void LeaveFocus(SceneObject? pressed)
    {
        var keyboard = Host.Current.Keyboard;
        if (keyboard.Focus is not Component focused || (focused.Object != pressed && pressed?.IsBelow(focused.Object) != true))
        {
            keyboard.Focus = null;
        }
    }

    private static bool IsListening(IPointerListener listener) => listener is Component { IsActiveAndEnabled: true } && listener.IsListening;

    /// <summary>The nearest object, from this one upwards, with a component that listens to the event and meets the condition.</summary>
    private static SceneObject? Nearest<T>(SceneObject? node, Func<T, bool>? condition = null) where T : IPointerListener
    {
        for (; node is not null; node = node.Parent)
        {
            for (var i = 0; i < node.Components.Count; i++)
            {
                if (node.Components[i] is T listener && IsListening(listener) && condition?.Invoke(listener) != false)
                {
                    return node;
                }
            }
        }
        return null;
    }

    private void Send<T>(SceneObject? node, Action<T, PointerEvent> call) where T : IPointerListener
    {
        for (var i = 0; i < node?.Components.Count; i++)
        {
            if (node.Components[i] is T listener)
            {
                Call(listener, call);
            }
        }
    }

    private void Call<T>(T listener, Action<T, PointerEvent> call) where T : IPointerListener
    {
        if (!IsListening(listener))
        {
            return;
        }
        try
        {
            call(listener, _event);
        }
        catch (Exception exception)
        {
            Guard.Report(exception, listener);
        }
    }
}
