namespace Worbix.Engine;

/// <summary>A switch. It can also be one option of a <see cref="ToggleGroup"/>.</summary>
public sealed class Toggle : Clickable
{
    private bool _isOn;

    public event Action<bool>? Changed;

    /// <summary>Also raised by <see cref="SetWithoutEvent"/>, because the toggle's graphics must always show its state.</summary>
    public event Action<bool>? StateChanged;

    public bool IsOn
    {
        get => _isOn;
        set => Turn(value, isSilent: false);
    }

    public ToggleGroup? Group
    {
        get;
        set
        {
            Leave();
            field = value;
            if (IsOn)
            {
                value?.Select(this, isSilent: false);
            }
        }
    }

    public void SetWithoutEvent(bool isOn) => Turn(isOn, isSilent: true);

    public override void Click()
    {
        if (IsUsable && !(IsOn && Group is { AllowsNone: false }))
        {
            IsOn = !IsOn;
        }
    }

    protected internal override void OnDestroyed() => Leave();

    internal void Turn(bool isOn, bool isSilent)
    {
        if (_isOn == isOn)
        {
            return;
        }
        _isOn = isOn;
        if (isOn)
        {
            Group?.Select(this, isSilent);
        }
        else
        {
            Leave();
        }
        Guard.Raise(StateChanged, isOn);
        if (!isSilent)
        {
            Guard.Raise(Changed, isOn);
        }
    }

    private void Leave()
    {
        if (Group?.Selected == this)
        {
            Group.Selected = null;
        }
    }
}
