using System.Numerics;

namespace Worbix.Ui;

/// <summary>Turns this object's scroll view into a pager: a tap goes to the next page, a swipe or a slow drag to the nearest.</summary>
public sealed class PagingScrollView : BehaviourBase, IPointerClick
{
    private const float SnapDuration = 0.25f;

    /// <summary>In units per second. A faster drag is a swipe, even if it is short.</summary>
    private const float SwipeVelocity = 200;

    private ScrollView _scrollRect = null!;
    private int _currentPage;
    private Vector2 _startMouse;
    private double _startTime;

    /// <summary>Raised with the index of the new page, when the page starts to move.</summary>
    public event Action<int>? PageChanged;

    public int Pages => _scrollRect.Content is { } content
        ? (int)MathF.Round(_scrollRect.IsHorizontal ? content.Box.Width / Box.Width : content.Box.Height / Box.Height)
        : 0;

    protected override void OnCreated()
    {
        _scrollRect = Get<ScrollView>()!;
        _scrollRect.DragStarted += BeginDrag;
        _scrollRect.DragFinished += EndDrag;
        if (_scrollRect.IsHorizontal && _scrollRect.IsVertical)
        {
            Log.Warning($"The pager '{Object.Name}' can turn pages in one direction only.");
        }
    }

    protected override void OnDisabled() => PageChanged = null;

    void IPointerClick.PointerClick(PointerEvent pointer) => NextPage();

    public void NextPage() => GoToPage(_currentPage + 1, animated: true);

    public void GoToPage(int page, bool animated)
    {
        if (Clamp(page) != _currentPage)
        {
            Turn(page, animated);
        }
    }

    private void BeginDrag()
    {
        _scrollRect.Content!.KillTweens();
        (_startMouse, _startTime) = (Host.Current.Pointer.Position, Host.Current.Clock.Now);
    }

    private void EndDrag()
    {
        var travel = Host.Current.Pointer.Position - _startMouse;
        var way = _scrollRect.IsHorizontal ? -travel.X : travel.Y;
        var isSwipe = travel.Length() > SwipeVelocity * (Host.Current.Clock.Now - _startTime);
        var content = _scrollRect.Content!.Box.Anchored;
        _scrollRect.Velocity = Vector2.Zero;
        Turn(isSwipe ? _currentPage + MathF.Sign(way) : (int)MathF.Round(_scrollRect.IsHorizontal ? -content.X / Box.Width : content.Y / Box.Height), animated: true);
    }

    /// <summary>Moves to the page, and raises <see cref="PageChanged"/> even if it is the current page.</summary>
    private void Turn(int page, bool animated)
    {
        _currentPage = Clamp(page);
        var content = _scrollRect.Content!;
        content.KillTweens();
        content.MoveAnchored(_scrollRect.IsHorizontal ? new Vector2(-_currentPage * Box.Width, 0) : new Vector2(0, _currentPage * Box.Height), animated ? SnapDuration : 0)
            .With(Eases.InOutCubic);
        PageChanged?.Invoke(_currentPage);
    }

    private int Clamp(int page) => Math.Clamp(page, 0, Math.Max(0, Pages - 1));
}
