namespace Worbix.Engine;

/// <summary>A switch, alone or as one choice of a <see cref="ToggleGroup"/>.</summary>
public sealed class Toggle : Component
{
    public event Action<bool>? Changed;

    public bool IsOn { get; set; }

    public bool IsInteractable { get; set; } = true;

    public ToggleGroup? Group { get; set; }

    public void SetWithoutEvent(bool isOn)
    {
        IsOn = isOn;
        Changed?.Invoke(isOn);
    }
}

/// <summary>Of its toggles one at most is on.</summary>
public sealed class ToggleGroup : Component
{
    public bool AllowsNone { get; set; }

    public Toggle? Selected { get; internal set; }
}
