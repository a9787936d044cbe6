using System.Numerics;

namespace Worbix.Ui;

/// <summary>Turns the scroll view beside it into a pager: a tap goes to the next page, a swipe or a slow drag to the nearest.</summary>
public sealed class PagingScrollView : BehaviourBase, IPointerClick
{
    private const float SnapDuration = 0.25f;

    /// <summary>Units per second above which a drag is a swipe, however short.</summary>
    private const float SwipeVelocity = 200;

    private ScrollView scrollRect = null!;
    private int currentPage;
    private Vector2 startMouse;
    private double startTime;

    /// <summary>The page that is on its way into view.</summary>
    public event Action<int>? PageChanged;

    public int Pages => scrollRect.Content is { } content
        ? (int)MathF.Round(scrollRect.IsHorizontal ? content.Box.Width / Box.Width : content.Box.Height / Box.Height)
        : 0;

    protected override void OnCreated()
    {
        scrollRect = Get<ScrollView>()!;
        (scrollRect.HasInertia, scrollRect.Movement) = (false, ScrollMovement.Clamped);
        scrollRect.DragStarted += BeginDrag;
        scrollRect.DragFinished += EndDrag;
        if (scrollRect.IsHorizontal && scrollRect.IsVertical)
        {
            Log.Warning($"The pager '{Object.Name}' can turn pages in one direction only.");
        }
    }

    protected override void OnDisabled() => PageChanged = null;

    void IPointerClick.PointerClick(PointerEvent pointer) => NextPage();

    public void NextPage() => GoToPage(currentPage + 1, animated: true);

    public void GoToPage(int page, bool animated)
    {
        if (Clamp(page) != currentPage)
        {
            Turn(page, animated);
        }
    }

    private void BeginDrag()
    {
        scrollRect.Content!.KillTweens();
        (startMouse, startTime) = (Host.Current.Pointer.Position, Host.Current.Clock.Now);
    }

    private void EndDrag()
    {
        var travel = Host.Current.Pointer.Position - startMouse;
        var way = scrollRect.IsHorizontal ? -travel.X : travel.Y;
        var isSwipe = travel.Length() > SwipeVelocity * (Host.Current.Clock.Now - startTime);
        var content = scrollRect.Content!.Box.Anchored;
        Turn(isSwipe ? currentPage + MathF.Sign(way) : (int)MathF.Round(scrollRect.IsHorizontal ? -content.X / Box.Width : content.Y / Box.Height), animated: true);
    }

    /// <summary>Also tells of a page that stays.</summary>
    private void Turn(int page, bool animated)
    {
        currentPage = Clamp(page);
        var content = scrollRect.Content!;
        content.KillTweens();
        content.MoveAnchored(scrollRect.IsHorizontal ? new Vector2(-currentPage * Box.Width, 0) : new Vector2(0, currentPage * Box.Height), animated ? SnapDuration : 0)
            .With(Eases.InOutCubic);
        PageChanged?.Invoke(currentPage);
    }

    private int Clamp(int page) => Math.Clamp(page, 0, Math.Max(0, Pages - 1));
}
