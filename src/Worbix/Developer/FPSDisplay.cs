namespace Worbix.Developer;

/// <summary>Shows on this object's label how many frames the game draws per second.</summary>
public sealed class FPSDisplay : BehaviourBase
{
    private Label? _text;
    private float _accum;
    private int _frames;
    private float _timeleft;

    /// <summary>Seconds between two readings.</summary>
    public float updateInterval { get; init; } = 0.5f;

    protected override void OnStarted()
    {
        _text = Get<Label>();
        _timeleft = updateInterval;
        IsEnabled = _text is not null;
    }

    protected override void OnUpdate()
    {
        var seconds = Host.Current.Clock.Delta;
        _timeleft -= seconds;
        _accum += 1 / seconds;
        _frames++;
        if (_timeleft <= 0)
        {
            _text?.Text = $"{_accum / _frames:F2} FPS";
            (_timeleft, _accum, _frames) = (updateInterval, 0, 0);
        }
    }
}
