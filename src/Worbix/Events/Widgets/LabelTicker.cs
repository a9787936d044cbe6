using System.Collections;
using System.Globalization;
using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>Has the label beside it tell how long the player still has to wait.</summary>
public sealed class LabelTicker : BehaviourBase
{
    private static readonly TimeSpan Step = TimeSpan.FromSeconds(1);

    private Routine? m_Routine;

    /// <summary>A start that waits until the label is shown.</summary>
    private Action? m_TickerRequest;

    public void StartTicker(TimeSpan span, Action? onCompleted)
    {
        StopTicker();
        if (IsActiveAndEnabled)
        {
            m_Routine = Run(Count(span, onCompleted));
        }
        else
        {
            m_TickerRequest = () => StartTicker(span, onCompleted);
        }
    }

    public void StopTicker()
    {
        m_Routine?.Stop();
        (m_Routine, m_TickerRequest) = (null, null);
    }

    public void LockTicker() => StopTicker();

    protected override void OnEnabled() => m_TickerRequest?.Invoke();

    protected override void OnDisabled() => m_TickerRequest = null;

    private IEnumerator Count(TimeSpan left, Action? onCompleted)
    {
        var label = Get<Label>()!;
        for (; left > TimeSpan.Zero; left -= Step)
        {
            label.Text = string.Format(
                CultureInfo.InvariantCulture, LocalizationManager.Localize("SOLO_CELL_TIMER_FREE"), EventUtils.GetFormattedTimeLeft(left - Step));
            yield return Wait.Seconds(1);
        }
        onCompleted?.Invoke();
    }
}
