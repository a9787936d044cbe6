namespace Worbix.Client.Rooms;

/// <summary>A snapshot of the player's rooms and invitations.</summary>
public sealed class RefreshResult
{
    public RefreshResult() => Default = true;

    /// <summary>Creates a snapshot with new lists, which contain the same rooms.</summary>
    public RefreshResult(RefreshResult other) =>
        (Rooms, ReceivedInvites, SentInvites) = ([.. other.Rooms], [.. other.ReceivedInvites], [.. other.SentInvites]);

    public RefreshResult(MultiplayerRefreshResponse response)
    {
        Rooms = Select(response.rooms, static room => room, static room => (IRoom)new RoomFromTessaryConnector(room!));
        ReceivedInvites = Select(response.receivedInvites, static invite => invite.room, static invite => new ReceivedInvite(invite));
        SentInvites = Select(response.sentInvites, static invite => invite.room, static invite => new SentInvite(invite));
    }

    public List<IRoom> Rooms { get; } = [];

    public List<ReceivedInvite> ReceivedInvites { get; } = [];

    public List<SentInvite> SentInvites { get; } = [];

    /// <summary>True if no rooms have been loaded yet.</summary>
    public bool Default { get; }

    /// <summary>Converts records to rooms. Rooms without a game are left out.</summary>
    private static List<TResult> Select<T, TResult>(List<T>? records, Func<T, MultiplayerRoom?> getRoom, Func<T, TResult> create)
    {
        var result = new List<TResult>();
        foreach (var record in records ?? [])
        {
            if (getRoom(record)?.gameState is null)
            {
                Log.Warning($"Empty gameState: {record}");
            }
            else
            {
                result.Add(create(record));
            }
        }
        return result;
    }
}
