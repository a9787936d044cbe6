namespace Worbix.Lobby;

/// <summary>A list of players with a field that finds others by name. A found player can be added as a friend.</summary>
internal sealed class PlayerTable : RowTable
{
    private readonly Func<Task> _readFriends;

    /// <summary>The player whom the last search found. Their row stays where it is when they become a friend, ready for the next press.</summary>
    private WorbixUser? _searchedForUser;

    /// <param name="found">Called with the player whom a search has found.</param>
    /// <param name="readFriends">Reads the player's friends again, because there may be a new friend.</param>
    public PlayerTable(Action<WorbixUser> found, Func<Task> readFriends)
    {
        _readFriends = readFriends;
        var searching = Loading();
        this.With(searching.Centred(320, 110).Hidden());
        Search = new PlayerSearch(searching, found, readFriends);
        SearchField = CellDescription.Of(SearchFieldCellController.Height, () =>
        {
            var cell = new SearchFieldCellController();
            cell.OnTextFieldFinishedClicked += OnSearchFieldFinished;
            return cell;
        });
    }

    public PlayerSearch Search { get; }

    public CellDescription SearchField { get; }

    /// <summary>Stores the player whom a search has found. The next update of the list shows them.</summary>
    public void SetFound(WorbixUser player) => _searchedForUser = player;

    /// <summary>Returns the row of the player whom the last search found. Empty if there is none.</summary>
    public IEnumerable<CellDescription> Found(Func<WorbixUser, CellDescription> describe) => _searchedForUser is { } found ? [describe(found)] : [];

    public List<WorbixUser> WithoutFound(List<WorbixUser> players) => players.FindAll(player => player.userId != _searchedForUser?.userId);

    public async Task AddFriend(WorbixUser player)
    {
        var request = Backend.Friends.AdWxFriend(player.userId);
        Reload();
        await request.OrConnectionError();
        await _readFriends();
    }

    protected override void OnDisabled()
    {
        _searchedForUser = null;
        Search.Forget();
    }

    private void OnSearchFieldFinished(string text) => Search.SearchFieldFinished(text).LogFailure();
}
