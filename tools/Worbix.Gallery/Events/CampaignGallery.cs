/*
 * Draws the screens and popups of the campaign on top of the main scene. An entry hands Opened an
 * action. Opened fills in the sample games, moves the campaign's dates with Plan, and builds the
 * stage. After 0.4 seconds it marks the player's progress in the loaded campaign and runs the
 * action with the views and that campaign. The day passed to Opened decides whether the campaign
 * is running or still ahead.
 */
using System.Globalization;
using Newtonsoft.Json.Linq;
using Worbix.Events;
using Worbix.Help;
using Worbix.Lobby;
using Worbix.Scenes;

namespace Worbix.Gallery;

/// <summary>The campaign of the local server in its third week, with the sample player Juniper.</summary>
internal static class CampaignGallery
{
    /// <summary>
    /// Chapters begin on days 0, 7, 14 and 21, so day 16 is the third day of the third chapter,
    /// counted from zero as chapter 2.
    /// </summary>
    private const int DaysPlayed = 16;

    [Gallery("Campaign, on the home screen")]
    public static Component Home() => Opened(static (_, _) => { });

    [Gallery("Campaign, chapters")]
    public static Component Chapters() => Opened(static (views, campaign) => views.OpenViewOnClick(campaign.PrefabConfig.CampaignWeekViewPrefab));

    [Gallery("Campaign, a chapter")]
    public static Component Chapter() => Opened(static (views, campaign) => views.OpenViewOnClick(campaign.PrefabConfig.CampaignViewPrefab, campaign, 1));

    /// <summary>
    /// Chapter 3 begins on day 21, five days after the day that is drawn.
    /// </summary>
    [Gallery("Campaign, a chapter to come")]
    public static Component NextChapter() => Opened(static (views, campaign) => views.OpenViewOnClick(campaign.PrefabConfig.CampaignViewPrefab, campaign, 3));

    [Gallery("Campaign, a chapter won")]
    public static Component WonChapter() => Opened(static (views, campaign) => views.OpenViewOnClick(campaign.PrefabConfig.CampaignViewPrefab, campaign, 0));

    [Gallery("Campaign, game")]
    public static Component Summary() => Opened(static (views, campaign) => views.OpenViewOnClick(campaign.PrefabConfig.CampaignGameSummaryPrefab, campaign, 2));

    [Gallery("Campaign, game won")]
    public static Component Won() => Result(static (popup, bot) => popup.ShowWin(bot));

    [Gallery("Campaign, game lost")]
    public static Component Lost() => Result(static (popup, bot) => popup.ShowLoss(bot));

    [Gallery("Campaign, offer")]
    public static Component Offer() => Opened(static (views, campaign) =>
        views.OpenViewOnClick<CampaignData, Action?>(campaign.PrefabConfig.CampaignSpecialOfferPopup, campaign, null));

    [Gallery("Campaign, new chapter")]
    public static Component Unlocked() => Opened(static (views, campaign) => views.OpenViewOnClick(campaign.PrefabConfig.CampaignChapterUnlockedPopup, campaign, 2));

    [Gallery("Campaign, started")]
    public static Component Started() => Opened(static (views, campaign) => views.OpenViewOnClick(campaign.PrefabConfig.CampaignStartedPopupPrefab, campaign));

    /// <summary>
    /// Day -20 lies between the announcement on day -30 and the start on day 0: the campaign was
    /// announced ten days ago and begins in 20 days.
    /// </summary>
    [Gallery("Campaign, announced on the home screen")]
    public static Component HomeBefore() => Opened(static (_, _) => { }, day: -20);

    [Gallery("Campaign, announced")]
    public static Component Announced() => Opened(static (views, campaign) => views.OpenViewOnClick(campaign.PrefabConfig.CampaignAnnouncePopupPrefab, campaign), day: -3);

    [Gallery("Campaign, announced with early access")]
    public static Component AnnouncedEarly() => Opened(static (views, campaign) => views.OpenViewOnClick(typeof(ChristmasCampaignAnnouncePopup), campaign), day: -3);

    [Gallery("Campaign, announced in social networks")]
    public static Component AnnouncedWithLinks() => Opened(
        static (views, campaign) =>
        {
            TovCenterSettings.SocialSettings = new() { FacebookProfileAddress = "https://example.com/", TwitterProfileAddress = "https://example.com/" };
            views.OpenViewOnClick(typeof(CampaignAnnouncePopup), campaign);
        },
        day: -3);

    /// <summary>
    /// Prepares the popup's instance as won or lost before the view opens. The bot comes from the
    /// second chapter, which Progress leaves half finished.
    /// </summary>
    private static Component Result(Action<CampaignWonLosePopup, BotData> show) => Opened((views, campaign) =>
    {
        var view = campaign.PrefabConfig.CampaignWonLosePopupPrefab;
        show(views.GetInstanceByType(view).Get<CampaignWonLosePopup>()!, campaign.Weeks[1].CurrentBot);
        views.OpenViewOnClick(view);
    });

    private static Component Opened(Action<InstantiatedViews, CampaignData> open, int day = DaysPlayed)
    {
        SampleGames.Give();
        SampleShop.Fill(settings => Plan(settings, day));
        // Puts the cached games back with one more. Its id 109 is the one that Progress enters as
        // the bot game of the third chapter, so change both together.
        SampleGames.Put(GameListType.GAMES, [.. Backend.Games.GetAllGameListsFromCache().Games, SampleGames.Game(109, "Clover", 3048, hours: 0, (212, 187))]);
        var stage = MainScene.Stage();
        stage.Invoke(
            () =>
            {
                // The campaign is looked up after the delay, when the stage has had time to load
                // it. Without a loaded campaign, Progress would throw.
                var campaign = stage.GetInChildren<CampaignManager>()!.Campaign!;
                Progress(campaign);
                // Builds the table's cells again, because the progress was changed after the stage
                // was created.
                stage.GetInChildren<MainTableViewContoller>()!.SetupCellData(false);
                open(stage.GetInChildren<InstantiatedViews>(includeInactive: true)!, campaign);
            },
            0.4f);
        return stage;
    }

    /// <summary>The first chapter is won, half of the second chapter is won, and a game runs in the third chapter.</summary>
    private static void Progress(CampaignData campaign)
    {
        foreach (var bot in campaign.Weeks[0].Bots.Concat(campaign.Weeks[1].Bots.Take(2)))
        {
            (bot.Completed, bot.Attempts) = (true, 1);
        }
        // The third bot has been tried once without being beaten. The indexes here need at least
        // three chapters, and three bots in the second one.
        campaign.Weeks[1].Bots[2].Attempts = 1;
        campaign.Weeks[2].BotGameId = 109;
        // Runs last, so that the weeks are set up from the values changed above.
        CampaignManager.SetupWeeks(campaign);
    }

    /// <param name="day">How many days ago the campaign began.</param>
    private static void Plan(JObject settings, int day)
    {
        var campaign = settings.SelectToken("properties.Events.BotCampaignSettings_V3.campaigns[?(@.name == 'Christmas')]")!;
        // Drops the other campaigns from the settings, so that Christmas is the only one left to
        // be chosen.
        campaign.Parent!.Replace(new JArray(campaign));
        // Json.NET copies a token that already has a parent when it is added to a new array. The
        // campaign must therefore be selected again, or the dates below would go into the detached
        // token and not into the settings.
        campaign = settings.SelectToken("properties.Events.BotCampaignSettings_V3.campaigns[0]")!;
        (campaign["announceDate"], campaign["startDate"], campaign["endDate"]) = (Day(-30), Day(0), Day(28));
        foreach (var (week, chapter) in campaign["weeks"]!.Index())
        {
            chapter["startDate"] = Day(7 * week);
        }

        // Turns a day of the campaign into a date relative to now. With day 16, Day(0) is 16 days
        // ago, Day(14) is two days ago and Day(28) is in 12 days.
        string Day(int ofCampaign) => CampaignTime.Now.AddDays(ofCampaign - day).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
    }
}
