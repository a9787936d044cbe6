/*
 * Turns presses, drags and arrow keys into a value from 0 to 1; they all go through the setter of
 * Value, which clamps, redraws and raises Changed.
 */
using System.Numerics;

namespace Worbix.Engine;

/// <summary>A value between 0 and 1 that the player can drag. If the slider isn't interactable, it only shows the value.</summary>
public sealed class Slider : Widget, IPointerDown, IDragged, IKeyReceiver
{
    private const float KeyStep = 0.05f;

    public event Action<float>? Changed;

    public float Value
    {
        get;
        set
        {
            var clamped = Math.Clamp(value, 0, 1);
            // Compares after clamping, so a drag that goes on beyond an end raises nothing more.
            if (field != clamped)
            {
                field = clamped;
                Invalidate();
                Guard.Raise(Changed, field);
            }
        }
    }

    bool IPointerListener.IsListening => IsUsable;

    bool IDragged.WantsDrag(Vector2 way) => MathF.Abs(way.X) >= MathF.Abs(way.Y);

    void IPointerDown.PointerDown(PointerEvent pointer) => Follow(pointer);

    void IDragged.DragBegan(PointerEvent pointer) => Follow(pointer);

    void IDragged.Dragged(PointerEvent pointer) => Follow(pointer);

    void IDragged.DragEnded(PointerEvent pointer) { }

    bool IKeyReceiver.KeyPressed(Key key, KeyModifiers modifiers)
    {
        var step = key switch { Key.Left => -KeyStep, Key.Right => KeyStep, _ => 0 };
        Value += step;
        // An arrow key counts as used even at an end, where the value stays.
        return step != 0;
    }

    /// <summary>
    /// With a left edge of -100 and a width of 200, a local X of 50 gives 0.75.
    /// </summary>
    private void Follow(PointerEvent pointer) => Value = (Box.WorldToLocal(pointer.Position).X - Box.Min.X) / Box.Width;
}
