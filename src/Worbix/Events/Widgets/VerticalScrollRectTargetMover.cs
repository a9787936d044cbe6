using System.Numerics;

namespace Worbix.Events;

/// <summary>Brings a row of the list beside it to the list's middle, unless the player takes hold of the list.</summary>
public sealed class VerticalScrollRectTargetMover : BehaviourBase, IScrolled
{
    private ScrollView _scrollRect = null!;
    private Tween? _tween;

    /// <summary>What the list shows until the player moves it himself.</summary>
    private SceneObject? _target;

    /// <summary>In seconds.</summary>
    public float m_ScrollSpeed { get; init; } = 0.6f;

    public float m_Delay { get; init; } = 0.2f;

    /// <summary>The player has moved the list himself since.</summary>
    public bool IsTaken { get; private set; }

    public void AnimateToTarget(SceneObject target)
    {
        KillAnimation();
        (_target, IsTaken) = (target, false);
        Host.Current.Layout.RunNow(Object);
        var (content, view) = (_scrollRect.Content!, _scrollRect.Content!.Parent!.Box);
        // The list's ends never leave the edges; of a short list, the upper one counts.
        var distance = MathF.Min(view.WorldCentre.Y - target.Box.WorldCentre.Y, Bottom(view) - Bottom(content.Box));
        distance = MathF.Max(distance, Top(view) - Top(content.Box));
        _tween = content.MoveAnchored(content.Box.Anchored + new Vector2(0, distance), m_ScrollSpeed).After(m_Delay).With(Motion.Both);
    }

    public void KillAnimation()
    {
        _tween?.Kill();
        _target = null;
    }

    /// <summary>The list itself knows whether there is more to see.</summary>
    bool IScrolled.WantsScroll(Vector2 notches) => false;

    void IScrolled.Scrolled(PointerEvent pointer) => Take();

    protected override void OnCreated()
    {
        _scrollRect = Get<ScrollView>()!;
        _scrollRect.DragStarted += Take;
    }

    protected override void OnResized() => Invoke(Follow, 0);

    private void Follow()
    {
        if (_target.IsAlive())
        {
            AnimateToTarget(_target);
        }
    }

    private void Take()
    {
        KillAnimation();
        IsTaken = true;
    }

    private static float Top(Box box) => Vector2.Transform(box.Max, box.ToWorld).Y;

    private static float Bottom(Box box) => Vector2.Transform(box.Min, box.ToWorld).Y;
}
