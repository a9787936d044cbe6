/*
 * Lists people who can be invited to the team, in one of two modes that Open sets before it pushes
 * the screen. In the game's own mode LoadFriends refreshes the caches step by step, and ShowKnown
 * reads them, stores friends and opponents, and has ShowRows build the table. In the social
 * network mode FindFriends is given ShowFacebookFriends, which fills the table directly. A tap on
 * a row leads through Confirm to Invite, or adds a found player as a friend.
 */
using Worbix.Scenes;

namespace Worbix.Lobby;

public sealed class TeamInviteFriendsController : ScreenBase
{
    private readonly PlayerTable _table;

    /// <summary>Players whose invitation is being sent.</summary>
    private readonly HashSet<long> _invited = [];

    /// <summary>Null until the player's friends are known.</summary>
    private List<WorbixUser>? _friends;
    private List<WorbixUser> _opponents = [];
    private bool _inviteWorbixFriends;

    public TeamInviteFriendsController() =>
        this.With(Screen((_table = new PlayerTable(ShowFound, LoadFriends)).Fill(top: WorbixHeaderController.Height)));

    private enum CellType
    {
        /// <summary>A player whom the search has found, and who isn't a friend yet.</summary>
        AddWorbixFriendCell,
        WorbixFriendCell,
    }

    /// <param name="inviteWorbixFriends">True to show friends from this game, false for friends from a social network.</param>
    public void Open(bool inviteWorbixFriends)
    {
        SetWorbixFriendsInvite(inviteWorbixFriends);
        Navigation.Push(Controller);
    }

    public void SetWorbixFriendsInvite(bool inviteWorbixFriends) => _inviteWorbixFriends = inviteWorbixFriends;

    /// <summary>Closes the screen when the player isn't logged in to the social network, because there are then no friends to show.</summary>
    public void UpdateFacebookState() => Navigation.Pop(Controller);

    public void OnClickClose() => Navigation.Pop();

    protected override void OnCreated()
    {
        Controller.OnWillShow += OnWillShow;
        Controller.OnShown += OnShown;
        Controller.OnHidden += static () => FacebookIntegration.Instance?.onFacebookReceivedAllDataDone = null;
    }

    /// <summary>
    /// A missing team or member list gives null, which isn't true, so nobody then counts as a
    /// member.
    /// </summary>
    private static bool IsMember(WorbixUser user) =>
        Backend.Teams.Team?.members?.Exists(member => member.user?.userId == user.userId) == true;

    private void OnWillShow()
    {
        Controller.HeaderTitle = _inviteWorbixFriends ? "TEAM_INVITE_WORBIX_FRIENDS_TITLE" : "TEAM_INVITE_FACEBOOK_FRIENDS_TITLE";
        if (_inviteWorbixFriends)
        {
            ShowKnown();
        }
        else
        {
            _table.Show([CellDescription.Awaited]);
        }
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
        // The language is read once, so the requests stay with one language even if it changes
        // meanwhile. The table is drawn three times: from the caches, with fresh friends, and with
        // fresh opponents and invitations.
        var (language, showKnown) = (FilePersistantManager.GetCurrentLanguage(), WhileHere(ShowKnown));
        showKnown();
        await Backend.Friends.GetWxFriends(language);
        showKnown();
        // The lists of games contain the open invitations to the team, so that the rows can show who is already invited.
        await Backend.Games.GetAllGameLists();
        await Backend.Statistics.GetOpponentStatsList(language);
        showKnown();
    }

    private void ShowKnown()
    {
        var language = FilePersistantManager.GetCurrentLanguage();
        var friends = Backend.Friends.GetMyWxFriendsFromCache(language);
        var opponents = Backend.Statistics.GetOpponentStatsListFromCache(language, 0)?.opponentStatistics ?? [];
        // Keeps two cases apart: null friends mean not loaded yet and leave the waiting row in the
        // table, while a loaded answer without users becomes an empty list. OfType drops entries
        // without an opponent.
        ShowWorbixFriends(friends is null ? null : friends.users ?? [], [.. opponents.Select(static entry => entry.opponent).OfType<WorbixUser>()]);
    }

    /// <param name="friends">Null if they aren't known yet.</param>
    /// <param name="opponents">Earlier opponents. Those without a team can be invited, too.</param>
    internal void ShowWorbixFriends(List<WorbixUser>? friends, List<WorbixUser> opponents)
    {
        (_friends, _opponents) = (friends, opponents);
        ShowRows();
    }

    private void ShowFound(WorbixUser player)
    {
        _table.SetFound(player);
        ShowRows();
    }

    private void ShowRows()
    {
        var friends = _friends ?? [];
        // Leaves the opponents who can be invited right away: an id above 0, no team, not already
        // a friend and not blocked.
        var free = _opponents.FindAll(opponent => opponent is { userId: > 0, teamDetails: null }
            && !Contains(friends, opponent) && !UserCellController.IsUserBlocked(opponent.userId));
        List<CellDescription> rows = [CellDescription.Title("LIST_FRIENDS_ADD_FRIEND_TITLE"), _table.SearchField];
        // A found player who is a friend or a free opponent gets a row that invites. Anyone else,
        // such as an earlier opponent who has a team but is no friend, gets a row that adds a
        // friend.
        rows.AddRange(_table.Found(found => Row(
            found, Contains(friends, found) || Contains(free, found) ? CellType.WorbixFriendCell : CellType.AddWorbixFriendCell)));
        rows.AddRange(CellDescription.Section("LIST_FRIENDS_FRIENDS_TITLE", _table.WithoutFound(friends).Select(Invitable)));
        rows.AddRange(CellDescription.Section("FRIENDS_PREVIOUS", _table.WithoutFound(free).Select(Invitable)));
        if (_friends is null)
        {
            rows.Add(CellDescription.Awaited);
        }
        _table.Show(rows);
    }

    private void ShowFacebookFriends() =>
        _table.Show([CellDescription.Title("Friends playing Clavor"), .. FacebookIntegration.Instance!.WorbixUsers.Select(Invitable)]);

    /// <summary>
    /// Compares ids, so the same player matches even as a different object in the friends, the
    /// opponents and the search result.
    /// </summary>
    private static bool Contains(List<WorbixUser> players, WorbixUser player) => players.Exists(other => other.userId == player.userId);

    private CellDescription Invitable(WorbixUser player) => Row(player, CellType.WorbixFriendCell);

    /// <summary>
    /// The invited state is worked out inside the cell's callback and not when the list is built,
    /// so Invite needs only a Reload to change it. A teamId of 0 counts as having no team.
    /// </summary>
    private CellDescription Row(WorbixUser player, CellType type) => CellDescription.Of(
        player,
        cell => cell.SetCellForWxTeamFriend(
            new WxUserWrapper(player),
            alreadyInvited: IsMember(player) || _invited.Contains(player.userId) || GameInvitation.IsSentToTeam(player.userId),
            alreadyInTeam: player.teamDetails is { teamId: not 0 },
            addFriend: type == CellType.AddWorbixFriendCell),
        type == CellType.WorbixFriendCell ? () => Confirm(player) : () => _table.AddFriend(player).LogFailure());

    private void Confirm(WorbixUser player) => RectViewController.ShowPopup(new MessageChoiceAlertData
    {
        titleText = Localize("TEAM_INVITE_FRIEND_TO_TEAM_ALERT_VIEW", player.usernameStripped),
        confirmButtonText = Localize("Invite"),
        OnConfirm = () => Invite(player.userId).LogFailure(),
    });

    private async Task Invite(long userId)
    {
        // Marked before the request, so the row shows the invitation at once.
        _invited.Add(userId);
        _table.Reload();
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
            // Comes after the game lists are loaded, so on success IsSentToTeam can take over
            // without a gap. After a failure the row goes back to its earlier state.
            _invited.Remove(userId);
            _table.Reload();
        }
    }
}
