namespace Worbix.Account;

/// <summary>A player's statistics: of ordinary games for each language, of tournaments, and of games for a team.</summary>
public sealed class StatContentControllerV2 : BehaviourBase
{
    private readonly Tabs _tabs;
    private readonly StatisticsPager _pager = new StatisticsPager().Fill(top: 108);
    private View[] _views = [];
    private View _view;
    private TournamentStatsView? _page;
    private UserStatistics? _userStatistics;
    private bool _ownStats;

    public StatContentControllerV2()
    {
        _tabs = Tabs(tab => Show(_views[tab])).AlongTop(92, 0, Metrics.Margin);
        this.With(_tabs, _pager);
        OfferViews();
    }

    /// <summary>True on the player's own page, even if there are no statistics yet.</summary>
    public bool IsOfPlayer { get; init; }

    private enum View
    {
        Classic,
        Tournament,
        TeamPlay,
    }

    /// <summary>Opens the tab of ordinary games, even if another tab was open.</summary>
    /// <param name="stats">Null while nothing is known.</param>
    public void SetupClassicStatsView(UserStatistics? stats)
    {
        _view = View.Classic;
        _pager.Clear();
        SetupStatsView(stats);
    }

    /// <summary>Shows newer statistics. The open tab stays.</summary>
    public void SetupStatsView(UserStatistics? stats)
    {
        _userStatistics = stats;
        _ownStats = IsOfPlayer || stats?.statistics is [var first, ..] && first.userId == Backend.Player.GetUserId();
        OfferViews();
        if (_view == View.Classic)
        {
            ShowClassicStats();
        }
    }

    public void ShowClassicStats()
    {
        Select(View.Classic);
        if (_userStatistics?.statistics is { Count: 0 })
        {
            _pager.ShowTogether(PageOf(null));
        }
        else
        {
            _pager.Show(_userStatistics, PageOf);
        }
    }

    public void ShowTournamentStats()
    {
        Select(View.Tournament);
        _page = new TournamentStatsView();
        _page.SetupView(Backend.Tournaments.GetTournamentPlayerStatsFromCache(), _ownStats);
        _pager.ShowTogether(_page);
        Backend.Tournaments.GetTournamentPlayerStats().Then(TournamentStatsUpdated);
    }

    public void ShowTeamPlayStats()
    {
        Select(View.TeamPlay);
        _pager.ShowTogether(Area(EmptyState(
            Localize("STATS_EMPTY_TILES"), Localize("STATS_NO_TEAM_FIGURES"), Localize("STATS_NO_TEAM_FIGURES_NOTE")).AlongTop(208, 60)));
    }

    /// <summary>Does nothing if the player has opened another tab before the response arrived.</summary>
    public void TournamentStatsUpdated(TournamentGameResponse response)
    {
        if (_page.IsAlive())
        {
            _page.SetupView(response.playerStats, _ownStats);
        }
    }

    public void SnapFinished(int activePage) => _pager.ShowLanguageOf(activePage);

    public void DestroyPages() => _pager.Clear();

    private ProfileStatsViewV2 PageOf(UserStatistic? statistic)
    {
        var page = new ProfileStatsViewV2(_ownStats);
        page.SetupView(statistic, _ownStats);
        return page;
    }

    private void Show(View view)
    {
        switch (view)
        {
            case View.Classic:
                ShowClassicStats();
                break;
            case View.Tournament:
                ShowTournamentStats();
                break;
            default:
                ShowTeamPlayStats();
                break;
        }
    }

    /// <summary>Other players' profiles have no tab for tournaments, because only the player's own results are known.</summary>
    private void OfferViews()
    {
        _views = _ownStats ? [View.Classic, View.Tournament, View.TeamPlay] : [View.Classic, View.TeamPlay];
        _tabs.Titles = [.. _views.Select(static view => Localize(view switch
        {
            View.Classic => "STATS_TAB_CLASSIC",
            View.Tournament => "FEATURE_TOURNAMENTS_NAME",
            _ => "TEAM_MAIN_CELL_TITLE",
        }))];
        Select(_views.Contains(_view) ? _view : View.Classic);
    }

    private void Select(View view)
    {
        _view = view;
        _tabs.Selected = Array.IndexOf(_views, view);
    }
}
