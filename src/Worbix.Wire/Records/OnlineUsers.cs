namespace Worbix.Wire;

/// <summary>Tells what the player is doing. That stands in the request's <see cref="Request.applicationActivityStatus"/>.</summary>
[API("user/updateOnlinePresence", isDeed = false, isRefresh = true, description = "Updates the online presence of the user")]
public sealed class RequestUpdateOnlinePresence : Request<UserStateResponse>;

[API("user/findOnlineUsers", description = "Finds a set of users currently online in this game")]
public sealed class RequestFindOnlineUsers : Request<FindOnlineUsersResponse>
{
    public string? onlineNamespace { get; set; }
    public int desiredNumberOfUsers { get; set; }

    /// <summary>The nearer a user's own value is to this one, the better they match.</summary>
    public long referenceValue { get; set; }

    public List<FindOnlineUsersStatisticsRequest>? statisticsRequests { get; set; }
}

public sealed class FindOnlineUsersStatisticsRequest
{
    public List<string>? statisticNames { get; set; }
    public string? aggregation { get; set; }
}

public sealed class FindOnlineUsersResponse : Response
{
    public List<UserWithStats>? users { get; set; }
}

public sealed class UserWithStats
{
    public User? user { get; set; }
    public List<GetStatisticsEntry>? statisticEntries { get; set; }
}
