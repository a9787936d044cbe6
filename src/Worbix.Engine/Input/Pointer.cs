using System.Numerics;

namespace Worbix.Engine;

/// <summary>The mouse as one finger: its state for those who ask each frame, and events for those it touches.</summary>
public sealed class Pointer
{
    /// <summary>In world units.</summary>
    public Vector2 Position { get; private set; }

    public bool IsDown { get; private set; }

    /// <summary>Went down since the frame before.</summary>
    public bool WasPressed { get; private set; }

    /// <summary>Came up since the frame before.</summary>
    public bool WasReleased { get; private set; }

    /// <summary>How far, in world units, the pointer moves before a press becomes a drag.</summary>
    public float DragThreshold { get; set; } = 20;

    // The window, or a test, tells what the mouse did, in window pixels; all of it reaches the scene in the next frame.

    public void Move(Vector2 pixel)
    {
    }

    public void Press(Vector2 pixel)
    {
    }

    public void Release(Vector2 pixel)
    {
    }

    public void Turn(Vector2 pixel, Vector2 notches)
    {
    }

    internal void Deliver()
    {
    }

    internal void EndFrame()
    {
    }
}
