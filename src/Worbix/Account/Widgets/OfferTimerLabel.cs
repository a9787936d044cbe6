using System.Collections;
using SkiaSharp;
using Worbix.Client.Rooms;

namespace Worbix.Account;

/// <summary>Counts down until an offer ends. If the label is hidden then, <see cref="OnTimerEnd"/> is raised when the label is shown again.</summary>
public sealed class OfferTimerLabel : BehaviourBase
{
    private readonly Tag _infoLabel = Tag("", Tone.Dark, Icons.Clock);
    private TimeMark _start;
    private TimeSpan _length;
    private Routine? _ticker;
    private bool _isPlaying;

    public OfferTimerLabel()
    {
        _infoLabel.Side = SKTextAlign.Center;
        this.With(_infoLabel.Fill());
    }

    /// <summary>Raised when the time is over, or <see cref="TriggerEndTimer"/> was called.</summary>
    public event Action? OnTimerEnd;

    /// <summary>If the offer can be bought only once, the label says "Only once" when the time is over. Otherwise, it disappears.</summary>
    public bool _isOneTimePayment { get; init; } = true;

    /// <summary>If true, the label shows only the time, without words, because there is little room.</summary>
    public bool IsNarrow { get; init; }

    internal SKTextAlign Side
    {
        set => _infoLabel.Side = value;
    }

    private TimeSpan TimeLeft => _length > _start.Passed ? _length - _start.Passed : TimeSpan.Zero;

    public void Show(TimeSpan endsIn)
    {
        (_start, _length) = (TimeMark.Now, endsIn);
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
        _ticker?.Stop();
        _ticker = null;
    }

    public void Hide()
    {
        Stop();
        SetActive(false);
    }

    public void TriggerEndTimer()
    {
        Stop();
        _infoLabel.Text = Localize("ONE_TIME_ONLY");
        SetActive(_isOneTimePayment);
        OnTimerEnd?.Invoke();
    }

    public void SetBackgroundColor(SKColor colour) => _infoLabel.Tone = _infoLabel.Tone with { Face = colour };

    public void SetTextColor(SKColor colour) => _infoLabel.Tone = _infoLabel.Tone with { Label = colour };

    protected override void OnEnabled() => Start();

    /// <summary>Disabling an object ends its routines, so the next start needs a new routine.</summary>
    protected override void OnDisabled() => _ticker = null;

    private void Start()
    {
        if (_isPlaying && _ticker is null && IsActiveAndEnabled)
        {
            _ticker = Run(Count());
        }
    }

    private void Write()
    {
        var time = EventUtils.GetFormattedTimeLeft(TimeLeft);
        _infoLabel.Text = IsNarrow ? time : Localize("TOURNAMENT_MAIN_ENDSIN", time);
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
