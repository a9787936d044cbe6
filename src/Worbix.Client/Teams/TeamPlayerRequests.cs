/*
 * Turns each team action into one request object, sends it, and returns the server's answer as a
 * task without keeping any state. TeamplayMethodsExtended calls these methods and applies most
 * answers to the team, league and game that it holds. It also listens for several of these request
 * types, so sending another type here would silence its events.
 */
using Worbix.Wire.Games;

namespace Worbix.Client;

public sealed class TeamPlayerRequests(QueueExecutor queueExecutor, Utils utils) : SkylanceRequests(queueExecutor, utils)
{
    /// <summary>
    /// If the answer has no game, ReadMyTeam drops a team game that is still running on the device.
    /// </summary>
    public Task<TeamResult> ReadTeam(long teamId) => Send(new RequestReadTeam { teamId = teamId });

    /// <summary>Requests opponents for a team game. The player chooses one of them.</summary>
    public Task<TeamResult> TeamGame(int language) => Send(new RequestRequestTeamGame { gameLanguage = language });

    public Task<TeamResult> AcceptTeamGame(TeamGame game, int betAmount) =>
        Send(new RequestAcceptTeamGame { game = game, betAmount = betAmount });

    /// <summary>
    /// The experience and ink are copied from the round during this call, so the round must already
    /// contain its result. The caller enters the result once and sends the same round again after a
    /// failure.
    /// </summary>
    public Task<TeamResult> PlayTeamplayRound(GameRound round, long? time) =>
        Send(new RequestPlayTeamplayRound { round = round, xpGained = round.xpGained, inkGained = round.inkGained, requestTime = time });

    public Task<TeamResult> AvailableTeams(int gameLanguage, int ranking) =>
        Send(new RequestRequestAvailableTeams { gameLanguage = gameLanguage, ranking = ranking });

    public Task<TeamResult> JoinTeam(long teamId) => SendOnce(new RequestJoinTeam { teamId = teamId });

    /// <summary>
    /// The caller has already removed the team locally, and the answer's user details then decide
    /// which team is set.
    /// </summary>
    public Task<TeamResult> LeaveTeam(long teamId) => Send(new RequestLeaveTeam { teamId = teamId });

    public Task<TeamResult> FindTeam(string teamName) => SendOnce(new RequestFindTeam { teamName = teamName });

    public Task<TeamResult> ReadTeamLeague(long leagueId) => Send(new RequestReadTeamLeague { leagueId = leagueId });

    public Task<TeamResult> CreateTeam(Team team) => SendOnce(new RequestCreateTeam { team = team });

    public Task<TeamResult> UpdateTeam(Team team) => SendOnce(new RequestUpdateTeam { team = team });

    public Task<TeamResult> KickFromTeam(long teamId, long memberId) =>
        SendOnce(new RequestKickFromTeam { teamId = teamId, memberId = memberId });

    /// <param name="teamId">The team.</param>
    /// <param name="memberId">The new captain.</param>
    public Task<TeamResult> ResignCaptain(long teamId, long memberId) =>
        SendOnce(new RequestResignCaptain { teamId = teamId, memberId = memberId });

    public Task<TeamResult> InviteUser(long friendId) => SendOnce(new RequestInviteUser { friendId = friendId });

    public Task<TeamResult> SendTeamChatMessage(long teamId, string message) =>
        Send(new RequestSendTeamChatMessage { teamId = teamId, chatMessage = message });

    /// <summary>
    /// The caller clears the archived league before it sends this.
    /// </summary>
    public Task<TeamResult> ClaimTeamLeaguePrice(long teamId) => Send(new RequestClaimTeamLeaguePrice { teamId = teamId });

    /// <summary>
    /// ResignGame clears the local game without waiting for this answer.
    /// </summary>
    public Task<TeamResult> ResignTeamGame(long teamId, long memberId) =>
        Send(new RequestResignTeamPlayGame { teamId = teamId, memberId = memberId });
}
