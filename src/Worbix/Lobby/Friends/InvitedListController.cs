namespace Worbix.Lobby;

/// <summary>The friends who haven't answered the player's invitations yet. Each invitation can be taken back.</summary>
public sealed class InvitedListController : ScreenBase, ITableSource
{
    private readonly PlainLabel _count = Note(alignment: Alignment.Centre);
    private readonly TableView _tableView;
    private List<Game> _cellList = [];

    public InvitedListController() => this.Fill().With(Screen(
        _count.AlongTop(44, 204, Metrics.Margin),
        (_tableView = Engine.Ui.Table(this)).Fill(top: 280)));

    int ITableSource.RowCount => _cellList.Count;

    public void Open() => Navigation.Push(Controller);

    public void RemoveCell(int row)
    {
        if (_cellList.Count > 0)
        {
            var invitation = _cellList[row];
            Backend.Games.DeclineGameInvite(invitation.id, invitation.language);
            _cellList.RemoveAt(row);
            // Else it is back when this screen shows again.
            Locator.Get<MainTableViewContoller>().GetPendingInvites().Remove(invitation);
            ShowList();
        }
        if (_cellList.Count == 0)
        {
            Navigation.Pop();
        }
    }

    protected override void OnCreated()
    {
        Controller.OnWillShow += () =>
        {
            _cellList = [.. Locator.Get<MainTableViewContoller>().GetPendingInvites()];
            ShowList();
        };
    }

    private void ShowList()
    {
        _count.Text = GameInvitation.Unanswered(_cellList.Count);
        _tableView.Reload();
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
        cell.SetCellPendingInvite(_cellList[row].Opponent ?? new WorbixUser());
        return cell;
    }
}
