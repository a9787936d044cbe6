/*
 * Runs a tab that shows either a login page, a loading sign or a searchable list. Initialize picks
 * the first state from whether an account is there, and Load, called from there or by the login
 * button, requests the friends. Their arrival leads through ShowFriends to ShowRows, which also
 * runs on each change of the search text. FriendsViewController calls Initialize when the tab is
 * chosen and Clear when it is left.
 */
namespace Worbix.Lobby;

/// <summary>The player's friends from the social network. The player can challenge friends who play, and invite friends who don't.</summary>
public sealed class FacebookFriendsController : BehaviourBase, IFriendsTab
{
    private readonly SearchFriendsCellScript _search = new();
    private readonly RowTable _table = new();
    private readonly Area _login;
    private readonly Loading _loading = Loading();
    private readonly Area _nobody = EmptyState(Localize("STATS_EMPTY_TILES"), Localize("FRIENDS_NOT_FOUND"), Localize("FRIENDS_FACEBOOK_NONE_NOTE"));

    /// <summary>The friends who don't play, and whom the player has invited on this screen. The ids are from the social network.</summary>
    private readonly HashSet<string> _invited = [];
    private IReadOnlyList<WorbixUser> _players = [];
    private IReadOnlyList<FacebookFriend> _others = [];

    public FacebookFriendsController()
    {
        _search.inputField.Changed += _ => ShowRows();
        this.With(
            _search.AlongTop(104, 0, Metrics.Margin),
            _table.Fill(top: SearchFieldCellController.Height),
            _login = Area(
                EmptyState(Localize("STATS_EMPTY_TILES"), Localize("FRIENDS_FACEBOOK_NOTE"), Localize("FRIENDS_FACEBOOK_NONE_NOTE")).AlongTop(208, 60),
                PrimaryButton(Localize("LOGIN_FACEBOOK_BUTTON"), Load).AlongTop(Metrics.ButtonHeight, 320, 180)).Fill(),
            _loading.Centred(320, 110),
            _nobody.AlongTop(208, 248, Metrics.Margin));
    }

    public void Initialize()
    {
        _search.inputField.Text = "";
        var isLoggedIn = Outside.SocialNetwork.Account is not null;
        // Comes before Load, so that friends who are there at once aren't covered by the loading
        // sign again.
        Show(login: !isLoggedIn, loading: isLoggedIn);
        if (isLoggedIn)
        {
            Load();
        }
    }

    /// <summary>
    /// Drops the waiting callback, so that it isn't called for a tab that the player has left.
    /// OnDisabled does the same when the whole screen goes away.
    /// </summary>
    public void Clear() => FacebookIntegration.Instance?.onFacebookReceivedAllDataDone = null;

    protected override void OnDisabled() => Clear();

    internal void ShowFriends(IReadOnlyList<WorbixUser> players, IReadOnlyList<FacebookFriend> others)
    {
        (_players, _others) = (players, others);
        Show(list: true);
        ShowRows();
    }

    private void Load() => FacebookIntegration.Instance?.FindFriends(
        () =>
        {
            var network = FacebookIntegration.Instance!;
            // Leaves out friends for whom a user name is found, so that they aren't offered an
            // invitation to the game as well.
            ShowFriends(network.WorbixUsers, network.Friends.FindAll(friend => network.GetUserNameFromFacebookId(friend.id) is null));
        },
        isLoggedIn =>
        {
            // The login page is still active only if neither the loading sign nor the list has
            // replaced it. Without this check, a late login answer could hide a finished list.
            if (isLoggedIn && _login.Object.IsActive)
            {
                Show(loading: true);
            }
        });

    /// <summary>
    /// Whatever a call doesn't name is hidden. The note that nobody was found is hidden each time,
    /// so ShowRows, which may show it, has to run afterwards.
    /// </summary>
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
        CellDescription[] rows =
        [
            .. CellDescription.Section("Friends playing Clavor", _players.Where(player => IsMeant(player.usernameStripped)).Select(Row)),
            .. CellDescription.Section("FRIENDS_FACEBOOK_OTHERS", _others.Where(friend => IsMeant(friend.name)).Select(Row)),
        ];
        _nobody.SetActive(rows.Length == 0);
        _table.Show(rows);

        // An empty search text matches each friend who has a name; a friend without one never
        // matches. Case is ignored, so "an" finds "Anna".
        bool IsMeant(string? friend) => friend?.Contains(name, StringComparison.CurrentCultureIgnoreCase) == true;
    }

    private CellDescription Row(WorbixUser player) => CellDescription.Of(
        player,
        cell => cell.SetCellForFacebookFriend(player, GameInvitation.AlreadyInvited(player.userId)),
        () => GameInvitation.InvitePlayerToGame(player.userId, player.usernameStripped));

    /// <summary>
    /// The set of invited friends is read when the cell is filled, not when the row is made. So
    /// Reload is enough to update the cell after an invitation, without building the rows again.
    /// </summary>
    private CellDescription Row(FacebookFriend friend) =>
        CellDescription.Of(UserCellController.Height, CreateFriendCell, cell => cell.SetFriend(friend, _invited.Contains(friend.id)));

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
