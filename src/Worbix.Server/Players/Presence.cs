namespace Worbix.Server.Players;

/// <summary>Stores who is playing right now, and what they are doing.</summary>
internal sealed class Presence(TimeProvider clock)
{
    /// <summary>While somebody plays, their client sends requests more often than this. After a longer silence, the player is offline.</summary>
    private static readonly TimeSpan Absence = TimeSpan.FromMinutes(1);

    /// <summary>A bucket is a group in which other players can find the player. More buckets would make every search slower.</summary>
    private const int MostBuckets = 5;

    private const int LongestNamespace = 100;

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

    /// <summary>Finds online players who have registered a number under this name. Those with the nearest number come first.</summary>
    public IEnumerable<long> Find(string? name, long referenceValue) =>
        from sight in _sights
        where IsOnline(sight.Key)
        let bucket = sight.Value.Activity.PresenceBucketUpdates?.Find(bucket => bucket.Namespace == name)
        where bucket != null
        orderby Math.Abs((decimal)bucket.ReferenceValue - referenceValue)
        select sight.Key;

    /// <summary>The time of the player's last request. 0 if they have sent no request since the start of the server.</summary>
    private long GetLastSeen(long player) => _sights.GetValueOrDefault(player)?.Time ?? 0;

    private sealed record Sight(long Time, ApplicationActivityStatus Activity);
}
