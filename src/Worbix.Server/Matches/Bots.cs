using Worbix.Server.Players;
using Worbix.Wire.Games;
using Worbix.Words;

namespace Worbix.Server.Matches;

/// <summary>The server's own players, for people who find no other opponent. Bots take their time and miss words, as people do.</summary>
internal sealed class Bots(Database database)
{
    /// <summary>The rating of a bot with the skill 0. A bot with the rating <see cref="Strongest"/> has the skill 1.</summary>
    private const double Weakest = 800;
    private const double Strongest = 2300;

    /// <summary>Players with a lower rating get the same opponents as players with this rating.</summary>
    private const double Easiest = 400;

    /// <summary>
    /// How many words a bot with the rating <see cref="Ratings.Start"/> finds in two minutes. The number doubles with every <see cref="Step"/>
    /// points of rating.
    /// </summary>
    private const double Words = 21;
    private const double Step = 500;

    /// <summary>How long a bot takes to trace a letter, in milliseconds.</summary>
    private const int TimePerLetter = 200;

    /// <summary>How far a bot's rating may be from the wanted rating. All bots within this distance are equally good opponents.</summary>
    private const int Range = 150;

    /// <param name="path">A JSON file of bots. Their ids lie below those of people.</param>
    public void Enrol(string path) => database.Transaction(() =>
    {
        foreach (var bot in Json.Read<List<Bot>>(File.ReadAllText(path))!)
        {
            // If a person already has the bot's name, the bot gets its name with a number.
            foreach (var name in new[] { bot.Name, $"{bot.Name} {bot.Id}" })
            {
                database.Execute(
                    $"""
                    INSERT OR IGNORE INTO accounts (id, username, avatar_id, experience, bot_rating, rival_rating, facebook_id)
                    VALUES ({bot.Id}, {name}, {bot.AvatarId}, {bot.Experience}, {bot.Rating}, {bot.RivalRating}, {bot.FacebookId})
                    ON CONFLICT (id) DO UPDATE SET
                        avatar_id = excluded.avatar_id, experience = excluded.experience, bot_rating = excluded.bot_rating,
                        rival_rating = excluded.rival_rating, facebook_id = excluded.facebook_id
                    """);
            }

            // If a person has taken the bot's name, but has another name by now, the bot gets its name back.
            database.Execute(
                $"""
                UPDATE accounts SET username = {bot.Name}
                WHERE id = {bot.Id} AND username <> {bot.Name}
                    AND NOT EXISTS (SELECT 1 FROM accounts WHERE plain(username) = plain({bot.Name}) AND id <> {bot.Id})
                """);
            if (bot.Badge != null)
            {
                database.Execute($"INSERT OR IGNORE INTO inventory (account, product, count) VALUES ({bot.Id}, {bot.Badge}, 1)");
                database.Execute(
                    $"""
                    INSERT OR IGNORE INTO user_states (account, type, namespace, data)
                    VALUES ({bot.Id}, {UserStates.Public}, '', {Json.Write(new { m_BadgeProductId = bot.Badge })})
                    """);
            }
        }
    });

    /// <summary>
    /// Picks a bot that plays about as well as the player. If possible, its avatar shows another animal than those of the player and of all opponents
    /// in running games. Bots that the player has blocked or already plays against come last.
    /// </summary>
    /// <param name="player">The player.</param>
    /// <param name="rating">Null for a new player.</param>
    public long PickOpponent(long player, int? rating)
    {
        // Several bots play as well as these limits say. Without the limits, a player beyond them would always get the same bot: the nearest one.
        var wanted = Math.Clamp(rating ?? Ratings.Beginner, Easiest, Strongest);

        // Avatars come in sets, whose numbers begin at 0, 1001, 2001 and so on. Except for the prizes, all sets have the same animals in the same order.
        return database.First<long>(
            $"""
            SELECT id FROM accounts
            WHERE bot_rating IS NOT NULL
            ORDER BY
                EXISTS (SELECT 1 FROM blocked_users WHERE account = {player} AND blocked = accounts.id),
                EXISTS (SELECT 1 FROM games WHERE state = {(int)GameState.RUNNING} AND player1 = {player} AND player2 = accounts.id),
                max({Range}, abs(bot_rating - {wanted})),
                (avatar_id - (avatar_id > 1000)) % 1000 IN (
                    SELECT (avatar_id - (avatar_id > 1000)) % 1000 FROM accounts WHERE id = {player}
                        OR id IN (SELECT player2 FROM games WHERE state = {(int)GameState.RUNNING} AND player1 = {player})
                        OR id IN (SELECT player1 FROM games WHERE state = {(int)GameState.RUNNING} AND player2 = {player})),
                random()
            LIMIT 1
            """);
    }

    /// <summary>The statistics that other players see about a bot.</summary>
    public static UserStatistic Describe(long bot, int rating)
    {
        var skill = GetSkill(rating);
        return new UserStatistic { userId = bot, speed = Vary(3), accuracy = Vary(5), creativity = Vary(7) };

        double Vary(int talents) => Math.Clamp(skill + (0.1 * ((bot % talents) - (talents / 2))), 0.1, 1);
    }

    /// <param name="board">The board.</param>
    /// <param name="rating">How good the bot is.</param>
    /// <param name="length">How long the round lasts, in milliseconds.</param>
    public static List<GameRoundMove> Play(SolvedBoard board, int rating, int length)
    {
        var skill = GetSkill(rating);
        var pace = 2 * Clocks.Minute / (Words * Math.Pow(2, (rating - Ratings.Start) / Step));
        var left = board.Moves.ToList();
        var found = new List<GameRoundMove>();
        for (var time = Random.Shared.Next(1500, 5000); left.Count > 0;)
        {
            var move = PickWord(board, left, found.LastOrDefault(), skill);
            left.Remove(move);
            var tracing = move.Sequence.Count * TimePerLetter;
            time += tracing;
            if (time > length)
            {
                break;
            }

            found.Add(new GameRoundMove { Sequence = move.Sequence, TimeOffset = time });

            // The bot finds most words quickly, and some only after a long time.
            time += (int)(-Math.Log(1 - Random.Shared.NextDouble()) * Math.Max(0, pace - tracing));
        }

        return found;
    }

    private static double GetSkill(int rating) => Math.Clamp((rating - Weakest) / (Strongest - Weakest), 0, 1);

    /// <summary>Picks a word in the way that people find words: short and familiar words first, and words that begin like the last one.</summary>
    private static GameRoundMove PickWord(SolvedBoard board, List<GameRoundMove> moves, GameRoundMove? previous, double skill)
    {
        var weights = moves.ConvertAll(move =>
        {
            var length = move.Sequence.Count;
            var weight = length < 3 ? 0.3 : Math.Pow(0.35 + (0.3 * skill), length - 3);
            weight *= board.Familiar.Contains(move.Word) ? 1 : 0.05 * skill * skill;
            return previous?.Sequence.Take(2).SequenceEqual(move.Sequence.Take(2)) == true ? 4 * weight : weight;
        });

        var place = Random.Shared.NextDouble() * weights.Sum();
        var index = weights.FindIndex(weight => (place -= weight) <= 0);
        return moves[Math.Max(index, 0)];
    }

    private sealed record Bot(long Id, string Name, int AvatarId, int? Rating, int? RivalRating, int Experience, string? FacebookId, string? Badge);
}
