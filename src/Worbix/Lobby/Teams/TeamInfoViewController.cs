/*
 * Opens on a given team and fills a TeamInfoController in two stages. OnWillShow draws at once
 * what the passed team holds, then ReadLeague fetches the league and adds the place and newer
 * scores. _team holds the team on show, and a league that arrives for another one is dropped.
 * Joining goes through Join, which moves on to the team screen on success.
 */
namespace Worbix.Lobby;

/// <summary>A popup that shows any team. Players who have no team yet can join the team here.</summary>
public sealed class TeamInfoViewController : ScreenBase
{
    private readonly TeamInfoController _teamContent = new() { teamInfoPopup = true };
    private readonly Stack _joinTeamButton;
    private readonly Button _join;
    private Team? _team;
    private bool _showJoinButton;

    public TeamInfoViewController()
    {
        _join = PrimaryButton(Localize("TEAM_JOIN_BUTTON"), JoinTeam, Icons.AddPerson);
        this.With(
            Scrim(ClosePopup),
            WidePopup(_teamContent.Sized(height: TeamInfoController.Height), _joinTeamButton = Buttons(_join), CloseButton(ClosePopup)));
    }

    /// <param name="mustShow">Whether to offer to join the team, if it has a place left.</param>
    public void Open(Team newTeam, bool mustShow)
    {
        (_team, _showJoinButton) = (newTeam, mustShow);
        Navigation.Push(Controller);
    }

    public void JoinTeam()
    {
        Tracking.TrackTeamPlayClickJoinTeam();
        Join(_team!.teamId).LogFailure();
    }

    public void ClosePopup() => Navigation.Pop();

    protected override void OnCreated()
    {
        Controller.OnWillShow += OnWillShow;
        Controller.OnBackPressed += ClosePopup;
        this.FollowTeam(TeamUpdated);
    }

    private void OnWillShow()
    {
        var team = _team!;
        _teamContent.ResetTeamData();
        _teamContent.SetTeamData(team);
        _teamContent.SetPlayerDataTeamPopup(team);
        // Runs after the passed team is drawn, so for the player's own team the current members
        // from Backend.Teams win over an older copy.
        TeamUpdated(Backend.Teams.Team);
        _joinTeamButton.SetActive(_showJoinButton && !TeamPlayHelper.IsTeamFull(team));
        if (team.leagueId == -1)
        {
            _teamContent.StopSpinner();
        }
        else
        {
            ReadLeague(team).LogFailure();
        }
    }

    /// <summary>If the screen shows the player's own team, this updates it, because they may have just removed a member.</summary>
    private void TeamUpdated(Team? own)
    {
        // Without a team of one's own the left side is null, which equals no id, so nothing is
        // redrawn.
        if (own?.teamId == _team!.teamId)
        {
            _teamContent.SetPlayerDataTeamPopup(own);
        }
    }

    private async Task ReadLeague(Team team)
    {
        try
        {
            // The popup may have been opened for another team during the wait, so the result
            // counts only if _team is still the same object.
            if (await Backend.Teams.ReadLeague(team.leagueId) is { } league && team == _team)
            {
                _teamContent.SetLeagueData(league);
                if (league.teams?.Find(other => other.teamId == team.teamId) is { } standing)
                {
                    _teamContent.UpdatePlayerScores(standing);
                }
            }
        }
        finally
        {
            // After a failure or a missing league this turns … into –. After a success it only
            // draws the same place again.
            if (team == _team)
            {
                _teamContent.StopSpinner();
            }
        }
    }

    private async Task Join(long teamId)
    {
        if (await _join.WaitFor(Backend.Teams.JoinTeam(teamId).OrConnectionError()))
        {
            Navigation.ShowTeamInstead();
        }
    }
}
