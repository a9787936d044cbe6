using System.Numerics;

namespace Worbix.Events;

/// <summary>Scrolls the object's list until a given row is in the middle. It stops when the player scrolls.</summary>
public sealed class VerticalScrollRectTargetMover : BehaviourBase, IScrolled
{
    private ScrollView _scrollRect = null!;
    private Tween? _tween;

    /// <summary>The row that stays in the middle until the player scrolls.</summary>
    private SceneObject? _target;

    /// <summary>How many seconds the movement takes.</summary>
    public float m_ScrollSpeed { get; init; } = 0.6f;

    public float m_Delay { get; init; } = 0.2f;

    /// <summary>Whether the player has scrolled since the last movement to a row.</summary>
    public bool IsMovedByPlayer { get; private set; }

    public void AnimateToTarget(SceneObject target)
    {
        KillAnimation();
        (_target, IsMovedByPlayer) = (target, false);
        Host.Current.Layout.RunNow(Object);
        var (content, view) = (_scrollRect.Content!, _scrollRect.Content!.Parent!.Box);
        // The list never moves past its ends. A list shorter than the view stays at the top.
        var distance = MathF.Min(view.WorldCentre.Y - target.Box.WorldCentre.Y, Bottom(view) - Bottom(content.Box));
        distance = MathF.Max(distance, Top(view) - Top(content.Box));
        _tween = content.MoveAnchored(content.Box.Anchored + new Vector2(0, distance), m_ScrollSpeed).After(m_Delay).With(Motion.Both);
    }

    public void KillAnimation()
    {
        _tween?.Kill();
        _target = null;
    }

    /// <summary>The list itself scrolls, so this is false. <see cref="IScrolled.Scrolled"/> is still called when the player scrolls.</summary>
    bool IScrolled.WantsScroll(Vector2 notches) => false;

    void IScrolled.Scrolled(PointerEvent pointer) => LeaveToPlayer();

    protected override void OnCreated()
    {
        _scrollRect = Get<ScrollView>()!;
        _scrollRect.DragStarted += LeaveToPlayer;
    }

    protected override void OnResized() => Invoke(Follow, 0);

    private void Follow()
    {
        if (_target.IsAlive())
        {
            AnimateToTarget(_target);
        }
    }

    private void LeaveToPlayer()
    {
        KillAnimation();
        IsMovedByPlayer = true;
    }

    private static float Top(Box box) => Vector2.Transform(box.Max, box.ToWorld).Y;

    private static float Bottom(Box box) => Vector2.Transform(box.Min, box.ToWorld).Y;
}
