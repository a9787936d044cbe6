using Worbix.Server.Matches;
using Worbix.Server.Players;
using Worbix.Wire.Games;

namespace Worbix.Server.Teams;

/// <summary>Reads teams in the form that clients get, with their results in the leagues.</summary>
internal sealed class TeamRecords(Database database, PlayerRecords players, Statistics statistics, Keys keys)
{
    private const int MessagesShown = 100;

    /// <summary>A captain who hasn't used the server for so long lets the next member lead, until they come back.</summary>
    private const long LongestAbsence = 30 * Clocks.Day;

    /// <summary>The player's team; 0 for a player without one.</summary>
    public long FindTeamOf(long player) => database.First<long>($"SELECT team FROM team_members WHERE account = {player}");

    public long FindOwnTeam(long player) =>
        FindTeamOf(player) is > 0 and var team ? team : throw new RefusedException(ServerError.ENTITY_NOT_FOUND);

    /// <summary>The league that the team plays in. 0 if it isn't in a league yet.</summary>
    public long FindLeagueOf(long team) =>
        database.First<long>($"SELECT coalesce(max(league), 0) FROM league_teams WHERE team = {team}");

    /// <summary>If the team was deleted, returns a team without members. Its former members then see that they are in no team.</summary>
    public Team Read(long team, long reader) =>
        Read([team], league: null, reader).SingleOrDefault() ?? new Team { teamId = team, leagueId = -1, members = [] };

    /// <param name="teams">The ids of the teams.</param>
    /// <param name="league">The league whose results are read. Null for the last league of each team.</param>
    /// <param name="reader">The player who reads. Of their own team, they also get the messages.</param>
    public List<Team> Read(IReadOnlyCollection<long> teams, long? league, long reader)
    {
        var ids = Json.Write(teams);
        var ownTeam = FindTeamOf(reader);
        var places = ReadPlaces(ids, league);
        var results = ReadResults(ids, league);
        var members = ReadMembers(ids);
        var users = players.Read(members.SelectMany(team => team).Select(member => member.Id)).ToDictionary(user => user.userId);

        return database.All<StoredTeam>($"SELECT * FROM teams WHERE id IN (SELECT value FROM json_each({ids}))")
            .ConvertAll(team =>
            {
                var (ownLeague, division, place) = places.GetValueOrDefault(team.Id, (-1, team.Division, 0));
                var stats = Sum(results[team.Id].Select(result => result.Stats));
                (stats.position, stats.oldPosition) = (place, place);
                var record = new Team
                {
                    teamId = team.Id,
                    name = team.Name,
                    description = team.Description,
                    icon = team.Icon,
                    language = team.Language,
                    privacy = team.IsOpen ? 1 : 0,
                    leagueId = ownLeague,
                    division = division,
                    stats = stats,
                    leagueStats = stats,
                    captainId = members[team.Id].FirstOrDefault().Id,
                    members =
                    [
                        .. members[team.Id].Select(member => new TeamMember
                        {
                            user = users[member.Id],
                            stats = Sum(results[team.Id].Where(result => result.Player == member.Id).Select(result => result.Stats)),
                            memberStatistics = member.BotRating is { } rating ? Bots.Describe(member.Id, rating) : null,
                        }),
                    ],
                };
                return team.Id == ownTeam ? AddInsideView(record, reader) : record;
            });
    }

    /// <summary>The id of the team's captain. 0 if the team was deleted.</summary>
    public long FindCaptain(long team) => ReadMembers(Json.Write(new[] { team }))[team].FirstOrDefault().Id;

    private static LeagueStats Sum(IEnumerable<LeagueStats> parts)
    {
        var sum = new LeagueStats();
        foreach (var part in parts)
        {
            sum.score += part.score;
            sum.played += part.played;
            sum.won += part.won;
            sum.lost += part.lost;
            sum.equal += part.equal;
        }

        return sum;
    }

    /// <summary>
    /// The members of each team, the captain first. People who are away for long come after the others, and bots after all people, because a bot can't be
    /// the captain of people.
    /// </summary>
    private ILookup<long, (long Id, int? BotRating)> ReadMembers(string teams) => database.All<(long Team, long Player, int? BotRating)>(
        $"""
        SELECT team, account, bot_rating FROM team_members JOIN accounts ON accounts.id = account
        WHERE team IN (SELECT value FROM json_each({teams}))
        ORDER BY bot_rating IS NOT NULL,
            NOT EXISTS (
                SELECT 1 FROM keys WHERE keys.account = accounts.id AND purpose = {Keys.Session} AND expires > {keys.SessionEnd - LongestAbsence}),
            position
        """)
        .ToLookup(member => member.Team, member => (member.Player, member.BotRating));

    private Dictionary<long, (long League, int Division, int Place)> ReadPlaces(string teams, long? league) =>
        database.All<(long Team, long League, int Division, int Place)>(
        $"""
        WITH shown AS (
            SELECT team, coalesce({league}, max(league)) AS league FROM league_teams
            WHERE team IN (SELECT value FROM json_each({teams}))
            GROUP BY team
        ), places AS (
            SELECT league, team, row_number() OVER (PARTITION BY league ORDER BY coalesce(sum(points), 0) DESC, of_bots, team) AS place
            FROM league_teams JOIN teams ON teams.id = team LEFT JOIN league_results USING (league, team)
            WHERE league IN (SELECT league FROM shown)
            GROUP BY league, team
        )
        SELECT shown.team, shown.league, division, place
        FROM shown JOIN places USING (league, team) JOIN leagues ON leagues.id = shown.league
        """)
        .ToDictionary(entry => entry.Team, entry => (entry.League, entry.Division, entry.Place));

    private ILookup<long, (long Player, LeagueStats Stats)> ReadResults(string teams, long? league) =>
        database.All<(long Team, long Player, int Played, int Won, int Lost, int Equal, int Score)>(
        $"""
        SELECT team, account, count(*), sum(result > 0), sum(result < 0), sum(result = 0), sum(points)
        FROM league_results
        WHERE team IN (SELECT value FROM json_each({teams}))
            AND league = coalesce({league}, (SELECT max(league) FROM league_teams WHERE league_teams.team = league_results.team))
        GROUP BY team, account
        """)
        .ToLookup(entry => entry.Team, entry => (entry.Player, new LeagueStats
        {
            played = entry.Played, won = entry.Won, lost = entry.Lost, equal = entry.Equal, score = entry.Score,
        }));

    /// <summary>Adds what only members see: how the team's people play, and its messages, except from players whom the reader has blocked.</summary>
    private Team AddInsideView(Team team, long reader)
    {
        foreach (var member in team.members!)
        {
            member.memberStatistics = statistics.ReadSkills(member.user!.userId);
        }

        var messages = database.All<(long Sender, long Time, string Text)>(
            $"""
            SELECT sender, time, message FROM team_messages
            WHERE team = {team.teamId} AND sender NOT IN (SELECT blocked FROM blocked_users WHERE account = {reader})
            ORDER BY id DESC LIMIT {MessagesShown}
            """)
            .ConvertAll(message => new GameChatMessage { sender = message.Sender, timeSent = message.Time, message = message.Text });
        messages.Reverse();
        team.chatConversation = new GameChatConversation
        {
            conversationId = team.teamId, lastUpdated = messages.LastOrDefault()?.timeSent ?? 0, messages = messages,
            formerMembers = players.Read(messages.Select(static message => message.sender).Except(team.members.Select(static member => member.user!.userId))),
        };
        return team;
    }

    private sealed record StoredTeam(long Id, string Name, string Description, int Icon, int Language, bool IsOpen, int Division);
}
