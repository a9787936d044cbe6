using Worbix.Wire;

namespace Worbix.Lobby;

/// <summary>The player's friends in the language of the board, and a way to find more of them by name.</summary>
public sealed class WorbixFriendsController : BehaviourBase, ITableSource, IFriendsTab
{
    private const float HeaderHeight = 92;

    private readonly TableView _tableView;
    private readonly Loading _searching = Loading();
    private readonly PlayerSearch _search;
    private readonly List<CellDescription> _cellList = [];
    private List<WorbixUser> _userList = [];
    private TextField? _searchField;

    /// <summary>An invitation is about to bring a friend.</summary>
    private bool _isAccepting;

    /// <summary>The player whom the last search found.</summary>
    private CellDescription? _searchedForUser;
    private readonly List<long> _added = [];

    public WorbixFriendsController()
    {
        _search = new PlayerSearch(_searching, FoundFriendCallback);
        this.With((_tableView = Engine.Ui.Table(this)).Fill(), _searching.Centred(320, 110).Hidden());
    }

    private enum CellType
    {
        Header,
        SearchField,
        FriendCell,
        AddFriendCell,
        FriendsListEmpty,
        Awaited,
    }

    private static int Language => FilePersistantManager.GetCurrentLanguage();

    int ITableSource.RowCount => _cellList.Count;

    public void Initialize()
    {
        ShowKnownFriends();
        GetWxFriends().LogFailure();
    }

    public void Clear()
    {
    }

    protected override void OnDisabled()
    {
        ForgetSearch();
        _search.Forget();
        _searching.SetActive(false);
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
        var (type, user, isInvited) = _cellList[row];
        switch (type)
        {
            case CellType.Header:
                var header = table.Reuse<HeaderCellController>() ?? new HeaderCellController();
                header.SetTitle("LIST_FRIENDS_FRIENDS_TITLE", headerColourSprite: null, hasClearAllGames: false);
                return header;
            case CellType.SearchField:
                return table.Reuse<SearchFieldCellController>() ?? CreateSearchField();
            case CellType.FriendsListEmpty:
                return table.Reuse<NobodyCell>() ?? new NobodyCell("STATS_EMPTY_TILES", "FRIENDS_NONE_TITLE", "FRIENDS_NONE_NOTE");
            case CellType.Awaited:
                return table.Reuse<AwaitedCell>() ?? new AwaitedCell();
            default:
                var cell = table.Reuse<UserCellController>() ?? CreateUserCell();
                cell.SetCellForWxFriend(new WxUserWrapper(user!), isInvited, type == CellType.AddFriendCell);
                return cell;
        }
    }

    private SearchFieldCellController CreateSearchField()
    {
        var cell = new SearchFieldCellController();
        cell.OnTextFieldFinishedClicked += SearchFieldFinished;
        _searchField = cell.inputField;
        return cell;
    }

    private UserCellController CreateUserCell()
    {
        var cell = new UserCellController();
        cell.onUserCellClicked += OnUserCellClicked;
        return cell;
    }

    private void ShowKnownFriends() => SetupMyWxFriendsView(Backend.Friends.GetMyWxFriendsFromCache(Language));

    private async Task GetWxFriends() => SetupMyWxFriendsView(await Backend.Friends.GetWxFriends(Language));

    /// <summary>The list stays as it is while the player types into it.</summary>
    /// <param name="list">Null when the device doesn't know yet whether he has friends.</param>
    private void SetupMyWxFriendsView(WorbixUserList? list)
    {
        if (!this.IsAlive() || _searchField is { HasFocus: true, Text.Length: > 0 })
        {
            return;
        }
        // Who has just been added stays under the pointer.
        _userList = [.. (list?.users ?? []).OrderByDescending(friend => _added.LastIndexOf(friend.userId))];
        _cellList.Clear();
        _cellList.Add(new(CellType.SearchField));
        if (_userList.Count > 0)
        {
            _cellList.Add(new(CellType.Header));
            _cellList.AddRange(_userList.Select(static friend => new CellDescription(CellType.FriendCell, friend, GameInvitation.IsSentTo(friend.userId))));
        }
        if (list is null || _isAccepting)
        {
            _cellList.Add(new(CellType.Awaited));
        }
        else if (_userList.Count == 0)
        {
            _cellList.Add(new(CellType.FriendsListEmpty));
        }
        if (_searchedForUser is { User: { } found } && _userList.Exists(friend => friend.userId == found.userId))
        {
            _searchedForUser = null;
        }
        ShowFound();
    }

    /// <summary>Below the field and the title of the friends.</summary>
    private void ShowFound()
    {
        if (_searchedForUser is { } found)
        {
            _cellList.Insert(_cellList.FindLastIndex(static row => row.CellType is CellType.SearchField or CellType.Header) + 1, found);
        }
        _tableView.Reload();
    }

    // ---- searching

    /// <summary>Friends are found by their names, or by the invitations they have sent.</summary>
    private void SearchFieldFinished(string text)
    {
        var invitation = Invitation.Read(text);
        if (invitation is not null && !Visits.IsHere(invitation))
        {
            Visits.Ask(invitation);
        }
        else if ((invitation?.Inviter ?? ShareTheLoveMethods.FindReference(text)) is { } reference)
        {
            Accept(reference).LogFailure();
        }
        else if (text.Trim() is { Length: > 0 } name)
        {
            _search.Find(name).LogFailure();
        }
    }

    internal async Task Accept(string reference)
    {
        _isAccepting = true;
        ShowKnownFriends();
        try
        {
            await BecomeFriends(reference);
            await Backend.Friends.GetWxFriends(Language);
        }
        finally
        {
            _isAccepting = false;
            ShowKnownFriends();
        }
    }

    private static async Task BecomeFriends(string reference)
    {
        try
        {
            await ShareTheLoveMethods.Instance.RequestInstallationAttribute(reference);
        }
        catch when (!ShareTheLoveMethods.Instance.HasLedToOwnAccount(reference))
        {
            RectViewController.ShowMessage(Localize("FRIENDS_NOT_FOUND"), Localize("FRIENDS_INVITATION_UNKNOWN"));
            throw;
        }
        finally
        {
            ServerChoice.ForgetInviter();
        }
    }

    private void FoundFriendCallback(WorbixUser user)
    {
        if (_cellList.FindIndex(row => row.User?.userId == user.userId) is >= 0 and var known)
        {
            _tableView.ScrollTo(known);
            return;
        }
        ForgetSearch();
        var isFriend = _userList.Exists(friend => friend.userId == user.userId);
        _searchedForUser = new(isFriend ? CellType.FriendCell : CellType.AddFriendCell, user, GameInvitation.IsSentTo(user.userId));
        ShowFound();
    }

    private void ForgetSearch()
    {
        if (_searchedForUser is { } found)
        {
            _cellList.Remove(found);
            _searchedForUser = null;
        }
    }

    // ---- what can be done about a player

    private void OnUserCellClicked(int row)
    {
        var (type, user, _) = _cellList[row];
        if (type == CellType.AddFriendCell)
        {
            AddFriend(user!.userId).LogFailure();
            return;
        }
        GameInvitation.Confirm(user!.userId, user.usernameStripped, isInvited =>
        {
            if (_cellList.FindIndex(other => other.User?.userId == user!.userId) is >= 0 and var place)
            {
                _cellList[place] = _cellList[place] with { AlreadyInvited = isInvited };
                _tableView.Reload();
            }
        });
    }

    private async Task AddFriend(long userId)
    {
        _added.Add(userId);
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

    private sealed record CellDescription(CellType CellType, WorbixUser? User = null, bool AlreadyInvited = false);
}
