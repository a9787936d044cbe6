using System.Numerics;
using System.Runtime.Intrinsics;
using static Worbix.Words.BoardConstants;

namespace Worbix.Words;

/// <summary>Checks and finds the words of boards. A solver reuses its working memory for each board, so each thread needs its own solver.</summary>
/// <remarks>
/// The search follows the tiles and the dictionary's nodes at the same time. A set of tiles is a number in which bit i stands for tile i.
/// </remarks>
public sealed class Solver
{
    private const int AllTiles = (1 << nbrOfTiles) - 1;

    private static readonly int[] Neighbours = [.. Enumerable.Range(0, nbrOfTiles).Select(NeighboursOf)];

    private readonly char[] _letters = new char[nbrOfTiles];
    private readonly uint[] _letterBits = new uint[nbrOfTiles];
    private readonly int[] _points = new int[nbrOfTiles];
    private readonly int[] _wordFactors = new int[nbrOfTiles];
    private readonly int[] _firstTilesWithLetter = new int[nbrOfTiles];

    // The best path of each word. A better path is added at the end, and an empty path takes the place of the old one.
    private readonly List<Path> _found = [];

    // A hash table that finds a word's path. It contains the path's index in _found plus 1, or 0 for a free entry.
    private int[] _places = new int[1024];

    /// <param name="word">In Latin letters: for example, "MIR" for the Russian "МИР".</param>
    public bool ContainsWord(Board board, string word) => board.ValidWords.LookUp(word);

    /// <param name="letters">In Latin letters: for example, "MI" for the Russian "МИ".</param>
    public bool IsBoardContainingPrefix(Board board, string letters) => board.dawg?.ContainsPrefix(letters)
        ?? letters.Length > 0 && board.words.Any(word => word.Length > letters.Length && word.StartsWith(letters, StringComparison.Ordinal));

    /// <summary>
    /// Finds all words with at least two letters, and the move with the highest score for each word. <see cref="RudeWords"/> get no move, because the
    /// game chooses from the moves what it shows and plays.
    /// </summary>
    /// <param name="allWords">Gets the words in Latin letters: for example, "MIR" for the Russian "МИР".</param>
    /// <param name="moves">Moves that begin with the first tile come first. If two moves for a word have equal scores, the first one is used.</param>
    public void FindAllWords(Board board, ISet<string> allWords, List<GameRoundMove> moves)
    {
        Prepare(board);
        Extend(board.ValidWords, new Path(0, 0, 0, 0, 1), Dawg.FirstLetters, AllTiles, TilesWith(board.ValidWords.LettersFrom[Dawg.FirstLetters]));

        moves.EnsureCapacity(moves.Count + _found.Count);
        foreach (var path in _found)
        {
            if (path.Length == 0)
            {
                continue;
            }
            var lookup = string.Create(path.Length, (path.Tiles, _letters), static (word, source) =>
            {
                for (var i = word.Length - 1; i >= 0; i--, source.Tiles >>= 4)
                {
                    word[i] = source._letters[(int)source.Tiles & 0xF];
                }
            });
            var move = new GameRoundMove { Sequence = path.ToSequence(), Word = Letters.Display(board.language, lookup), TotalScore = path.Score };
            if ((allWords.Add(lookup) || RemoveWorse(moves, move)) && !RudeWords.Contains(board.language, move.Word))
            {
                moves.Add(move);
            }
        }
    }

    private static bool RemoveWorse(List<GameRoundMove> moves, GameRoundMove move)
    {
        var earlier = moves.FindIndex(other => other.Word == move.Word);
        if (earlier < 0 || moves[earlier].TotalScore >= move.TotalScore)
        {
            return false;
        }
        moves.RemoveAt(earlier);
        return true;
    }

    private void Prepare(Board board)
    {
        _found.Clear();
        Array.Clear(_places);
        for (var tile = 0; tile < nbrOfTiles; tile++)
        {
            _points[tile] = board.points[tile] * Board.LetterFactor(board.bonus[tile]);
            _wordFactors[tile] = Board.WordFactor(board.bonus[tile]);
            _firstTilesWithLetter[tile] = Array.IndexOf(board.tiles, board.tiles[tile]);
            _letters[tile] = Letters.ToLookup(board.tiles[tile]);
            _letterBits[tile] = board.ValidWords.BitOf(_letters[tile]);
        }
    }

    /// <param name="list">The dictionary's list of letters that may follow the path.</param>
    /// <param name="free">The tiles that aren't on the path.</param>
    /// <param name="next">The free tiles that are beside the path's last tile and have a letter of the list.</param>
    private void Extend(Dawg dictionary, in Path path, uint list, int free, int next)
    {
        var letters = dictionary.LettersFrom[list];
        for (; next != 0; next &= next - 1)
        {
            var tile = BitOperations.TrailingZeroCount(next);
            var earlierLetters = letters & (_letterBits[tile] - 1);
            var node = dictionary.Nodes[list + (uint)BitOperations.PopCount(earlierLetters)];
            var following = node & Dawg.Following;
            var left = free & ~(1 << tile);
            var afterwards = left & Neighbours[tile] & TilesWith(dictionary.LettersFrom[following]);
            var isWord = (node & Dawg.EndOfWord) != 0 && path.Length > 0;
            if (afterwards == 0 && !isWord)
            {
                continue;
            }

            var longer = new Path(
                path.Tiles << 4 | (uint)tile,
                path.Word << 4 | (uint)_firstTilesWithLetter[tile],
                path.Length + 1,
                path.Points + _points[tile],
                path.Factor * _wordFactors[tile]);
            if (isWord)
            {
                Record(longer);
            }
            if (afterwards != 0)
            {
                Extend(dictionary, longer, following, left, afterwards);
            }
        }
    }

    /// <summary>Returns one bit for each tile. The bit is set if the tile has one of these letters.</summary>
    private int TilesWith(uint letters)
    {
        var others = Vector512.Equals(Vector512.Create(_letterBits) & Vector512.Create(letters), Vector512<uint>.Zero);
        return AllTiles & ~(int)others.ExtractMostSignificantBits();
    }

    private void Record(in Path path)
    {
        ref var place = ref PlaceOf(path);
        if (place != 0)
        {
            if (_found[place - 1].Score >= path.Score)
            {
                return;
            }
            _found[place - 1] = default;
        }
        _found.Add(path);
        place = _found.Count;
        if (2 * _found.Count > _places.Length)
        {
            GrowPlaces();
        }
    }

    private ref int PlaceOf(in Path path)
    {
        var mask = _places.Length - 1;
        var i = (int)(path.Word * 0x9E3779B97F4A7C15 >> 40) & mask;
        while (_places[i] != 0 && !_found[_places[i] - 1].SpellsLike(path))
        {
            i = (i + 1) & mask;
        }
        return ref _places[i];
    }

    private void GrowPlaces()
    {
        _places = new int[2 * _places.Length];
        for (var i = 0; i < _found.Count; i++)
        {
            if (_found[i].Length > 0)
            {
                PlaceOf(_found[i]) = i + 1;
            }
        }
    }

    private static int NeighboursOf(int tile) => Enumerable.Range(0, nbrOfTiles)
        .Where(other => other != tile && Math.Abs(other / columns - tile / columns) <= 1 && Math.Abs(other % columns - tile % columns) <= 1)
        .Sum(static other => 1 << other);

    /// <summary>A way to form a word on the board, and the numbers for its score.</summary>
    /// <param name="Tiles">The index of each tile, in four bits. The first tile has the highest bits.</param>
    /// <param name="Word">
    /// Equal for all paths that spell the same word, so that the best of them can be found. Like <paramref name="Tiles"/>, but instead of each tile,
    /// contains the board's first tile with the same letter.
    /// </param>
    private readonly record struct Path(ulong Tiles, ulong Word, int Length, int Points, int Factor)
    {
        public int Score => Points * Factor + Board.LengthScore(Length);

        public bool SpellsLike(in Path other) => Word == other.Word && Length == other.Length;

        public List<int> ToSequence()
        {
            var sequence = new List<int>(Length);
            for (var shift = 4 * (Length - 1); shift >= 0; shift -= 4)
            {
                sequence.Add((int)(Tiles >> shift) & 0xF);
            }
            return sequence;
        }
    }
}
