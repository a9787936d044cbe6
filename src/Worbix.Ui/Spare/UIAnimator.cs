using System.Numerics;

namespace Worbix.Ui;

/// <summary>The moment at which an animation starts automatically.</summary>
public enum AnimateOn
{
    /// <summary>The animation starts only when the object appears for the first time.</summary>
    AtStart,

    /// <summary>The animation starts each time that the object appears.</summary>
    AtEnable,
}

/// <summary>Lets several objects appear one after another.</summary>
public sealed class UIAnimator : BehaviourBase
{
    public required UIAnimatorElement[] m_elements { get; init; }

    public bool m_autoStart { get; init; } = true;

    public AnimateOn m_startOn { get; init; }

    public float m_delayToStart { get; init; } = 0.4f;

    public float m_delayBetweenElements { get; init; } = 0.1f;

    /// <summary>If false, the animation of each object starts when the animation of the object before it has ended.</summary>
    public bool m_overlapAnimations { get; init; } = true;

    public void Play() => CreateSequence();

    /// <summary>Starts the animations of all objects, each with its own delay.</summary>
    public void CreateSequence()
    {
        var time = m_delayToStart;
        foreach (var element in m_elements)
        {
            element.CreateSequence().After(time);
            time += m_delayBetweenElements + (m_overlapAnimations ? 0 : element.m_duration);
        }
    }

    protected override void OnEnabled() => PlayOn(AnimateOn.AtEnable);

    protected override void OnStarted() => PlayOn(AnimateOn.AtStart);

    private void PlayOn(AnimateOn moment)
    {
        if (m_autoStart && m_startOn == moment)
        {
            Play();
        }
    }
}

/// <summary>The animation of one object: the place and size from which it starts, and whether the object fades in.</summary>
public sealed class UIAnimatorElement : BehaviourBase
{
    private (Vector2 Place, Vector2 Scale)? _usual;

    public Vector2 m_moveFromDistance { get; init; }

    public int m_scaleFromPercent { get; init; } = 100;

    public bool m_fades { get; init; }

    public float m_duration { get; init; } = 0.3f;

    public Ease m_ease { get; init; } = Eases.OutQuad;

    public Tween? AnimationSequence { get; private set; }

    /// <summary>Moves the object from the place where the animation starts to its usual place.</summary>
    public Tween CreateSequence()
    {
        ResetAnimations();
        return AnimationSequence = Tweens.Value(this, static () => 0, Show, 1, m_duration).With(m_ease);
    }

    public void ResetAnimations()
    {
        AnimationSequence?.Kill();
        CacheOriginals();
        Show(0);
    }

    /// <summary>Stores the object's usual place and size, where the animation ends. Only the first call has an effect.</summary>
    public void CacheOriginals() => _usual ??= (Box.Anchored, Box.Scale);

    private void Show(float way)
    {
        var (place, scale) = _usual!.Value;
        (Box.Anchored, Box.Scale) = (place - m_moveFromDistance * (1 - way), scale * float.Lerp(m_scaleFromPercent / 100f, 1, way));
        if (m_fades)
        {
            Object.GetOrAdd<Group>().Alpha = way;
        }
    }
}
