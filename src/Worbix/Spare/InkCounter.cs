namespace Worbix.Spare;

/// <summary>Shows how much ink there is, as a number and as a filled bar.</summary>
public sealed class InkCounter : BehaviourBase
{
    public InkCounter()
    {
        m_inkProgressSlider.IsInteractable = false;
        this.With(m_inkText.AlongTop(84), m_inkProgressSlider.AlongBottom(72));
    }

    public PlainLabel m_inkText { get; } = Score("0");

    public Slider m_inkProgressSlider { get; } = Slider();
}
