/*
 * Checks how received remote settings reach storage, the server clock and the active game
 * configuration. Most tests hand an answer to Backend.Settings.Receive and then look at what
 * depends on it. The clock test replaces WallClock.Source, so elapsed time can be set without
 * waiting. The last test feeds a tournament instead and compares two ways of telling its current
 * day.
 */
using Worbix.Events;
using Worbix.Gallery;

namespace Worbix.Tests.Client;

public sealed class SettingsTests : GameTest
{
    [Fact]
    public void What_an_answer_lacks_stays_as_it_was()
    {
        Backend.Settings.Receive(new RemoteSettings
        {
            properties = [new SettingProperty { key = "limit", value = "45" }],
            notifications = [new RemoteSettings.Notification { time = 60, type = "COMEBACK" }],
        });
        Backend.Settings.Receive(new RemoteSettings { timestamp = 5 });

        var stored = new RemoteSettingsPersistedData().Get()!;
        Assert.Equal([new NotificationData(60, "COMEBACK")], stored.Notifications);
        Assert.Equal((45, 5), (Backend.Settings.GetSetting<int>("limit"), stored.Timestamp));

        // After logout GetSetting throws for the key, whereas GetClientProperty answers with the
        // fallback passed to it, 30, and not with the 45 received above.
        Backend.Settings.OnLogout(clearPersistence: false);
        Assert.Throws<KeyNotFoundException>(() => Backend.Settings.GetSetting<int>("limit"));
        Assert.Equal(30, Backend.Settings.SettingsPersistedData.GetClientProperty("limit", 30));
    }

    [Fact]
    public void The_servers_clock_goes_on_between_its_answers_also_while_the_computer_sleeps()
    {
        var clock = new MovedClock();
        WallClock.Source = clock;
        // No answer has come yet, so the server time must fall back on the wall clock.
        Host.Advance(20);
        Assert.InRange(CommonHelper.GetCurrentServerTime(), WallClock.UtcNow.AddSeconds(-1), WallClock.UtcNow);

        Backend.Settings.Receive(new RemoteSettings { timestamp = 1_000_000 });
        // Only the wall clock moves here, not the host: 1,000,000 ms is 1,000 s, and 5 s more make
        // 1,005.
        clock.Ahead = TimeSpan.FromSeconds(5);

        Assert.Equal(1_005, (CommonHelper.GetCurrentServerTime() - DateTime.UnixEpoch).TotalSeconds, 0.1);
        Assert.Equal(2, Backend.Settings.HoursSinceLastUpdate(1_000_000 - 7_200_000));
    }

    /// <summary>
    /// The name may be plain or a quoted JSON string. An unreadable level, a null ladder or a
    /// missing one keeps maxLevel 1, but an unknown feature name doesn't spoil the rest.
    /// </summary>
    [Theory]
    [InlineData("ladder", """{"maxLevel":2,"levels":[{"level":1,"deltaXP":100},{"level":2,"deltaXP":150}]}""", 2)]
    [InlineData("\"ladder\"", """{"maxLevel":3}""", 3)]
    [InlineData("ladder", """{"maxLevel":3,"levels":[{"level":"first"}]}""", 1)]
    [InlineData("ladder", """{"maxLevel":3,"levels":[{"features":[{"name":"Nonsense"}]}]}""", 3)]
    [InlineData("ladder", "null", 1)]
    [InlineData("other", """{"maxLevel":3}""", 1)]
    public void Levels_that_cannot_be_read_leave_those_known(string name, string ladder, int expected)
    {
        OfflineServices.Start();
        Backend.Features.GameConfiguration = new GameConfiguration { maxLevel = 1 };
        Backend.Features.OnLogin(LoginResult.Tessary(1, ""));

        Backend.Settings.Receive(new RemoteSettings
        {
            properties = [new SettingProperty { key = "activeGameConfigurationName", value = name }, new SettingProperty { key = "ladder", value = ladder }],
        });

        Assert.Equal(expected, Backend.Features.GameConfiguration.maxLevel);
    }

    /// <summary>
    /// Half way through the fourth day counts as 4. A start two days ahead is held at 1, and one 20
    /// days back at 7.
    /// </summary>
    [Theory]
    [InlineData(3.5, 4)]
    [InlineData(-2, 1)]
    [InlineData(20, 7)]
    public void The_days_of_a_teams_league_and_of_a_tournament_go_from_one_to_seven(double daysAgo, int day)
    {
        OfflineServices.Start();
        var start = CommonHelper.ToUnixTime(WallClock.Now.AddDays(-daysAgo));
        Backend.Tournaments.Take(new Tournament { startDate = start, duration = (long)TimeSpan.FromDays(7).TotalMilliseconds });
        Assert.Equal((day, day), (CommonHelper.GetCurrentDay(start), WeekSlider.Today));
    }
}
