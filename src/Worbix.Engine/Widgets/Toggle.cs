namespace Worbix.Engine;

/// <summary>A switch or a checkbox.</summary>
public sealed class Toggle : Clickable
{
    private bool _isOn;

    public event Action<bool>? Changed;

    /// <summary>Also raised by <see cref="SetWithoutEvent"/>, because the toggle's graphics must always show its state.</summary>
    public event Action<bool>? StateChanged;

    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn != value)
            {
                SetWithoutEvent(value);
                Guard.Raise(Changed, value);
            }
        }
    }

    public void SetWithoutEvent(bool isOn)
    {
        if (_isOn != isOn)
        {
            _isOn = isOn;
            Guard.Raise(StateChanged, isOn);
        }
    }

    public override void Click()
    {
        if (IsUsable)
        {
            IsOn = !IsOn;
        }
    }
}
