using Worbix.Server.Matches;
using Worbix.Server.Players;
using Worbix.Wire.Games;

namespace Worbix.Server.Teams;

/// <summary>Stores who is in which team, and carries out what members do in it.</summary>
/// <param name="botTeams">A JSON file of teams of bots, against which everybody plays.</param>
internal sealed class Memberships(
    Database database, TimeProvider clock, PlayerRecords players, GameRecords games, TeamRecords teams, Leagues leagues, TeamGames teamGames,
    DoneRequests doneRequests, string botTeams)
{
    private const int MostMembers = 6;
    private const int ShortestName = 3;
    private const int TeamsListed = 30;

    private readonly List<BotTeam> _botTeams = Json.Read<List<BotTeam>>(File.ReadAllText(botTeams))!;

    /// <summary>The language in which each player has last looked for a team.</summary>
    private readonly Dictionary<long, int> _languages = [];

    public void EnrolBots()
    {
        foreach (var team in _botTeams)
        {
            var bots = Json.Write(team.Bots);

            // Creates the team if one of its bots is in no team. A search for the team's name isn't enough, because people who join can rename it.
            database.Execute(
                $"""
                INSERT OR IGNORE INTO teams (name, description, icon, language, is_open, of_bots)
                SELECT {team.Name}, {team.Description}, {team.Icon}, 0, {team.IsOpen}, {!team.IsOpen}
                WHERE EXISTS (SELECT value FROM json_each({bots}) EXCEPT SELECT account FROM team_members)
                """);
            database.Execute(
                $"""
                INSERT OR IGNORE INTO team_members (account, team, position)
                SELECT accounts.id, teams.id, accounts.id FROM accounts, teams
                WHERE teams.name = {team.Name} AND (of_bots OR NOT EXISTS (SELECT 1 FROM team_members WHERE team = teams.id))
                    AND accounts.id IN (SELECT value FROM json_each({bots}))
                """);
        }
    }

    /// <summary>Deletes teams whose last person has deleted their account. Teams in which bots wait for their first person remain.</summary>
    public void EndDeserted()
    {
        var waiting = Json.Write(_botTeams.Select(team => team.Name));
        database.Execute(
            $"""
            DELETE FROM teams
            WHERE NOT of_bots AND NOT (is_open AND name IN (SELECT value FROM json_each({waiting})))
                AND NOT EXISTS (SELECT 1 FROM team_members JOIN accounts ON accounts.id = account WHERE team = teams.id AND bot_rating IS NULL)
            """);
        EnrolBots();
    }

    /// <summary>Members get all data of their team. Other players only get the public data.</summary>
    public TeamResult Read(long player, RequestReadTeam request)
    {
        if (request.teamId == 0 || teams.FindTeamOf(player) != request.teamId)
        {
            return new TeamResult { team = teams.Read(request.teamId, player) };
        }

        leagues.MoveOn(request.teamId);
        return new TeamResult
        {
            team = teams.Read(request.teamId, player), archivedLeague = leagues.ReadArchived(player), game = teamGames.ReadRunning(player),
        };
    }

    /// <summary>
    /// Open teams that aren't full. Teams whose members play about as well as the player come first. Teams of bots are listed for every language,
    /// because the first person who joins decides in which language they play.
    /// </summary>
    public TeamResult List(long player, RequestRequestAvailableTeams request)
    {
        _languages[player] = request.gameLanguage;
        var open = database.All<long>(
            $"""
            SELECT teams.id FROM teams JOIN team_members ON team = teams.id JOIN accounts ON accounts.id = account
            WHERE is_open AND (language = {request.gameLanguage} OR NOT EXISTS (
                SELECT 1 FROM team_members AS m JOIN accounts AS a ON a.id = m.account WHERE m.team = teams.id AND a.bot_rating IS NULL))
            GROUP BY teams.id HAVING count(*) < {MostMembers}
            ORDER BY abs({request.ranking} - avg(coalesce(
                (SELECT rating FROM ratings WHERE ratings.account = accounts.id AND ratings.language = {request.gameLanguage} ORDER BY time DESC LIMIT 1),
                bot_rating, {Ratings.Start})))
            LIMIT {TeamsListed}
            """);
        return new TeamResult { teams = ReadInOrder(player, open) };
    }

    public TeamResult Find(long player, RequestFindTeam request) => new()
    {
        teams = ReadInOrder(player, database.All<long>(
            $"SELECT id FROM teams WHERE NOT of_bots AND instr(plain(name), plain({request.teamName?.Trim()})) ORDER BY length(name) LIMIT {TeamsListed}")),
    };

    public TeamResult Create(long player, RequestCreateTeam request)
    {
        var team = request.team ?? throw new RefusedException(ServerError.ENTITY_NOT_FOUND);
        Remove(player);
        var own = database.Insert(
            $"""
            INSERT INTO teams (name, description, icon, language, is_open)
            VALUES ({CheckName(team)}, {InputLimits.LimitMessage(team.description)}, {team.icon}, {team.language}, {team.privacy != 0})
            """);
        Add(own, player);
        leagues.MoveOn(own);
        return ReadWithPlayer(player);
    }

    public TeamResult Update(long player, RequestUpdateTeam request)
    {
        var team = request.team ?? throw new RefusedException(ServerError.ENTITY_NOT_FOUND);
        RequireCaptain(player, team.teamId);
        database.Execute(
            $"""
            UPDATE teams SET name = {CheckName(team)}, description = {InputLimits.LimitMessage(team.description)}, icon = {team.icon}, is_open = {team.privacy != 0}
            WHERE id = {team.teamId}
            """);
        return ReadWithPlayer(player);
    }

    /// <summary>Takes the player into an open team, or into a team that has invited them.</summary>
    public TeamResult Join(long player, RequestJoinTeam request)
    {
        var team = request.teamId;
        if (teams.FindTeamOf(player) != team)
        {
            var mayJoin = database.Any(
                $"""
                SELECT 1 FROM teams WHERE id = {team} AND (is_open OR EXISTS (
                    SELECT 1 FROM games JOIN team_members ON account = player1
                    WHERE type = {(int)GameType.Invitation} AND player2 = {player} AND team = teams.id))
                """);
            if (!mayJoin || !HasRoom(team))
            {
                throw new RefusedException(mayJoin ? ServerError.TEAM_FULL : "the team can't be joined");
            }

            Remove(player);

            // The first person who joins a team of bots determines its language. The team gets the language in which this person has looked for a
            // team.
            if (!HasPeople(team) && _languages.TryGetValue(player, out var language))
            {
                database.Execute($"UPDATE teams SET language = {language} WHERE id = {team}");
            }
            // If the team's week has ended, the new player has no right to its reward. So the week's league ends before the player joins.
            leagues.MoveOn(team);
            Add(team, player);
        }

        return ReadWithPlayer(player);
    }

    public TeamResult Leave(long player, RequestLeaveTeam request)
    {
        if (teams.FindTeamOf(player) == request.teamId)
        {
            teamGames.GiveUp(player);
            Remove(player);
        }
        return new TeamResult { user = players.ReadOwn(player) };
    }

    public TeamResult Kick(long player, RequestKickFromTeam request)
    {
        RequireCaptain(player, request.teamId);
        if (request.memberId != player && teams.FindTeamOf(request.memberId) == request.teamId)
        {
            Remove(request.memberId);
        }
        return new TeamResult { team = teams.Read(request.teamId, player) };
    }

    public TeamResult ChangeCaptain(long player, RequestResignCaptain request)
    {
        RequireCaptain(player, request.teamId);
        if (players.IsBot(request.memberId))
        {
            throw new RefusedException("only people lead");
        }
        database.Execute(
            $"""
            UPDATE team_members SET position = (SELECT min(position) - 1 FROM team_members WHERE team = {request.teamId})
            WHERE account = {request.memberId} AND team = {request.teamId}
            """);
        return new TeamResult { team = teams.Read(request.teamId, player) };
    }

    /// <summary>Invites a friend. The invitation appears among the friend's invitations to games. Bots without a team join at once.</summary>
    public TeamResult Invite(long player, RequestInviteUser request)
    {
        var team = teams.FindOwnTeam(player);
        RequireCaptain(player, team);
        if (!HasRoom(team))
        {
            throw new RefusedException(ServerError.TEAM_FULL);
        }

        var friend = players.Read(request.friendId);
        if (friend.teamDetails is { } current)
        {
            if (current.teamId != team)
            {
                throw new RefusedException("the player is in another team");
            }
        }
        else if (players.IsBot(friend.userId))
        {
            Add(team, friend.userId);
        }
        else if (!IsInvited(player, friend.userId) && !players.HasBlocked(friend.userId, player))
        {
            games.Insert(GameType.Invitation, player, friend.userId, teams.Read(team, player).language);
        }

        return new TeamResult { team = teams.Read(team, player) };
    }

    public TeamResult SendMessage(long player, RequestSendTeamChatMessage request)
    {
        var team = teams.FindOwnTeam(player);
        if (request.teamId != team)
        {
            // The message was meant for another team, which the player has left since.
            throw new RefusedException(ServerError.ENTITY_NOT_FOUND);
        }
        if (InputLimits.LimitMessage(request.chatMessage) is { Length: > 0 } message)
        {
            doneRequests.Once(player, request, () => database.Execute(
                $"INSERT INTO team_messages (team, sender, time, message) VALUES ({team}, {player}, {clock.EpochTimestamp}, {message})"));
        }

        return new TeamResult { team = teams.Read(team, player) };
    }

    /// <summary>Reads the teams in the order of their ids in the list. Bots play in every language, so their teams get the language that the player has asked for.</summary>
    private List<Team> ReadInOrder(long player, List<long> ids)
    {
        List<Team> found = [.. teams.Read(ids, league: null, player).OrderBy(team => ids.IndexOf(team.teamId))];
        foreach (var team in found.Where(team => !HasPeople(team.teamId)))
        {
            team.language = _languages.GetValueOrDefault(player, team.language);
        }
        return found;
    }

    private TeamResult ReadWithPlayer(long player) =>
        new() { user = players.ReadOwn(player), team = teams.Read(teams.FindOwnTeam(player), player) };

    private string CheckName(Team team)
    {
        var name = InputLimits.CheckName(team.name, ServerError.INVALID_TEAMNAME);
        return name.Length >= ShortestName && !database.Any($"SELECT 1 FROM teams WHERE lower(name) = lower({name}) AND id <> {team.teamId}")
            ? name
            : throw new RefusedException(ServerError.INVALID_TEAMNAME);
    }

    private bool HasRoom(long team) =>
        database.First<int>($"SELECT count(*) FROM team_members WHERE team = {team}") < MostMembers;

    private bool IsInvited(long player, long friend) => database.Any(
        $"SELECT 1 FROM games WHERE type = {(int)GameType.Invitation} AND player1 = {player} AND player2 = {friend}");

    private void RequireCaptain(long player, long team)
    {
        if (teams.FindCaptain(team) != player)
        {
            throw new RefusedException(ServerError.WRONG_USER);
        }
    }

    private void Add(long team, long player)
    {
        database.Execute(
            $"""
            INSERT INTO team_members (account, team, position, joined)
            SELECT {player}, {team}, coalesce(max(position), 0) + 1, {clock.EpochTimestamp} FROM team_members WHERE team = {team}
            """);
        database.Execute($"DELETE FROM games WHERE type = {(int)GameType.Invitation} AND player2 = {player}");
        if (!HasRoom(team))
        {
            // The team is full now, so nobody can accept the team's other invitations.
            database.Execute(
                $"DELETE FROM games WHERE type = {(int)GameType.Invitation} AND player1 IN (SELECT account FROM team_members WHERE team = {team})");
        }
    }

    private bool HasPeople(long team) =>
        database.Any($"SELECT 1 FROM team_members JOIN accounts ON accounts.id = account WHERE team = {team} AND bot_rating IS NULL");

    /// <summary>
    /// Removes the player from their team. The player gets back the bet of a running game, and gets the rewards that they haven't collected. If only
    /// bots are left, the team is replaced by a new team of these bots.
    /// </summary>
    private void Remove(long player)
    {
        if (teams.FindTeamOf(player) is not (> 0 and var team))
        {
            return;
        }

        teamGames.CallOff(player);
        leagues.PayReward(player);
        database.Execute($"DELETE FROM games WHERE type = {(int)GameType.Invitation} AND player1 = {player}");
        database.Execute($"DELETE FROM team_members WHERE account = {player}");
        if (!HasPeople(team))
        {
            database.Execute($"DELETE FROM teams WHERE id = {team}");
            EnrolBots();
        }
    }

    /// <param name="IsOpen">
    /// True for a team that players can join. Its bots only play after a player has joined. All other teams of bots are the opponents of players'
    /// teams.
    /// </param>
    private sealed record BotTeam(string Name, string Description, int Icon, List<long> Bots, bool IsOpen = false);
}
