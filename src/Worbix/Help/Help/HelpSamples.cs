/*
 * Opens the real help centre with pages whose content is fixed here. Each sample opens the centre
 * and pushes its pages onto the navigation. The pages derive from ApiViewController like pages
 * with a request, but their PerformRequest returns a future that already has its value, and
 * ReceivedContent builds the elements from it.
 */
namespace Worbix.Help;

/// <summary>Pages of the help browser for the gallery, which has no server to ask.</summary>
internal static class HelpSamples
{
    private static readonly HelpCenterViewModel Subject = new(1, "What is it about?", null);

    /// <summary>
    /// The centre is passed as a function, because HelpCenter is null as long as no TovCenter
    /// exists.
    /// </summary>
    public static Component Categories() => CentreSamples.Show(static () => TovCenter.HelpCenter, static help =>
    {
        help.Open(Language.EN_US);
        help.Navigation.Push<CategoryPage>(Subject);
    });

    public static Component Articles() => CentreSamples.Show(static () => TovCenter.HelpCenter, static help =>
    {
        help.Open(Language.EN_US);
        // Lies under the article page, so that the back button has a page to return to.
        help.Navigation.Push<CategoryPage>(Subject);
        help.Navigation.Push<ArticlePage>(new HelpCenterViewModel(2, "A round", null));
    });

    private static Future<T> Ended<T>(T value)
    {
        // The value is assigned before the future is returned, so whoever receives it never has to
        // wait for an answer.
        var future = new Future<T>();
        future.Assign(value);
        return future;
    }

    private sealed class CategoryPage : ApiViewController<CategoryModel[]>
    {
        protected override IFuture<CategoryModel[]> PerformRequest() => Ended<CategoryModel[]>(
            [new() { name = "Playing" }, new() { name = "Levels, coins and teams" }, new() { name = "Your account" }]);

        protected override void ReceivedContent(CategoryModel[] content)
        {
            AddTitle(Model.Name);
            // The categories are only there to be looked at, so a press on one does nothing.
            Array.ForEach(content, category => AddCategory(category, static _ => { }));
        }
    }

    private sealed class ArticlePage : ApiViewController<ArticleModel[]>
    {
        private const string Points = """
            <p>Every tile shows the value of its letter. Some tiles do more:</p>
            <li><strong>DL</strong> and <strong>TL</strong> count their letter twice or three times.</li>
            <li><strong>DW</strong> and <strong>TW</strong> count the whole word twice or three times.</li><br>
            <p>Long words get extra points.</p>
            """;

        protected override IFuture<ArticleModel[]> PerformRequest() => Ended<ArticleModel[]>(
        [
            new() { title = "How do I make a word?" },
            new() { title = "How are points counted?", body = Points.ConvertHtmlTags() },
            new() { title = "Why isn't my word accepted?" },
        ]);

        protected override void ReceivedContent(ArticleModel[] content)
        {
            AddTitle(Model.Name);
            // ConvertAll keeps the order of the content, so toggles[1] belongs to "How are points
            // counted?", the only article here with a body. If the articles in PerformRequest are
            // reordered, this index must change too.
            var toggles = Array.ConvertAll(content, AddArticle);
            toggles[1].ToggleBody();
        }
    }
}
