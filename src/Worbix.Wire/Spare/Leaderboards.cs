/*
 * Holds the request for one owner's leaderboard position and the shapes of leaderboard answers. A
 * position answer combines a LeaderboardInfo, which describes the board, with a
 * LeaderboardPositionResponse, which holds the owner's entry and the entries around it. The
 * statistic answer nests the same two types one level deeper, in a list for each request. There
 * are no naming attributes, so the JSON names follow from the member names and renaming a member
 * changes the format.
 */
namespace Worbix.Wire;

public static class LeaderboardRequests
{
    [API("leaderboard/position")]
    public sealed class RequestGetLeaderboardPosition : Request<GetLeaderboardPositionResponse>
    {
        /// <summary>
        /// The board is chosen by its full id, and the owner by type and id together.
        /// LeaderboardEntryResponse repeats the owner pair, so a client can recognise its own entry
        /// in a list.
        /// </summary>
        public string? fullLeaderboardId { get; set; }
        public string? ownerType { get; set; }
        public string? ownerId { get; set; }
    }
}

public sealed class GetLeaderboardPositionResponse : Response
{
    public bool online { get; set; }
    public bool enabled { get; set; }
    public LeaderboardInfo? leaderboardInfo { get; set; }
    public LeaderboardPositionResponse? positions { get; set; }
}

public sealed class GetStatisticLeaderboardResponse : Response
{
    public List<GetLeaderboardResponseEntry>? leaderboardEntries { get; set; }
}

/// <summary>
/// Keeps the request beside its leaderboards, so a client can match answers to requests without
/// relying on their order.
/// </summary>
public sealed class GetLeaderboardResponseEntry
{
    public GetLeaderboardRequestEntry? request { get; set; }
    public List<StatisticLeaderboard>? leaderboards { get; set; }
}

/// <summary>
/// Close to GetLeaderboardPositionResponse, but the formats differ: the place is called position
/// instead of positions, and exists and changed take the place of enabled.
/// </summary>
public sealed class StatisticLeaderboard
{
    public bool online { get; set; }
    public bool exists { get; set; }
    public bool changed { get; set; }
    public LeaderboardInfo? leaderboardInfo { get; set; }
    public LeaderboardPositionResponse? position { get; set; }
}

public sealed class LeaderboardInfo
{
    public string? name { get; set; }
    public string? fullLeaderboardId { get; set; }
    public long startTimeUtc { get; set; }
    public long endTimeUtc { get; set; }
    public string? retention { get; set; }
    public long size { get; set; }
}

/// <summary>The place of one owner, for example a player, on a leaderboard. The lists contain the neighbouring places and the first places.</summary>
public sealed class LeaderboardPositionResponse
{
    /// <summary>
    /// Separate from the neighbours and nullable, so check it before reading a rank.
    /// </summary>
    public LeaderboardEntryResponse? entry { get; set; }
    public List<LeaderboardEntryResponse>? aboveEntries { get; set; }
    public List<LeaderboardEntryResponse>? belowEntries { get; set; }
    public List<LeaderboardEntryResponse>? topList { get; set; }
}

public sealed class LeaderboardEntryResponse
{
    public string? ownerType { get; set; }
    public string? ownerId { get; set; }
    /// <summary>
    /// The score is an int, while rank and timestamp are long, so a larger score doesn't fit
    /// without changing this type.
    /// </summary>
    public int value { get; set; }
    public long rank { get; set; }
    public long timestamp { get; set; }
    public List<KeyValue>? metadata { get; set; }

    /// <summary>The owner's data. Null if the owner isn't a user.</summary>
    public LeaderboardUser? ownerAsUser { get; set; }
}

public sealed class LeaderboardUser
{
    public long userId { get; set; }
    public string? username { get; set; }
    public string? usernameDigitTag { get; set; }
    public string? usernameForTag { get; set; }
    public int avatarId { get; set; }
    public string? avatarUrl { get; set; }
    public string? publicClientReadWriteState { get; set; }
    public string? publicClientReadState { get; set; }
}
