/*
 * Checks the figures worked out at the end of a round: chips, the way to the next chip, accuracy
 * and the best word. Each test fills GameResultData.Instance by hand instead of playing. That
 * object is shared, so the expected numbers hold only if it is empty when a test starts.
 */
using Worbix.Round;
using Worbix.Words;

namespace Worbix.Tests.Round;

public sealed class RoundResultTests : GameTest
{
    /// <summary>
    /// A multiplier is read through quotes and spaces. Text that is no number counts as 1, whereas
    /// 0 is valid and takes the chips away.
    /// </summary>
    [Theory]
    [InlineData(10, 0, 50, null, 5)]
    [InlineData(10, 0, 200, null, 10)]
    [InlineData(10, 0, 200, "1.5", 15)]
    [InlineData(10, 0, 200, "\" 1.5 \"", 15)]
    [InlineData(10, 0, 200, "\"many\"", 10)]
    [InlineData(10, 0, 200, "0", 0)]
    [InlineData(3, 1, 10, null, 1)]
    [InlineData(0, 0, 50, null, 0)]
    public void Chips_follow_experience_and_accuracy(int right, int wrong, int xp, string? multiplier, int expected)
    {
        if (multiplier is not null)
        {
            var answer = new RemoteSettings { properties = [new SettingProperty { key = "RoundChipMultiplier", value = multiplier }] };
            Backend.Settings.Receive(answer);
        }
        var result = GameResultData.Instance!;
        (result.numberOfRightWords, result.numberOfWrongWords) = (right, wrong);
        result.AddXP(xp);
        Assert.Equal(expected, result.GetChipsGained());

        // The chips must stay as first worked out, however bad the accuracy becomes later.
        result.numberOfWrongWords += 100;
        Assert.Equal(expected, result.GetChipsGained());
    }

    [Theory]
    [InlineData(2, 0.4f)]
    [InlineData(4, 0.8f)]
    [InlineData(8, null)]
    public void A_round_without_a_chip_shows_how_near_it_was_and_the_best_round_promises_no_more(int xp, float? way)
    {
        Backend.Settings.Receive(new RemoteSettings { properties = [new SettingProperty { key = "RoundChipMultiplier", value = "0.1" }] });
        var result = GameResultData.Instance!;
        result.numberOfRightWords = 1;
        // At a multiplier of 0.1, 20 XP are worth 0.2 chips, and the expected 0.4 is that amount
        // measured against half a chip. 80 XP give 0.8, which is past the half, so no way is left
        // to show.
        result.AddXP(10 * xp);
        Assert.Equal(way, result.GetWayToNextChip());
    }

    /// <summary>
    /// Halves go to the even neighbour: 1 of 8 is 12.5 and gives 12, 3 of 8 is 37.5 and gives 38.
    /// </summary>
    [Theory]
    [InlineData(1, 7, 12)]
    [InlineData(3, 5, 38)]
    [InlineData(0, 5, 0)]
    public void Accuracy_is_a_whole_number_of_per_cent(int right, int wrong, float expected)
    {
        var result = GameResultData.Instance!;
        (result.numberOfRightWords, result.numberOfWrongWords) = (right, wrong);
        Assert.Equal(expected, result.GetAccuracy());
    }

    [Fact]
    public void A_new_round_leaves_the_words_that_were_handed_on()
    {
        var result = GameResultData.Instance!;
        result.AddMove(new GameRoundMove { Word = "INK", TotalScore = 3 });
        result.AddMove(new GameRoundMove { Word = "KIN", TotalScore = 3 });
        // Both words score 3, and the earlier one wins the tie.
        Assert.Equal("INK", result.GetMoveWithMostPoints()!.Word);

        var handedOn = result.listMoves;
        // The reset has to put a new list in place; emptying the old one would take the words from
        // whoever holds it.
        result.ResetGameResultData();
        Assert.Equal((2, 0, null), (handedOn.Count, result.listMoves.Count, result.GetMoveWithMostPoints()));
    }
}
