namespace Worbix.Dictionaries;

/// <summary>
/// Picks the seeds whose boards are fun. These boards have many words but not too many, enough familiar words, at least one long word, and a mix of
/// letters. No row or column contains a swear word.
/// </summary>
internal static class SeedTool
{
    private const int Wanted = 10_000;
    private const int FewestWords = 80;
    private const int MostWords = 300;

    /// <summary>
    /// Beginners find too few words where rare forms fill the board, as they did on three of four Russian boards and on every second Turkish one. Most boards
    /// of each other language have this many familiar words without the rule, so the files made before it are kept.
    /// </summary>
    private const int FewestFamiliarWords = 34;

    private const int LongWord = 7;
    private const int MostOfALetter = 3;
    private const string RudeAnywhere = "FUCK SHIT CUNT NAZI";

    private static readonly Dictionary<Language, string> Rude = new()
    {
        [Language.English] = "ANUS ARSE COCK COON DICK DYKE FAGS GOOK HOES HOMO KIKE NIGG PAKI PISS RAPE SLUT SPIC TITS TWAT WANK",
        [Language.Norwegian] = "FITT HORE KUKK PIKK",
        [Language.Dutch] = "HOER KUTT NEUK",
        [Language.Danish] = "FISS LUDE PIKK",
        [Language.Swedish] = "FITT HORA KUKE",
        [Language.German] = "FICK FOTZ HURE",
        [Language.Spanish] = "CULO PUTA PUTO",
        [Language.French] = "BITE PUTE",
        [Language.BrazilianPortuguese] = "FODA PUTA PUTO",
        [Language.Italian] = "CULO FICA FIGA",
        [Language.Russian] = "АНУС БЛЯД ГОВН ЕБАЛ ЕБАТ ЖОПА ЖОПЕ ЖОПУ ЖОПЫ ПИДО ПИДР ПИЗД СРАЛ СРАТ ССАТ СУКА СУКЕ СУКИ СУКУ ХУЕВ ХУЙН ШЛЮХ",
        [Language.Greek] = "ΓΑΜΩ ΚΩΛΟ ΜΟΥΝ",
        [Language.Turkish] = "GÖTE PİÇE",
    };

    public static void Find(Language language, string assets)
    {
        var solver = new Solver();
        var board = new Board { language = language, dawg = DictionaryTool.Read(language, assets) };
        var familiar = DictionaryTool.Read(language, Path.Combine(assets, "Server", "Familiar"));
        var rude = $"{RudeAnywhere} {Rude.GetValueOrDefault(language)}".Split(' ');
        var seeds = new List<uint>();
        var seed = 0u;
        while (seeds.Count < Wanted)
        {
            board.GenerateLettersUsingSeed(++seed, includeBonusTiles: false, bonusSeed: 0);
            if (IsFun(board, familiar, solver) && !ReadLines(board).Any(rude.Contains))
            {
                seeds.Add(seed);
            }
        }

        var path = Path.Combine(assets, "Seeds", FileReader.seedsDictionaries[(int)language] + ".seeds");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, SeedResource.Write(seeds));
        Console.WriteLine($"{language}: {Wanted} of {seed} boards");
    }

    private static bool IsFun(Board board, Dawg familiar, Solver solver)
    {
        if (board.tiles.CountBy(static letter => letter).Any(static letter => letter.Value > MostOfALetter))
        {
            return false;
        }
        var words = new HashSet<string>();
        solver.FindAllWords(board, words, []);
        return words.Count is >= FewestWords and <= MostWords && words.Any(static word => word.Length >= LongWord)
            && words.Count(word => familiar.LookUp(word)) >= FewestFamiliarWords;
    }

    private static IEnumerable<string> ReadLines(Board board)
    {
        var letters = board.tiles.Select(Letters.ToLookup).Index().ToArray();
        return letters.GroupBy(static tile => tile.Index / columns).Concat(letters.GroupBy(static tile => tile.Index % columns))
            .Select(line => Letters.Display(board.language, string.Concat(line.Select(static tile => tile.Item))));
    }
}
