/*
 * Checks what the level-up screen shows, how fast it can be clicked through, and how it fits in
 * with rounds and restored levels. The tests start from the profile screen and open the level-up
 * view through its controller, directly or by a request that may have to wait. The last test goes
 * through customer support instead, where a level is offered as a question.
 */
using System.Numerics;
using Worbix.Account;
using Worbix.Gallery;
using Worbix.Round;

namespace Worbix.Tests.Account;

public sealed class LevelUpTests : GameTest
{
    public LevelUpTests()
    {
        Open(SampleScreens.All["Profile"]());
        Host.Advance(1);
    }

    [Theory]
    [InlineData(0, 0, "")]
    [InlineData(1, 1, "Events +1")]
    [InlineData(2, 2, "Events Events +1")]
    [InlineData(4, 1, "Events Events Events")]
    public void Three_cards_show_what_a_level_brings_features_first(int features, int rewards, string cards)
    {
        var level = Backend.Features.GetLevelConfiguration(7);
        level.features = [.. Enumerable.Range(0, features).Select(_ => new GameFeatureDefinition { name = nameof(GameFeature.Tournaments) })];
        // The amounts count up from 1, so "+1" in the expected text means the first reward.
        level.rewards = [.. Enumerable.Range(1, rewards).Select(amount => new GameRewardDefinition { price = new CommercePrice { currency = 1, amount = amount } })];

        Locator.Get<LevelUpController>().ForceOpen(7);
        Host.Advance(2);

        // Features take the three places first and rewards fill what is left. With 2 features and
        // 2 rewards the second reward is dropped; with 4 features the fourth one and the reward
        // are.
        Assert.Equal(cards, string.Join(' ', Host.Scenes.FindAll<LevelUpFeatureCardController>().Select(card => card.GetInChildren<PlainLabel>()!.Text)));
    }

    [Fact]
    public void Players_who_press_every_half_second_see_all_that_a_level_brings()
    {
        Backend.Features.GetLevelConfiguration(7).features =
            [.. Enumerable.Range(0, 3).Select(static _ => new GameFeatureDefinition { name = nameof(GameFeature.StatsPack1) })];
        Locator.Get<LevelUpController>().ForceOpen(7);
        Host.Advance(0.5f);
        var button = Host.Scenes.Find<LevelUpController>()!.GetInChildren<Button>()!;
        var seen = 0;
        for (var presses = 0; presses < 6 && IsOn<LevelUpController>(); presses++)
        {
            // Counted before each press, so that the last value tells how many cards had reached
            // full size when the view closed. Cards that are still growing don't count.
            seen = Host.Scenes.FindAll<LevelUpFeatureCardController>().Count(static card => card.Box.Scale == Vector2.One);
            PressBlindly(button);
            Host.Advance(0.5f);
        }
        // The view must have closed within six presses, but not before all three cards were at
        // full size.
        Assert.Equal((false, 3), (IsOn<LevelUpController>(), seen));
    }

    /// <summary>The server's answer with the new level may arrive during the next round.</summary>
    [Fact]
    public void A_new_level_that_comes_late_covers_no_running_round_and_leads_to_no_rounds_words()
    {
        var navigation = Host.Scenes.Find<ViewNavigationManager>()!;
        Locator.Get<GameController>().OpenView(
            new Wire.Games.Game { rounds = [new Wire.Games.GameRound()] }, AbstractGameController.GameMode.PracticeMode);
        Host.Advance(1);
        // This request comes while the round is running, so it must be kept until the player
        // leaves the game.
        Locator.Get<LevelUpController>().OpenLevelUpView(LevelUpController.LevelUpMode.Normal);
        Host.Advance(2);
        Assert.NotNull(Host.Scenes.Find<GameController>());

        navigation.GoOn(navigation.PopToRoot);
        Arrive<LevelUpController>();
        Press("Continue");
        // Continue has to lead to the root view, not to a view that belongs to the finished round.
        Assert.Equal(navigation.rootViewController, navigation.CurrentView);
    }

    [Fact]
    public void A_restored_level_waits_until_the_player_takes_it()
    {
        var support = Host.Scenes.Find<CustomerSupportManager>()!;
        support.CheckForActions();
        Assert.False(support.HasPendingActions);
        // The amount in this wallet is the level on offer: 20 here, while the player stands at 12.
        Backend.Commerce.GetPersistedWalletData(CurrencyId.CustomCurrency1)!.SetAmount(20);
        support.CheckForActions();

        Answer("Later");
        Assert.True(support.HasPendingActions);
        Assert.Equal(12, WxCoreUserWrapper.Default.GetLevel());
        Answer("Take it");
        Assert.False(support.HasPendingActions);
        Assert.Equal(20, WxCoreUserWrapper.Default.GetLevel());

        void Answer(string button)
        {
            // Each visit to the home screen asks again as long as the action is pending, which is
            // why "Later" can be followed by "Take it".
            support.OnHomeScreenLoaded();
            Host.Advance(1);
            Press(button);
            Host.Advance(1);
        }
    }
}
