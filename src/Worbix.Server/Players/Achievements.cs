/*
 * Serves a fixed set of achievements, read once from a JSON file, together with the steps each
 * player has stored in the database. An achievement and a level share one number, which GetId
 * builds and Report takes apart again, so both must change together. List and Report both finish
 * in Describe, so a client sees the same form either way.
 */
using Worbix.Wire.Games;

namespace Worbix.Server.Players;

/// <summary>The game's achievements, and the progress of each player. The client counts the steps.</summary>
internal sealed class Achievements(string path, Database database)
{
    private const int PointsPerLevel = 10;

    /// <summary>How many steps a player needs for each level of an achievement.</summary>
    private readonly Dictionary<GameAchievement, long[]> _kinds = Json.Read<Dictionary<GameAchievement, long[]>>(File.ReadAllText(path))!;

    public AchievementList List(long player, RequestListAchievements request)
    {
        // Loads the player's rows in one query. A level without a row counts as 0 steps.
        var progress = database.All<(long Id, long Steps)>($"SELECT achievement, steps FROM achievements WHERE account = {player}")
            .ToDictionary(entry => entry.Id, entry => entry.Steps);
        return new AchievementList
        {
            achievement = [.. _kinds.SelectMany(kind => kind.Value.Select((steps, index) =>
                Describe(player, kind.Key, index + 1, steps, progress.GetValueOrDefault(GetId(kind.Key, index + 1)))))],
        };
    }

    /// <summary>Stores a player's progress. It never decreases, because reports may arrive late or twice.</summary>
    public Achievement Report(long player, RequestReportAchievement request)
    {
        var (id, reported) = (request.achievement?.achievementId ?? 0, request.achievement?.userAchievement);
        // The last digit is the level and the rest is the kind: 42 means kind 4, level 2. A
        // missing achievement gives 0, whose level 0 is refused below.
        var (kind, level) = ((GameAchievement)(id / 10), (int)(id % 10));
        if (reported is null || !_kinds.TryGetValue(kind, out var levels) || level < 1 || level > levels.Length)
        {
            throw new RefusedException(ServerError.ENTITY_NOT_FOUND);
        }

        var target = levels[level - 1];
        var steps = database.First<long>($"SELECT steps FROM achievements WHERE account = {player} AND achievement = {id}");
        // With a target of 10 and 7 steps stored, a report of 5 keeps 7, and a report of 12 or one
        // marked completed stores 10.
        steps = Math.Max(steps, reported.completed ? target : Math.Min(reported.stepsComplete, target));
        database.Execute($"INSERT OR REPLACE INTO achievements (account, achievement, steps) VALUES ({player}, {id}, {steps})");
        return Describe(player, kind, level, target, steps);
    }

    /// <summary>
    /// Levels start at 1 and must stay below 10, or they would run into the next kind's numbers.
    /// </summary>
    private static long GetId(GameAchievement kind, int level) => (int)kind * 10 + level;

    /// <summary>
    /// The cast comes before the division because whole numbers would give 0 until the target is
    /// reached; 3 of 4 steps give 0.75.
    /// </summary>
    private static Achievement Describe(long player, GameAchievement kind, int level, long target, long steps) => new()
    {
        achievementId = GetId(kind, level),
        applicationId = 1,
        name = $"{kind}",
        level = level,
        order = (int)kind,
        pointValue = level * PointsPerLevel,
        steps = target,
        oneTime = true,
        userAchievement = new UserAchievement
        {
            achivementId = GetId(kind, level),
            applicationId = 1,
            userId = player,
            stepsComplete = steps,
            completed = steps >= target,
            totalProgress = (float)steps / target,
        },
    };
}
