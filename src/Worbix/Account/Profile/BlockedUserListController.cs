/*
 * Lists blocked players, loaded afresh before the screen shows. Load passes the users to Show,
 * which stores them in _cellList and builds the rows in the same order; a click sends its row
 * number back to Unblock, which finds the user by that index.
 */
using Worbix.Lobby;
using Worbix.Wire;

namespace Worbix.Account;

/// <summary>The players whom this player has blocked. Each row has a button that unblocks the row's player, and then closes the screen.</summary>
public sealed class BlockedUserListController : ScreenBase
{
    public const string ViewName = "BlockedUsersView";

    private readonly RowTable _table = new();
    private readonly Loading _spinningLoader = Loading().Centred(320, 110);
    private readonly Component _empty;
    /// <summary>
    /// Must keep the order of the table's rows, since a row number is used as an index here.
    /// </summary>
    private List<User> _cellList = [];

    public BlockedUserListController() => this.With(Screen(
        _table.Fill(top: 216),
        _spinningLoader,
        _empty = EmptyState(Localize("STATS_EMPTY_TILES"), Localize("BLOCKED_NOBODY"), Localize("BLOCKED_NOBODY_NOTE")).AlongTop(208, 600)));

    public void Open() => Navigation.Push(Controller);

    public void OnUserCellClicked(int row) => Unblock(row).LogFailure();

    protected override void OnCreated() => Controller.OnWillShow += () => Load().LogFailure();

    private async Task Load()
    {
        var isHere = Stay();
        Show([]);
        // Show([]) has just turned this note on, but nothing is known until the list has loaded.
        _empty.SetActive(false);
        _spinningLoader.SetActive(true);
        try
        {
            // Without blocked players, no request is needed.
            Show(Backend.Player.GetBlockedUserIds().Count == 0 ? [] : (await Backend.Player.GetBlockedUsers()).user ?? []);
        }
        catch (SkylanceRequestException) when (isHere())
        {
            // If the player has left the screen, the exception isn't caught here and is passed on
            // to LogFailure instead of a popup.
            RectViewController.ShowConnectionErrorPopup();
        }
        finally
        {
            _spinningLoader.SetActive(false);
        }
    }

    internal void Show(List<User> users)
    {
        _cellList = users;
        _empty.SetActive(users.Count == 0);
        _table.Show(users.Select(user => CellDescription.Of(
            UserCellController.Height,
            () => new UserCellController { onUserCellClicked = OnUserCellClicked },
            cell => cell.SetCellForBlockedWxFriend(new WxUserWrapper(new WorbixUser(user)), blocked: true))));
    }

    private async Task Unblock(int row)
    {
        // The row was just clicked, so its cell is expected to be visible. isHere is taken before
        // the wait, so that a late answer doesn't close another screen.
        var (cell, isHere) = ((UserCellController)_table.VisibleCell(row)!, Stay());
        if (await cell.Await(Backend.Player.UnblockUser(_cellList[row].userId)) && isHere())
        {
            Navigation.Pop();
        }
    }
}
