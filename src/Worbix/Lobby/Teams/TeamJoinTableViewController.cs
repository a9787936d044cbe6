/*
 * Turns a list of teams into rows, one cell each, and hands taps on to OnTeamCellClicked.
 * SetupCells clears the old rows first, so it replaces the list rather than adding to it.
 */
namespace Worbix.Lobby;

public sealed class TeamJoinTableViewController : BehaviourBase
{
    private readonly Template<TeamCellController> _teamCellPrefab = new(static () => new TeamCellController());
    private readonly Stack _parentContent;

    public TeamJoinTableViewController() => _parentContent = Object.Add(new Stack());

    public Action<Team>? OnTeamCellClicked { get; set; }

    /// <summary>Whether each row says in which language its team plays.</summary>
    public bool NamesLanguages { get; set; }

    public void SetupCells(List<Team> teams)
    {
        DestroyCells();
        foreach (var team in teams)
        {
            // An empty list never enters the loop, so teams[^1] exists here.
            CreateCell(_teamCellPrefab, team, isBottomCell: team == teams[^1]);
        }
    }

    public void CreateCell(Template<TeamCellController> template, Team team, bool isBottomCell)
    {
        var cell = template.Create(_parentContent);
        // This and the click handler are copied when the cell is made, so both have to be set
        // before SetupCells.
        cell.NamesLanguage = NamesLanguages;
        cell.SetTeamData(team);
        cell.OnTeamCellClicked = OnTeamCellClicked;
        if (isBottomCell)
        {
            cell.SetBottomCell();
        }
        else
        {
            cell.SetNormalCell();
        }
    }

    public void DestroyCells() => _parentContent.Clear();
}
