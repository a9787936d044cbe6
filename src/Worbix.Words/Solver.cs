using System.Numerics;
using static Worbix.Words.BoardConstants;

namespace Worbix.Words;

/// <summary>Tells and finds the words of boards. It keeps its working memory from board to board, so one solver serves one thread.</summary>
/// <remarks>
/// The search follows the dictionary's nodes along with the tiles. Sets of tiles are numbers with bit i for tile i.
/// </remarks>
public sealed class Solver
{
    private static readonly int[] s_neighbours = [.. Enumerable.Range(0, nbrOfTiles).Select(NeighboursOf)];

    private readonly int[] _tilesWithLetter = new int[256];
    private readonly char[] _letters = new char[nbrOfTiles];

    // At row n the nodes that n traced tiles and one more lead to, by the number of that tile.
    private readonly uint[] _reached = new uint[nbrOfTiles * nbrOfTiles];

    private readonly List<Found> _found = [];
    private readonly Dictionary<string, int> _bestOfWord = [];
    private readonly Dictionary<string, int>.AlternateLookup<ReadOnlySpan<char>> _bestOfLetters;

    public Solver() => _bestOfLetters = _bestOfWord.GetAlternateLookup<ReadOnlySpan<char>>();

    /// <summary>Whether a word in lookup form is valid on the board.</summary>
    public bool ContainsWord(Board board, string word) => board.ValidWords.LookUp(word);

    /// <summary>Adds the board's words of two letters and more in lookup form to a set, and the best move for each to a list.</summary>
    /// <remarks>
    /// Paths are tried in the order of their tile numbers. Of equal scores the first path stays; a path that beats an earlier one
    /// moves its word to the end of the list.
    /// </remarks>
    public void FindAllWords(Board board, ISet<string> allWords, List<GameRoundMove> moves)
    {
        Array.Clear(_tilesWithLetter);
        for (var tile = 0; tile < nbrOfTiles; tile++)
        {
            if (Letters.ToLookup(board.tiles[tile]) is var letter and <= (char)0xFF)
                _tilesWithLetter[letter] |= 1 << tile;
        }
        _found.Clear();
        _bestOfWord.Clear();

        const int AllTiles = (1 << nbrOfTiles) - 1;
        Extend(board, board.ValidWords.Nodes, default, Dawg.FirstLetters, AllTiles, AllTiles);

        foreach (var found in _found)
        {
            if (found.Word is null)
                continue;
            var word = Letters.Display(board.language, found.Word);
            if (!allWords.Add(found.Word))
            {
                var earlier = moves.FindIndex(move => move.Word == word);
                if (earlier < 0 || moves[earlier].TotalScore >= found.Score)
                    continue;
                moves.RemoveAt(earlier);
            }
            moves.Add(new GameRoundMove { Sequence = found.Path.ToSequence(), Word = word, TotalScore = found.Score });
        }
    }

    /// <param name="list">The dictionary's list of letters that may follow the path.</param>
    /// <param name="free">The tiles not on the path.</param>
    /// <param name="near">Those of them beside its last tile.</param>
    private void Extend(Board board, ReadOnlySpan<uint> nodes, Path path, uint list, int free, int near)
    {
        var reached = _reached.AsSpan(path.Length * nbrOfTiles, nbrOfTiles);
        var reachedTiles = 0;
        uint node;
        do
        {
            node = nodes[(int)list++];
            var tiles = _tilesWithLetter[node >> 24] & near;
            reachedTiles |= tiles;
            for (; tiles != 0; tiles &= tiles - 1)
                reached[BitOperations.TrailingZeroCount(tiles)] = node;
        }
        while ((node & Dawg.EndOfList) == 0);

        for (; reachedTiles != 0; reachedTiles &= reachedTiles - 1)
        {
            var tile = BitOperations.TrailingZeroCount(reachedTiles);
            var longer = path.With(tile, board);
            node = reached[tile];
            _letters[path.Length] = (char)(node >> 24);
            if ((node & Dawg.EndOfWord) != 0 && longer.Length > 1)
                Record(longer);

            var left = free & ~(1 << tile);
            if ((node & Dawg.Following) is not 0 and var following && (left & s_neighbours[tile]) is not 0 and var next)
                Extend(board, nodes, longer, following, left, next);
        }
    }

    private void Record(Path path)
    {
        var letters = _letters.AsSpan(0, path.Length);
        string? word = null;
        if (_bestOfLetters.TryGetValue(letters, out var best))
        {
            if (_found[best].Score >= path.Score)
                return;
            word = _found[best].Word;
            _found[best] = default;
        }
        word ??= letters.ToString();
        _bestOfWord[word] = _found.Count;
        _found.Add(new Found(word, path, path.Score));
    }

    private static int NeighboursOf(int tile) => Enumerable.Range(0, nbrOfTiles)
        .Where(other => other != tile && Math.Abs(other / columns - tile / columns) <= 1 && Math.Abs(other % columns - tile % columns) <= 1)
        .Sum(static other => 1 << other);

    /// <summary>Traced tiles, four bits each with the first one uppermost, and what their score is made of.</summary>
    private readonly record struct Path(ulong Tiles, int Length, int Points, int Factor)
    {
        public int Score => Points * Factor + Board.LengthScore(Length);

        public Path With(int tile, Board board) => new(
            Tiles << 4 | (uint)tile,
            Length + 1,
            Points + board.points[tile] * Board.LetterFactor(board.bonus[tile]),
            (Length == 0 ? 1 : Factor) * Board.WordFactor(board.bonus[tile]));

        public List<int> ToSequence()
        {
            var sequence = new List<int>(Length);
            for (var shift = 4 * (Length - 1); shift >= 0; shift -= 4)
                sequence.Add((int)(Tiles >> shift) & 0xF);
            return sequence;
        }
    }

    /// <param name="Word">In lookup form. Null once a better path took the word.</param>
    private readonly record struct Found(string? Word, Path Path, int Score);
}
