/*
 * Shows the team and the league as two tabs in a narrow window and side by side in a wide one.
 * Between OnShown and OnWillHide, RefreshTeam requests the data again and again, while TeamUpdated
 * and LeagueUpdated, registered in OnCreated, put it on the screen. OnWillShow also calls these
 * two itself with the data already held. The play button leads to the summary of an active team
 * game, or else to the choice of an opponent.
 */
using Worbix.Account;
using Worbix.Ads;

namespace Worbix.Lobby;

/// <summary>The player's team and its league. Team games begin here.</summary>
public sealed class TeamViewController : ScreenBase
{
    /// <summary>
    /// An interval, not a rate: it is the repeat time given to InvokeRepeating, so a larger value
    /// means fewer requests.
    /// </summary>
    private const float RefreshFrequency = 60;

    private readonly TopBarButtonsController _topButtonsController = new();
    private readonly TeamInfoController _team = new();
    private readonly LeagueViewController _league = new();
    private readonly Component _myTeamContent;
    private readonly PlainLabel _playerMatches = Own();
    private readonly PlainLabel _playerWins = Own();
    private readonly PlainLabel _playerLosses = Own();
    private readonly Loading _spinningLoaderBackground = Loading();
    private readonly ChatButtonController _chatButtonController = new();
    private readonly ClaimRewardedChipsButtonController _freeChips = new();
    private readonly TeamPlayButton _playButton;
    /// <summary>
    /// Belongs to the header, not to this screen, and is looked up in OnCreated. Nothing may use it
    /// before that.
    /// </summary>
    private Button _settings = null!;

    public TeamViewController()
    {
        _topButtonsController.LabelsTopButtons("TEAM_TAB_TEAM", "TEAM_TAB_LEAGUE");
        _topButtonsController.onLeftClicked += MyTeamToggleClicked;
        _topButtonsController.onRightClicked += LeagueToggleClicked;
        _playButton = new TeamPlayButton(ShowChooseOpponentView);
        this.With(Screen(
            _topButtonsController.AlongTop(104, 200, Metrics.Margin),
            _league.Fill(top: 336).WideLeft(top: 216, bottom: 224).Hidden(),
            Area(
                new FootFade().Fill(),
                _chatButtonController.At(Metrics.Margin, 150, 152, 152),
                _playButton.Fill(Metrics.Margin + 176, 150, Metrics.Margin, Metrics.Margin)).AlongBottom(350).WideLeft(),
            _myTeamContent = Area(
                _team.AlongTop(TeamInfoController.Height, 0, Metrics.Margin),
                Card(Row(0, Own("STATS_YOU"), _playerMatches, _playerWins, _playerLosses).Fill(16, 0, 16, 0)).AlongTop(92, TeamInfoController.Height + 24, Metrics.Margin),
                _freeChips.AlongTop(104, TeamInfoController.Height + 144, Metrics.Margin)).Fill(top: 336).WideRight(top: 216),
            _spinningLoaderBackground.Centred(320, 110, y: -500)));
        // ShowTeam reads the orientation itself, so the argument is ignored. In a narrow window
        // this also takes the player from the league back to the team.
        Object.Add(new ResponsiveLayout(_ => ShowTeam()));
    }

    /// <summary>
    /// Whether the team's area is active is the only record of which tab is open. The toggles check
    /// it, so that a press on the open tab neither tracks nor redraws anything.
    /// </summary>
    private bool IsTeamVisible => _myTeamContent.Object.IsActive;

    public void Open() => Navigation.Push(Controller);

    public void MyTeamToggleClicked()
    {
        if (!IsTeamVisible)
        {
            Tracking.TrackTeamPlayClickMyTeam();
            ShowTeam();
        }
    }

    public void LeagueToggleClicked()
    {
        if (IsTeamVisible)
        {
            Tracking.TrackTeamPlayClickLeague();
            _myTeamContent.SetActive(false);
            _league.SetActive(true);
            _league.ShowLeagueView();
        }
    }

    public void ShowChooseOpponentView()
    {
        Tracking.TrackTeamPlayMyTeamClickPlay();
        if (TeamPlayHelper.HasActiveTeamGame())
        {
            Locator.Get<TeamGameSummaryController>().Open();
        }
        else
        {
            Locator.Get<ChooseOpponentController>().Open();
        }
    }

    /// <summary>Opens the team's settings.</summary>
    public void ShowTeamInfo()
    {
        Tracking.TrackTeamPlayClickSettings();
        Locator.Get<TeamSettingsController>().Open();
    }

    public void TryShowPopup() => Locator.Get<TeamPromoteDemotePopup>().Open();

    public void RefreshTeam() => ReadTeam().LogFailure();

    protected override void OnCreated()
    {
        _settings = HeaderController.Instance!.GetButton(HeaderButtonOption.Settings)!.Get<Button>()!;
        Controller.OnWillShow += OnWillShow;
        Controller.OnShown += OnShown;
        Controller.OnWillHide += OnWillHide;
        this.FollowTeam(TeamUpdated);
        this.FollowTeamLeague(LeagueUpdated);
    }

    private static PlainLabel Own(string key = "") => Text(Localize(key), Styles.Count, Alignment.Centre).Grow();

    /// <summary>Requests the player's team, and then the team's league. If the player has left the team meanwhile, no league is requested.</summary>
    internal static async Task ReadTeam()
    {
        // The checks run from left to right and stop at the first that fails. Without a team there
        // is no request at all. A null answer fails the pattern just as a leagueId of -1 does.
        // IsTeamFetched comes after the await, because the player's state can change during the
        // wait.
        if (TeamPlayHelper.IsInTeam() && await Backend.Teams.ReadMyTeam() is { leagueId: not -1 } && TeamPlayHelper.IsTeamFetched())
        {
            await Backend.Teams.ReadMyLeague();
        }
    }

    private void OnWillShow()
    {
        ShowTeam();
        // Has to come before TeamUpdated and LeagueUpdated, which fill _team again; afterwards it
        // would wipe what they set. Both accept null, when nothing has been read yet.
        _team.ResetTeamData();
        // OnWillHide takes this handler off again. Otherwise the header's button would keep
        // opening the team's settings on other screens, and would call the handler twice after a
        // second showing.
        _settings.Clicked += ShowTeamInfo;
        TeamUpdated(Backend.Teams.Team);
        LeagueUpdated(Backend.Teams.TeamLeague);
    }

    private void OnShown()
    {
        // Ends an earlier repeat, so that two never run side by side. The 0 below asks for the
        // first request without delay.
        CancelInvoke(RefreshTeam);
        InvokeRepeating(RefreshTeam, 0, RefreshFrequency);
        TryShowPopup();
    }

    private void OnWillHide()
    {
        CancelInvoke(RefreshTeam);
        _settings.Clicked -= ShowTeamInfo;
    }

    /// <summary>A wide window also shows the league, beside the team.</summary>
    private void ShowTeam()
    {
        var isWide = OrientationHelper.IsLandscape;
        _topButtonsController.SetActive(!isWide);
        _topButtonsController.ResetButtons();
        _myTeamContent.SetActive(true);
        _league.SetActive(isWide);
        // Old cells go in both layouts. A wide window has the league shown again at once; a narrow
        // one waits until its tab is pressed.
        _league.DestroyCells();
        if (isWide)
        {
            _league.ShowLeagueView();
        }
    }

    /// <summary>
    /// Null means there is no team to show, and the loader appears. A player who is in a team waits
    /// here for the data; for one who is not, none will come, so the screen closes itself.
    /// </summary>
    private void TeamUpdated(Team? team)
    {
        _playButton.OnWillShow();
        _spinningLoaderBackground.SetActive(team is null);
        if (team is not null)
        {
            Show(team);
        }
        else if (!TeamPlayHelper.IsInTeam())
        {
            Navigation.Pop(Controller);
        }
    }

    private void Show(Team team)
    {
        _chatButtonController.SetTeamChatNotification(TeamPlayHelper.GetNumberOfUnreadChatMessages(team.chatConversation), team);
        _team.SetTeamData(team);
        _team.SetPlayerDataTeamView();
        // ReadTeam requests no league for this id, so no league data would follow to end the wait.
        if (team.leagueId == -1)
        {
            _team.StopSpinner();
        }
        // A member without stats gets an empty LeagueStats, so that the three labels are still
        // filled.
        var own = TeamPlayHelper.GetPlayerTeamMember().stats ?? new LeagueStats();
        _playerMatches.Text = Localize("TEAM_TABLE_MATCHES_NUMBER", own.played);
        _playerWins.Text = Localize("TEAM_TABLE_WINS_NUMBER", own.won);
        _playerLosses.Text = Localize("TEAM_TABLE_LOSSES_NUMBER", own.lost);
    }

    private void LeagueUpdated(TeamLeague? league)
    {
        if (league is not null)
        {
            _team.SetLeagueData(league);
            // A hidden league is not redrawn here, since LeagueToggleClicked and ShowTeam call
            // ShowLeagueView when they reveal it.
            if (_league.Object.IsActive)
            {
                _league.ShowLeagueView();
            }
        }
    }
}
