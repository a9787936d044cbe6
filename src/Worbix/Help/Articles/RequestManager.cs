/*
 * Fetches help data from the server and keeps it in memory. The public methods build a cache name
 * and a URL for Get, which returns a known answer at once or starts ProcessRequest as a routine on
 * the Dispatcher. Callers get a future either way and add their callbacks to it. Failures aren't
 * kept, so the next call asks the server again.
 */
using System.Collections;
using System.Text;
using Newtonsoft.Json;
using Worbix.Wire;

namespace Worbix.Help;

/// <summary>Reads help articles. Each article is loaded once for each language, and then kept.</summary>
public sealed class RequestManager
{
    private static RequestManager? _requestManager;

    private readonly MemoryPersistence _memoryPersistence = new();

    static RequestManager() => Host.Resetting += static () => _requestManager = null;

    public static RequestManager Instance => _requestManager ??= new RequestManager();

    public Future<GetCategoriesResponse> GetCategories() =>
        Get<GetCategoriesResponse>("Categories", $"{TovCenterSettings.GetZendeskApiUrl()}categories.json");

    public Future<GetSectionsResponse> GetSections(long categoryId) =>
        Get<GetSectionsResponse>($"Sections{categoryId}", $"{TovCenterSettings.GetZendeskApiUrl()}categories/{categoryId}/sections.json");

    public Future<GetArticlesResponse> GetArticles(long sectionId) => Get<GetArticlesResponse>(
        $"Articles{sectionId}", $"{TovCenterSettings.GetZendeskApiUrl()}sections/{sectionId}/articles.json", static answer => Convert(answer.articles));

    public Future<SearchArticlesResponse> SearchArticles(string query)
    {
        var culture = Localisation.GetCurrentCultureName();
        // Search has no culture in its path, so the culture and one more character are cut from
        // the end: six characters for "en-us". This needs a base URL that ends in exactly that.
        // The culture goes into the locale parameter instead.
        var root = TovCenterSettings.GetZendeskApiUrl()[..^(culture.Length + 1)];
        return Get<SearchArticlesResponse>(
            $"SearchArticles{query}", $"{root}articles/search.json?query={query.Escape()}&locale={culture}", static answer => Convert(answer.results));
    }

    /// <summary>Completes <paramref name="future"/> with the server's response or an error. Run this with <see cref="Dispatcher.Run"/>.</summary>
    public IEnumerator ProcessRequest<T>(string url, Future<T> future)
    {
        var request = Web.Get(url, key: Welcome.Check(DeploymentSettings.Current.Identity));
        // Gives control back until the answer is there, so the main thread isn't blocked and
        // Result needn't wait.
        yield return Wait.Until(() => request.IsCompleted);
        var answer = request.Result;
        T? value = default;
        var error = answer.Error ?? (answer.Status is >= 200 and < 300 ? null : $"HTTP status {answer.Status}");
        if (error is null)
        {
            try
            {
                value = Json.Read<T>(Encoding.UTF8.GetString(answer.Body));
            }
            catch (JsonException exception)
            {
                error = exception.Message;
            }
        }
        // Covers a failed request, a status outside 200 to 299 and unreadable JSON, but also a
        // body that reads as null, for which error is still null.
        if (value is null)
        {
            future.Fail(new IOException($"Error requesting data - {error}"));
        }
        else
        {
            future.Assign(value);
        }
    }

    private Future<T> Get<T>(string name, string url, Action<T>? convert = null) where T : class
    {
        var future = new Future<T>();
        // The language is part of the key, so a change of language leads to a new request and not
        // to texts in the old one.
        var key = name + Localisation.GetCurrentLanguage();
        if (_memoryPersistence.Get<T>(key) is { } known)
        {
            future.Assign(known);
            return future;
        }
        // Must be registered before the future is returned. Callbacks run in order, so the HTML is
        // converted before a page's own callback reads it. The converted object is what gets
        // stored, so a cached answer must not be converted again.
        future.OnSuccess(answer =>
        {
            convert?.Invoke(answer.Value);
            _memoryPersistence.Put(key, answer.Value);
        });
        Dispatcher.Run(ProcessRequest(url, future));
        return future;
    }

    private static void Convert(ArticleModel[] articles)
    {
        foreach (var article in articles)
        {
            // Changes the articles in place, so the response itself holds the converted texts.
            article.body = article.body.ConvertHtmlTags();
        }
    }
}
