/*
 * Builds the tournament screen and switches its main content. The chart with both leaderboards,
 * the welcome view and the end view share the area below the header, and Show makes one of them
 * visible. The play and claim buttons also share one position, and the state logic in the rest of
 * the class activates the one that applies.
 */
namespace Worbix.Events;

public sealed partial class TournamentOverviewControllerV2
{
    /// <summary>
    /// Where the content below the header starts. Children of _chart are placed relative to it, so
    /// 204 - Top, which is -124, lifts the tabs in the wide layout to 204 from the top of the
    /// screen.
    /// </summary>
    private const float Top = 328;

    private readonly Picture _divisionImage = new() { KeepsAspect = true };
    private readonly PlainLabel _divisionText = Text("", Styles.Title);
    private readonly PlainLabel _daysText = Note();
    private readonly TournamentTimeTicker _ticker = new();
    private readonly WeekSlider _dayIndicator = new();
    private readonly StandingFigures _topStats = new();
    private readonly TournamentTableViewControllerV2 _tableViewController = new();
    private readonly Stack _prizes = Column(12);
    private readonly Area _chart;
    private readonly TournamentWelcomeView _tournamentWelcomeView = new();
    private readonly TournamentEndView _tournamentEndView = new();
    private readonly PlayButton _playButton;
    private readonly Button _claimButton;
    private readonly Tab _dailyTab;
    private readonly Tab _weeklyTab;

    public TournamentOverviewControllerV2()
    {
        // The lambda names tabs that don't exist yet, which works because it reads the fields only
        // when a title is chosen. The titles stay empty until SetTabText fills them.
        var titles = Tabs(tab => SetActiveTab(tab == 0 ? _dailyTab! : _weeklyTab!), "", "");
        // _activeTab needs a value from the start, since SetActiveTab disables the old tab before
        // it enables the new one. Choosing the daily tab first therefore changes nothing.
        _activeTab = _dailyTab = new Tab(titles, 0, _tableViewController.DailyContent);
        _weeklyTab = new Tab(titles, 1, _tableViewController.WeeklyContent);
        this.With(Screen(
            _chart = Area(
                _dayIndicator.AlongTop(WeekSlider.Height, 0, Metrics.Margin).WideLeft(),
                _topStats.AlongTop(StandingFigures.Height, 116, Metrics.Margin).WideLeft(),
                Area(_prizes.AlongTop(700)).WideOnly().WideLeft(top: 284, height: 700, margin: Metrics.Margin),
                titles.AlongTop(96, 268, Metrics.Margin).WideRight(top: 204 - Top, height: 96, margin: Metrics.Margin),
                _tableViewController.Fill(top: 380).WideRight(top: 316 - Top)).Fill(top: Top),
            _tournamentWelcomeView.Fill(top: Top),
            _tournamentEndView.Fill(top: Top, bottom: 200),
            _divisionImage.At(Metrics.Margin, 204, 96, 96).WideLeft(),
            _divisionText.At(168, 200, 622, 60).WideLeft(),
            Row(Metrics.Gap, _daysText.Sized(height: 44), _ticker.Sized(420, 44)).At(168, 258, 620, 44).WideLeft(),
            Row(Metrics.Gap, IconButton(Icons.Leaderboard, SeeAllDivisions), IconButton(Icons.Info, OpenMoreInfoPopup)).AtRight(Metrics.Margin, 204, 216, 96).WideLeft(),
            new FootFade().AlongBottom(350).WideLeft(),
            (_playButton = new PlayButton(Play)).AlongBottom(152, 48, Metrics.Margin).WideLeft(),
            _claimButton = PrimaryButton(Localize("TOURNAMENT_CLAIM_PRICE_BUTTON"), Claim, Icons.Reward).AlongBottom(152, 48, Metrics.Margin).WideLeft()));
    }

    private void Show(Component content, string note)
    {
        ShowOnly(content, _chart, _tournamentWelcomeView, _tournamentEndView);
        // The countdown belongs to the running leaderboards, so it is hidden beside the notes of
        // the welcome and end views.
        _ticker.SetActive(content == _chart);
        _daysText.Text = note;
    }
}
