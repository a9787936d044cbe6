using static Worbix.Words.BoardConstants;

namespace Worbix.Words;

/// <summary>
/// Swear words. Players may find them and get the points, but the game doesn't bring them up by itself. Beside each dictionary is a text file of them,
/// such as "en.rude.txt". A line that is no word of the language does no harm.
/// </summary>
public static class RudeWords
{
    // For each language, the lines of its file by their first two letters. Few other words begin with these, so looking a word up takes little time.
    private static readonly Lazy<ILookup<(char, char), string>>[] Lines =
        Array.ConvertAll(FileReader.dictionaries, static name => new Lazy<ILookup<(char, char), string>>(() => Read(name)));

    /// <param name="word">As the player sees it: for example, "МИР".</param>
    public static bool Contains(Language language, string word)
    {
        if (word.Length < 2 || (int)language >= Lines.Length)
        {
            return false;
        }
        foreach (var line in Lines[(int)language].Value[(word[0], word[1])])
        {
            if (line[^1] == '*' ? word.AsSpan().StartsWith(line.AsSpan(..^1)) : word == line)
            {
                return true;
            }
        }
        return false;
    }

    private static ILookup<(char, char), string> Read(string name)
    {
        var file = Path.Combine(AppContext.BaseDirectory, "assets", "Dictionaries", name + ".rude.txt");
        var lines = File.Exists(file) ? File.ReadLines(file) : [];
        return lines.Select(static line => line.Trim()).Where(static line => line.Length > 1).ToLookup(static line => (line[0], line[1]));
    }
}
