using Worbix.Words;

namespace Worbix.Lobby;

/// <summary>Everybody whom the player has met on boards of the current language.</summary>
public sealed class PreviousOpponentsController : BehaviourBase, ITableSource, IFriendsTab
{
    private readonly TableView _tableView;
    private readonly Loading _spinningLoader = Loading().Centred(320, 110);

    /// <summary>The opponents by their ids, in the order in which they were first listed.</summary>
    private readonly OrderedDictionary<long, WorbixUser> _opponents = [];

    /// <summary>True if the list has arrived, and contains nobody.</summary>
    private bool _isEmpty;

    public PreviousOpponentsController() => this.With((_tableView = Engine.Ui.Table(this)).Fill(), _spinningLoader);

    protected override void OnCreated() => this.FollowChanges(_tableView.Reload);

    int ITableSource.RowCount => _isEmpty ? 1 : _opponents.Count;

    public void Initialize()
    {
        var language = FilePersistantManager.GetCurrentLanguage();
        _opponents.Clear();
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
            // The text names the language, because the player may have had opponents on boards of another language.
            var language = Localize(BoardConstants.GetLanguageKeyForIndex(FilePersistantManager.GetCurrentLanguage()));
            return new NobodyCell("GAMES_NONE_TILES", $"{Localize("OPPONENTS_NONE_TITLE")} · {language}", "OPPONENTS_NONE_NOTE");
        }
        var cell = table.Reuse<UserCellController>();
        if (cell is null)
        {
            cell = new UserCellController();
            cell.onUserCellClicked += InvitePlayerToGame;
        }
        var user = _opponents.GetAt(row).Value;
        cell.SetCellPreviousOpponent(new WxUserWrapper(user), GameInvitation.IsSentTo(user.userId), UserCellController.IsUserBlocked(user.userId));
        return cell;
    }

    private async Task Load(int language) => OpponentStatsListReceived(await Backend.Statistics.GetOpponentStatsList(language));

    /// <summary>Called for the device's list and for the server's. An opponent who is in both is shown once.</summary>
    private void OpponentStatsListReceived(OpponentStatsList? list)
    {
        if (list is null || !this.IsAlive())
        {
            return;
        }
        _spinningLoader.SetActive(false);
        foreach (var opponent in (list.opponentStatistics ?? []).Select(static statistic => statistic.opponent).OfType<WorbixUser>())
        {
            if (opponent.userId > 0)
            {
                _opponents[opponent.userId] = opponent;
            }
        }
        _isEmpty = _opponents.Count == 0;
        _tableView.Reload();
    }

    private void InvitePlayerToGame(int row)
    {
        var user = _opponents.GetAt(row).Value;
        GameInvitation.Confirm(user.userId, user.usernameStripped, _tableView.Reload);
    }
}
