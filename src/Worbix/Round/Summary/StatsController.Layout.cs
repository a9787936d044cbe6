/*
 * Builds the controls of the summary screen once and places them for upright and wide screens. The
 * constructor joins the word list to the small board and the summary, so that a selected word
 * reaches both. Arrange sets the positions by hand. It runs from the responsive layout and again
 * from ShowRound, because the height of the top row depends on which panels are active.
 */
using Worbix.Events;
using Worbix.Scenes;

namespace Worbix.Round;

public sealed partial class StatsController
{
    private readonly PlayerDataController _mySide = new();
    private readonly PlayerDataController _opponentSide = new();
    private readonly TournamentStatsViewController _tournamentData = new();
    private readonly EventStatsViewController _eventStatsView = new();
    private readonly Tag _resultsContainer = new();
    private readonly Component _allWordsBookIcon;
    private readonly BoardMiniController _boardMiniController;
    private readonly StatsTableViewController _tableViewController;
    private readonly Button _replayButton;
    private readonly Tabs _tabs;
    private readonly Stack _top;
    private readonly Card _wordCard;
    private readonly SummaryController _summary;
    private readonly Card _list;

    public StatsController()
    {
        var summary = new SummaryController();
        _boardMiniController = SmallBoard().Object.Add(new BoardMiniController { gameResultData = Result });
        _tableViewController = new StatsTableViewController { boardMiniController = _boardMiniController, summaryController = summary };
        _allWordsBookIcon = Card(
            Icon(Icons.Meaning, Tone.Second).At(24, 40, 104, 104),
            Name(Localize("STATS_DICTIONARY")).Fill(152, 0, 24, 0));

        this.Fill().With(Screen(
            _top = Row(Metrics.Gap, _mySide.Grow(), _opponentSide.Grow(), _allWordsBookIcon.Grow(), _tournamentData.Grow(), _eventStatsView.Grow()),
            _resultsContainer.AlongTop(46, 169, Metrics.Margin + 28).WideRight(),
            _wordCard = new Card { Corner = Metrics.LeadCorner }.With(
                _boardMiniController,
                _summary = summary,
                _replayButton = Button(Localize("STATS_REPLAY"), OnReplayPressed, Icons.Again)),
            _tabs = Tabs(tab => Select(allWords: tab == 1)),
            _list = Card(_tableViewController.Fill()),
            PrimaryButton(Localize("TUTORIAL_BUTTON_CONTINUE"), () => Navigation.OnBackPressed()).AlongBottom(152, Metrics.Margin, Metrics.Margin).WideLeft()));
        Object.Add(new ResponsiveLayout(Arrange));
    }

    /// <summary>The standings of an event or a tournament need more height than the panels of two players, so the parts below move down.</summary>
    private void Arrange(bool isWide)
    {
        const float top = WorbixHeaderController.Height;
        const float gap = 32;
        const float foot = Metrics.Margin + 152 + gap;
        // ShowRound has to switch the standings on or off before this is read.
        var height = _tournamentData.Object.IsActive || _eventStatsView.Object.IsActive ? ClimbingPanel.Height : 184;
        var below = top + height + gap;
        if (isWide)
        {
            // The tabs and the list take the left column, the panels and the word card the right
            // one, 1080 further on.
            const float left = -540 + Metrics.Margin;
            const float right = 540 + Metrics.Margin;
            // Standings leave less height for the board, so it shrinks from 852 to 540. Centred in
            // 984, its left edge is then at (984 - 540) / 2 = 222 instead of 66.
            var side = height > 184 ? 540f : 852;
            _top.At(right, top, 984, height);
            _wordCard.At(right, below, 984, Engine.Screen.WideReference.Y - Metrics.Margin - below);
            _boardMiniController.At((984 - side) / 2, 28, side, side);
            // Starts 28 below the board: 28 + side + 28 = side + 56. The replay button ends at the
            // same bottom edge, side + 260.
            _summary.At(66, side + 56, 852, 204);
            _replayButton.At(658, side + 184, 260, 76);
            _tabs.At(left, top, 984, 104);
            _list.Fill(left, top + 124, right, foot);
        }
        else
        {
            _top.AlongTop(height, top, Metrics.Margin);
            // The card is as high as the board with 28 above and below it: 28 + 384 + 28 = 440.
            _wordCard.AlongTop(440, below, Metrics.Margin);
            _boardMiniController.At(28, 28, 384, 384);
            _summary.Fill(452, 36, 28, 0);
            _replayButton.At(452, 344, 260, 76);
            _tabs.AlongTop(104, below + 440 + gap, Metrics.Margin);
            _list.Fill(Metrics.Margin, below + 440 + gap + 124, Metrics.Margin, foot);
        }
    }

    /// <summary>
    /// The order matters: tab 0 is the found words and tab 1 all words, as in Select.
    /// </summary>
    private string AllWordsTitle { set => _tabs.Titles = [Localize("STATS_FOUND_WORDS"), value]; }
}
