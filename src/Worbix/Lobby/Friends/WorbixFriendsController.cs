namespace Worbix.Lobby;

/// <summary>The player's friends who play in the same language, and a search for other players by name.</summary>
public sealed class WorbixFriendsController : BehaviourBase, ITableSource, IFriendsTab
{
    private const float HeaderHeight = 92;

    private readonly TableView _tableView;
    private readonly PlayerSearch _search;
    private readonly List<CellDescription> _cellList = [];

    /// <summary>Null until it is known whether the player has friends.</summary>
    private List<WorbixUser>? _userList;

    /// <summary>The player whom the last search found.</summary>
    private WorbixUser? _searchedForUser;

    public WorbixFriendsController()
    {
        var searching = Loading();
        _search = new PlayerSearch(searching, FoundFriendCallback, GetWxFriends);
        this.With((_tableView = Engine.Ui.Table(this)).Fill(), searching.Centred(320, 110).Hidden());
    }

    private enum CellType
    {
        Header,
        SearchField,
        Visit,
        FriendCell,
        AddFriendCell,
        FriendsListEmpty,
        Awaited,
    }

    private static int Language => FilePersistantManager.GetCurrentLanguage();

    int ITableSource.RowCount => _cellList.Count;

    public void Initialize() => ShowKnownFriends();

    public void Clear()
    {
    }

    /// <summary>Requests the friends again, because somebody may have followed the player's invitation.</summary>
    internal void Refresh() => GetWxFriends().LogFailure();

    internal Task Accept(string reference) => _search.Accept(reference);

    protected override void OnCreated() => this.FollowChanges(_tableView.Reload);

    protected override void OnDisabled()
    {
        _searchedForUser = null;
        _search.Forget();
    }

    float ITableSource.RowHeight(int row) => _cellList[row].CellType switch
    {
        CellType.Header => HeaderHeight,
        CellType.SearchField => SearchFieldCellController.Height,
        CellType.FriendsListEmpty or CellType.Awaited => NobodyCell.Height,
        _ => UserCellController.Height,
    };

    TableCell ITableSource.Cell(TableView table, int row)
    {
        var (type, user) = _cellList[row];
        switch (type)
        {
            case CellType.Header:
                var header = table.Reuse<HeaderCellController>() ?? new HeaderCellController();
                header.SetTitle("LIST_FRIENDS_FRIENDS_TITLE", headerColourSprite: null, hasClearAllGames: false);
                return header;
            case CellType.SearchField:
                return table.Reuse<SearchFieldCellController>() ?? CreateSearchField();
            case CellType.Visit:
                return table.Reuse<VisitCell>() ?? new VisitCell();
            case CellType.FriendsListEmpty:
                return table.Reuse<NobodyCell>() ?? new NobodyCell("STATS_EMPTY_TILES", "FRIENDS_NONE_TITLE", "FRIENDS_NONE_NOTE");
            case CellType.Awaited:
                return table.Reuse<AwaitedCell>() ?? new AwaitedCell();
            default:
                var cell = table.Reuse<UserCellController>() ?? CreateUserCell();
                cell.SetCellForWxFriend(new WxUserWrapper(user!), GameInvitation.IsSentTo(user!.userId), type == CellType.AddFriendCell);
                return cell;
        }
    }

    private void ShowKnownFriends() => SetupMyWxFriendsView(Backend.Friends.GetMyWxFriendsFromCache(Language));

    private async Task GetWxFriends() => SetupMyWxFriendsView(await Backend.Friends.GetWxFriends(Language));

    private SearchFieldCellController CreateSearchField()
    {
        var cell = new SearchFieldCellController();
        cell.OnTextFieldFinishedClicked += text => _search.Find(text).LogFailure();
        return cell;
    }

    private UserCellController CreateUserCell()
    {
        var cell = new UserCellController();
        cell.onUserCellClicked += OnUserCellClicked;
        return cell;
    }

    private void SetupMyWxFriendsView(WorbixUserList? list)
    {
        if (this.IsAlive())
        {
            _userList = list is null ? null : list.users ?? [];
            ShowRows();
        }
    }

    /// <summary>A player found by name keeps their row when they become a friend, so that the row doesn't move away before the next press.</summary>
    private void ShowRows()
    {
        var others = _userList?.FindAll(friend => friend.userId != _searchedForUser?.userId) ?? [];
        _cellList.Clear();
        _cellList.Add(new(CellType.SearchField));
        var hasFriendElsewhere = !ServerChoice.IsAway && ServerChoice.Friend is not null;
        if (others.Count > 0 || hasFriendElsewhere)
        {
            _cellList.Add(new(CellType.Header));
        }
        if (_searchedForUser is { } found)
        {
            _cellList.Add(new(_userList?.Exists(friend => friend.userId == found.userId) == true ? CellType.FriendCell : CellType.AddFriendCell, found));
        }
        if (hasFriendElsewhere)
        {
            _cellList.Add(new(CellType.Visit));
        }
        _cellList.AddRange(others.Select(static friend => new CellDescription(CellType.FriendCell, friend)));
        if (_userList is null)
        {
            _cellList.Add(new(CellType.Awaited));
        }
        else if (_userList.Count == 0 && !hasFriendElsewhere && !_search.IsRunning)
        {
            // During a search, the list doesn't say that it has no friends, because the search may add the first one.
            _cellList.Add(new(CellType.FriendsListEmpty));
        }
        _tableView.Reload();
    }

    private void FoundFriendCallback(WorbixUser user)
    {
        if (_cellList.FindIndex(row => row.User?.userId == user.userId) is >= 0 and var known)
        {
            _tableView.ScrollTo(known);
            return;
        }
        _searchedForUser = user;
        ShowRows();
    }

    private void OnUserCellClicked(int row)
    {
        var (type, user) = _cellList[row];
        if (type == CellType.AddFriendCell)
        {
            AddFriend(user!.userId).LogFailure();
        }
        else
        {
            GameInvitation.Confirm(user!.userId, user.usernameStripped, _tableView.Reload);
        }
    }

    private async Task AddFriend(long userId)
    {
        var request = Backend.Friends.AdWxFriend(userId);
        _tableView.Reload();
        await request.OrConnectionError();
        ShowKnownFriends();
        await GetWxFriends();
    }

    private sealed class AwaitedCell : TableCell
    {
        public AwaitedCell() => this.With(Loading().Centred(320, 110));
    }

    private sealed record CellDescription(CellType CellType, WorbixUser? User = null);
}
