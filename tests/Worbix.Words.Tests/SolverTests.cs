namespace Worbix.Words.Tests;

public class SolverTests
{
    private readonly Solver _solver = new();

    [Theory]
    [InlineData("SEA", true, true)]
    [InlineData("SEAT", true, false)]
    [InlineData("SET", false, false)]
    [InlineData("", false, false)]
    public void Letters_may_begin_a_word_of_the_dictionary_or_of_the_server(string letters, bool inDictionary, bool inList)
    {
        var listed = new Board();
        listed.words.Add("SEAT");
        Assert.Equal(inDictionary, _solver.IsBoardContainingPrefix(new Board { dawg = Dawg.Compile(["SEAT"]) }, letters));
        Assert.Equal(inList, _solver.IsBoardContainingPrefix(listed, letters));
    }

    [Fact]
    public void All_words_are_found_with_their_best_paths_as_a_plain_search_finds_them()
    {
        string[] words = ["AT", "TA", "TAT", "TEA", "EAT", "SEAT", "TEASE", "ATE", "STATE", "TASTES", "ZOO"];
        var board = new Board { dawg = Dawg.Compile(words) };
        "TEASTATESEATTEAS".CopyTo(0, board.tiles, 0, 16);
        for (var tile = 0; tile < 16; tile++)
        {
            board.points[tile] = tile % 5;
            board.bonus[tile] = "D  V T W        "[tile];
        }
        var expected = new List<GameRoundMove>();
        for (var tile = 0; tile < 16; tile++)
        {
            Search([tile]);
        }

        var (found, moves) = (new HashSet<string>(), new List<GameRoundMove>());
        _solver.FindAllWords(board, found, moves);

        Assert.Equal(expected.Select(Text), moves.Select(Text));
        Assert.Equal(expected.Select(static move => move.Word).Order(), found.Order());
        Assert.True(found.Count > 5);

        void Search(List<int> path)
        {
            for (var tile = 0; tile < 16; tile++)
            {
                var last = path[^1];
                if (path.Contains(tile) || Math.Abs(tile / 4 - last / 4) > 1 || Math.Abs(tile % 4 - last % 4) > 1 || path.Count == 6)
                {
                    continue;
                }
                List<int> longer = [.. path, tile];
                var move = new GameRoundMove { Sequence = longer, Word = board.WordForSequence(longer), TotalScore = board.TotalScoreForSequence(longer) };
                if (words.Contains(move.Word))
                {
                    var earlier = expected.Find(other => other.Word == move.Word);
                    if (earlier is null || earlier.TotalScore < move.TotalScore)
                    {
                        expected.Remove(earlier!);
                        expected.Add(move);
                    }
                }
                Search(longer);
            }
        }

        static string Text(GameRoundMove move) => $"{move.Word} {move.TotalScore} {string.Join('-', move.Sequence)}";
    }
}
