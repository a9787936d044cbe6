using System.Numerics;

namespace Worbix.Engine;

/// <summary>
/// Protects the player from presses that they didn't mean. A screen or popup that they haven't opened waits until they have stopped pressing, and then
/// ignores presses for a moment. Most buttons take a press only after a short pause without any press, and only if the player has had time to see the
/// button.
/// </summary>
public sealed class Attention
{
    /// <summary>How many seconds a player needs to notice a new screen, and to hold back a press.</summary>
    private const double TimeToNotice = 0.8;

    /// <summary>How many seconds it takes until a player who has been about to press sees that another button has come under the pointer.</summary>
    private const double TimeToSee = 1.2;

    /// <summary>How many seconds it takes until the player sees that a button is there which they have expected.</summary>
    private const double TimeToRecognise = 0.6;

    /// <summary>How many seconds it takes at most until a press has led to another screen.</summary>
    private const double TimeToLead = 0.5;

    /// <summary>Between two presses that they mean, players pause at least this many seconds. Whoever clicks wildly doesn't.</summary>
    private const double ShortestPause = 0.4;

    /// <summary>How many seconds the desktop needs, at most, to pass on the click that has brought the window to the front.</summary>
    private const double TimeToReturn = 0.2;

    /// <summary>After a pause of this many seconds, the player has stopped.</summary>
    private const double TimeToRest = 1;

    /// <summary>Two clicks at this distance, in world units, are at different places. Between quick clicks on one button, the hand moves less.</summary>
    private const float OtherPlace = 100;

    private double _actedAt;
    private double _noticedAt;

    /// <summary>When the player last pressed or released a key or the mouse button.</summary>
    private double _pressedAt = double.NegativeInfinity;

    private double _movedAt = double.NegativeInfinity;
    private bool _hasWritten;

    /// <summary>
    /// Where and when another button last came under the resting pointer. It is expected if a press has led to it. Then the player may know it already.
    /// </summary>
    private (Vector2 Place, double Time, bool IsExpected) _arrival = (default, double.NegativeInfinity, IsExpected: true);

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
    public bool IsAtRest => !Host.Current.Pointer.IsDown && Now >= Math.Max(_pressedAt, _movedAt) + TimeToRest;

    /// <summary>Whether the player has meant the latest press for what it has hit.</summary>
    internal bool IsAimed { get; private set; }

    /// <summary>Whether the player has also had time to see what it has hit, even if they have expected something there.</summary>
    internal bool IsCareful { get; private set; }

    /// <summary>How many seconds the player had pressed nothing, wherever it was, before the latest press.</summary>
    public double PauseBeforePress { get; private set; }

    private bool HasPaused => Host.Current.Clock.Before >= _pressedAt + ShortestPause;

    private static double Now => Host.Current.Clock.Now;

    /// <summary>Called when a screen or a popup appears. If the player hasn't opened it, presses are ignored for a moment.</summary>
    public void Appear()
    {
        if (!IsActing)
        {
            _noticedAt = Now + TimeToNotice;
        }
    }

    /// <summary>Called when the player comes back from another program. The click that brings the window to the front presses nothing.</summary>
    internal void Return() => _noticedAt = Math.Max(_noticedAt, Now + TimeToReturn);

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

    /// <summary>Called when the mouse button goes down, even if the game ignores the click.</summary>
    internal void Click(Vector2 place)
    {
        (IsAimed, IsCareful) = (IsAimedAt(place), IsCarefulAt(place));
        Press();
    }

    /// <summary>Called when the pointer moves. The player may be on the way to a button.</summary>
    internal void Move() => _movedAt = Now;

    /// <summary>Whether a click at this place, if it comes now, is meant for what it hits.</summary>
    internal bool IsAimedAt(Vector2 place) => HasPaused && (_arrival.IsExpected || IsSeen(place));

    /// <summary>Whether a click at this place, if it comes now, is meant even for a price or a question.</summary>
    internal bool IsCarefulAt(Vector2 place) => HasPaused && IsSeen(place);

    private bool IsSeen(Vector2 place) => !IsNear(place, _arrival.Place)
        || Host.Current.Clock.Before >= _arrival.Time + (_arrival.IsExpected ? TimeToRecognise : TimeToSee);

    /// <summary>Called when a button comes under the resting pointer, because something on the screen has moved, or when the button there becomes usable.</summary>
    internal void Arrive(Vector2 place) => _arrival = (place, Now, IsExpected: IsAskedFor || Now < _pressedAt + TimeToLead);

    /// <summary>Called when a key goes down that presses buttons.</summary>
    /// <returns>Whether the press counts.</returns>
    internal bool PressKey()
    {
        IsAimed = IsCareful = _hasWritten || HasPaused;
        Press();
        return TakePress(Now);
    }

    /// <summary>Called when the mouse button or a key goes down, when the wheel turns, or when the player presses the window's close button.</summary>
    /// <param name="isWriting">Whether the key has written into a text field. The player may end a text with a quick Enter.</param>
    internal void Press(bool isWriting = false) => (_hasWritten, PauseBeforePress, _pressedAt) = (isWriting, Host.Current.Clock.Before - _pressedAt, Now);

    /// <summary>Called when a key or the mouse button is released.</summary>
    internal void Release() => _pressedAt = Now;

    /// <summary>Called when the player acts, or when an answer arrives that they were waiting for.</summary>
    public void Act() => _actedAt = Now;

    internal static bool IsNear(Vector2 place, Vector2 other) => Vector2.Distance(place, other) < OtherPlace;
}
