namespace Worbix.Ui;

/// <summary>Dots that show which page is in view. A press on a dot leads to its page.</summary>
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

    /// <param name="content">The object that holds all pages side by side, and that the scroll view moves.</param>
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
