/*
 * Tests the notifications that the game schedules on the device: moving them out of the night,
 * allowing one per key, finding the one that opened the game, and scheduling reminders when the
 * player leaves. Outside.Notifications holds what the platform was asked to show, and the tests
 * read its list. The game's data goes to a temporary folder, because scheduled notifications are
 * also kept in a file that a restarted game reads.
 */
using Worbix.Client.Notifications;
using Worbix.Events;
using Worbix.Scenes;

namespace Worbix.Tests.Client;

public sealed class NotificationTests : GameTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public NotificationTests() => App.DataPath = _folder;

    public override void Dispose()
    {
        // The game ends first, while the folder it uses still exists.
        base.Dispose();
        App.DataPath = "";
        Directory.Delete(_folder, recursive: true);
    }

    [Theory]
    [InlineData("05 22:59", "05 22:59")]
    [InlineData("05 23:00", "06 07:00")]
    [InlineData("05 23:30", "06 07:00")]
    [InlineData("05 00:00", "05 07:00")]
    [InlineData("05 07:00", "05 07:00")]
    [InlineData("05 07:01", "05 07:01")]
    public void The_night_is_quiet(string wanted, string moved)
    {
        // Quiet hours include their start but not their end: 22:59 stays and 23:00 moves to 07:00.
        // Before midnight that is the next day, after midnight the same day.
        var moment = LocalNotificationWrapper.AfterQuietHours(DateTime.Parse($"2030-03-{wanted}"), TimeSpan.FromHours(23), TimeSpan.FromHours(7));
        Assert.Equal(DateTime.Parse($"2030-03-{moved}"), moment);
    }

    [Fact]
    public void A_taken_key_sends_nothing()
    {
        var platform = Outside.Notifications;
        // Nothing can be scheduled before Init, so the key is still free afterwards.
        Assert.Null(LocalNotificationsApi.ScheduleNotification("key", "early", "", 60, 0));

        LocalNotificationsApi.Init("", "");
        Assert.NotNull(LocalNotificationsApi.ScheduleNotification("key", "first", "", 60, 0));
        // The second call returns null and leaves the first notification as it was, instead of
        // replacing it.
        Assert.Null(LocalNotificationsApi.ScheduleNotification("key", "second", "", 60, 0));

        Assert.Equal("first", Assert.Single(platform.Scheduled).Title);
        LocalNotificationsApi.CancelLocalNotification("key");
        Assert.Empty(platform.Scheduled);
    }

    [Fact]
    public void The_notification_that_opened_the_game_is_found_after_a_restart()
    {
        LocalNotificationsApi.Init("", "");
        LocalNotificationsApi.ScheduleNotification("later", "Later", "", 3600, 0);
        LocalNotificationsApi.ScheduleNotification("now", "Come \"back\"", "ø\n", 3600, 3);
        LocalNotificationsApi.OnFocusChanged(false);

        // Changes the stored notifications: they were due long ago, and the last record is incomplete. Then the program starts again.
        var file = Assert.Single(Directory.GetFiles(_folder, "*.dat"));
        File.WriteAllText(file, File.ReadAllText(file).Replace($"\"FireTime\":\"{WallClock.Now:yyyy}", "\"FireTime\":\"1999") + "\n<-|-|-|->\n{\"Key\":\"cut");
        Host.Dispose();
        using var restarted = new HeadlessHost();
        // The folder and the platform must be in place before InitService, which takes up the
        // stored notifications.
        App.DataPath = _folder;
        Outside.Notifications = new OpenedBySecond();
        _ = new LocalNotificationsApi().InitService();

        var opened = LocalNotificationsApi.GetLastRespondedNotification();
        // Quotation marks, a letter outside ASCII and a line break must survive the file, and the
        // incomplete record at its end must not spoil the ones before it.
        Assert.Equal(("now", "Come \"back\"", "ø\n", 3), (opened?.Key, opened?.Title, opened?.Body, opened?.Badge));
    }

    [Fact]
    public void Leaving_schedules_the_reminders_and_returning_takes_them_back()
    {
        Host.Scenes.Active.Add(new CampaignManager()).Campaigns.Add(new CampaignData
        {
            Notifications = [new CampaignNotification { FireDate = "2090-06-01 12:30", TitleTag = "Campaign", BodyTag = "starts" }],
        });
        Host.Scenes.Active.Add(new LocalNotifications());
        // The same settings arrive twice, and still each reminder may be scheduled just once.
        for (var answer = 0; answer < 2; answer++)
        {
            Backend.Settings.Receive(new RemoteSettings
            {
                notifications = [new RemoteSettings.Notification { time = 1440 }],
                properties =
                [
                    new SettingProperty
                    {
                        key = "LocalNotifications",
                        value = """{ "notifications": [{ "type": "DAILY_REMINDER_END", "time": 5 }, { "type": "Other", "time": 600 }] }""",
                    },
                ],
            });
        }
        Host.Frame();
        var platform = Outside.Notifications;
        Assert.Empty(platform.Scheduled);

        Host.SetFocus(false);
        // The reminder of type DAILY_REMINDER_END is not among them. The last text belongs to the
        // notification from the settings' own list, which names no type.
        Assert.Equal(["starts", "Other", "LOCAL_NOTIFICATION_TEXT_TYPE_COMEBACK"], platform.Scheduled.Select(notification => notification.Text));
        // The time counts minutes from midnight: 600 / 60 = 10, so the reminder is due at 10:00
        // tomorrow.
        Assert.Equal(WallClock.Today.AddDays(1).AddHours(10), platform.Scheduled.ElementAt(1).FireTime, TimeSpan.FromSeconds(2));

        Host.SetFocus(true);
        Assert.Empty(platform.Scheduled);
    }

    private sealed class OpenedBySecond : PlatformNotifications
    {
        /// <summary>
        /// The platform reports the number of the notification that the player tapped. Here 2 leads
        /// to "now", the second one scheduled.
        /// </summary>
        public override int? OpenedBy => 2;
    }
}
