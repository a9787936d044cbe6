using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>The achievement for finished games.</summary>
public static class Hooked
{
    public static void SyncHookedAchievement(UserStatistic unifiedStats, AchievementMethodsExtended achievementMethods) =>
        achievementMethods.SetSteps(GameAchievement.HOOKED, unifiedStats.matchesPlayed);
}

/// <summary>The achievement for won games.</summary>
public static class Checkmate
{
    public static void SyncCheckmateAchievement(UserStatistic unifiedStats, AchievementMethodsExtended achievementMethods) =>
        achievementMethods.SetSteps(GameAchievement.CHECKMATE, unifiedStats.won);
}

/// <summary>The achievement for games with players who never chose an avatar. The server gives new players the avatars 5001 to 5006.</summary>
public static class Lemon
{
    public static bool IsLemon(Game game) =>
        game.Opponent is { useFacebookImage: false, avatarId: var avatar } && (avatar % 1000 == 0 || avatar is >= 5001 and <= 5006);

    public static void UpdateLemonAchievement(AchievementMethodsExtended achievementMethods) =>
        achievementMethods.SetSteps(GameAchievement.LEMON, AchievementHelper.Progress.FacelessGames.Count);
}

/// <summary>The achievement for a victory after two lost rounds. A round that only the opponent has played isn't lost.</summary>
public static class UnderDog
{
    public static void UpdateUnderDogAchievement(Game game, AchievementMethodsExtended achievementMethods) =>
        achievementMethods.StepIf(
            game.DidPlayerWin() && game.rounds is [var first, { MeDone: true } second, ..]
                && first.MyScore < first.OpponentScore && second.MyScore < second.OpponentScore,
            GameAchievement.UNDERDOG);
}

/// <summary>The achievement for victories in many languages.</summary>
public static class Globetrotter
{
    public static void SyncGlobetrotterAchievement(UserStatistics userStatistics, AchievementMethodsExtended achievementMethods) =>
        achievementMethods.SetSteps(
            GameAchievement.GLOBETROTTER,
            userStatistics.statistics?.Where(static entry => entry.won > 0).DistinctBy(static entry => entry.language).Count() ?? 0);
}

/// <summary>The achievement for winning by at most 50 points.</summary>
public static class CloseCall
{
    public static void UpdateCloseCallAchievement(Game game, AchievementMethodsExtended achievementMethods) =>
        achievementMethods.StepIf(game.DidPlayerWin() && game.MyScore - game.OpponentScore <= 50, GameAchievement.CLOSECALL);
}

/// <summary>The achievement for a draw in which both have played.</summary>
public static class Tie
{
    public static void UpdateTieAchievement(Game game, AchievementMethodsExtended achievementMethods) =>
        achievementMethods.StepIf(game.IsGameDraw() && game.player2Score > 0, GameAchievement.TIE);

    public static void SyncTieAchievement(UserStatistic unifiedStats, AchievementMethodsExtended achievementMethods) =>
        achievementMethods.StepIf(unifiedStats.draw > 0, GameAchievement.TIE);
}

/// <summary>The achievement for several victories over the same opponent.</summary>
public static class Juggernaut
{
    public static void SyncJuggernautAchievement(UserStatistic unifiedStats, AchievementMethodsExtended achievementMethods) =>
        achievementMethods.SetSteps(GameAchievement.JUGGERNAUT, unifiedStats.mostGamesWonAgainstOpponent);
}

/// <summary>The achievement for victories in a row.</summary>
public static class OnFire
{
    public static void SyncOnFireAchievement(UserStatistic unifiedStats, AchievementMethodsExtended achievementMethods) =>
        achievementMethods.CompleteLevels(GameAchievement.ONFIRE, level => unifiedStats.winningStreak >= level * 5);
}

/// <summary>The achievement for reading the tutorial again.</summary>
public static class Noob
{
    public static void UpdateNoobAchievement(AchievementMethodsExtended achievementMethods) =>
        achievementMethods.UpdateStepsForAchievement(1, GameAchievement.NOOB);
}

/// <summary>The achievement for inviting friends to a game.</summary>
public static class Challenge
{
    public static void UpdateChallengeAchievement(AchievementMethodsExtended achievementMethods) =>
        achievementMethods.UpdateStepsForAchievement(1, GameAchievement.CHALLENGE);

    /// <summary>Counts the friends who have come by the player's link.</summary>
    public static void SyncChallengeAchievement(ShareTheLoveData invitations, AchievementMethodsExtended achievementMethods) =>
        achievementMethods.SetSteps(GameAchievement.CHALLENGE, invitations.InstallCount);
}
