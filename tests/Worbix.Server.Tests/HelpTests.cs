/*
 * Starts a server for each test and reads its help center over plain HTTP, without the game's own
 * client. One test walks from category to section to article and then tries chosen searches, while
 * the other measures how well the search ranks a list of questions and the titles in the help
 * files. Paths are relative to the client's BaseAddress, so that address must end with a slash and
 * the paths must not begin with one.
 */
using System.Net;
using Newtonsoft.Json.Linq;

namespace Worbix.Server.Tests;

public class HelpTests
{
    [Fact]
    public async Task Articles_are_found_by_their_section_and_by_their_words()
    {
        await using var server = await TestServer.StartAsync();
        using var client = new HttpClient { BaseAddress = new Uri(server.Address + "v2/help_center/") };

        var category = (await ReadAsync("en-us/categories.json"))["categories"]![0]!;
        var section = (await ReadAsync($"en-us/categories/{category["id"]}/sections.json"))["sections"]![0]!;
        var article = (await ReadAsync($"en-us/sections/{section["id"]}/articles.json"))["articles"]![0]!;
        Assert.NotEmpty((string)article["body"]!);
        // GetStringAsync throws on an error status, so an unknown locale has to be answered with
        // an empty list.
        Assert.Empty((await ReadAsync("xx/categories.json"))["categories"]!);

        // The query decodes to "delete ACCOUNT?", so neither capitals nor punctuation may keep the
        // right article from coming first.
        var found = (await ReadAsync("articles/search.json?query=delete%20ACCOUNT%3F&locale=en-us"))["results"]!;
        Assert.Equal("How do I delete my account?", (string)found[0]!["title"]!);
        var asked = (await ReadAsync("articles/search.json?query=How%20can%20I%20change%20my%20password?&locale=en-us"))["results"]!;
        Assert.Contains("I forgot my password", asked.Select(static article => (string)article["title"]!));
        var topic = (await ReadAsync("articles/search.json?query=tournament&locale=en-us"))["results"]!;
        Assert.Contains("tournament", (string?)topic[0]!["title"]);
        // No article matches "xyzzy", as a later search shows. It must not spoil the other word,
        // whose plural has to find the singular in the title.
        var plural = (await ReadAsync("articles/search.json?query=xyzzy%20tournaments&locale=en-us"))["results"]!;
        Assert.Contains("How do I win a tournament?", plural.Select(static article => (string)article["title"]!));
        Assert.NotEmpty((await ReadAsync("articles/search.json?query=the&locale=en-us"))["results"]!);
        var why = (await ReadAsync("articles/search.json?query=why%20can't%20I%20join%20a%20team&locale=en-us"))["results"]!;
        Assert.Contains("team", (string?)why[0]!["title"]);
        var sound = (await ReadAsync("articles/search.json?query=sound&locale=en-us"))["results"]!;
        Assert.Equal("How do I turn the sound off?", (string?)Assert.Single(sound)["title"]);
        Assert.Empty((await ReadAsync("articles/search.json?query=xyzzy&locale=en-us"))["results"]!);
        Assert.Empty((await ReadAsync("articles/search.json?query=%20&locale=en-us"))["results"]!);
        // Capitals differ by language: the Turkish "I" belongs to "ı", and the last Greek "Σ" to
        // "ς".
        foreach (var (word, locale) in new[] { ("ALTIN", "tr"), ("equipe", "fr"), ("ΛΕΞΕΙΣ", "el"), ("команда", "ru"), ("email", "pt-br"), ("pausieren", "de"), ("vännerna", "sv") })
        {
            Assert.NotEmpty((await ReadAsync($"articles/search.json?query={word}&locale={locale}"))["results"]!);
        }

        using var missing = await client.GetAsync("en-us/sections/0/articles.json");
        Assert.Equal(HttpStatusCode.NotFound, missing.StatusCode);
        Assert.Contains("<html", await client.GetStringAsync(server.Address + "terms"));

        async Task<JObject> ReadAsync(string path) => JObject.Parse(await client.GetStringAsync(path));
    }

    /// <summary>HelpQuestions.txt contains questions in each language. Before each question is the number of the article that answers it.</summary>
    [Fact]
    public async Task Nine_of_ten_everyday_questions_find_their_article_first_and_every_title_does()
    {
        await using var server = await TestServer.StartAsync();
        using var client = new HttpClient { BaseAddress = new Uri(server.Address + "v2/help_center/articles/") };
        // Blank lines separate the languages, so line endings are unified first. A block begins
        // with its locale. After that, a line such as "123 Where is it?" gives article "123" and
        // text "Where is it?".
        var languages = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "HelpQuestions.txt")).ReplaceLineEndings("\n").Split("\n\n");
        var questions = languages.Select(static language => language.Trim().Split('\n')).SelectMany(static lines => lines.Skip(1), static (lines, line) => (
            Locale: lines[0], Article: line[..3], Text: line[4..])).ToArray();

        var titles = Directory.EnumerateFiles(Path.Combine(AppContext.BaseDirectory, "assets", "Server", "Help"), "*.json").SelectMany(
            static file => JArray.Parse(File.ReadAllText(file)).SelectTokens("$..articles[*]"),
            static (file, article) => (Path.GetFileNameWithoutExtension(file), $"{article["id"]}", $"{article["title"]}"));

        var missed = await AskAsync(questions);
        // The division rounds down: of 57 questions, 5 may be missed, but not 6.
        Assert.True(missed.Count <= questions.Length / 10, $"{missed.Count} of {questions.Length}\n{string.Join('\n', missed)}");
        Assert.Empty(await AskAsync(titles));

        async Task<List<string>> AskAsync(IEnumerable<(string Locale, string Article, string Text)> questions)
        {
            var missed = new List<string>();
            foreach (var (locale, article, text) in questions)
            {
                // Without escaping, an ampersand in a question would end the query early.
                var answer = JObject.Parse(await client.GetStringAsync($"search.json?query={Uri.EscapeDataString(text)}&locale={locale}"));
                // An empty result gives null here, which differs from the expected number and so
                // counts as missed.
                if ((string?)answer["results"]!.FirstOrDefault()?["id"] != article)
                {
                    missed.Add($"{locale}: {text}");
                }
            }
            return missed;
        }
    }
}
