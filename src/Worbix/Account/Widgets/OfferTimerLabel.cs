using System.Collections;
using SkiaSharp;
using Worbix.Events;
using Worbix.Look;
using static Worbix.Foundation.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Account;

/// <summary>Counts down how long an offer is still on.</summary>
public sealed class OfferTimerLabel : BehaviourBase
{
    private static readonly TimeSpan Second = TimeSpan.FromSeconds(1);

    private readonly Tag m_InfoLabel = Tag("", Tone.Dark, Icons.Clock);
    private TimeSpan m_EndTimeSpan;
    private Routine? m_Ticker;
    private bool m_Enqueued;

    public OfferTimerLabel()
    {
        m_InfoLabel.Side = SKTextAlign.Center;
        this.With(m_InfoLabel.Fill());
    }

    public event Action? OnTimerEnd;

    /// <summary>Says so when the time is over; else the label goes.</summary>
    public bool _isOneTimePayment { get; init; } = true;

    internal SKTextAlign Side
    {
        set => m_InfoLabel.Side = value;
    }

    public void Show(TimeSpan endsIn)
    {
        m_EndTimeSpan = endsIn;
        Write();
        Play();
    }

    public void Play()
    {
        if (!IsActiveAndEnabled)
        {
            m_Enqueued = true;
            this.SetActive(true);
        }
        else
        {
            m_Ticker ??= Run(Count());
        }
    }

    public void Stop()
    {
        m_Ticker?.Stop();
        m_Ticker = null;
    }

    public void Hide()
    {
        Stop();
        this.SetActive(false);
    }

    public void TriggerEndTimer()
    {
        Stop();
        End();
    }

    public void SetBackgroundColor(SKColor colour) => m_InfoLabel.Tone = m_InfoLabel.Tone with { Face = colour };

    public void SetTextColor(SKColor colour) => m_InfoLabel.Tone = m_InfoLabel.Tone with { Label = colour };

    protected override void OnEnabled()
    {
        if (m_Enqueued)
        {
            m_Enqueued = false;
            m_Ticker ??= Run(Count());
        }
    }

    /// <summary>Its steps end with it.</summary>
    protected override void OnDisabled() => m_Ticker = null;

    private void Write() => m_InfoLabel.Text = string.Format(Localize("TOURNAMENT_MAIN_ENDSIN"), EventUtils.GetFormattedTimeLeft(m_EndTimeSpan));

    private IEnumerator Count()
    {
        for (; m_EndTimeSpan >= TimeSpan.Zero; m_EndTimeSpan -= Second)
        {
            Write();
            yield return Wait.Seconds(1);
        }
        m_Ticker = null;
        End();
    }

    private void End()
    {
        m_EndTimeSpan = TimeSpan.Zero;
        m_InfoLabel.Text = Localize("ONE_TIME_ONLY");
        this.SetActive(_isOneTimePayment);
        OnTimerEnd?.Invoke();
    }
}
