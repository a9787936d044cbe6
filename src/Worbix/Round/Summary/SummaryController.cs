using Worbix.Words;

namespace Worbix.Round;

/// <summary>One word and where its points come from.</summary>
public sealed class SummaryController : BehaviourBase
{
    private readonly PlainLabel _wordFound = Score();
    private readonly WordPoints _totalPoints = new();
    private readonly PlainLabel _wordPoints = Text("", Styles.Unit);
    private readonly PlainLabel _longPoints = Text("", Styles.Unit);
    private readonly Area _sources;

    public SummaryController()
    {
        // Words of twelve letters must fit, too.
        _wordFound.SmallestSize = Styles.Title.Size;
        this.With(
            _wordFound.AlongTop(92, 0).Wide(static word => word.At(0, 0, 440, 92)),
            _totalPoints.AlongTop(60, 106).Wide(static points => points.At(0, 136, 568, 60)),
            _sources = Area(
                Icon(Icons.Points).At(0, 6, 40, 40),
                _wordPoints.Fill(left: 56, bottom: 52),
                Icon(Icons.LongestWord).At(0, 58, 40, 40),
                _longPoints.Fill(left: 56, top: 52)).At(0, 186, 496, 104).Wide(static sources => sources.At(472, 0, 380, 104)));
    }

    /// <param name="board">The board of the player who found the word. Boosters can give each player different bonus marks.</param>
    public void UpdateSummary(GameRoundMove move, Board board)
    {
        var forLength = board.LengthScoreForSequence(move.Sequence);
        _wordFound.Text = board.WordForSequence(move.Sequence);
        _totalPoints.Show(board, move);
        _wordPoints.Text = Localize("X LETTER POINTS", Numbers.Text(move.TotalScore - forLength));
        _longPoints.Text = Localize("X LENGTH POINTS", forLength);
        ShowPoints(true);
    }

    /// <summary>Shows that no word was found.</summary>
    public void EmptySummary()
    {
        _wordFound.Text = Localize("GAME_OVER_BEST_WORD_NO_WORDS");
        ShowPoints(false);
    }

    private void ShowPoints(bool areThere)
    {
        _totalPoints.SetActive(areThere);
        _sources.SetActive(areThere);
    }
}
