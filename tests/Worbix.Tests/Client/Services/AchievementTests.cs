/*
 * Checks which achievements a round, a finished game or a login brings, and how the progress of
 * two devices is merged. The constructor signs in user 1 without a server and installs a list with
 * two levels for each GameAchievement. Tests then feed results to AchievementHelper and compare
 * Completed, a line of names with their levels, with the expected one. Since a level needs only
 * one step, a test that has to see partial progress raises the steps of a level first.
 */
using Worbix.Gallery;
using Worbix.Words;

namespace Worbix.Tests.Client;

public sealed class AchievementTests : GameTest
{
    private readonly AchievementMethodsExtended _achievements;

    public AchievementTests()
    {
        _achievements = Backend.Achievements;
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

    /// <summary>Lists the completed achievements. Levels above 1 are only listed for DABOMB and NOLIMIT.</summary>
    private string Completed => string.Join(' ', _achievements.AchievementsList!.achievement!
        .Where(level => level.IsCompleted && (level.level == 1 || level.name is "DABOMB" or "NOLIMIT")).Select(level => level.name + level.level));

    /// <summary>
    /// The first row stays just below the limits that the second one reaches. Words found by a
    /// helper are taken off: 40 words less 1 leave 39, which is too few for the second level of
    /// NOLIMIT but enough for the first. A single word less 1 leaves none, so SWEETSIXTEEN isn't
    /// given.
    /// </summary>
    [Theory]
    [InlineData(999, 0, 4, 9, 199, "")]
    [InlineData(2000, 19, 5, 10, 200, "BOOKWORM1 DABOMB1 DABOMB2 TOPNOTCH1")]
    [InlineData(500, 40, 4, 4, 10, "FANTASTICFOUR1 NOLIMIT1 NOLIMIT2")]
    [InlineData(500, 40, 4, 4, 10, "FANTASTICFOUR1 NOLIMIT1", 1)]
    [InlineData(500, 1, 16, 4, 10, "SWEETSIXTEEN1")]
    [InlineData(500, 1, 16, 4, 10, "", 1)]
    public void A_round_counts_for_its_score_and_the_players_own_words(int score, int words, int tiles, int longest, int best, string expected, int helpersWords = 0)
    {
        // All moves are at 99 seconds, outside the opening stretch that counts for a word a
        // second.
        AchievementHelper.CheckAchievementsForRound(new GameRoundResult
        {
            Score = score, LongestWord = new string('A', longest), BestWordScore = best, HelpersWords = helpersWords,
            Moves = [.. Enumerable.Repeat(new GameRoundMove { Sequence = [.. Enumerable.Range(0, tiles)], TimeOffset = 99_000 }, words)],
        });

        Assert.Equal(expected, Completed);
    }

    /// <summary>
    /// The player's rounds are the first array. In the second row 350 beats 140 after two lost
    /// rounds. A round with 0 points is marked as not done, which costs UNDERDOG in the third and
    /// fourth rows. 120 against 120 is a tie, but a game in which nobody scored counts for nothing.
    /// </summary>
    [Theory]
    [InlineData(new[] { 50, 50, 50 }, new[] { 60, 20, 20 }, 1500, "CLOSECALL1")]
    [InlineData(new[] { 50, 50, 250 }, new[] { 60, 60, 20 }, 3000, "LEMON1 UNDERDOG1")]
    [InlineData(new[] { 50, 0, 250 }, new[] { 60, 60, 20 }, 1, "")]
    [InlineData(new[] { 50, 0, 250 }, new[] { 60, 60, 20 }, 5006, "LEMON1")]
    [InlineData(new[] { 50, 50, 20 }, new[] { 20, 50, 50 }, 1, "TIE1")]
    [InlineData(new[] { 0, 0, 0 }, new[] { 0, 0, 0 }, 1, "")]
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
            rounds = [.. own.Zip(other, (mine, theirs) => new GameRound { player1Score = theirs, player2Score = mine, player2Done = mine > 0 })],
        };
        // Index 1 is level 2. With two steps needed, counting the same game twice would show as 2
        // instead of 1.
        _achievements.GetAchievementForKey(GameAchievement.LEMON)![1].steps = 2;

        // The game goes through both checks, as it might when a list and a single game are
        // updated. Only the first may count it.
        AchievementHelper.CheckAchievementForFinishedGames([game]);
        AchievementHelper.CheckAchievementsForGame(game);

        Assert.Equal(expected, string.Join(' ', Completed.Split(' ').Order()));
        Assert.Equal(expected.Contains("LEMON") ? 1 : 0, _achievements.GetAchievementForKey(GameAchievement.LEMON)![1].userAchievement.stepsComplete);
        // Empty entries are removed because splitting an empty text gives one empty string, which
        // would be counted as an achievement.
        Assert.Equal(expected.Split(' ', StringSplitOptions.RemoveEmptyEntries).Length, _achievements.NewlyCompletedAchievements.Count);
    }

    [Theory]
    [InlineData(0, "SPEEDSTER1 SPEEDSTER2")]
    [InlineData(10, "SPEEDSTER1")]
    public void A_word_a_second_counts_from_the_beginning_of_the_round_and_without_a_helper(int helpersWords, string expected)
    {
        // 45 words fall in seconds 0 to 44 and 50 more in second 61, 95 in all. Less 50 by the
        // helper there are 45 left, enough for both levels. Less 60 there are 35, enough only for
        // the first.
        int[] seconds = [.. Enumerable.Range(0, 45), .. Enumerable.Repeat(61, 50)];
        AchievementHelper.CheckAchievementsForRound(new GameRoundResult
        {
            HelpersWords = 50 + helpersWords, Moves = [.. seconds.Select(static second => new GameRoundMove { TimeOffset = second * 1000 })],
        });
        Assert.Equal(expected, string.Join(' ', _achievements.AchievementsList!.achievement!
            .Where(level => level is { IsCompleted: true, name: "SPEEDSTER" }).Select(level => level.name + level.level)));
    }

    [Fact]
    public void Nobody_is_told_of_the_awards_of_the_player_before_them()
    {
        _achievements.UpdateStepsForAchievement(1, GameAchievement.NOOB);
        Assert.NotEmpty(_achievements.NewlyCompletedAchievements);

        // Completed achievements wait in this list until they are shown, so it must be emptied
        // before another player signs in.
        _achievements.OnLogout(clearPersistence: true);
        Assert.Empty(_achievements.NewlyCompletedAchievements);
    }

    [Fact]
    public void Nobody_falls_back_when_the_server_knows_less()
    {
        var hooked = _achievements.GetAchievementForKey(GameAchievement.HOOKED)![1];
        // Nine steps leave room for the count to move without reaching its end.
        hooked.steps = 9;
        // The server reports 5, 3 and 6 matches. The 3 is ignored because 5 is already known, so
        // progress never goes down.
        foreach (var (played, expected) in new[] { (5, 5), (3, 5), (6, 6) })
        {
            AchievementHelper.SyncAchievementsOnLogin(new UserStatistics { statistics = [new UserStatistic { matchesPlayed = played }] });
            Assert.Equal(expected, hooked.userAchievement.stepsComplete);
        }
    }

    [Fact]
    public void What_two_devices_know_of_an_account_becomes_one_by_the_higher_number()
    {
        var (here, there) = (new ProgressUserState { Accuracy = 90, LongestWord = 5, Words = { "ÆON", "TILE" } }, new ProgressUserState { Accuracy = 80, TotalDistance = 7 });
        // The round adds its distance of 9 to the total of 7, which makes 16, and its word TILE is
        // known on both sides.
        there.Add(new GameRoundResult { Accuracy = 70, LongestWord = "TILES", SwipeDistance = 9, Moves = [new GameRoundMove { Word = "TILE" }] }, isCounted: true);

        for (var time = 0; time < 2; time++)
        {
            // The second pass merges the same state into the result again. The total must stay 16,
            // so the higher number is taken and nothing is added up. The words are united: ÆON and
            // TILE make 2.
            here = StateMerge.Merge(null, there, here);
            Assert.Equal((90f, 5, 9f, 16, 2), (here.Accuracy, here.LongestWord, here.SwipeDistance, here.TotalDistance, here.Words.Count));
        }
    }
}
