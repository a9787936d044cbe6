/*
 * Shows the screens of the help and privacy centre with content from shipped files. The entries
 * all end up in Show, some through Tracking or Data, which first prepare a certain container or
 * view. The help entries push private page controllers whose requests are answered at once from
 * JSON.
 */
using Newtonsoft.Json.Linq;
using Worbix.Help;

namespace Worbix.Gallery;

/// <summary>The help and privacy centre. Since the gallery has no server, it shows the articles from the server's files.</summary>
internal static class CentreGallery
{
    [Gallery("Centre, help")]
    public static Component Help() => Show(static () => TovCenter.HelpCenter, ShowCategories);

    [Gallery("Centre, help article")]
    public static Component Articles() => Show(static () => TovCenter.HelpCenter, static help =>
    {
        // The category page is pushed first, so the article page lies on top of it.
        ShowCategories(help);
        // The title comes from the first section of the first category. ArticlePage takes its
        // articles from the same place, so change both together.
        help.Navigation.Push<ArticlePage>(new HelpCenterViewModel(2, $"{Shipped()[0]["sections"]![0]!["name"]}", null));
    });

    [Gallery("Centre, advertising")]
    public static Component Advertising() => Tracking<TrackingPopupContainer>();

    [Gallery("Centre, advertising, platform's question")]
    public static Component PlatformQuestion() => Tracking<TrackingPlateContainer>();

    [Gallery("Centre, data")]
    public static Component Data() => Show(static () => TovCenter.DataManagement, static _ => { });

    [Gallery("Centre, data copy")]
    public static Component DataCopy() => Data<RequestDataView>(static _ => { });

    [Gallery("Centre, data removal")]
    public static Component DataRemoval() => Data<RemoveDataView>(static view => view.ShowPending());

    [Gallery("Centre, data removal question")]
    public static Component DataRemovalQuestion() => Data<RemoveDataView>(static view => view.Ask("juniper@example.com"));

    [Gallery("Centre, terms")]
    public static Component Terms() => Show(static () => TovCenter.TermsOfService, static _ => { });

    [Gallery("Centre, licences")]
    public static Component Licences() => Show(static () => TovCenter.Licenses, static _ => { });

    /// <summary>
    /// The screen is passed as a function so that the static property is read only after the
    /// TovCenter has been added to the scene. The action runs last, on a screen that has been
    /// opened.
    /// </summary>
    private static Component Show<T>(Func<T> screen, Action<T> act) where T : AbstractViewWrapper
    {
        var game = new Backdrop().Fill();
        game.Invoke(() =>
        {
            Host.Current.Scenes.Active.Add(new TovCenter());
            screen().Open(WorbixTovCenter.GameLanguage);
            act(screen());
        }, 0);
        return game;
    }

    /// <summary>
    /// The consent configuration from the shipped settings is remembered before UpdateUi runs. The
    /// container is then looked up by its type, even if inactive, and switched on.
    /// </summary>
    private static Component Tracking<T>() where T : Component => Show(static () => TovCenter.Tracking, static screen =>
    {
        var settings = JObject.Parse(Assets.Text("Server/settings.json")!);
        TovCenter.Instance!.PrivacyManager.Remember(settings["properties"]!["Tracking"]![IdfaOptInConfig.Key]!.ToObject<IdfaOptInConfig>()!);
        screen.UpdateUi();
        screen.GetInChildren<T>(includeInactive: true)!.SetActive(true);
    });

    private static Component Data<T>(Action<T> act) where T : AbstractDataManagementView => Show(static () => TovCenter.DataManagement, screen =>
    {
        var view = screen.GetInChildren<T>(includeInactive: true)!;
        view.Open();
        act(view);
    });

    private static void ShowCategories(HelpCenterWrapper help) =>
        help.Navigation.Push<CategoryPage>(new HelpCenterViewModel(1, Localisation.GetString("help_topics"), null));

    /// <summary>
    /// Parses the file of the current culture anew at each call, so a caller can't change the data
    /// of another.
    /// </summary>
    private static JArray Shipped() => JArray.Parse(Assets.Text($"Server/Help/{Localisation.GetCurrentCultureName()}")!);

    /// <summary>
    /// Makes a future that already has its value, so PerformRequest can answer without waiting.
    /// </summary>
    private static Future<T> Ended<T>(T value)
    {
        var future = new Future<T>();
        future.Assign(value);
        return future;
    }

    private sealed class CategoryPage : ApiViewController<CategoryModel[]>
    {
        protected override IFuture<CategoryModel[]> PerformRequest() => Ended(Shipped().ToObject<CategoryModel[]>()!);

        protected override void ReceivedContent(CategoryModel[] content)
        {
            AddTitle(Model.Name);
            // Pressing a category does nothing here.
            Array.ForEach(content, category => AddCategory(category, static _ => { }));
        }
    }

    private sealed class ArticlePage : ApiViewController<ArticleModel[]>
    {
        protected override IFuture<ArticleModel[]> PerformRequest() => Ended(Shipped()[0]["sections"]![0]!["articles"]!.ToObject<ArticleModel[]>()!);

        protected override void ReceivedContent(ArticleModel[] content)
        {
            AddTitle(Model.Name);
            // The bodies are converted in place before AddArticle receives them.
            Array.ForEach(content, static article => article.body = article.body.ConvertHtmlTags());
            // Opens the second article, so the section must have at least two or the index throws.
            Array.ConvertAll(content, AddArticle)[1].ToggleBody();
        }
    }
}
