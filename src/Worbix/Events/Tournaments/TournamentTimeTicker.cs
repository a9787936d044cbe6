/*
 * Shows the time left in the tournament and updates it every second. StartTick begins the ticking,
 * which stops when the tournament ends or the component is disabled. Enabling it again doesn't
 * resume the ticking; that takes another StartTick.
 */
using Worbix.Client.Rooms;

namespace Worbix.Events;

public sealed class TournamentTimeTicker : BehaviourBase
{
    private readonly PlainLabel _txtTimer = Note();
    private Action? _timerEndCallback;
    private Action? _dayPassed;
    private int _day;

    public TournamentTimeTicker() => this.With(_txtTimer.Fill());

    /// <param name="callback">Called when the tournament is over.</param>
    /// <param name="dayPassed">Called when a new day of the tournament begins.</param>
    public void StartTick(Action? callback, Action? dayPassed = null)
    {
        (_timerEndCallback, _dayPassed, _day) = (callback, dayPassed, TournamentHelper.GetCurrentDay());
        // Without this, a second StartTick would leave two repeating calls running.
        CancelInvoke(Tick);
        InvokeRepeating(Tick, 0, 1);
    }

    public void Tick()
    {
        var remaining = TournamentHelper.GetRemainingTimeSpan();
        _txtTimer.Text = remaining > TimeSpan.Zero
            ? Localize("TOURNAMENT_MAIN_ENDSIN", EventUtils.GetFormattedTimeLeft(remaining))
            : Localize("TOURNAMENT_HAS_ENDED");
        if (remaining <= TimeSpan.Zero)
        {
            // Stops before the callback, so that the callback may call StartTick again without
            // having its new timer cancelled.
            CancelInvoke(Tick);
            _timerEndCallback?.Invoke();
        }
        else if (_day != TournamentHelper.GetCurrentDay())
        {
            // Stored before the callback, so each change of day is reported once and not every
            // second.
            _day = TournamentHelper.GetCurrentDay();
            _dayPassed?.Invoke();
        }
    }

    protected override void OnDisabled() => CancelInvoke(Tick);
}
