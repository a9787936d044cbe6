/*
 * Checks how campaigns taken from remote settings are filtered, dated, merged with kept progress
 * and updated. Most tests pass JSON through Receive, which delivers it to the backend stamped with
 * Now, so the expected results belong to noon on 10 May 2030. Tests that need a running manager
 * deliver settings first, then add a CampaignManager to the scene and let one frame pass before
 * reading its campaign. The progress test skips the backend and builds its weeks by hand.
 */
using Worbix.Events;

namespace Worbix.Tests.Events;

public sealed class CampaignTests : GameTest
{
    /// <summary>
    /// Noon keeps the moment well inside the day, so date-only settings such as "2030-05-10" fall
    /// clearly before it. The offset is that of the local clock.
    /// </summary>
    private static readonly DateTimeOffset Now = new(2030, 5, 10, 12, 0, 0, WallClock.Source.GetLocalNow().Offset);

    /// <summary>
    /// The rows walk through the phases at noon on 10 May: announced but starting tomorrow, started
    /// today, ended today, and not yet announced. The third row shows that an end date is
    /// exclusive: a campaign ending on "2030-05-10" is already over at noon that day.
    /// </summary>
    [Theory]
    [InlineData("2030-05-05", "2030-05-11", "2030-06-08", true, false)]
    [InlineData("2030-05-05", "2030-05-10", "2030-06-08", false, true)]
    [InlineData("2030-04-05", "2030-04-10", "2030-05-10", false, false)]
    [InlineData("2030-05-11", "2030-05-16", "2030-06-13", false, false)]
    public void A_campaign_is_announced_then_runs_then_ends(string announced, string start, string end, bool isAnnounced, bool isActive)
    {
        Receive($$"""{ "campaigns": [{ "announceDate": "{{announced}}", "startDate": "{{start}}", "endDate": "{{end}}" }] }""", out var settings);
        Assert.Equal((isAnnounced, isActive), (settings.Campaigns![0].ShouldAnnounce(), settings.Campaigns[0].Active()));
    }

    /// <summary>
    /// The unit in progress counts as a whole one, so exactly 2 hours gives "3 hours", and 25
    /// hours, just over one day, gives "2 days". Time that has run out still reads "1 hour", never
    /// zero or a negative number.
    /// </summary>
    [Theory]
    [InlineData(-5, "1 hour")]
    [InlineData(0.5, "1 hour")]
    [InlineData(2, "3 hours")]
    [InlineData(2.9, "3 hours")]
    [InlineData(25, "2 days")]
    public void The_time_left_counts_the_hour_or_day_that_runs(double hours, string text)
    {
        LocalizationManager.SetUpLocalizer("en");
        Assert.Equal($"Ends in {text}", CampaignTime.Describe(TimeSpan.FromHours(hours), "CHRISTMAS_EVENT_ENDS_IN_X_Y"));
    }

    [Fact]
    public void Only_campaigns_that_the_game_can_show_are_kept_with_the_notifications_to_come()
    {
        // Only the first entry passes: the second has an unknown name, the third is enabled for
        // another platform only, and the fourth ended before Now. Of the first entry's
        // notifications, the one from 2001 is dropped because it has passed.
        Receive(
            """
            { "campaigns": [
                { "id": 1, "name": "Christmas", "androidEnabled": true, "weeks": [{ "bots": [{ "id": 5 }] }, { "bots": [{ "id": 7 }] }],
                  "notifications": [{ "fireDate": "2001-01-01 18:00" }, { "fireDate": "2090-01-01 18:00" }] },
                { "id": 2, "name": "Unknown", "androidEnabled": true },
                { "id": 3, "name": "Christmas", "iOSEnabled": true },
                { "id": 4, "name": "Christmas", "androidEnabled": true, "endDate": "2030-05-01" }] }
            """, out _);
        var manager = Host.Scenes.Active.Add(new CampaignManager());
        Host.Frame();

        Assert.Same(manager.Campaign, Assert.Single(manager.Campaigns));
        Assert.Equal("2090-01-01 18:00", Assert.Single(manager.Campaign!.Notifications!).FireDate);
        // Bot 7 belongs to the second week, so the lookup has to cover more than the first week.
        Assert.Equal((true, false), (manager.IsBotGame(7), manager.IsBotGame(8)));

        // "soon" is no date, so this delivery must be rejected as a whole and leave campaign 1 in
        // place.
        Receive("""{ "campaigns": [{ "name": "Christmas", "androidEnabled": true, "startDate": "soon" }] }""", out _, isValid: false);
        Assert.Equal(1, manager.Campaign.Id);
    }

    [Fact]
    public void Progress_that_was_kept_leads_to_the_next_opponent()
    {
        var campaign = new CampaignData { Weeks = [Week(1, 2), Week(3), Week(4)] };
        // The Id of a week state is the week's index, while a bot state is matched by the bot's
        // own id. Bot 8 and week 7 have no counterpart in the campaign and must be ignored without
        // disturbing the rest.
        campaign.ImportUserState(new CampaignUserState
        {
            Weeks =
            [
                new WeekUserState { Id = 0, BotGameId = 9, Bots = [new BotUserState { Id = 1, Attempts = 2, Completed = true }, new BotUserState { Id = 8 }] },
                new WeekUserState { Id = 1, Bots = [new BotUserState { Id = 3, Completed = true }] },
                new WeekUserState { Id = 7, Completed = true },
            ],
        });
        CampaignManager.SetupWeeks(campaign);

        // Bot 1 is beaten, so week 0 moves on to bot 2. Week 1 has no bot after 3, so it stays on
        // 3 and counts as completed, although its kept state never said so.
        Assert.Equal([2, 3, 4], campaign.Weeks.Select(week => week.CurrentBot.Id));
        Assert.Equal([false, true, false], campaign.Weeks.Select(week => week.Completed));
        Assert.Equal((9, 2), (campaign.Weeks[0].BotGameId, campaign.Weeks[0].Bots[0].Attempts));
    }

    [Fact]
    public void What_is_won_on_a_screen_counts_although_newer_settings_have_come()
    {
        const string settings = """{ "campaigns": [{ "id": 1, "name": "Christmas", "androidEnabled": true, "weeks": [{ "bots": [{ "id": 5 }, { "id": 6 }] }] }] }""";
        Receive(settings, out _);
        var manager = Host.Scenes.Active.Add(new CampaignManager());
        Host.Frame();
        manager.UserStateReceived(new PrivateUserState());
        var shown = manager.Campaign!;
        // The same settings arriving again give the manager a new campaign object, while shown
        // stays the one an open screen would hold.
        Receive(settings, out _);
        CampaignProgress.Open(1, static campaign => campaign.SpecialOfferPurchased = campaign.Weeks[0].Purchased = true);

        // The win is recorded on the older object only. Updating must carry it over, so that bot 6
        // follows bot 5, without wiping the purchases made in the meantime.
        shown.Weeks[0].BotGameWon();
        _ = Backend.States.UpdateCampaign(shown);

        Assert.NotSame(shown, manager.Campaign);
        Assert.Equal(6, manager.Campaign!.Weeks[0].CurrentBot.Id);
        Assert.True(PrivateUserStatePersistedData.Instance.GetCampaigns() is [{ SpecialOfferPurchased: true, Weeks: [{ Purchased: true }] }]);
    }

    private static CampaignWeek Week(params int[] bots) => new() { Bots = [.. bots.Select(id => new BotData { Id = id })] };

    /// <summary>
    /// The settings handed back are parsed separately from the same text, so they aren't the
    /// objects that a manager holds. Pass isValid as false for text that can't be read, and the
    /// result is null.
    /// </summary>
    private static void Receive(string campaigns, out CampaignSettings settings, bool isValid = true)
    {
        Backend.Settings.Receive(new RemoteSettings
        {
            timestamp = Now.ToUnixTimeMilliseconds(), properties = [new SettingProperty { key = "BotCampaignSettings_V3", value = campaigns }],
        });
        settings = isValid ? Json.Read<CampaignSettings>(campaigns)! : null!;
    }
}
