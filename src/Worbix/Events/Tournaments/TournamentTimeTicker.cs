using Worbix.Client.Rooms;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Events;

/// <summary>Tells how long the tournament still goes on.</summary>
public sealed class TournamentTimeTicker : BehaviourBase
{
    private readonly PlainLabel _txtTimer = Note();
    private Action? _timerEndCallback;

    public TournamentTimeTicker() => this.With(_txtTimer.Fill());

    public void StartTick(Action? callback)
    {
        _timerEndCallback = callback;
        CancelInvoke(Tick);
        InvokeRepeating(Tick, 0, 1);
    }

    public void Tick()
    {
        var remaining = TournamentHelper.GetRemainingTimeSpan();
        _txtTimer.Text = remaining > TimeSpan.Zero
            ? string.Format(Localize("TOURNAMENT_MAIN_ENDSIN"), EventUtils.GetFormattedTimeLeft(remaining))
            : Localize("TOURNAMENT_HAS_ENDED");
        // By then the server knows as well.
        if (remaining <= TimeSpan.FromSeconds(-1))
        {
            CancelInvoke(Tick);
            _timerEndCallback?.Invoke();
        }
    }

    protected override void OnDisabled() => CancelInvoke(Tick);
}
