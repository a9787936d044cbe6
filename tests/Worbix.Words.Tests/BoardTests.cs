/*
 * Checks how a Board is filled, scored and read. Boards come from a seed, from a list of letters
 * sent by a server, or from arrays that the test sets itself. Sequences are lists of tile indices,
 * which the board turns into a score, a word to show or a word to look up. Solver then tells which
 * words the board accepts.
 */
using static Worbix.Words.BoardConstants;

namespace Worbix.Words.Tests;

public class BoardTests
{
    /// <summary>
    /// All letters are worth 1. Five letters earn 5 more for their length, four earn nothing more.
    /// D doubles its letter: 2 + 3 = 5. V and W together multiply the word by six before the length
    /// is added: 5 × 6 + 5 = 35.
    /// </summary>
    [Theory]
    [InlineData("                ", 5, 10)]
    [InlineData("V   W           ", 5, 35)]
    [InlineData("D               ", 4, 5)]
    [InlineData("                ", 4, 4)]
    public void A_word_scores_its_letters_its_marks_and_its_length(string bonus, int length, int score)
    {
        var board = new Board();
        board.points.AsSpan().Fill(1);
        // A row needs at least nbrOfTiles characters, one mark for each tile, or the copy throws.
        bonus.CopyTo(0, board.bonus, 0, nbrOfTiles);

        Assert.Equal(score, board.TotalScoreForSequence([.. Enumerable.Range(0, length)]));
    }

    [Fact]
    public void A_seed_gives_the_same_board_everywhere()
    {
        var board = new Board();
        board.GenerateLettersUsingSeed(1, includeBonusTiles: true, bonusSeed: 1);

        // These letters pin the generator: a change in the number or order of its random draws
        // would show here, and programs that share just a seed would see different boards.
        Assert.Equal("EDTLVRRNHLOWUUTA", new string(board.tiles));
        // Marks are counted by kind, not by place, and the tiles without one collapse into a
        // single space. The text means one D, two T, two V and one W.
        Assert.Equal(" DTTVVW", string.Concat(board.bonus.Distinct().Order().Select(mark => mark == ' ' ? " " : new string(mark, board.bonus.Count(other => other == mark)))));
    }

    /// <summary>
    /// Letters arrive as codes: "(" is the German Ü and "a" the Russian Ш. Turkish needs two forms,
    /// as its dotted i is shown as İ but looked up as i, apart from I.
    /// </summary>
    [Theory]
    [InlineData(Language.Swedish, "Å", 4, "Å", "Å")]
    [InlineData(Language.German, "(", 0, "Ü", "Ü")]
    [InlineData(Language.Russian, "a", 8, "Ш", "a")]
    [InlineData(Language.Turkish, "I", 2, "I", "I")]
    [InlineData(Language.Turkish, "i", 1, "İ", "i")]
    [InlineData(Language.Greek, "e", 10, "Ξ", "e")]
    public void A_letter_has_one_form_to_read_and_one_to_look_up(Language language, string letter, int points, string shown, string lookup)
    {
        var board = new Board();
        board.GenerateBoard((int)language, null, [.. Enumerable.Repeat(letter, nbrOfTiles)], [], null);

        Assert.Equal(points, board.points[0]);
        Assert.Equal(shown, board.TileLetterAt(board.tiles[0]));
        Assert.Equal(shown + shown, board.WordForSequence([0, 1]));
        Assert.Equal(lookup + lookup, board.GetWordWithoutSpecialCharacters([0, 1]));
    }

    [Fact]
    public void A_server_board_has_its_own_words_only()
    {
        var board = new Board { dawg = Dawg.Compile(["AB"]) };
        string[] letters = [.. "ABCDEFGHIJKLMNOP".Select(static letter => letter.ToString())];
        // The server's list replaces the compiled one, and the blacklist then removes AB from it.
        // The later call with no words must not fall back on the compiled list either.
        board.GenerateBoard(0, null, letters, ["BC", "AB"], new Blacklist());
        var solver = new Solver();

        Assert.True(solver.ContainsWord(board, "BC"));
        Assert.False(solver.ContainsWord(board, "AB"));
        board.GenerateBoard(0, null, letters, [], null);
        Assert.False(solver.ContainsWord(board, "AB"));

        // Too few letters, an empty letter and an unknown language are refused before a tile
        // changes. Otherwise the first tile would now be B, the start of letters[1..].
        Assert.Throws<ArgumentException>(() => board.GenerateBoard(0, null, letters[1..], ["BC"], null));
        Assert.Throws<ArgumentException>(() => board.GenerateBoard(0, null, [.. letters[1..], ""], ["BC"], null));
        Assert.Throws<ArgumentException>(() => board.GenerateBoard(99, null, letters, ["BC"], null));
        Assert.Equal('A', board.tiles[0]);
    }

    private sealed class Blacklist : IBlackList
    {
        public bool HasBlackList(int language) => true;

        public bool IsBlackListed(int language, string word) => word == "AB";
    }
}
