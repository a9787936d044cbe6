namespace Worbix.Engine;

/// <summary>A value between 0 and 1, dragged by the player or, when not interactable, only shown.</summary>
public sealed class Slider : Component
{
    public event Action<float>? Changed;

    public float Value
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            Changed?.Invoke(field);
            Invalidate();
        }
    }

    public bool IsInteractable { get; set; } = true;
}
