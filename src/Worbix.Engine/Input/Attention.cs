namespace Worbix.Engine;

/// <summary>
/// Protects the player from pressing a button that has just appeared by itself. The player may have been about to press something else, and could buy
/// or refuse something by mistake. So a screen or popup that the player hasn't opened waits until the player has stopped pressing. It then ignores
/// presses for a moment.
/// </summary>
public sealed class Attention
{
    /// <summary>How many seconds a player needs to notice a new screen, and to hold back a press.</summary>
    public const double TimeToNotice = 0.6;

    /// <summary>If the player presses nothing for this many seconds, they have stopped pressing. A double click is faster.</summary>
    private const double TimeToRest = 1;

    private double _actedAt;
    private double _pressedAt = double.NegativeInfinity;
    private double _pause;
    private double _appearedAt;
    private double _noticedAt;

    /// <summary>
    /// Whether the player has acted in this frame, or has received an answer that they were waiting for. If so, the player expects the screens that
    /// appear in this frame.
    /// </summary>
    private bool IsActing => _actedAt == Host.Current.Clock.Now;

    /// <summary>The number of buttons that wait for the answer to the player's press.</summary>
    internal int AnswersAwaited { get; set; }

    /// <summary>Whether a screen or popup that is opened now belongs to what the player has just done. If so, it opens at once.</summary>
    public bool IsAskedFor => IsActing || AnswersAwaited > 0;

    /// <summary>Whether a screen or popup has only just appeared, so that the player can't have read it yet.</summary>
    internal bool IsFresh => Host.Current.Clock.Now < _appearedAt + TimeToNotice;

    /// <summary>Whether the player has had time to notice all that is on the screen.</summary>
    public bool IsComplete => Host.Current.Clock.Now >= _noticedAt;

    /// <summary>Whether the player has stopped clicking and typing. Until then, no popup opens by itself: a press could hit its buttons.</summary>
    public bool IsAtRest => !Host.Current.Pointer.IsDown && Host.Current.Clock.Now >= _pressedAt + TimeToRest;

    /// <summary>Whether the player had time to read something between their last two presses. False while they click on and on.</summary>
    public bool HasPaused => _pause >= TimeToNotice;

    /// <summary>Called when a screen or a popup appears. If the player hasn't opened it, presses are ignored for a moment.</summary>
    public void Appear()
    {
        _appearedAt = Host.Current.Clock.Now;
        if (!IsActing)
        {
            _noticedAt = _appearedAt + TimeToNotice;
        }
    }

    /// <summary>Wraps an action that may run later. If the player has started the action, the screens that it opens appear at once.</summary>
    public Action Keep(Action action) => !IsActing ? action : () =>
    {
        Act();
        action();
    };

    /// <param name="began">When the key or button went down. A press that began before a screen appeared isn't meant for that screen.</param>
    /// <returns>Whether the press counts.</returns>
    internal bool TakePress(double began)
    {
        var isMeant = began >= _noticedAt;
        if (isMeant)
        {
            Act();
        }
        return isMeant;
    }

    /// <summary>Called for each press and release of a key or of the mouse button, even if the game ignores the press.</summary>
    internal void Press(bool isRelease)
    {
        if (!isRelease)
        {
            _pause = Host.Current.Clock.Now - _pressedAt;
        }
        _pressedAt = Host.Current.Clock.Now;
    }

    /// <summary>Called when the player acts, or when an answer arrives that they were waiting for.</summary>
    public void Act() => _actedAt = Host.Current.Clock.Now;
}
