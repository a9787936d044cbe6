using Worbix.Server.Matches;
using Worbix.Server.Players;
using Worbix.Server.Storage;
using Worbix.Wire;
using Worbix.Wire.Games;

namespace Worbix.Server.Teams;

/// <summary>Teams as they stand in answers, with what they did in their leagues.</summary>
internal sealed class TeamRecords(Database database, PlayerRecords players, Statistics statistics)
{
    private const int MessagesShown = 100;

    /// <summary>The player's team; 0 for a player without one.</summary>
    public long FindTeamOf(long player) => database.First($"SELECT team FROM team_members WHERE account = {player}", row => row.GetInt64(0));

    public long FindOwnTeam(long player) =>
        FindTeamOf(player) is > 0 and var team ? team : throw new RefusedException(ServerError.ENTITY_NOT_FOUND);

    /// <summary>The league that the team plays in; 0 for one that has none yet.</summary>
    public long FindLeagueOf(long team) =>
        database.First($"SELECT coalesce(max(league), 0) FROM league_teams WHERE team = {team}", row => row.GetInt64(0));

    /// <summary>A team that is gone has no members any more, by which its last ones learn that they are in none.</summary>
    public Team Read(long team, long reader) =>
        Read([team], league: null, reader).SingleOrDefault() ?? new Team { teamId = team, leagueId = -1, members = [] };

    /// <param name="teams">The ids.</param>
    /// <param name="league">Whose results to tell; null for those of each team's last league.</param>
    /// <param name="reader">Gets to read the messages of the own team.</param>
    public List<Team> Read(IReadOnlyCollection<long> teams, long? league, long reader)
    {
        var ids = Json.Write(teams);
        var ownTeam = FindTeamOf(reader);
        var places = ReadPlaces(ids, league);
        var results = ReadResults(ids, league);
        var members = database.All(
            $"SELECT team, account FROM team_members WHERE team IN (SELECT value FROM json_each({ids})) ORDER BY position",
            row => (Team: row.GetInt64(0), Player: row.GetInt64(1)))
            .ToLookup(member => member.Team, member => member.Player);
        var users = players.Read(members.SelectMany(team => team)).ToDictionary(user => user.userId);

        return database.All(
            $"""
            SELECT id, name, description, icon, language, is_open, division FROM teams WHERE id IN (SELECT value FROM json_each({ids}))
            """,
            row =>
            {
                var id = row.GetInt64(0);
                var (ownLeague, division, place) = places.GetValueOrDefault(id, (-1, row.GetInt32(6), 0));
                var stats = Sum(results[id].Select(result => result.Stats));
                (stats.position, stats.oldPosition) = (place, place);
                return new Team
                {
                    teamId = id,
                    name = row.GetString(1),
                    description = row.GetString(2),
                    icon = row.GetInt32(3),
                    language = row.GetInt32(4),
                    privacy = row.GetInt32(5),
                    leagueId = ownLeague,
                    division = division,
                    stats = stats,
                    leagueStats = stats,
                    captainId = members[id].FirstOrDefault(),
                    members =
                    [
                        .. members[id].Select(member => new TeamMember
                        {
                            user = users[member],
                            stats = Sum(results[id].Where(result => result.Player == member).Select(result => result.Stats)),
                        }),
                    ],
                };
            })
            .ConvertAll(team => team.teamId == ownTeam ? AddInsideView(team) : team);
    }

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

    private Dictionary<long, (long League, int Division, int Place)> ReadPlaces(string teams, long? league) => database.All(
        $"""
        WITH shown AS (
            SELECT team, coalesce({league}, max(league)) AS league FROM league_teams
            WHERE team IN (SELECT value FROM json_each({teams}))
            GROUP BY team
        ), places AS (
            SELECT league, team, row_number() OVER (PARTITION BY league ORDER BY coalesce(sum(points), 0) DESC, team) AS place
            FROM league_teams LEFT JOIN league_results USING (league, team)
            WHERE league IN (SELECT league FROM shown)
            GROUP BY league, team
        )
        SELECT shown.team, shown.league, division, place
        FROM shown JOIN places USING (league, team) JOIN leagues ON leagues.id = shown.league
        """,
        row => (Team: row.GetInt64(0), Standing: (row.GetInt64(1), row.GetInt32(2), row.GetInt32(3))))
        .ToDictionary(entry => entry.Team, entry => entry.Standing);

    private ILookup<long, (long Player, LeagueStats Stats)> ReadResults(string teams, long? league) => database.All(
        $"""
        SELECT team, account, count(*), sum(result > 0), sum(result < 0), sum(result = 0), sum(points)
        FROM league_results
        WHERE team IN (SELECT value FROM json_each({teams}))
            AND league = coalesce({league}, (SELECT max(league) FROM league_teams WHERE league_teams.team = league_results.team))
        GROUP BY team, account
        """,
        row => (Team: row.GetInt64(0), Result: (row.GetInt64(1), new LeagueStats
        {
            played = row.GetInt32(2), won = row.GetInt32(3), lost = row.GetInt32(4), equal = row.GetInt32(5), score = row.GetInt32(6),
        })))
        .ToLookup(entry => entry.Team, entry => entry.Result);

    /// <summary>Only members see what their team writes, and how each of them plays.</summary>
    private Team AddInsideView(Team team)
    {
        foreach (var member in team.members!)
        {
            member.memberStatistics = statistics.ReadSkills(member.user!.userId, team.language);
        }

        var messages = database.All(
            $"SELECT sender, time, message FROM team_messages WHERE team = {team.teamId} ORDER BY id DESC LIMIT {MessagesShown}",
            row => new GameChatMessage { sender = row.GetInt64(0), timeSent = row.GetInt64(1), message = row.GetString(2) });
        messages.Reverse();
        team.chatConversation = new GameChatConversation
        {
            conversationId = team.teamId, lastUpdated = messages.LastOrDefault()?.timeSent ?? 0, messages = messages,
        };
        return team;
    }
}
