namespace Worbix.Wire;

/// <summary>Reports what the player is doing. The request's <see cref="Request.applicationActivityStatus"/> contains this.</summary>
[API("user/updateOnlinePresence", isDeed = false, isRefresh = true, description = "Updates the online presence of the user")]
public sealed class RequestUpdateOnlinePresence : Request<UserStateResponse>;

[API("user/findOnlineUsers", description = "Finds a set of users currently online in this game")]
public sealed class RequestFindOnlineUsers : Request<FindOnlineUsersResponse>
{
    public string? onlineNamespace { get; set; }
    public int desiredNumberOfUsers { get; set; }

    /// <summary>Each player has reported a number, such as a rating. The answer prefers players whose number is close to this one.</summary>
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
