using Worbix.Server.Players;
using Worbix.Wire.Games;

namespace Worbix.Server.Matches;

/// <summary>Computes the players' statistics from the games that they have finished.</summary>
internal sealed class Statistics(Database database, Ratings ratings, PlayerRecords players)
{
    private const int TopPlayers = 50;

    /// <summary>How many of a player's last rounds show how well they play.</summary>
    private const int LastRounds = 30;

    /// <summary>The number of words in a round that counts as 100 percent speed.</summary>
    private const double FastestPace = 50;

    /// <summary>If the longest words of a player's rounds have this many letters on average, the player's creativity is 100 percent.</summary>
    private const double LongestWords = 10;

    /// <summary>Clients don't report wrong words, so everybody gets the average.</summary>
    private const double Accuracy = 0.5;

    /// <summary>For each language, there are two entries: one for ordinary games, and one for team games and campaigns together.</summary>
    public UserStatistics ReadAll(long player, RequestReadAllPlayerStats request)
    {
        var user = request.user?.userId ?? player;
        List<UserStatistic> statistics =
        [
            .. FindGames(user, player).GroupBy(game => (game.Language, game.IsShort)).OrderBy(group => group.Key.Language)
                .Select(group => Read(user, group.Key.Language, [.. group], group.Key.IsShort ? GameType.Team : GameType.Ordinary)),
        ];

        // A player without an ordinary game, for example a bot, can still have a rating. To show it, this adds a statistic without games.
        if (!statistics.Exists(static statistic => statistic.type == (int)GameType.Ordinary))
        {
            var language = request.game?.language ?? 0;
            if (ratings.Find(user, language) is not null)
            {
                statistics.Add(Read(user, language, []));
            }
        }
        return new UserStatistics { statistics = statistics };
    }

    public UserStatistic Read(long player, RequestReadPlayerStats request)
    {
        var (user, language) = (request.user?.userId ?? player, request.game?.language ?? 0);
        return Read(user, language, FindGames(user, player).FindAll(game => !game.IsShort && game.Language == language));
    }

    /// <summary>
    /// How well the player has played in their last rounds, in any language. Shown to the player's team and opponents. Null if they have found no words yet.
    /// </summary>
    public UserStatistic? ReadSkills(long player)
    {
        if (database.First<int?>($"SELECT bot_rating FROM accounts WHERE id = {player}") is { } rating)
        {
            return Bots.Describe(player, rating);
        }
        var (words, letters) = database.First<(double, double)>(
            $"""
            SELECT avg(words), avg(length(longest_word))
            FROM (SELECT words, longest_word FROM turns WHERE player = {player} AND words > 0 ORDER BY game DESC LIMIT {LastRounds})
            """);
        return words == 0 ? null : new UserStatistic
        {
            userId = player, speed = GetSpeed(words), creativity = GetCreativity(letters), accuracy = Accuracy,
        };
    }

    public OpponentStatsList ReadOpponents(long player, RequestOpponentStatsList request)
    {
        var language = request.game?.language ?? 0;
        var games = FindGames(player).Where(game => game is { IsShort: false, IsFinished: true } && game.Language == language)
            .ToLookup(game => game.Opponent);
        return new OpponentStatsList
        {
            opponentStatistics =
            [
                .. players.Read(games.Select(opponent => opponent.Key)).Select(opponent => new OpponentStats
                {
                    opponent = opponent,
                    language = language,
                    matchesPlayed = games[opponent.userId].Count(),
                    won = games[opponent.userId].Count(game => game.Result > 0),
                    lost = games[opponent.userId].Count(game => game.Result < 0),
                    draw = games[opponent.userId].Count(game => game.Result == 0),
                }),
            ],
        };
    }

    public RankingWrapper ReadTop(long player, RequestGlobalRankings request)
    {
        var language = request.game?.language ?? 0;
        var best = database.All<(long Player, int Rating)>(
            $"""
            SELECT id, coalesce(
                (SELECT rating FROM ratings WHERE account = id AND language = {language} ORDER BY time DESC LIMIT 1), bot_rating) AS current
            FROM accounts
            WHERE current IS NOT NULL
            ORDER BY current DESC
            LIMIT {TopPlayers}
            """);
        var users = players.Read(best.Select(entry => entry.Player)).ToDictionary(user => user.userId);
        return new RankingWrapper
        {
            rankingWrapper = best.ConvertAll(entry => new RankUser
            {
                avatarId = users[entry.Player].avatarId,
                avatarIdAsString = $"{users[entry.Player].avatarId}",
                userName = users[entry.Player].username,
                facebookid = users[entry.Player].facebookId,
                useFacebookImage = users[entry.Player].useFacebookImage,
                ranking = new GameResponseRanking { applicationId = 1, language = language, ranking = entry.Rating, userId = entry.Player },
            }),
        };
    }

    /// <summary>Reads a player's rating in one language. The request's "rankingNamespace" is the number of the language.</summary>
    public RankingResponse ReadRating(long player, RequestGetRanking request)
    {
        if (request.ownerType != "user" || !long.TryParse(request.ownerId, out var owner) || !int.TryParse(request.rankingNamespace, out var language))
        {
            throw new RefusedException(ServerError.ENTITY_NOT_FOUND);
        }
        return new RankingResponse
        {
            Ranking = new Ranking
            {
                applicationId = 1,
                ownerId = request.ownerId,
                ownerType = request.ownerType,
                rankingNamespace = request.rankingNamespace,
                templateName = request.templateName,
                rating = ratings.Get(owner, language),
            },
        };
    }

    private UserStatistic Read(long player, int language, List<PlayedGame> played, GameType type = GameType.Ordinary)
    {
        var games = played.FindAll(game => game.IsFinished);
        var ranking = ratings.Find(player, language) ?? 0;
        var history = database.All<(long Rating, long Time)>(
            $"SELECT rating, time FROM ratings WHERE account = {player} AND language = {language} ORDER BY time")
            .ConvertAll(entry => new UserRankingEntry { ranking = entry.Rating, timestamp = entry.Time });
        var streaks = games.Aggregate(new List<int> { 0 }, (list, game) =>
        {
            list.Add(game.Result > 0 ? list[^1] + 1 : 0);
            return list;
        });

        // Rounds without words don't lower the averages.
        var rounds = database.All<PlayedRound>(
            $"""
            SELECT game, score, words, swipe_distance, longest_word, best_word, best_word_score FROM turns
            WHERE player = {player} AND words > 0 AND game IN (SELECT value FROM json_each({Json.Write(played.Select(game => game.Id))}))
            """)
            .DefaultIfEmpty(new PlayedRound(0, 0, 0, 0, null, null, 0)).ToList();
        var best = rounds.MaxBy(round => round.BestWordScore)!;
        return new UserStatistic
        {
            userId = player,
            language = language,
            type = (int)type,
            ranking = ranking,
            bestRanking = history.Select(entry => entry.ranking).Append(ranking).Max(),

            // Charts show one point for each day of the server's time zone.
            rankingOverTime =
            [
                .. history.GroupBy(entry => DateTimeOffset.FromUnixTimeMilliseconds(entry.timestamp).LocalDateTime.Date).Select(day => day.Last()),
            ],
            matchesPlayed = games.Count,
            won = games.Count(game => game.Result > 0),
            lost = games.Count(game => game.Result < 0),
            draw = games.Count(game => game.Result == 0),
            mostGamesWonAgainstOpponent = games.Where(game => game.Result > 0).CountBy(game => game.Opponent).Select(count => count.Value)
                .DefaultIfEmpty().Max(),
            winningStreak = streaks.Max(),
            currentWinningStreak = streaks[^1],
            bestScoreInMatch = rounds.GroupBy(round => round.Game).Max(game => game.Sum(round => round.Score)),
            bestScoreInRound = rounds.Max(round => round.Score),
            mostWordsInRound = rounds.Max(round => round.Words),
            longestWord = rounds.MaxBy(round => round.LongestWord?.Length)!.LongestWord,
            bestWord = best.BestWord,
            bestWordScore = best.BestWordScore,

            // Rounds store millimetres, statistics contain centimetres.
            swipeDistance = rounds.Sum(round => round.SwipeDistance) / 10,
            speed = GetSpeed(rounds.Average(round => round.Words)),
            creativity = GetCreativity(rounds.Average(round => round.LongestWord?.Length ?? 0)),
            accuracy = best.Words > 0 ? Accuracy : 0,
        };
    }

    private static double GetSpeed(double words) => Math.Min(1, words / FastestPace);

    private static double GetCreativity(double letters) => Math.Min(1, letters / LongestWords);

    /// <summary>The games that the reader may see: all except a running game against the reader, who may still have to play its rounds.</summary>
    private List<PlayedGame> FindGames(long player, long reader) =>
        FindGames(player).FindAll(game => game.IsFinished || game.Opponent != reader);

    /// <summary>
    /// The player's games, in the order in which they ended. Messages after the end of a game don't change the order. A game without a winner only
    /// counts if the player has played a round in it.
    /// </summary>
    private List<PlayedGame> FindGames(long player) => database.All<PlayedGame>(
        $"""
        SELECT id, language, state = {(int)GameState.FINISHED} AS is_finished, iif(player1 = {player}, player2, player1) AS opponent,
            sign(player1_score - player2_score) * iif(player1 = {player}, 1, -1) AS result, is_short
        FROM stored_games
        WHERE (player1 = {player} OR player2 = {player})
            AND (state = {(int)GameState.FINISHED} AND player1_score <> player2_score
                OR EXISTS (SELECT 1 FROM turns WHERE game = stored_games.id AND player = {player}))
        ORDER BY coalesce((SELECT time FROM ratings WHERE game = stored_games.id), updated)
        """);

    /// <param name="Result">Above 0 when the player has won.</param>
    private sealed record PlayedGame(long Id, int Language, bool IsFinished, long Opponent, int Result, bool IsShort);

    private sealed record PlayedRound(
        long Game, int Score, int Words, long SwipeDistance, string? LongestWord, string? BestWord, int BestWordScore);
}
