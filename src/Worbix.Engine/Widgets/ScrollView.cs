using System.Numerics;

namespace Worbix.Engine;

/// <summary>
/// Shows a part of a larger content, and moves this content. One object can have several scroll views, and scroll views can lie inside each other. A
/// drag or a turn of the wheel goes to the view that moves in its direction.
/// </summary>
public sealed class ScrollView : Component, IDragged, IScrolled, IMeasured
{
    private const float UnitsPerNotch = 120;

    /// <summary>The part of the speed that is left after gliding for a second.</summary>
    private const float Glide = 0.135f;

    /// <summary>In units per second. A slower content seems to stand still.</summary>
    private const float GlidesVisibly = 250;

    /// <summary>How quickly a content returns after it was pulled beyond its end, per second.</summary>
    private const float Spring = 12;

    private Vector2 _pointerStart;
    private Vector2 _contentStart;
    private Vector2? _seen;

    /// <summary>The object that the view scrolls: by default, the first child. If it is smaller than the view, its pivot decides its place.</summary>
    public SceneObject? Content
    {
        get => field.IsAlive() ? field : Object.Children.Count > 0 ? Object.Children[0] : null;
        set
        {
            field = value;
            if (value is { Parent: null })
            {
                value.SetParent(Object);
            }
        }
    }

    public bool IsHorizontal { get; set; }

    public bool IsVertical { get; set; } = true;

    /// <summary>In a row or column, the view is as high as its content, up to this height. NaN: the content doesn't set the view's height.</summary>
    public float MaxHeight { get; set; } = float.NaN;

    /// <summary>True if the content has no end, because whoever fills the view moves its parts along.</summary>
    public bool IsEndless { get; set; }

    /// <summary>True if the player can pull the list down even when all of it is visible, for example to refresh it.</summary>
    public bool IsPullable { get; set; }

    /// <summary>False if a turn of the wheel has another effect, such as opening the next page.</summary>
    public bool FollowsWheel { get; set; } = true;

    /// <summary>Units per second.</summary>
    public Vector2 Velocity { get; set; }

    public bool IsDragging { get; private set; }

    /// <summary>0 to 1; vertically 1 is the top.</summary>
    public Vector2 NormalisedPosition
    {
        get => Content is { } content ? ScrollRange.Of(content).Normalised : Vector2.Zero;
        set
        {
            if (Content is not { } content)
            {
                return;
            }
            Host.Current.Layout.RunNow(content);
            content.Box.Anchored += OnAxes(ScrollRange.Of(content).WayTo(value));
            Velocity = Vector2.Zero;
        }
    }

    /// <summary>Raised in each frame in which the content has moved, with the new <see cref="NormalisedPosition"/>.</summary>
    public event Action<Vector2>? Scrolled;

    public event Action? DragStarted;

    public event Action? DragFinished;

    float IMeasured.PreferredWidth => float.NaN;

    float IMeasured.PreferredHeight(float width) =>
        float.IsNaN(MaxHeight) || Content is not { } content ? float.NaN : MathF.Min(MaxHeight, content.Box.Measure(isHeight: true, width).Preferred);

    /// <summary>Scrolls just far enough to show a part of the content, and leaves the list's padding between this part and the view's edge.</summary>
    public void Reveal(SceneObject part)
    {
        if (Content is not { } content || !part.IsBelow(content))
        {
            return;
        }
        var view = content.Parent!.Box;
        var toView = Matrix3x2.Invert(view.ToWorld, out var inverse) ? part.Box.ToWorld * inverse : Matrix3x2.Identity;
        var padding = content.Get<LayoutGroup>()?.Padding ?? default;
        var below = Vector2.Transform(part.Box.Min, toView) - view.Min - Vector2.Max(new Vector2(padding.Left, padding.Bottom), Vector2.Zero);
        var above = Vector2.Transform(part.Box.Max, toView) - view.Max + Vector2.Max(new Vector2(padding.Right, padding.Top), Vector2.Zero);
        content.Box.Anchored -= OnAxes(Vector2.Min(below, Vector2.Zero) + Vector2.Max(above, Vector2.Zero));
        Velocity = Vector2.Zero;
    }

    protected internal override void OnCreated() => Object.GetOrAdd<Clip>();

    protected internal override void OnDisabled()
    {
        Velocity = Vector2.Zero;
        EndDrag();
    }

    protected internal override void OnLateUpdate()
    {
        // Before its first layout, the content has no size.
        if (Content is not { } content || float.IsNaN(content.Box.ArrangedSize.X))
        {
            return;
        }
        var pointer = Host.Current.Pointer;
        if (Velocity != Vector2.Zero && pointer.WasPressed && Box.Contains(pointer.Position))
        {
            Velocity = Vector2.Zero;
        }
        var seconds = Host.Current.Clock.Delta;
        if (IsDragging)
        {
            var speed = (content.Box.Anchored - (_seen ?? content.Box.Anchored)) / MathF.Max(seconds, 0.001f);
            // Averages the speed of the last frames, because a hand doesn't move evenly.
            Velocity = Vector2.Lerp(Velocity, speed, MathF.Min(1, seconds * 10));
        }
        else
        {
            MoveOn(content, seconds);
        }

        var position = content.Box.Anchored;
        var hasMoved = _seen is { } seen && seen != position;
        _seen = position;
        if (hasMoved)
        {
            Guard.Raise(Scrolled, NormalisedPosition);
        }
    }

    bool IDragged.WantsDrag(Vector2 way)
    {
        var isSideways = MathF.Abs(way.X) > MathF.Abs(way.Y);
        return (isSideways ? IsHorizontal : IsVertical) && (HasRoom(isSideways) || IsPullable && way.Y < 0);
    }

    bool IDragged.IsGliding => !IsDragging && IsVertical && MathF.Abs(Velocity.Y) > GlidesVisibly;

    void IDragged.DragBegan(PointerEvent pointer)
    {
        if (Content is not { } content)
        {
            return;
        }
        _pointerStart = Box.WorldToLocal(pointer.Position);
        _contentStart = content.Box.Anchored;
        IsDragging = true;
        Guard.Raise(DragStarted);
    }

    void IDragged.Dragged(PointerEvent pointer)
    {
        if (!IsDragging || Content is not { } content)
        {
            return;
        }
        content.Box.Anchored = _contentStart + OnAxes(Box.WorldToLocal(pointer.Position) - _pointerStart);
        var back = WayBack(content);
        var view = content.Parent!.Box.Size;
        content.Box.Anchored += new Vector2(Yield(back.X, view.X), Yield(back.Y, view.Y));
    }

    void IDragged.DragEnded(PointerEvent pointer) => EndDrag();

    bool IScrolled.WantsScroll(Vector2 notches) => FollowsWheel && CanTurn(notches);

    /// <summary>
    /// Whether turning the mouse wheel scrolls this view. A view that only scrolls sideways also follows a normal, vertical wheel, unless a view
    /// around it can scroll.
    /// </summary>
    public bool CanTurn(Vector2 notches) =>
        IsVertical && notches.Y != 0 && HasRoom(isSideways: false)
        || IsHorizontal && HasRoom(isSideways: true) && (notches.X != 0 || !IsVertical && Object.Parent?.GetInParents<ScrollView>()?.CanTurn(notches) != true);

    void IScrolled.Scrolled(PointerEvent pointer)
    {
        if (!FollowsWheel || Content is not { } content)
        {
            return;
        }
        var notches = IsVertical || pointer.Scroll.X != 0 ? pointer.Scroll : new Vector2(pointer.Scroll.Y, 0);
        content.Box.Anchored += OnAxes(new Vector2(notches.X, -notches.Y) * UnitsPerNotch);
        content.Box.Anchored += WayBack(content);
        Velocity = Vector2.Zero;
    }

    private void EndDrag()
    {
        if (IsDragging)
        {
            IsDragging = false;
            Guard.Raise(DragFinished);
        }
    }

    private void MoveOn(SceneObject content, float seconds)
    {
        if (Velocity != Vector2.Zero)
        {
            content.Box.Anchored += OnAxes(Velocity) * seconds;
            Velocity *= MathF.Pow(Glide, seconds);
            if (Velocity.Length() < 1)
            {
                Velocity = Vector2.Zero;
            }
        }
        var back = WayBack(content);
        if (back == Vector2.Zero)
        {
            return;
        }
        if (back.Length() > 0.5f)
        {
            var pull = 1 - MathF.Exp(-Spring * seconds);
            content.Box.Anchored += back * pull;
            Velocity *= new Vector2(back.X == 0 ? 1 : 1 - pull, back.Y == 0 ? 1 : 1 - pull);
        }
        else
        {
            content.Box.Anchored += back;
            Velocity *= new Vector2(back.X == 0 ? 1 : 0, back.Y == 0 ? 1 : 0);
        }
    }

    private Vector2 OnAxes(Vector2 way) => new(IsHorizontal ? way.X : 0, IsVertical ? way.Y : 0);

    private bool HasRoom(bool isSideways)
    {
        if (Content is not { } content)
        {
            return false;
        }
        var room = ScrollRange.Of(content).Room;
        return IsEndless || (isSideways ? room.X : room.Y) > 0.5f;
    }

    /// <summary>The distance to the nearest position at which the content can rest.</summary>
    private Vector2 WayBack(SceneObject content) => IsEndless ? Vector2.Zero : OnAxes(ScrollRange.Of(content).WayBack);

    /// <summary>The further a content is pulled beyond its end, the more slowly it follows.</summary>
    private static float Yield(float back, float view)
    {
        var beyond = MathF.Abs(back);
        return back == 0 || view <= 0 ? 0 : MathF.CopySign(beyond - view * (1 - 1 / (beyond * 0.55f / view + 1)), back);
    }
}
