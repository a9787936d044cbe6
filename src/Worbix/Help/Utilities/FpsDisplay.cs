namespace Worbix.Help;

/// <summary>Shows on a label how many pictures a second are drawn, as the mean over each half second.</summary>
public sealed class FpsDisplay : Component
{
    public float m_updateInterval = 0.5f;

    private float _accum;
    private int _frames;
    private float _timeleft;
    private float _timeScale;

    public required Label m_textField { get; init; }

    protected override void OnStarted() => (_timeleft, _timeScale) = (m_updateInterval, Host.Current.Clock.Scale);

    protected override void OnUpdate()
    {
        var delta = Host.Current.Clock.Delta;
        if (delta <= 0)
        {
            return;
        }
        _timeleft -= delta;
        _accum += _timeScale / delta;
        _frames++;
        if (_timeleft <= 0)
        {
            m_textField.Text = (_accum / _frames).ToString("F1");
            (_accum, _frames, _timeleft) = (0, 0, m_updateInterval);
        }
    }
}
