using System.Numerics;

namespace Worbix.Ui;

/// <summary>When an animation plays by itself.</summary>
public enum AnimateOn
{
    /// <summary>Once.</summary>
    AtStart,

    /// <summary>Whenever its object appears.</summary>
    AtEnable,
}

/// <summary>Lets several things come in one after another.</summary>
public sealed class UIAnimator : BehaviourBase
{
    private Sequence? m_sequence;

    public required UIAnimatorElement[] m_elements { get; init; }

    public bool m_autoStart { get; init; } = true;

    public AnimateOn m_startOn { get; init; }

    public float m_delayToStart { get; init; } = 0.4f;

    public float m_delayBetweenElements { get; init; } = 0.1f;

    /// <summary>False: each waits until the one before has arrived.</summary>
    public bool m_overlapAnimations { get; init; } = true;

    public void Play() => (m_sequence ??= CreateSequence()).Play();

    protected override void OnEnabled() => PlayOn(AnimateOn.AtEnable);

    protected override void OnStarted() => PlayOn(AnimateOn.AtStart);

    private void PlayOn(AnimateOn moment)
    {
        if (m_autoStart && m_startOn == moment)
        {
            Play();
        }
    }

    private Sequence CreateSequence()
    {
        var sequence = new Sequence(this);
        var time = m_delayToStart;
        foreach (var element in m_elements)
        {
            element.AddTo(sequence, time);
            time += m_delayBetweenElements + (m_overlapAnimations ? 0 : element.m_duration);
        }
        return sequence;
    }
}

/// <summary>How one thing comes in: from where, from which size, and faded or not.</summary>
public sealed class UIAnimatorElement : BehaviourBase
{
    public Vector2 m_moveFromDistance { get; init; }

    public int m_scaleFromPercent { get; init; } = 100;

    public bool m_fades { get; init; }

    public float m_duration { get; init; } = 0.3f;

    public Ease m_ease { get; init; } = Eases.OutQuad;

    /// <summary>Puts the object where it comes from, and its way back into the sequence.</summary>
    internal void AddTo(Sequence sequence, float time)
    {
        var (place, scale) = (Box.Anchored, Box.Scale);
        if (m_moveFromDistance != default)
        {
            Box.Anchored -= m_moveFromDistance;
            sequence.Insert(time, Object.MoveAnchored(place, m_duration).With(m_ease));
        }
        if (m_scaleFromPercent != 100)
        {
            Box.Scale *= m_scaleFromPercent / 100f;
            sequence.Insert(time, Object.ScaleTo(scale.X, m_duration).With(m_ease));
        }
        if (m_fades)
        {
            Object.GetOrAdd<Group>().Alpha = 0;
            sequence.Insert(time, Object.FadeTo(1, m_duration).With(m_ease));
        }
    }
}
