using System.Numerics;

namespace Worbix.Ui;

/// <summary>
/// Brings the scroll view beside it to rest on a page: once the player has let go and the content has slowed down, the page
/// nearest to the middle pulls it there.
/// </summary>
public sealed class ScrollViewSnapper : BehaviourBase
{
    private ScrollView m_scroll = null!;
    private SceneObject? currentSnap;
    private int currentSnapIndex;
    private int previousSnapIndex;
    private bool dragging;
    private bool resting = true;

    /// <summary>The content has come to rest on the page of this index.</summary>
    public event Action<int>? onMoveToSnapFinished;

    /// <summary>The strength of the pull, per second.</summary>
    public float snappingForce { get; init; } = 14;

    /// <summary>Pages further away than this don't pull.</summary>
    public float maxDistance { get; init; } = 2000;

    public float restingDistance { get; init; } = 1;

    public float restingVelocity { get; init; } = 30;

    /// <summary>The pull begins when the content moves slower than this.</summary>
    public float breakVelocity { get; init; } = 900;

    /// <summary>How many seconds ahead, at the speed of the moment, the nearest page is looked for.</summary>
    public float velocitySnapMultiplier { get; init; }

    /// <summary>How many pages one swipe can pass at most; 0: any number.</summary>
    public int maxSnapAhead { get; init; }

    private Vector2 Axis => m_scroll.IsHorizontal ? Vector2.UnitX : Vector2.UnitY;

    public int CurrentSnapIndex() => currentSnapIndex;

    public void ResetScroll()
    {
        m_scroll.NormalisedPosition = Vector2.Zero;
        previousSnapIndex = 0;
        FindClosestSnap();
    }

    public void OnBeginDrag() => (previousSnapIndex, dragging, resting) = (currentSnapIndex, true, false);

    public void OnEndDrag() => dragging = false;

    protected override void OnCreated()
    {
        m_scroll = Get<ScrollView>()!;
        m_scroll.DragStarted += OnBeginDrag;
        m_scroll.DragFinished += OnEndDrag;
    }

    protected override void OnStarted() => FindClosestSnap();

    protected override void OnUpdate()
    {
        // The wheel moves the content without a drag.
        resting &= currentSnap is null || MathF.Abs(DistanceOf(currentSnap)) <= restingDistance;
        if (resting || dragging)
        {
            return;
        }
        FindClosestSnap();
        if (currentSnap is not null)
        {
            PullTowards(currentSnap);
        }
    }

    /// <summary>The view was turned or resized: the page stays in its middle.</summary>
    protected override void OnResized()
    {
        if (currentSnap.IsAlive())
        {
            Host.Current.Layout.RunNow(Object);
            Move(DistanceOf(currentSnap));
        }
    }

    private void FindClosestSnap()
    {
        currentSnap = null;
        var pages = m_scroll.Content?.Children ?? [];
        var ahead = Vector2.Dot(m_scroll.Velocity, Axis) * velocitySnapMultiplier;
        var (best, distance) = (-1, maxDistance);
        for (var i = 0; i < pages.Count; i++)
        {
            if (MathF.Abs(DistanceOf(pages[i]) - ahead) is var found && found < distance)
            {
                (best, distance) = (i, found);
            }
        }
        if (best >= 0)
        {
            currentSnapIndex = maxSnapAhead > 0
                ? Math.Clamp(best, Math.Max(0, previousSnapIndex - maxSnapAhead), Math.Min(pages.Count - 1, previousSnapIndex + maxSnapAhead))
                : best;
            currentSnap = pages[currentSnapIndex];
        }
    }

    private void PullTowards(SceneObject page)
    {
        var seconds = Host.Current.Clock.Delta;
        var speed = m_scroll.Velocity.Length();
        if (speed < breakVelocity)
        {
            m_scroll.Velocity *= 1 - Math.Clamp(seconds * snappingForce, 0, 1);
            Move(DistanceOf(page) * Math.Clamp((breakVelocity - speed) / breakVelocity * seconds * snappingForce, 0, 1));
        }
        if (MathF.Abs(DistanceOf(page)) < restingDistance && speed < restingVelocity)
        {
            m_scroll.Velocity = Vector2.Zero;
            Move(DistanceOf(page));
            resting = true;
            previousSnapIndex = currentSnapIndex;
            onMoveToSnapFinished?.Invoke(currentSnapIndex);
        }
    }

    /// <summary>How far the content has to move to have the page in the middle.</summary>
    private float DistanceOf(SceneObject page) => Vector2.Dot(Box.WorldCentre - page.Box.WorldCentre, Axis);

    private void Move(float distance) => m_scroll.Content!.Box.Anchored += Axis * distance;
}
