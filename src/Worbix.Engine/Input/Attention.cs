using System.Numerics;

namespace Worbix.Engine;

/// <summary>
/// Protects the player from presses that they didn't mean. A screen or popup that they haven't opened waits until they have stopped pressing, and then
/// ignores presses for a moment. A button does the same after it has come under the resting pointer. Most buttons also ignore a press at the place of the
/// last press, unless the player has paused for a moment or has pressed another key.
/// </summary>
public sealed class Attention
{
    /// <summary>How many seconds a player needs to notice a new screen, and to hold back a press.</summary>
    public const double TimeToNotice = 0.7;

    /// <summary>If the player presses nothing for this many seconds, they have stopped pressing. A double click is faster.</summary>
    private const double TimeToRest = 1;

    /// <summary>Two presses at this distance, in world units, are at different places. Between hasty clicks on one button, the hand moves less.</summary>
    private const float OtherPlace = 50;

    /// <summary>How many seconds a player needs to see a change and to decide what to press. A double click is faster.</summary>
    public const double ReactionTime = 0.5;

    private double _actedAt;
    private double _pressedAt = double.NegativeInfinity;
    private Vector2 _place;
    private bool _hasSelected;
    private double _appearedAt = double.NegativeInfinity;
    private double _noticedAt;
    private (Vector2 Place, double Time) _arrival = (default, double.NegativeInfinity);

    /// <summary>
    /// Whether the player has acted in this frame, or has received an answer that they were waiting for. If so, the player expects the screens that
    /// appear in this frame.
    /// </summary>
    private bool IsActing => _actedAt == Host.Current.Clock.Now;

    /// <summary>The number of buttons that wait for the answer to the player's press.</summary>
    internal int AnswersAwaited { get; set; }

    /// <summary>Whether a screen or popup that is opened now belongs to what the player has just done. If so, it opens at once.</summary>
    public bool IsAskedFor => IsActing || AnswersAwaited > 0;

    /// <summary>Whether the player has had time to notice all that is on the screen.</summary>
    public bool IsComplete => Host.Current.Clock.Now >= _noticedAt;

    /// <summary>Whether the player has stopped clicking and typing. Until then, no popup opens by itself: a press could hit its buttons.</summary>
    public bool IsAtRest => !Host.Current.Pointer.IsDown && Host.Current.Clock.Now >= _pressedAt + TimeToRest;

    /// <summary>Whether the player has paused or has selected a button since the last press.</summary>
    private bool HasDecided => _hasSelected || Host.Current.Clock.Now >= _pressedAt + ReactionTime;

    /// <summary>
    /// Whether the latest press was meant for what it has hit. It is compared with the press before, even if that one was ignored. So a player who clicks
    /// on and on in one place never hits a button that needs aim.
    /// </summary>
    internal bool IsAimed { get; private set; }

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

    /// <summary>Called when the mouse button goes down, or a key that presses buttons, even if the game ignores the press.</summary>
    internal void Press(bool isKey)
    {
        var place = Host.Current.Pointer.Position;
        IsAimed = isKey ? HasDecided : IsAimedAt(place);
        (_place, _hasSelected, _pressedAt) = (place, false, Host.Current.Clock.Now);
    }

    /// <summary>Whether a click at this place, if it comes now, is meant for what it hits.</summary>
    internal bool IsAimedAt(Vector2 place) =>
        (HasDecided || Vector2.Distance(place, _place) >= OtherPlace)
        && (Host.Current.Clock.Now >= _arrival.Time + ReactionTime || Vector2.Distance(place, _arrival.Place) >= OtherPlace);

    /// <summary>Called when a button has come under the resting pointer, because something on the screen has moved, opened or closed.</summary>
    internal void Arrive() => _arrival = (Host.Current.Pointer.Position, Host.Current.Clock.Now);

    /// <summary>Called when a key or the mouse button is released.</summary>
    internal void Release() => _pressedAt = Host.Current.Clock.Now;

    /// <summary>
    /// Called when a key goes down that presses no button. With such keys, the player selects a button or writes. Right after a screen or popup has
    /// appeared, the player can't have seen yet what they select.
    /// </summary>
    internal void Select()
    {
        var now = Host.Current.Clock.Now;
        (_hasSelected, _pressedAt) = (now >= _appearedAt + ReactionTime, now);
    }

    /// <summary>Called when the player acts, or when an answer arrives that they were waiting for.</summary>
    public void Act() => _actedAt = Host.Current.Clock.Now;
}
