using Worbix.Server.Matches;
using Worbix.Server.Players;
using Worbix.Server.Shop;
using Worbix.Wire.Games;
using Worbix.Words;

namespace Worbix.Server.Teams;

/// <summary>Games against players of other teams, with a bet in chips. Each player can have one such game at a time.</summary>
internal sealed class TeamGames(
    Database database, GameRecords games, Rounds rounds, Ratings ratings, Statistics statistics, Progress progress, Wallets wallets,
    TeamRecords teams, Leagues leagues, DoneRequests doneRequests)
{
    private const int Offers = 3;

    /// <summary>The number of the player's last games whose opponents are avoided. These opponents are only offered if there are no others.</summary>
    private const int GamesRemembered = 9;

    /// <summary>
    /// The odds of a game are this number, divided by the player's chance to win. For example, a chance of 1/2 gives odds of 4, so a bet of 10 wins
    /// 40. The player's team gets half of this. So in two games, the player bets 20 and wins 20.
    /// </summary>
    private const double Fairness = 2;

    /// <summary>In short rounds, people do better against bots than their rating says. So the odds use their rating times this number.</summary>
    private const double ShortRoundLead = 1.07;

    /// <summary>With this many more points, a player wins ten times as often as they lose. In the games for which ratings are made, it takes 400.</summary>
    private const double TenfoldLead = 250;
    private const double LowestOdds = 2.1;
    private const double HighestOdds = 5;

    /// <summary>Offers opponents. The offer stays the same until the player accepts an opponent.</summary>
    public TeamResult Offer(long player, RequestRequestTeamGame request)
    {
        var team = teams.FindOwnTeam(player);
        var offered = FindOffers(player);
        if (offered.Exists(game => game.Language != request.gameLanguage))
        {
            Withdraw(player);
            offered.Clear();
        }

        if (offered.Count == 0)
        {
            MakeOffers(player, team, request.gameLanguage);
            offered = FindOffers(player);
        }

        return new TeamResult { games = Read(offered) };
    }

    public TeamGame? ReadRunning(long player) => FindRunning(player) is { } game ? Read(game) : null;

    public TeamResult Accept(long player, RequestAcceptTeamGame request)
    {
        var game = Find(player, request.game?.id);
        if (game.State == GameState.REQUEST)
        {
            if (request.betAmount < 1 || FindRunning(player) != null)
            {
                throw new RefusedException("no such bet");
            }

            wallets.Take(player, (int)Currency.Chips, request.betAmount);
            database.Execute($"UPDATE team_games SET bet = {request.betAmount} WHERE game = {game.Id}");
            games.Start(game.Id);
            Withdraw(player);
            rounds.LetBotPlay(game.Id);
        }

        return new TeamResult { game = Read(games.Find(game.Id)) };
    }

    public TeamResult PlayRound(long player, RequestPlayTeamplayRound request)
    {
        var round = request.round ?? throw new RefusedException(ServerError.ENTITY_NOT_FOUND);
        var game = Find(player, round.gameId);
        var moves = GameHelper.DecodeMoves(round.player1Moves, round.player1MoveTimes);
        if (rounds.Play(game, player, round.round, moves, round.swipeDistance, round.player1Bonus))
        {
            progress.Add(player, Math.Max(0, request.xpGained));
        }

        rounds.LetBotPlay(game.Id);
        Settle(game);
        return new TeamResult
        {
            game = Read(games.Find(game.Id)), team = teams.Read(teams.FindTeamOf(player), player), userProgress = progress.Read(player),
        };
    }

    public TeamResult Resign(long player, RequestResignTeamPlayGame request)
    {
        doneRequests.Once(player, request, () => GiveUp(player));
        return new TeamResult { team = teams.Read(teams.FindOwnTeam(player), player) };
    }

    /// <summary>Ends the player's running game as lost.</summary>
    public void GiveUp(long player)
    {
        if (FindRunning(player) is { } game)
        {
            rounds.Resign(game, player);
            Settle(game);
        }
    }

    /// <summary>Removes the player's running game when they leave the team. The player gets the bet back, and the played rounds are kept.</summary>
    public void CallOff(long player)
    {
        Withdraw(player);
        if (FindRunning(player) is { } game)
        {
            wallets.Add(player, (int)Currency.Chips, database.First<int>($"SELECT bet FROM team_games WHERE game = {game.Id}"));
            database.Execute($"DELETE FROM team_games WHERE game = {game.Id}");
        }
    }

    /// <summary>
    /// Pays the winnings if the game has just ended. <paramref name="before"/> is the game before the last change. After a draw, the player gets the
    /// bet back.
    /// </summary>
    private void Settle(StoredGame before)
    {
        var game = games.Find(before.Id);
        var (team, odds, bet) = database.First<(long, double, int)>($"SELECT team, odds, bet FROM team_games WHERE game = {game.Id}");
        if (before.State == GameState.FINISHED || game.State != GameState.FINISHED || team == 0)
        {
            return;
        }

        var result = game.Player1Score.CompareTo(game.Player2Score);
        var winnings = result > 0 ? new Winnings(odds, bet) : default;
        wallets.Add(game.Player1, (int)Currency.Chips, result == 0 ? bet : winnings.ForPlayer);
        leagues.Add(team, game.Player1, result, winnings.ForTeam);
    }

    private void MakeOffers(long player, long team, int language)
    {
        // The player may have no rating in the team's language yet. Then their latest rating in another language counts.
        var rating = ratings.Find(player, language) ?? ratings.GetLatest(player);

        // Opponents from the player's last games are offered last. Otherwise, very weak and very strong players would always get the same opponents.
        var opponents = database.All<(long Id, int Rating)>(
            $"""
            SELECT accounts.id, bot_rating FROM accounts JOIN team_members ON account = accounts.id JOIN teams ON teams.id = team
            WHERE bot_rating IS NOT NULL AND of_bots AND team <> {team}
            ORDER BY
                accounts.id IN (
                    SELECT player2 FROM games WHERE player1 = {player} AND type = {(int)GameType.Team} AND state <> {(int)GameState.REQUEST}
                    ORDER BY id DESC LIMIT {GamesRemembered}),
                avatar_id = (SELECT avatar_id FROM accounts WHERE id = {player}),
                abs(bot_rating - {rating}) + abs(random() % 400)
            LIMIT {Offers}
            """);

        // The easiest opponent comes last, because the screen shows the last offer on top.
        foreach (var opponent in opponents.OrderByDescending(opponent => opponent.Rating))
        {
            var chance = 1 / (1 + Math.Pow(10, (opponent.Rating - (rating * ShortRoundLead)) / TenfoldLead));
            var odds = Math.Round(Math.Clamp(Fairness / chance, LowestOdds, HighestOdds), 1);
            var game = games.Insert(GameType.Team, player, opponent.Id, language);
            database.Execute($"INSERT INTO team_games (game, team, odds) VALUES ({game}, {team}, {odds})");
        }
    }

    private StoredGame Find(long player, long? id) =>
        games.Find(id ?? 0) is { Type: GameType.Team } game && game.Player1 == player
            ? game
            : throw new RefusedException(ServerError.ENTITY_NOT_FOUND);

    private List<StoredGame> FindOffers(long player) => FindAll(player, GameState.REQUEST);

    private StoredGame? FindRunning(long player) => FindAll(player, GameState.RUNNING).FirstOrDefault();

    private List<StoredGame> FindAll(long player, GameState state) => database.All<long>(
        $"SELECT id FROM games JOIN team_games ON game = id WHERE player1 = {player} AND state = {(int)state} ORDER BY id")
        .ConvertAll(games.Find);

    private void Withdraw(long player) => database.Execute(
        $"DELETE FROM games WHERE player1 = {player} AND state = {(int)GameState.REQUEST} AND type = {(int)GameType.Team}");

    /// <summary>Null for a game that was called off.</summary>
    private TeamGame? Read(StoredGame game) => Read([game]).SingleOrDefault();

    private List<TeamGame> Read(List<StoredGame> stored)
    {
        var stakes = database.All<(long Game, double Odds, int Bet)>(
            $"SELECT game, odds, bet FROM team_games WHERE game IN (SELECT value FROM json_each({Json.Write(stored.Select(game => game.Id))}))")
            .ToDictionary(stake => stake.Game);
        var records = games.Read<TeamGame>(stored.FindAll(game => stakes.ContainsKey(game.Id)), reader: 0);
        foreach (var game in records)
        {
            (_, game.odds, game.betAmount) = stakes[game.id];
            game.statistics = statistics.ReadSkills(game.player2User!.userId);

            // Until the game is finished, hides the opponent's result in each round that the player hasn't played yet.
            foreach (var round in game.state == (int)GameState.FINISHED ? [] : game.rounds!)
            {
                round.player2Done &= round.player1Done;
            }

            // Clients expect an offer to look like a running game.
            game.state = Math.Max(game.state, (int)GameState.RUNNING);
        }

        return records;
    }
}
