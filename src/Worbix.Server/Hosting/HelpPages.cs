using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Http;
using Newtonsoft.Json;

namespace Worbix.Server.Hosting;

/// <summary>
/// Serves help articles and the terms of service. Players needn't log in to read them. The answers have the same form as those of help centres on the
/// web, so the game can use such a help centre instead of this server.
/// </summary>
internal sealed class HelpPages
{
    private const string Root = "/api/v2/help_center/";
    private const string Usual = "en-us";

    /// <summary>The most letters that a question can have. The search for a longer question would keep the server busy.</summary>
    private const int LongestQuestion = 200;

    private readonly string _terms;
    private readonly Dictionary<string, Category[]> _categories;

    /// <summary>For each language, the index that questions are looked up in. It is created at the first question.</summary>
    private readonly Dictionary<string, Lazy<(Article[] Articles, HelpIndex Index)>> _searches;

    /// <param name="folder">Contains "terms.html", and one JSON file with articles for each language.</param>
    public HelpPages(string folder)
    {
        _terms = Path.Combine(folder, "terms.html");
        // Macs put a hidden file, such as "._da.json", beside each file that they copy to a USB stick.
        _categories = Directory.EnumerateFiles(folder, "*.json").Where(static path => !Path.GetFileName(path).StartsWith('.'))
            .ToDictionary(path => Path.GetFileNameWithoutExtension(path), path => Json.Read<Category[]>(File.ReadAllText(path))!);
        _searches = _categories.ToDictionary(
            static language => language.Key, static language => new Lazy<(Article[], HelpIndex)>(() => CreateIndex(language.Value)));
    }

    public Task AnswerAsync(HttpContext context)
    {
        var path = context.Request.Path.Value!;
        if (path == "/api/terms")
        {
            context.Response.ContentType = "text/html; charset=utf-8";
            return context.Response.SendFileAsync(_terms);
        }
        if (!path.StartsWith(Root, StringComparison.Ordinal) || Find(path[Root.Length..].Split('/'), context.Request.Query) is not { } answer)
        {
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            return Task.CompletedTask;
        }
        context.Response.ContentType = "application/json; charset=utf-8";
        return context.Response.WriteAsync(JsonConvert.SerializeObject(answer));
    }

    private object? Find(string[] path, IQueryCollection query) => path switch
    {
        ["articles", "search.json"] => Search(query["query"].ToString(), query["locale"].ToString()),
        [var locale, "categories.json"] => new { categories = In(locale), count = In(locale).Length },
        [var locale, "categories", var id, "sections.json"] when Array.Find(In(locale), category => $"{category.Id}" == id) is { } category =>
            new { sections = category.Sections, count = category.Sections.Length },
        [var locale, "sections", var id, "articles.json"]
            when In(locale).SelectMany(category => category.Sections).FirstOrDefault(section => $"{section.Id}" == id) is { } section =>
            new { articles = section.Articles, count = section.Articles.Length },
        _ => null,
    };

    private object Search(string question, string locale)
    {
        var (articles, index) = _searches.GetValueOrDefault(locale, _searches[Usual]).Value;
        var results = index.Find(Simplify(InputLimits.Cut(question, LongestQuestion))).ConvertAll(place => articles[place]);
        return new { results, count = results.Count };
    }

    private static (Article[] Articles, HelpIndex Index) CreateIndex(Category[] categories)
    {
        var sections = categories.SelectMany(static category => category.Sections);
        return (
            [.. sections.SelectMany(static section => section.Articles)],
            new HelpIndex(sections.SelectMany(static section => section.Articles, static (section, article) => (
                Simplify(article.Title), Simplify($"{article.Keywords} {section.Name}"), Simplify(article.Body)))));
    }

    /// <summary>
    /// The words of a text. Capitals, accents and the hyphen of "e-mail" are removed, because many people leave them out.
    /// </summary>
    private static string Simplify(string text) => Regex.Replace(Capitals.IgnoreAccents(text.Replace("-", "")), @"(<.*?>|\W)+", " ");

    private Category[] In(string locale) => _categories.GetValueOrDefault(locale, []);

    private sealed record Category(
        [property: JsonProperty("id")] long Id, [property: JsonProperty("name")] string Name, [property: JsonProperty("description")] string Description,
        Section[] Sections)
    {
        public bool ShouldSerializeSections() => false;
    }

    private sealed record Section(
        [property: JsonProperty("id")] long Id, [property: JsonProperty("category_id")] long CategoryId, [property: JsonProperty("name")] string Name,
        Article[] Articles)
    {
        public bool ShouldSerializeArticles() => false;
    }

    /// <param name="Keywords">Other words that players may type to find the article.</param>
    private sealed record Article(
        [property: JsonProperty("id")] long Id, [property: JsonProperty("section_id")] long SectionId, [property: JsonProperty("title")] string Title,
        [property: JsonProperty("body")] string Body, string Keywords = "")
    {
        public bool ShouldSerializeKeywords() => false;
    }
}
