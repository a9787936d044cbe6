using Worbix.Scenes;

namespace Worbix.Lobby;

/// <summary>Friends whom the player can ask to join his team.</summary>
public sealed class TeamInviteFriendsController : ScreenBase, ITableSource
{
    private const string FriendsTitle = "LIST_FRIENDS_FRIENDS_TITLE";
    private const float HeaderHeight = 92;

    /// <summary>Where a player who was searched for is shown: below the field.</summary>
    private const int FoundRow = 2;

    private readonly TableView _tableView;
    private readonly Loading _tableViewContentLoading = Loading().Centred(320, 110);
    private readonly PlayerSearch _search;
    private readonly List<CellDescription> _cellList = [];
    private List<WorbixUser> _userList = [];
    private TextField? _searchField;
    private bool _inviteWorbixFriends;

    public TeamInviteFriendsController()
    {
        _search = new PlayerSearch(_tableViewContentLoading, ShowFound);
        this.With(Screen(
            (_tableView = Table(this)).Fill(top: WorbixHeaderController.Height),
            _tableViewContentLoading));
    }

    private enum CellType
    {
        Header,
        SearchField,

        /// <summary>No friend yet.</summary>
        AddWorbixFriendCell,
        WorbixFriendCell,
    }

    int ITableSource.RowCount => _cellList.Count;

    /// <param name="inviteWorbixFriends">Friends of the game itself, not those of a social network.</param>
    public void Open(bool inviteWorbixFriends)
    {
        SetWorbixFriendsInvite(inviteWorbixFriends);
        Navigation.Push(Controller);
    }

    public void SetWorbixFriendsInvite(bool inviteWorbixFriends) => _inviteWorbixFriends = inviteWorbixFriends;

    /// <summary>Without the social network there is nobody to show.</summary>
    public void UpdateFacebookState()
    {
        if (Navigation.IsActiveView(Controller))
        {
            Navigation.Pop();
        }
    }

    public void OnClickClose() => Navigation.Pop();

    protected override void OnCreated()
    {
        Controller.OnWillShow += OnWillShow;
        Controller.OnShown += OnShown;
        Controller.OnHidden += () =>
        {
            FacebookIntegration.Instance?.onFacebookReceivedAllDataDone = null;
            _search.Forget();
            Show([]);
        };
    }

    float ITableSource.RowHeight(int row) => _cellList[row].Type switch
    {
        CellType.Header => HeaderHeight,
        CellType.SearchField => SearchFieldCellController.Height,
        _ => UserCellController.Height,
    };

    TableCell ITableSource.Cell(TableView table, int row)
    {
        var description = _cellList[row];
        switch (description.Type)
        {
            case CellType.Header:
                var header = table.Reuse<HeaderCellController>() ?? new HeaderCellController();
                header.SetTitle(description.Name, headerColourSprite: null, hasClearAllGames: false);
                return header;
            case CellType.SearchField:
                return table.Reuse<SearchFieldCellController>() ?? CreateSearchField();
            default:
                var cell = table.Reuse<UserCellController>() ?? CreateUserCell();
                cell.SetCellForWxTeamFriend(
                    new WxUserWrapper(description.User!), description.AlreadyInvited, description.AlreadyInTeam,
                    addFriend: description.Type == CellType.AddWorbixFriendCell);
                return cell;
        }
    }

    private static bool IsMember(WorbixUser user) =>
        Backend.Teams.Team?.members?.Exists(member => member.user?.userId == user.userId) == true;

    /// <summary>Whoever has just been invited here stays so, though the games may not tell it yet.</summary>
    private CellDescription Friend(WorbixUser friend) => new(
        CellType.WorbixFriendCell, friend,
        IsMember(friend) || GameInvitation.IsSentTo(friend.userId, toTeam: true)
            || _cellList.Exists(row => row.AlreadyInvited && row.User?.userId == friend.userId),
        AlreadyInTeam: friend.teamDetails is { teamId: not 0 });

    private SearchFieldCellController CreateSearchField()
    {
        var cell = new SearchFieldCellController();
        cell.OnTextFieldFinishedClicked += OnSearchFieldFinished;
        _searchField = cell.inputField;
        return cell;
    }

    private UserCellController CreateUserCell()
    {
        var cell = new UserCellController();
        cell.onUserCellClicked += OnUserCellClicked;
        return cell;
    }

    private void OnWillShow()
    {
        _tableViewContentLoading.SetActive(true);
        Controller.HeaderTitle = _inviteWorbixFriends ? "TEAM_INVITE_WORBIX_FRIENDS_TITLE" : "TEAM_INVITE_FACEBOOK_FRIENDS_TITLE";
    }

    private void OnShown()
    {
        if (_inviteWorbixFriends)
        {
            LoadFriends().LogFailure();
        }
        else if (FacebookIntegration.Instance is not { } network)
        {
            UpdateFacebookState();
        }
        else
        {
            network.FindFriends(ShowFacebookFriends);
        }
    }

    private async Task LoadFriends()
    {
        var language = FilePersistantManager.GetCurrentLanguage();
        var (friends, opponents) = (_userList, GetOpponents(Backend.Statistics.GetOpponentStatsListFromCache(language, 0)));
        ShowFirst(Backend.Friends.GetMyWxFriendsFromCache(language));
        try
        {
            ShowFirst(await Backend.Friends.GetWxFriends(language));
            // Which of them haven't answered yet.
            await Backend.Games.GetAllGameLists();
            opponents = GetOpponents(await Backend.Statistics.GetOpponentStatsList(language));
        }
        finally
        {
            // Players can be searched for without the list, which doesn't disturb that.
            if (this.IsAlive() && Navigation.IsActiveView(Controller) && !IsSearching)
            {
                ShowWorbixFriends(friends, opponents);
            }
        }

        void ShowFirst(WorbixUserList? list)
        {
            friends = list?.users ?? friends;
            if (list is not null && _cellList.Count == 0 && Navigation.IsActiveView(Controller))
            {
                ShowWorbixFriends(friends, opponents);
            }
        }
    }

    private static List<WorbixUser> GetOpponents(OpponentStatsList? list) =>
        [.. list?.opponentStatistics?.Select(static entry => entry.opponent).OfType<WorbixUser>() ?? []];

    /// <param name="friends">All of them.</param>
    /// <param name="opponents">Those who could join may be asked as well.</param>
    internal void ShowWorbixFriends(List<WorbixUser> friends, List<WorbixUser> opponents)
    {
        _userList = friends;
        List<CellDescription> rows = [new(CellType.Header) { Name = "LIST_FRIENDS_ADD_FRIEND_TITLE" }, new(CellType.SearchField)];
        if (friends.Count > 0)
        {
            rows.Add(new(CellType.Header) { Name = FriendsTitle });
            rows.AddRange(friends.Select(Friend));
        }
        var free = opponents.FindAll(opponent => opponent is { userId: > 0, teamDetails: null }
            && !friends.Exists(friend => friend.userId == opponent.userId) && !UserCellController.IsUserBlocked(opponent.userId));
        if (free.Count > 0)
        {
            rows.Add(new(CellType.Header) { Name = "FRIENDS_PREVIOUS" });
            rows.AddRange(free.Select(Friend));
        }
        Show(rows);
    }

    private void ShowFacebookFriends() => Show(
    [
        new(CellType.Header) { Name = "Friends playing Clavor" },
        .. FacebookIntegration.Instance!.WorbixUsers.Select(Friend),
    ]);

    private void Show(List<CellDescription> rows)
    {
        _cellList.Clear();
        _cellList.AddRange(rows);
        _tableViewContentLoading.SetActive(false);
        _tableView.Reload();
    }

    // ---- searching

    /// <summary>The player types a name, or has found somebody.</summary>
    private bool IsSearching => _searchField is { HasFocus: true, Text.Length: > 0 } || IsFoundShown;

    private bool IsFoundShown => _cellList.Count > FoundRow && _cellList[FoundRow].Type != CellType.Header;

    private void OnSearchFieldFinished(string text)
    {
        if (text.Trim() is { Length: > 0 } name)
        {
            _search.Find(name).LogFailure();
        }
    }

    private void ShowFound(WorbixUser found)
    {
        if (IsFoundShown)
        {
            var last = _cellList[FoundRow];
            _cellList.RemoveAt(FoundRow);
            if (last.Type == CellType.WorbixFriendCell && !_cellList.Exists(row => row.User?.userId == last.User!.userId))
            {
                // He has become a friend here.
                if (_cellList.ElementAtOrDefault(FoundRow)?.Name != FriendsTitle)
                {
                    _cellList.Insert(FoundRow, new(CellType.Header) { Name = FriendsTitle });
                }
                _cellList.Insert(FoundRow + 1, last);
            }
        }
        _cellList.Insert(FoundRow, _userList.Exists(friend => friend.userId == found.userId)
            ? Friend(found)
            : new CellDescription(CellType.AddWorbixFriendCell, found, IsMember(found)));
        _tableView.Reload();
    }

    // ---- what can be done about a player

    private void OnUserCellClicked(int row)
    {
        var user = _cellList[row].User!;
        if (_cellList[row].Type == CellType.AddWorbixFriendCell)
        {
            AddFriend(user).LogFailure();
            return;
        }
        RectViewController.ShowPopup(new MessageChoiceAlertData
        {
            titleText = string.Format(Localize("TEAM_INVITE_FRIEND_TO_TEAM_ALERT_VIEW"), user.usernameStripped),
            confirmButtonText = Localize("Invite"),
            cancelButtonText = Localize("Cancel"),
            OnConfirm = () => Invite(user.userId).LogFailure(),
        });
    }

    private async Task AddFriend(WorbixUser user)
    {
        var (request, isHere) = (Backend.Friends.AdWxFriend(user.userId), Stay());
        _tableView.Reload();
        var isFriend = await request.OrConnectionError();
        if (isHere())
        {
            _userList = isFriend ? [.. _userList, user] : _userList;
            ShowFound(user);
            await LoadFriends();
        }
    }

    private async Task Invite(long userId)
    {
        SetInvited(userId, true);
        Tracking.TrackTeamPlayInviteSent($"{userId}");
        if (await Backend.Teams.InviteToTeam(userId).OrConnectionError())
        {
            // Whoever looks for him next finds him invited, too.
            await Backend.Games.GetAllGameLists();
        }
        else
        {
            SetInvited(userId, false);
        }
    }

    private void SetInvited(long userId, bool isInvited)
    {
        // A friend who was searched for stands there twice.
        for (var row = 0; row < _cellList.Count; row++)
        {
            if (_cellList[row].User?.userId == userId)
            {
                _cellList[row] = _cellList[row] with { AlreadyInvited = isInvited };
            }
        }
        _tableView.Reload();
    }

    private sealed record CellDescription(CellType Type, WorbixUser? User = null, bool AlreadyInvited = false, bool AlreadyInTeam = false)
    {
        /// <summary>The key of a header's title.</summary>
        public string Name { get; init; } = "";
    }
}
