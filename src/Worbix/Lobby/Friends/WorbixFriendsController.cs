namespace Worbix.Lobby;

/// <summary>The player's friends who play in the same language, and a search for other players by name.</summary>
public sealed class WorbixFriendsController : BehaviourBase, IFriendsTab
{
    private readonly PlayerTable _table;

    public WorbixFriendsController() => this.With((_table = new PlayerTable(ShowFound, GetWxFriends)).Fill());

    private static int Language => FilePersistantManager.GetCurrentLanguage();

    public void Initialize() => _table.Show(GetRows());

    public void Clear()
    {
    }

    /// <summary>Requests the friends again, because somebody may have followed the player's invitation.</summary>
    internal void Refresh() => GetWxFriends().LogFailure();

    /// <summary>Makes the sender of the invitation a friend. If the player has just come to this server by the invitation, a game with the sender opens.</summary>
    internal async Task Accept(string reference)
    {
        var hasComeByIt = ServerChoice.Inviter == reference;
        await _table.Search.Accept(reference);
        if (hasComeByIt && Backend.Friends.GetMyWxFriendsFromCache(Language)?.users?.Find(
            static friend => friend.usernameStripped == ServerChoice.Friend) is { } inviter)
        {
            await Backend.Games.GetAllGameLists();
            GameInvitation.Invite(inviter.userId, Language);
        }
    }

    private async Task GetWxFriends()
    {
        Initialize();
        await Backend.Friends.GetWxFriends(Language);
        Initialize();
    }

    private void ShowFound(WorbixUser player)
    {
        if (!_table.ScrollTo(player))
        {
            _table.Found = player;
            Initialize();
        }
    }

    private IEnumerable<TableRow> GetRows()
    {
        var known = Backend.Friends.GetMyWxFriendsFromCache(Language);
        var friends = known?.users ?? [];
        var others = _table.WithoutFound(friends);
        var hasFriendElsewhere = !ServerChoice.IsAway && ServerChoice.Friend is not null;
        yield return _table.SearchField;
        if (others.Count > 0 || hasFriendElsewhere)
        {
            yield return TableRow.Title("LIST_FRIENDS_FRIENDS_TITLE");
        }
        if (_table.Found is { } found)
        {
            yield return Row(found, isFriend: friends.Exists(friend => friend.userId == found.userId));
        }
        if (hasFriendElsewhere)
        {
            yield return TableRow.Of(UserCellController.Height, static () => new VisitCell());
        }
        foreach (var friend in others)
        {
            yield return Row(friend, isFriend: true);
        }
        if (known is null)
        {
            yield return TableRow.Awaited;
        }
        else if (friends.Count == 0 && !hasFriendElsewhere && !_table.Search.IsRunning)
        {
            // During a search, the list doesn't say that it has no friends, because the search may add the first one.
            yield return TableRow.Nobody("STATS_EMPTY_TILES", "FRIENDS_NONE_TITLE", string.Format(Localize("FRIENDS_NONE_NOTE"), Localize("NEW_GAME_SHARE")));
        }
    }

    private TableRow Row(WorbixUser player, bool isFriend) => TableRow.Of(
        player,
        cell => cell.SetCellForWxFriend(new WxUserWrapper(player), GameInvitation.AlreadyInvited(player.userId), addFriend: !isFriend),
        isFriend ? () => GameInvitation.InvitePlayerToGame(player.userId, player.usernameStripped) : () => _table.AddFriend(player).LogFailure());
}
