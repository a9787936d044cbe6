/*
 * Turns a word list into the compiled dictionary of one language and reads such dictionaries back.
 * Compile corrects the list, encodes its words and writes them to the path from PathOf. Read takes
 * the same path, so both calls need the same language and assets folder.
 */
using System.IO.Compression;

namespace Worbix.Dictionaries;

internal static class DictionaryTool
{
    public static void Compile(Language language, string list, string assets)
    {
        using Stream file = File.OpenRead(list);
        using var reader = new StreamReader(list.EndsWith(".gz", StringComparison.Ordinal) ? new GZipStream(file, CompressionMode.Decompress) : file);
        // TrimEntries also strips a carriage return, so lists with Windows line ends give the same
        // words.
        var words = Correct(language, reader.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries));

        var resource = Dawg.Compile(words.Select(word => Letters.Lookup(language, word))).ToResource();
        var path = PathOf(language, assets);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, resource);
        Console.WriteLine($"{language}: {words.Length} words in {resource.Length / 1024} KB");
    }

    public static Dawg Read(Language language, string assets) => Dawg.Read(File.ReadAllBytes(PathOf(language, assets)));

    /// <summary>
    /// Each language has a file of corrections. It contains everyday words that are missing in the word list, and words to remove, which are marked
    /// with "-".
    /// </summary>
    private static string[] Correct(Language language, IEnumerable<string> words)
    {
        var file = Path.Combine(AppContext.BaseDirectory, "Corrections", $"{language}.txt");
        var changes = (File.Exists(file) ? File.ReadAllText(file) : "").Split((char[])[' ', '\n'], StringSplitOptions.RemoveEmptyEntries)
            .ToLookup(static word => word[0] == '-');
        // Union also drops duplicates, even without a file of corrections. Except comes last, so a
        // word that is both added and marked with "-" is removed.
        return [.. words.Union(changes[false]).Except(changes[true].Select(static word => word[1..]))];
    }

    private static string PathOf(Language language, string assets) =>
        Path.Combine(assets, "Dictionaries", FileReader.dictionaries[(int)language] + ".dawg");
}
