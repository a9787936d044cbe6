using System.Numerics;

namespace Worbix.Engine;

/// <summary>Moves a content larger than itself. Several can stand on one object or inside each other.</summary>
public sealed class ScrollView : Component
{
    public SceneObject? Content { get; set; }

    public bool IsHorizontal { get; set; }

    public bool IsVertical { get; set; } = true;

    public ScrollMovement Movement { get; set; } = ScrollMovement.Elastic;

    public bool HasInertia { get; set; } = true;

    /// <summary>Units per second.</summary>
    public Vector2 Velocity { get; set; }

    public bool IsDragging { get; private set; }

    /// <summary>0 to 1; vertically 1 is the top.</summary>
    public Vector2 NormalisedPosition { get; set; }

    public event Action<Vector2>? Scrolled;

    public event Action? DragStarted;

    public event Action? DragFinished;

    internal void Raise()
    {
        Scrolled?.Invoke(NormalisedPosition);
        DragStarted?.Invoke();
        DragFinished?.Invoke();
    }
}

public enum ScrollMovement
{
    Elastic,
    Clamped,
    Unrestricted,
}
