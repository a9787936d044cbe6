namespace Worbix.Help;

/// <summary>Shows on a label how many pictures a second are drawn, as the mean over each half second.</summary>
public sealed class FpsDisplay : Component
{
    public float m_updateInterval = 0.5f;

    private float m_accum;
    private int m_frames;
    private float m_timeleft;
    private float m_timeScale;

    public required Label m_textField { get; init; }

    protected override void OnStarted() => (m_timeleft, m_timeScale) = (m_updateInterval, Host.Current.Clock.Scale);

    protected override void OnUpdate()
    {
        var delta = Host.Current.Clock.Delta;
        if (delta <= 0)
        {
            return;
        }
        m_timeleft -= delta;
        m_accum += m_timeScale / delta;
        m_frames++;
        if (m_timeleft <= 0)
        {
            m_textField.Text = (m_accum / m_frames).ToString("F1");
            (m_accum, m_frames, m_timeleft) = (0, 0, m_updateInterval);
        }
    }
}
