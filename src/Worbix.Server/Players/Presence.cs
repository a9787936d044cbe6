namespace Worbix.Server.Players;

/// <summary>Stores who is playing right now, and what they are doing.</summary>
internal sealed class Presence(TimeProvider clock)
{
    /// <summary>
    /// A player is offline if their client has sent no request for this long. Clients send requests more often while somebody plays.
    /// </summary>
    private static readonly TimeSpan Absence = TimeSpan.FromMinutes(1);

    /// <summary>
    /// A client can list its player in several namespaces, so that others find them there. More than this number would slow down everybody's search.
    /// </summary>
    private const int MostBuckets = 5;

    private const int LongestNamespace = 100;

    private readonly long _start = clock.EpochTimestamp;
    private readonly Dictionary<long, Sight> _sights = [];

    public void Note(long player) => _sights[player] = new Sight(clock.EpochTimestamp, _sights.GetValueOrDefault(player)?.Activity ?? new());

    public bool IsOnline(long player) => clock.EpochTimestamp - GetLastSeen(player) < Absence.TotalMilliseconds;

    public UserStateResponse Update(long player, RequestUpdateOnlinePresence request)
    {
        var activity = request.applicationActivityStatus ?? new();
        activity.PresenceBucketUpdates =
            activity.PresenceBucketUpdates?.Where(bucket => bucket?.Namespace?.Length <= LongestNamespace).Take(MostBuckets).ToList();
        _sights[player] = new Sight(clock.EpochTimestamp, activity);
        return new UserStateResponse { RequestedUserId = player };
    }

    public OnlineStatusResponse Check(long player, RequestCheckOnlineStatusForUsers request) => new()
    {
        onlineStatuses = request.FriendsToCheck?.ConvertAll(other => new OnlineStatus
        {
            userId = other,
            online = IsOnline(other),
            applicationActivityId = _sights.GetValueOrDefault(other)?.Activity.ActivityId ?? 0,
            timeSinceLastSeen = clock.EpochTimestamp - GetLastSeen(other),
        }) ?? [],
    };

    /// <summary>Players who are online and can be found in the namespace. Those whose reference values are nearest come first.</summary>
    public IEnumerable<long> Find(string? name, long referenceValue) =>
        from sight in _sights
        where IsOnline(sight.Key)
        let bucket = sight.Value.Activity.PresenceBucketUpdates?.Find(bucket => bucket.Namespace == name)
        where bucket != null
        orderby Math.Abs((decimal)bucket.ReferenceValue - referenceValue)
        select sight.Key;

    /// <summary>
    /// When the player was last seen. For a player who hasn't been seen since the start of the server, this is a time just before that start.
    /// </summary>
    private long GetLastSeen(long player) => _sights.GetValueOrDefault(player)?.Time ?? _start - (long)Absence.TotalMilliseconds;

    private sealed record Sight(long Time, ApplicationActivityStatus Activity);
}
