using Worbix.Client.Rooms;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Events;

/// <summary>Tells how long the tournament still goes on.</summary>
public sealed class TournamentTimeTicker : BehaviourBase
{
    private readonly PlainLabel m_txtTimer = Note();
    private Action? m_timerEndCallback;

    public TournamentTimeTicker() => this.With(m_txtTimer.Fill());

    public void StartTick(Action? callback)
    {
        m_timerEndCallback = callback;
        CancelInvoke(Tick);
        InvokeRepeating(Tick, 0, 1);
    }

    public void Tick()
    {
        var remaining = TournamentHelper.GetRemainingTimeSpan();
        m_txtTimer.Text = remaining > TimeSpan.Zero
            ? string.Format(Localize("TOURNAMENT_MAIN_ENDSIN"), EventUtils.GetFormattedTimeLeft(remaining))
            : Localize("TOURNAMENT_HAS_ENDED");
        // By then the server knows as well.
        if (remaining <= TimeSpan.FromSeconds(-1))
        {
            CancelInvoke(Tick);
            m_timerEndCallback?.Invoke();
        }
    }

    protected override void OnDisabled() => CancelInvoke(Tick);
}
