/*
 * Compares the game's word search with a plain one on the same boards. LoadBoards reads the
 * dictionary and makes the boards once. Both benchmarks then clear and refill the same word set
 * and move list for each board, and return the number of moves, so the two results can be checked
 * against each other. The plain search extends paths tile by tile in Extend, looks their letters
 * up with Walk and keeps the finds with Record.
 */
using System.Text;
using BenchmarkDotNet.Attributes;
using Worbix.Words;
using Language = Worbix.Words.BoardConstants.Language;

namespace Worbix.Benchmarks;

/// <summary>Finds all words of 1,000 English boards; one operation is one board.</summary>
[MemoryDiagnoser]
public class SolverBenchmarks
{
    private const int Boards = 1000;

    private readonly Solver _solver = new();
    private readonly HashSet<string> _words = [];
    private readonly List<GameRoundMove> _moves = [];
    private Board[] _boards = [];
    private byte[] _nodes = [];

    [GlobalSetup]
    public void LoadBoards()
    {
        var reader = new FileReader(Path.Combine(AppContext.BaseDirectory, "assets"), static message => throw new InvalidDataException(message));
        reader.ReadDictionary(Language.English);
        // Without the first 8 bytes, node n begins at byte 4 * n, as Walk expects.
        _nodes = reader.dawg!.ToResource()[8..];
        _boards = [.. reader.ReadSeeds(Language.English).Take(Boards).Select(seed =>
        {
            var board = new Board { dawg = reader.dawg };
            board.GenerateLettersUsingSeed(seed, includeBonusTiles: true, seed);
            return board;
        })];
    }

    /// <summary>
    /// The measured time is divided by this number, so it has to match the number of boards in
    /// _boards.
    /// </summary>
    [Benchmark(OperationsPerInvoke = Boards)]
    public int FindAllWords()
    {
        var found = 0;
        foreach (var board in _boards)
        {
            _words.Clear();
            _moves.Clear();
            _solver.FindAllWords(board, _words, _moves);
            found += _moves.Count;
        }
        return found;
    }

    /// <summary>
    /// For comparison, the search as one would first write it: it makes a text for every path, and looks each text up twice, as a word and
    /// as the beginning of one.
    /// </summary>
    [Benchmark(Baseline = true, OperationsPerInvoke = Boards)]
    public int FindAllWordsPlainly()
    {
        var found = 0;
        foreach (var board in _boards)
        {
            _words.Clear();
            _moves.Clear();
            for (var tile = 0; tile < BoardConstants.nbrOfTiles; tile++)
            {
                Extend(board, [tile]);
            }
            found += _moves.Count;
        }
        return found;
    }

    /// <summary>
    /// Tries each tile that can follow the path, depth first. All levels share the one list, so
    /// each takes its tile off again before it tries the next. The single tile that a search starts
    /// with is not looked up as a word.
    /// </summary>
    private void Extend(Board board, List<int> path)
    {
        for (var tile = 0; tile < BoardConstants.nbrOfTiles; tile++)
        {
            var last = path[^1];
            // Tiles are numbered row by row, four to a row. Tiles 5 and 10 touch, as row and
            // column differ by 1; tiles 3 and 4 don't, as their columns are 3 and 0.
            if (path.Contains(tile) || Math.Abs(tile / 4 - last / 4) > 1 || Math.Abs(tile % 4 - last % 4) > 1)
            {
                continue;
            }
            path.Add(tile);
            var letters = new byte[path.Count];
            for (var i = 0; i < letters.Length; i++)
            {
                letters[i] = (byte)Letters.ToLookup(board.tiles[path[i]]);
            }
            var word = Encoding.Latin1.GetString(letters);
            if (Walk(Encoding.Latin1.GetBytes(word), toTheEnd: true))
            {
                Record(board, path, word);
            }
            // Goes deeper only if the dictionary can follow these letters; otherwise the number of
            // paths would explode.
            if (Walk(letters, toTheEnd: false))
            {
                Extend(board, path);
            }
            path.RemoveAt(path.Count - 1);
        }
    }

    /// <summary>
    /// Follows the letters through nodes of four bytes: the letter, then flags with the upper 4
    /// bits of the next node's index, then its lower 16 bits. Flag 0x20 marks the last of the
    /// neighbouring nodes to choose from, and 0x10 the end of a word. The bytes 0x11, 0x02, 0x03
    /// thus end a word and lead on to node 0x10203. With toTheEnd false, it is enough that every
    /// letter was found.
    /// </summary>
    private bool Walk(byte[] word, bool toTheEnd)
    {
        var node = 1;
        var isWord = false;
        foreach (var letter in word)
        {
            while (_nodes[4 * node] != letter)
            {
                if ((_nodes[4 * node + 1] & 0x20) != 0)
                {
                    return false;
                }
                node++;
            }
            isWord = (_nodes[4 * node + 1] & 0x10) != 0;
            node = (_nodes[4 * node + 1] & 0x0F) << 16 | _nodes[4 * node + 2] << 8 | _nodes[4 * node + 3];
        }
        return isWord || !toTheEnd;
    }

    /// <summary>
    /// Keeps one move per word, the one with the highest score. If a word worth 12 is found again
    /// for 15, the new move replaces the old; at equal scores the earlier one stays. Each word in
    /// _words has its move in _moves, so the search for the earlier one succeeds.
    /// </summary>
    private void Record(Board board, List<int> path, string word)
    {
        var move = new GameRoundMove { Sequence = [.. path], Word = word, TotalScore = board.TotalScoreForSequence(path) };
        if (!_words.Add(word))
        {
            var earlier = _moves.FindIndex(other => other.Word == word);
            if (_moves[earlier].TotalScore >= move.TotalScore)
            {
                return;
            }
            _moves.RemoveAt(earlier);
        }
        _moves.Add(move);
    }
}
