/*
 * Leads the player from categories to sections to articles, with search results as a separate way
 * to articles. Each page asks RequestManager for its data in PerformRequest and builds its
 * elements in ReceivedContent. A press on an entry pushes the next page with a model whose Id
 * selects what that page loads. A page sets CacheId to its model's Id once its content has
 * arrived, and SearchElement takes a CacheId of 0 as a failed load.
 */
namespace Worbix.Help;

/// <summary>The first page: the categories of help articles.</summary>
public sealed class HelpCenterMainViewController : ApiViewController<GetCategoriesResponse>
{
    public void ShowSections(HelpCenterViewModel model, bool setAsRootView)
    {
        var sections = Navigation.Push<HelpCenterSectionsViewController>(model);
        if (setAsRootView)
        {
            Navigation.SetRootView(sections);
        }
    }

    protected override IFuture<GetCategoriesResponse> PerformRequest() => RequestManager.Instance.GetCategories();

    protected override void ReceivedContent(GetCategoriesResponse content)
    {
        // Exactly one category: a list with a single entry would only cost a press, so its
        // sections open at once and become the root view.
        if (content.categories is [var only])
        {
            ShowSections(new HelpCenterViewModel(only, Model), setAsRootView: true);
        }
        else if (content.categories.Length == 0 && Localisation.GetCurrentLanguage() != Language.EN_US)
        {
            // No articles in this language, so the help starts again in English. The language test
            // above ends this after one round: an empty answer in English goes to the last branch
            // and shows just the title.
            Localisation.SetLanguage(Language.EN_US);
            TovCenter.HelpCenter.ShowCategories();
        }
        else
        {
            AddTitle(Model.Name);
            foreach (var category in content.categories)
            {
                AddCategory(category, model => ShowSections(model, setAsRootView: false));
            }
            CacheId = Model.Id;
        }
        // Reached in all three cases. A minimum of 0 means that no search is needed before the bar
        // stays visible.
        if (TovCenterSettings.MinSearchAttemptsToShowFooter == 0)
        {
            Navigation.FooterBar.Show(alwaysVisible: true);
        }
    }

    /// <summary>Loads the page again after a while, because there is no page to go back to.</summary>
    protected override void ReceivedError(Exception error) => Invoke(
        () =>
        {
            // By the time this runs the player may have moved to another page, closed the help or
            // received the content, and then a new request would be pointless.
            if (Navigation.CurrentView() == this && Object.IsActiveInTree && !IsContentCached())
            {
                RequestContent();
            }
        },
        PreloaderElement.ErrorTime);
}

public sealed class HelpCenterSectionsViewController : ApiViewController<GetSectionsResponse>
{
    public void ShowArticles(HelpCenterViewModel model) => Navigation.Push<HelpCenterArticlesViewController>(model);

    protected override IFuture<GetSectionsResponse> PerformRequest() => RequestManager.Instance.GetSections(Model.Id);

    protected override void ReceivedContent(GetSectionsResponse content)
    {
        AddTitle(Model.Name);
        foreach (var section in content.sections)
        {
            AddCategory(section, ShowArticles);
        }
        CacheId = Model.Id;
    }
}

public sealed class HelpCenterArticlesViewController : ApiViewController<GetArticlesResponse>
{
    public override void Hide()
    {
        CloseArticles();
        base.Hide();
    }

    protected override IFuture<GetArticlesResponse> PerformRequest() => RequestManager.Instance.GetArticles(Model.Id);

    protected override void ReceivedContent(GetArticlesResponse content)
    {
        AddTitle(Model.Name);
        foreach (var article in content.articles)
        {
            var toggle = AddArticle(article);
            if (content.articles.Length == 1)
            {
                // A lone article is opened at once, which also reports ToggleOn as a press would.
                toggle.ToggleBody(forceActive: true);
            }
        }
        CacheId = Model.Id;
    }
}

public sealed class HelpCenterSearchArticlesViewController : ApiViewController<SearchArticlesResponse>
{
    public override void Hide()
    {
        CloseArticles();
        // After enough searches the bar is pinned for the pages that follow. Otherwise Hide
        // removes it, unless an earlier call has pinned it.
        if (SearchElement.HasEnoughSearchAttempts())
        {
            Navigation.FooterBar.Show(alwaysVisible: true);
        }
        else
        {
            Navigation.FooterBar.Hide();
        }
        base.Hide();
    }

    /// <summary>
    /// The cast means that this page must be pushed with a HelpCenterSearchResultViewModel, as
    /// SearchElement does.
    /// </summary>
    protected override IFuture<SearchArticlesResponse> PerformRequest() =>
        RequestManager.Instance.SearchArticles(((HelpCenterSearchResultViewModel)Model).Query);

    protected override void ReceivedContent(SearchArticlesResponse content)
    {
        CacheId = Model.Id;
        AddTitle(content.results.Length == 0 ? Localisation.GetString("search_no_results_title") : Model.Name);
        foreach (var article in content.results)
        {
            AddArticle(article);
        }
        var alwaysVisible = SearchElement.HasEnoughSearchAttempts();
        // Few results suggest that the player hasn't found the answer. With a maximum of 2, the
        // bar appears for 0, 1 or 2 results, and for 3 only after enough searches.
        if (alwaysVisible || content.results.Length <= TovCenterSettings.MaxSearchResultsToShowFooter)
        {
            Navigation.FooterBar.Show(alwaysVisible);
        }
    }

    protected override void ReceivedError(Exception error)
    {
        base.ReceivedError(error);
        // A failed search shows the bar too, but unpinned, so leaving the page can hide it again.
        Navigation.FooterBar.Show();
    }
}
