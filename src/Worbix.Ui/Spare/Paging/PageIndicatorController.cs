namespace Worbix.Ui.Spare;

/// <summary>A row of dots, one for each page. The dot of the page in view is highlighted: <c>pager.PageChanged += dots.SetActivePage</c>.</summary>
public sealed class PageIndicatorController : BehaviourBase
{
    private readonly PageDots _dots = new PageDots { Count = 5 }.Fill();

    public PageIndicatorController() => this.With(_dots);

    public void Init(int pageCount) => _dots.Count = pageCount;

    /// <param name="activePage">The index of the page. A negative number highlights no dot.</param>
    public void SetActivePage(int activePage) => _dots.Active = activePage;

    public float GetOffset(int index) => _dots.GetOffset(index);

    protected override void OnEnabled() => SetActivePage(0);
}
