using System.Collections;
using SkiaSharp;
using Worbix.Client.Rooms;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Account;

/// <summary>Counts down how long an offer is still on. What ends out of sight is told when the label is seen again.</summary>
public sealed class OfferTimerLabel : BehaviourBase
{
    private readonly Tag m_InfoLabel = Tag("", Tone.Dark, Icons.Clock);
    private double _end;
    private Routine? m_Ticker;
    private bool _isPlaying;

    public OfferTimerLabel()
    {
        m_InfoLabel.Side = SKTextAlign.Center;
        this.With(m_InfoLabel.Fill());
    }

    /// <summary>The time is up, or was ended by hand.</summary>
    public event Action? OnTimerEnd;

    /// <summary>Says so when the time is over; else the label goes.</summary>
    public bool _isOneTimePayment { get; init; } = true;

    /// <summary>Leaves the words out where there is no room for them: the clock tells enough.</summary>
    public bool IsNarrow { get; init; }

    internal SKTextAlign Side
    {
        set => m_InfoLabel.Side = value;
    }

    private TimeSpan TimeLeft => TimeSpan.FromSeconds(Math.Max(0, _end - Host.Current.Clock.Now));

    public void Show(TimeSpan endsIn)
    {
        _end = Host.Current.Clock.Now + endsIn.TotalSeconds;
        Write();
        Play();
    }

    public void Play()
    {
        _isPlaying = true;
        SetActive(true);
        Start();
    }

    public void Stop()
    {
        _isPlaying = false;
        m_Ticker?.Stop();
        m_Ticker = null;
    }

    public void Hide()
    {
        Stop();
        SetActive(false);
    }

    public void TriggerEndTimer()
    {
        Stop();
        m_InfoLabel.Text = Localize("ONE_TIME_ONLY");
        SetActive(_isOneTimePayment);
        OnTimerEnd?.Invoke();
    }

    public void SetBackgroundColor(SKColor colour) => m_InfoLabel.Tone = m_InfoLabel.Tone with { Face = colour };

    public void SetTextColor(SKColor colour) => m_InfoLabel.Tone = m_InfoLabel.Tone with { Label = colour };

    protected override void OnEnabled() => Start();

    /// <summary>A routine ends with its object's activity.</summary>
    protected override void OnDisabled() => m_Ticker = null;

    private void Start()
    {
        if (_isPlaying && m_Ticker is null && IsActiveAndEnabled)
        {
            m_Ticker = Run(Count());
        }
    }

    private void Write()
    {
        var time = EventUtils.GetFormattedTimeLeft(TimeLeft);
        m_InfoLabel.Text = IsNarrow ? time : string.Format(Localize("TOURNAMENT_MAIN_ENDSIN"), time);
    }

    private IEnumerator Count()
    {
        while (TimeLeft > TimeSpan.Zero)
        {
            Write();
            yield return Wait.Seconds(1);
        }
        TriggerEndTimer();
    }
}
