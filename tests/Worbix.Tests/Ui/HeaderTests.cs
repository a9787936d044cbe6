/*
 * Tests the header of the sample game: the counters of coins and chips, and the bar that shows the
 * player's level. Learn stores a configuration and the player's progress in the shared Backend and
 * announces the change. The tests then let time pass, because the header moves towards new values
 * instead of jumping to them.
 */
using Worbix.Scenes;

namespace Worbix.Tests.Ui;

public sealed class HeaderTests : SampleGameTest
{
    [Theory]
    [InlineData(100, 160)]
    [InlineData(160, 0)]
    [InlineData(3, 123_456_789)]
    public void A_counter_ends_on_the_exact_amount(long before, long after)
    {
        var wallet = Backend.Commerce.GetPersistedWalletData(SkylanceConfig.CurrencyId.Coin)!;
        Learn(experience: 0, level: 1);
        wallet.SetAmount(before);
        // The counter must have come to rest on the first amount, or the next change would start
        // from somewhere else.
        Host.Advance(1);
        wallet.SetAmount(after);
        Host.Advance(0.1f);
        var counter = Header.GetInChildren<CoinCounter>()!.GetInChildren<Counter>()!;
        // Shortly after the change the amount lies strictly between both ends, for 100 and 160
        // between 101 and 159. Min and Max make this work for falling amounts too.
        Assert.InRange(counter.Amount, Math.Min(before, after) + 1, Math.Max(before, after) - 1);

        Host.Advance(1);
        Assert.Equal(after, counter.Amount);
    }

    [Fact]
    public void A_counter_opens_its_popup_once_the_settings_have_described_it()
    {
        Learn(experience: 0, level: 1);
        Host.Advance(0.1f);
        var counter = Header.GetInChildren<ChipCounter>()!;
        Host.Click(counter);
        // Without its settings the counter has nothing to open, and the click must pass without a
        // popup.
        Assert.False(Popups.IsShowingPopup());

        Backend.Settings.Receive(new RemoteSettings
        {
            properties = [new SettingProperty { key = "ChipsPopupStoreSetting", value = """{"TitleTag": "CHIPS"}""" }],
        });
        Host.Advance(0.5f);
        Host.Click(counter);
        Assert.True(Popups.IsShowingPopup());
    }

    /// <summary>Level 1 needs 100 points, level 2 needs 200, and level 3, the last level, needs 300.</summary>
    [Theory]
    [InlineData(50, 1, 0, 1, 0.5f)]
    [InlineData(50, 1, 100, 2, 0.25f)] // Reaches the next level.
    [InlineData(50, 1, 251, 3, 0)] // Two levels at once.
    [InlineData(250, 2, 30, 2, 0.9f)]
    [InlineData(250, 2, 51, 3, 0)] // The end of the last level.
    [InlineData(301, 2, 0, 2, 1)]
    [InlineData(301, 3, 0, 3, 1)]
    public void The_level_bar_follows_the_experience(int experience, int level, int gain, int shownLevel, float progress)
    {
        // Experience counts from the very beginning, so level 2 runs from 100 to 300. With 50 +
        // 100 points the bar stands at (150 - 100) / 200 = 0.25, with 250 + 30 at 0.9. A gain that
        // crosses 300 shows level 3 with an empty bar. Without a gain the stored level stays, and
        // 301 points fill its bar.
        Learn(experience, level);
        Host.Advance(0.5f);
        var bar = Header.GetInChildren<LevelProgressBar>()!;
        bar.UpdateProgressBar(gain);
        Host.Advance(0.5f);

        Assert.Equal((shownLevel, progress), (bar.Level, bar.Progress));
    }

    [Fact]
    public void Impossible_levels_do_not_stop_the_game()
    {
        // The highest level is the largest int, but only one level is described, and that with
        // negative points. The header must get through the frame and stay at level 1.
        Learn(experience: 0, level: 1, """{"maxLevel": 2147483647, "levels": [{"level": 1, "deltaXP": -10}]}""");
        Host.Frame();

        Assert.Equal(1, Header.GetInChildren<LevelProgressBar>()!.Level);
    }

    /// <summary>
    /// The configuration and the progress are set before the update is announced, so that listeners
    /// find both new. A test that needs other levels passes its own JSON.
    /// </summary>
    private static void Learn(
        int experience,
        int level,
        string levels = """{"maxLevel": 3, "levels": [{"level": 1, "deltaXP": 100}, {"level": 2, "deltaXP": 200}, {"level": 3, "deltaXP": 300}]}""")
    {
        Backend.Features.GameConfiguration = Json.Read<GameConfiguration>(levels);
        Backend.Player.corePlayerData.SetUserProgress(new UserProgress { userExperience = experience, userExperienceLevel = level });
        Backend.Player.OnUpdateUserProgress();
    }
}
