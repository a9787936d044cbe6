using System.Collections;
using Worbix.Events;
using Worbix.Look;
using static Worbix.Foundation.LocalizationManager;

namespace Worbix.Ui;

/// <summary>Counts down to the end of an offer.</summary>
public sealed class OfferTimerLabel : BehaviourBase
{
    private readonly Tag m_InfoLabel = Kit.Tag(icon: Icons.Time).Fill();
    private double _end;
    private Routine? m_Ticker;
    private bool _isPlaying;

    public OfferTimerLabel() => this.Sized(height: 46).With(m_InfoLabel);

    /// <summary>The time is up, or was ended by hand.</summary>
    public event Action? OnTimerEnd;

    /// <summary>The offer can be taken once: that is what stands here after the end, in place of nothing.</summary>
    public bool IsOneTimePayment { get; init; } = true;

    private TimeSpan TimeLeft => TimeSpan.FromSeconds(Math.Max(0, _end - Host.Current.Clock.Now));

    public Tone Tone { get => m_InfoLabel.Tone; set => m_InfoLabel.Tone = value; }

    public void Show(TimeSpan endsIn)
    {
        _end = Host.Current.Clock.Now + endsIn.TotalSeconds;
        ShowTimeLeft();
        Play();
    }

    /// <summary>Goes on counting. What ends while the label is out of sight is told when it is seen again.</summary>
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
        _end = 0;
        m_InfoLabel.Text = Localize("ONE_TIME_ONLY");
        OnTimerEnd?.Invoke();
    }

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

    private IEnumerator Count()
    {
        while (TimeLeft > TimeSpan.Zero)
        {
            ShowTimeLeft();
            yield return Wait.Seconds(1);
        }
        TriggerEndTimer();
        SetActive(IsOneTimePayment);
    }

    private void ShowTimeLeft() => m_InfoLabel.Text = string.Format(Localize("TOURNAMENT_MAIN_ENDSIN"), EventUtils.GetFormattedTimeLeft(TimeLeft));
}

/// <summary>Praises something for sale.</summary>
public sealed class Ribbon : BehaviourBase
{
    private readonly Tag ribbonLabel = Kit.Tag().Fill();

    public Ribbon() => this.Sized(height: 46).With(ribbonLabel);

    /// <param name="tag">The key of its text.</param>
    public void Show(string tag, bool isSpecialOffer)
    {
        (ribbonLabel.Text, ribbonLabel.Tone) = (Localize(tag), isSpecialOffer ? Tone.Gold : Tone.Accent);
        SetActive(true);
    }

    public void Hide() => SetActive(false);
}
