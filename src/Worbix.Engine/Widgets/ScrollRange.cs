using System.Numerics;

namespace Worbix.Engine;

/// <summary>The position of a scrolled content in its view.</summary>
/// <param name="Start">The content's lower left corner, measured from the view's lower left corner.</param>
/// <param name="Room">How much larger the content is than the view.</param>
internal readonly record struct ScrollRange(Vector2 Start, Vector2 Room)
{
    /// <summary>The scroll position, from 0 to 1. Vertically, 1 is the top.</summary>
    public Vector2 Normalised => new(Normalise(Start.X, Room.X), Normalise(Start.Y, Room.Y));

    /// <summary>How far the content must move so that there is no gap in the view.</summary>
    public Vector2 WayBack => new(Back(Start.X, Room.X), Back(Start.Y, Room.Y));

    public static ScrollRange Of(SceneObject content)
    {
        var (box, view) = (content.Box, content.Parent!.Box);
        var size = box.Size * box.Scale;
        var room = size - view.Size;
        // If the content is smaller than the view, "missing" is the empty space. The content's pivot divides this space between the two sides.
        var missing = Vector2.Max(-room, Vector2.Zero);
        return new ScrollRange(box.Local - (size + missing) * box.Pivot - view.Min, Vector2.Max(room, Vector2.Zero));
    }

    /// <summary>How far the content must move to reach this <see cref="Normalised"/> position.</summary>
    public Vector2 WayTo(Vector2 normalised) => -normalised * Room - Start;

    private static float Normalise(float start, float room) => room > 0.01f ? -start / room : start < 0 ? 1 : 0;

    private static float Back(float start, float room)
    {
        var back = Math.Clamp(start, -room, 0) - start;
        // Ignores rounding errors. Otherwise, a resting list would tremble.
        return MathF.Abs(back) < 0.25f ? 0 : back;
    }
}
