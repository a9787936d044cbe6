/*
 * Checks which popup opens when the game starts and when the popups for a rating and for the games
 * page are due. The conditions come from remote settings, which Receive feeds in, and from saved
 * preferences, which each test fills before it asks IsAvailable. The container takes the popups in
 * order and displays the first one that is available.
 */
using System.Globalization;
using Worbix.Account;
using Worbix.Gallery;

namespace Worbix.Tests.Account;

public sealed class StartUpPopUpTests : GameTest
{
    public StartUpPopUpTests() => OfflineServices.Start();

    [Theory]
    [InlineData(true, true, "first")]
    [InlineData(false, true, "second")]
    [InlineData(false, false, "")]
    public void One_popup_at_most_opens_at_the_start(bool first, bool second, string shown)
    {
        var displayed = new List<string>();
        new ScriptablePopUpContainer(new PopUp(first, () => displayed.Add("first")), new PopUp(second, () => displayed.Add("second"))).DisplayCurrent();
        Assert.Equal(shown, string.Join(' ', displayed));
    }

    /// <param name="daysAgo">Days since the player was asked for a rating in an earlier version. Null if they have never been asked.</param>
    [Theory]
    [InlineData("True", null, true, 2, true)]
    [InlineData("true", null, true, 1, false)]
    [InlineData("true", null, false, 4, false)]
    [InlineData("true", 10, false, 5, true)]
    [InlineData("true", 9, false, 5, false)]
    [InlineData("yes", null, true, 9, false)]
    public void A_rating_is_asked_for_once_a_version_after_some_rounds(string isEnabled, int? daysAgo, bool isNew, int rounds, bool isDue)
    {
        AppStoreLinks.AndroidFreeUrl = "https://example.com/";
        // New players are due after 2 rounds. Returning ones need 5 rounds and 10 days since the
        // last question, so 9 days are too few. "True" and "true" both switch the popup on, "yes"
        // doesn't.
        Receive(
            ("unityRateUsPopupEnabled", isEnabled), ("unityRateUsPopupDayInterval", "10"),
            ("unityRateUsPopupNewUserRoundInterval", "2"), ("unityRateUsPopupReturningUserRoundInterval", "5"));
        if (daysAgo is { } days)
        {
            Preferences.SetText("lastTimeRatedApp", WallClock.Today.AddDays(-days).Ticks.ToString(CultureInfo.InvariantCulture));
        }
        // A player counts as new if they registered with the running version.
        Preferences.SetText("unityRegistrationVersion", isNew ? App.Version : "0.1");
        Preferences.SetInt("userRoundsForThisVersion:" + App.Version, rounds);

        Assert.Equal(isDue, new RateUsPopUp().IsAvailable());
        // The first call has used up the occasion. The second object is a new one, so this is
        // remembered outside the popup.
        Assert.False(new RateUsPopUp().IsAvailable());
    }

    [Theory]
    [InlineData(null, 5, true)]
    [InlineData(null, 4, false)]
    [InlineData(71, 5, false)]
    [InlineData(73, 5, true)]
    public void The_games_page_is_shown_every_few_days(int? hoursAgo, int level, bool isAvailable)
    {
        Receive(("SocialMediaFollowUs", """{"URL":"https://example.com/","LocalKey":"followed","RequiredLevel":5,"ShowEveryNumberOfDays":3,"IsActive":true}"""));
        CoreSessionPlayerPersistedData.Instance.SetUserLevel(level);
        if (hoursAgo is { } hours)
        {
            // Three days are 72 hours, so 71 hours are too few and 73 are enough. Without a saved
            // time, only the level decides, and level 5 itself is sufficient.
            Preferences.SetText("followed", WallClock.UtcNow.AddHours(-hours).ToBinary().ToString(CultureInfo.InvariantCulture));
        }
        Assert.Equal(isAvailable, new FollowUsPopUp().IsAvailable());
    }

    [Fact]
    public void A_setting_that_cant_be_read_keeps_back_no_other_popup()
    {
        // A lone brace is no valid JSON. The popup must count as not available instead of
        // throwing, or the next one in line would never be asked.
        Receive(("SocialMediaFollowUs", "{"));
        var isAsked = false;
        new ScriptablePopUpContainer(new FollowUsPopUp(), new PopUp(true, () => isAsked = true)).DisplayCurrent();
        Assert.True(isAsked);
    }

    private static void Receive(params (string Key, string Value)[] settings) => Backend.Settings.Receive(new RemoteSettings
    {
        properties = [.. settings.Select(static setting => new SettingProperty { key = setting.Key, value = setting.Value })],
    });

    private sealed class PopUp(bool isAvailable, Action display) : IPopUp
    {
        public bool IsAvailable() => isAvailable;

        public void Display() => display();
    }
}
