using Worbix.Wire.Games;
using static Worbix.Look.Kit;

namespace Worbix.Lobby;

/// <summary>Everybody whom the player has met on boards of the current language.</summary>
public sealed class PreviousOpponentsController : BehaviourBase, ITableSource, IFriendsTab
{
    private readonly TableView m_TableView;
    private readonly Loading m_SpinningLoader = Loading().Centred(320, 110);
    private readonly List<CellDescription> m_CellList = [];

    /// <summary>Known to have met nobody.</summary>
    private bool _isEmpty;

    public PreviousOpponentsController() => this.With((m_TableView = Engine.Ui.Table(this)).Fill(), m_SpinningLoader);

    private static StatisticMethodsExtended Statistics => StatisticMethodsExtended.Instance;

    int ITableSource.RowCount => _isEmpty ? 1 : m_CellList.Count;

    public void Initialize()
    {
        var language = FilePersistantManager.GetCurrentLanguage();
        m_CellList.Clear();
        _isEmpty = false;
        m_SpinningLoader.SetActive(true);
        m_TableView.Reload();
        OpponentStatsListReceived(Statistics.GetOpponentStatsListFromCache(language, 0));
        Load(language).LogFailure(nameof(PreviousOpponentsController));
    }

    public void Clear() => m_SpinningLoader.SetActive(false);

    float ITableSource.RowHeight(int row) => _isEmpty ? NobodyCell.Height : UserCellController.Height;

    TableCell ITableSource.Cell(TableView table, int row)
    {
        if (_isEmpty)
        {
            return table.Reuse<NobodyCell>() ?? new NobodyCell("GAMES_NONE_TILES", "OPPONENTS_NONE_TITLE", "OPPONENTS_NONE_NOTE");
        }
        var cell = table.Reuse<UserCellController>();
        if (cell is null)
        {
            cell = new UserCellController();
            cell.onUserCellClicked += InvitePlayerToGame;
        }
        var (user, isInvited, isBlocked) = m_CellList[row];
        cell.SetCellPreviousOpponent(new WxUserWrapper(user), isInvited, isBlocked);
        return cell;
    }

    private async Task Load(int language) => OpponentStatsListReceived(await Statistics.GetOpponentStatsList(language));

    /// <summary>Comes from the device and from the server. Whoever stands in both is listed once.</summary>
    private void OpponentStatsListReceived(OpponentStatsList? list)
    {
        if (list is null || !this.IsAlive())
        {
            return;
        }
        m_SpinningLoader.SetActive(false);
        foreach (var opponent in (list.opponentStatistics ?? []).Select(static statistic => statistic.opponent).OfType<WorbixUser>())
        {
            if (!m_CellList.Exists(row => row.User.userId == opponent.userId))
            {
                m_CellList.Add(new(opponent, GameInvitation.IsSentTo(opponent.userId), UserCellController.IsUserBlocked(opponent.userId)));
            }
        }
        _isEmpty = m_CellList.Count == 0;
        m_TableView.Reload();
    }

    private void InvitePlayerToGame(int row)
    {
        var user = m_CellList[row].User;
        GameInvitation.Confirm(user, () =>
        {
            if (m_CellList.FindIndex(other => other.User.userId == user.userId) is >= 0 and var place)
            {
                m_CellList[place] = m_CellList[place] with { AlreadyInvited = true };
                m_TableView.Reload();
            }
        });
    }

    private readonly record struct CellDescription(WorbixUser User, bool AlreadyInvited, bool IsBlocked);
}
