using Worbix.Lobby;
using Worbix.Wire;
using Worbix.Wire.Games;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Account;

/// <summary>The players whom the player has blocked. Unblocking one leads back.</summary>
public sealed class BlockedUserListController : BehaviourBase, ITableSource
{
    public const string ViewName = "BlockedUsersView";

    private readonly TableView tableView;
    private readonly Loading m_spinningLoader = Loading().Centred(320, 110);
    private readonly Component _empty;
    private RectViewController m_RectViewController = null!;
    private ViewNavigationManager m_NavigationManager = null!;
    private List<User> m_CellList = [];

    public BlockedUserListController() => this.With(Screen(
        (tableView = Engine.Ui.Table(this)).Fill(top: 216),
        m_spinningLoader,
        _empty = EmptyState(Localize("STATS_EMPTY_TILES"), Localize("BLOCKED_NOBODY"), Localize("BLOCKED_NOBODY_NOTE")).AlongTop(208, 600)));

    int ITableSource.RowCount => m_CellList.Count;

    public void Open() => m_NavigationManager.Push(m_RectViewController);

    public void OnUserCellClicked(int row) => Unblock(m_CellList[row].userId).LogFailure(nameof(BlockedUserListController));

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        m_RectViewController = Get<RectViewController>()!;
        m_RectViewController.OnWillShow += () => Load().LogFailure(nameof(BlockedUserListController));
    }

    float ITableSource.RowHeight(int row) => UserCellController.Height;

    TableCell ITableSource.Cell(TableView table, int row)
    {
        var cell = table.Reuse<UserCellController>();
        if (cell is null)
        {
            cell = new UserCellController();
            cell.onUserCellClicked += OnUserCellClicked;
        }
        cell.SetCellForBlockedWxFriend(new WxUserWrapper(new WorbixUser(m_CellList[row])), blocked: true);
        return cell;
    }

    private async Task Load()
    {
        Show([]);
        _empty.SetActive(false);
        m_spinningLoader.SetActive(true);
        try
        {
            // The server is only asked about somebody.
            Show(UserMethodsExtended.Instance.GetBlockedUserIds().Count == 0 ? [] : (await UserMethodsExtended.Instance.GetBlockedUsers()).user ?? []);
        }
        finally
        {
            m_spinningLoader.SetActive(false);
        }
    }

    internal void Show(List<User> users)
    {
        m_CellList = users;
        _empty.SetActive(users.Count == 0);
        tableView.Reload();
    }

    private async Task Unblock(long userId)
    {
        await UserMethodsExtended.Instance.UnblockUser(userId);
        if (m_NavigationManager.CurrentView == m_RectViewController)
        {
            m_NavigationManager.Pop();
        }
    }
}
