namespace Worbix.Engine;

/// <summary>Makes its object pressable. The graphics on the same object show the button's <see cref="State"/>.</summary>
public sealed class Button : Clickable, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    private bool _isHovered;
    private bool _isPressed;

    public event Action? Clicked;

    public event Action<ButtonState>? StateChanged;

    public ButtonState State { get; private set; }

    public TakenClicks Takes { get; set; }

    /// <summary>
    /// True while the work that a click has started is running. The button then looks busy and takes no other click. Normally, <see cref="WaitFor"/>
    /// sets this.
    /// </summary>
    public bool IsWaiting
    {
        get;
        set
        {
            field = value;
            RefreshUse();
            // RefreshUse doesn't redraw a button that stays disabled, so its look is updated here.
            UpdateState(_isHovered, _isPressed);
        }
    }

    private protected override bool IsReady => base.IsReady && !IsWaiting;

    /// <summary>Waits for the work that a click has started. The button looks busy until the work has succeeded or failed.</summary>
    public async Task<T> WaitFor<T>(Task<T> work)
    {
        await WaitFor((Task)work);
        return await work;
    }

    /// <inheritdoc cref="WaitFor{T}"/>
    public async Task WaitFor(Task work)
    {
        var attention = Host.Current.Attention;
        IsWaiting = true;
        attention.AnswersAwaited++;
        try
        {
            await work;
        }
        finally
        {
            IsWaiting = false;
            attention.AnswersAwaited--;
            attention.Act();
        }
    }

    public override void Click()
    {
        var attention = Host.Current.Attention;
        if (IsUsable && Takes switch { TakenClicks.Aimed => attention.IsAimed, TakenClicks.Careful => attention.IsCareful, _ => true })
        {
            Guard.Raise(Clicked);
        }
    }

    void IPointerDown.PointerDown(PointerEvent pointer) => UpdateState(_isHovered, isPressed: true);

    void IPointerUp.PointerUp(PointerEvent pointer) => UpdateState(_isHovered, isPressed: false);

    void IPointerEnter.PointerEnter(PointerEvent pointer) => UpdateState(isHovered: true, _isPressed);

    void IPointerExit.PointerExit(PointerEvent pointer) => UpdateState(isHovered: false, _isPressed);

    protected override void OnUseChanged()
    {
        if (_isHovered && IsUsable)
        {
            Host.Current.Attention.Arrive(Host.Current.Pointer.Position);
        }
        UpdateState(_isHovered, _isPressed);
    }

    protected internal override void OnDisabled() => UpdateState(isHovered: false, isPressed: false);

    private void UpdateState(bool isHovered, bool isPressed)
    {
        (_isHovered, _isPressed) = (isHovered, isPressed);
        var state = IsWaiting ? ButtonState.Waiting
            : !IsUsable ? ButtonState.Disabled
            : !isHovered ? ButtonState.Idle
            : isPressed ? ButtonState.Pressed
            : ButtonState.Hovered;
        if (State != state)
        {
            State = state;
            Guard.Raise(StateChanged, state);
        }
    }
}

/// <summary>Which clicks a button takes from a player who clicks fast.</summary>
public enum TakenClicks
{
    /// <summary>Only clicks after a short pause, because a player who clicks fast may not have seen the button. <see cref="Attention"/> tells more.</summary>
    Aimed,

    /// <summary>For prices, questions, and what else one press too many must not hit. The player first gets time to see that the button is under the pointer.</summary>
    Careful,

    /// <summary>For buttons that only lead on, such as "Continue": players press them quickly. A double click counts as one click.</summary>
    Quick,

    /// <summary>For buttons that players press repeatedly, such as arrows.</summary>
    Every,
}

public enum ButtonState
{
    Idle,
    Hovered,
    Pressed,
    Disabled,
    Waiting,
}
