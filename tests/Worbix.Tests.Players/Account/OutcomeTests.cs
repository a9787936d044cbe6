/*
 * Checks that the slider cell leaves out outcomes with a count of zero, so that 3, 0 and 1 show as
 * "3 1", but shows all three zeros when no game is over.
 */
using Worbix.Account;

namespace Worbix.Tests.Account;

public sealed class OutcomeTests : GameTest
{
    [Theory]
    [InlineData(3, 0, 1, "3 1")]
    [InlineData(0, 0, 0, "0 0 0")]
    public void What_never_happened_is_left_out_unless_no_game_is_over(int won, int lost, int drawn, string shown)
    {
        var cell = new GameStatsSliderCell();
        Open(cell);
        cell.SetSlider(won, lost, drawn);
        // Labels that aren't whole numbers, such as captions, are skipped.
        Assert.Equal(shown, string.Join(' ', cell.Object.GetAllInChildren<PlainLabel>().Select(label => label.Text).Where(text => int.TryParse(text, out _))));
    }
}
