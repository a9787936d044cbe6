namespace Worbix.Lobby;

/// <summary>A list of players with a field that finds others by name. A found player can be added as a friend.</summary>
internal sealed class PlayerTable : RowTable
{
    private readonly Func<Task> _readFriends;

    /// <param name="found">Called with the player whom a search has found.</param>
    /// <param name="readFriends">Reads the player's friends again, because there may be a new one.</param>
    public PlayerTable(Action<WorbixUser> found, Func<Task> readFriends)
    {
        _readFriends = readFriends;
        var searching = Loading();
        this.With(searching.Centred(320, 110).Hidden());
        Search = new PlayerSearch(searching, found, readFriends);
        SearchField = TableRow.Of(SearchFieldCellController.Height, () =>
        {
            var cell = new SearchFieldCellController();
            cell.OnTextFieldFinishedClicked += text => Search.Find(text).LogFailure();
            return cell;
        });
    }

    public PlayerSearch Search { get; }

    public TableRow SearchField { get; }

    /// <summary>The player whom the last search found. Their row stays where it is when they become a friend, ready for the next press.</summary>
    public WorbixUser? Found { get; set; }

    public List<WorbixUser> WithoutFound(List<WorbixUser> players) => players.FindAll(player => player.userId != Found?.userId);

    public async Task AddFriend(WorbixUser player)
    {
        var request = Backend.Friends.AdWxFriend(player.userId);
        Reload();
        await request.OrConnectionError();
        await _readFriends();
    }

    protected override void OnDisabled()
    {
        Found = null;
        Search.Forget();
    }
}
