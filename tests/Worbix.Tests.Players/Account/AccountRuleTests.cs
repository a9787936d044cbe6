/*
 * Checks account rules by calling their methods directly and comparing what they return or store:
 * display names, guest passwords, the step from an old level to the new ladder, and the two widget
 * slots. The widget tests all work on the same stored pair of slots, which they change through
 * toggles, purchases or the inventory and read back through FilePersistantManager. They compare
 * the pair as a tuple, so it matters which slot a widget lands in.
 */
using Worbix.Account;

namespace Worbix.Tests.Account;

public sealed class AccountRuleTests : GameTest
{
    /// <summary>
    /// The name ends at the first space that follows a letter. A leading space therefore doesn't
    /// yield an empty name, but leaves " Bo Ek" whole, and an empty name gets a fixed substitute.
    /// </summary>
    [Theory]
    [InlineData("Anna Berg", "Anna")]
    [InlineData("Bo", "Bo")]
    [InlineData(" Bo Ek", " Bo Ek")]
    [InlineData("", "WorbixMaster")]
    public void Players_from_a_social_network_go_by_their_first_name(string name, string expected) =>
        Assert.Equal(expected, FacebookLogin.NameFrom(name));

    [Fact]
    public void A_guests_password_is_made_of_digits_and_letters_of_both_cases()
    {
        // Joining 200 passwords makes it very unlikely that digits or one letter case are missing
        // by chance, which could easily happen in a single password of six characters.
        var passwords = string.Concat(Enumerable.Range(0, 200).Select(_ => LoginViewController.RandomString(6)));

        Assert.Equal(1200, passwords.Length);
        Assert.True(passwords.All(char.IsAsciiLetterOrDigit));
        Assert.True(passwords.Any(char.IsAsciiDigit) && passwords.Any(char.IsAsciiLetterLower) && passwords.Any(char.IsAsciiLetterUpper));
    }

    /// <summary>
    /// At level 1, 50 of 100 points are half the way, so half of the band from 1000 to 1010 gives
    /// 1005. Level 2 starts at a total of 100. Totals of 90 and 900 lie outside it and are held at
    /// the ends of the band. Halves go to the even neighbour, hence 1002 and 1004. Level 4 is
    /// beyond the three old levels, and its total comes back unchanged.
    /// </summary>
    [Theory]
    [InlineData(1, 50, 1005)]
    [InlineData(3, 250, 1000)]
    [InlineData(2, 100, 1000)]
    [InlineData(2, 125, 1002)] // 1002.5
    [InlineData(2, 135, 1004)] // 1003.5
    [InlineData(2, 90, 1000)]
    [InlineData(2, 900, 1010)]
    [InlineData(4, 900, 900)]
    public void An_old_level_is_as_far_along_on_the_new_ladder(int level, int total, int expected)
    {
        // The last level has no experience to gain, so there is no share to compute, and the
        // target is the start of the band.
        LevelConfiguration[] old = [new() { m_DeltaExperience = 100 }, new() { m_DeltaExperience = 100 }, new()];
        var band = new GameLevelConfiguration { minimumExperience = 1000, maximumExperience = 1010 };

        Assert.Equal(expected, LevelExperienceAdjuster.GetTarget(old, level, total, band));
    }

    [Fact]
    public void A_third_widget_takes_the_place_of_the_second_and_an_end_empties_every_place()
    {
        LocalizationManager.Init();
        Toggle(GameFeature.WidgetWordCount, true);
        Toggle(GameFeature.WidgetSpeedometer1, true);
        Toggle(GameFeature.WidgetGhostScore, true);
        Assert.Equal(("WidgetWordCount", "WidgetGhostScore"), (FilePersistantManager.GetWidgetSlot1(), FilePersistantManager.GetWidgetSlot2()));

        // This puts the same widget into both slots, so switching it off has to clear both and not
        // just the first match.
        FilePersistantManager.SetWidgetSlot1("WidgetGhostScore");
        Toggle(GameFeature.WidgetGhostScore, false);
        Assert.Equal(("", ""), (FilePersistantManager.GetWidgetSlot1(), FilePersistantManager.GetWidgetSlot2()));
    }

    [Fact]
    public void A_widget_that_was_just_bought_is_on()
    {
        // The ghost score takes slot 1, the avatars are no widget and change nothing, the word
        // count takes slot 2 and the speedometer replaces it. The second ghost score is already on
        // and must not move into slot 2.
        Array.ForEach(["WidgetGhostScore", "MoreAvatars", "WidgetWordCount", "WidgetSpeedometer1", "WidgetGhostScore"], SettingsWidgetsController.SwitchOnBought);
        Assert.Equal(("WidgetGhostScore", "WidgetSpeedometer1"), (FilePersistantManager.GetWidgetSlot1(), FilePersistantManager.GetWidgetSlot2()));
    }

    [Fact]
    public void Bought_widgets_are_on_where_the_player_comes_for_the_first_time_and_stay_off_once_switched_off()
    {
        LocalizationManager.Init();
        Backend.Player.InventoryData.Set([new Item { name = "WidgetGhostScore", count = 1 }, new Item { name = "AvatarPrize33", count = 1 }]);
        SettingsWidgetsController.SwitchOnOwned();
        Assert.Equal(("WidgetGhostScore", ""), (FilePersistantManager.GetWidgetSlot1(), FilePersistantManager.GetWidgetSlot2()));

        // The player has bought a second widget on another machine.
        Backend.Player.InventoryData.Set([new Item { name = "WidgetGhostScore", count = 1 }, new Item { name = "WidgetWordCount", count = 1 }]);
        SettingsWidgetsController.SwitchOnOwned();
        Assert.Equal(("WidgetGhostScore", "WidgetWordCount"), (FilePersistantManager.GetWidgetSlot1(), FilePersistantManager.GetWidgetSlot2()));

        // The ghost score is still in the inventory here. The next call must tell a widget that
        // was switched off from one it has not seen yet.
        Toggle(GameFeature.WidgetGhostScore, false);
        SettingsWidgetsController.SwitchOnOwned();
        Assert.Equal(("", "WidgetWordCount"), (FilePersistantManager.GetWidgetSlot1(), FilePersistantManager.GetWidgetSlot2()));
    }

    private static void Toggle(GameFeature widget, bool isOn) => new WidgetToggle(widget).ToggleChanged(isOn);
}
