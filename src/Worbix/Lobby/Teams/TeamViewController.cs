using Worbix.Account;
using Worbix.Shop;
using Worbix.Wire.Games;
using static Worbix.Engine.Ui;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Lobby;

/// <summary>The player's team and its league. Team games begin here.</summary>
public sealed class TeamViewController : BehaviourBase
{
    private const float RefreshFrequency = 60;

    private readonly TopBarButtonsController m_TopButtonsController = new();
    private readonly TeamInfoController _team = new();
    private readonly LeagueViewController _league = new();
    private readonly Component m_MyTeamContent;
    private readonly PlainLabel m_PlayerMatches = Own();
    private readonly PlainLabel m_PlayerWins = Own();
    private readonly PlainLabel m_PlayerLosses = Own();
    private readonly Loading m_SpinningLoaderBackground = Loading();
    private readonly ChatButtonController m_ChatButtonController = new();
    private readonly ClaimRewardedChipsButtonController _freeChips = new();
    private readonly TeamPlayButton _playButton;
    private RectViewController m_ViewController = null!;
    private ViewNavigationManager m_NavigationManager = null!;
    private Button _settings = null!;

    public TeamViewController()
    {
        m_TopButtonsController.LabelsTopButtons("TEAM_TAB_TEAM", "TEAM_TAB_LEAGUE");
        m_TopButtonsController.onLeftClicked += MyTeamToggleClicked;
        m_TopButtonsController.onRightClicked += LeagueToggleClicked;
        _playButton = new TeamPlayButton(ShowChooseOpponentView);
        this.With(Screen(
            m_TopButtonsController.AlongTop(104, 200, Metrics.Margin),
            _league.Fill(top: 336).Hidden(),
            Area(
                new FootFade().Fill(),
                m_ChatButtonController.At(Metrics.Margin, 150, 152, 152),
                _playButton.Fill(Metrics.Margin + 176, 150, Metrics.Margin, Metrics.Margin)).AlongBottom(350),
            m_MyTeamContent = Area(
                _team.AlongTop(TeamInfoController.Height, 0, Metrics.Margin),
                Card(Row(0, Own("STATS_YOU"), m_PlayerMatches, m_PlayerWins, m_PlayerLosses).Fill()).AlongTop(92, TeamInfoController.Height + 24, Metrics.Margin),
                _freeChips.AlongTop(104, TeamInfoController.Height + 144, Metrics.Margin)).Fill(top: 336),
            m_SpinningLoaderBackground.Centred(320, 110, y: -500)));
    }

    private static TeamplayMethodsExtended Service => TeamplayMethodsExtended.Instance;

    private bool IsTeamVisible => m_MyTeamContent.Object.IsActive;

    public void Open() => m_NavigationManager.Push(m_ViewController);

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
            m_MyTeamContent.SetActive(false);
            _league.SetActive(true);
            _league.ShowLeagueView();
        }
    }

    public void ShowChooseOpponentView()
    {
        Tracking.TrackTeamPlayMyTeamClickPlay();
        if (TeamPlayHelper.HasActiveTeamGame())
        {
            Locator.FindReference<TeamGameSummaryController>()!.Open();
        }
        else
        {
            Locator.FindReference<ChooseOpponentController>()!.Open();
        }
    }

    /// <summary>Opens the team's settings.</summary>
    public void ShowTeamInfo()
    {
        Tracking.TrackTeamPlayClickSettings();
        Locator.FindReference<TeamSettingsController>()!.Open();
    }

    /// <summary>Tells of a new division, once.</summary>
    public void TryShowPopup() => Locator.FindReference<TeamPromoteDemotePopup>()!.Open();

    public void RefreshTeam() => ReadTeam().LogFailure(nameof(TeamViewController));

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        _settings = HeaderController.Instance!.GetButton(HeaderButtonOption.Settings)!.Get<Button>()!;
        m_ViewController = Get<RectViewController>()!;
        m_ViewController.OnWillShow += OnWillShow;
        m_ViewController.OnShown += OnShown;
        m_ViewController.OnWillHide += OnWillHide;
    }

    private static PlainLabel Own(string key = "") => Text(Localize(key), Styles.Count, Alignment.Centre).Sized(0).Grow();

    private static async Task ReadTeam()
    {
        if (TeamPlayHelper.IsInTeam() && await Service.ReadMyTeam() is { leagueId: not -1 } && TeamPlayHelper.IsTeamFetched())
        {
            await Service.ReadMyLeague();
        }
    }

    private void OnWillShow()
    {
        m_TopButtonsController.ResetButtons();
        ShowTeam();
        if (Service.Team is null)
        {
            _team.ResetTeamData();
            m_SpinningLoaderBackground.SetActive(true);
        }
        _playButton.OnWillShow();
        _settings.Clicked += ShowTeamInfo;
        Service.RegisterTeamListener(TeamUpdated);
        Service.RegisterTeamLeagueListener(LeagueUpdated);
        LeagueUpdated(Service.TeamLeague);
    }

    private void OnShown()
    {
        CancelInvoke(RefreshTeam);
        InvokeRepeating(RefreshTeam, 0, RefreshFrequency);
        TryShowPopup();
    }

    private void OnWillHide()
    {
        CancelInvoke(RefreshTeam);
        _settings.Clicked -= ShowTeamInfo;
        Service.UnregisterTeamListener(TeamUpdated);
        Service.UnregisterTeamLeagueListener(LeagueUpdated);
    }

    private void ShowTeam()
    {
        _league.SetActive(false);
        m_MyTeamContent.SetActive(true);
        _league.DestroyCells();
    }

    private void TeamUpdated(Team? team)
    {
        if (team is not null)
        {
            m_SpinningLoaderBackground.SetActive(false);
            Show(team);
        }
        else if (!TeamPlayHelper.IsInTeam() && m_NavigationManager.IsActiveView(m_ViewController))
        {
            m_NavigationManager.Pop();
        }
    }

    private void Show(Team team)
    {
        m_ChatButtonController.SetTeamChatNotification(TeamPlayHelper.GetNumberOfUnreadChatMessages(team.chatConversation), team);
        _team.SetTeamData(team);
        _team.SetPlayerDataTeamView();
        if (team.leagueId == -1)
        {
            _team.StopSpinner();
        }
        var own = TeamPlayHelper.GetPlayerTeamMember().stats ?? new LeagueStats();
        m_PlayerMatches.Text = string.Format(Localize("TEAM_TABLE_MATCHES_NUMBER"), own.played);
        m_PlayerWins.Text = string.Format(Localize("TEAM_TABLE_WINS_NUMBER"), own.won);
        m_PlayerLosses.Text = string.Format(Localize("TEAM_TABLE_LOSSES_NUMBER"), own.lost);
    }

    private void LeagueUpdated(TeamLeague? league)
    {
        if (league is not null)
        {
            _team.SetLeagueData(league);
        }
    }
}
