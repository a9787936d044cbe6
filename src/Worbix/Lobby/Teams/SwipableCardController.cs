using System.Numerics;

namespace Worbix.Lobby;

public delegate void OnDiscarded(SceneObject card);

/// <summary>A card that the player can push off the pile, or remove by a press or the wheel. If it is let go too early, it comes back.</summary>
public sealed class SwipableCardController : BehaviourBase, IDragged, IPointerClick, IScrolled
{
    private const float Flight = 0.5f;

    private Vector2 _dragStartPosition;
    private float _dragStartRotation;

    /// <summary>The card tilts while it is dragged: by this many degrees for each unit that the pointer moves up.</summary>
    private float _turning;
    private Tween? _returning;

    /// <summary>How far the card has to be pushed to leave the pile.</summary>
    public float discardOffsetX { get; init; } = 120;

    public float discardRotateSpeed { get; init; } = 0.6f;

    public float discardMaxRotation { get; init; } = 30;

    public OnDiscarded? onDiscarded { get; set; }

    public bool discarded { get; private set; }

    void IDragged.DragBegan(PointerEvent pointer)
    {
        if (discarded)
        {
            return;
        }
        // While a card is still moving back, its current place isn't stored, because the card must not return there.
        if (_returning is not { IsRunning: true })
        {
            (_dragStartPosition, _dragStartRotation) = (Box.Anchored, Box.Rotation);
        }
        Object.KillTweens();
        var hold = pointer.Position - Box.WorldCentre;
        _turning = MathF.Sign(hold.X) * discardRotateSpeed * MathF.Abs(hold.Y) / Box.Height;
    }

    void IDragged.Dragged(PointerEvent pointer)
    {
        if (discarded)
        {
            return;
        }
        Box.Anchored = _dragStartPosition + pointer.Position - pointer.PressPosition;
        Box.Rotation = Math.Clamp(
            Box.Rotation + _turning * pointer.Delta.Y, _dragStartRotation - discardMaxRotation, _dragStartRotation + discardMaxRotation);
    }

    void IDragged.DragEnded(PointerEvent pointer)
    {
        var way = Box.Anchored.X - _dragStartPosition.X;
        if (discarded)
        {
            return;
        }
        if (MathF.Abs(way) < discardOffsetX)
        {
            _returning = Object.MoveAnchored(_dragStartPosition, Flight);
            Object.RotateTo(_dragStartRotation, Flight);
            return;
        }
        Discard(MathF.Sign(way));
    }

    void IPointerClick.PointerClick(PointerEvent pointer) => Discard(1);

    void IScrolled.Scrolled(PointerEvent pointer)
    {
        if (pointer.BeginsScroll)
        {
            Discard(pointer.Scroll.X > 0 ? -1 : 1);
        }
    }

    private void Discard(int side)
    {
        if (discarded)
        {
            return;
        }
        discarded = true;
        Object.KillTweens();
        Object.MoveAnchored(new Vector2(side * 2 * Box.Width, Box.Anchored.Y), Flight).Then(() => SetActive(false));
        // The player can already press the next card while this card still moves away.
        onDiscarded?.Invoke(Object);
    }

    protected override void OnEnabled() => discarded = false;
}
