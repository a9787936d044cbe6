/*
 * Plays a limited series of pulses as a coroutine: each round shows the object at its normal size,
 * then two tweens enlarge it and fade it out. Play first clears an earlier run, so calling it
 * again restarts the series. OnEnabled hides the object in any case, and it starts the series only
 * if m_autoStart is set and m_startOn is AtEnable.
 */
using System.Collections;
using System.Numerics;

namespace Worbix.Ui;

/// <summary>A ring or disc that grows and fades a few times, to attract the player's attention.</summary>
public sealed class PulseAnimation : BehaviourBase
{
    private const float Duration = 1.5f;
    private const float Growth = 1.5f;

    public bool m_autoStart { get; init; } = true;

    public AnimateOn m_startOn { get; init; }

    /// <summary>The pause between two pulses, in seconds.</summary>
    public float m_pulseInterval { get; init; } = 3;

    public int m_loops { get; init; } = 3;

    public void Play()
    {
        StopAndReset();
        Run(Pulse());
    }

    public void StopAndReset()
    {
        StopRoutines();
        Object.KillTweens();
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

    private IEnumerator Pulse()
    {
        for (var i = 0; i < m_loops; i++)
        {
            (Object.GetOrAdd<Group>().Alpha, Box.Scale) = (1, Vector2.One);
            Object.FadeTo(0, Duration);
            Object.ScaleTo(Growth, Duration).With(Eases.OutExpo);
            // With the default values, a pulse starts every 1.5 + 3 = 4.5 seconds.
            yield return Wait.Seconds(Duration + m_pulseInterval);
        }
    }
}
