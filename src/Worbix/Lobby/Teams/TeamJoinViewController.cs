using Worbix.Wire.Games;
using static Worbix.Engine.Ui;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Lobby;

/// <summary>Where a player without a team finds one, or starts one.</summary>
public sealed class TeamJoinViewController : BehaviourBase
{
    private const int UsualRanking = 1500;
    private const int OpenToAll = 1;

    private readonly TextField m_FindTeamInput = Input(Localize("TEAM_JOIN_SEARCH_PLACEHOLDER"));
    private readonly TeamJoinTableViewController m_TableView = new();
    private readonly Area _loading = Area(Loading().AlongTop(110, 24), Note(Localize("TEAM_JOIN_LOADING_TEAMS"), Alignment.Centre).AlongTop(48, 150)).Sized(height: 230);
    private readonly Area _noTeam = EmptyState(Localize("STATS_EMPTY_TILES"), Localize("TEAM_JOIN_NO_TEAM_FOUND"), Localize("TEAM_JOIN_NO_TEAM_FOUND_DETAIL")).Sized(height: 260);

    /// <summary>What was shown last for each language: it is there again at once.</summary>
    private readonly Dictionary<int, List<Team>> m_DictionaryOfTeams = [];
    private RectViewController m_ViewController = null!;
    private ViewNavigationManager m_NavigationManager = null!;
    private Task<TeamResult>? _latest;
    private int m_SelectedLanguage;

    public TeamJoinViewController()
    {
        m_TableView.OnTeamCellClicked = ShowTeam;
        m_FindTeamInput.Submitted += _ => OnClickFindTeam();
        this.With(Screen(
            Field(m_FindTeamInput).At(48, 216, 856, 104),
            IconButton(Icons.Search, OnClickFindTeam).AtRight(48, 216, 104, 104),
            Scroll(0, new Insets(Metrics.Margin, 24, Metrics.Margin, 96),
                _loading,
                _noTeam,
                m_TableView,
                ListRow(Icon(Icons.Add, Tone.Accent), Name(Localize("TEAM_CREATE_BUTTON")), Note(Localize("TEAM_JOIN_CREATE_NOTE")), Chevron())
                    .OnClick(OnClickCreateTeam)).Fill(top: 340)));
    }

    private static TeamplayMethodsExtended Service => TeamplayMethodsExtended.Instance;

    public void Open() => m_NavigationManager.Push(m_ViewController);

    /// <summary>Looks for teams by name; without one, shows those that fit the player.</summary>
    public void OnClickFindTeam()
    {
        if (m_FindTeamInput.Text.Trim() is not { Length: > 0 } name)
        {
            LanguageUpdated(FilePersistantManager.GetCurrentLanguage());
            return;
        }
        Tracking.TrackTeamPlaySearchForTeams();
        Reset();
        Find(name).LogFailure(nameof(TeamJoinViewController));
    }

    public void OnClickCreateTeam()
    {
        Tracking.TrackTeamPlayClickCreateTeam();
        Locator.FindReference<TeamCreateViewController>()!.Open(isEditMode: false);
    }

    public void LanguageUpdated(int languageId)
    {
        m_SelectedLanguage = languageId;
        Reset();
        ShowTeams();
        var ranking = StatisticMethodsExtended.Instance.GetPlayerStatsFromCache(languageId)?.ranking ?? UsualRanking;
        Load(Service.RequestAvailableTeams(languageId, (int)ranking)).LogFailure(nameof(TeamJoinViewController));
    }

    public void TeamsListUpdated(TeamResult? result)
    {
        var teams = result?.teams ?? (result?.team is { } single ? [single] : []);
        m_DictionaryOfTeams[m_SelectedLanguage] = teams.FindAll(static team => team.privacy == OpenToAll);
        Reset();
        ShowTeams();
    }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        m_ViewController = Get<RectViewController>()!;
        m_ViewController.OnWillShow += OnWillShow;
    }

    private void OnWillShow()
    {
        m_FindTeamInput.Text = "";
        LanguageUpdated(FilePersistantManager.GetCurrentLanguage());
    }

    private void Reset()
    {
        m_TableView.DestroyCells();
        _loading.SetActive(true);
        _noTeam.SetActive(false);
    }

    private void ShowTeams()
    {
        if (m_DictionaryOfTeams.TryGetValue(m_SelectedLanguage, out var teams))
        {
            m_TableView.SetupCells(teams);
            _loading.SetActive(false);
            _noTeam.SetActive(teams.Count == 0);
        }
    }

    private void ShowTeam(Team team)
    {
        Tracking.TrackTeamPlayClickTeam();
        Locator.FindReference<TeamInfoViewController>()!.Open(team, mustShow: true);
    }

    /// <summary>When the search fails, the teams from before it come back.</summary>
    private async Task Find(string name)
    {
        if (!await Load(Service.FindTeam(name)).OrConnectionError())
        {
            ShowTeams();
        }
    }

    /// <summary>Only the latest question matters, whichever answer comes last.</summary>
    private async Task Load(Task<TeamResult> request)
    {
        _latest = request;
        var result = await request;
        if (_latest == request)
        {
            TeamsListUpdated(result);
        }
    }
}
