using Worbix.Events;

namespace Worbix.Round;

public sealed partial class StatsController
{
    private readonly PlayerDataController _mySide = new();
    private readonly PlayerDataController _opponentSide = new();
    private readonly TournamentStatsViewController _tournamentData = new();
    private readonly EventStatsViewController _eventStatsView = new();
    private readonly Tag _resultsContainer = new() { Side = SkiaSharp.SKTextAlign.Center };
    private readonly Component _allWordsBookIcon;
    private readonly BoardMiniController _boardMiniController;
    private readonly StatsTableViewController _tableViewController;
    private readonly Button _replayButton;
    private readonly Tabs _tabs;

    public StatsController()
    {
        var summary = new SummaryController();
        _boardMiniController = SmallBoard().Object.Add(new BoardMiniController { gameResultData = Result });
        _tableViewController = new StatsTableViewController { boardMiniController = _boardMiniController, summaryController = summary };
        _allWordsBookIcon = Card(
            Icon(Icons.Meaning, Tone.Second).At(24, 40, 104, 104),
            Name(Localize("STATS_DICTIONARY")).Fill(152, 0, 24, 0));

        this.Fill().With(Screen(
            Row(Metrics.Gap, _mySide.Grow(), _opponentSide.Grow(), _allWordsBookIcon.Grow(), _tournamentData.Grow(), _eventStatsView.Grow())
                .AlongTop(184, 192, Metrics.Margin).WideLeft(),
            _resultsContainer.AlongTop(46, 169).WideLeft(),
            new Card { Corner = Metrics.LeadCorner }.AlongTop(440, 408, Metrics.Margin).WideLeft(top: 408, bottom: Metrics.Margin, margin: Metrics.Margin).With(Area(
                _boardMiniController.At(28, 28, 384, 384).Wide(static board => board.At(66, 28, 852, 852)),
                summary.Fill(452, 36, 28, 0).Wide(static word => word.At(66, 908, 852, 204)),
                _replayButton = Button(Localize("STATS_REPLAY"), OnReplayPressed, Icons.Again).At(452, 344, 260, 76)
                    .Wide(static button => button.At(658, 1036, 260, 76))).Fill().Wide(static content => content.Centred(984, 1164))),
            _tabs = Tabs(tab => Select(allWords: tab == 1)).AlongTop(104, 880, Metrics.Margin).WideRight(top: 192, height: 104, margin: Metrics.Margin),
            Card(_tableViewController.Fill()).Fill(Metrics.Margin, 1004, Metrics.Margin, Metrics.Margin)
                .WideRight(top: 316, bottom: Metrics.Margin, margin: Metrics.Margin)));
    }

    private string AllWordsTitle { set => _tabs.Titles = [Localize("STATS_FOUND_WORDS"), value]; }
}
