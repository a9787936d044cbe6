/*
 * Defines the messages with which a client finds, joins, manages and plays for teams. Each
 * concrete request names its server path in its API attribute and carries only the arguments,
 * while its type parameter makes TeamResult the type of the answer. Because the requests share
 * this one answer type, a caller must know which properties belong to its request and check them
 * for null.
 */
namespace Worbix.Wire.Games;

[API("team/playTeamRound", isLong = true, description = "Sends the result of a teamplay round to the server", persisted = true)]
public sealed class RequestPlayTeamplayRound : Request<TeamResult>
{
    /// <summary>
    /// GameRound has its own xpGained and inkGained. Nothing here copies them to the request's
    /// properties of the same names, so the sender has to fill both pairs.
    /// </summary>
    public GameRound? round { get; set; }
    public int xpGained { get; set; }
    public int inkGained { get; set; }
}

[API("team/readTeam", allowDuplicate = false, isShown = true, description = "Reads the team with the specified id")]
public sealed class RequestReadTeam : Request<TeamResult>
{
    public long teamId { get; set; }
}

[API("team/readTeamGame", isShown = true, description = "Reads the team game with the specified id")]
public sealed class RequestReadTeamGame : Request<TeamResult>
{
    public TeamGame? game { get; set; }
}

[API("team/acceptTeamGame", isLong = true, description = "Accepts a team game", persisted = true)]
public sealed class RequestAcceptTeamGame : Request<TeamResult>
{
    public TeamGame? game { get; set; }
    /// <summary>
    /// The wager, which Winnings multiplies by the game's odds. A bet of 100 at odds of 1.5 gives
    /// 150 in total: half would be 75, but the player gets at least the wager, so 100 go to the
    /// player and 50 to the team.
    /// </summary>
    public int betAmount { get; set; }
}

[API("team/requestTeamGame", isDeed = false, isShown = true, description = "Requests a number of team games")]
public sealed class RequestRequestTeamGame : Request<TeamResult>
{
    public int gameLanguage { get; set; }
}

[API("team/listAvailableTeams", isShown = true, description = "Requests a list of teams available in a certain language")]
public sealed class RequestRequestAvailableTeams : Request<TeamResult>
{
    public int gameLanguage { get; set; }
    public int ranking { get; set; }
}

[API("team/joinTeam", description = "Requests to join a team")]
public sealed class RequestJoinTeam : Request<TeamResult>
{
    public long teamId { get; set; }
}

[API("team/leaveTeam", description = "Requests to leave a team", persisted = true)]
public sealed class RequestLeaveTeam : Request<TeamResult>
{
    public long teamId { get; set; }
}

[API("team/findTeam", description = "Requests to find a certain team")]
public sealed class RequestFindTeam : Request<TeamResult>
{
    public string? teamName { get; set; }
}

[API("team/readLeague", allowDuplicate = false, isShown = true, description = "Reads the league with the specified id")]
public sealed class RequestReadTeamLeague : Request<TeamResult>
{
    /// <summary>
    /// Comes from Team.leagueId, which is -1 for a team without a league. Check for that before
    /// sending the request.
    /// </summary>
    public long leagueId { get; set; }
}

[API("team/createTeam", description = "Request to create a team")]
public sealed class RequestCreateTeam : Request<TeamResult>
{
    public Team? team { get; set; }
}

[API("team/updateTeam", description = "Request to update a team")]
public sealed class RequestUpdateTeam : Request<TeamResult>
{
    /// <summary>
    /// The numbers in Team aren't nullable, so one left unset is 0 and looks like a chosen value. A
    /// privacy of 0, for example, means that not everybody can join.
    /// </summary>
    public Team? team { get; set; }
}

/// <summary>
/// Has no API attribute, because only the derived requests are sent. They add no data, so just
/// their type and path tell the actions apart.
/// </summary>
public abstract class TeamMemberRequest : Request<TeamResult>
{
    public long teamId { get; set; }
    public long memberId { get; set; }
}

[API("team/kickFromTeam", description = "Kicks the specified member from a specified team")]
public sealed class RequestKickFromTeam : TeamMemberRequest;

/// <summary>
/// Here memberId is the member who becomes captain, not the one who resigns.
/// </summary>
[API("team/resignCaptain", description = "Promotes the specified member as captain for a specified team")]
public sealed class RequestResignCaptain : TeamMemberRequest;

[API("team/resignTeamGame", description = "Resign from team play game")]
public sealed class RequestResignTeamPlayGame : TeamMemberRequest;

[API("team/sendTeamChatMessage", description = "Sends a chat message to the team", persisted = true)]
public sealed class RequestSendTeamChatMessage : Request<TeamResult>
{
    public long teamId { get; set; }
    public string? chatMessage { get; set; }
}

[API("team/inviteUser", description = "Invites a friend to join the team")]
public sealed class RequestInviteUser : Request<TeamResult>
{
    /// <summary>
    /// The request names only the friend. Unlike the other membership requests, it has no team id.
    /// </summary>
    public long friendId { get; set; }
}

[API("team/claimReward", description = "Claim reward from completed league")]
public sealed class RequestClaimTeamLeaguePrice : Request<TeamResult>
{
    public long teamId { get; set; }
}

/// <summary>The answer to all requests about teams. Each answer only contains the parts that its request needs.</summary>
public sealed class TeamResult : Response
{
    /// <summary>The player's record. Only set if the request has changed their team.</summary>
    public WorbixSessionUser? user { get; set; }

    public Team? team { get; set; }
    public TeamLeague? league { get; set; }

    /// <summary>A finished league with a reward to claim.</summary>
    public TeamLeague? archivedLeague { get; set; }

    public TeamGame? game { get; set; }
    public UserProgress? userProgress { get; set; }
    /// <summary>
    /// The lists are separate from the single team and game above, so a caller that expects several
    /// results must read these.
    /// </summary>
    public List<Team>? teams { get; set; }
    public List<TeamGame>? games { get; set; }
}
