using Worbix.Wire.Games;

namespace Worbix.Client;

public static class TeamPlayHelper
{
    public const int MaxMemberCount = 6;
    public const int MinTeamNameLength = 3;

    /// <summary>A game of this type can't be played. It is an invitation to the team of the player who has created the game.</summary>
    public const int TeamInviteType = 3;

    /// <summary>The privacy setting of a team that players can join without an invitation.</summary>
    public const int OpenToAll = 1;

    private const int MostHelpers = 4;
    private const int LastRound = 2;

    private static CoreSessionPlayerPersistedData Player => CoreSessionPlayerPersistedData.Instance;

    private static List<TeamMember> Members => IsTeamFetched() ? Backend.Teams.Team!.members ?? [] : [];

    public static long GetUserId() => Player.GetUserId();

    public static bool IsInTeam() => Player.GetTeamId() > 0;

    public static bool IsTeamFetched() => IsInTeam() && Backend.Teams.Team != null;

    public static bool IsTeamCaptain() => IsTeamFetched() && Backend.Teams.Team!.captainId == GetUserId();

    /// <summary>True if all other members are bots, or there are none. When the player leaves, the server then deletes the team.</summary>
    public static bool IsOnlyPerson() => IsTeamFetched() && !GetAllOtherMembers().Exists(static member => member.user?.IsPerson() == true);

    public static bool IsTeamPlayUnlocked() => Player.GetUserLevel() >= Backend.Features.GetLevelForFeature(GameFeature.TeamPlay);

    public static bool IsTeamPlayEnabledAndUnlocked() => IsTeamPlayUnlocked();

    /// <summary>True if a league has ended with a reward for the player.</summary>
    public static bool CanClaimReward() => Backend.Teams.ArchivedLeague != null;

    /// <summary>True if the player still has to play in the current team game. False after they have given up.</summary>
    public static bool HasActiveTeamGame() =>
        Backend.Teams.TeamGame is { ParsedState: not GameState.FINISHED } game && (game.round < LastRound || !game.CurrentRound.player2Done);

    /// <summary>Returns the message for a player who was removed from the team.</summary>
    /// <param name="team">The team's name.</param>
    /// <param name="bet">The chips that the player gets back.</param>
    public static string DescribeRemoval(string team, int bet)
    {
        var text = Localize("TEAM_REMOVED", team);
        return bet > 0 ? $"{text} {Localize("TEAM_GAME_DRAW_DESCRIPTION_POPUP_VICTORY", Numbers.Text(bet))}" : text;
    }

    /// <summary>Returns the number of chips that the player loses by giving up the team game.</summary>
    public static int GetBet() => HasActiveTeamGame() ? Backend.Teams.TeamGame!.betAmount : 0;

    public static TeamMember GetPlayerTeamMember() => FindPlayer(Members) ?? NewMember();

    public static TeamMember GetPlayerTeamMemberFromTeam(Team team) => FindPlayer(team.members) ?? NewMember();

    public static bool IsPlayerTeamMemberFromTeam(Team team) => FindPlayer(team.members) != null;

    public static TeamMember? GetFirstOtherMember() => Members.Find(IsOther);

    public static List<TeamMember> GetAllOtherMembers() => Members.FindAll(IsOther);

    /// <summary>Returns up to four other members. They are chosen at random, but the newest member is always included.</summary>
    public static List<TeamMember> GetMembersForBooster()
    {
        var members = GetAllOtherMembers();
        while (members.Count > MostHelpers)
        {
            members.RemoveAt(Random.Shared.Next(members.Count - 1));
        }
        return members;
    }

    public static void AddPlayerToTeamGame(TeamGame game) => game.player1User = Player.ToUser(Backend.Player.FacebookData);

    public static void ApplyStatsFromTeamToTeam(Team targetTeam, Team sourceTeam)
    {
        targetTeam.stats = sourceTeam.stats;
        foreach (var source in sourceTeam.members ?? [])
        {
            targetTeam.members?.Find(member => member.user?.userId == source.user?.userId)?.stats = source.stats;
        }
    }

    public static int GetNumberOfUnreadChatMessages(GameChatConversation? chatConversation)
    {
        var readUntil = AchievementHelper.Progress.TeamChatRead;
        return GetUserId() is > 0 and var own
            ? chatConversation?.messages?.Count(message => message.timeSent > readUntil && message.sender != own) ?? 0
            : 0;
    }

    public static Team? GetMyTeamFromList(List<Team> teams) => IsInTeam() ? teams.Find(team => team.teamId == Player.GetTeamId()) : null;

    public static bool IsTeamFull(Team team) => team.members?.Count >= MaxMemberCount;

    /// <summary>Returns the player's reward for the finished league.</summary>
    public static int GetRewardAmount() =>
        Backend.Teams.ArchivedLeague?.teams is { } teams && GetMyTeamFromList(teams) is { } team
            ? (int)(FindPlayer(team.members)?.reward?.amount ?? 0)
            : 0;

    public static void ClaimReward() => Backend.Teams.ArchivedLeague = null;

    public static string GetDivisionName(int division) => Localize($"TEAM_LEAGUE_NAME_{(division is >= 2 and <= 4 ? division : 1)}");

    private static bool IsOther(TeamMember member) => member.user?.userId != GetUserId();

    private static TeamMember? FindPlayer(List<TeamMember>? members) => members?.Find(member => !IsOther(member));

    private static TeamMember NewMember() => new() { user = new WorbixUser(), stats = new LeagueStats() };
}
