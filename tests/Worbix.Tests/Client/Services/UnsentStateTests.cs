/*
 * Checks that what the player does isn't lost, undone or told twice when the connection, the disk,
 * the program or a second machine gets in the way. The public and private user states are changed
 * in memory, saved to files and sent through Backend.States, while ReadServer shows what the
 * server holds. The tests break one of these steps, by stopping the server, blocking a file or
 * killing the program, then start the game again and compare both sides. A second machine is
 * played by a BareClient in the same session, or by writing a state straight to the server.
 */
using Worbix.Help;

namespace Worbix.Tests.Client;

public sealed class UnsentStateTests : RealServer
{
    /// <summary>
    /// The kind of state that nearly all of these tests are about. Its text form is also the name
    /// under which the server is asked for the state, and part of the file name on disk.
    /// </summary>
    private static UserStateType Private => UserStateType.PrivateClientOnlyReadWriteType;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_badge_chosen_without_a_connection_is_still_worn_after_a_restart(bool logsOut)
    {
        const string Badge = "TournamentBadgeGoldExpert";
        StartGame();
        StartServer();
        RegisterGuest();
        // Keeps only the scheme, host and port, without a path. The new server has to listen at
        // the same place, as the game was connected to it there.
        var address = new Uri(Server.Address).GetLeftPart(UriPartial.Authority);
        StopServer();
        PublicUserStatePersistedData.Instance.SetBadgeProductId(Badge);
        // The server is off, so this can't be answered and isn't awaited. The second that follows
        // lets the game store the unsent badge.
        _ = Backend.States.RequestWriteUserState(UserStateType.PublicClientReadWriteType);
        Host.Advance(1);
        // Has to be read before the logout, which clears the player's data. The login further down
        // needs the name.
        var player = CoreSessionPlayerPersistedData.Instance.GetUsername()!;
        if (logsOut)
        {
            Wait(Skylance.Logout(clearPersistence: true, clearCache: true, clearQueueExecutorJobs: true, clearQueueExecutorListeners: true));
            Preferences.DeleteAll();
            // Proves that the player's readable state is really gone, so the badge at the end is
            // no leftover of it.
            Assert.Null(PublicUserStatePersistedData.Instance.GetBadgeProductId());
        }

        StartGame();
        StartServer(address);
        if (logsOut)
        {
            Wait(Backend.Player.LoginWithUsername(player, "secret"));
        }
        // Looks at the raw data on the server until the badge is in it. Reading through
        // Backend.States too early could return a state without the badge.
        Wait(() => Wait(Backend.Player.Requests.ReadUserState("public_client_read_write_type")).userStateData?.Contains(Badge) == true);

        // Without writing back, this only fetches, so the last check sees what the server has
        // stored.
        Wait(Backend.States.RequestPublicUserState(writeBackToServer: false));
        Assert.Equal(Badge, PublicUserStatePersistedData.Instance.GetBadgeProductId());
    }

    [Fact]
    public void An_award_that_the_player_has_not_seen_yet_waits_for_them_when_the_game_is_killed()
    {
        StartGame();
        StartServer();
        RegisterGuest();
        Wait(() => Backend.Achievements.MapAchievement.Count > 0);
        // The achievements have to be loaded first, as there would be no level to complete
        // otherwise.
        Backend.Achievements.UpdateCompleteLevelForAchievement(1, GameAchievement.DABOMB);
        Host.Advance(1);
        // Ends the program without an orderly shutdown. The award must already be on disk by now,
        // since nothing gets another chance to save it.
        KillProgram();

        StartGame();
        Wait(() => Backend.Achievements.MapAchievement.Count > 0);
        Assert.Equal(nameof(GameAchievement.DABOMB), Backend.Achievements.NewlyCompletedAchievements.Single()[0].name);
        // Marks the award as told. The mark has to last beyond the next start, where the list is
        // expected to be empty.
        Backend.Achievements.CountAsTold();

        StartGame();
        Wait(() => Backend.Achievements.MapAchievement.Count > 0);
        Assert.Empty(Backend.Achievements.NewlyCompletedAchievements);
    }

    [Fact]
    public void A_change_on_one_machine_undoes_nothing_that_another_has_done()
    {
        StartGame();
        StartServer();
        RegisterGuest();
        Wait(Backend.States.RequestPrivateUserState(writeBackToServer: false));
        Backend.States.Send(Private);
        PrivateUserStatePersistedData.Instance.AddCampaign(new CampaignUserState { Id = 1, Weeks = [new WeekUserState()] });
        Wait(Backend.States.RequestWriteUserState(Private));

        // A copy of the server's state stands for the other machine. It is written back past
        // Backend.States, so this client doesn't notice that the week has been purchased.
        var laptop = ReadServer();
        laptop.Campaigns[0].Weeks[0].Purchased = true;
        Wait(Backend.Player.Requests.WriteUserState($"{Private}", laptop));
        // This client's own copy still has the week as not purchased. Writing that copy over the
        // server's would undo the purchase, so the two changes have to be merged.
        PrivateUserStatePersistedData.Instance.PurchaseBundle("starter");
        Wait(Backend.States.RequestWriteUserState(Private));

        // The server and this client must agree: each needs the change made here and the one made
        // on the laptop.
        foreach (var state in new[] { ReadServer(), PrivateUserStatePersistedData.Instance.Get()! })
        {
            Assert.True(state.Campaigns[0].Weeks[0].Purchased);
            Assert.Equal(1, state.BundleUserStates[0].PurchaseCount);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_the_player_has_bought_reaches_the_server_from_a_full_disk(bool isReadAgain)
    {
        StartGame();
        StartServer();
        RegisterGuest();
        Wait(Backend.States.RequestPrivateUserState(writeBackToServer: false));
        var folder = Skylance.GetPersistencePath(SkylanceConfig.Instance.GetEnvironment());
        // Simulates a full disk. The program writes each file as "NAME%new" first, and can't do that while a folder has this name.
        var walls = Directory.GetFiles(folder).Select(static file => Directory.CreateDirectory($"{file}%new")).ToList();
        // The first two bundles are bought while no existing file can be replaced, so they live
        // only in memory and on the server.
        foreach (var bundle in new[] { "starter", "welcome", "summer" })
        {
            PrivateUserStatePersistedData.Instance.PurchaseBundle(bundle);
            var answer = Backend.States.RequestWriteUserState(Private);
            // Room returns after the last write has been requested but before its answer is
            // awaited, so the answer is handled on a disk that works again.
            if (bundle == "summer" && !isReadAgain)
            {
                walls.ForEach(static wall => wall.Delete());
            }
            Wait(answer);
        }
        // In this variant the disk stays full during all three purchases and while the player is
        // read again. The later purchase of chips gives the game a reason to save once there is
        // room.
        if (isReadAgain)
        {
            Wait(Backend.Player.ReadAgain());
            Host.Advance(1);
            walls.ForEach(static wall => wall.Delete());
            Wait(Buy("ChipsPack1"));
        }

        // After the next start, the player still has all these purchases.
        StartGame();
        Wait(Backend.States.RequestPrivateUserState(writeBackToServer: false));
        Assert.Equal(3, ReadServer().BundleUserStates.Count);
    }

    [Fact]
    public void What_a_full_disk_has_refused_is_saved_when_the_game_ends()
    {
        StartGame();
        StartServer();
        RegisterGuest();
        PrivateUserStatePersistedData.Instance.PurchaseBundle("starter");
        var folder = Skylance.GetPersistencePath(SkylanceConfig.Instance.GetEnvironment());
        var walls = Directory.GetFiles(folder).Select(static file => Directory.CreateDirectory($"{file}%new")).ToList();
        // Only this second bundle meets the blocked files; the first was bought while there was
        // room. The file therefore lags behind the memory by one purchase.
        PrivateUserStatePersistedData.Instance.PurchaseBundle("welcome");
        walls.ForEach(static wall => wall.Delete());

        // Nothing changes after the folders are gone, so the save has to happen when the running
        // game ends, which StartGame brings about before the next one begins.
        StartGame();
        Assert.Equal(2, PrivateUserStatePersistedData.Instance.GetOrCreateNew().BundleUserStates.Count);
    }

    [Fact]
    public void A_booster_used_on_a_full_disk_can_be_won_again_on_another_machine()
    {
        const BoosterPlacement Events = BoosterPlacement.Events;
        StartGame();
        StartServer();
        var player = RegisterGuest();
        Set(BoosterSubtype.BonusTile_L0);
        // Keeps the server's state with the booster still in it. Written again later, it stands
        // for another machine on which the booster was won once more.
        var won = ReadServer();
        var folder = Skylance.GetPersistencePath(SkylanceConfig.Instance.GetEnvironment());
        // Blocks a single file, the private state of this player. Other files can still be saved.
        var wall = Directory.CreateDirectory(Path.Combine(folder, $"userState_{Private}_{player}%new"));
        // The server hears that the booster is used, while the file can't take it. Memory and disk
        // now disagree.
        Set(BoosterSubtype.None);
        wall.Delete();

        StartGame();
        // The player has the booster again from elsewhere. If the game took its earlier use for a
        // change that is still to be sent, it would wrongly remove the booster here.
        Wait(Backend.Player.Requests.WriteUserState($"{Private}", won));
        Wait(Backend.States.RequestPrivateUserState(writeBackToServer: false));
        Assert.Equal(BoosterSubtype.BonusTile_L0, PrivateUserStatePersistedData.Instance.Get()!.Boosters.GetPlayerBoosters(Events));

        // Changes the boosters locally and waits for the server's answer, so that the next step
        // starts from a state that the server knows.
        void Set(BoosterSubtype boosters)
        {
            PrivateUserStatePersistedData.Instance.UpdateData(state => state.Boosters.SetPlayerBoosters(Events, boosters));
            Wait(Backend.States.RequestWriteUserState(Private));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_the_server_has_heard_of_on_a_full_disk_is_not_undone_by_the_next_start(bool hasRoomAtTheEnd)
    {
        StartGame();
        StartServer();
        var player = RegisterGuest();
        PrivateUserStatePersistedData.Instance.UpdateData(
            static state => state.AddCampaign(new CampaignUserState { Id = 7, Weeks = [new WeekUserState { BotGameId = 123 }] }));
        Wait(Backend.States.RequestWriteUserState(Private));
        var folder = Skylance.GetPersistencePath(SkylanceConfig.Instance.GetEnvironment());
        // From here on the file keeps the game id 123, while memory and server go on to 0.
        var wall = Directory.CreateDirectory(Path.Combine(folder, $"userState_{Private}_{player}%new"));
        PrivateUserStatePersistedData.Instance.UpdateData(static state => state.Campaigns[0].Weeks[0].BotGameId = 0);
        Wait(Backend.States.RequestWriteUserState(Private));
        // With room, the ending game can still correct its file. Without it, the next start begins
        // with the old 123.
        if (hasRoomAtTheEnd)
        {
            wall.Delete();
        }

        StartGame();
        // Writing back is allowed here on purpose: this is the moment when an old 123 from the
        // disk could overwrite the newer 0 on the server.
        Wait(Backend.States.RequestPrivateUserState(writeBackToServer: true));
        // Waits until no request is out, so that an unwanted write would have reached the server
        // before it is read.
        Wait(() => Skylance.QueueExecutor.GetRequestsOut() == 0);
        Assert.Equal(0, ReadServer().Campaigns[0].Weeks[0].BotGameId);
    }

    [Fact]
    public void A_player_whose_name_a_full_disk_has_not_taken_still_owns_what_it_took()
    {
        StartGame();
        StartServer();
        Wait(Backend.Player.RegisterUser("anna", "secret", null, null));
        Wait(Backend.States.RequestPrivateUserState(writeBackToServer: false));
        StopServer();
        // With the server off, this purchase exists only on this machine.
        PrivateUserStatePersistedData.Instance.PurchaseBundle("starter");
        var folder = Skylance.GetPersistencePath(SkylanceConfig.Instance.GetEnvironment());
        KillProgram();
        // Without this file the game no longer knows who was playing, although the purchases in
        // the other files are still there. That is the state a disk leaves behind when it has room
        // for one file and not for the other.
        File.Delete(Path.Combine(folder, "player"));

        StartGame();
        StartServerAgain();
        Wait(Backend.Player.RegisterUser("bert", "secret", null, null));
        Wait(Backend.States.RequestPrivateUserState(writeBackToServer: false));
        // The stored purchase belongs to anna. The next player on the machine must neither see it
        // nor have it sent in their name.
        Assert.Empty(PrivateUserStatePersistedData.Instance.GetBundleUserStates());
        Wait(Backend.Player.LoginWithUsername("anna", "secret"));
        // Once anna is back, her purchase is found on disk and sent without any further action, so
        // the test only has to watch the server.
        Wait(() => ReadServer().BundleUserStates.Count == 1);
    }

    [Fact]
    public void What_the_player_does_on_one_machine_shows_on_another_that_was_left_open()
    {
        StartGame();
        StartServer();
        var player = RegisterGuest();
        Wait(Backend.States.RequestPrivateUserState(writeBackToServer: false));
        // The second machine uses the same user id and session, so the server takes its requests
        // for those of the same player. This client isn't told about them.
        var laptop = new BareClient(DeploymentSettings.Current, () => Server.Address, "laptop")
        {
            User = new SessionUser { userId = player, session = Skylance.QueueExecutor.Session },
        };
        Wait(laptop.SendAsync(new RequestUpdateExperience { xpGained = 300 }));
        Wait(laptop.SendAsync(new RequestPurchase2 { product = new CommerceProduct { name = "WidgetWordCount" }, currency = "1", numberOfProducts = 1 }));
        var state = new PrivateUserState();
        state.AddCampaign(new CampaignUserState { Id = 7 });
        Wait(laptop.SendAsync(new RequestWriteUserState2($"{Private}", state)));

        // Returning to the window makes the game ask the server again. Level, inventory and
        // campaigns must then show what the laptop has done, without a restart.
        ComeBack();
        Wait(static () => Backend.Player.corePlayerData.GetUserLevel() == 3 && Backend.Player.HasInventory("WidgetWordCount"));
        Wait(static () => PrivateUserStatePersistedData.Instance.GetCampaigns() is [{ Id: 7 }]);

        Wait(laptop.SendAsync(new RequestPurchase2 { product = new CommerceProduct { name = "ChipsPack1" }, currency = "1", numberOfProducts = 1 }));
        // The second purchase is discovered in another way: the window keeps its focus, and a
        // refresh is tried after 61 seconds.
        Host.Advance(61);
        Backend.Player.TryRefreshData();
        Wait(static () => Backend.Commerce.AvailableCoins == 80);
    }

    [Fact]
    public void What_another_machine_has_used_up_does_not_come_back_with_a_slow_answer()
    {
        const BoosterPlacement Events = BoosterPlacement.Events;
        StartServer();
        StartGame();
        var player = RegisterGuest();
        Wait(Backend.States.RequestWriteUserState(Private));
        var laptop = new BareClient(DeploymentSettings.Current, () => Server.Address, "laptop")
        {
            User = new SessionUser { userId = player, session = Skylance.QueueExecutor.Session },
        };
        // Reads twice to get two separate objects. With a shared one, adding the booster to one
        // copy would also put it into the other.
        var (before, bought) = (ReadServer(), ReadServer());
        bought.Boosters.SetPlayerBoosters(Events, BoosterSubtype.BonusTile_L0);
        Wait(laptop.SendAsync(new RequestWriteUserState2($"{Private}", bought)));

        Weather.Plan("readUserState2", Fate.Answered, seconds: 3);
        // The server looks up its answer while the booster is there, but the answer needs 3
        // seconds. The frame and LetArrive make sure that the question arrives before the laptop's
        // next write.
        var read = Backend.States.RequestPrivateUserState(writeBackToServer: false);
        Host.Frame();
        Weather.LetArrive();
        // A purchase and its write begin while the old answer is still under way, so the client
        // has to merge its own change with data that is going out of date.
        PrivateUserStatePersistedData.Instance.PurchaseBundle("starter");
        var write = Backend.States.RequestWriteUserState(Private);
        // Writes the state without the booster: the laptop has used it up. The delayed answer,
        // which still contains it, comes in during the 4 seconds that follow.
        Wait(laptop.SendAsync(new RequestWriteUserState2($"{Private}", before)));
        Host.Advance(4);
        Wait(Task.WhenAll(read, write));

        Assert.Equal(BoosterSubtype.None, PrivateUserStatePersistedData.Instance.Get()!.Boosters.GetPlayerBoosters(Events));
        // The laptop's last write knew nothing of the bundle, yet the bundle must not be lost.
        Assert.Single(ReadServer().BundleUserStates);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nobody_is_congratulated_again_on_what_they_have_reached_on_another_machine(bool staysOpen)
    {
        StartGame();
        StartServer();
        var player = RegisterGuest();
        // The pattern fails on null as well, so this waits until the achievements are loaded and
        // proves that the level is still open at the start.
        Wait(static () => GetLevel() is { IsCompleted: false });
        var laptop = new BareClient(DeploymentSettings.Current, () => Server.Address, "laptop")
        {
            User = new SessionUser { userId = player, session = Skylance.QueueExecutor.Session },
        };
        Wait(laptop.SendAsync(new RequestReportAchievement
        {
            achievement = new Achievement { achievementId = GetLevel()!.achievementId, userAchievement = new UserAchievement { completed = true } },
        }));
        var state = new PrivateUserState();
        // Adds 100 different texts, "0" to "99". A set keeps one of each, so a count of 100 later
        // shows that the laptop's progress has arrived.
        state.Progress.Words.UnionWith(Enumerable.Range(0, 100).Select(static number => $"{number}"));
        Wait(laptop.SendAsync(new RequestWriteUserState2($"{Private}", state)));

        if (staysOpen)
        {
            ComeBack();
        }
        else
        {
            StartGame();
        }
        // Both the words and the completed level have to be in before the check for news.
        // Otherwise an empty list could merely mean that nothing had arrived yet.
        Wait(static () => PrivateUserStatePersistedData.Instance.Get()?.Progress.Words.Count == 100 && GetLevel() is { IsCompleted: true });
        Assert.Empty(Backend.Achievements.NewlyCompletedAchievements);

        // Gives the first level of the achievement, or null as long as there is no list for it.
        static Achievement? GetLevel() => Backend.Achievements.GetAchievementForKey(GameAchievement.DICTIONARY)?[0];
    }

    [Fact]
    public void An_award_for_a_game_is_told_on_one_machine_only()
    {
        StartGame();
        StartServer();
        var player = RegisterGuest();
        Wait(static () => GetLevel() is { IsCompleted: false });
        var laptop = new BareClient(DeploymentSettings.Current, () => Server.Address, "laptop")
        {
            User = new SessionUser { userId = player, session = Skylance.QueueExecutor.Session },
        };
        Wait(laptop.SendAsync(new RequestReportAchievement
        {
            achievement = new Achievement { achievementId = GetLevel()!.achievementId, userAchievement = new UserAchievement { completed = true } },
        }));

        // A game that ended 5 to 5 is a tie, and this client's copy still has the level as open.
        // It therefore finds the award by itself, after the laptop has already reported it.
        AchievementHelper.CheckAchievementForFinishedGames([new Game { id = 7, state = (int)GameState.FINISHED, player1Score = 5, player2Score = 5 }]);

        // Completion has to arrive here too, but without an entry among the new awards, since the
        // player was told on the laptop.
        Wait(static () => GetLevel() is { IsCompleted: true });
        Assert.Empty(Backend.Achievements.NewlyCompletedAchievements);

        static Achievement? GetLevel() => Backend.Achievements.GetAchievementForKey(GameAchievement.TIE)?[0];
    }

    [Fact]
    public void A_player_who_logs_in_where_another_was_remembered_finds_nothing_of_theirs()
    {
        StartGame();
        StartServer();
        Wait(Backend.Player.RegisterUser("anna", "secret", null, null));
        // Clears everything that is stored for anna, and bert then becomes the player whom the
        // machine remembers.
        Wait(Skylance.Logout(clearPersistence: true, clearCache: true, clearQueueExecutorJobs: true, clearQueueExecutorListeners: true));
        Wait(Backend.Player.RegisterUser("bert", "secret", null, null));
        Wait(Backend.States.RequestPrivateUserState(writeBackToServer: false));
        // Gives bert a game and a purchase, so that there is something of his that anna could
        // wrongly find after the restart.
        Wait(Backend.Games.RequestRandomOpponent(0));
        PrivateUserStatePersistedData.Instance.PurchaseBundle("starter");

        StartGame();
        // Logs in without a logout before it, so the change of player alone has to separate the
        // data of the two.
        Wait(Backend.Player.LoginWithUsername("anna", "secret"));

        Assert.Empty(PrivateUserStatePersistedData.Instance.GetBundleUserStates());
        Assert.Empty(Backend.Games.GetAllGameListsFromCache().Games);
        Wait(Backend.Player.LoginWithUsername("bert", "secret"));
        // The purchase was never explicitly sent. It must have outlived anna's login and reach the
        // server once bert is back.
        Wait(() => ReadServer().BundleUserStates.Count > 0);
    }

    [Fact]
    public void A_player_who_keeps_their_data_without_a_connection_still_has_it_after_the_last_day()
    {
        StartGame();
        StartServer();
        RegisterGuest();
        var privacy = new PrivacyMethods(Skylance.QueueExecutor);
        PrivacyResponseModel? answer = null;
        privacy.RequestDataRemoval(told => answer = told, null);
        // The removal has to be confirmed before the server goes off, or there would be nothing to
        // cancel.
        Wait(() => answer is { HasDataRemovalStatus: true });
        StopServer();
        // The player changes their mind without a connection, so the request can only be kept. The
        // second that follows gives the game time to do so.
        privacy.CancelDataRemoval(_ => { });
        Host.Advance(1);

        StartGame();
        // The clock passes the day of the removal while the server is off. When the server
        // returns, the stored cancellation has to reach it and still count.
        Clock.Ahead += TimeSpan.FromDays(15);
        StartServerAgain();
        // Waits until the player is logged in and the queue has delivered what it kept, the
        // cancellation included.
        Wait(() => !Skylance.QueueExecutor.IsLoggedOut && !Skylance.QueueExecutor.IsDelivering);
        Clock.Ahead += TimeSpan.FromMinutes(2);

        PrivacyResponseModel? status = null;
        new PrivacyMethods(Skylance.QueueExecutor).GetPrivacyRequestStatus(told => status = told);
        Wait(() => status is { Success: true, HasDataRemovalStatus: false });
    }

    /// <summary>The player returns to the game's window, which has stayed open.</summary>
    private void ComeBack()
    {
        // The game reacts to the return of the focus, so the focus has to be lost first. The 120
        // frames in between let the game run in the background for a while.
        Host.SetFocus(false);
        Host.Frame(120);
        Host.SetFocus(true);
    }

    /// <summary>
    /// Asks the server directly and leaves the client's own state untouched. Each call sends a new
    /// request, so a test may alter the result and write it back as another machine's copy.
    /// </summary>
    private PrivateUserState ReadServer() => Wait(Backend.Player.Requests.ReadUserState($"{Private}")).GetUserState<PrivateUserState>();
}
