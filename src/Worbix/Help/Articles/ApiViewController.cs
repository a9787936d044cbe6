namespace Worbix.Help;

/// <summary>The content of a page. It is loaded again only when the page is opened for another subject, such as another category.</summary>
public interface ICacheableContent<T>
{
    /// <summary>The id of the subject whose content is loaded. 0 if no content is loaded.</summary>
    long CacheId { get; set; }

    void RequestContent();

    void OnContentReceived(IFuture<T> response);

    void OnContentError(IFuture<T> response);

    bool IsContentCached();
}

/// <summary>A page that loads its content from the help centre. If the content for its subject is already loaded, the page shows it again.</summary>
public abstract class ApiViewController<T> : ViewController, ICacheableContent<T>
{
    /// <summary>The last request. Answers to earlier requests are ignored, because the page may have another subject by now.</summary>
    private IFuture<T>? _request;

    public virtual long CacheId { get; set; }

    protected static NavigationController Navigation => TovCenter.HelpCenter.Navigation;

    private bool IsCurrent => Navigation.CurrentView() == this;

    public override void Show()
    {
        if (!IsContentCached())
        {
            RequestContent();
        }
        base.Show();
    }

    public virtual bool IsContentCached() => CacheId == Model.Id;

    public virtual void RequestContent()
    {
        Navigation.ShowPreloader(Model.Name ?? "");
        Collection.Clear();
        CacheId = 0;
        _request = PerformRequest();
        _request.OnSuccess(OnContentReceived).OnError(OnContentError);
    }

    /// <summary>Hides the busy sign before the content is shown, because the content may at once open another page that needs the sign.</summary>
    public virtual void OnContentReceived(IFuture<T> response)
    {
        if (response != _request)
        {
            return;
        }
        if (IsCurrent)
        {
            Navigation.HidePreloader();
        }
        ReceivedContent(response.Value);
    }

    /// <summary>Leaves the page before the error message is shown, because leaving a page hides such messages.</summary>
    public virtual void OnContentError(IFuture<T> response)
    {
        if (response == _request && IsCurrent)
        {
            ReceivedError(response.Error);
            Navigation.ShowPreloader(PreloaderState.Error);
        }
    }

    protected abstract IFuture<T> PerformRequest();

    protected abstract void ReceivedContent(T content);

    protected virtual void ReceivedError(Exception error) => Navigation.Pop();

    // ---- filling the page

    private protected TElement Add<TElement>() where TElement : BaseElement
    {
        var element = Factory.AddElement<TElement>(this)!;
        Collection.Add(element);
        return element;
    }

    private protected void AddTitle(string? text) => Add<TitleElement>().Text = text ?? "";

    private protected void AddCategory(CategoryModel category, Action<HelpCenterViewModel> clicked)
    {
        var button = Add<CategoryButtonElement>();
        button.Text = category.name;
        button.OnClick += () => clicked(new HelpCenterViewModel(category, Model));
    }

    private protected ArticleToggleElement AddArticle(ArticleModel article)
    {
        var toggle = Add<ArticleToggleElement>();
        (toggle.CategoryId, toggle.ArticleId, toggle.Text) = (article.section_id.ToString(), article.id.ToString(), article.title);
        toggle.SetBodyText(article.body.Trim());
        Collection.Add(toggle.GetArticleBodyTextElement()).Add(toggle.GetArticleBodyRatingElement());
        return toggle;
    }

    private protected void CloseArticles()
    {
        foreach (var toggle in Collection.List.OfType<ArticleToggleElement>())
        {
            toggle.HideBody();
        }
    }
}
