/*
 * Plays the way from the title to the main scene, and the logouts that lead back to it, against a
 * server that the tests start, stop and start again. A typical test makes an account, sets up a
 * disturbance through Weather, Clock or the server, calls StartGame for the next visit and presses
 * buttons by their texts. What the device has stored outlives StartGame, and many tests depend on
 * that. A fate for a request has to be planned before the press that sends it. Slow answers are
 * timed in game seconds, so the tests add up their Host.Advance calls to pass the moment an answer
 * arrives.
 */
using Worbix.Account;
using Worbix.Help;
using Worbix.Lobby;
using Worbix.Round;

namespace Worbix.Tests.Account;

/// <summary>The way from the start of the program into the game, with the mouse and the real server.</summary>
public sealed class BootTests : TitleTest
{
    [Fact]
    public void A_new_player_is_in_the_game_after_two_presses_and_next_time_after_none()
    {
        StartAsGuest();
        var guest = Backend.Player.GetUserId();
        Assert.NotEqual(0, guest);
        Assert.True(ViewNavigationManager.FirstTimeUser);

        // If the program dies during the introduction, the next start shows it again.
        KillProgram();
        StartGame();
        WaitForMainScene();
        Arrive<TutorialController>();
        // The same id and a launch count of 2 show that the second start found the stored guest
        // and didn't register a new one.
        Assert.Equal((guest, 2), (Backend.Player.GetUserId(), Backend.Player.LaunchCount));
        // Two starts must not leave two ad managers behind.
        Assert.Single(Host.Scenes.FindAll<Worbix.Ads.AdsManager>());
    }

    [Fact]
    public void A_player_who_starts_the_game_by_an_invitation_sees_their_friends()
    {
        StartAsGuest();
        Backend.States.IntroduceOnce(ChangeNamePopupController.Welcomed);
        StartGame();
        // The invitation comes before the main scene is awaited, so it has to be kept until the
        // friends view can open. Its code belongs to nobody, and the message shows that the search
        // was really made.
        MainViewController.OpenInvitation("0123456789abcdef");
        Wait(() => Shows("Nobody found"));
        Assert.True(Host.Scenes.Find<FriendsViewController>() is { IsActiveAndEnabled: true });
    }

    [Fact]
    public void A_player_whose_login_was_ended_elsewhere_can_log_in_again_and_loses_nothing()
    {
        StartAsGuest();
        var user = Backend.Player;
        var (guest, name) = (user.GetUserId(), user.corePlayerData.GetUsername()!);

        // With a session that the server doesn't know, the next request is refused and the player
        // has to log in again.
        Skylance.Instance!.QueueExecutor.Session = "ended";
        user.RequestUpdateUser(new() { ["avatarId"] = 7 }).LogFailure();
        Press(name);
        WaitForMainScene();
        // The avatar was changed while the session was invalid. Asking the server until it reports
        // 7 shows that the change was kept and delivered after the new login.
        Wait(() => Wait(user.RequestReadUsers([$"{guest}"])).user!.Single().avatarId == 7);
    }

    [Fact]
    public void A_form_that_was_filled_in_without_a_server_stays_filled_in()
    {
        StartServer();
        StartGame();
        Press("Create account");
        Fill("Name", "Ottoline");
        Fill("Password", "secret");
        StopServer();
        Press("Create account", "OK");
        Wait(() => Shows("No connection"));
        StartServerAgain();
        // The first press closes the message. The second sends the form without filling it in
        // again, so the account can only get its name if the fields were kept.
        Press("OK", "Create account");
        WaitForMainScene();
        Assert.Equal("Ottoline", Backend.Player.corePlayerData.GetUsername());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_player_whom_the_server_has_forgotten_is_told_before_they_begin_anew(bool isPlaying)
    {
        StartAsGuest();
        StopServer();
        // Deleting the folder while the server is down makes the next one start without any
        // accounts, though the device still knows its guest.
        Directory.Delete(ServerFolder, recursive: true);
        StartServer();

        // The loss is noticed either by a request in the running game or by the login at the next
        // start. Both must lead to the same message.
        if (isPlaying)
        {
            Backend.Games.GetAllGameLists().LogFailure();
        }
        else
        {
            StartGame();
        }
        Wait(() => Shows("The server doesn't know this account any more*"));
        Press("OK", "Play as guest");
        if (isPlaying)
        {
            // After the logout, the terms have to be accepted again.
            Press("OK");
        }
        WaitForMainScene();
    }

    [Fact]
    public void Without_a_server_the_player_is_told_and_can_try_again()
    {
        StartAsGuest();
        // This keeps scheme, host and port and drops the path, so that the later server can be
        // started where the game looks for it. It has to be read before the server stops.
        var address = new Uri(Server.Address).GetLeftPart(UriPartial.Authority);
        StopServer();
        // On a fast connection, the question would be back before anybody sees that it was gone.
        Weather.LeastDelay = 2;

        StartGame();
        Press("Try again");
        // The question must go away and come back. Waiting only for its return could succeed on
        // the old one, before the second try had run.
        Wait(() => !Shows("Try again"));
        Wait(() => Shows("Try again"));
        StartServer(address);
        Press("Try again");
        WaitForMainScene();
    }

    [Fact]
    public void A_server_that_comes_back_during_the_start_opens_the_game_without_a_press()
    {
        StartAsGuest();

        StartGame();
        // The server stops after the login but before the main scene, so it is the loading that
        // follows the login which fails.
        Wait(() => Skylance.Instance is { IsLoggedIn: true });
        StopServer();
        Wait(() => Shows("Try again"));
        StartServerAgain();
        // Nothing is pressed here: the game has to notice by itself that the server is back.
        Wait(() => !Shows("Try again"));
        WaitForMainScene();
    }

    [Fact]
    public void Nobody_has_to_wait_for_a_slow_login_and_the_last_one_counts()
    {
        StartAsGuest();
        var (guest, name) = (Backend.Player.GetUserId(), Backend.Player.corePlayerData.GetUsername()!);

        // The first login is answered only after 25 seconds. The player gives up after 6 and logs
        // in again by picking their name.
        Weather.Plan("user/login", Fate.Answered, seconds: 25);
        StartGame();
        Host.Advance(6);
        Press("Don't wait");
        Press("Play as guest");
        Press(name);
        WaitForMainScene();
        var session = Skylance.Instance!.QueueExecutor.Session;
        // By now the answer to the first login has arrived too. Its session must not replace that
        // of the second login.
        Host.Advance(25);
        Assert.Equal((guest, session), (Backend.Player.GetUserId(), Skylance.Instance.QueueExecutor.Session));
    }

    [Fact]
    public void What_a_slow_server_says_of_the_devices_players_leaves_a_form_alone()
    {
        // Every answer now takes at least 15 seconds. The list of the device's players arrives 6 +
        // 12 = 18 seconds after the start, when the form is already open, and must not push it
        // aside.
        Weather = new Weather { LeastDelay = 15 };
        StartServer();
        StartGame();
        Host.Advance(6);
        Press("Don't wait", "Create account");
        Host.Advance(12);
        Assert.True(Shows("Who will you be?"));
    }

    /// <summary>
    /// After 6 + 12 = 18 seconds the abandoned login has either failed or succeeded. A failure must
    /// not ask for another try, and a success must not carry the player off into the game.
    /// </summary>
    [Theory]
    [InlineData(Fate.RequestLost)]
    [InlineData(Fate.Answered)]
    public void A_login_that_nobody_waits_for_any_more_leaves_the_next_players_form_alone(Fate fate)
    {
        StartAsGuest();
        Weather.Plan("user/login", fate, seconds: 15);
        StartGame();
        Host.Advance(6);
        Press("Don't wait", "Create account");
        Fill("Name", "Ottoline");
        Host.Advance(12);
        Assert.False(Shows("Try again"));
        Assert.True(Shows("Who will you be?"));
    }

    [Fact]
    public void A_player_who_no_longer_waits_for_a_login_hears_of_no_refusal_and_can_try_again()
    {
        IsShowcase = true;
        StartServer();
        StartGame();
        // The server is new and nobody is called Ottoline, so this login ends in a refusal. It
        // comes after 15 seconds, within the 6 + 10 that pass here, when nobody waits for it any
        // more.
        LogInSlowly(seconds: 15);
        Host.Advance(6);
        Press("Don't wait");
        Host.Advance(10);
        Assert.False(Shows("Nobody has this name"));

        Press("Log in with Facebook", "OK");
        Weather.Plan("user/loginFacebookUser", Fate.Answered, seconds: 15);
        Press("Log in");
        Host.Advance(6);
        // The second attempt needs neither the consent nor the network's own login again and must
        // not be held up by the first.
        Press("Don't wait", "Log in with Facebook");
        Host.Advance(1);
        WaitForMainScene();
    }

    [Fact]
    public void A_player_who_prefers_a_new_account_waits_for_its_settings()
    {
        StartAsGuest();
        var guest = Backend.Player.GetUserId();

        // The known guest's start hangs in this request, which gives the player time to leave it
        // with the back key.
        Weather.Plan("commerce/readDetails", Fate.Answered, seconds: 15);
        StartGame();
        Host.Advance(6);
        Back();
        Weather.Plan("user/register", Fate.Answered, seconds: 20);
        // The settings come ten seconds late. The main scene must not open before they are there,
        // or the new player would begin without them.
        Weather.Plan("game/clavor/settings", Fate.Answered, seconds: 10);
        // The device knows a guest already, so playing as a guest first offers that account. The
        // second press insists on a new one.
        Press("Play as guest", "Create account");
        WaitForMainScene();
        Assert.NotEqual(guest, Backend.Player.GetUserId());
        Assert.True(Backend.Settings.SettingsData.HasProperties);
    }

    [Fact]
    public void The_back_key_leaves_a_form_that_waits_where_the_mouse_can()
    {
        StartServer();
        StartGame();
        LogInSlowly(seconds: 25);
        // The login has only just begun, so the back key has no effect yet. It works after 6
        // seconds, when the mouse could press "Don't wait" as well.
        Back();
        Assert.False(Shows("Play as guest"));
        Host.Advance(6);
        Back();
        Assert.True(Shows("Play as guest"));
        Assert.False(Shows("Don't wait"));
    }

    [Fact]
    public void A_player_who_logs_out_is_known_again_on_this_device()
    {
        StartAsGuest();
        var guest = Backend.Player.GetUserId();
        OrientationHelper.SetRotationSetting(ScreenRotationSetting.AutoRotate);

        Host.Advance(0.5f);
        Locator.Get<SettingsMobileController>().Open();
        Host.Advance(0.5f);
        // A click on the label switches the sound off. This is the player's own setting, which the
        // logout has to remove.
        Host.Click(Host.Scenes.FindAll<Label>().Single(static label => label.Text == "Sound"));
        Assert.False(FilePersistantManager.IsSoundOn());
        Locator.Get<InstantiatedViews>().OpenViewOnClick("SettingsAccountView");
        Host.Advance(0.5f);
        Fill("New name", "Jun");
        // The first change is dropped on the way out, and the second is saved with the button in
        // the header. The later list must therefore show Juniper.
        Back();
        Press("Don't save");
        Host.Advance(1);
        Locator.Get<InstantiatedViews>().OpenViewOnClick("SettingsAccountView");
        Host.Advance(0.5f);
        Fill("New name", "Juniper");
        Host.Advance(0.5f);
        Host.Click(HeaderController.Instance!.GetButton(HeaderButtonOption.Save)!.Get<Button>()!);
        Wait(() => Backend.Player.corePlayerData.GetUsername() == "Juniper");
        Host.Advance(0.5f);
        Locator.Get<InstantiatedViews>().OpenViewOnClick("SettingsAccountView");
        Press("Log out");
        Wait(() => Shows("Who wants to play?"));
        // A key belongs to the player if their id is one of its parts between underscores. For id
        // 7, "a_7_b" counts and "a_17_b" doesn't.
        Assert.DoesNotContain(Skylance.Instance!.Persistence.Keys(), key => key.Split('_').Contains($"{guest}"));
        StartGame();
        Press("Juniper");
        WaitForMainScene();

        Assert.Equal(guest, Backend.Player.GetUserId());
        // The sound is on again because it was stored for the player, while the screen rotation
        // belongs to the device and survives the logout.
        Assert.True(FilePersistantManager.IsSoundOn());
        Assert.Equal(ScreenRotationSetting.AutoRotate, OrientationHelper.GetRotationSetting());
    }

    [Fact]
    public void A_player_comes_into_their_own_account_though_somebody_else_has_the_name_that_the_device_knows()
    {
        StartAsGuest();
        var player = Backend.Player.corePlayerData;
        var (guest, name) = (player.GetUserId(), player.GetUsername()!);
        // Only the device's copy of the name changes. Another client then registers this name with
        // the same password, so a login by name and password would open the stranger's account.
        // The device has to rely on the id, and takes the right name back from the server.
        player.SetUserName("Juniper");
        Wait(new BareClient(DeploymentSettings.Current, () => Server.Address, "laptop").SendAsync(
            new RequestRegister { user = new SessionUser { username = "Juniper", password = player.GetPassword() } }));

        StartGame();
        WaitForMainScene();
        Assert.Equal((guest, name), (Backend.Player.GetUserId(), Backend.Player.corePlayerData.GetUsername()));
    }

    [Fact]
    public void A_guest_who_logged_out_without_a_server_is_offered_their_account_instead_of_a_new_one()
    {
        StartAsGuest();
        var (guest, name) = (Backend.Player.GetUserId(), Backend.Player.corePlayerData.GetUsername()!);
        var address = new Uri(Server.Address).GetLeftPart(UriPartial.Authority);
        StopServer();
        // Without a server, the title can't learn who has played on this device, so it offers to
        // play as a guest.
        Wait(SettingsAccountController.LogOut());
        Wait(() => Shows("Play as guest"));

        StartServer(address);
        Press("Play as guest");
        Press("OK");
        // With the server back, the press finds the earlier account. It must be offered before a
        // second guest is made.
        Wait(() => Shows(name));
        Assert.False(Shows("Play as guest"));
        Press(name);
        WaitForMainScene();
        Assert.Equal(guest, Backend.Player.GetUserId());
    }

    [Fact]
    public void A_guest_who_comes_back_through_the_social_network_is_offered_their_account()
    {
        IsShowcase = true;
        StartAsGuest();
        var (guest, name) = (Backend.Player.GetUserId(), Backend.Player.corePlayerData.GetUsername()!);
        Wait(SettingsAccountController.LogOut());
        Press("Cancel");

        Press("Log in with Facebook");
        Press("OK");
        Press("Log in");
        // The network account has no player yet, but the device knows a guest. The game asks
        // whether the two belong together before it makes a new account.
        Wait(() => Shows(name));
        Press("Cancel");
        // The network login is still valid after the cancel, so this press leads straight back to
        // the choice.
        Press("Log in with Facebook");
        Press(name);
        WaitForMainScene();
        Assert.Equal(guest, Backend.Player.GetUserId());
        // From now on, the player can log in to this account on any device with the social network.
        Wait(() => !string.IsNullOrEmpty(Backend.Player.FacebookData.GetId()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_consent_service_that_fails_or_says_nothing_keeps_nobody_out(bool fails)
    {
        StartServer();
        StartGame();
        // Unless the test makes it fail, this service never finishes starting. The boot must not
        // depend on its answer in either case.
        var consent = new FakeConsent();
        Outside.Consent = consent;
        if (fails)
        {
            consent.Started.SetException(new IOException("No connection"));
        }
        // The listener changes the settings before the boot gets them.
        Backend.Settings.OnSettingsReceived.Subscribe(static settings => settings.GetSetting("AndroidCMP")!.Value = "true");
        Press("Play as guest");
        Press("OK");
        WaitForMainScene();
    }

    [Fact]
    public void An_account_is_made_once_and_opened_with_its_password_from_any_device()
    {
        StartServer();
        StartGame();
        Press("Create account");
        // Only the name and the password are filled in, and four characters are refused first. The
        // second attempt changes the password alone, so the name has to stay in its field.
        Fill("Name", "Anouk");
        Fill("Password", "1234");
        Press("Create account");
        Press("OK");
        Fill("Password", "12345");
        Press("Create account");
        Press("OK");
        WaitForMainScene();
        var player = Backend.Player.GetUserId();

        StartGame(onSecondDevice: true);
        Press("Log in");
        Fill("Name", "Anouk");
        Fill("Password", "54321");
        Press("Log in");
        Press("OK");
        // The keys go to the field with the focus. The login succeeds only if the wrong password
        // was selected and gets replaced, as "5432112345" would be refused again.
        Host.Keyboard.Type("12345");
        Press("Log in");
        WaitForMainScene();
        // The second device has stored the login by now and enters the game without a press.
        StartGame(onSecondDevice: true);
        WaitForMainScene();
        Assert.Equal(player, Backend.Player.GetUserId());

        // The second device may belong to a friend. After a logout, it doesn't offer the account.
        LogOut();
        Press("Play as guest");
        Wait(() => Shows("Before you play"));
    }

    [Fact]
    public void A_player_who_gives_up_on_a_line_that_broke_after_the_login_finds_the_title_ready()
    {
        IsShowcase = true;
        StartServer();
        StartGame();
        Press("Create account");
        FillForm();
        Press("Create account", "Go on without", "OK");
        WaitForMainScene();

        StartGame(onSecondDevice: true);
        Press("Log in");
        FillForm();
        var isBroken = true;
        // The line breaks at the moment the login succeeds. The login itself gets through, but
        // everything loaded after it is lost.
        Weather.IsAway = () => isBroken && Skylance.Instance is { IsLoggedIn: true };
        Press("Log in");
        // After 32 seconds the lost requests have been given up and the question appears. The test
        // goes through this twice before it cancels.
        Host.Advance(32);
        Press("Try again");
        Host.Advance(32);
        Press("Cancel", "Create account");
        Assert.True(Shows("Who will you be?"));

        // The interrupted login has left a session. The next player must not get this session.
        Back();
        isBroken = false;
        Press("Log in with Facebook", "OK", "Log in", "OK");
        WaitForMainScene();
        // Robin is the name from the social network. Anouk here would mean that the session she
        // left behind was used.
        Assert.Equal("Robin", Backend.Player.corePlayerData.GetUsername());

        void FillForm()
        {
            Fill("Name", "Anouk");
            Fill("Password", "12345");
        }
    }

    [Fact]
    public void A_second_try_logs_in_the_new_player_and_not_the_one_asked_for_before()
    {
        StartAsGuest();
        var name = Backend.Player.corePlayerData.GetUsername()!;
        LogOut();
        // The guest's login fails first, so there is an older attempt that a later "Try again"
        // could wrongly repeat.
        Weather.Plan("user/login", Fate.RequestLost);
        Press(name, "Cancel", "Create account");
        Fill("Name", "Carla");
        Fill("Password", "12345");
        var isBroken = true;
        // Carla's account is made and logged in before the line breaks, so the question that
        // follows is about her.
        Weather.IsAway = () => isBroken && Skylance.Instance is { IsLoggedIn: true };
        Press("Create account", "OK", "Create account");
        Host.Advance(32);
        isBroken = false;
        Press("Try again");
        WaitForMainScene();
        Assert.Equal("Carla", Backend.Player.corePlayerData.GetUsername());
    }

    [Fact]
    public void A_login_with_the_social_network_that_was_given_up_leaves_nothing_to_the_next_player()
    {
        IsShowcase = true;
        StartAsGuest();
        var name = Backend.Player.corePlayerData.GetUsername()!;
        LogOut();
        // The last press gives up after the network login has succeeded but before it is tied to a
        // player.
        Press("Cancel", "Log in with Facebook", "OK", "Log in", "Cancel");
        Press("Play as guest", name);
        WaitForMainScene();
        // The network login has to be ended as well, or the guest who plays now would be linked to
        // an account that isn't theirs.
        Wait(() => Outside.SocialNetwork.Account is null);
        Assert.True(string.IsNullOrEmpty(Backend.Player.FacebookData.GetId()));
    }

    [Fact]
    public void An_account_that_was_made_too_late_takes_nobodys_place()
    {
        IsShowcase = true;
        StartAsGuest();
        var name = Backend.Player.corePlayerData.GetUsername()!;
        LogOut();
        Press("Cancel", "Log in with Facebook", "OK", "Log in");
        // The registration is answered after 20 seconds. The player has left after 6 and plays as
        // the known guest by then. The 25 seconds below make sure that the answer arrives during
        // that game.
        Weather.Plan("user/register", Fate.Answered, seconds: 20);
        Press("Create account");
        Host.Advance(6);
        Press("Don't wait", "Play as guest", name);
        WaitForMainScene();
        Host.Advance(25);
        Assert.Equal(name, Backend.Player.corePlayerData.GetUsername());
    }

    [Fact]
    public void A_player_who_was_picked_but_not_let_in_finds_nothing_of_the_one_before()
    {
        StartAsGuest();
        // The sister registers with this device's id, so the server counts her among its players.
        // BareClient sends the password as given, so it has to be encoded here as the game does
        // it.
        var sister = new BareClient(DeploymentSettings.Current, () => Server.Address, Skylance.Instance!.QueueExecutor.DeviceId!);
        Wait(sister.SendAsync(new RequestRegister { user = new SessionUser { username = "Sister", password = Encryption.Encode("12345") } }));
        // This mark belongs to the guest and must not be found by the sister later.
        Backend.States.IntroduceOnce("news");
        StopServer();
        StartGame();
        Press("Cancel");
        StartServerAgain();
        Press("Play as guest");
        // The sister is picked, but her login never reaches the server. The next start logs her in
        // without a press, since she was the last one chosen.
        Weather.Plan("user/login", Fate.RequestLost);
        Press("Sister", "Cancel");

        StartGame();
        WaitForMainScene();
        Assert.Equal("Sister", Backend.Player.corePlayerData.GetUsername());
        Assert.False(UserStateMethodsExtended.IsIntroduced("news"));
    }

    [Fact]
    public void A_new_player_is_welcomed_and_nobody_after_them()
    {
        StartServer();
        StartGame();
        Wait(() => Shows("Play as guest"));
        var anouk = new BareClient(DeploymentSettings.Current, () => Server.Address, "laptop");
        anouk.User = Wait(anouk.SendAsync(new RequestRegister { user = new SessionUser { username = "Anouk", password = Encryption.Encode("12345") } }));
        // Anouk has gained experience on another machine, so she is no beginner when she comes to
        // this one.
        Wait(anouk.SendAsync(new RequestUpdateExperience { xpGained = 100 }));
        // The server makes the account, but the game never hears of it. The second press on "Play
        // as guest" therefore finds a finished guest account, which must still get the
        // introduction.
        Weather.Plan("user/register", Fate.AnswerLost);
        Press("Play as guest", "OK", "OK", "Play as guest", "Guest_*");
        WaitForMainScene();
        Arrive<TutorialController>();

        // New terms of service wait until the round is over.
        Locator.Get<GameController>().OpenView(new Game { rounds = [new GameRound()] }, AbstractGameController.GameMode.PracticeMode);
        Arrive<GameController>();
        Host.Scenes.Find<PrivacyPopUp>()!.ShowTermsOfService();
        Assert.False(TovCenter.IsOpen);

        // A start without a server, followed by a cancel, leads back to the title without a
        // logout.
        StopServer();
        StartGame();
        Press("Cancel");
        StartServerAgain();
        Press("Log in");
        Fill("Name", "Anouk");
        Fill("Password", "12345");
        Press("Log in");
        WaitForMainScene();
        // This gives an introduction the time to appear before the test states that there is none.
        Host.Advance(2);
        Assert.False(IsOn<TutorialController>());
    }

    [Fact]
    public void A_player_whose_name_is_taken_can_type_another_one_at_once()
    {
        StartAsGuest();
        // The guest takes the name Anouk, so that the second device finds it in use.
        Wait(Backend.Player.UpdateUserName("Anouk"));
        StartGame(onSecondDevice: true);
        Press("Create account");
        Fill("Name", "Anouk");
        Fill("Password", "12345");
        Press("Create account", "OK", "Choose my own");
        // Nothing is focused or cleared by the test. The form itself has to select the old name,
        // or the account would be called "AnoukAnnika".
        Host.Keyboard.Type("Annika");
        Press("Create account");
        WaitForMainScene();
        Assert.Equal("Annika", Backend.Player.corePlayerData.GetUsername());
    }

    /// <param name="isGone">Whether the server was on in the meantime, and has already deleted the account.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_player_who_comes_back_after_the_last_day_of_their_data_is_told_and_forgotten(bool isGone)
    {
        StartAsGuest();
        var (id, name) = (Backend.Player.GetUserId(), Backend.Player.corePlayerData.GetUsername());
        Locator.Get<PrivacyManager>().RequestDataRemoval(null, null);
        // The request has to be delivered before the server stops, and the player is then read
        // again so that the device knows about the removal.
        Wait(() => !Skylance.Instance!.QueueExecutor.IsDelivering);
        Wait(Backend.Player.ReadAgain());
        Assert.True(Backend.Player.corePlayerData.IsRemovalRequested());
        StopServer();
        // Without a server, the player leaves progress, a resigned game and a ledger entry on the
        // device. All of this has to go with the account, while the entry of the next id stays.
        Backend.States.UpdateProgress(static progress => progress.Words.Add("TILE"));
        Backend.Games.ResignGame(1);
        Backend.Commerce.LedgerEntries.UpdateData(entries => entries.AddRange(
            [new() { Player = id, Ticket = "their own" }, new() { Player = id + 1, Ticket = "another player's" }]));
        Host.Advance(1);

        Clock.Ahead += TimeSpan.FromDays(15);
        StartServerAgain();
        // The loop runs only if the server is to delete the account. The first visit is the day's
        // first request, the clock moves on two minutes, and the second visit sets off the
        // deletion. Otherwise the game's own login is the first to meet the expired account.
        for (var visit = 0; isGone && visit < 2; visit++)
        {
            // The server deletes accounts with the first request that comes a minute after the day's first one. Another player sends both requests.
            // Meanwhile, the game doesn't run, because the player must not log in yet.
            var friend = new BareClient(DeploymentSettings.Current, () => Server.Address, "laptop");
            var registration = Task.Run(() => friend.SendAsync(new RequestAutoRegister { user = new SessionUser() }));
            SpinWait.SpinUntil(() => registration.IsCompleted);
            Clock.Ahead += TimeSpan.FromMinutes(2);
        }
        StartGame();
        Wait(() => Shows("Your account has been deleted*"));
        Press("OK");
        Assert.False(Shows(name!));
        Assert.DoesNotContain(Skylance.Instance!.Persistence.Keys(), key => key.Split('_').Contains($"{id}"));
        Assert.Equal(["another player's"], Backend.Commerce.LedgerEntries.GetOrCreateNew().ConvertAll(static entry => entry.Ticket));
        Press("Play as guest", "OK");
        WaitForMainScene();
        Assert.NotEqual(id, Backend.Player.GetUserId());
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, false)]
    [InlineData(true, true)]
    [InlineData(false, true)]
    public void A_player_whose_password_was_changed_on_another_device_is_told_why_they_have_to_log_in(bool isPlaying, bool hasSister)
    {
        StartAsGuest();
        if (hasSister)
        {
            // The sister shares the device's id, so the device still has somebody to offer after
            // the player is logged out.
            var sister = new BareClient(DeploymentSettings.Current, () => Server.Address, Skylance.Instance!.QueueExecutor.DeviceId!);
            Wait(sister.SendAsync(new RequestRegister { user = new SessionUser { username = "Sister", password = Encryption.Encode("12345") } }));
        }
        var player = Backend.Player.corePlayerData;
        var laptop = new BareClient(DeploymentSettings.Current, () => Server.Address, "laptop");
        // The laptop logs in with the stored password, which is already encoded, and then changes
        // it behind the game's back.
        laptop.User = Wait(laptop.SendAsync(new RequestLogin { user = new SessionUser { username = player.GetUsername(), password = player.GetPassword() } }));
        var change = Task.Run(() => laptop.SendAsync(new RequestUpdateUserDict { user = new() { ["password"] = Encryption.Encode("new") } }));
        // The game must still have the old password. So it doesn't run while the laptop changes the password.
        SpinWait.SpinUntil(() => change.IsCompleted);

        if (isPlaying)
        {
            Backend.Games.GetAllGameLists().LogFailure();
        }
        else
        {
            StartGame();
        }
        Wait(() => Shows("You've been logged out*"));
        Press("OK");
        // With a sister, the list of players opens first and has to be left before the title with
        // its login button can be reached.
        if (hasSister)
        {
            Assert.True(Shows("Sister"));
            Press("Cancel");
        }
        Press("Log in");
    }

    [Fact]
    public void The_social_network_brings_a_name_friends_and_a_game_and_leads_back_from_another_account()
    {
        IsShowcase = true;
        StartServer();
        StartGame();
        Press("Log in with Facebook");
        Press("OK");
        Press("Log in");
        WaitForMainScene();
        var player = Backend.Player.GetUserId();
        Assert.Equal("Robin", Backend.Player.corePlayerData.GetUsername());
        // The friends arrive after the main scene has opened, so they are awaited. The next start
        // has to load them again.
        Wait(() => FacebookIntegration.Instance!.WorbixUsers.Count == 5);
        Assert.Equal(["Wren"], Opponents());

        StartGame();
        WaitForMainScene();
        Wait(() => FacebookIntegration.Instance!.WorbixUsers.Count == 5);
        Assert.Equal(["Wren"], Opponents());

        Wait(Skylance.Instance!.Logout(clearPersistence: true, clearCache: true, clearQueueExecutorJobs: true, clearQueueExecutorListeners: true));
        SettingsAccountController.OnLogoutCompleted();
        Press("Cancel");
        Press("Create account");
        Fill("Name", "Anouk");
        Fill("Password", "12345");
        Press("Create account", "Go on without", "OK");
        // The network login belongs to Robin, so the game offers that account before it makes
        // another. The test insists on the new one.
        Wait(() => Shows("Robin"));
        Host.Advance(0.6f);
        Press("Create account");
        WaitForMainScene();
        Assert.NotEqual(player, Backend.Player.GetUserId());
        // Reading the profile reveals that the network account belongs to another player.
        // Accepting the offer logs Robin in again.
        FacebookIntegration.Instance!.FetchProfile();
        Press("OK");
        // Both conditions are needed, because during the switch the id and the login don't change
        // together.
        Wait(() => Skylance.Instance!.IsLoggedIn && Backend.Player.GetUserId() == player);
        WaitForMainScene();

        IEnumerable<string?> Opponents() => Wait(Backend.Games.GetAllGameLists()).Games.Select(game => game.Opponent?.username);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_player_whom_the_device_still_knows_can_come_back_through_the_social_network(bool hasNewPassword)
    {
        IsShowcase = true;
        StartServer();
        StartGame();
        Press("Log in with Facebook", "OK", "Log in");
        WaitForMainScene();
        var robin = Backend.Player.corePlayerData;
        var id = robin.GetUserId();
        // Either a changed password or a missing server keeps the device from logging Robin in by
        // itself. In both cases the test ends up at the title, with the account still known.
        if (hasNewPassword)
        {
            // The laptop borrows the game's session instead of logging in, so its change counts as
            // the player's own.
            var laptop = new BareClient(DeploymentSettings.Current, () => Server.Address, "laptop") { User = new() { userId = id, session = Skylance.Instance!.QueueExecutor.Session } };
            Wait(laptop.SendAsync(new RequestUpdateUserDict { user = new() { ["password"] = Encryption.Encode("new") } }));
            StartGame();
            Press("OK");
        }
        else
        {
            StopServer();
            StartGame();
            Press("Cancel");
            StartServerAgain();
        }
        // The network login has outlived the restart, so one press is enough here instead of
        // three.
        Press("Log in with Facebook");
        WaitForMainScene();
        Assert.Equal(id, Backend.Player.GetUserId());
        Wait(() => FacebookIntegration.Instance!.WorbixUsers.Count == 5);
    }

    [Fact]
    public void What_was_written_to_an_opponent_and_the_team_is_there_the_next_time()
    {
        StartAsGuest();
        Wait(Backend.Games.RequestRandomOpponent(0));
        // The lists are read again and again until the game with the random opponent is in them.
        Wait(() => Wait(Backend.Games.GetAllGameLists()).Games.Count == 1);
        Wait(Backend.Teams.CreateTeam(new Team { name = "Wordsmiths" }));
        Host.Advance(1);
        var chat = Locator.Get<ChatController>();
        chat.Open(Game());
        Say("Good luck!");
        Locator.Get<ViewNavigationManager>().Pop();
        Host.Advance(1);
        chat.Open(Backend.Teams.Team!);
        Say("Anybody there?");
        // This text is never sent. It has to come back as a draft, while the two messages come
        // from the server.
        chat.GetInChildren<TextField>()!.Text = "I think";
        // The restart must not overtake the messages, so the test waits until no request is on its
        // way.
        Wait(() => Skylance.Instance!.QueueExecutor.GetRequestsOut() == 0);

        StartGame();
        WaitForMainScene();
        Host.Advance(1);
        // Game() reads only the cache, and the team is taken from memory too. Both have to be
        // loaded after the restart before a chat can be opened.
        Wait(Backend.Games.GetAllGameLists());
        Wait(Backend.Teams.ReadMyTeam());
        // The restart has made a new controller, so the old reference must be replaced.
        chat = Locator.Get<ChatController>();
        chat.Open(Game());
        Host.Advance(1);
        Assert.True(Shows("Good luck!"));
        Locator.Get<ViewNavigationManager>().Pop();
        Host.Advance(1);
        chat.Open(Backend.Teams.Team!);
        Host.Advance(1);
        Assert.True(Shows("Anybody there?"));
        Assert.Equal("I think", chat.GetInChildren<TextField>()!.Text);

        Game Game() => Backend.Games.GetAllGameListsFromCache().Games[0];

        void Say(string text)
        {
            // The chat needs a moment to open before its field can be clicked and typed into.
            Host.Advance(1);
            Host.Click(chat.GetInChildren<TextField>()!);
            Host.Keyboard.Type(text);
            Host.Keyboard.Press(Key.Enter);
            Host.Keyboard.Release(Key.Enter);
            Host.Advance(0.5f);
            Assert.True(Shows(text));
        }
    }

    /// <summary>
    /// The delay is planned after the form is filled in and before the press that sends it. The
    /// name isn't registered by the tests that call this, so an answer that does arrive is a
    /// refusal.
    /// </summary>
    private void LogInSlowly(double seconds)
    {
        Press("Log in");
        Fill("Name", "Ottoline");
        Fill("Password", "secret");
        Weather.Plan("user/login", Fate.Answered, seconds);
        Press("Log in");
    }
}
