using Worbix.Server.Shop;
using Worbix.Wire.Games;
using static Worbix.Server.Storage.Clocks;

namespace Worbix.Server.Teams;

/// <summary>Leagues last a week, in which a division's teams collect points. The best teams rise to the next division, and the worst fall.</summary>
internal sealed class Leagues(Database database, TimeProvider clock, TeamRecords teams, Wallets wallets)
{
    private const int TopDivision = 4;

    /// <summary>How many teams of a league rise to the next division, and how many fall.</summary>
    private const int Moving = 2;

    private const int MostTeams = 12;

    /// <summary>How many of the server's own teams play in each league.</summary>
    private const int Rivals = 6;

    /// <summary>The coins for the first place in division 1, the lowest division. Higher divisions pay more. Clients show the same numbers.</summary>
    private const int TopReward = 1000;

    /// <summary>How many games a day a bot plays for a team of people.</summary>
    private const double HelperPace = 0.33;

    /// <summary>How many games a day each member of a rival team plays, by division.</summary>
    private static readonly double[] RivalPaces = [0.19, 0.62, 1.33, 2.31];

    /// <summary>How much of their division's reward the teams on the first three places get, in percent.</summary>
    private static readonly int[] Shares = [100, 50, 25];

    public TeamResult Read(long player, RequestReadTeamLeague request) => new() { league = Read(request.leagueId, player) };

    /// <summary>Finds a league for a team that has none. If the week of the team's league is over, ends that league and finds the next one.</summary>
    public void MoveOn(long team)
    {
        var league = teams.FindLeagueOf(team);
        if (league == 0)
        {
            Enter(team);
        }
        else if (clock.EpochTimestamp >= Find(league).Started + Week)
        {
            Close(league);
        }
    }

    /// <summary>
    /// Lets teams move on whose former members have won points in the current league. Otherwise, those players would only get their shares when somebody
    /// opens the team.
    /// </summary>
    public void PayFormerMembers() => database.All<long>(
        $"""
        SELECT DISTINCT teams.id
        FROM teams JOIN league_results ON team = teams.id AND league = (SELECT max(league) FROM league_teams WHERE team = teams.id)
        WHERE NOT of_bots AND points > 0 AND account NOT IN (SELECT account FROM team_members WHERE team = teams.id)
        """)
        .ForEach(MoveOn);

    /// <summary>Counts a game for the current week of the team's league, even if the game was played earlier.</summary>
    /// <param name="result">Above 0 for a win, below for a defeat.</param>
    public void Add(long team, long player, int result, int points)
    {
        MoveOn(team);
        Add(teams.FindLeagueOf(team), team, player, result, points);
    }

    /// <summary>The finished league with a reward that the player hasn't collected yet. Null when there is none.</summary>
    public TeamLeague? ReadArchived(long player)
    {
        var league = database.First<long>(
            $"SELECT league FROM league_rewards JOIN team_members USING (account, team) WHERE account = {player} AND NOT claimed");
        if (league == 0)
        {
            return null;
        }

        var archived = Read(league, player);
        var rewards = database.All<(long Player, long Amount, bool IsClaimed)>(
            $"SELECT account, amount, claimed FROM league_rewards WHERE league = {league}");
        var team = archived.teams!.Find(team => team.members!.Exists(member => member.user!.userId == player))!;
        var shares = ShareReward(archived, league, team.teamId);
        foreach (var member in team.members!)
        {
            var id = member.user!.userId;
            var (_, amount, isClaimed) = rewards.Find(reward => reward.Player == id);
            // The player sees all that they can collect. Others are shown with this league's reward only, because bots' rewards pile up.
            amount = id == player ? amount : shares.GetValueOrDefault(id);
            (member.reward, member.claimed) = (new CommercePrice { currency = (int)Currency.Coin, amount = amount }, isClaimed);
        }

        return archived;
    }

    public TeamResult Claim(long player, RequestClaimTeamLeaguePrice request)
    {
        PayReward(player);
        return new TeamResult { team = teams.Read(teams.FindTeamOf(player), player) };
    }

    public void PayReward(long player)
    {
        wallets.Add(player, (int)Currency.Coin, database.First<long>($"SELECT amount FROM league_rewards WHERE account = {player} AND NOT claimed"));
        database.Execute($"UPDATE league_rewards SET claimed = 1 WHERE account = {player}");
    }

    private TeamLeague Read(long league, long reader)
    {
        var (started, division) = Find(league);
        LetBotsPlay(league, started, division);
        var ids = database.All<long>($"SELECT team FROM league_teams WHERE league = {league}");
        return new TeamLeague
        {
            division = division,
            promoteLimit = Moving,
            demoteLimit = Moving,
            startDate = started,
            duration = (ulong)Week,
            teams = [.. teams.Read(ids, league, reader).OrderBy(team => team.stats!.position)],
        };
    }

    private (long Started, int Division) Find(long league) =>
        database.First<(long, int)>($"SELECT started, division FROM leagues WHERE id = {league}") is var found
            && found.Item2 != 0
            ? found
            : throw new RefusedException(ServerError.ENTITY_NOT_FOUND);

    private void Enter(long team)
    {
        var now = clock.EpochTimestamp;
        var division = database.First<int>($"SELECT division FROM teams WHERE id = {team}");
        var league = database.First<long>(
            $"""
            SELECT leagues.id FROM leagues JOIN league_teams ON league = leagues.id
            WHERE division = {division} AND started > {now - Day}
            GROUP BY leagues.id HAVING count(*) < {MostTeams}
            """);
        if (league == 0)
        {
            league = database.Insert($"INSERT INTO leagues (division, started) VALUES ({division}, {now})");
            database.Execute($"INSERT INTO league_teams (league, team) SELECT {league}, id FROM teams WHERE of_bots ORDER BY random() LIMIT {Rivals}");
        }

        database.Execute($"INSERT INTO league_teams (league, team) VALUES ({league}, {team})");
    }

    private void Close(long league)
    {
        var ranking = Read(league, reader: 0);
        var people = database.All<long>($"SELECT team FROM league_teams JOIN teams ON id = team WHERE league = {league} AND NOT of_bots");
        foreach (var (place, team) in ranking.teams!.Index().Where(entry => people.Contains(entry.Item.teamId)))
        {
            Reward(league, team, ShareReward(ranking, league, team.teamId));

            var division = place < Moving ? ranking.division + 1 : place >= ranking.teams!.Count - Moving ? ranking.division - 1 : ranking.division;
            database.Execute($"UPDATE teams SET division = {Math.Clamp(division, 1, TopDivision)} WHERE id = {team.teamId}");
            Enter(team.teamId);
        }
    }

    /// <summary>Divides the team's reward among its players by the points that each of them has won.</summary>
    private Dictionary<long, long> ShareReward(TeamLeague ranking, long league, long team)
    {
        var place = ranking.teams!.FindIndex(other => other.teamId == team);
        var amount = ranking.division * TopReward * Shares.ElementAtOrDefault(place) / 100;
        return database.All<(long Player, long Points)>(
            $"SELECT account, sum(points) FROM league_results WHERE league = {league} AND team = {team} GROUP BY account")
            .ToDictionary(entry => entry.Player, entry => amount * entry.Points / Math.Max(1, ranking.teams[place].stats!.score));
    }

    /// <summary>Stores the members' shares until they collect them. Players who have left the team get their shares at once.</summary>
    private void Reward(long league, Team team, Dictionary<long, long> shares)
    {
        foreach (var member in team.members!.Select(member => member.user!.userId))
        {
            shares.Remove(member, out var share);

            // If a member hasn't collected the reward of an earlier week's league, both rewards are added up. Clients can show the sum with only one
            // league, usually the league that paid the most.
            database.Execute(
                $"""
                INSERT INTO league_rewards (account, league, team, amount) VALUES ({member}, {league}, {team.teamId}, {share})
                ON CONFLICT DO UPDATE SET
                    league = iif(NOT claimed AND team = excluded.team AND amount > excluded.amount, league, excluded.league),
                    team = excluded.team, amount = excluded.amount + iif(claimed, 0, amount), claimed = 0
                """);
        }
        foreach (var (former, share) in shares)
        {
            wallets.Add(former, (int)Currency.Coin, share);
        }
    }

    private void Add(long league, long team, long player, int result, int points) => database.Execute(
        $"""
        INSERT INTO league_results (league, team, account, result, points) VALUES ({league}, {team}, {player}, {result}, {points})
        """);

    /// <summary>Adds the games that the bots should have played by now.</summary>
    private void LetBotsPlay(long league, long started, int division)
    {
        var end = Math.Min(clock.EpochTimestamp, started + Week);
        var bots = database.All<(long Team, long Bot, long Joined, int Played, double GamesADay)>(
            $"""
            SELECT team, account, joined, (SELECT count(*) FROM league_results AS r WHERE r.league = {league} AND r.team = m.team AND r.account = m.account),
                iif(of_bots, {RivalPaces[division - 1]}, {HelperPace})
            FROM league_teams JOIN teams ON teams.id = team JOIN team_members AS m USING (team) JOIN accounts ON accounts.id = account
            WHERE league = {league} AND bot_rating IS NOT NULL
            """);
        foreach (var (team, bot, joined, played, gamesADay) in bots)
        {
            // The bot plays since the league began, or since it joined the team. Each bot is at another point of its first game, so that a team's games are
            // spread over the week.
            var due = ((end - Math.Max(started, joined)) * gamesADay / Day) - (bot % 24 / 24.0);
            for (var game = played; game < due; game++)
            {
                var hasWon = Random.Shared.Next(2) == 0;
                Add(league, team, bot, hasWon ? 1 : -1, hasWon ? Random.Shared.Next(10, 60) : 0);
            }
        }
    }
}
