using Worbix.Wire;

namespace Worbix.Events;

/// <summary>All leagues of tournaments, the lowest first.</summary>
public sealed class LeagueContainer : BehaviourBase
{
    private const int PanelsInRow = 2;

    private readonly List<LeaguePanel> _leaguePanels =
        [.. Enumerable.Range(TournamentHelper.TOURNAMENT_DIVISION_ID100, Awards.DivisionCount).Select(static division => new LeaguePanel(division))];

    public LeagueContainer()
    {
        Object.Add(new Stack { Gap = 12 });
        foreach (var row in _leaguePanels.Chunk(PanelsInRow))
        {
            this.With(Row(12, Array.ConvertAll(row, static panel => panel.Grow())));
        }
    }

    public void Initialize()
    {
        var config = Backend.Settings.GetSetting("TournamentLeaguesConfig", Json.Read<TournamentLeaguesConfig>, new());
        foreach (var (index, panel) in _leaguePanels.Index())
        {
            if (config.GetSettingAtIndex(index) is { } league)
            {
                panel.Initialize(league);
            }
        }
    }
}

/// <summary>The picture and the name of a league. In a wide window, there is room for a big picture.</summary>
public sealed class LeaguePanel : BehaviourBase
{
    private readonly PlainLabel _description;

    /// <param name="division">The division that gives the league its name, unless the settings have another name.</param>
    public LeaguePanel(int division)
    {
        this.With(Card(
            new Picture { Sprite = BadgeUtils.GetDivisionBadge(division).icon, KeepsAspect = true }.At(20, 16, 80, 80).Wide(static badge => badge.AlongTop(148, 20)),
            (_description = Text(TournamentHelper.GetDivisionName(division), Styles.Count)).Fill(120, 0, 16, 0).Wide(static name => name.Fill(16, 0, 16, 16))).Fill());
        Object.Add(new ResponsiveLayout(isLandscape =>
        {
            this.Sized(0, isLandscape ? 240 : 112);
            _description.Alignment = isLandscape ? Alignment.LowerCentre : Alignment.Left;
        }));
    }

    public void Initialize(TournamentLeagueSetting tournamentLeagueSetting) => _description.Text = tournamentLeagueSetting.name;
}
