using System.Numerics;

namespace Worbix.Ui;

/// <summary>
/// Makes the scroll view on this object stop at a page. After a swipe, when the content has slowed down, the page nearest to the middle is pulled to
/// the middle. The wheel, the arrow keys and the page dots turn one page at a time.
/// </summary>
public sealed class ScrollViewSnapper : BehaviourBase, IScrolled
{
    private const float TurnTime = 0.3f;

    private ScrollView _scroll = null!;
    private SceneObject? _currentSnap;
    private SceneObject? _previousSnap;
    private bool _dragging;
    private bool _resting = true;
    private Tween? _turning;

    /// <summary>
    /// A touchpad scrolls in fractions of a step. This is their sum. When it reaches a whole step, the page turns, and the rest of the movement is ignored.
    /// </summary>
    private float _turned;

    /// <summary>Raised with the index of the page at which the content has stopped.</summary>
    public event Action<int>? onMoveToSnapFinished;

    /// <summary>The higher this number is, the faster a page is pulled to the middle after a swipe.</summary>
    public float snappingForce { get; init; } = 14;

    /// <summary>Pages further away than this aren't pulled to the middle.</summary>
    public float maxDistance { get; init; } = 2000;

    public float restingDistance { get; init; } = 1;

    public float restingVelocity { get; init; } = 30;

    /// <summary>After a swipe, the nearest page is pulled to the middle when the content moves slower than this.</summary>
    public float breakVelocity { get; init; } = 900;

    /// <summary>After a swipe, the view stops at the page that would be nearest to the middle after this many seconds at the same speed.</summary>
    public float velocitySnapMultiplier { get; init; }

    /// <summary>The highest number of pages that one swipe can turn. 0 means no limit.</summary>
    public int maxSnapAhead { get; init; }

    private Vector2 Axis => _scroll.IsHorizontal ? Vector2.UnitX : Vector2.UnitY;

    public int CurrentSnapIndex() => PlaceOf(_currentSnap);

    /// <param name="position">In the units of <see cref="ScrollView.NormalisedPosition"/>.</param>
    public void ResetScroll(Vector2 position = default)
    {
        _turning?.Kill();
        _scroll.NormalisedPosition = position;
        _previousSnap = null;
        FindClosestSnap();
    }

    public void OnBeginDrag()
    {
        _turning?.Kill();
        (_previousSnap, _dragging, _resting) = (_currentSnap, true, false);
    }

    public void OnEndDrag() => _dragging = false;

    public void TurnTo(int page)
    {
        if (_scroll.Content is not { } content || page < 0 || page >= content.Children.Count)
        {
            return;
        }
        _turning?.Kill();
        _scroll.Velocity = Vector2.Zero;
        (_currentSnap, _previousSnap, _resting) = (content.Children[page], content.Children[page], false);
        _turning = content.MoveAnchored(content.Box.Anchored + Axis * DistanceOf(_currentSnap), TurnTime).With(Motion.Both);
    }

    bool IScrolled.WantsScroll(Vector2 notches) => _scroll.Content is { Children.Count: > 0 } && _scroll.CanTurn(notches);

    void IScrolled.Scrolled(PointerEvent pointer)
    {
        var hasTurned = MathF.Abs(_turned) >= 1;
        if (hasTurned && !pointer.BeginsScroll)
        {
            return;
        }
        _turned = (hasTurned ? 0 : _turned) - (pointer.Scroll.X != 0 ? pointer.Scroll.X : pointer.Scroll.Y);
        if (MathF.Abs(_turned) < 1)
        {
            return;
        }
        var (next, count) = (CurrentSnapIndex() + MathF.Sign(_turned), _scroll.Content!.Children.Count);
        next = _scroll.IsEndless ? (next + count) % count : next;
        if (next >= 0 && next < count)
        {
            TakeFocusAlong(_scroll.Content.Children[next]);
        }
        TurnTo(next);
    }

    /// <summary>Moves the keyboard's focus to the new page, so that Enter doesn't press a button on the old page.</summary>
    private void TakeFocusAlong(SceneObject page)
    {
        if (Host.Current.Keyboard.Focus is Component focused && focused.Object.IsBelow(_scroll.Content!)
            && page.GetAllInChildren<IKeyReceiver>().FirstOrDefault(static receiver => receiver.TakesFocus) is { } next)
        {
            Host.Current.Keyboard.Focus = next;
        }
    }

    protected override void OnCreated()
    {
        _scroll = Get<ScrollView>()!;
        _scroll.FollowsWheel = false;
        _scroll.DragStarted += OnBeginDrag;
        _scroll.DragFinished += OnEndDrag;
    }

    protected override void OnStarted() => FindClosestSnap();

    protected override void OnUpdate()
    {
        if (_resting && _currentSnap is not null && MathF.Abs(DistanceOf(_currentSnap)) > restingDistance)
        {
            FollowOthers();
        }
        if (_resting || _dragging || _turning is { IsRunning: true })
        {
            return;
        }
        FindClosestSnap();
        if (_currentSnap is not null)
        {
            PullTowards(_currentSnap);
        }
    }

    /// <summary>Keeps the page in the middle when the size of the view has changed.</summary>
    protected override void OnResized()
    {
        if (_currentSnap.IsAlive())
        {
            // The running animation would move the page to its old place.
            _turning?.Kill();
            Host.Current.Layout.RunNow(Object);
            Move(DistanceOf(_currentSnap));
        }
    }

    /// <summary>If other code has moved the content, for example to show the focused button, this shows the whole page with the focus.</summary>
    private void FollowOthers()
    {
        (_resting, _previousSnap) = (false, null);
        if (Host.Current.Keyboard.Focus is Component { Object: var focused }
            && _scroll.Content!.Children.FirstOrDefault(page => page == focused || focused.IsBelow(page)) is { } page)
        {
            TurnTo(page.SiblingIndex);
        }
    }

    private void FindClosestSnap()
    {
        _currentSnap = null;
        var pages = _scroll.Content?.Children ?? [];
        var ahead = Vector2.Dot(_scroll.Velocity, Axis) * velocitySnapMultiplier;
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
            var previous = PlaceOf(_previousSnap);
            _currentSnap = pages[maxSnapAhead > 0 && _previousSnap.IsAlive()
                ? Math.Clamp(best, Math.Max(0, previous - maxSnapAhead), Math.Min(pages.Count - 1, previous + maxSnapAhead))
                : best];
        }
    }

    private void PullTowards(SceneObject page)
    {
        var seconds = Host.Current.Clock.Delta;
        var speed = _scroll.Velocity.Length();
        if (speed < breakVelocity)
        {
            _scroll.Velocity *= 1 - Math.Clamp(seconds * snappingForce, 0, 1);
            Move(DistanceOf(page) * Math.Clamp((breakVelocity - speed) / breakVelocity * seconds * snappingForce, 0, 1));
        }
        if (MathF.Abs(DistanceOf(page)) < restingDistance && speed < restingVelocity)
        {
            _scroll.Velocity = Vector2.Zero;
            Move(DistanceOf(page));
            _resting = true;
            _previousSnap = _currentSnap;
            onMoveToSnapFinished?.Invoke(CurrentSnapIndex());
        }
    }

    /// <summary>The page's present index. In an endless row, this index changes while the player scrolls.</summary>
    private static int PlaceOf(SceneObject? page) => page.IsAlive() ? page.SiblingIndex : 0;

    /// <summary>The distance that the content must move to bring the page to the middle.</summary>
    private float DistanceOf(SceneObject page) => Vector2.Dot(Box.WorldCentre - page.Box.WorldCentre, Axis);

    private void Move(float distance) => _scroll.Content!.Box.Anchored += Axis * distance;
}
