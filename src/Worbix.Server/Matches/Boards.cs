using Worbix.Wire.Games;
using Worbix.Words;

namespace Worbix.Server.Matches;

/// <summary>Creates the boards of games from seeds, and finds all their words.</summary>
/// <param name="assets">The folder that contains "Dictionaries" and "Seeds".</param>
internal sealed class Boards(string assets)
{
    private const int Remembered = 600;

    private readonly FileReader _files = new(assets);

    /// <summary>The words that most people know.</summary>
    private readonly FileReader _familiar = new(Path.Combine(assets, "Server", "Familiar"));
    private readonly Solver _solver = new();
    private readonly Dictionary<int, (Dawg Words, Dawg Familiar, long[] Seeds, uint Edition)> _languages = [];
    private readonly Dictionary<(int Language, int Round, long Seed), SolvedBoard> _solved = [];

    public long PickSeed(int language)
    {
        var seeds = Load(language).Seeds;
        return seeds[Random.Shared.Next(seeds.Length)];
    }

    /// <summary>The version of the language's dictionary.</summary>
    public uint GetEdition(int language) => Load(language).Edition;

    /// <param name="round">From 0 to 2: later rounds have more bonus tiles.</param>
    public SolvedBoard Get(int language, int round, long seed)
    {
        if (_solved.TryGetValue((language, round, seed), out var known))
        {
            return known;
        }

        var (dictionary, familiar, _, _) = Load(language);
        var board = new Board { language = (BoardConstants.Language)language, dawg = dictionary };
        board.GenerateLettersUsingSeed(seed, includeBonusTiles: false, bonusSeed: seed);
        board.GenerateBonusTiles(round, seed);
        var words = new HashSet<string>();
        var moves = new List<GameRoundMove>();
        _solver.FindAllWords(board, words, moves);

        if (_solved.Count == Remembered)
        {
            _solved.Clear();
        }
        return _solved[(language, round, seed)] = new SolvedBoard(board, words, moves,
            [.. moves.Select(move => move.Word).Where(word => familiar.LookUp(Letters.Lookup(board.language, word)))]);
    }

    private (Dawg Words, Dawg Familiar, long[] Seeds, uint Edition) Load(int language)
    {
        if (_languages.TryGetValue(language, out var loaded))
        {
            return loaded;
        }
        if ((uint)language >= FileReader.dictionaries.Length || !_files.ReadDictionary((BoardConstants.Language)language)
            || !_familiar.ReadDictionary((BoardConstants.Language)language))
        {
            throw new RefusedException($"no dictionary for language {language}");
        }
        return _languages[language] =
            (_files.dawg!, _familiar.dawg!, _files.ReadSeeds((BoardConstants.Language)language), _files.dawg!.ComputeChecksum());
    }
}

/// <param name="Words">The board's words as the dictionaries spell them, for example "MIR" for the Russian "МИР".</param>
/// <param name="Moves">The best way to trace each word. The server's own players choose from these, so swear words aren't among them.</param>
/// <param name="Familiar">The words that most people know, as players see them, for example "МИР".</param>
internal sealed record SolvedBoard(Board Board, HashSet<string> Words, List<GameRoundMove> Moves, HashSet<string> Familiar)
{
    public GameBoard Record { get; } = new()
    {
        board = [.. Board.tiles.Select(tile => Letters.ToLookup(tile).ToString())],
        bonus = [.. Board.bonus.Select(mark => mark.ToString())],
        words = [.. Words],
    };

    /// <summary>
    /// Creates the same board with the bonus marks that a player's boosters have added to plain tiles. Boosters never add two marks of the same kind,
    /// so a second one must come from a manipulated client, and is ignored.
    /// </summary>
    public SolvedBoard WithMarks(List<string>? bonus)
    {
        var placed = (bonus ?? []).Index().Take(Board.bonus.Length)
            .Where(mark => mark.Item is "D" or "T" or "W" && Board.bonus[mark.Index] is not ('D' or 'T' or 'V' or 'W'))
            .DistinctBy(mark => mark.Item).ToList();
        if (placed.Count == 0)
        {
            return this;
        }

        var marks = Record.bonus!.ToList();
        placed.ForEach(mark => marks[mark.Index] = mark.Item);
        return this with { Board = Board.WithBonus(marks) };
    }

    /// <summary>The words that really are on the board, each only once, with their scores. Everything else that a client sends is ignored.</summary>
    public List<GameRoundMove> Judge(IEnumerable<GameRoundMove> moves) =>
    [
        .. moves.Where(move => IsTraceable(move.Sequence))
            .Select(move => (Word: Board.GetWordWithoutSpecialCharacters(move.Sequence), Move: move))
            .Where(found => Words.Contains(found.Word))
            .DistinctBy(found => found.Word)
            .Select(found => new GameRoundMove
            {
                Sequence = found.Move.Sequence,
                TimeOffset = found.Move.TimeOffset,
                Word = Board.WordForSequence(found.Move.Sequence),
                TotalScore = Board.TotalScoreForSequence(found.Move.Sequence),
            }),
    ];

    private static bool IsTraceable(List<int> tiles) =>
        tiles.Distinct().Count() == tiles.Count
        && tiles.Zip(tiles.Skip(1)).All(pair =>
            Math.Abs((pair.First / BoardConstants.columns) - (pair.Second / BoardConstants.columns)) <= 1
            && Math.Abs((pair.First % BoardConstants.columns) - (pair.Second % BoardConstants.columns)) <= 1);
}
