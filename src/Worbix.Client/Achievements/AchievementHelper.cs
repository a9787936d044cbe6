using Worbix.Wire.Games;
using Worbix.Words;

namespace Worbix.Client;

/// <summary>Holds what happened in play against the rules of the achievements.</summary>
public static class AchievementHelper
{
    private const string CountedGamesKey = "achievement.game.gameIds";

    private static AchievementMethodsExtended Achievements => Backend.Achievements;

    public static void CheckAchievementsForRound(GameRound round)
    {
        Bookworm.UpdateBookWormAchievement(round, Achievements);
        TopNotch.UpdateTopNotchAchievement(round, Achievements);
        NoLimit.UpdateNoLimitAchievement(round, Achievements);
        DaBomb.UpdateDaBombAchievement(round, Achievements);
        FantasticFour.UpdateFantasticFourAchievement(round, Achievements);
        Distance.UpdateDistanceAchievement(round, Achievements, Backend.Statistics);
    }

    public static void CheckAchievementsForWord(List<GameRoundMove> myMoves) => Dictionary.UpdateDictionaryAchievement(myMoves, Achievements);

    /// <summary>Each game counts once, however often it is looked at.</summary>
    public static void CheckAchievementsForGame(Game game) => CheckAchievementsForGame(game, isInStatistics: false);

    public static void CheckAchievementForFinishedGames(List<Game> finishedGames)
    {
        finishedGames.ForEach(static game => CheckAchievementsForGame(game, Achievements.HasFreshStatistics));
        Achievements.HasFreshStatistics = false;
    }

    /// <param name="game">The game.</param>
    /// <param name="isInStatistics">Games played and won were counted with them.</param>
    private static void CheckAchievementsForGame(Game game, bool isInStatistics)
    {
        if (game.ParsedState != GameState.FINISHED || !Achievements.CompletedGameIds.Add($"{game.id}"))
        {
            return;
        }
        PersistCompletedGameIds(Achievements.CompletedGameIds);
        if (!isInStatistics)
        {
            Hooked.UpdateHookedAchievement(game, Achievements);
            Checkmate.UpdateCheckMateAchievement(game, Achievements);
        }
        Lemon.UpdateLemonAchievement(game, Achievements);
        UnderDog.UpdateUnderDogAchievement(game, Achievements);
        Globetrotter.UpdateGlobetrotterAchievement(game, Achievements, Backend.Statistics);
        CloseCall.UpdateCloseCallAchievement(game, Achievements);
        Tie.UpdateTieAchievement(game, Achievements);
    }

    /// <summary>Brings the achievements in line with all that the server knows of the player.</summary>
    public static void SyncAchievementsOnLogin(UserStatistics userStats)
    {
        var unified = GetUnifiedStatistic(userStats);
        Hooked.SyncHookedAchievement(unified, Achievements);
        Checkmate.SyncCheckmateAchievement(unified, Achievements);
        Lemon.SyncLemonAchievement(unified, Achievements);
        Globetrotter.SyncGlobetrotterAchievement(userStats, Achievements);
        Tie.SyncTieAchievement(unified, Achievements);
        DaBomb.SyncDaBombAchievement(unified, Achievements);
        NoLimit.SyncNoLimitAchievement(unified, Achievements);
        Bookworm.SyncBookwormAchievement(unified, Achievements);
        TopNotch.SyncTopNotchAchievement(unified, Achievements);
        Juggernaut.SyncJuggernautAchievement(unified, Achievements);
        Distance.SyncDistanceAchievement(unified, Achievements);
        OnFire.SyncOnFireAchievement(unified, Achievements);
        Dictionary.SyncDictionaryAchievement(Achievements);
    }

    /// <summary>The sums and the bests of all languages.</summary>
    public static UserStatistic GetUnifiedStatistic(UserStatistics userStats)
    {
        var statistics = userStats.statistics ?? [];
        return new UserStatistic
        {
            matchesPlayed = statistics.Sum(static entry => entry.matchesPlayed),
            won = statistics.Sum(static entry => entry.won),
            lost = statistics.Sum(static entry => entry.lost),
            draw = statistics.Sum(static entry => entry.draw),
            swipeDistance = statistics.Sum(static entry => entry.swipeDistance),
            mostWordsInRound = Best(static entry => entry.mostWordsInRound),
            bestWordScore = Best(static entry => entry.bestWordScore),
            bestScoreInRound = Best(static entry => entry.bestScoreInRound),
            mostGamesWonAgainstOpponent = Best(static entry => entry.mostGamesWonAgainstOpponent),
            winningStreak = Best(static entry => entry.winningStreak),
            longestWord = statistics.MaxBy(static entry => entry.longestWord?.Length ?? 0)?.longestWord ?? "",
        };

        int Best(Func<UserStatistic, int> read) => statistics.Select(read).DefaultIfEmpty().Max();
    }

    public static void CheckAchievementCompleted(Achievement achievement)
    {
        var progress = achievement.userAchievement;
        if (progress.stepsComplete >= achievement.steps)
        {
            (progress.stepsComplete, progress.completed) = (achievement.steps, true);
        }
    }

    public static void PersistCompletedGameIds(IReadOnlyCollection<string> completedGames) => Preferences.SetTexts(CountedGamesKey, completedGames);

    public static void GetPersistCompletedGameIds() => Achievements.CompletedGameIds.UnionWith(Preferences.GetTexts(CountedGamesKey));
}
