/*
 * Turns finished rounds, finished games and server statistics into steps for the player's
 * achievements. Rounds and games pass through the rules of the single achievements, which change
 * the levels held by AchievementMethodsExtended; that class also reports completed levels. A
 * finished game additionally triggers a new read of the statistics, which comes back here through
 * SyncAchievementsOnLogin. The ids of counted games are shared state: they are loaded at login and
 * stored again after each newly counted game, so that a game brings its steps once.
 */
using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>Updates the player's achievements after rounds and games.</summary>
public static class AchievementHelper
{
    private const string CountedGamesKey = "achievement.game.gameIds";

    private static AchievementMethodsExtended Achievements => Backend.Achievements;

    public static ProgressUserState Progress => PrivateUserStatePersistedData.Instance.GetOrCreateNew().Progress;

    /// <summary>Call this after adding the round to <see cref="Progress"/>. Don't call it for practice rounds, which bring no achievements.</summary>
    public static void CheckAchievementsForRound(GameRoundResult round)
    {
        // Call this once per round: rules built on StepIf add a step at each call, so a repeated
        // round would count twice.
        Bookworm.UpdateBookWormAchievement(round, Achievements);
        TopNotch.UpdateTopNotchAchievement(round, Achievements);
        NoLimit.UpdateNoLimitAchievement(round, Achievements);
        DaBomb.UpdateDaBombAchievement(round, Achievements);
        FantasticFour.UpdateFantasticFourAchievement(round, Achievements);
        SweetSixteen.UpdateNoLimitAchievement(round, Achievements);
        SpeedSter.UpdateSpeedsterAchievement(round, Achievements);
        Ultimate.UpdateUltimateAchievement(round, Achievements);
        CheckProgress();
    }

    /// <summary>Updates the achievements that only depend on <see cref="Progress"/>.</summary>
    public static void CheckProgress()
    {
        // These rules set totals instead of adding steps, and SetSteps never lowers a number.
        // Repeated calls therefore don't count anything twice.
        Distance.UpdateDistanceAchievement(Achievements);
        Dictionary.UpdateDictionaryAchievement(Achievements);
        Lemon.UpdateLemonAchievement(Achievements);
    }

    /// <summary>Checks the achievements that a finished game can bring. If this is called again for the same game, nothing happens.</summary>
    public static void CheckAchievementsForGame(Game game)
    {
        if (Count(game))
        {
            // The list is empty because Count has just handled this game. The call still matters:
            // it reads the statistics again, which bring the totals of played and won games.
            Achievements.CountGames([]);
        }
    }

    /// <summary>
    /// Returns true only when a finished game is counted for the first time.
    /// </summary>
    internal static bool Count(Game game)
    {
        // The state is tested first, so the id of an unfinished game isn't stored and the game can
        // still count once it has finished.
        if (game.ParsedState != GameState.FINISHED || !Achievements.CompletedGameIds.Add($"{game.id}"))
        {
            return false;
        }
        PersistCompletedGameIds(Achievements.CompletedGameIds);
        UnderDog.UpdateUnderDogAchievement(game, Achievements);
        CloseCall.UpdateCloseCallAchievement(game, Achievements);
        Tie.UpdateTieAchievement(game, Achievements);
        if (Lemon.IsLemon(game) && !Progress.FacelessGames.Contains(game.id))
        {
            // Must come before CheckProgress, which takes the number of steps from the size of
            // FacelessGames.
            Backend.States.UpdateProgress(progress => progress.FacelessGames.Add(game.id));
            CheckProgress();
        }
        return true;
    }

    public static void CheckAchievementForFinishedGames(List<Game> finishedGames)
    {
        // Avoids requests to the server if all games are known. The games aren't counted here, but
        // by CountGames after it has loaded the server's list of achievements.
        if (finishedGames.Exists(static game => !Achievements.CompletedGameIds.Contains($"{game.id}")))
        {
            Achievements.CountGames(finishedGames);
        }
    }

    /// <summary>Updates the achievements from the player's statistics on the server.</summary>
    public static void SyncAchievementsOnLogin(UserStatistics userStats)
    {
        var unified = GetUnifiedStatistic(userStats);
        Hooked.SyncHookedAchievement(unified, Achievements);
        Checkmate.SyncCheckmateAchievement(unified, Achievements);
        // Needs the separate entries, because it counts the languages with a victory, and the
        // unified statistic has no language.
        Globetrotter.SyncGlobetrotterAchievement(userStats, Achievements);
        Tie.SyncTieAchievement(unified, Achievements);
        DaBomb.SyncDaBombAchievement(unified, Achievements);
        NoLimit.SyncNoLimitAchievement(unified, Achievements);
        Bookworm.SyncBookwormAchievement(unified, Achievements);
        TopNotch.SyncTopNotchAchievement(unified, Achievements);
        Juggernaut.SyncJuggernautAchievement(unified, Achievements);
        Distance.SyncDistanceAchievement(unified, Achievements);
        OnFire.SyncOnFireAchievement(unified, Achievements);
        CheckProgress();
    }

    /// <summary>Returns the totals and the best results of all languages together.</summary>
    public static UserStatistic GetUnifiedStatistic(UserStatistics userStats)
    {
        var statistics = userStats.statistics ?? [];
        // In other games, a helper may have found the words.
        var ordinary = statistics.FindAll(static entry => entry.type == 0);
        // Totals are added up, but records are compared: with winning streaks of 2 and 5 in two
        // languages, the result is 5, not 7. Without entries, numbers are 0 and the longest word
        // is empty.
        return new UserStatistic
        {
            matchesPlayed = statistics.Sum(static entry => entry.matchesPlayed),
            won = statistics.Sum(static entry => entry.won),
            lost = statistics.Sum(static entry => entry.lost),
            draw = statistics.Sum(static entry => entry.draw),
            swipeDistance = statistics.Sum(static entry => entry.swipeDistance),
            mostWordsInRound = Best(ordinary, static entry => entry.mostWordsInRound),
            bestWordScore = Best(ordinary, static entry => entry.bestWordScore),
            bestScoreInRound = Best(statistics, static entry => entry.bestScoreInRound),
            mostGamesWonAgainstOpponent = Best(statistics, static entry => entry.mostGamesWonAgainstOpponent),
            winningStreak = Best(statistics, static entry => entry.winningStreak),
            longestWord = ordinary.MaxBy(static entry => entry.longestWord?.Length ?? 0)?.longestWord ?? "",
        };

        // DefaultIfEmpty supplies a 0 for an empty list, on which Max would otherwise throw an
        // exception.
        static int Best(List<UserStatistic> statistics, Func<UserStatistic, int> read) => statistics.Select(read).DefaultIfEmpty().Max();
    }

    public static void CheckAchievementCompleted(Achievement achievement)
    {
        var progress = achievement.userAchievement;
        // Cuts surplus steps: 12 of 10 steps become 10, and the level is marked as completed.
        // AchievementMethodsExtended calls this after each change and before CommitAchievement,
        // which reports only completed levels.
        if (progress.stepsComplete >= achievement.steps)
        {
            (progress.stepsComplete, progress.completed) = (achievement.steps, true);
        }
    }

    public static void PersistCompletedGameIds(IReadOnlyCollection<string> completedGames) => Preferences.SetTexts(CountedGamesKey, completedGames);

    /// <summary>
    /// Only adds ids to the set, so the login clears the set before this call.
    /// </summary>
    public static void GetPersistCompletedGameIds() => Achievements.CompletedGameIds.UnionWith(Preferences.GetTexts(CountedGamesKey));
}
