/*
 * Counts a time span down in the object's label, rewriting the text about once a second, and runs
 * a callback at the end. StartTicker runs the countdown at once on an active object; otherwise it
 * stores a request that OnEnabled replays, with the full span counted from that moment.
 */
using System.Collections;
using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>Shows in the object's label how long the player still has to wait.</summary>
public sealed class LabelTicker : BehaviourBase
{
    private Routine? _routine;

    /// <summary>The countdown that starts as soon as the label is shown.</summary>
    private Action? _tickerRequest;

    public void StartTicker(TimeSpan span, Action? onCompleted)
    {
        StopTicker();
        if (IsActiveAndEnabled)
        {
            _routine = Run(Count(span, onCompleted));
        }
        else
        {
            _tickerRequest = () => StartTicker(span, onCompleted);
        }
    }

    public void StopTicker()
    {
        _routine?.Stop();
        (_routine, _tickerRequest) = (null, null);
    }

    public void LockTicker() => StopTicker();

    protected override void OnEnabled() => _tickerRequest?.Invoke();

    protected override void OnDisabled() => _tickerRequest = null;

    private IEnumerator Count(TimeSpan span, Action? onCompleted)
    {
        var (label, start) = (Get<Label>()!, TimeMark.Now);
        // Each pass measures from the start mark, so late wake-ups don't add up. A zero or
        // negative span goes straight to the callback.
        for (var left = span; left > TimeSpan.Zero; left = span - start.Passed)
        {
            label.Text = Localize("SOLO_CELL_TIMER_FREE", EventUtils.GetFormattedTimeLeft(left));
            yield return Wait.Seconds(1);
        }
        onCompleted?.Invoke();
    }
}
