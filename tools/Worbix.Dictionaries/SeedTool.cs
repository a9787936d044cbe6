namespace Worbix.Dictionaries;

/// <summary>Picks the seeds whose boards are fun: plenty of words but not a flood, a long one to hunt for, and a mix of letters.</summary>
internal static class SeedTool
{
    private const int Wanted = 10_000;
    private const int FewestWords = 80;
    private const int MostWords = 300;
    private const int LongWord = 7;
    private const int MostOfALetter = 3;

    public static void Find(Language language, string assets)
    {
        var solver = new Solver();
        var board = new Board { language = language, dawg = DictionaryTool.Read(language, assets) };
        var seeds = new List<uint>();
        var seed = 0u;
        while (seeds.Count < Wanted)
        {
            board.GenerateLettersUsingSeed(++seed, includeBonusTiles: false, bonusSeed: 0);
            if (IsFun(board, solver))
            {
                seeds.Add(seed);
            }
        }

        var path = Path.Combine(assets, "Seeds", FileReader.seedsDictionaries[(int)language] + ".seeds");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, SeedResource.Write(seeds));
        Console.WriteLine($"{language}: {Wanted} of {seed} boards");
    }

    private static bool IsFun(Board board, Solver solver)
    {
        if (board.tiles.CountBy(static letter => letter).Any(static letter => letter.Value > MostOfALetter))
        {
            return false;
        }
        var words = new HashSet<string>();
        solver.FindAllWords(board, words, []);
        return words.Count is >= FewestWords and <= MostWords && words.Any(static word => word.Length >= LongWord);
    }
}
