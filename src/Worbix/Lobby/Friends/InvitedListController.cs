using Worbix.Wire.Games;
using static Worbix.Look.Kit;

namespace Worbix.Lobby;

/// <summary>The friends who haven't answered the player's invitations yet. Each invitation can be taken back.</summary>
public sealed class InvitedListController : BehaviourBase, ITableSource
{
    private readonly TableView m_TableView;
    private List<Game> m_CellList = [];
    private ViewNavigationManager m_NavigationManager = null!;

    public InvitedListController() => this.Fill().With(Screen((m_TableView = Engine.Ui.Table(this)).Fill(top: 216)));

    int ITableSource.RowCount => m_CellList.Count;

    public void Open() => m_NavigationManager.Push(Get<RectViewController>()!);

    public void RemoveCell(int row)
    {
        if (m_CellList.Count > 0)
        {
            GameMethodsExtended.Instance.DeclineGameInvite(m_CellList[row].id, m_CellList[row].language);
            m_CellList.RemoveAt(row);
            m_TableView.Reload();
        }
        if (m_CellList.Count == 0)
        {
            m_NavigationManager.Pop();
        }
    }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        Get<RectViewController>()!.OnWillShow += () =>
        {
            Locator.LocateFirst(out MainTableViewContoller games);
            m_CellList = [.. games.GetPendingInvites()];
            m_TableView.Reload();
        };
    }

    float ITableSource.RowHeight(int row) => UserCellController.Height;

    TableCell ITableSource.Cell(TableView table, int row)
    {
        var cell = table.Reuse<GenericUserCellController>();
        if (cell is null)
        {
            cell = new GenericUserCellController();
            cell.onUserCellClicked += RemoveCell;
        }
        cell.SetCellPendingInvite(m_CellList[row].Opponent ?? new WorbixUser());
        return cell;
    }
}
