/*
 * Shows the help pages with articles read from the server's files instead of from the network.
 * Each sample opens the help centre and pushes its own small page classes. Their PerformRequest
 * returns a future that has already ended, so the usual page code runs without RequestManager.
 */
using Newtonsoft.Json.Linq;

namespace Worbix.Help;

/// <summary>Pages of the help browser for the gallery. Since the gallery has no server, they show the articles from the server's files.</summary>
internal static class HelpSamples
{
    public static Component Categories() => CentreSamples.Show(static () => TovCenter.HelpCenter, ShowCategories);

    public static Component Articles() => CentreSamples.Show(static () => TovCenter.HelpCenter, static help =>
    {
        ShowCategories(help);
        // The title is the name of the first section of the first category, the same section whose
        // articles ArticlePage loads.
        help.Navigation.Push<ArticlePage>(new HelpCenterViewModel(2, $"{Shipped()[0]["sections"]![0]!["name"]}", null));
    });

    private static void ShowCategories(HelpCenterWrapper help)
    {
        help.Open(WorbixTovCenter.GameLanguage);
        help.Navigation.Push<CategoryPage>(new HelpCenterViewModel(1, Localisation.GetString("help_topics"), null));
    }

    private static JArray Shipped() => JArray.Parse(Assets.Text($"Server/Help/{Localisation.GetCurrentCultureName()}")!);

    private static Future<T> Ended<T>(T value)
    {
        var future = new Future<T>();
        // No callback is waiting yet, so this only sets the state. The page's callbacks run when
        // they are registered.
        future.Assign(value);
        return future;
    }

    private sealed class CategoryPage : ApiViewController<CategoryModel[]>
    {
        protected override IFuture<CategoryModel[]> PerformRequest() => Ended(Shipped().ToObject<CategoryModel[]>()!);

        protected override void ReceivedContent(CategoryModel[] content)
        {
            AddTitle(Model.Name);
            Array.ForEach(content, category => AddCategory(category, static _ => { }));
        }
    }

    private sealed class ArticlePage : ApiViewController<ArticleModel[]>
    {
        protected override IFuture<ArticleModel[]> PerformRequest() => Ended(Shipped()[0]["sections"]![0]!["articles"]!.ToObject<ArticleModel[]>()!);

        protected override void ReceivedContent(ArticleModel[] content)
        {
            AddTitle(Model.Name);
            // RequestManager normally converts the HTML, and this page goes round it, so the
            // bodies must be converted here before AddArticle uses them.
            Array.ForEach(content, static article => article.body = article.body.ConvertHtmlTags());
            // Opens the second article to show an unfolded one among closed ones, so the section
            // needs at least two.
            Array.ConvertAll(content, AddArticle)[1].ToggleBody();
        }
    }
}
