using Worbix.Events;
using static Worbix.Engine.Ui;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Round;

public sealed partial class StatsController
{
    private readonly PlayerDataController m_MySide = new();
    private readonly PlayerDataController m_OpponentSide = new();
    private readonly TournamentStatsViewController m_TournamentData = new();
    private readonly EventStatsViewController m_EventStatsView = new();
    private readonly Tag m_ResultsContainer = new() { Side = SkiaSharp.SKTextAlign.Center };
    private readonly Component m_AllWordsBookIcon;
    private readonly BoardMiniController m_BoardMiniController;
    private readonly StatsTableViewController m_TableViewController;
    private readonly Button m_ReplayButton;
    private readonly Tabs _tabs;

    public StatsController()
    {
        var summary = new SummaryController();
        m_BoardMiniController = SmallBoard().Object.Add(new BoardMiniController { gameResultData = Result });
        m_TableViewController = new StatsTableViewController { boardMiniController = m_BoardMiniController, summaryController = summary };
        m_AllWordsBookIcon = Card(
            Icon(Icons.Meaning, Tone.Second).At(24, 40, 104, 104),
            Name(Localize("STATS_DICTIONARY")).Fill(152, 0, 24, 0));

        this.Fill().With(Screen(
            Row(Metrics.Gap, m_MySide.Grow(), m_OpponentSide.Grow(), m_AllWordsBookIcon.Grow(), m_TournamentData.Grow(), m_EventStatsView.Grow())
                .AlongTop(184, 192, Metrics.Margin),
            m_ResultsContainer.AlongTop(46, 169),
            new Card { Corner = Metrics.LeadCorner }.AlongTop(440, 408, Metrics.Margin).With(
                m_BoardMiniController.At(28, 28, 384, 384),
                summary.Fill(452, 36, 28, 0),
                m_ReplayButton = Button(Localize("STATS_REPLAY"), OnReplayPressed, Icons.Again).At(452, 344, 260, 76)),
            _tabs = Tabs(tab => Select(allWords: tab == 1)).AlongTop(104, 880, Metrics.Margin),
            Card(m_TableViewController.Fill()).Fill(Metrics.Margin, 1004, Metrics.Margin, Metrics.Margin)));
    }

    private string AllWordsTitle { set => _tabs.Titles = [Localize("STATS_FOUND_WORDS"), value]; }
}
