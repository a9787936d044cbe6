/*
 * Shows either the league card with its ranked teams or an empty state, never both. ShowLeagueView
 * reads the team and its league from Backend.Teams, switches between the two areas and refills the
 * list through the ShowRanking extension. That extension adds rows to the scroll content, so
 * DestroyCells has to run before CreateCells, or the earlier ranking would stay in the list.
 */
namespace Worbix.Lobby;

/// <summary>The league of the player's team: its division and prize, and the places of all teams.</summary>
public sealed class LeagueViewController : BehaviourBase
{
    private const int CoinsPerDivision = 1000;

    private readonly Picture _avatarLeague = new() { KeepsAspect = true };
    private readonly PlainLabel _titleLeauge = Heading(alignment: Alignment.Left);
    private readonly PlainLabel _subtitleLeague = Note();
    private readonly PlainLabel _place = Text("", Styles.Title, Alignment.Right);
    private readonly PlainLabel _day = Note(alignment: Alignment.Right);
    private readonly Stack _scrollContent = Column(8);
    private readonly Area _league;
    private readonly Area _noLeagueCover = EmptyState(Localize("STATS_EMPTY_TILES"), Localize("TEAM_NO_LEAGUE_TITLE"), Localize("TEAM_NO_LEAGUE_NOTE"));

    public LeagueViewController()
    {
        _scrollContent.Padding = new Insets(Metrics.Margin, 0, Metrics.Margin, 360);
        this.With(
            _league = Area(
                Scroll(_scrollContent).Fill(top: 208),
                Card(
                    _avatarLeague.At(28, 20, 144, 144),
                    _titleLeauge.Fill(196, 28, 220, 84),
                    _subtitleLeague.Fill(196, 100, 210, 36),
                    _place.AtRight(36, 24, 190, 64),
                    _day.AtRight(36, 96, 190, 48)).AlongTop(184, 0, Metrics.Margin)).Fill(),
            _noLeagueCover.Centred(984, 208).Hidden());
    }

    public void ShowLeagueView()
    {
        DestroyCells();
        // A teamId of -1 counts as no team, just like a null team, so TeamLeague isn't even read
        // then.
        var league = Backend.Teams.Team is { teamId: not -1 } ? Backend.Teams.TeamLeague : null;
        _league.SetActive(league is not null);
        _noLeagueCover.SetActive(league is null);
        if (league is null)
        {
            return;
        }
        // A league without a list of teams gives an empty ranking, while the card above it is
        // still filled.
        CreateCells(league.teams ?? []);
        _avatarLeague.Sprite = SpriteManager.GetLeagueTrophy(league.division);
        _titleLeauge.Text = GetDivisionName(league.division);
        // Division 3, for example, promises 3 * 1000 = 3000 coins.
        _subtitleLeague.Text = Localize("WINNING_TEAM_GETS_COINS", Numbers.Text(GetDivisionReward(league.division)));
        // The team can't be null here, because the league is read only for a team. Position 3
        // among 20 teams reads "3/20", and a team without stats gets an ellipsis.
        _place.Text = Backend.Teams.Team!.stats is { } stats ? $"{stats.position}/{league.teams?.Count}" : "…";
        _day.Text = $"{Localize("TEAM_LEAGUE_DAY")} {CommonHelper.GetCurrentDay(league.startDate)}/7";
    }

    public void DestroyCells() => _scrollContent.Clear();

    public void CreateCells(List<Team> teams) => _scrollContent.ShowRanking(teams);

    public static string GetDivisionName(int division) => TeamPlayHelper.GetDivisionName(division);

    /// <summary>The reward of the winning team, in coins.</summary>
    public static int GetDivisionReward(int division) => division * CoinsPerDivision;
}
