namespace Worbix.Spare;

/// <summary>Shows how much ink there is, as a number and as a filled bar.</summary>
public sealed class InkCounter : BehaviourBase
{
    public InkCounter() => this.With(m_inkText.AlongTop(84), m_inkProgressSlider.AlongBottom(24, 24));

    public PlainLabel m_inkText { get; } = Score("0");

    public ProgressBar m_inkProgressSlider { get; } = Progress();
}
