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

    // By tile: its letter in lookup form, the letters around it as bits, and what it adds to the score and to the word's number.
    private readonly char[] _letters = new char[nbrOfTiles];
    private readonly uint[] _lettersNear = new uint[nbrOfTiles];
    private readonly int[] _points = new int[nbrOfTiles];
    private readonly int[] _factors = new int[nbrOfTiles];
    private readonly int[] _letterNumbers = new int[nbrOfTiles];

    // At row n the nodes that n traced tiles and one more lead to, by the number of that tile.
    private readonly uint[] _reached = new uint[nbrOfTiles * nbrOfTiles];

    // The best path of each word in the order of finding; a path that was beaten is empty. Their places, by the word's number, stand in
    // a hash table, one more than they are since 0 is free.
    private readonly List<Path> _found = [];
    private int[] _places = new int[1024];

    /// <summary>Whether a word in lookup form is valid on the board.</summary>
    public bool ContainsWord(Board board, string word) => board.ValidWords.LookUp(word);

    /// <summary>Adds the board's words of two letters and more in lookup form to a set, and the best move for each to a list.</summary>
    /// <remarks>
    /// Paths are tried in the order of their tile numbers. Of equal scores the first path stays; a path that beats an earlier one
    /// moves its word to the end of the list.
    /// </remarks>
    public void FindAllWords(Board board, ISet<string> allWords, List<GameRoundMove> moves)
    {
        Prepare(board);
        const int AllTiles = (1 << nbrOfTiles) - 1;
        Extend(board.ValidWords, new Path(0, 0, 0, 0, 1), Dawg.FirstLetters, AllTiles, AllTiles);

        moves.EnsureCapacity(moves.Count + _found.Count);
        foreach (var path in _found)
        {
            if (path.Length == 0)
                continue;
            var sequence = path.ToSequence();
            var lookup = string.Create(path.Length, (path.Tiles, _letters), static (word, source) =>
            {
                for (var i = word.Length - 1; i >= 0; i--, source.Tiles >>= 4)
                    word[i] = source._letters[(int)source.Tiles & 0xF];
            });
            var word = Letters.Display(board.language, lookup);
            if (!allWords.Add(lookup))
            {
                var earlier = moves.FindIndex(move => move.Word == word);
                if (earlier < 0 || moves[earlier].TotalScore >= path.Score)
                    continue;
                moves.RemoveAt(earlier);
            }
            moves.Add(new GameRoundMove { Sequence = sequence, Word = word, TotalScore = path.Score });
        }
    }

    private void Prepare(Board board)
    {
        _found.Clear();
        Array.Clear(_places);
        Array.Clear(_tilesWithLetter);
        for (var tile = 0; tile < nbrOfTiles; tile++)
        {
            _points[tile] = board.points[tile] * Board.LetterFactor(board.bonus[tile]);
            _factors[tile] = Board.WordFactor(board.bonus[tile]);
            _letterNumbers[tile] = Array.IndexOf(board.tiles, board.tiles[tile]);
            var letter = _letters[tile] = Letters.ToLookup(board.tiles[tile]);
            if (letter <= 0xFF)
                _tilesWithLetter[letter] |= 1 << tile;
        }
        for (var tile = 0; tile < nbrOfTiles; tile++)
        {
            _lettersNear[tile] = 0;
            for (var near = s_neighbours[tile]; near != 0; near &= near - 1)
                _lettersNear[tile] |= 1u << _letters[BitOperations.TrailingZeroCount(near)];
        }
    }

    /// <param name="list">The dictionary's list of letters that may follow the path.</param>
    /// <param name="free">The tiles not on the path.</param>
    /// <param name="near">Those of them beside its last tile.</param>
    private void Extend(Dawg dictionary, in Path path, uint list, int free, int near)
    {
        var reached = _reached.AsSpan(path.Length * nbrOfTiles, nbrOfTiles);
        var reachedTiles = 0;
        uint node;
        do
        {
            node = dictionary.Nodes[list++];
            var tiles = _tilesWithLetter[node >> 24] & near;
            if (tiles == 0)
                continue;
            reachedTiles |= tiles;
            do
            {
                reached[BitOperations.TrailingZeroCount(tiles)] = node;
                tiles &= tiles - 1;
            }
            while (tiles != 0);
        }
        while ((node & Dawg.EndOfList) == 0);

        for (; reachedTiles != 0; reachedTiles &= reachedTiles - 1)
        {
            var tile = BitOperations.TrailingZeroCount(reachedTiles);
            node = reached[tile];
            var left = free & ~(1 << tile);
            var next = (dictionary.LettersFrom[node & Dawg.Following] & _lettersNear[tile]) == 0 ? 0 : left & s_neighbours[tile];
            var isWord = (node & Dawg.EndOfWord) != 0 && path.Length > 0;
            if (next == 0 && !isWord)
                continue;

            var longer = new Path(
                path.Tiles << 4 | (uint)tile,
                path.Word << 4 | (uint)_letterNumbers[tile],
                path.Length + 1,
                path.Points + _points[tile],
                path.Factor * _factors[tile]);
            if (isWord)
                Record(longer);
            if (next != 0)
                Extend(dictionary, longer, node & Dawg.Following, left, next);
        }
    }

    private void Record(in Path path)
    {
        ref var place = ref PlaceOf(path);
        if (place != 0)
        {
            if (_found[place - 1].Score >= path.Score)
                return;
            _found[place - 1] = default;
        }
        _found.Add(path);
        place = _found.Count;
        if (2 * _found.Count > _places.Length)
            GrowPlaces();
    }

    private ref int PlaceOf(in Path path)
    {
        var mask = _places.Length - 1;
        var i = (int)(path.Word * 0x9E3779B97F4A7C15 >> 40) & mask;
        while (_places[i] != 0 && !_found[_places[i] - 1].SpellsLike(path))
            i = (i + 1) & mask;
        return ref _places[i];
    }

    private void GrowPlaces()
    {
        _places = new int[2 * _places.Length];
        for (var i = 0; i < _found.Count; i++)
        {
            if (_found[i].Length > 0)
                PlaceOf(_found[i]) = i + 1;
        }
    }

    private static int NeighboursOf(int tile) => Enumerable.Range(0, nbrOfTiles)
        .Where(other => other != tile && Math.Abs(other / columns - tile / columns) <= 1 && Math.Abs(other % columns - tile % columns) <= 1)
        .Sum(static other => 1 << other);

    /// <summary>Traced tiles, their word, and what their score is made of.</summary>
    /// <param name="Tiles">Four bits for each, the first one uppermost.</param>
    /// <param name="Word">The same for the first tile of the board with each letter.</param>
    private readonly record struct Path(ulong Tiles, ulong Word, int Length, int Points, int Factor)
    {
        public int Score => Points * Factor + Board.LengthScore(Length);

        public bool SpellsLike(in Path other) => Word == other.Word && Length == other.Length;

        public List<int> ToSequence()
        {
            var sequence = new List<int>(Length);
            for (var shift = 4 * (Length - 1); shift >= 0; shift -= 4)
                sequence.Add((int)(Tiles >> shift) & 0xF);
            return sequence;
        }
    }
}
