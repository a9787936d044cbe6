using Worbix.Wire.Games;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Lobby;

/// <summary>Any team in a popup. A player without a team can join it.</summary>
public sealed class TeamInfoViewController : BehaviourBase
{
    private readonly TeamInfoController m_TeamContent = new() { teamInfoPopup = true };
    private readonly Stack m_JoinTeamButton;
    private readonly Group m_CanvasGroup;
    private RectViewController m_ViewController = null!;
    private ViewNavigationManager m_NavigationManager = null!;
    private Team? m_Team;
    private bool m_ShowJoinButton;
    private bool m_JoiningTeam;

    public TeamInfoViewController()
    {
        var popup = WidePopup(
            m_TeamContent.Sized(height: TeamInfoController.Height),
            m_JoinTeamButton = Buttons(PrimaryButton(Localize("TEAM_JOIN_BUTTON"), JoinTeam, Icons.AddPerson)),
            CloseButton(ClosePopup));
        m_CanvasGroup = popup.Object.Add(new Group());
        this.With(Scrim(ClosePopup), popup);
    }

    private static TeamplayMethodsExtended Service => TeamplayMethodsExtended.Instance;

    /// <param name="mustShow">The team can be joined, if it has a place left.</param>
    public void Open(Team newTeam, bool mustShow)
    {
        (m_Team, m_ShowJoinButton) = (newTeam, mustShow);
        m_NavigationManager.Push(m_ViewController);
    }

    public void JoinTeam()
    {
        if (!m_JoiningTeam)
        {
            Tracking.TrackTeamPlayClickJoinTeam();
            Join(m_Team!.teamId).LogFailure(nameof(TeamInfoViewController));
        }
    }

    public void ClosePopup()
    {
        if (!m_JoiningTeam)
        {
            m_NavigationManager.Pop();
        }
    }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        m_ViewController = Get<RectViewController>()!;
        m_ViewController.OnWillShow += OnWillShow;
    }

    private void OnWillShow()
    {
        var team = m_Team!;
        m_TeamContent.ResetTeamData();
        m_TeamContent.SetTeamData(team);
        m_TeamContent.SetPlayerDataTeamPopup(team);
        m_JoinTeamButton.SetActive(m_ShowJoinButton && !TeamPlayHelper.IsTeamFull(team));
        SetJoining(false);
        if (team.leagueId == -1)
        {
            m_TeamContent.StopSpinner();
        }
        else
        {
            ReadLeague(team).LogFailure(nameof(TeamInfoViewController));
        }
    }

    private async Task ReadLeague(Team team)
    {
        try
        {
            if (await Service.ReadLeague(team.leagueId) is { } league && team == m_Team)
            {
                m_TeamContent.SetLeagueData(league);
                if (league.teams?.Find(other => other.teamId == team.teamId) is { } standing)
                {
                    m_TeamContent.UpdatePlayerScores(standing);
                }
            }
        }
        finally
        {
            if (team == m_Team)
            {
                m_TeamContent.StopSpinner();
            }
        }
    }

    private async Task Join(long teamId)
    {
        SetJoining(true);
        var hasJoined = await Service.JoinTeam(teamId).OrConnectionError();
        SetJoining(false);
        if (hasJoined)
        {
            m_NavigationManager.ShowTeamInstead();
        }
    }

    /// <summary>Nothing else can be done until the server has answered.</summary>
    private void SetJoining(bool isJoining) => (m_JoiningTeam, m_CanvasGroup.IsInteractable) = (isJoining, !isJoining);
}
