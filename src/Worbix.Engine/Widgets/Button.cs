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

    internal double AppearedAt { get; private set; }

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
        if (IsUsable)
        {
            Guard.Raise(Clicked);
        }
    }

    void IPointerDown.PointerDown(PointerEvent pointer) => UpdateState(_isHovered, isPressed: true);

    void IPointerUp.PointerUp(PointerEvent pointer) => UpdateState(_isHovered, isPressed: false);

    void IPointerEnter.PointerEnter(PointerEvent pointer) => UpdateState(isHovered: true, _isPressed);

    void IPointerExit.PointerExit(PointerEvent pointer) => UpdateState(isHovered: false, _isPressed);

    protected override void OnUseChanged() => UpdateState(_isHovered, _isPressed);

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        AppearedAt = Host.Current.Clock.Now;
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
    /// <summary>Every click, but a double click counts once.</summary>
    Single,

    /// <summary>
    /// For prices, and for the answers to a question. If such a button appears where the player has just clicked, it takes no click until they have had
    /// time to notice it.
    /// </summary>
    Careful,

    /// <summary>For buttons that players press repeatedly, such as arrows. Both clicks of a double click count.</summary>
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
