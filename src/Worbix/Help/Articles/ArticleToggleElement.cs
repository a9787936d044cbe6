/*
 * Shows help articles as titles that unfold. A press on an ArticleToggleElement flips IsActive,
 * reports the change as an event and lets ShowBody bring the text, the rating and the icon in line
 * with it. The text and the rating are siblings below the title, made when first needed and then
 * kept, so later presses only show or hide them.
 */
namespace Worbix.Help;

/// <summary>A button that opens a category or a section.</summary>
public sealed class CategoryButtonElement() : ButtonElement(Name(), Chevron())
{
    protected override void ApplyTheme() => ApplyTheme(Theme.CategoryForegroundColor);
}

/// <summary>The title of an article. A press shows or hides the article's text.</summary>
public sealed class ArticleToggleElement : ButtonElement
{
    private TextElement? _articleBodyText;
    private RatingElement? _articleBodyRating;

    public ArticleToggleElement() : base(Name(), Chevron())
    {
    }

    /// <summary>
    /// Setting this alone changes nothing on the screen. ToggleBody and HideBody set it and then
    /// call ShowBody.
    /// </summary>
    public bool IsActive { get; set; }

    public string ArticleId { get; set; } = "";

    public string CategoryId { get; set; } = "";

    public ElementFactory Factory => field ??= new ElementFactory(TovCenter.HelpCenter.ElementSource);

    public TextElement GetArticleBodyTextElement() => _articleBodyText ??= AddBelow<TextElement>(1);

    public RatingElement GetArticleBodyRatingElement()
    {
        if (_articleBodyRating is null)
        {
            _articleBodyRating = AddBelow<RatingElement>(2);
            // The title is copied once, when the rating is made, so Text must be set before the
            // first toggle.
            _articleBodyRating.ArticleTitleText = Text;
        }
        return _articleBodyRating;
    }

    public void SetBodyText(string text) => GetArticleBodyTextElement().Text = text;

    public void ToggleBody() => ToggleBody(forceActive: false);

    public void ToggleBody(bool forceActive)
    {
        // With forceActive an open article stays open, and ToggleOn is reported again.
        IsActive = forceActive || !IsActive;
        TovCenter.TriggerEvent(new TovCenterEventArgs($"Article_{Text}", IsActive ? TovCenterEventType.ToggleOn : TovCenterEventType.ToggleOff));
        ShowBody();
    }

    public void HideBody()
    {
        IsActive = false;
        ShowBody();
    }

    public void UpdateActionIconSprite() => ActionIcon!.Shape = IsActive ? Icons.Collapse : Icons.Expand;

    protected override void OnStart()
    {
        UpdateActionIconSprite();
        OnClick += ToggleBody;
    }

    protected override void ApplyTheme() => ApplyTheme(Theme.ArticleForegroundColor);

    private void ShowBody()
    {
        // The text must come before the rating. For a title at index 4 they ask for places 5 and
        // 6, and 6 is right only once the text is at 5.
        GetArticleBodyTextElement().SetActive(IsActive);
        GetArticleBodyRatingElement().SetActive(IsActive);
        UpdateActionIconSprite();
    }

    private T AddBelow<T>(int places) where T : BaseElement =>
        Factory.AddElement<T>(Object.Parent!.Get<ViewController>()!, Object.SiblingIndex + places)!.Hidden();
}
