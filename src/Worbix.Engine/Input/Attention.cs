namespace Worbix.Engine;

/// <summary>
/// Tells what the player has asked for, and gives them time for everything else: a screen or popup that they haven't opened waits until their hands
/// rest, and then ignores presses for a moment.
/// </summary>
public sealed class Attention
{
    /// <summary>How many seconds a player needs to notice what has just appeared, and to hold back a press.</summary>
    internal const double TimeToNotice = 0.6;

    /// <summary>After this many seconds without a press or a movement, the player's hands rest.</summary>
    private const double TimeToRest = 1;

    private double _actedAt;
    private double _noticedAt;
    private double _touchedAt = double.NegativeInfinity;

    /// <summary>
    /// Whether the player has acted in this frame, or has received an answer that they were waiting for. If so, the player expects the screens that
    /// appear in this frame.
    /// </summary>
    private bool IsActing => _actedAt == Now;

    /// <summary>The number of buttons that wait for the answer to the player's press.</summary>
    internal int AnswersAwaited { get; set; }

    /// <summary>Whether a screen or popup that is opened now belongs to what the player has just done. If so, it opens at once.</summary>
    public bool IsAskedFor => IsActing || AnswersAwaited > 0;

    /// <summary>Whether the player has had time to notice all that is on the screen.</summary>
    public bool IsComplete => Now >= _noticedAt;

    /// <summary>
    /// Whether the player has stopped clicking, typing and moving the pointer. Until then, no popup opens by itself: the next press could hit its buttons.
    /// </summary>
    public bool IsAtRest => !Host.Current.Pointer.IsDown && Now >= _touchedAt + TimeToRest;

    private static double Now => Host.Current.Clock.Now;

    /// <summary>Called when a screen or a popup appears. If the player hasn't opened it, presses are ignored for a moment.</summary>
    public void Appear()
    {
        if (!IsActing)
        {
            _noticedAt = Now + TimeToNotice;
        }
    }

    /// <summary>Wraps an action that may run later. If the player has started the action, the screens that it opens appear at once.</summary>
    public Action Keep(Action action) => !IsActing ? action : () =>
    {
        Act();
        action();
    };

    /// <param name="began">When the mouse button or the key went down. A press that began before a screen appeared isn't meant for that screen.</param>
    /// <returns>Whether the press counts.</returns>
    internal bool TakePress(double began)
    {
        if (began < _noticedAt)
        {
            return false;
        }
        Act();
        return true;
    }

    /// <summary>Called when the player presses or releases something, moves the pointer or turns the wheel.</summary>
    internal void Touch() => _touchedAt = Now;

    /// <summary>Called when the player acts, or when an answer arrives that they were waiting for.</summary>
    public void Act() => _actedAt = Now;
}
