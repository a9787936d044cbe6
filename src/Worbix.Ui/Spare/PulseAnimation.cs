namespace Worbix.Ui;

/// <summary>A ring or disc that grows and fades a few times, to attract the player's attention.</summary>
public sealed class PulseAnimation : BehaviourBase
{
    private const float Duration = 1.5f;
    private const float Growth = 1.5f;

    private Sequence? _pulseSequence;

    public bool m_autoStart { get; init; } = true;

    public AnimateOn m_startOn { get; init; }

    /// <summary>The pause between two pulses, in seconds.</summary>
    public float m_pulseInterval { get; init; } = 3;

    public int m_loops { get; init; } = 3;

    public void Play()
    {
        StopAndReset();
        Object.GetOrAdd<Group>().Alpha = 1;
        _pulseSequence = new Sequence(this)
            .Append(Object.FadeTo(0, Duration))
            .Join(Object.SizeTo(Box.Size * Growth, Duration).With(Eases.OutExpo))
            .Pause(m_pulseInterval)
            .Loop(m_loops)
            .Play();
    }

    public void StopAndReset()
    {
        _pulseSequence?.Rewind();
        Object.GetOrAdd<Group>().Alpha = 0;
    }

    protected override void OnCreated() => Object.GetOrAdd<Group>().BlocksPointer = false;

    protected override void OnEnabled()
    {
        StopAndReset();
        PlayOn(AnimateOn.AtEnable);
    }

    protected override void OnStarted() => PlayOn(AnimateOn.AtStart);

    private void PlayOn(AnimateOn moment)
    {
        if (m_autoStart && m_startOn == moment)
        {
            Play();
        }
    }
}
