/*
 * Checks the compiled word lists, the seeds and the list of rude words, first with small examples
 * in memory, then with the real assets of each language. FileReader loads a dictionary into its
 * dawg, Board makes letters from a seed, and Solver collects the words on them. Words are passed
 * through Letters.Lookup before a search, since dictionaries hold that form and not the one that
 * is shown. The tables of sample words are indexed by language and shared by the theories.
 */
using static Worbix.Words.BoardConstants;

namespace Worbix.Words.Tests;

public class DictionaryTests
{
    /// <summary>
    /// The path starts at the test program's own folder, so the tests do not depend on the working
    /// directory.
    /// </summary>
    private static readonly string Assets = Path.Combine(AppContext.BaseDirectory, "assets");

    /// <summary>The first two of each language are so common that the server's own players know them, too.</summary>
    private static readonly Dictionary<Language, string> EverydayWords = new()
    {
        [Language.English] = "HOUSE WATER PLAY SASHIMI COS",
        [Language.Norwegian] = "HUS VANN SPILLE BÅT GA BYD SURFA TACO KRIM",
        [Language.Dutch] = "HUIS WATER SPELEN AU VOSJE SNELS LOPEND",
        [Language.Danish] = "HUS VAND BÅD KØBE GØ ØM VENNERNES",
        [Language.Swedish] = "HUS VATTEN BÅT ÄPPLE JAPANER PLANLA",
        [Language.German] = "HAUS WASSER SPIELEN GROSS APP SENSE KLEE DRAUS LERN NIX KIMONO RUMLAUFEN ZAHNBUERSTE SHOPPEN DEKO",
        [Language.Spanish] = "CASA AGUA JUGAR",
        [Language.French] = "PERE TRES MAISON EAU JOUER ETE DIX BAR EPI",
        [Language.BrazilianPortuguese] = "CASA AGUA JOGAR SALA RENA UFA XAMPU",
        [Language.Italian] = "CASA ACQUA GIOCARE MAI PARETI ADORATI ASPETTALO",
        [Language.Russian] = "ДОМ ВОДА ИГРАТЬ БАНКОМАТ СДЕЛАВШИЙ",
        [Language.Turkish] = "EV SU IŞIK İYİ GELİYORLAR DEVEKUŞU",
        [Language.Greek] = "ΣΠΙΤΙ ΝΕΡΟ ΠΑΙΖΩ ΠΟΔΑΚΙ ΠΑΙΞΟΥΝΕ ΣΑΙΤ",
    };

    /// <summary>
    /// Proper names that the dictionaries must leave out. Languages may be missing here, as the
    /// table is read with a default.
    /// </summary>
    private static readonly Dictionary<Language, string> Names = new()
    {
        [Language.Norwegian] = "TYSKLAND KUBA",
        [Language.Danish] = "DANMARK PARIS",
        [Language.Swedish] = "UPPLAND RYAN",
        [Language.German] = "FRANKREICH SCHWEIZ KURT",
    };

    /// <summary>
    /// Words that the game has to recognise as rude and that the server's own players must not
    /// know. Like EverydayWords, this table is indexed directly, so a language without an entry
    /// makes its tests fail with a KeyNotFoundException.
    /// </summary>
    private static readonly Dictionary<Language, string> SwearWords = new()
    {
        [Language.English] = "WHORE SLUT",
        [Language.Norwegian] = "FAEN HORE",
        [Language.Dutch] = "HOER SLET PIK",
        [Language.Danish] = "LORT RØVHUL HORE",
        [Language.Swedish] = "JÄVLA HORA",
        [Language.German] = "ARSCHLOCH HURE",
        [Language.Spanish] = "PUTA MIERDA",
        [Language.French] = "PUTE MERDE",
        [Language.BrazilianPortuguese] = "PUTA MERDA",
        [Language.Italian] = "CAZZO STRONZO",
        [Language.Russian] = "СУКА ШЛЮХА",
        [Language.Turkish] = "KALTAK PİÇ",
        [Language.Greek] = "ΜΑΛΑΚΑΣ ΣΚΑΤΑ",
    };

    [Fact]
    public void A_compiled_list_answers_for_its_words_and_their_beginnings()
    {
        string[] words = ["CAR", "CARS", "CART", "BAR", "BARS", "ÅL", "ZA"];
        // The second CAR must be merged with the first, and ШАР is left out without an error, so
        // the result equals the seven words in ordinal order.
        var dictionary = Dawg.Read(Dawg.Compile([.. words, "CAR", "ШАР"]).ToResource());

        Assert.Equal(words.Order(StringComparer.Ordinal), dictionary.Words());
        Assert.All(words, word => Assert.True(dictionary.LookUp(word)));
        // Beginnings such as CAR without its R, words with a letter too many and the inner part AR
        // are no words. CAR itself is one, although CARS and CART continue it.
        Assert.All(["", "C", "CA", "CARSX", "CARTS", "ZAA", "Å", "AR"], word => Assert.False(dictionary.LookUp(word)));
        // A whole word such as CART counts as a prefix too, even if nothing follows it.
        Assert.True(dictionary.ContainsPrefix("CA") && dictionary.ContainsPrefix("CART"));
        Assert.False(dictionary.ContainsPrefix("") || dictionary.ContainsPrefix("CARTS"));
    }

    [Fact]
    public void Files_that_are_missing_or_cut_off_are_refused()
    {
        var resource = Dawg.Compile(["CAR", "CARS"]).ToResource();
        // Every shorter length is tried, down to no bytes at all, so a file cut at any point is
        // noticed when it is read and not during a search.
        for (var length = 0; length < resource.Length; length++)
        {
            Assert.Throws<InvalidDataException>(() => Dawg.Read(resource.AsSpan(0, length)));
        }

        Assert.Throws<InvalidDataException>(() => SeedResource.Read(SeedResource.Write([1, 2]).AsSpan(0, 15)));

        var log = new List<string>();
        var reader = new FileReader("nowhere", log.Add);
        // A missing dictionary is reported by the return value, while missing seeds are replaced
        // by one fixed seed, so that a board can still be made. Each of the two failures writes
        // one line to the log.
        Assert.False(reader.ReadDictionary(Language.English));
        Assert.Equal([0x1234567], reader.ReadSeeds(Language.English));
        Assert.Equal(2, log.Count);
    }

    /// <summary>
    /// The values come from the enum, so a new language is tested at once and needs its assets and
    /// its sample words.
    /// </summary>
    public static TheoryData<Language> Languages => [.. Enum.GetValues<Language>()];

    [Theory]
    [MemberData(nameof(Languages))]
    public void Every_language_has_its_everyday_words_and_boards_worth_playing(Language language)
    {
        var log = new List<string>();
        var reader = new FileReader(Assets, log.Add);
        Assert.True(reader.ReadDictionary(language), string.Join(' ', log));
        Assert.All(EverydayWords[language].Split(' '), word => Assert.True(reader.dawg!.LookUp(Letters.Lookup(language, word)), word));

        Assert.DoesNotContain(Names.GetValueOrDefault(language, "").Split(' '), word => reader.dawg!.LookUp(Letters.Lookup(language, word)));

        var seeds = reader.ReadSeeds(language);
        Assert.True(seeds.Length >= 300);
        // One board, made from the last seed, stands for the language; the seed serves for the
        // letters and the marks alike.
        var board = new Board { language = language, dawg = reader.dawg };
        board.GenerateLettersUsingSeed(seeds[^1], includeBonusTiles: true, seeds[^1]);
        var (words, moves) = (new HashSet<string>(), new List<GameRoundMove>());
        // FindAllWords fills both collections: the set gets the words in their lookup form, the
        // list gets the moves with their sequences.
        new Solver().FindAllWords(board, words, moves);

        Assert.InRange(words.Count, 80, 300);
        // Rude words stay in the set but are left out of the moves. RudeWords expects the form
        // that is shown, hence Letters.Display. Equal counts also mean one move for each word,
        // even if the board offers several paths to it.
        Assert.Equal(words.Count(word => !RudeWords.Contains(language, Letters.Display(language, word))), moves.Count);
        Assert.Contains(moves, static move => move.Word.Length >= 7);
        // A move holds the word as it is shown, spelled by the tiles of its own sequence.
        Assert.All(moves, move => Assert.Equal(board.WordForSequence(move.Sequence), move.Word));
    }

    /// <summary>Otherwise, beginners lose to the server's own players, who find rare words as quickly.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void Boards_have_enough_words_that_most_people_know(Language language)
    {
        // The board is solved with the full dictionary, and the smaller list then tells how many
        // of the words found are familiar.
        var (all, familiar) = (new FileReader(Assets), new FileReader(Path.Combine(Assets, "Server", "Familiar")));
        Assert.True(all.ReadDictionary(language) && familiar.ReadDictionary(language));
        var board = new Board { language = language, dawg = all.dawg };
        var solver = new Solver();
        // Every twentieth seed is enough and keeps the test quick: 300 seeds give the 15 boards
        // with index 0, 20 and so on up to 280.
        var average = all.ReadSeeds(language).Where(static (_, index) => index % 20 == 0).Average(seed =>
        {
            // Marks change scores and not words, so they are switched off here.
            board.GenerateLettersUsingSeed(seed, includeBonusTiles: false, bonusSeed: 0);
            var words = new HashSet<string>();
            solver.FindAllWords(board, words, []);
            return words.Count(word => familiar.dawg!.LookUp(word));
        });
        // The limit applies to the average over the sampled boards; a single board may have fewer
        // familiar words.
        Assert.True(average >= 34, $"{average}");
    }

    [Theory]
    [MemberData(nameof(Languages))]
    public void The_servers_own_players_know_everyday_words_and_no_swear_words(Language language)
    {
        var reader = new FileReader(Path.Combine(Assets, "Server", "Familiar"));
        Assert.True(reader.ReadDictionary(language));
        // The range [..2] needs at least two words in each entry of EverydayWords, and the order
        // within an entry matters: the first two must be in the smaller list.
        Assert.All(EverydayWords[language].Split(' ')[..2], word => Assert.True(reader.dawg!.LookUp(Letters.Lookup(language, word)), word));
        Assert.All(SwearWords[language].Split(' '), word => Assert.False(reader.dawg!.LookUp(Letters.Lookup(language, word)), word));
    }

    [Theory]
    [MemberData(nameof(Languages))]
    public void The_game_knows_swear_words_and_each_line_of_their_file_means_words_of_the_language(Language language)
    {
        // RudeWords is asked with the words as they are shown, without Letters.Lookup. The second
        // check guards against entries that are too broad and catch everyday words.
        Assert.All(SwearWords[language].Split(' '), word => Assert.True(RudeWords.Contains(language, word), word));
        Assert.All(EverydayWords[language].Split(' '), word => Assert.False(RudeWords.Contains(language, word), word));

        var reader = new FileReader(Assets);
        Assert.True(reader.ReadDictionary(language));
        // The language's number is the index into the file names, so their order has to follow the
        // enum.
        var lines = File.ReadLines(Path.Combine(Assets, "Dictionaries", FileReader.dictionaries[(int)language] + ".rude.txt"));
        // Empty lines and those that begin with # are skipped, which also keeps line[^1] from
        // failing. A line that ends in * stands for a beginning and must start some word of the
        // dictionary; others must be words themselves. A misspelt line would match nothing and so
        // fails here.
        Assert.All(lines.Where(static line => line is not ("" or ['#', ..])), line => Assert.True(
            line[^1] == '*' ? reader.dawg!.ContainsPrefix(Letters.Lookup(language, line[..^1])) : reader.dawg!.LookUp(Letters.Lookup(language, line)), line));
    }
}
