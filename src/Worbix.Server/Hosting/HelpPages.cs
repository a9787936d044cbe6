using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Http;
using Microsoft.Data.Sqlite;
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

    /// <param name="folder">Contains "terms.html", and one JSON file with articles for each language.</param>
    public HelpPages(string folder)
    {
        _terms = Path.Combine(folder, "terms.html");
        _categories = Directory.EnumerateFiles(folder, "*.json")
            .ToDictionary(path => Path.GetFileNameWithoutExtension(path), path => Json.Read<Category[]>(File.ReadAllText(path))!);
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

    /// <summary>Finds the articles that match a question best. Articles that match less than half as well as the best one are left out.</summary>
    private object Search(string question, string locale)
    {
        var articles = (In(locale) is { Length: > 0 } own ? own : In(Usual))
            .SelectMany(static category => category.Sections)
            .SelectMany(static section => section.Articles, static (section, article) => (
                Article: article, Text: Simplify($"{article.Title} {article.Keywords} {section.Name} {article.Body}")))
            .ToArray();
        var pieces = Simplify(InputLimits.Cut(question, LongestQuestion))
            .Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .SelectMany(static word => Cut($" {word} "))
            .Distinct();

        // A language has few articles. So each search can create its own index in a few milliseconds.
        using var index = new SqliteConnection("Data Source=:memory:");
        index.Open();
        using var search = index.CreateCommand();
        search.CommandText = """
            CREATE VIRTUAL TABLE help USING fts5(text, tokenize = trigram);
            INSERT INTO help (rowid, text) SELECT key, value FROM json_each(@articles);
            SELECT place FROM (SELECT rowid AS place, rank AS fit, min(rank) OVER () AS best FROM help WHERE text MATCH @pieces)
            WHERE fit <= best / 2 ORDER BY fit;
            """;
        search.Parameters.AddWithValue("@articles", JsonConvert.SerializeObject(articles.Select(static article => article.Text)));
        search.Parameters.AddWithValue("@pieces", $"\"{string.Join("\" OR \"", pieces)}\"");
        using var found = search.ExecuteReader();
        var results = new List<Article>();
        while (found.Read())
        {
            results.Add(articles[found.GetInt32(0)].Article);
        }
        return new { results, count = results.Count };
    }

    /// <summary>
    /// The beginnings of a word, and all groups of three letters in it. Similar words share many of these parts. So "tournaments" and the misspelt
    /// "tournamnet" both find "tournament".
    /// </summary>
    /// <param name="word">With a space on both sides.</param>
    private static IEnumerable<string> Cut(string word) =>
        Enumerable.Range(3, word.Length - 2).SelectMany(end => new[] { word[..end], word[(end - 3)..end] });

    /// <summary>
    /// The words of a text, each with a space on both sides, so that the search notices where a word begins and ends. Capitals, accents and the
    /// hyphen of "e-mail" are removed, because many people leave them out.
    /// </summary>
    private static string Simplify(string text) => Regex.Replace($" {Capitals.IgnoreAccents(text.Replace("-", ""))} ", @"(<.*?>|\W)+", " ");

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
