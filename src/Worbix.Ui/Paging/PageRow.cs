using System.Numerics;
using static Worbix.Engine.Ui;

namespace Worbix.Ui;

/// <summary>A row of pages for swiping. Each page is as wide as the row. The screen places the dots that show the current page.</summary>
public sealed class PageRow : BehaviourBase
{
    private readonly ScrollView _scroll = Scroll(Row(0)).Fill();
    private readonly ScrollViewSnapper _snapper;

    public PageRow()
    {
        _scroll.Object.Add<ResponsivePagingResolutionScaler>();
        _snapper = _scroll.Object.Add(new ScrollViewSnapper { maxSnapAhead = 1 });
        _snapper.onMoveToSnapFinished += page => Reached?.Invoke(page);
        this.With(_scroll, new SideFade().Fill());
    }

    /// <summary>Raised with the index of the page that is now in view.</summary>
    public event Action<int>? Reached;

    public PageIndicatorController Dots { get; } = new();

    /// <summary>The index of the page in view.</summary>
    public int Current => _snapper.CurrentSnapIndex();

    public void Show(ReadOnlySpan<Component?> pages)
    {
        Clear();
        _scroll.Content!.Get<Stack>()!.With(pages);
        Dots.Init(pages.Length > 1 ? pages.Length : 0, _scroll.Content);
        _scroll.Get<ResponsivePagingResolutionScaler>()!.DetermineSizes();
        _snapper.ResetScroll();
    }

    public void TurnTo(int page) => _snapper.TurnTo(page);

    public void TurnToLast() => _snapper.ResetScroll(Vector2.UnitX);

    /// <summary>Shows a page at once, without an animation.</summary>
    public void JumpTo(int page) => _snapper.ResetScroll(Vector2.UnitX * page / Math.Max(1, _scroll.Content!.Children.Count - 1));

    public void Clear()
    {
        _scroll.Content!.DestroyChildren();
        Dots.Init(0, _scroll.Content);
    }
}
