namespace Worbix.Lobby;

/// <summary>The player's friends from the social network: those who play can be challenged, the others invited.</summary>
public sealed class FacebookFriendsController : BehaviourBase, ITableSource, IFriendsTab
{
    private const float HeaderHeight = 92;

    private readonly SearchFriendsCellScript _search = new();
    private readonly TableView _table;
    private readonly Area _login;
    private readonly Loading _loading = Loading();
    private readonly Area _nobody = EmptyState(Localize("STATS_EMPTY_TILES"), Localize("FRIENDS_NOT_FOUND"), Localize("FRIENDS_FACEBOOK_NONE_NOTE"));

    /// <summary>Each row is the translation key of a title, a <see cref="WorbixUser"/>, or a <see cref="FacebookFriend"/> who doesn't play.</summary>
    private readonly List<object> _rows = [];

    /// <summary>The friends who don't play, and whom the player has invited on this screen. The ids are from the social network.</summary>
    private readonly HashSet<string> _invited = [];
    private IReadOnlyList<WorbixUser> _players = [];
    private IReadOnlyList<FacebookFriend> _others = [];

    public FacebookFriendsController()
    {
        _search.inputField.Changed += _ => ShowRows();
        this.With(
            _search.AlongTop(104, 0, Metrics.Margin),
            (_table = Table(this)).Fill(top: SearchFieldCellController.Height),
            _login = Area(
                EmptyState(Localize("STATS_EMPTY_TILES"), Localize("FRIENDS_FACEBOOK_NOTE"), Localize("FRIENDS_FACEBOOK_NONE_NOTE")).AlongTop(208, 60),
                PrimaryButton(Localize("LOGIN_FACEBOOK_BUTTON"), Load).AlongTop(Metrics.ButtonHeight, 320, 180)).Fill(),
            _loading.Centred(320, 110),
            _nobody.AlongTop(208, 248, Metrics.Margin));
    }

    int ITableSource.RowCount => _rows.Count;

    public void Initialize()
    {
        _search.inputField.Text = "";
        var isLoggedIn = Outside.SocialNetwork.Account is not null;
        Show(login: !isLoggedIn, loading: isLoggedIn);
        if (isLoggedIn)
        {
            Load();
        }
    }

    public void Clear() => FacebookIntegration.Instance?.onFacebookReceivedAllDataDone = null;

    protected override void OnCreated() => this.FollowChanges(_table.Reload);

    protected override void OnDisabled() => Clear();

    internal void ShowFriends(IReadOnlyList<WorbixUser> players, IReadOnlyList<FacebookFriend> others)
    {
        (_players, _others) = (players, others);
        Show(list: true);
        ShowRows();
    }

    float ITableSource.RowHeight(int row) => _rows[row] is string ? HeaderHeight : UserCellController.Height;

    TableCell ITableSource.Cell(TableView table, int row)
    {
        switch (_rows[row])
        {
            case WorbixUser player:
                var playerCell = table.Reuse<UserCellController>() ?? CreatePlayerCell();
                playerCell.SetCellForFacebookFriend(player, GameInvitation.IsSentTo(player.userId));
                return playerCell;
            case FacebookFriend friend:
                var friendCell = table.Reuse<InviteFriendsCell>() ?? CreateFriendCell();
                friendCell.SetFriend(friend, _invited.Contains(friend.id));
                return friendCell;
            default:
                var header = table.Reuse<HeaderCellController>() ?? new HeaderCellController();
                header.SetTitle((string)_rows[row], headerColourSprite: null, hasClearAllGames: false);
                return header;
        }
    }

    private void Load() => FacebookIntegration.Instance?.FindFriends(
        () =>
        {
            var network = FacebookIntegration.Instance!;
            ShowFriends(network.WorbixUsers, network.Friends.FindAll(friend => network.GetUserNameFromFacebookId(friend.id) is null));
        },
        isLoggedIn =>
        {
            if (isLoggedIn && _login.Object.IsActive)
            {
                Show(loading: true);
            }
        });

    private void Show(bool login = false, bool loading = false, bool list = false)
    {
        _login.SetActive(login);
        _loading.SetActive(loading);
        _search.SetActive(list);
        _table.SetActive(list);
        _nobody.SetActive(false);
    }

    private void ShowRows()
    {
        var name = _search.inputField.Text.Trim();
        _rows.Clear();
        Add("Friends playing Clavor", _players.Where(player => IsMeant(player.usernameStripped)));
        Add("FRIENDS_FACEBOOK_OTHERS", _others.Where(friend => IsMeant(friend.name)));
        _nobody.SetActive(_rows.Count == 0);
        _table.Reload();

        bool IsMeant(string? friend) => friend?.Contains(name, StringComparison.CurrentCultureIgnoreCase) == true;
    }

    private void Add(string title, IEnumerable<object> friends)
    {
        var count = _rows.Count;
        _rows.AddRange(friends);
        if (_rows.Count > count)
        {
            _rows.Insert(count, title);
        }
    }

    private UserCellController CreatePlayerCell()
    {
        var cell = new UserCellController();
        cell.onUserCellClicked += row =>
        {
            var player = (WorbixUser)_rows[row];
            GameInvitation.Confirm(player.userId, player.usernameStripped, _table.Reload);
        };
        return cell;
    }

    private InviteFriendsCell CreateFriendCell()
    {
        var cell = new InviteFriendsCell();
        cell.Invited += friend =>
        {
            _invited.Add(friend);
            _table.Reload();
        };
        return cell;
    }
}
