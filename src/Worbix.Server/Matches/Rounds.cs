using Worbix.Server.Players;
using Worbix.Wire.Games;
using Worbix.Words;

namespace Worbix.Server.Matches;

/// <summary>The rules for the rounds of a game. Each player plays three rounds. The next round opens when both have played the current one.</summary>
internal sealed class Rounds(
    Database database, TimeProvider clock, Boards boards, GameRecords games, PlayerRecords players, Ratings ratings)
{
    public const int Count = 3;

    /// <summary>The length of rounds in ordinary games, in milliseconds. The rounds of all other games are short.</summary>
    public const int LongRound = 1000 * RoundSeconds.Long;
    public const int ShortRound = 1000 * RoundSeconds.Short;

    /// <summary>
    /// How long a player waits for another person's round before the game ends. The time during which the server is off, or its computer sleeps,
    /// doesn't count. Clients remind the other player before the time is over.
    /// </summary>
    private const long Patience = 3 * Clocks.Day;

    /// <summary>In millimetres. If a client reports that the mouse has moved further in a round, only this distance is stored.</summary>
    private const long LongestWay = 1_000_000;

    /// <param name="game">The game.</param>
    /// <param name="player">The player who has played the round.</param>
    /// <param name="round">From 0 to 2.</param>
    /// <param name="moves">The player's words.</param>
    /// <param name="swipeDistance">In millimetres.</param>
    /// <param name="bonus">The bonus marks of the player's board, including those from boosters.</param>
    /// <returns>False if the player had already played this round. Each round counts only once.</returns>
    public bool Play(StoredGame game, long player, int round, List<GameRoundMove> moves, long swipeDistance, List<string>? bonus = null)
    {
        if (game.State == GameState.REQUEST || round is < 0 or >= Count)
        {
            throw new RefusedException(ServerError.ENTITY_NOT_FOUND);
        }

        var board = boards.Get(game.Language, round, game.Seeds[round]);

        // Boosters add bonus marks to the player's board. They can only be used in short rounds.
        var own = game.IsShort ? board.WithMarks(bonus) : board;
        var found = own.Judge(moves);
        var score = found.Sum(move => move.TotalScore);
        var best = found.MaxBy(move => move.TotalScore);
        var isNew = database.Execute(
            $"""
            INSERT OR IGNORE INTO turns
                (game, round, player, score, moves, move_times, words, longest_word, best_word, best_word_score, swipe_distance, bonus)
            VALUES (
                {game.Id}, {round}, {player}, {score}, {GameHelper.EncodeMoves(found)}, {GameHelper.EncodeMoveTimes(found)}, {found.Count},
                {found.MaxBy(move => move.Sequence.Count)?.Word}, {best?.Word}, {best?.TotalScore ?? 0},
                {Math.Clamp(swipeDistance, 0, LongestWay)}, {(own == board ? null : string.Concat(own.Board.bonus))})
            """) == 1;

        // If the other player has given up in the meantime, the score doesn't change any more.
        if (isNew && game.State == GameState.RUNNING)
        {
            database.Execute(
                $"""
                UPDATE games SET
                    player1_score = player1_score + iif(player1 = {player}, {score}, 0),
                    player2_score = player2_score + iif(player2 = {player}, {score}, 0),
                    updated = {clock.EpochTimestamp}
                WHERE id = {game.Id}
                """);
            MoveOn(game.Id);
        }

        return isNew;
    }

    /// <summary>
    /// Plays the current round for the bot, if there is a bot in the game. The bot waits for a while before its first round, because a person may
    /// still take its place. In team games and campaigns, it plays at once.
    /// </summary>
    public void LetBotPlay(long gameId)
    {
        var game = games.Find(gameId);
        if (game.State != GameState.RUNNING)
        {
            return;
        }

        var (bot, rating) = database.First<(long, int)>(
            $"""
            SELECT id, coalesce(bot_rating, rival_rating) AS rating FROM accounts
            WHERE id IN ({game.Player1}, {game.Player2}) AND rating IS NOT NULL
                AND NOT EXISTS (SELECT 1 FROM turns WHERE game = {game.Id} AND round = {game.Round} AND player = accounts.id)
            """);
        if (bot != 0 && (game.IsShort || game.Round > 0 || clock.EpochTimestamp >= game.RoundOpened + LongRound))
        {
            var board = boards.Get(game.Language, game.Round, game.Seeds[game.Round]);
            var words = Bots.Play(board, rating, game.IsShort ? ShortRound : LongRound);
            var way = words.Sum(static word => word.Sequence.Zip(word.Sequence.Skip(1), BoardConstants.GetStepLength).Sum());
            Play(game, bot, game.Round, words, way);

            // The bot is always one round ahead. So players see its score during their own round, and can compare the words at once.
            LetBotPlay(gameId);
        }
    }

    /// <summary>Ends a game between people if nothing has happened for too long. If only one has played the current round, the other loses.</summary>
    /// <returns>Whether it has ended.</returns>
    public bool EndAbandoned(StoredGame game)
    {
        if (clock.EpochTimestamp < Math.Max(game.RoundOpened, game.Updated) + Patience || players.IsBot(game.Player1) || players.IsBot(game.Player2))
        {
            return false;
        }

        database.Execute($"UPDATE games SET ran_out = 1 WHERE id = {game.Id}");
        var present = database.All<long>($"SELECT player FROM turns WHERE game = {game.Id} AND round = {game.Round}");
        if (present is [var waiting])
        {
            Resign(game, waiting == game.Player1 ? game.Player2 : game.Player1);
        }
        else
        {
            Finish(game.Id);
        }
        return true;
    }

    /// <summary>
    /// Resumes a game that was ended as abandoned, although the player had played a round in time. The round arrives late if the server was off when
    /// the player sent it.
    /// </summary>
    /// <param name="game">The game as it was before the round came.</param>
    /// <param name="time">When the player played the round.</param>
    public void Resume(StoredGame game, long time)
    {
        var hasSomebodyResigned = !game.RanOut && (game.Player1Score, game.Player2Score) is (Game.ResignedScore, 0) or (0, Game.ResignedScore);
        if (game.State != GameState.FINISHED || hasSomebodyResigned || time >= game.Updated)
        {
            return;
        }

        var now = clock.EpochTimestamp;
        database.Execute($"DELETE FROM ratings WHERE game = {game.Id}");
        database.Execute(
            $"""
            UPDATE games SET
                state = {(int)GameState.RUNNING},
                player1_score = (SELECT coalesce(sum(score), 0) FROM turns WHERE game = id AND player = player1),
                player2_score = (SELECT coalesce(sum(score), 0) FROM turns WHERE game = id AND player = player2),
                ran_out = 0,
                round_opened = {now},
                updated = {now}
            WHERE id = {game.Id}
            """);
        MoveOn(game.Id);
    }

    /// <summary>
    /// Players can't play while the server is off, or its computer sleeps. So this gives them the lost time back in their games against other people.
    /// </summary>
    /// <param name="lastVisit">When a player last used the server.</param>
    public void SkipTimeSince(long lastVisit) => database.Execute(
        $"""
        UPDATE games SET round_opened = min({clock.EpochTimestamp}, max(round_opened, updated) + {clock.EpochTimestamp - lastVisit})
        WHERE state = {(int)GameState.RUNNING}
            AND NOT EXISTS (SELECT 1 FROM accounts WHERE id IN (player1, player2) AND coalesce(bot_rating, rival_rating) IS NOT NULL)
        """);

    public void Resign(StoredGame game, long player)
    {
        if (game.State != GameState.RUNNING)
        {
            return;
        }

        database.Execute(
            $"""
            UPDATE games SET
                player1_score = iif(player1 = {player}, 0, {Game.ResignedScore}),
                player2_score = iif(player2 = {player}, 0, {Game.ResignedScore})
            WHERE id = {game.Id}
            """);
        Finish(game.Id);
    }

    private void MoveOn(long game)
    {
        // Rounds that were played without a connection arrive in any order. So this looks for all complete rounds.
        var complete = database.All<int>($"SELECT round FROM turns WHERE game = {game} GROUP BY round HAVING count(*) = 2 ORDER BY round");
        var next = complete.Index().TakeWhile(round => round.Index == round.Item).Count();
        if (next == Count)
        {
            Finish(game);
        }
        else
        {
            database.Execute($"UPDATE games SET round = {next}, round_opened = {clock.EpochTimestamp} WHERE id = {game} AND round <> {next}");
        }
    }

    private void Finish(long game)
    {
        database.Execute(
            $"UPDATE games SET state = {(int)GameState.FINISHED}, round = {Count - 1}, updated = {clock.EpochTimestamp} WHERE id = {game}");
        var finished = games.Find(game);

        // Ratings are made for rounds of full length. In short rounds, people do better against bots.
        if (!finished.IsShort)
        {
            ratings.Update(finished);
        }
    }
}
