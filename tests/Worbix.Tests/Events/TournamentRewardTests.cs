/*
 * Opens the reward screen with a made-up reward, presses on through its pages and compares their
 * texts in order. Afterwards it checks that a badge has reached the inventory exactly once,
 * although no page in the expected texts names it.
 */
using Worbix.Events;
using Worbix.Gallery;

namespace Worbix.Tests.Events;

public sealed class TournamentRewardTests : GameTest
{
    /// <summary>
    /// Places count from zero, so 1 is "2nd". Place 5 is told neither its place nor a new division,
    /// division 105 has none above it, and without any reward no page appears.
    /// </summary>
    [Theory]
    [InlineData(102, 1, "8 1", "You came 2nd, You move up to the Expert division, You've earned 8, You've earned 1")]
    [InlineData(102, 5, "8 1", "You've earned 8, You've earned 1")]
    [InlineData(105, 0, "8 1", "You came 1st, You've earned 8, You've earned 1")]
    [InlineData(102, 5, "8", "You've earned 8")]
    [InlineData(102, 5, "1", "You've earned 1")]
    [InlineData(102, 5, "", "")]
    public void Each_part_of_the_reward_is_shown_once(int division, int place, string currencies, string expected)
    {
        Open(SampleScreens.All["Tournament, divisions"]());
        Host.Advance(1.5f);
        var screen = Locator.Get<TournamentRewardControllerV2>();
        var navigation = Locator.Get<ViewNavigationManager>();
        screen.Initialize(new TournamentRewardData(
            new TournamentReward
            {
                productRewards = place < 3 ? [new ProductReward { productName = "TournamentBadgeGoldExpert", amount = 1 }] : null,
                currencyRewards = [.. currencies.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static id => new CurrencyReward { currency = int.Parse(id), amount = 40 })],
            },
            division, place));
        screen.Open();

        var shown = new List<string>();
        // Advances a second before each look, so that the page has changed. The loop ends when the
        // screen gives way to another view.
        for (Host.Advance(1); navigation.CurrentView == screen.Get<RectViewController>(); Host.Advance(1))
        {
            // Leaves just the currency's number: "You've earned <sprite=8> 40" becomes "You've
            // earned 8".
            shown.Add(screen.Object.GetAllInChildren<RichLabel>().First().Text.Replace("<sprite=", "").Replace("> 40", ""));
            screen.Continue();
        }
        Assert.Equal(expected, string.Join(", ", shown));
        Assert.Equal(place < 3 ? 1 : 0, WxCoreUserWrapper.Default.GetInventory().Count(static item => item.Name == "TournamentBadgeGoldExpert"));
    }
}
