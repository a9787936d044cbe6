using Worbix.Server.Storage;
using Worbix.Wire;
using Worbix.Wire.Games;
using Worbix.Words;

namespace Worbix.Server.Matches;

/// <summary>Players of the server's own, for whoever finds no other opponent. They take their time and miss words, as people do.</summary>
internal sealed class Bots(Database database)
{
    /// <summary>What a bot of this rating and below is worst at, and one of that rating and above best.</summary>
    private const double Weakest = 1000;
    private const double Strongest = 2000;

    /// <param name="path">A JSON file of bots. Their ids lie below those of people.</param>
    public void Enrol(string path) => database.Transaction(() =>
    {
        foreach (var bot in Json.Read<List<Bot>>(File.ReadAllText(path))!)
        {
            // A name that a person took first stays theirs.
            foreach (var name in new[] { bot.Name, $"{bot.Name} {bot.Id}" })
            {
                database.Execute(
                    $"""
                    INSERT OR IGNORE INTO accounts (id, username, avatar_id, experience, bot_rating, rival_rating, facebook_id)
                    VALUES ({bot.Id}, {name}, {bot.AvatarId}, {bot.Experience}, {bot.Rating}, {bot.RivalRating}, {bot.FacebookId})
                    ON CONFLICT (id) DO UPDATE SET rival_rating = excluded.rival_rating, facebook_id = excluded.facebook_id
                    """);
            }
        }
    });

    /// <summary>A bot about as good as the player, with whom the player has no game yet if possible.</summary>
    public long PickOpponent(long player, long rating) => database.First(
        $"""
        SELECT id FROM accounts
        WHERE bot_rating IS NOT NULL
        ORDER BY
            EXISTS (SELECT 1 FROM games WHERE state = {(int)GameState.RUNNING} AND player1 = {player} AND player2 = accounts.id),
            abs(bot_rating - {rating}) + abs(random() % 200)
        LIMIT 1
        """,
        row => row.GetInt64(0));

    /// <summary>How long a bot takes to get to a round, in milliseconds: it is done when a person who starts at once is.</summary>
    public static int GetDelay(long game, int round) => 20_000 + (int)(((game * 31) + (round * 17)) % 60 * 1000);

    /// <summary>What others are told of the way a bot plays.</summary>
    public static UserStatistic Describe(long bot, int rating)
    {
        var skill = GetSkill(rating);
        return new UserStatistic { userId = bot, speed = Vary(3), accuracy = Vary(5), creativity = Vary(7) };

        double Vary(int talents) => Math.Clamp(skill + (0.1 * ((bot % talents) - (talents / 2))), 0.1, 1);
    }

    /// <param name="length">How long the round lasts, in milliseconds.</param>
    public static List<GameRoundMove> Play(SolvedBoard board, int rating, int length)
    {
        var skill = GetSkill(rating);
        var left = board.Moves.ToList();
        var found = new List<GameRoundMove>();
        for (var time = Random.Shared.Next(1500, 5000); left.Count > 0;)
        {
            var move = Notice(left, found.LastOrDefault(), skill);
            left.Remove(move);
            time += (int)(move.Sequence.Count * (380 - (180 * skill)));
            if (time > length)
            {
                break;
            }

            found.Add(new GameRoundMove { Sequence = move.Sequence, TimeOffset = time });

            // Most words come quickly, some only after a long look.
            time += (int)(-Math.Log(1 - Random.Shared.NextDouble()) * (5500 - (3700 * skill)));
        }

        return found;
    }

    private static double GetSkill(int rating) => Math.Clamp((rating - Weakest) / (Strongest - Weakest), 0, 1);

    /// <summary>Picks a word as people see them: short ones first, and those that begin like the one before.</summary>
    private static GameRoundMove Notice(List<GameRoundMove> moves, GameRoundMove? previous, double skill)
    {
        var weights = moves.ConvertAll(move =>
        {
            var length = move.Sequence.Count;
            var weight = length < 3 ? 0.3 : Math.Pow(0.35 + (0.3 * skill), length - 3);
            return previous?.Sequence.Take(2).SequenceEqual(move.Sequence.Take(2)) == true ? 4 * weight : weight;
        });

        var place = Random.Shared.NextDouble() * weights.Sum();
        var index = weights.FindIndex(weight => (place -= weight) <= 0);
        return moves[Math.Max(index, 0)];
    }

    private sealed record Bot(long Id, string Name, int AvatarId, int? Rating, int? RivalRating, int Experience, string? FacebookId);
}
