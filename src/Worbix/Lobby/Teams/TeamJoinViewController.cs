namespace Worbix.Lobby;

/// <summary>The screen on which a player without a team joins an existing team, or goes on to make a new team.</summary>
public sealed class TeamJoinViewController : ScreenBase
{
    private readonly TextField _findTeamInput = Input(Localize("TEAM_JOIN_SEARCH_PLACEHOLDER"));
    private readonly LanguageButtonController _language = new();
    private readonly TeamJoinTableViewController _tableView = new();
    private readonly Area _loading = Area(Note(Localize("TEAM_JOIN_LOADING_TEAMS"), Alignment.Centre).AlongTop(48, 16), Loading().AlongTop(110, 88)).Sized(height: 360);
    private readonly Area _noTeam = EmptyState(Localize("STATS_EMPTY_TILES"), Localize("TEAM_JOIN_NO_TEAM_FOUND"), Localize("TEAM_JOIN_NO_TEAM_FOUND_DETAIL")).Sized(height: 260);

    /// <summary>The teams that were shown last for each language. They are shown again at once, until the server has sent a new list.</summary>
    private readonly Dictionary<int, List<Team>> _dictionaryOfTeams = [];
    private int _selectedLanguage;

    public TeamJoinViewController()
    {
        _language.Clicked += () => Locator.Get<LanguagePickerViewController>().Open(_language);
        _tableView.OnTeamCellClicked = ShowTeam;
        _findTeamInput.Submitted += _ => OnClickFindTeam();
        this.With(Screen(
            Field(_findTeamInput).At(48, 216, 856, 104),
            IconButton(Icons.Search, OnClickFindTeam).AtRight(48, 216, 104, 104),
            _language.At(48, 344, 984, Metrics.Pressable),
            Scroll(0, new Insets(Metrics.Margin, 24, Metrics.Margin, 96),
                _loading,
                _noTeam,
                _tableView,
                ListRow(Icon(Icons.Add, Tone.Accent), Name(Localize("TEAM_CREATE_BUTTON")), Note(Localize("TEAM_JOIN_CREATE_NOTE")), Chevron())
                    .OnClick(OnClickCreateTeam)).Fill(top: 344 + Metrics.Pressable)));
    }

    public void Open() => Navigation.Push(Controller);

    /// <summary>Looks for teams by name. If the field is empty, shows teams that fit the player.</summary>
    public void OnClickFindTeam()
    {
        if (_findTeamInput.Text.Trim() is not { Length: > 0 } name)
        {
            LanguageUpdated(FilePersistantManager.GetCurrentLanguage());
            return;
        }
        Tracking.TrackTeamPlaySearchForTeams();
        Reset();
        Find(name).LogFailure();
    }

    public void OnClickCreateTeam()
    {
        Tracking.TrackTeamPlayClickCreateTeam();
        Locator.Get<TeamCreateViewController>().Open(isEditMode: false);
    }

    public void LanguageUpdated(int languageId)
    {
        if (_tableView.NamesLanguages)
        {
            // After a search by name, the list for the selected language contains teams of all languages, so it is removed.
            _dictionaryOfTeams.Remove(_selectedLanguage);
            _tableView.NamesLanguages = false;
        }
        _selectedLanguage = languageId;
        Reset();
        ShowTeams();
        Load(Backend.Teams.RequestAvailableTeams(languageId, Backend.Statistics.GetRanking(languageId))).LogFailure();
    }

    public void TeamsListUpdated(TeamResult? result)
    {
        var teams = result?.teams ?? (result?.team is { } single ? [single] : []);
        _dictionaryOfTeams[_selectedLanguage] = teams.FindAll(static team => team.privacy == TeamPlayHelper.OpenToAll);
        Reset();
        ShowTeams();
    }

    protected override void OnCreated() => Controller.OnWillShow += OnWillShow;

    private void OnWillShow()
    {
        _findTeamInput.Text = "";
        LanguageUpdated(FilePersistantManager.GetCurrentLanguage());
    }

    private void Reset()
    {
        _tableView.DestroyCells();
        _loading.SetActive(true);
        _noTeam.SetActive(false);
    }

    private void ShowTeams()
    {
        if (_dictionaryOfTeams.TryGetValue(_selectedLanguage, out var teams))
        {
            _tableView.SetupCells(teams);
            _loading.SetActive(false);
            _noTeam.SetActive(teams.Count == 0);
        }
    }

    private void ShowTeam(Team team)
    {
        Tracking.TrackTeamPlayClickTeam();
        Locator.Get<TeamInfoViewController>().Open(team, mustShow: true);
    }

    /// <summary>Finds teams of all languages. If the search fails, the earlier teams are shown again.</summary>
    private async Task Find(string name)
    {
        if (!await Load(Backend.Teams.FindTeam(name), isByName: true).OrConnectionError())
        {
            ShowTeams();
        }
    }

    private async Task Load(Task<TeamResult> request, bool isByName = false)
    {
        var result = await request;
        _tableView.NamesLanguages = isByName;
        TeamsListUpdated(result);
    }
}
