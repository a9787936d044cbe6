using Worbix.Scenes;
using static Worbix.Engine.Ui;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Lobby;

/// <summary>Explains team play to a player without a team, and leads on to the teams.</summary>
public sealed class TeamTutorialController : BehaviourBase
{
    /// <summary>So far the player has to scroll to have seen it all.</summary>
    private const float End = 0.9f;

    private readonly ScrollView m_ScrollRect;
    private readonly PageIndicatorController _dots = new();
    private RectViewController m_ViewController = null!;
    private ViewNavigationManager m_NavigationManager = null!;
    private bool m_ScrolledToTheEnd;

    public TeamTutorialController()
    {
        m_ScrollRect = Scroll(Row(0, TeamPlayPages.Create()));
        m_ScrollRect.Object.Add<ResponsivePagingResolutionScaler>();
        m_ScrollRect.Object.Add(new ScrollViewSnapper { maxSnapAhead = 1 });
        m_ScrollRect.Scrolled += _ => OnScrollRectValueChanged();
        _dots.Init(TeamPlayPages.Count, m_ScrollRect.Content!);
        this.With(Screen(
            m_ScrollRect.Fill(top: WorbixHeaderController.Height, bottom: 320),
            _dots.AlongBottom(60, 236),
            PrimaryButton(Localize("TEAM_JOIN_TITLE"), JoinTeamClicked, Icons.Teams).AlongBottom(152, 48, Metrics.Margin)));
    }

    public void Open() => m_NavigationManager.Push(m_ViewController);

    public void OnScrollRectValueChanged()
    {
        if (!m_ScrolledToTheEnd && m_ScrollRect.NormalisedPosition.X > End)
        {
            m_ScrolledToTheEnd = true;
            Tracking.TrackTeamPlayScrollToEndOfInstructions();
        }
    }

    public void JoinTeamClicked()
    {
        Tracking.TrackTeamPlayInstructionsClickPlay();
        Locator.FindReference<TeamJoinViewController>()!.Open();
    }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        m_ViewController = Get<RectViewController>()!;
        m_ViewController.OnHidden += () =>
        {
            m_ScrollRect.NormalisedPosition = default;
            m_ScrolledToTheEnd = false;
        };
    }
}
