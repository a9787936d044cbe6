/*
 * Opens sample screens of a finished round in one layer and checks the result meters, the way on
 * to the word list and the list itself. Simulated time drives the animations, so each test first
 * advances the host far enough for what it wants to read. The tests read and change the round
 * through the shared GameResultData.Instance, and look meters up by their label.
 */
using System.Numerics;
using Worbix.Gallery;
using Worbix.Round;

namespace Worbix.Tests.Round;

public sealed class EndOfRoundTests : GameTest
{
    private readonly Layer _layer;

    public EndOfRoundTests() : base(1080, 1920) => _layer = Host.Scenes.Active.Add(new Layer());

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_tap_or_Enter_leads_to_the_rounds_words_once_the_result_has_been_seen(bool isKey)
    {
        // Only 0.3 seconds have passed at the first try, so it is ignored. Continue itself lets a
        // second go by, which makes the second try late enough to close the result.
        var gameOver = Open<GameOverController>("Game over", 0.3f);
        Continue();
        Assert.True(gameOver.IsActiveAndEnabled);

        Continue();
        Assert.False(gameOver.IsActiveAndEnabled);
        Assert.Equal(GameResultData.Instance!.listMoves.Count, Find<StatsTableViewController>().allFoundMoves.Count);

        void Continue()
        {
            if (isKey)
            {
                Host.Keyboard.Press(Key.Enter);
                Host.Keyboard.Release(Key.Enter);
            }
            else
            {
                PressBlindly(gameOver);
            }
            Host.Advance(1);
        }
    }

    [Fact]
    public void Records_are_measured_against_before_they_are_replaced()
    {
        // These old records lie on either side of the round's results: its best word beats 40
        // points, but no word beats the length of 20.
        PrivateUserStatePersistedData.Instance.UpdateData(static state => (state.Progress.WordScore, state.Progress.LongestWord) = (40, 20));
        Open<GameOverController>("Game over", 4);
        var (bestWord, longestWord) = (MeterOf("Best word"), MeterOf("Longest word"));

        // The goal still names the old record of 40, although the stored one is 51 by the end. If
        // the record were replaced before the meter read it, the round would be measured against
        // itself.
        Assert.Equal(("51", "40", 1f, "PERSONAL BEST"), (bestWord.Value, bestWord.Goal, bestWord.Fill, bestWord.Praise));
        Assert.Equal("", longestWord.Praise);

        var progress = PrivateUserStatePersistedData.Instance.Get()!.Progress;
        Assert.Equal((51, 20), (progress.WordScore, progress.LongestWord));
    }

    /// <summary>
    /// A level takes 100 points and the round brings 85: 14 + 85 = 99 stays below the limit, 15 +
    /// 85 = 100 reaches it. Level 3 is the last one, so it shows neither a gain nor a goal.
    /// </summary>
    [Theory]
    [InlineData(1, 14, "85", "100 XP", "")]
    [InlineData(1, 15, "85", "100 XP", "LEVEL UP")]
    [InlineData(3, 201, "0", "", "")]
    public void A_round_that_ends_at_a_levels_limit_leads_to_the_next_level_and_after_the_last_none_is_promised(
        int level, int experience, string gain, string goal, string praise)
    {
        _layer.With(SampleScreens.All["Game over"]());
        Backend.Features.GameConfiguration = new GameConfiguration { maxLevel = 3, levels = [.. Enumerable.Range(1, 3).Select(static level => new GameLevelConfiguration { level = level, deltaXP = 100 })] };
        Backend.Player.corePlayerData.SetUserProgress(new UserProgress { userExperienceLevel = level, userExperience = experience });
        // Levels, progress and mode are all in place before time moves on, since the meter is
        // compared with these values four seconds later.
        AbstractGameController.currentGameMode = AbstractGameController.GameMode.EventMode;
        Host.Advance(4);
        var meter = MeterOf("Experience");
        Assert.Equal((gain, goal, praise), (meter.Value.TrimStart('+'), meter.Goal, meter.Praise));
    }

    /// <summary>
    /// Twenty points of experience give two chips and a hundred give ten. Too few for a chip show
    /// as a share instead: 4 is told as 80%. With nothing earned, or with ten chips, no next chip
    /// is named.
    /// </summary>
    [Theory]
    [InlineData(0, "–", "")]
    [InlineData(4, "80%", "next chip")]
    [InlineData(20, "+2", "next chip")]
    [InlineData(100, "+10", "")]
    public void A_round_tells_its_chips_or_how_near_the_first_one_was(int experience, string chips, string goal)
    {
        Open<GameOverController>("Game over, no words", 0.1f);
        // The screen has been open for just 0.1 seconds, so the meter still picks up the words and
        // experience set here.
        GameResultData.Instance!.numberOfRightWords = 1;
        GameResultData.Instance.AddXP(experience);
        Host.Advance(4);
        var meter = MeterOf("Chips");
        Assert.Equal((chips, goal), (meter.Value + meter.Unit, meter.Goal));
    }

    /// <summary>
    /// The length is kept between 0 and 1: 1.4 is cut to a full bar, and NaN, as a division of zero
    /// by zero gives it, becomes an empty one.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.1f, 0.1f)]
    [InlineData(1.4f, 1)]
    [InlineData(float.NaN, 0)]
    public void Bars_are_as_long_as_the_result_is_good(float result, float shown)
    {
        var meter = new Meter();
        var bar = meter.Object.Add(new GameOverStatController { levelUpBadge = "" });
        _layer.With(meter);
        // The result is split at the space into value and unit, while the goal is shown as it is.
        bar.AnimateBar(result, "12 cm", "20 cm");
        Host.Advance(1.5f);

        Assert.Equal(shown, meter.Fill);
        Assert.Equal(("12", "cm", "20 cm"), (meter.Value, meter.Unit, meter.Goal));
    }

    [Fact]
    public void The_board_follows_the_list_from_its_first_word_to_its_last()
    {
        var table = Open<StatsTableViewController>("Summary, all words", 1);
        var words = GameResultData.Instance!.listAllMoves;
        Assert.Equal(words[0].Sequence, table.boardMiniController.Picture.Path);

        var shown = new HashSet<string>();
        var end = words.Count * StatsScrollViewCell.Height;
        // Steps of a quarter of a cell are small enough that no word is jumped over. The position
        // is capped where the list's end meets the bottom of the box, and even there the board
        // must have reached the last word.
        for (var top = 0f; top < end; top += StatsScrollViewCell.Height / 4)
        {
            table.tableView.Scroll.Content!.Box.Anchored = new Vector2(0, MathF.Min(top, end - table.Box.Height));
            Host.Frame();
            // Joined to text, paths are compared by content, so the set counts the different words
            // that the board has shown.
            shown.Add(string.Join(' ', table.boardMiniController.Picture.Path));
        }
        Assert.Equal(words.Count, shown.Count);

        Host.Click(table.tableView.VisibleCell(words.Count - 3)!);
        Assert.Equal(words[^3].Sequence, table.boardMiniController.Picture.Path);
    }

    [Fact]
    public void Each_word_of_a_game_is_listed_once_with_both_players_best_first()
    {
        var table = Open<StatsTableViewController>("Summary", 1);
        var words = table.allFoundMoves.ConvertAll(move => move.Word);

        // Distinct keeps the order, so the two sequences are equal only if no word occurs twice.
        Assert.Equal(words.Distinct(), words);
        Assert.Equal(table.myMoves.Concat(table.opponentMoves).Select(move => move.Word).Distinct().Order(), words.Order());
        Assert.Equal(table.allFoundMoves.Max(move => move.TotalScore), table.allFoundMoves[0].TotalScore);
        // The sample needs a word that both players found. Without one, the check for duplicates
        // would prove nothing.
        Assert.NotEmpty(table.myMoves.IntersectBy(table.opponentMoves.Select(move => move.Word), move => move.Word));
    }

    private T Open<T>(string screen, float seconds) where T : Component
    {
        _layer.With(SampleScreens.All[screen]());
        Host.Advance(seconds);
        return Find<T>();
    }

    private T Find<T>() where T : class => Host.Scenes.Find<T>()!;

    /// <summary>
    /// Single also fails if two meters have the same label, so a test can't read the wrong one.
    /// </summary>
    private Meter MeterOf(string label) => Host.Scenes.FindAll<Meter>().Single(meter => meter.Label == label);
}
