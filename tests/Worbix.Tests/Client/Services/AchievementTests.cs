using Worbix.Client;
using Worbix.Developer;
using Worbix.Engine;
using Worbix.Wire.Games;
using Worbix.Words;

namespace Worbix.Tests.Client;

public sealed class AchievementTests : GameTest
{
    private readonly AchievementMethodsExtended _achievements = Backend.Achievements;

    public AchievementTests()
    {
        OfflineServices.Start();
        CoreSessionPlayerPersistedData.Instance.SetCredentials(1, null, null, null);
        var list = new AchievementList
        {
            achievement =
            [
                .. Enum.GetNames<GameAchievement>().SelectMany(kind => Enumerable.Range(1, 2).Select(level =>
                    new Achievement { name = kind, level = level, steps = 1, pointValue = 10 * level })),
            ],
        };
        _achievements.MapSimilarAchievements(list);
        _achievements.SetAchievementsList(list);
    }

    /// <summary>Levels whose steps tell them apart, and those told apart by their number.</summary>
    private string Completed => string.Join(' ', _achievements.AchievementsList!.achievement!
        .Where(level => level.IsCompleted && (level.level == 1 || level.name is "DABOMB" or "NOLIMIT")).Select(level => level.name + level.level));

    [Theory]
    [InlineData(999, 0, 4, 9, 199, "")]
    [InlineData(2000, 19, 5, 10, 200, "BOOKWORM1 DABOMB1 DABOMB2 TOPNOTCH1")]
    [InlineData(500, 40, 4, 4, 10, "FANTASTICFOUR1 NOLIMIT1 NOLIMIT2")]
    public void A_round_counts_for_its_score_and_words(int score, int words, int tiles, int longest, int best, string expected)
    {
        var game = new Game
        {
            player1User = new WorbixUser { userId = 1 },
            rounds =
            [
                new GameRound
                {
                    player1Score = score, longestWord = new string('A', longest), bestWordScore = best,
                    player1Moves = GameHelper.EncodeMoves(Enumerable.Repeat(new GameRoundMove { Sequence = [.. Enumerable.Range(0, tiles)] }, words)),
                },
            ],
        };

        AchievementHelper.CheckAchievementsForRound(game.rounds[0]);

        Assert.Equal(expected, Completed);
    }

    [Theory]
    [InlineData(new[] { 50, 50, 50 }, new[] { 60, 20, 20 }, 1500, "CHECKMATE1 CLOSECALL1 GLOBETROTTER1 HOOKED1")]
    [InlineData(new[] { 50, 50, 250 }, new[] { 60, 60, 20 }, 3000, "CHECKMATE1 GLOBETROTTER1 HOOKED1 LEMON1 UNDERDOG1")]
    [InlineData(new[] { 50, 50, 20 }, new[] { 20, 50, 50 }, 1, "HOOKED1 TIE1")]
    [InlineData(new[] { 0, 0, 0 }, new[] { 0, 0, 0 }, 1, "HOOKED1")]
    public void A_game_counts_once_for_how_it_went(int[] own, int[] other, int avatar, string expected)
    {
        var game = new Game
        {
            id = 7,
            state = (int)GameState.FINISHED,
            player1User = new WorbixUser { userId = 2, avatarId = avatar },
            player2User = new WorbixUser { userId = 1 },
            player1Score = other.Sum(),
            player2Score = own.Sum(),
            rounds = [.. own.Zip(other, (mine, theirs) => new GameRound { player1Score = theirs, player2Score = mine })],
        };
        _achievements.GetAchievementForKey(GameAchievement.HOOKED)![1].steps = 2;

        AchievementHelper.CheckAchievementForFinishedGames([game]);
        AchievementHelper.CheckAchievementsForGame(game);

        Assert.Equal(expected, string.Join(' ', Completed.Split(' ').Order()));
        Assert.Equal(1, _achievements.GetAchievementForKey(GameAchievement.HOOKED)![1].userAchievement.stepsComplete);
        Assert.Equal(expected.Split(' ').Length, _achievements.NewlyCompletedAchievements.Count);
    }

    [Fact]
    public void Games_that_ended_before_the_login_are_counted_by_the_statistics_alone()
    {
        _achievements.GetAchievementForKey(GameAchievement.HOOKED)![1].steps = 9;
        _achievements.OnLogin(LoginResult.Tessary(1, ""));
        AchievementHelper.SyncAchievementsOnLogin(new UserStatistics { statistics = [new UserStatistic { matchesPlayed = 5 }] });

        List<Game> finished = [Finished(1), Finished(2)];
        AchievementHelper.CheckAchievementForFinishedGames(finished);
        AchievementHelper.CheckAchievementForFinishedGames([Finished(3), .. finished]);

        Assert.Equal(6, _achievements.GetAchievementForKey(GameAchievement.HOOKED)![1].userAchievement.stepsComplete);

        static Game Finished(long id) => new() { id = id, state = (int)GameState.FINISHED, player1User = new WorbixUser { userId = 1 }, player2Score = 1 };
    }

    [Fact]
    public void Words_are_remembered_over_restarts_and_counted_once()
    {
        AchievementHelper.CheckAchievementsForWord([new GameRoundMove { Word = "ÆON" }, new GameRoundMove { Word = "TILE" }]);
        AchievementHelper.CheckAchievementsForWord([new GameRoundMove { Word = "TILE" }, new GameRoundMove { Word = "" }]);

        Assert.Equal(["ÆON", "TILE", ""], Preferences.GetTexts("achievement.dictionary.words"));
        Preferences.SetText("achievement.dictionary.words", "AwP/|cut");
        Assert.Empty(Preferences.GetTexts("achievement.dictionary.words"));
    }
}
