/*
 * Plays whole event rounds against a running server, covering entry, payment, scores from a second
 * machine, lost connections and rewards. A test usually calls OpenGame first, which starts the
 * server and the game, registers a guest and loads the main scene once events are known. It then
 * either opens an event directly or joins a room with prepared progress, which saves playing the
 * rounds that lead there. Server answers come asynchronously, so steps that depend on them go
 * through Wait, and Weather delays chosen requests to hold a moment open.
 */
using Worbix.Client.Rooms;
using Worbix.Events;
using Worbix.Round;
using Worbix.Scenes;

namespace Worbix.Tests.Events;

/// <summary>Players enter the events of the real server, play in them and collect their rewards.</summary>
public sealed class EventRoadTests : RealServer
{
    private InstantiatedViews Views => Host.Scenes.Find<InstantiatedViews>()!;

    /// <summary>The tests begin at midnight. Otherwise, the daily event could end before a round does.</summary>
    public EventRoadTests() => Clock = new MovedClock { Ahead = WallClock.UtcNow.Date.AddDays(1) - WallClock.UtcNow };

    [Fact]
    public void The_second_press_enters_the_event_and_pays_for_the_round()
    {
        OpenGame();
        // The round has to be paid for, so the chips must have arrived before the balance is noted
        // for the comparison below.
        Wait(Buy("AddOneChip", 20, CurrencyId.Chips));
        var chips = Backend.Commerce.AvailableChips;
        Backend.States.AddBoosters(BoosterPlacement.Events, BoosterSubtype.TimeExtension_L2);
        var data = Find(Mode.HighScore);
        Open(data);

        var play = Host.Scenes.Find<EventView>()!.Object.GetAllInChildren<Button>().Single(static button => button.Object.GetInParents<PlayButton>() is not null);
        Host.Click(play);
        // A hasty repeat straight after the first press must not count as the second press, or a
        // double click would spend chips before the player has seen the boosters.
        PressBlindly(play);
        Host.Advance(1);
        Assert.False(IsPlaying());
        Press("Play*");
        Wait(IsPlaying);
        // The price is the last entry of TicketCost. The balance may follow only after the round
        // has begun, hence the wait.
        Wait(() => Backend.Commerce.AvailableChips == chips - data.TicketCost[^1].Amount);
        Assert.Equal(EventView.s_Room, ActiveEventRoom.Room);
        Assert.True(TimeController.Timer > 120, $"The booster adds no time: {TimeController.Timer}");
    }

    [Fact]
    public void A_player_who_puts_the_boosters_away_while_the_server_is_asked_no_longer_wants_the_round()
    {
        OpenGame();
        Open(Find(Mode.SoloMode));
        // The answer takes 5 seconds, so the panel is closed while the request is still under way.
        // The 10 seconds below let the answer arrive, which makes the check that no round starts
        // meaningful.
        Weather.Plan("startMatchmaking", Fate.Answered, seconds: 5);
        Press("Play*");
        Press("Play*");
        Host.Scenes.Find<EventView>()!.CloseBoosterPanel();
        Host.Advance(10);
        Assert.False(IsPlaying());

        // The abandoned attempt must leave nothing behind that blocks a new one.
        Press("Play*");
        Press("Play*");
        Wait(IsPlaying);
    }

    [Fact]
    public void Points_won_on_another_machine_count_together_with_those_of_a_screen_that_stood_open()
    {
        GoOnElsewhere();

        Press("Play*", "Play*");
        Wait(IsPlaying);
        Host.Advance(1.5f);
        // The score is set just before the round ends, so the result doesn't depend on play.
        GameResultData.Instance!.totalScore = 50;
        Host.Scenes.Find<GameController>()!.EndGame();
        Wait(() => Host.Scenes.Find<GameOverController>()?.IsActiveAndEnabled == true);
        // The 50 points are added to the 99,300 from the other machine. Adding them to the 99,100
        // that this screen knew would give 99,150 and lose the other win.
        Assert.Equal(99_350, ActiveEventRoom.Room!.GetAllPlayerStates()[Backend.Player.GetUserId()].Score);
    }

    [Fact]
    public void Standings_follow_what_is_played_elsewhere_while_they_are_looked_at()
    {
        GoOnElsewhere();
        // Just over a minute passes without any input, so the screen has to fetch the new
        // standings by itself.
        Host.Advance(61);
        Wait(() => Shows("99,300"));
        Assert.False(Shows("99,100"));

        // The new score is only in the room, and not in the list of rooms. The screen must still show it.
        Host.Scenes.Find<EventBackendBehaviour>()!.UpdatePlayerState(EventView.s_Room!, new EventPlayerState { Score = 99_400 });
        Host.Advance(61);
        Wait(() => Shows("99,400"));
    }

    [Fact]
    public void A_player_who_pays_without_a_connection_need_not_wait_for_the_rival_once_it_is_back()
    {
        OpenGame();
        var data = Find(Mode.SoloMode);
        // The prepared progress has all earlier rivals beaten, and the third of the second stage
        // entered only now. That one is still in its waiting time, which makes it the single
        // Unlockable cell.
        var state = new EventPlayerState { SoloProgresses = EventPlayerStateMethods.InitializeSoloProgress(data) };
        state.SoloProgresses[0].BotProgresses = [new BotProgress { IsBeat = true }, new BotProgress { IsBeat = true }];
        state.SoloProgresses.Add(new StageProgress
        {
            StageRounds = 3,
            BotProgresses = [new BotProgress { IsBeat = true }, new BotProgress { IsBeat = true }, new BotProgress { EnteringDateTime = CommonHelper.GetCurrentServerTime() }],
        });
        EventRoom? room = null;
        Host.Scenes.Find<EventBackendBehaviour>()!.JoinOrCreateRoom("weekly_event", data, 1, state, joined => room = joined);
        Wait(() => room is not null);
        Views.OpenViewOnClick(typeof(EventView), data, room!);
        Host.Advance(1);
        var rival = Host.Scenes.FindAll<SoloModeBotCell>().Single(static cell => cell.CellState == BotCellState.Unlockable);
        StopServer();
        // Without a server the purchase can't go through, so an alert appears and the rival must
        // stay locked behind its wait.
        rival.PurchaseUnlock();
        Wait(() => AlertViewManager.Instance!.IsShowingAlert);
        Assert.Equal(BotCellState.Unlockable, rival.CellState);

        Press("OK");
        // The delay is planned before the server returns, so that it already applies to the first
        // command sent. Otherwise the busy state could pass unseen.
        Weather.Plan("invokeEngineCommands", Fate.Answered, seconds: 5);
        StartServerAgain();
        // The player has paid, but the event hasn't let them play against the rival yet. Meanwhile, the rival's button must look busy.
        Wait(() => rival.Object.GetAllInChildren<Button>().Any(static button => button.IsWaiting));
        Wait(() => rival.CellState == BotCellState.Playable);
    }

    [Fact]
    public void A_clock_that_was_fast_does_not_lengthen_the_wait_for_a_rival()
    {
        OpenGame();
        var data = Find(Mode.SoloMode);
        // The device's clock jumps two days ahead. The wait ends once the game's idea of server
        // time has been corrected, which has to happen before Settle stamps the rival's entering
        // time.
        WallClock.Source = new MovedClock { Ahead = TimeSpan.FromDays(2) };
        Wait(() => CommonHelper.GetCurrentServerTime() < Clock.GetUtcNow().AddHours(1));
        var state = new EventPlayerState { SoloProgresses = EventPlayerStateMethods.InitializeSoloProgress(data) };
        BotMatch.Settle(data, state, score: 0, boosterPower: 0);
        // If the fast clock were used, the entering time would lie far beyond this one-hour margin
        // and the player would wait days for the rival.
        Assert.True(state.SoloProgresses[0].BotProgresses.Single().EnteringDateTime < Clock.GetUtcNow().AddHours(1));
    }

    /// <summary>The first bot always loses, so the test needs no luck.</summary>
    [Fact]
    public void A_player_who_beats_a_rival_meets_the_next_one()
    {
        OpenGame();
        Open(Find(Mode.SoloMode));
        Press("Play*");
        Press("Play*");
        Wait(IsPlaying);
        Host.Advance(1.5f);
        GameResultData.Instance!.totalScore = 1000;
        Host.Scenes.Find<GameController>()!.EndGame();
        Wait(() => Host.Scenes.Find<GameOverController>()?.IsActiveAndEnabled == true);

        // The summary still shows the bot after the player has visited their own profile.
        Host.Advance(3);
        Host.Scenes.Find<GameOverController>()!.Close();
        Host.Advance(1);
        var summary = Host.Scenes.Find<StatsController>()!;
        // Opening a profile hides the summary, and Pop brings it back. Both sides, player and bot,
        // must then be active again.
        summary.Object.GetAllInChildren<PlayerDataController>().First().ShowOpponentStats();
        Host.Advance(1);
        Assert.False(summary.IsActiveAndEnabled);
        Host.Scenes.Find<ViewNavigationManager>()!.Pop();
        Host.Advance(1);
        Assert.Equal(2, summary.Object.GetAllInChildren<PlayerDataController>().Count(static side => side.IsActiveAndEnabled));

        Host.Scenes.Find<ViewNavigationManager>()!.PopToRoot();
        Host.Advance(1);
        Views.OpenViewOnClick(typeof(EventView), EventView.s_EventData!, EventView.s_Room!);
        Host.Advance(1);
        // The scene yields the cells from the end of the road to its start, so they are reversed
        // to put the first rival at index 0.
        var cells = Host.Scenes.FindAll<SoloModeBotCell>().Reverse().ToArray();
        Assert.Equal([BotCellState.Completed, BotCellState.Playable, BotCellState.Locked], cells[..3].Select(cell => cell.CellState));

        // A logout deletes the device's preferences. The account still stores that the player has seen the event, so it isn't announced again.
        Preferences.DeleteAll();
        Backend.Player.corePlayerData.SetUserProgress(new UserProgress { userExperienceLevel = 9 });
        Assert.False(SoloAnnouncementView.IsAvailable());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_stage_pays_once_when_all_its_bots_are_beaten(bool isOffline)
    {
        var player = OpenGame();
        var data = Find(Mode.SoloMode);
        // Both stages are fully beaten but unclaimed, so two claims follow each other closely.
        var stages = data.SoloStages![..2];
        var state = new EventPlayerState
        {
            SoloProgresses = [.. stages.Select(static stage => new StageProgress
            {
                StageRounds = stage.Bots.Count, BotProgresses = stage.Bots.ConvertAll(static _ => new BotProgress { IsBeat = true }),
            })],
        };
        EventRoom? room = null;
        Host.Scenes.Find<EventBackendBehaviour>()!.JoinOrCreateRoom("weekly_event", data, 1, state, joined => room = joined);
        Wait(() => room is not null);
        // The expected balance is worked out before the event is opened, as the coins now held
        // plus the second reward of each stage. A claim paid twice or lost would miss it.
        var coins = Backend.Commerce.AvailableCoins + stages.Sum(static stage => stage.Rewards[1].Amount);
        Views.OpenViewOnClick(typeof(EventView), data, room!);
        Host.Advance(1);

        if (isOffline)
        {
            StopServer();
        }
        foreach (var _ in stages)
        {
            Press("Collect", "Continue", "Continue");
            Arrive<EventView>();
        }
        // The answer to the first claim may arrive after the second claim, which it doesn't know yet.
        Wait(() => EventView.s_Room!.GetAllPlayerStates()[player].SoloProgresses!.TrueForAll(static stage => stage.Claimed));
        if (isOffline)
        {
            // The game is started anew, not just reconnected, so claims made offline must survive
            // a restart and still reach the server.
            StartServer();
            StartGame();
            OpenMainScene();
        }
        Wait(() => Backend.Commerce.AvailableCoins == coins);
        // The balance is fetched again because the first match could be the game's own reckoning.
        // Only a fresh answer shows that the server paid each stage once.
        Wait(Backend.Commerce.RequestGetAllBalancesBatch());
        Assert.Equal(coins, Backend.Commerce.AvailableCoins);
    }

    /// <summary>
    /// Returns the guest's user id, the key under which a room keeps the player's state. Events
    /// must be known before the main scene loads, and the half second lets the scene settle.
    /// </summary>
    private long OpenGame()
    {
        StartServer();
        StartGame();
        var player = RegisterGuest();
        Wait(() => EventScheduler.GetAllEvents().Any());
        Host.Scenes.Register(MainScene.Name, MainScene.Build);
        Host.Scenes.Load(MainScene.Name);
        Host.Advance(0.5f);
        return player;
    }

    /// <summary>The player looks at an event in which they have 99,100 points, more than any bot, and wins 200 on another machine.</summary>
    private void GoOnElsewhere()
    {
        OpenGame();
        Wait(Buy("AddOneChip", 20, CurrencyId.Chips));
        var data = Find(Mode.Accumulator);
        EventRoom? room = null;
        Host.Scenes.Find<EventBackendBehaviour>()!.JoinOrCreateRoom("daily_event", data, 20, new EventPlayerState { Score = 99_100 }, joined => room = joined);
        Wait(() => room is not null);
        Views.OpenViewOnClick(typeof(EventView), data, room!);
        Host.Advance(1);
        // The second client uses the same user and session under another device name, so the
        // server books its points to the same player. The game's own screen isn't told and still
        // holds 99,100.
        var laptop = new BareClient(DeploymentSettings.Current, () => Server.Address, "laptop")
        {
            User = new SessionUser { userId = Skylance.QueueExecutor.UserId, session = Skylance.QueueExecutor.Session },
        };
        Wait(laptop.SendAsync(new RequestMultiplayerInvokeEngineCommands
        {
            roomId = room!.GetRoomId(),
            commands = [new() { command = "update_participant_state", payload = Convert.ToBase64String("""{"m_Score":99300}"""u8) }],
        }));
    }

    /// <summary>
    /// Takes the first event of the mode that is running by server time, and throws if there is
    /// none.
    /// </summary>
    private static EventData Find(Mode mode) => EventScheduler.GetAllEvents()
        .First(data => data.Mode == mode && data.StartDate < CommonHelper.GetCurrentServerTime() && data.EndDate > CommonHelper.GetCurrentServerTime());

    /// <summary>
    /// Opens the event without a room, as for a player who hasn't entered yet. Tests that have
    /// joined one pass it to the view themselves.
    /// </summary>
    private void Open(EventData data)
    {
        Views.OpenViewOnClick(typeof(EventView), data);
        Host.Advance(1);
    }

    private bool IsPlaying() => Host.Scenes.Find<GameController>()?.IsActiveAndEnabled == true;
}
