namespace Worbix.Lobby;

/// <summary>Any team in a popup. A player without a team can join it.</summary>
public sealed class TeamInfoViewController : ScreenBase
{
    private readonly TeamInfoController _teamContent = new() { teamInfoPopup = true };
    private readonly Stack _joinTeamButton;
    private readonly Group _canvasGroup;
    private Team? _team;
    private bool _showJoinButton;
    private bool _joiningTeam;
    private bool _hasFailed;

    public TeamInfoViewController()
    {
        var popup = WidePopup(
            _teamContent.Sized(height: TeamInfoController.Height),
            _joinTeamButton = Buttons(PrimaryButton(Localize("TEAM_JOIN_BUTTON"), JoinTeam, Icons.AddPerson)),
            CloseButton(ClosePopup));
        _canvasGroup = popup.Object.Add(new Group());
        this.With(Scrim(ClosePopup), popup);
    }

    /// <param name="mustShow">The team can be joined, if it has a place left.</param>
    public void Open(Team newTeam, bool mustShow)
    {
        (_team, _showJoinButton) = (newTeam, mustShow);
        Navigation.Push(Controller);
    }

    public void JoinTeam()
    {
        if (!_joiningTeam)
        {
            Tracking.TrackTeamPlayClickJoinTeam();
            Join(_team!.teamId).LogFailure();
        }
    }

    public void ClosePopup()
    {
        if (!_joiningTeam)
        {
            Navigation.Pop();
            if (_hasFailed)
            {
                // The team may be full, closed or gone.
                Locator.Get<TeamJoinViewController>().OnClickFindTeam();
            }
        }
    }

    protected override void OnCreated()
    {
        Controller.OnWillShow += OnWillShow;
        Controller.OnWillHide += OnWillHide;
        Controller.OnBackPressed += ClosePopup;
    }

    /// <summary>A logout ends it without hiding it first.</summary>
    protected override void OnDestroyed() => OnWillHide();

    private void OnWillHide() => Backend.Teams.UnregisterTeamListener(TeamUpdated);

    private void OnWillShow()
    {
        var team = _team!;
        _teamContent.ResetTeamData();
        _teamContent.SetTeamData(team);
        _teamContent.SetPlayerDataTeamPopup(team);
        Backend.Teams.RegisterTeamListener(TeamUpdated);
        _joinTeamButton.SetActive(_showJoinButton && !TeamPlayHelper.IsTeamFull(team));
        SetJoining(false);
        _hasFailed = false;
        if (team.leagueId == -1)
        {
            _teamContent.StopSpinner();
        }
        else
        {
            ReadLeague(team).LogFailure();
        }
    }

    /// <summary>Of his own team, the player knows more than its league does: he may have removed somebody.</summary>
    private void TeamUpdated(Team? own)
    {
        if (own?.teamId == _team!.teamId)
        {
            _teamContent.SetPlayerDataTeamPopup(own);
        }
    }

    private async Task ReadLeague(Team team)
    {
        try
        {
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
            if (team == _team)
            {
                _teamContent.StopSpinner();
            }
        }
    }

    private async Task Join(long teamId)
    {
        SetJoining(true);
        var isHere = Stay();
        var hasJoined = await Backend.Teams.JoinTeam(teamId).ExplainedWhenSlow(() => SetJoining(false)).OrConnectionError();
        if (!isHere())
        {
            return;
        }
        SetJoining(false);
        _hasFailed = !hasJoined;
        if (hasJoined)
        {
            Navigation.ShowTeamInstead();
        }
    }

    /// <summary>Nothing else can be done until the server has answered, or lets the player wait.</summary>
    private void SetJoining(bool isJoining) => (_joiningTeam, _canvasGroup.IsInteractable) = (isJoining, !isJoining);
}
