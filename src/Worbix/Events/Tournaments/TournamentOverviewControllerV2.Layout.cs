using static Worbix.Engine.Ui;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Events;

public sealed partial class TournamentOverviewControllerV2
{
    private const float Top = 328;

    private readonly Picture m_DivisionImage = new() { KeepsAspect = true };
    private readonly PlainLabel m_DivisionText = Text("", Styles.Title);
    private readonly PlainLabel m_DaysText = Note();
    private readonly TournamentTimeTicker m_Ticker = new();
    private readonly WeekSlider m_DayIndicator = new();
    private readonly StandingFigures m_TopStats = new();
    private readonly TournamentTableViewControllerV2 m_TableViewController = new();
    private readonly Area m_Chart;
    private readonly TournamentWelcomeView m_TournamentWelcomeView = new();
    private readonly TournamentEndView m_TournamentEndView = new();
    private readonly PlayButton m_PlayButton;
    private readonly Button m_ClaimButton;
    private readonly Tab m_DailyTab;
    private readonly Tab m_weeklyTab;

    public TournamentOverviewControllerV2()
    {
        var titles = Tabs(tab => SetActiveTab(tab == 0 ? m_DailyTab! : m_weeklyTab!), "", "");
        m_ActiveTab = m_DailyTab = new Tab(titles, 0, m_TableViewController.DailyContent);
        m_weeklyTab = new Tab(titles, 1, m_TableViewController.WeeklyContent);
        this.With(Screen(
            m_Chart = Area(
                m_DayIndicator.AlongTop(WeekSlider.Height, 0, Metrics.Margin),
                m_TopStats.AlongTop(StandingFigures.Height, 116, Metrics.Margin),
                titles.AlongTop(96, 268, Metrics.Margin),
                m_TableViewController.Fill(top: 380)).Fill(top: Top),
            m_TournamentWelcomeView.Fill(top: Top),
            m_TournamentEndView.Fill(top: Top, bottom: 200),
            m_DivisionImage.At(Metrics.Margin, 204, 96, 96),
            m_DivisionText.Fill(168, 200, 290, 1660),
            Row(Metrics.Gap, m_DaysText.Sized(height: 44), m_Ticker.Sized(420, 44)).At(168, 258, 620, 44),
            Row(Metrics.Gap, IconButton(Icons.Leaderboard, SeeAllDivisions), IconButton(Icons.Info, OpenMoreInfoPopup)).AtRight(Metrics.Margin, 204, 216, 96),
            new FootFade().AlongBottom(350),
            (m_PlayButton = new PlayButton(Play)).AlongBottom(152, 48, Metrics.Margin),
            m_ClaimButton = PrimaryButton(Localize("TOURNAMENT_CLAIM_PRICE_BUTTON"), Claim, Icons.Reward).AlongBottom(152, 48, Metrics.Margin)));
    }

    private void Show(Component content, string note)
    {
        foreach (var part in new Component[] { m_Chart, m_TournamentWelcomeView, m_TournamentEndView })
        {
            part.SetActive(part == content);
        }
        m_Ticker.SetActive(content == m_Chart);
        m_DaysText.Text = note;
    }
}
