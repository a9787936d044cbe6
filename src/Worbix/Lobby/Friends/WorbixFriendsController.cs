namespace Worbix.Lobby;

/// <summary>The player's friends who play in the same language, and a search for other players by name.</summary>
public sealed class WorbixFriendsController : BehaviourBase, IFriendsTab
{
    private readonly PlayerTable _table;

    public WorbixFriendsController() => this.With((_table = new PlayerTable(FoundFriendCallback, GetWxFriends)).Fill());

    private enum CellType
    {
        FriendCell,

        /// <summary>A player whom the search has found, and who isn't a friend yet.</summary>
        AddFriendCell,
    }

    private static int Language => FilePersistantManager.GetCurrentLanguage();

    private static CellDescription FriendsListEmpty =>
        CellDescription.Nobody("STATS_EMPTY_TILES", "FRIENDS_NONE_TITLE", Localize("FRIENDS_NONE_NOTE", Localize("NEW_GAME_SHARE")));

    public void Initialize() => SetupMyWxFriendsView(Backend.Friends.GetMyWxFriendsFromCache(Language));

    /// <summary>Requests the friends again, because somebody may have followed the player's invitation.</summary>
    internal void Refresh() => GetWxFriends().LogFailure();

    /// <summary>
    /// Makes the sender of the invitation a friend. If the player has just come to this server by the invitation, a game with the sender opens. Players may
    /// come by the same invitation every day. Then it brings no further game while they wait for the sender's round. If the program ends before the game
    /// has begun, or if the server can't be reached, the next start accepts the invitation again.
    /// </summary>
    internal async Task Accept(string reference)
    {
        var hasComeByIt = ServerChoice.Inviter == reference;
        var inviter = await _table.Search.Accept(reference);
        if (hasComeByIt && Backend.Friends.GetMyWxFriendsFromCache(Language)?.users?.Exists(friend => friend.userId == inviter) == true)
        {
            await Backend.Games.GetAllGameLists();
            if (!Backend.Games.GetAllGameListsFromCache().Games.Exists(game => game.Opponent?.userId == inviter && game.CurrentRound.MeDone))
            {
                await GameInvitation.Invite(inviter!.Value, ServerChoice.InviterLanguage ?? Language);
            }
        }
        ServerChoice.MeetInviter();
    }

    private async Task GetWxFriends()
    {
        Initialize();
        await Backend.Friends.GetWxFriends(Language);
        Initialize();
    }

    private void FoundFriendCallback(WorbixUser player)
    {
        if (!_table.ScrollTo(player))
        {
            _table.SetFound(player);
            Initialize();
        }
    }

    /// <param name="known">The player's friends. Null if the device doesn't know them yet.</param>
    private void SetupMyWxFriendsView(WorbixUserList? known) => _table.Show(Describe(known));

    private IEnumerable<CellDescription> Describe(WorbixUserList? known)
    {
        var friends = known?.users ?? [];
        var others = _table.WithoutFound(friends);
        var elsewhere = ServerChoice.IsAway ? [] : ServerChoice.Visits;
        yield return _table.SearchField;
        if (others.Count > 0 || elsewhere.Count > 0)
        {
            yield return CellDescription.Title("LIST_FRIENDS_FRIENDS_TITLE");
        }
        foreach (var found in _table.Found(player => Row(
            player, friends.Exists(friend => friend.userId == player.userId) ? CellType.FriendCell : CellType.AddFriendCell)))
        {
            yield return found;
        }
        foreach (var visit in elsewhere)
        {
            yield return CellDescription.Of(UserCellController.Height, () => new VisitCell(visit));
        }
        foreach (var friend in others)
        {
            yield return Row(friend, CellType.FriendCell);
        }
        if (known is null)
        {
            yield return CellDescription.Awaited;
        }
        else if (friends.Count == 0 && elsewhere.Count == 0 && !_table.Search.IsRunning)
        {
            // During a search, the list doesn't say that it has no friends, because the search may add the first one.
            yield return FriendsListEmpty;
        }
    }

    private CellDescription Row(WorbixUser player, CellType type) => CellDescription.Of(
        player,
        cell => cell.SetCellForWxFriend(
            new WxUserWrapper(player), GameInvitation.AlreadyInvited(player.userId), addFriend: type == CellType.AddFriendCell),
        type == CellType.AddFriendCell
            ? () => _table.AddFriend(player).LogFailure()
            : () => GameInvitation.InvitePlayerToGame(player.userId, player.usernameStripped));
}
