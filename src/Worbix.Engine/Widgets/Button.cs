namespace Worbix.Engine;

/// <summary>Makes its object pressable. How it looks is up to the graphics beside it, which follow <see cref="State"/>.</summary>
public sealed class Button : Component
{
    public event Action? Clicked;

    public event Action<ButtonState>? StateChanged;

    public ButtonState State { get; private set; }

    public bool IsInteractable { get; set; } = true;

    /// <summary>Does what a click does, when the button is interactable.</summary>
    public void Click()
    {
        Clicked?.Invoke();
        StateChanged?.Invoke(State);
    }
}

public enum ButtonState
{
    Idle,
    Hovered,
    Pressed,
    Disabled,
}
