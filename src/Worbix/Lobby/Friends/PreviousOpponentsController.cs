using Worbix.Words;

namespace Worbix.Lobby;

/// <summary>Everybody whom the player has met on boards of the current language.</summary>
public sealed class PreviousOpponentsController : BehaviourBase, ITableSource, IFriendsTab
{
    private readonly TableView _tableView;
    private readonly Loading _spinningLoader = Loading().Centred(320, 110);
    private readonly List<CellDescription> _cellList = [];

    /// <summary>Known to have met nobody.</summary>
    private bool _isEmpty;

    public PreviousOpponentsController() => this.With((_tableView = Engine.Ui.Table(this)).Fill(), _spinningLoader);

    int ITableSource.RowCount => _isEmpty ? 1 : _cellList.Count;

    public void Initialize()
    {
        var language = FilePersistantManager.GetCurrentLanguage();
        _cellList.Clear();
        _isEmpty = false;
        _spinningLoader.SetActive(true);
        _tableView.Reload();
        OpponentStatsListReceived(Backend.Statistics.GetOpponentStatsListFromCache(language, 0));
        Load(language).LogFailure();
    }

    public void Clear() => _spinningLoader.SetActive(false);

    float ITableSource.RowHeight(int row) => _isEmpty ? NobodyCell.Height : UserCellController.Height;

    TableCell ITableSource.Cell(TableView table, int row)
    {
        if (_isEmpty)
        {
            // There may be others, on boards of another language.
            var language = Localize(BoardConstants.GetLanguageKeyForIndex(FilePersistantManager.GetCurrentLanguage()));
            return new NobodyCell("GAMES_NONE_TILES", $"{Localize("OPPONENTS_NONE_TITLE")} · {language}", "OPPONENTS_NONE_NOTE");
        }
        var cell = table.Reuse<UserCellController>();
        if (cell is null)
        {
            cell = new UserCellController();
            cell.onUserCellClicked += InvitePlayerToGame;
        }
        var (user, isInvited, isBlocked) = _cellList[row];
        cell.SetCellPreviousOpponent(new WxUserWrapper(user), isInvited, isBlocked);
        return cell;
    }

    private async Task Load(int language) => OpponentStatsListReceived(await Backend.Statistics.GetOpponentStatsList(language));

    /// <summary>Comes from the device and from the server. Whoever stands in both is listed once.</summary>
    private void OpponentStatsListReceived(OpponentStatsList? list)
    {
        if (list is null || !this.IsAlive())
        {
            return;
        }
        _spinningLoader.SetActive(false);
        foreach (var opponent in (list.opponentStatistics ?? []).Select(static statistic => statistic.opponent).OfType<WorbixUser>())
        {
            if (_cellList.FindIndex(row => row.User.userId == opponent.userId) is >= 0 and var place)
            {
                // By now he may have another name or picture.
                _cellList[place] = _cellList[place] with { User = opponent };
            }
            else if (opponent.userId > 0)
            {
                _cellList.Add(new(opponent, GameInvitation.IsSentTo(opponent.userId), UserCellController.IsUserBlocked(opponent.userId)));
            }
        }
        _isEmpty = _cellList.Count == 0;
        _tableView.Reload();
    }

    private void InvitePlayerToGame(int row)
    {
        var user = _cellList[row].User;
        GameInvitation.Confirm(user.userId, user.usernameStripped, isInvited =>
        {
            if (_cellList.FindIndex(other => other.User.userId == user.userId) is >= 0 and var place)
            {
                _cellList[place] = _cellList[place] with { AlreadyInvited = isInvited };
                _tableView.Reload();
            }
        });
    }

    private readonly record struct CellDescription(WorbixUser User, bool AlreadyInvited, bool IsBlocked);
}
