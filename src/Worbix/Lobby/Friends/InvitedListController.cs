/*
 * Takes the pending invitations from the games cache whenever the screen is about to show, and
 * builds one row per game. A row's button passes its row number to RemoveCell, which uses it as an
 * index into _cellList, so both must keep the same order.
 */
namespace Worbix.Lobby;

/// <summary>The friends who haven't answered the player's invitations yet. Each invitation can be taken back.</summary>
public sealed class InvitedListController : ScreenBase
{
    private readonly PlainLabel _count = Note(alignment: Alignment.Centre);
    private readonly RowTable _table = new();
    private List<Game> _cellList = [];

    public InvitedListController() => this.Fill().With(Screen(
        _count.AlongTop(44, 204, Metrics.Margin),
        _table.Fill(top: 280)));

    public void Open() => Navigation.Push(Controller);

    public void RemoveCell(int row)
    {
        if (_cellList.Count > 0)
        {
            Backend.Games.DeclineGameInvite(_cellList[row].id, _cellList[row].language);
            // Later games move up by one, so the table must be rebuilt: after row 0 is removed,
            // the old row 1 answers to 0.
            _cellList.RemoveAt(row);
            ShowList();
        }
        // Checked after the removal, so taking back the last invitation also closes the screen.
        if (_cellList.Count == 0)
        {
            Navigation.Pop();
        }
    }

    protected override void OnCreated()
    {
        Controller.OnWillShow += () =>
        {
            // FindAll creates a new list, so RemoveAt doesn't change the cached one.
            _cellList = Backend.Games.GetAllGameListsFromCache().Requests.FindAll(MainTableViewContoller.IsPendingInvite);
            ShowList();
        };
    }

    private void ShowList()
    {
        _count.Text = GameInvitation.Unanswered(_cellList.Count);
        _table.Show(_cellList.Select(game => CellDescription.Of(
            UserCellController.Height,
            () => new GenericUserCellController { onUserCellClicked = RemoveCell },
            cell => cell.SetCellPendingInvite(game.Opponent ?? new WorbixUser()))));
    }
}
