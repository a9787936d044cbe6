namespace Worbix.Ui;

/// <summary>Dots that follow a row of pages while it is scrolled, and lead to each.</summary>
public sealed class PageIndicatorController : BehaviourBase
{
    private readonly PageDots _dots = new PageDots().Fill();
    private SceneObject? _content;

    public PageIndicatorController()
    {
        this.With(_dots);
        _dots.Chosen += page => _content?.Parent?.Get<ScrollViewSnapper>()?.TurnTo(page);
    }

    public int activePage => _dots.Active;

    public float Length => _dots.Length;

    /// <param name="content">All pages side by side, as a scroll view moves them.</param>
    public void Init(int pageCount, SceneObject content) => (_dots.Count, _content) = (pageCount, content);

    public void SetActivePage(int page) => _dots.Active = page;

    public int GetActivePage() => activePage;

    public float GetOffset(int index) => _dots.GetOffset(index);

    protected override void OnUpdate()
    {
        if (_content is { Parent: { } view } content && _dots.Count > 0 && content.Box.Width > 0)
        {
            var scrolled = view.Box.Min.X - content.Box.Local.X - content.Box.Min.X;
            SetActivePage(Math.Clamp((int)MathF.Round(scrolled * _dots.Count / content.Box.Width), 0, _dots.Count - 1));
        }
    }
}
