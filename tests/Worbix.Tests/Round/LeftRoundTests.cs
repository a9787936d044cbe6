/*
 * Ends the program at chosen points of a round and starts it again, to check that everything the
 * round earned arrives exactly once. The usual order is server, program, player and main scene,
 * then some time for the scene before its objects are looked up. KeptRounds holds rounds that are
 * not handed in yet, so an empty list there is the sign that a round was delivered. Opening the
 * main scene after a restart is what sets the delivery off, so tests that prepare a state or
 * attach a handler do it between StartGame and OpenMainScene.
 */
using Worbix.Account;
using Worbix.Client.Rooms;
using Worbix.Round;
using Worbix.Scenes;
using GameMode = Worbix.Round.AbstractGameController.GameMode;

namespace Worbix.Tests.Round;

/// <summary>Tests that close the window in the middle of a round and start the game again.</summary>
public sealed class LeftRoundTests : RealServer
{
    /// <summary>
    /// The mode decides where the score has to turn up after the restart: in the game itself, in
    /// the daily results of the tournament, or in the player's state in an event room. The found
    /// words must be in the stored progress in all three cases.
    /// </summary>
    [Theory]
    [InlineData(GameMode.NormalGame)]
    [InlineData(GameMode.TournamentMode)]
    [InlineData(GameMode.EventMode)]
    public void What_was_found_is_handed_in_with_the_next_start(GameMode mode)
    {
        StartServer();
        StartGame();
        var player = RegisterGuest();
        OpenMainScene();
        Host.Advance(1);

        // Only a normal game is requested from the server. The other two modes open with a bare
        // game that has one empty round.
        var game = mode == GameMode.NormalGame
            ? Wait(Backend.Games.RequestRandomOpponent(0))
            : new Game { rounds = [new GameRound()] };
        if (mode == GameMode.EventMode)
        {
            JoinEvent();
        }
        // With this preference the round finds words without input from the test, so six seconds
        // are enough for a score above 0.
        Preferences.SetInt("AutoSolverEnable", 1);
        Host.Scenes.FindAll<GameController>(includeInactive: true).Single().OpenView(game, mode);
        Host.Advance(6);
        // Taken before the program ends, because these are the values that the restarted program
        // is compared with.
        var (score, words) = (GameResultData.Instance!.totalScore, GameResultData.Instance.allCollectedWords);
        Assert.True(score > 0);
        if (mode == GameMode.TournamentMode)
        {
            // A round that is over is first sent, and then forgotten. Here, the program ends in between.
            _ = Backend.Tournaments.PlayTournamentRound(GameOverController.CreateGameRoundResult());
        }

        KillProgram();
        StartGame();
        OpenMainScene();
        Host.Advance(0.1f);

        switch (mode)
        {
            case GameMode.NormalGame:
                // The device's copy may not have the game at first, hence the null check. GetGame
                // is then asked as well, so that the score is checked beyond this copy.
                Wait(() => Backend.Games.GetGameFromCache(game.id)?.rounds![0].MeDone == true);
                var known = Wait(Backend.Games.GetGame(game.id));
                Assert.Equal((true, score), (known.rounds![0].MeDone, known.MyScore));
                break;
            case GameMode.TournamentMode:
                Wait(() => Backend.Tournaments.Tournament is { tournamentId: > 0 });
                // Single also fails if the player is listed twice.
                Assert.Equal(score, Backend.Tournaments.DailyResults.Single(other => other.user?.userId == player).stats!.score);
                // Waits for the requests that are still out too. Otherwise a second delivery of
                // the same round could arrive after the count below was read.
                Wait(() => !new KeptRounds().GetOrCreateNew().Any() && Skylance.QueueExecutor.GetRequestsOut() == 0);
                // The round was already sent once before the program ended, and the kept copy may
                // be sent again. It must still count as one.
                Assert.Equal(1, Wait(Backend.Tournaments.GetTournamentPlayerStats()).playerStats!.playedRounds);
                break;
            case GameMode.EventMode:
                var events = Host.Scenes.Find<EventBackendBehaviour>()!;
                Wait(() => events.GetAllEvents().Exists(room => room.GetAllPlayerStates()[player].Score == score));
                break;
        }
        // Both sides are sorted, so only the words matter and not the order in which they were
        // stored.
        Assert.Equal(words.Order(), PrivateUserStatePersistedData.Instance.GetOrCreateNew().Progress.Words.Order());
    }

    /// <summary>
    /// The first update has words of helpers, and its time of 1000 stays. The second has none, and
    /// the same 1000 is replaced. Both go into the record that was given to Begin, so the test can
    /// read the outcome from its own variable.
    /// </summary>
    [Fact]
    public void A_round_has_the_time_of_its_last_word_but_not_of_a_helpers()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        OpenMainScene();
        Host.Advance(1);
        var keeper = Locator.Get<RoundKeeper>();
        var round = new RoundRecord();
        keeper.Begin(round);

        keeper.Update(new GameRoundResult { Time = 1000, HelpersWords = 2 }, 0);
        Assert.Equal(1000, round.Result.Time);
        keeper.Update(new GameRoundResult { Time = 1000 }, 0);
        Assert.NotEqual(1000, round.Result.Time);
    }

    /// <summary>
    /// The device's copy says that the round is done, but the test never sends it. A start that
    /// relied on this copy alone would drop the round, so the test asks for the game again and
    /// checks the copy's score too.
    /// </summary>
    [Fact]
    public void A_round_that_only_the_devices_copy_of_the_game_has_is_handed_in()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        OpenMainScene();
        Host.Advance(1);
        var game = Wait(Backend.Games.RequestRandomOpponent(0));
        Preferences.SetInt("AutoSolverEnable", 1);
        Host.Scenes.FindAll<GameController>(includeInactive: true).Single().OpenView(game, GameMode.NormalGame);
        Host.Advance(6);
        var score = GameResultData.Instance!.totalScore;
        // A game that is over first adds the round to its copy, and then sends it. Here, the program ends in between.
        game.rounds![0].player1Done = true;
        Skylance.Instance!.TessaryCache.PutCacheEntry(game);

        KillProgram();
        StartGame();
        OpenMainScene();
        Wait(() => !new KeptRounds().GetOrCreateNew().Any());
        Assert.Equal((true, score), (Wait(Backend.Games.GetGame(game.id)).rounds![0].MeDone, Backend.Games.GetGameFromCache(game.id)!.MyScore));
    }

    /// <summary>
    /// Ends the program twice for the same round: first just before the claim is stored in
    /// LedgerEntries, then just after. The third start may finish undisturbed, and the balance must
    /// then be the chips of one round, not of two or three.
    /// </summary>
    [Theory]
    [InlineData(GameMode.NormalGame)]
    [InlineData(GameMode.EventMode)]
    public void The_chips_of_a_round_are_paid_once_if_the_program_ends_before_or_after_it_has_stored_the_claim(GameMode mode)
    {
        StartServer();
        StartGame();
        RegisterGuest();
        OpenMainScene();
        Host.Advance(1);
        var isEvent = mode == GameMode.EventMode;
        if (isEvent)
        {
            JoinEvent();
        }
        Preferences.SetInt("AutoSolverEnable", 1);
        var round = Host.Scenes.FindAll<GameController>(includeInactive: true).Single();
        round.OpenView(isEvent ? new Game { rounds = [new GameRound()] } : Wait(Backend.Games.RequestRandomOpponent(0)), mode);
        Host.Advance(1);
        // Adds experience by hand. The check for chips above 0 below matters, because with 0 chips
        // the comparison of the balance would hold even if nothing was ever paid.
        GameResultData.Instance!.AddXP(80);
        Host.Advance(5);
        var chips = GameResultData.Instance.GetChipsGained();
        Assert.True(chips > 0);

        Dictionary<string, byte[]>? disk = null;
        // In an event, the round is left and the next start hands it in, so the handler is
        // attached after StartGame and before the main scene opens. In a normal game, the running
        // program ends the round itself, so the handler must be there before EndGame.
        if (isEvent)
        {
            KillProgram();
            StartGame();
            Backend.Commerce.LedgerEntries.OnBeforeUpdate += End;
            OpenMainScene();
        }
        else
        {
            Backend.Commerce.LedgerEntries.OnBeforeUpdate += End;
            round.EndGame();
        }
        StartAgain();
        // Now the program ends after the claim is stored, while the server is stopped before it
        // can pay. The next start has to find the claim and settle it once.
        Backend.Commerce.LedgerEntries.OnUpdated += End;
        OpenMainScene();
        StartAgain();
        OpenMainScene();
        // Both lists must be empty: no round is waiting, and no claim is open.
        Wait(() => !new KeptRounds().GetOrCreateNew().Any() && !Backend.Commerce.LedgerEntries.GetOrCreateNew().Any());
        Assert.Equal(chips, Wait(Backend.Commerce.RequestGetBalance(CurrencyId.Chips))!.Amount);

        // The next round earns as many chips, and is paid as well.
        new RoundRecord { Mode = mode, Chips = chips, Result = new GameRoundResult { Time = 1 } }.Reward();
        Wait(() => Backend.Commerce.AvailableChips == 2 * chips);

        // Keeps the disk as it is at the moment of the event, and then stops the server so that
        // the payment gets no further. If the event fires again, the first snapshot stays.
        void End(List<LedgerEntry> entries)
        {
            disk ??= ReadDisk();
            StopServer();
        }

        void StartAgain()
        {
            // The snapshot is taken inside the event, so this waits for it. The program then ends
            // with exactly that disk, and the variable is cleared so that the next End can take a
            // new one.
            Wait(() => disk is not null);
            KillProgram(disk);
            disk = null;
            StartServerAgain();
            StartGame();
        }
    }

    /// <summary>
    /// The record with mode 99 is stored before the main scene opens, so the start has to deal with
    /// it. It must still be first in the list afterwards, and a normal game must open regardless.
    /// </summary>
    [Fact]
    public void A_round_of_a_mode_that_only_a_newer_version_has_waits_for_it_and_disturbs_no_other()
    {
        StartServer();
        StartGame();
        new KeptRounds().UpdateData(rounds => rounds.Add(new RoundRecord { Player = RegisterGuest(), Mode = (GameMode)99 }));
        OpenMainScene();
        Host.Advance(1);

        Assert.True(Host.Scenes.FindAll<GameController>(includeInactive: true).Single().OpenView(Wait(Backend.Games.RequestRandomOpponent(0)), GameMode.NormalGame));
        Assert.Equal((GameMode)99, new KeptRounds().GetOrCreateNew()[0].Mode);
    }

    [Fact]
    public void A_new_level_by_a_left_round_is_celebrated_after_the_next_start()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        // Experience given beforehand brings the player close to the next level, so that the round
        // is what lifts them to level 2.
        Wait(Backend.Games.AddUserExperience(99));
        OpenMainScene();
        Host.Advance(1);
        Preferences.SetInt("AutoSolverEnable", 1);
        Host.Scenes.FindAll<GameController>(includeInactive: true).Single().OpenView(Wait(Backend.Games.RequestRandomOpponent(0)), GameMode.NormalGame);
        Host.Advance(12);
        KillProgram();

        StartGame();
        OpenMainScene();
        Wait(() => Shows("Congratulations!") && Shows("Level 2"));
    }

    /// <summary>An interrupted round may end before the server has sent the achievements. It must not give the player one of them again.</summary>
    [Fact]
    public void The_next_start_knows_by_itself_which_awards_the_player_has()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        // The achievements must have arrived before one of them can be completed.
        Wait(() => Backend.Achievements.AchievementsList is not null);
        Backend.Achievements.UpdateCompleteLevelForAchievement(1, GameAchievement.NOLIMIT);
        KillProgram();

        StartGame();
        // Reads the device's copy directly after the start, with no waiting and no main scene.
        // Find returns the first entry of this kind.
        Assert.True(Backend.Achievements.GetAchievementListFromCache()!.achievement!.Find(static level => level.achievement == GameAchievement.NOLIMIT)!.IsCompleted);
    }

    /// <summary>
    /// The kept round belongs to its player. Another login must neither deliver nor delete it, and
    /// when the first player returns, it is handed in while the game refuses to open.
    /// </summary>
    [Fact]
    public void A_left_round_waits_through_a_logout_and_another_players_login_and_nobody_plays_it_again()
    {
        StartServer();
        StartGame();
        Wait(Backend.Player.RegisterUser("anna", "secret", null, null));
        OpenMainScene();
        Host.Advance(1);
        var game = Wait(Backend.Games.RequestRandomOpponent(0));
        Preferences.SetInt("AutoSolverEnable", 1);
        Find<GameController>().OpenView(game, GameMode.NormalGame);
        Host.Advance(6);
        var score = GameResultData.Instance!.totalScore;
        KillProgram();

        StartGame();
        // Logs out before the main scene opens, so the round has had no chance to be handed in
        // under its own player.
        LogOut();
        Wait(Backend.Player.RegisterUser("ben", "secret", null, null));
        OpenMainScene();
        Host.Advance(1);
        Assert.Single(new KeptRounds().GetOrCreateNew());

        LogOut();
        Wait(Backend.Player.LoginWithUsername("anna", "secret"));
        OpenMainScene();
        // Passes just one frame, so that the attempt to play again comes as early as possible.
        Host.Frame();
        Assert.False(Find<GameController>().OpenView(game, GameMode.NormalGame));
        Wait(() => Backend.Games.GetGameFromCache(game.id)?.MyScore == score);
        Assert.Empty(new KeptRounds().GetOrCreateNew());
        Assert.Equal(score, Wait(Backend.Games.GetGame(game.id)).MyScore);

        // Clears everything that a logout can be told to clear here. The kept round has to survive
        // even this.
        void LogOut() => Wait(Skylance.Logout(clearPersistence: true, clearCache: true, clearQueueExecutorJobs: true, clearQueueExecutorListeners: true));

        T Find<T>() where T : Component => Host.Scenes.FindAll<T>(includeInactive: true).Single();
    }

    /// <summary>
    /// The login ends during the round, but the round goes on and the player can see the result and
    /// the statistics. Only on leaving them does the intro scene appear. The score must be there
    /// after the next login.
    /// </summary>
    [Fact]
    public void A_login_that_another_device_ends_lasts_until_the_player_is_home_from_their_round_which_counts()
    {
        StartServer();
        StartGame();
        Wait(Backend.Player.RegisterUser("anna", "secret", null, null));
        // Registered beforehand, so that the program can load this scene when the player is sent
        // back to it.
        Host.Scenes.Register(IntroScene.Name, IntroScene.Build);
        OpenMainScene();
        Host.Advance(1);
        var game = Wait(Backend.Games.RequestRandomOpponent(0));
        Preferences.SetInt("AutoSolverEnable", 1);
        var round = Host.Scenes.FindAll<GameController>(includeInactive: true).Single();
        round.OpenView(game, GameMode.NormalGame);
        Host.Advance(6);

        // A second client of the same account logs in and changes the password, which ends the
        // login of the first device.
        var laptop = new BareClient(DeploymentSettings.Current, () => Server.Address, "laptop");
        laptop.User = Wait(laptop.SendAsync(new RequestLogin { user = new SessionUser { username = "anna", password = Encryption.Encode("secret") } }));
        Wait(laptop.SendAsync(new RequestUpdateUserDict { user = new() { ["password"] = Encryption.Encode("new") } }));
        // The answer does not matter. The request makes the device notice that its login is over.
        _ = Backend.Games.GetAllGameLists();
        Wait(() => !Skylance.IsLoggedIn);
        Host.Advance(6);
        Assert.True(round.TimeController.isTimeRunning);

        round.EndGame();
        Arrive<GameOverController>();
        var score = GameResultData.Instance!.totalScore;
        Host.Advance(3);
        Host.Click(Host.Scenes.Find<GameOverController>()!);
        Arrive<StatsController>();
        Wait(() =>
        {
            // The back key first closes popups, for example about an achievement. So it is pressed until the player has left the game.
            if (IsOn<StatsController>() || IsOn<AchievementDetailsController>())
            {
                Back();
            }
            return Host.Scenes.Active.Name == IntroScene.Name;
        });

        StartGame();
        Wait(Backend.Player.LoginWithUsername("anna", "new"));
        Wait(() => Wait(Backend.Games.GetGame(game.id)).MyScore == score);
    }

    /// <summary>
    /// Joins a room on one day and another a day later. The round is played in the later room, and
    /// its score must be found under that room's id after the restart.
    /// </summary>
    [Fact]
    public void A_round_of_an_event_goes_into_the_room_of_its_day()
    {
        StartServer();
        StartGame();
        var player = RegisterGuest();
        OpenMainScene();
        Host.Advance(1);
        JoinEvent();
        WallClock.Source = Clock;
        Clock.Ahead = TimeSpan.FromDays(1);
        Host.Advance(1);
        JoinEvent();
        var today = ActiveEventRoom.Room!.GetRoomId();
        Preferences.SetInt("AutoSolverEnable", 1);
        Host.Scenes.FindAll<GameController>(includeInactive: true).Single().OpenView(new Game { rounds = [new GameRound()] }, GameMode.EventMode);
        Host.Advance(6);
        var score = GameResultData.Instance!.totalScore;

        KillProgram();
        StartGame();
        // Set again after the start and before the main scene opens, so that the round is handed
        // in on the shifted day.
        WallClock.Source = Clock;
        OpenMainScene();
        Wait(() => Host.Scenes.Find<EventBackendBehaviour>()?.GetAllEvents().Find(room => room.GetRoomId() == today)?.GetAllPlayerStates()[player].Score == score);
    }

    /// <summary>
    /// The event ends before the round can be handed in, so the player gets the ticket and the
    /// booster back. With a ticket of 5 the balance must become 5, and with 0 it stays 0 while the
    /// booster still returns.
    /// </summary>
    [Theory]
    [InlineData(5)]
    [InlineData(0)]
    public void A_round_of_an_event_that_is_over_by_the_next_start_costs_nothing(int ticket)
    {
        StartServer();
        StartGame();
        RegisterGuest();
        OpenMainScene();
        Host.Advance(1);
        JoinEvent();
        Host.Scenes.FindAll<GameController>(includeInactive: true).Single().OpenView(new Game { rounds = [new GameRound()] }, GameMode.EventMode);
        Host.Advance(2);

        KillProgram();
        StartGame();
        // Changes the kept record between the start and the main scene, as if the round had cost
        // this ticket and booster and its event had ended a minute ago.
        new KeptRounds().UpdateData(rounds =>
        {
            (rounds[0].Ticket, rounds[0].Boosters) = (ticket, BoosterSubtype.BonusTile_L1);
            rounds[0].EventEnd = WallClock.UtcNow.AddMinutes(-1);
        });
        OpenMainScene();
        Wait(() => Backend.Commerce.AvailableChips == ticket && !new KeptRounds().GetOrCreateNew().Any());
        Assert.Equal(BoosterSubtype.BonusTile_L1, Host.Scenes.Find<TieredBoosterManager>()!.GetCurrentBoosters(BoosterPlacement.Events));
        Assert.Empty(new KeptRounds().GetOrCreateNew());
    }

    /// <summary>
    /// Needs an open main scene, because the events are looked up there. It takes the first
    /// accumulator event that has already begun. The room arrives through a callback, so it is
    /// awaited before ActiveEventRoom is set for the round that follows.
    /// </summary>
    private void JoinEvent()
    {
        var events = Host.Scenes.Find<EventBackendBehaviour>()!;
        var data = Worbix.Events.EventScheduler.GetAllEvents().First(static data => data.Mode == Mode.Accumulator && data.StartDate < WallClock.UtcNow);
        EventRoom? room = null;
        events.JoinOrCreateRoom("daily_event", data, 20, new EventPlayerState(), joined => room = joined);
        Wait(() => room is not null);
        ActiveEventRoom.Config(room!, data, events);
    }
}
