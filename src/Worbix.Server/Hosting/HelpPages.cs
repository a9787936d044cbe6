using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Http;
using Newtonsoft.Json;

namespace Worbix.Server.Hosting;

/// <summary>
/// Help articles and the terms of service, for whoever asks. The answers have the form that help centres on the web use, so that the
/// game can read from one of those instead.
/// </summary>
internal sealed class HelpPages
{
    private const string Root = "/api/v2/help_center/";
    private const string Usual = "en-us";

    private readonly string _terms;
    private readonly Dictionary<string, Category[]> _categories;

    /// <summary>For each language, the words that many questions have, whatever they are about.</summary>
    private readonly Dictionary<string, string[]> _common;

    /// <param name="folder">One JSON file for each language, the common words of all, and the terms.</param>
    public HelpPages(string folder)
    {
        _terms = Path.Combine(folder, "terms.html");
        _categories = Directory.EnumerateFiles(folder, "*.json")
            .ToDictionary(path => Path.GetFileNameWithoutExtension(path), path => Json.Read<Category[]>(File.ReadAllText(path))!);
        _common = File.ReadLines(Path.Combine(folder, "common.txt"))
            .Select(static line => line.Split(' '))
            .ToDictionary(static words => words[0], static words => Array.ConvertAll(words[1..], Fold));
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

    /// <summary>
    /// Players ask questions, and often no article has all their words. The fewer articles have a word, the more it tells of what is meant, and
    /// twice as much in a title. What stands in its section's name tells less than its own. An article that has the word in another form counts
    /// almost as much: "friends" may only stand in one on names, while the one on friends says "friend".
    /// </summary>
    private object Search(string query, string locale)
    {
        var articles = (In(locale) is { Length: > 0 } own ? own : In(Usual))
            .SelectMany(category => category.Sections)
            .SelectMany(section => section.Articles, static (section, article) => (
                Article: article,
                Places: new (string Text, double Weight)[]
                {
                    (Fold(article.Title), 2), (Fold(article.Keywords), 1.9), (Fold(section.Name), 1.2), (Fold(article.Body), 1),
                }))
            .ToArray();
        var ranks = new double[articles.Length];
        var words = query.Split([.. query.Where(static letter => !char.IsLetterOrDigit(letter))], StringSplitOptions.RemoveEmptyEntries).Select(Fold).ToArray();
        var telling = words.Except(_common.GetValueOrDefault(locale, [])).ToArray();
        foreach (var asked in telling is [] ? words : telling)
        {
            var forms = Patterns(asked).ToArray();
            if (Array.Find(forms, form => Count(form) > 0) is not { } known)
            {
                continue;
            }
            // What stands in all of them tells next to nothing, but whoever asks for nothing else finds them.
            var weight = 0.001 + Math.Log((double)articles.Length / Count(known));
            for (var i = 0; i < articles.Length; i++)
            {
                var places = articles[i].Places;
                ranks[i] += weight * forms.Select((form, cut) => Math.Pow(0.9, cut) * Array.Find(places, place => Regex.IsMatch(place.Text, form)).Weight).Max();
            }
        }

        var least = ranks.DefaultIfEmpty().Max() / 2;
        var results = articles.Zip(ranks, static (article, rank) => (article.Article, Rank: rank))
            .Where(found => found.Rank > 0 && found.Rank >= least)
            .OrderByDescending(static found => found.Rank)
            .Select(static found => found.Article)
            .ToArray();
        return new { results, count = results.Length };

        int Count(string form) => articles.Count(article => Array.Exists(article.Places, place => Regex.IsMatch(place.Text, form)));
    }

    /// <summary>
    /// The word, then what contains it, then what begins like it: there it may have another ending, or stand without the article that some
    /// languages put behind it.
    /// </summary>
    private static IEnumerable<string> Patterns(string word) =>
        [$@"\b{word}\b", word, .. Enumerable.Range(1, 3).Where(cut => word.Length - cut >= 4).Select(cut => $@"\b{word[..^cut]}")];

    /// <summary>Who searches leaves out accents, too, and the hyphen of an e-mail.</summary>
    private static string Fold(string text) => Capitals.IgnoreAccents(text.Replace("-", ""));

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

    /// <param name="Keywords">What players may call it besides.</param>
    private sealed record Article(
        [property: JsonProperty("id")] long Id, [property: JsonProperty("section_id")] long SectionId, [property: JsonProperty("title")] string Title,
        [property: JsonProperty("body")] string Body, string Keywords = "")
    {
        public bool ShouldSerializeKeywords() => false;
    }
}
