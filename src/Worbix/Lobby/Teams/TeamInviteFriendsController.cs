using Worbix.Scenes;

namespace Worbix.Lobby;

public sealed class TeamInviteFriendsController : ScreenBase, ITableSource
{
    private const float HeaderHeight = 92;

    private readonly TableView _tableView;
    private readonly Loading _tableViewContentLoading = Loading().Centred(320, 110);
    private readonly PlayerSearch _search;

    /// <summary>Players whose invitation is being sent.</summary>
    private readonly HashSet<long> _invited = [];
    private List<CellDescription> _cellList = [];
    private List<WorbixUser> _userList = [];
    private List<WorbixUser> _opponents = [];

    /// <summary>The player whom the last search found.</summary>
    private WorbixUser? _searchedForUser;
    private bool _inviteWorbixFriends;

    public TeamInviteFriendsController()
    {
        var searching = Loading();
        _search = new PlayerSearch(searching, ShowFound, LoadFriends);
        this.With(Screen(
            (_tableView = Table(this)).Fill(top: WorbixHeaderController.Height),
            _tableViewContentLoading,
            searching.Centred(320, 110).Hidden()));
    }

    private enum CellType
    {
        Header,
        SearchField,

        /// <summary>A search result that the player can add as a friend.</summary>
        AddWorbixFriendCell,
        WorbixFriendCell,
    }

    int ITableSource.RowCount => _cellList.Count;

    /// <param name="inviteWorbixFriends">True to show friends from this game, false for friends from a social network.</param>
    public void Open(bool inviteWorbixFriends)
    {
        SetWorbixFriendsInvite(inviteWorbixFriends);
        Navigation.Push(Controller);
    }

    public void SetWorbixFriendsInvite(bool inviteWorbixFriends) => _inviteWorbixFriends = inviteWorbixFriends;

    /// <summary>Closes the screen when the player isn't logged in to the social network, because there are then no friends to show.</summary>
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
        this.FollowChanges(_tableView.Reload);
        Controller.OnHidden += () =>
        {
            FacebookIntegration.Instance?.onFacebookReceivedAllDataDone = null;
            _search.Forget();
            _searchedForUser = null;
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
                var (cell, user) = (table.Reuse<UserCellController>() ?? CreateUserCell(), description.User!);
                cell.SetCellForWxTeamFriend(
                    new WxUserWrapper(user),
                    alreadyInvited: IsMember(user) || _invited.Contains(user.userId) || GameInvitation.IsSentTo(user.userId, toTeam: true),
                    alreadyInTeam: user.teamDetails is { teamId: not 0 },
                    addFriend: description.Type == CellType.AddWorbixFriendCell);
                return cell;
        }
    }

    private static bool IsMember(WorbixUser user) =>
        Backend.Teams.Team?.members?.Exists(member => member.user?.userId == user.userId) == true;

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
        var (language, isHere) = (FilePersistantManager.GetCurrentLanguage(), Stay());
        var (friends, opponents) = (Backend.Friends.GetMyWxFriendsFromCache(language), Backend.Statistics.GetOpponentStatsListFromCache(language, 0));
        if (friends is not null)
        {
            ShowKnown();
        }
        try
        {
            friends = await Backend.Friends.GetWxFriends(language);
            ShowKnown();
            // The lists of games contain the open invitations to the team, so that the rows can show who is already invited.
            await Backend.Games.GetAllGameLists();
            opponents = await Backend.Statistics.GetOpponentStatsList(language);
        }
        finally
        {
            // Even if the server hasn't answered, this shows the list, because it contains the search field.
            ShowKnown();
        }

        void ShowKnown()
        {
            if (isHere())
            {
                ShowWorbixFriends(friends?.users ?? [], [.. opponents?.opponentStatistics?.Select(static entry => entry.opponent).OfType<WorbixUser>() ?? []]);
            }
        }
    }

    /// <param name="opponents">Earlier opponents. Those without a team can be invited, too.</param>
    internal void ShowWorbixFriends(List<WorbixUser> friends, List<WorbixUser> opponents)
    {
        (_userList, _opponents) = (friends, opponents);
        ShowRows();
    }

    private void ShowRows()
    {
        List<CellDescription> rows = [Header("LIST_FRIENDS_ADD_FRIEND_TITLE"), new(CellType.SearchField)];
        var free = _opponents.FindAll(opponent => opponent is { userId: > 0, teamDetails: null }
            && !Contains(_userList, opponent) && !UserCellController.IsUserBlocked(opponent.userId));
        if (_searchedForUser is { } found)
        {
            rows.Add(Contains(_userList, found) || Contains(free, found) ? Invitable(found) : new(CellType.AddWorbixFriendCell, found));
        }
        Add("LIST_FRIENDS_FRIENDS_TITLE", _userList);
        Add("FRIENDS_PREVIOUS", free);
        Show(rows);

        void Add(string title, List<WorbixUser> players)
        {
            var others = players.FindAll(player => player.userId != _searchedForUser?.userId);
            if (others.Count > 0)
            {
                rows.AddRange([Header(title), .. others.Select(Invitable)]);
            }
        }
    }

    private void ShowFacebookFriends() => Show([Header("Friends playing Clavor"), .. FacebookIntegration.Instance!.WorbixUsers.Select(Invitable)]);

    private void Show(List<CellDescription> rows)
    {
        _cellList = rows;
        _tableViewContentLoading.SetActive(false);
        _tableView.Reload();
    }

    private static CellDescription Header(string title) => new(CellType.Header) { Name = title };

    private static CellDescription Invitable(WorbixUser player) => new(CellType.WorbixFriendCell, player);

    private static bool Contains(List<WorbixUser> players, WorbixUser player) => players.Exists(other => other.userId == player.userId);

    private void ShowFound(WorbixUser found)
    {
        _searchedForUser = found;
        ShowRows();
    }

    private void OnUserCellClicked(int row)
    {
        var (type, user) = _cellList[row];
        if (type == CellType.AddWorbixFriendCell)
        {
            AddFriend(user!.userId).LogFailure();
            return;
        }
        RectViewController.ShowPopup(new MessageChoiceAlertData
        {
            titleText = string.Format(Localize("TEAM_INVITE_FRIEND_TO_TEAM_ALERT_VIEW"), user!.usernameStripped),
            confirmButtonText = Localize("Invite"),
            cancelButtonText = Localize("Cancel"),
            OnConfirm = () => Invite(user.userId).LogFailure(),
        });
    }

    private async Task AddFriend(long userId)
    {
        var request = Backend.Friends.AdWxFriend(userId);
        _tableView.Reload();
        await request.OrConnectionError();
        await LoadFriends();
    }

    private async Task Invite(long userId)
    {
        _invited.Add(userId);
        _tableView.Reload();
        Tracking.TrackTeamPlayInviteSent($"{userId}");
        try
        {
            if (await Backend.Teams.InviteToTeam(userId).OrConnectionError())
            {
                // The server's lists of games now contain the invitation, so they are loaded again.
                await Backend.Games.GetAllGameLists();
            }
        }
        finally
        {
            _invited.Remove(userId);
            _tableView.Reload();
        }
    }

    private sealed record CellDescription(CellType Type, WorbixUser? User = null)
    {
        /// <summary>If the row is a heading, this is the translation key of its text.</summary>
        public string Name { get; init; } = "";
    }
}
