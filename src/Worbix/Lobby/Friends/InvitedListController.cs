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
            Backend.Games.DeclineGameInvite(_cellList[row].id, _cellList[row].language);
            _cellList.RemoveAt(row);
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
            // The home screen's list may be old. It can still contain invitations that the player has taken back, so only open invitations are shown.
            var open = Backend.Games.GetAllGameListsFromCache().Requests;
            _cellList = Locator.Get<MainTableViewContoller>().GetPendingInvites().FindAll(invitation => open.Exists(request => request.id == invitation.id));
            ShowList();
        };
        Controller.OnShown += () =>
        {
            if (_cellList.Count == 0)
            {
                Navigation.Pop();
            }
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
