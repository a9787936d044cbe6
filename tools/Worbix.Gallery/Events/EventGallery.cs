/*
 * Draws the event screens on top of the main scene, with events from the local server's settings
 * and rooms made by SampleRoom. Opened gives the sample games, loads the events with Plan, fills
 * the shop data and builds the stage, then runs the entry's action after 0.4 seconds. The actions
 * pick an event with Find and, where the player takes part, pass a room from Race or Ladder along
 * with it. Find and both room makers depend on Plan having run.
 */
using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Worbix.Client.Rooms;
using Worbix.Events;
using Worbix.Lobby;
using Worbix.Scenes;

namespace Worbix.Gallery;

internal static class EventGallery
{
    [Gallery("Events")]
    public static Component All() => Opened(static views =>
    {
        views.OpenViewOnClick(typeof(EventListView));
        var list = views.GetInstanceByType(typeof(EventListView)).Get<EventListView>()!;
        // Waits half a second after the view has opened, then gives the list its own rooms: a
        // running high score event and a finished accumulator event.
        list.Invoke(() => list.Show([Race(hasEnded: false), Race(hasEnded: true, Mode.Accumulator)]), 0.5f);
    });

    /// <summary>
    /// The view gets the event without a room, which stands for a player who hasn't entered. The
    /// other entries with this view pass a room too.
    /// </summary>
    [Gallery("Event, not entered")]
    public static Component Rewards() => Opened(static views => views.OpenViewOnClick(typeof(EventView), Find(Mode.HighScore)));

    [Gallery("Event, standings")]
    public static Component Standings() => Opened(static views => views.OpenViewOnClick(typeof(EventView), Find(Mode.HighScore), Race(hasEnded: false)));

    [Gallery("Event, over")]
    public static Component Over() => Opened(static views => views.OpenViewOnClick(typeof(EventView), Find(Mode.Accumulator), Race(hasEnded: true, Mode.Accumulator)));

    [Gallery("Event, boosters")]
    public static Component Boosters() => Opened(static views =>
    {
        views.OpenViewOnClick(typeof(EventView), Find(Mode.HighScore), Race(hasEnded: false));
        var view = views.GetInstanceByType(typeof(EventView)).Get<EventView>()!;
        // Acts as a press on the play button, late enough for the view to have opened with its
        // room.
        view.Invoke(view.OnPlay, 0.6f);
    });

    [Gallery("Event, solo")]
    public static Component Solo() => Opened(static views => views.OpenViewOnClick(typeof(EventView), Find(Mode.SoloMode), Ladder()));

    [Gallery("Event, reward")]
    public static Component Reward() => Opened(static views => OpenReward(views, new Reward(EventUtils.CHIPS_PRODUCT, 20)));

    [Gallery("Event, reward with an avatar")]
    public static Component Avatar() => Opened(static views => OpenReward(views, new Reward("AvatarPrize35", 1)));

    [Gallery("Event, announced")]
    public static Component Announced() => Opened(static views =>
    {
        // Loads the settings a second time, now with the announcement active, before the next line
        // asks whether it is available. If it isn't, the plain home screen is drawn.
        Plan(isAnnounced: true);
        if (SoloAnnouncementView.IsAvailable())
        {
            views.OpenViewOnClick(typeof(SoloAnnouncementView));
        }
        // Takes the announcement out of the events again. Otherwise, it would also open in later pictures of the home screen.
        Plan();
    });

    [Gallery("Event, on the new game's screen")]
    public static Component OnNewGame() => Opened(static views =>
    {
        var stage = views.GetInParents<Stage>()!;
        stage.GetInChildren<NewGameController>(includeInactive: true)!.Open();
        // The carousel is looked up half a second after the new game's screen opens, and then
        // shows one running event.
        stage.Invoke(() => stage.GetInChildren<Carousel>()!.Show([Race(hasEnded: false)]), 0.5f);
    });

    /// <summary>
    /// The room and the event must belong together: Race uses the high score mode by default, the
    /// same mode that Find gets here.
    /// </summary>
    private static void OpenReward(InstantiatedViews views, Reward reward) => views.OpenViewOnClick<EventRoom, EventData, List<Reward>, string>(
        typeof(EventRewardView), Race(hasEnded: true), Find(Mode.HighScore), [reward], "");

    /// <summary>
    /// Takes the first loaded event of the mode, and throws if there is none.
    /// </summary>
    private static EventData Find(Mode mode) => EventScheduler.GetAllEvents().First(data => data.Mode == mode);

    /// <summary>The ranking of an event in which the player is fifth.</summary>
    private static EventRoom Race(bool hasEnded, Mode mode = Mode.HighScore) => SampleRoom.Create(
        EventUtils.GetEventId(Find(mode)), hasEnded,
        [.. Enumerable.Range(0, 14).Select(static index => (index == 4 ? 1L : 30 + index, $$"""{ "m_Score": {{1240 - index * 73 - index % 3 * 11}} }"""))]);

    /// <summary>A solo event in its second stage. The player has just lost against a bot, and must wait before the next try.</summary>
    private static EventRoom Ladder()
    {
        // The time one minute ago, in the round-trip format. It becomes the entering time of the
        // third bot in the second stage, who won with 233 against 190.
        var met = WallClock.UtcNow.AddMinutes(-1).ToString("o", CultureInfo.InvariantCulture);
        return SampleRoom.Create(EventUtils.GetEventId(Find(Mode.SoloMode)), hasEnded: false, (1, $$"""
            {
              "m_SoloProgresses": [
                { "m_StageRounds": 2, "m_BotProgresses": [{ "m_IsBeat": true, "m_PlayerScore": 214, "m_BotScore": 180 }, { "m_IsBeat": true, "m_PlayerScore": 301, "m_BotScore": 288 }] },
                { "m_StageRounds": 3, "m_BotProgresses": [{ "m_IsBeat": true, "m_PlayerScore": 254, "m_BotScore": 190 }, { "m_IsBeat": true, "m_PlayerScore": 242, "m_BotScore": 201 }, { "m_EnteringDateTime": "{{met}}", "m_PlayerScore": 190, "m_BotScore": 233 }] }
              ]
            }
            """));
    }

    private static Component Opened(Action<InstantiatedViews> open)
    {
        SampleGames.Give();
        Plan();
        // The file groups the products under keys. The groups are flattened into one list here.
        Backend.Commerce.CommerceData.UpdateData(static data => data.Products =
        [
            .. Json.Read<JObject>(Assets.Text("Server/products.json")!)!.Values().SelectMany(static group => group.ToObject<List<CommerceProduct>>()!)
                .Select(static product => new ProductData(product)),
        ]);
        // Without this item, the home screen would explain tournaments first.
        Backend.Commerce.InventoryData.AddOne(new Item { name = TournamentInfoController.k_TournamentRewardsProductName });
        var stage = MainScene.Stage();
        // The views are searched among inactive objects too, and not before the delay is over.
        stage.Invoke(() => open(stage.GetInChildren<InstantiatedViews>(includeInactive: true)!), 0.4f);
        return stage;
    }

    /// <summary>Loads the events from the local server's settings. The events for a single player get dates around today.</summary>
    internal static void Plan(bool isAnnounced = false)
    {
        // The settings are parsed anew in each call, so nothing stays from an earlier one. That is
        // why a second call without arguments takes the announcement away again.
        var settings = JObject.Parse(Assets.Text("Server/settings.json")!)["properties"]!["Events"]!;
        settings["SoloAnnouncementActive"] = new JObject { ["IsActive"] = isAnnounced, ["RequiredLevel"] = 1 };
        var solo = settings["ScheduledSoloEvents"]!["m_Events"]!;
        // The first event runs from three days ago until in four days, and the second from then
        // until in eleven days. One is thus running and one is still to come. The settings must
        // list at least two solo events.
        for (var i = 0; i < 2; i++)
        {
            (solo[i]!["m_StartDate"], solo[i]!["m_EndDate"]) = (Day(i * 7 - 3), Day(i * 7 + 4));
        }
        // Every child of the events object becomes a property of its own, with its value written
        // as compact JSON text.
        Backend.Settings.Receive(new RemoteSettings
        {
            properties = [.. settings.Children<JProperty>().Select(static setting => new SettingProperty { key = setting.Name, value = setting.Value.ToString(Formatting.None) })],
        });
    }

    /// <summary>
    /// Gives a date as year, month and day, counted in UTC. AddDays carries over the end of a
    /// month: four days after 30 January give month 2 and day 3.
    /// </summary>
    private static JArray Day(int fromToday)
    {
        var day = WallClock.UtcNow.AddDays(fromToday);
        return [day.Year, day.Month, day.Day];
    }
}
