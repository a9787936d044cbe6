using Microsoft.Data.Sqlite;
using Newtonsoft.Json;

namespace Worbix.Server.Hosting;

/// <summary>A full-text index of the help articles in one language.</summary>
internal sealed class HelpIndex
{
    /// <summary>A word is found by its first letters, so "tournaments" and the misspelt "tournamnet" both find "tournament".</summary>
    private const int FewestLetters = 3;

    private readonly SqliteConnection _index = new("Data Source=:memory:");
    private readonly Lock _lock = new();

    /// <param name="articles">Texts without punctuation, capitals and accents.</param>
    public HelpIndex(IEnumerable<(string Title, string Keywords, string Body)> articles)
    {
        _index.Open();
        using var fill = _index.CreateCommand();
        // The weights put each article first for its own title. The keywords weigh most, because they are the words that players use.
        fill.CommandText = """
            CREATE VIRTUAL TABLE help USING fts5(title, keywords, body);
            INSERT INTO help (help, rank) VALUES ('rank', 'bm25(1.5, 2, 1)');
            INSERT INTO help (rowid, title, keywords, body)
            SELECT key, value ->> 'Item1', value ->> 'Item2', value ->> 'Item3' FROM json_each(@articles);
            """;
        fill.Parameters.AddWithValue("@articles", JsonConvert.SerializeObject(articles));
        fill.ExecuteNonQuery();
    }

    /// <summary>
    /// Returns the places of the articles that contain words like those of the question. The best match comes first. Articles that match less than half
    /// as well are left out.
    /// </summary>
    /// <param name="question">Without punctuation, capitals and accents.</param>
    public List<int> Find(string question)
    {
        var terms = question.Split(' ', StringSplitOptions.RemoveEmptyEntries).SelectMany(Cut).Distinct().DefaultIfEmpty("\"\"");
        var places = new List<int>();
        lock (_lock)
        {
            using var search = _index.CreateCommand();
            search.CommandText = """
                SELECT place FROM (SELECT rowid AS place, rank AS fit, min(rank) OVER () AS best FROM help WHERE help MATCH @terms)
                WHERE fit <= best / 2 ORDER BY fit
                """;
            search.Parameters.AddWithValue("@terms", string.Join(" OR ", terms));
            using var found = search.ExecuteReader();
            while (found.Read())
            {
                places.Add(found.GetInt32(0));
            }
        }
        return places;
    }

    /// <summary>The word itself, and all words that begin like it. At least half of its letters must fit.</summary>
    private static IEnumerable<string> Cut(string word)
    {
        var fewest = Math.Min(word.Length, Math.Max(FewestLetters, (word.Length + 1) / 2));
        return Enumerable.Range(fewest, word.Length - fewest + 1).Select(letters => $"\"{word[..letters]}\"*").Prepend($"\"{word}\"");
    }
}
