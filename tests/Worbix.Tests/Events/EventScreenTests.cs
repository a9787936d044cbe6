/*
 * Drives the event screens on sample data: the road of rivals, standings, round summaries, the
 * event list, announcements and the carousel. Most tests open a prepared screen by its title,
 * change its data or let time pass, then read the labels, cells or focus that result. The base
 * class is given no screen, so each test chooses its own. Screen state such as
 * EventView.s_EventData is static and is filled by opening the screen, so Open has to come before
 * it is read.
 */
using Worbix.Client.Rooms;
using Worbix.Events;
using Worbix.Gallery;
using Worbix.Lobby;

namespace Worbix.Tests.Events;

/// <summary>The screens of events, without a server.</summary>
public sealed class EventScreenTests() : HomeTest(screen: null)
{
    [Fact]
    public void The_next_rival_can_be_played_after_a_while_and_not_once_the_event_is_over()
    {
        Open("Event, solo");
        // Reversed so that index 0 is the first rival on the road. Index 4 is then the rival whose
        // waiting time is still running.
        var cells = Host.Scenes.FindAll<SoloModeBotCell>().Reverse().ToArray();
        Assert.Equal(
            [BotCellState.Completed, BotCellState.Completed, BotCellState.Unlockable, BotCellState.Locked],
            cells[2..6].Select(cell => cell.CellState));

        // After the wait, the player can play against the bot, even without a server.
        Host.Advance(180);
        Assert.Equal(BotCellState.Playable, cells[4].CellState);

        // Ending the event locks the rival at index 4 again, though it had just become playable,
        // while the beaten one at index 3 stays completed.
        Array.ForEach(cells, cell => cell.ToEndedState());
        Assert.Equal([BotCellState.Completed, BotCellState.Locked], cells[3..5].Select(cell => cell.CellState));

        var data = EventView.s_EventData!;
        Assert.True(Shows("Beat every rival and win an avatar."));
        // Progress with every bot of every stage beaten replaces the sample's, which switches the
        // header from the goal to the congratulation.
        Find<EventViewHeader>().SetEventData(data, [.. data.SoloStages!.Select(static stage =>
            new StageProgress { BotProgresses = stage.Bots.ConvertAll(static _ => new BotProgress { IsBeat = true }) })]);
        Assert.True(Shows("You've beaten them all. Well played!"));
    }

    [Fact]
    public void A_player_far_behind_takes_the_last_row_with_the_place_that_is_true()
    {
        Open("Event, standings");
        // Each of the 25 players scores their own id, so the player with id 1 has the lowest score
        // and place 25. The list has only 20 rows, so the last one must show 25 and not 20.
        var room = SampleRoom.Create("1", hasEnded: false, [.. Enumerable.Range(1, 25).Select(id => ((long)id, $$"""{ "m_Score": {{id}} }"""))]);
        Find<EventView>().UpdateSettings(EventView.s_EventData!, room);
        var controller = Find<EventView>().Controller;
        controller.TriggerOnWillShow();

        var rows = Host.Scenes.FindAll<LeaderboardRow>().ToArray();
        Assert.Equal(20, rows.Length);
        Assert.Equal((true, "25"), (rows[^1].GetInChildren<Card>()!.IsLive, rows[^1].GetInChildren<PlainLabel>()!.Text));
        // Only the player's own row can't be pressed.
        Assert.Equal(19, rows.Count(static row => row.GetInChildren<Button>()!.IsInteractable));
    }

    [Fact]
    public void A_player_who_comes_too_late_for_a_round_is_told_each_time()
    {
        Open("Events");
        // The second pass catches a notice that would be shown only the first time.
        for (var time = 0; time < 2; time++)
        {
            Find<InstantiatedViews>().OpenViewOnClick(typeof(EventEntranceInfo));
            Arrive<EventEntranceInfo>();
            Assert.True(Shows("Almost over"));
            Press("Back");
            Arrive<EventListView>();
        }
    }

    /// <summary>
    /// The player is the entry with id 1, now second with 980 points. Place 0 means no place
    /// before, so any place is a gain, as is moving from 3 to 2. With the place unchanged at 2, the
    /// rise from 900 to 980 counts. Falling from 1 to 2 with the same score is no success.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "You've passed someone!")]
    [InlineData(3, 900, "You've passed someone!")]
    [InlineData(2, 900, "Better than before!")]
    [InlineData(1, 980, "Not this time")]
    public void The_summary_of_a_round_says_what_it_did_for_the_player(int placeBefore, int scoreBefore, string comment)
    {
        Open("Summary of an event");
        var standings = Find<EventStatsViewController>();
        // The earlier place and score must be set before the data, because the comment is chosen
        // by comparing the two.
        standings.Before = (placeBefore, scoreBefore);
        standings.SetTestEventData([new(2, "Anouk", 1204, 4), new(1, "Juniper", 980, 0), new(3, "Tobias", 955, 7)]);
        Assert.True(Shows(comment));
    }

    [Fact]
    public void The_list_tells_rewards_running_and_coming_events_apart()
    {
        // Only section headings and titles are compared, in the order they appear, so each event
        // is checked to stand under the right heading. "Collector" appears twice: once ended with
        // a reward, once running.
        Open("Events");
        Assert.Equal(
            ["ENDED", "Collector", "RUNNING NOW", "The garden", "High score", "Collector", "Tournament", "COMING UP", "The ocean"],
            Find<EventListView>().Object.GetAllInChildren<PlainLabel>()
                .Where(label => label.Style == Styles.Section || label.Style == Styles.Title).Select(label => label.Text));
    }

    /// <summary>On the device's clock, the event is over. The server's clock is behind, so the server still lists the event.</summary>
    [Fact]
    public void An_event_that_the_server_lets_run_on_is_asked_for_without_haste()
    {
        Open("Events");
        var data = new EventData
        {
            VisualConfigName = EventScheduler.GetAllEvents().First().VisualConfigName, EndDate = WallClock.UtcNow.AddSeconds(-1),
        };
        var lists = 0;
        ShowList();
        Host.Advance(12);
        // One list shown at the start and two more asked for within 12 seconds. If a finished
        // event asked again at once, each new cell would trigger the next and the count would
        // soar.
        Assert.Equal(3, lists);
        Assert.Contains(Host.Scenes.FindAll<Tag>(), static tag => tag.Text == "This event is over");

        // Stands in for the list: every request builds another cell for the same finished event,
        // with this function as its callback. Earlier cells stay in the scene, so one that kept
        // asking would raise the count too.
        void ShowList()
        {
            lists++;
            var cell = new EventCellController();
            cell.Init(data, ShowList, isEventEnded: true);
            Host.Scenes.Active.Add(cell);
        }
    }

    [Fact]
    public void An_event_is_announced_once_and_not_to_players_who_have_found_it()
    {
        Open("Event, announced");
        Assert.Equal(nameof(SoloAnnouncementView), TopScreen);
        Find<SoloAnnouncementView>().Close();
        // Plans the same announcement again, so its absence comes from having been seen and not
        // from a lack of events.
        EventGallery.Plan(isAnnounced: true);
        Assert.False(SoloAnnouncementView.IsAvailable());

        // A logout deletes the device's preferences. The account still stores that the event was announced.
        Preferences.DeleteAll();
        Assert.False(SoloAnnouncementView.IsAvailable());
        // With the account's state cleared as well as the preferences, nothing remembers the
        // announcement and it's due again. Opening the event below is then the only thing that can
        // call it off.
        PrivateUserStatePersistedData.Instance.ClearMemoryAndFile();
        Assert.True(SoloAnnouncementView.IsAvailable());
        Host.Advance(1);
        Host.Scenes.Find<InstantiatedViews>()!.OpenViewOnClick(typeof(EventView), EventScheduler.GetAllEvents().First(static data => data.Mode == Mode.SoloMode));
        Assert.False(SoloAnnouncementView.IsAvailable());
    }

    [Fact]
    public void The_carousel_moves_on_by_itself_without_an_end()
    {
        Open("Event, on the new game's screen");
        // The offset of 2 seconds puts the samples at 2, 7.35, 12.7, 18.05 and 23.4 seconds, when
        // a card rests in the middle. The fifth sample is the first card again, which shows the
        // loop has no end.
        Host.Advance(2);
        var seen = new List<string>();
        for (var move = 0; move < 5; move++)
        {
            seen.Add(InTheMiddle());
            Host.Advance(5.35f);
        }
        Assert.Equal(["SOLO_EVENT_GARDEN_0", "HIGHSCORE_EVENT_NAME", "TOTALISER_EVENT_NAME", "Tournament", "SOLO_EVENT_GARDEN_0"], seen);

        // The event under the pointer stays there.
        Host.Pointer.Move(Host.Screen.WorldToPixel(Find<Carousel>().Box.WorldCentre));
        // The loop's last step has already brought the second card to the middle. Six seconds is
        // longer than one turn, so without the pointer the carousel would have moved on.
        Host.Advance(6);
        Assert.Equal("HIGHSCORE_EVENT_NAME", InTheMiddle());
        Host.Keyboard.Press(Key.Right);
        Host.Keyboard.Release(Key.Right);
        Host.Advance(0.5f);
        Assert.Equal("TOTALISER_EVENT_NAME", InTheMiddle());
        Host.Keyboard.Press(Key.Left);
        Host.Advance(0.5f);
        Assert.Equal("HIGHSCORE_EVENT_NAME", InTheMiddle());

        // The arrow keys select a card, and Enter opens it.
        Host.Keyboard.Focus = Find<Carousel>().Object.GetAllInChildren<EventCellController>().First(static cell => cell.Object.Name == "HIGHSCORE_EVENT_NAME")
            .Object.GetAllInChildren<IKeyReceiver>().First();
        Host.Keyboard.Press(Key.Right);
        Host.Advance(0.5f);
        Assert.Equal("TOTALISER_EVENT_NAME", InTheMiddle());
        // The focus must travel with the selection, or the next key would act on a card that is no
        // longer in the middle.
        Assert.Equal("TOTALISER_EVENT_NAME", ((Component)Host.Keyboard.Focus!).GetInParents<EventCellController>()!.Object.Name);

        // Requires exactly one card within 3 units of the centre, so it also fails when called
        // while the cards are sliding.
        string InTheMiddle() =>
            Assert.Single(Find<Carousel>().Object.GetAllInChildren<EventCellController>(), cell => MathF.Abs(cell.Box.WorldCentre.X) < 3).Object.Name;
    }

    [Fact]
    public void The_carousel_has_its_full_width_as_soon_as_a_new_level_unlocks_it()
    {
        Open("New game, first time");
        // The carousel exists but is inactive for a beginner, so the search has to include
        // inactive objects.
        Assert.False(Host.Scenes.FindAll<Carousel>(includeInactive: true).Single().Object.IsActive);
        Back();
        Backend.Player.corePlayerData.SetUserProgress(new UserProgress { userExperienceLevel = 3 });

        Find<NewGameController>().Open();
        Arrive<NewGameController>();
        // The widths are read right after arrival, without letting more time pass, to catch cards
        // laid out while the carousel still had no proper size.
        Assert.All(Find<Carousel>().Object.GetAllInChildren<EventCellController>(), static cell => Assert.InRange(cell.Box.Width, 900, 1080));
    }

    [Fact]
    public void A_wait_that_begins_again_ends_once()
    {
        var ticker = new PlainLabel().Object.Add<LabelTicker>();
        var ends = new List<string>();
        ticker.StartTicker(TimeSpan.FromSeconds(1), () => ends.Add("hidden"));
        // The second start replaces the first, callback included. At 1.5 seconds the first wait
        // would have ended, so the empty list proves it was dropped. By 4.5 seconds the second is
        // long over and must have reported just once.
        ticker.StartTicker(TimeSpan.FromSeconds(2), () => ends.Add("shown"));
        Host.Scenes.Active.Add(ticker);
        Host.Advance(1.5f);
        Assert.Empty(ends);
        Host.Advance(3);
        Assert.Equal(["shown"], ends);
    }
}
