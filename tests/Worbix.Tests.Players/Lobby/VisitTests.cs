using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using Worbix.Lobby;
using Worbix.Round;
using Worbix.Scenes;
using Worbix.Server;
using Worbix.Words;

namespace Worbix.Tests.Lobby;

/// <summary>Two machines, each with its own game and server. Bert follows Anna's invitation.</summary>
public sealed class VisitTests() : GameTest(host: null)
{
    private const string NoAnswer = "Anna's game isn't open right now, or the firewall or the router there blocks Worbix. If it is open, ask for a new link.";

    private readonly DeploymentSettings _before = DeploymentSettings.Current;
    private readonly Machine _anna = new();
    private readonly Machine _bert = new();
    private Weather _weather = new();

    private static List<WorbixUser> Friends => Backend.Friends.GetMyWxFriendsFromCache(Language)?.users ?? [];

    private static int Language => FilePersistantManager.GetCurrentLanguage();

    private static (long Id, string? Name) Player => (Backend.Player.GetUserId(), Backend.Player.corePlayerData.GetUsername());

    public override void Dispose()
    {
        base.Dispose();
        _anna.Dispose();
        _bert.Dispose();
        DeploymentSettings.Current = _before;
    }

    [Fact]
    public void A_friend_comes_by_the_link_alone_plays_a_game_and_goes_home_and_back()
    {
        Start(_bert);
        BeginAsGuest();
        LearnTheGame();
        ChooseName("Albert");
        Press("No, thanks");
        var atHome = Player;
        var link = Invite();

        Start(_bert);
        Visits.Open("worbix:" + link);
        Wait(() => Shows("Play with Anna?"));
        Press("Play");
        Follow(_bert);
        // Bert has accepted the same terms at home, and Anna has sent the link. So the game with her begins without another question.
        Arrive<ClassicGameSummaryController>();
        Assert.True(Shows("German"));
        Assert.Equal("Albert", Player.Name);
        var onVisit = Player;

        Back();
        Wait(() => Shows("You're visiting Anna."));
        // A class that follows its teacher's link plays all games there in the link's language, not only the first one.
        Assert.Equal((int)BoardConstants.Language.German, Language);
        // The help tells players where this file is, and doesn't speak of visits.
        Outside.CrashReports.Record(new InvalidOperationException("no letters left"));
        Assert.True(File.Exists(Path.Combine(_bert.Folder, "crashes.log")));
        _anna.StopServer();
        Wait(() => Shows("Anna's game isn't open right now."));
        _anna.StartServer();
        Wait(() => Shows("You're visiting Anna."));

        // To change the server, the game must write a file with this folder's name. So the first attempt fails, and Bert stays on Anna's server.
        var wall = Directory.CreateDirectory(Path.Combine(_bert.Folder, "friends", "visit.json.new"));
        Press("Back to my own games", "OK");
        wall.Delete();
        Press("Back to my own games");
        Follow(_bert);
        ComeHome();
        Assert.Equal(atHome, Player);
        Assert.Equal((int)BoardConstants.Language.English, Language);
        Wait(() => Shows("Your turn") && !Shows("Your games together are there."));

        // Bert's own server must list Anna among his friends, too.
        Locator.Get<FriendsViewController>().Open();
        Host.Advance(1);
        Assert.False(Shows("No friends yet"));
        Press("Play with Anna");
        Follow(_bert);
        WaitForHome();
        Assert.Equal(onVisit, Player);

        // The next day, Bert comes by the link again. He already waits for Anna's round, so he doesn't invite her to a second game. Anna's computer has got
        // a cable beside the Wi-Fi. Its server now names the cable's address, and no longer the one in the link.
        PlayRound();
        ComeHome();
        Press("Back to my own games");
        Follow(_bert);
        ComeHome();
        _anna.StopServer();
        _anna.NamedUrl = Ports.FindAddress();
        _anna.StartServer();
        Visits.Open(link);
        Press("Play");
        Follow(_bert);
        Wait(() => ServerChoice.Inviter is null);
        Assert.Equal(onVisit, Player);
        Host.Advance(1);
        Wait(Backend.Games.GetAllGameLists());
        Assert.Empty(Backend.Games.GetAllGameListsFromCache().Requests);

        foreach (var machine in new[] { _anna, _bert, _anna, _bert, _anna })
        {
            Start(machine);
            PlayRound();
        }
        Start(_anna);
        Wait(() => Shows("FINISHED"));
        Wait(() => Backend.Achievements.GetAchievementForKey(GameAchievement.CHALLENGE) is [{ IsCompleted: true }]);

        Start(_bert);
        Wait(() => Shows("FINISHED"));
    }

    [Fact]
    public void The_home_screen_leads_to_each_friend_whose_invitation_the_player_has_accepted()
    {
        using var carl = new Machine();
        // Carl has a new name since he made his link.
        string[] links = [Invite(), $"{Invitation.Read(Invite(carl, "Charles"))! with { InviterName = "Carl" }}"];
        Start(_bert);
        BeginAsGuest();
        LearnTheGame();
        ChooseName("Bert");
        Press("No, thanks");
        foreach (var link in links)
        {
            Visits.Open(link);
            Press("Play");
            Follow(_bert);
            Arrive<ClassicGameSummaryController>();
            Back();
        }
        // The way to Anna, who waits for Bert, leads home.
        Wait(() => Shows("Back to my own games") && !Shows("You're visiting Carl."));
        Press("Back to my own games");
        _anna.StopServer();
        Follow(_bert);
        ComeHome();
        Assert.True(Shows("Play with Carl"));
        Wait(() => Shows("Anna's game isn't open right now."));
        _anna.StartServer();
        // Somebody else on Anna's server invites Bert there.
        var anna = Invitation.Read(links[0])!;
        Visits.Open($"{Invitation.Create(_anna.Deployment, anna.Server, new string('d', 16), anna.End, anna.Identity) with { InviterName = "Dora" }}");
        Press("Play");
        Follow(_bert);
        Wait(() => Shows("Back to my own games"));
        Assert.False(Shows("Play with Carl"));
        Assert.Equal("Anna", ServerChoice.Friend);
        // Somebody new on this computer who presses "Play with Anna" still meets her.
        Wait(() => ServerChoice.Inviter is null);
        ServerChoice.ExpectInviter();
        Assert.Equal(anna.Inviter, ServerChoice.Inviter);
    }

    [Fact]
    public void A_laptop_finds_its_friends_server_at_either_address_and_tells_another_machine_at_that_address_nothing()
    {
        var elsewhere = _anna.OutsideUrl = Ports.FindAddress();
        var link = Invitation.Read(Invite())!;
        var linkForElsewhere = link with { Server = $"{elsewhere}/api/" };
        Start(_bert);
        Wait(() => Shows("Play as guest"));
        // From inside a home, its address for people elsewhere often leads nowhere.
        Visits.Open($"{linkForElsewhere}\nAt my home: {link}");
        Press("Play");
        Follow(_bert);
        BeginAsGuest();
        LearnTheGame();
        ChooseName("Bert");
        Arrive<ClassicGameSummaryController>();
        Back();
        var onVisit = Player;
        Visits.Open($"{linkForElsewhere}");
        Wait(() => Locator.Get<FriendsViewController>() is { IsActiveAndEnabled: true });

        // Bert is in Anna's home, where the address for people elsewhere leads nowhere.
        ComeHome();
        Press("Back to my own games");
        Follow(_bert);
        Press("OK");
        WaitForHome();
        Visits.Open($"{link with { Server = $"{elsewhere}/api/" }}");
        Press("Play");
        Follow(_bert);
        WaitForHome();
        Assert.Equal(onVisit, Player);

        // Anna's router is switched on again, and lets nobody in for a moment.
        _anna.OutsideUrl = null;
        Wait(ShareTheLoveMethods.Instance.RequestCreateAdjustShareLink());

        // Bert takes his laptop to Carl's home, where Carl's game has the address that Anna's has in hers. At first, only Carl's game is open.
        var atHome = _anna.Restart(elsewhere);
        _anna.StopServer();
        using var carl = new Machine(atHome);
        Start(_bert);
        Wait(() => Shows(NoAnswer));
        Assert.Empty(carl.Log);
        _anna.StartServer();
        Press("Try again");
        WaitForHome();
        Wait(Backend.Games.GetAllGameLists());
        Assert.Equal(onVisit, Player);
        Assert.Empty(carl.Log);
    }

    [Fact]
    public void A_player_whose_name_is_taken_on_their_friends_server_is_asked_for_another_and_can_go_home_without_accepting_the_terms()
    {
        Start(_bert);
        BeginAsGuest();
        LearnTheGame();
        ChooseName("Anna");
        Press("No, thanks");
        var link = Invite();

        // Without an answer from Bert's own server, the game can't tell whether Anna's server has the same terms. So it asks him.
        Start(_bert);
        Visits.Open(link);
        Wait(() => Shows("Play with Anna?"));
        _bert.StopServer();
        Press("Play");
        Follow(_bert);
        _bert.StartServer();
        Wait(() => Shows("Before you play"));
        Start(_bert);
        Wait(() => Shows("Back to my own games"));
        BeginAsGuest();
        Assert.StartsWith("Anna", Arrive<Worbix.Account.ChangeNamePopupController>().GetInChildren<TextField>()!.Text);
        ChooseName("Bert");
        Wait(() => Shows("Anna"));
    }

    [Fact]
    public void A_player_who_is_still_learning_the_game_goes_on_with_it_on_their_friends_server()
    {
        var link = Invite();
        _anna.ServerClock.Ahead = TimeSpan.FromDays(7.1);
        Start(_bert);
        Press("Play as guest");
        Visits.Open(link);
        Press("OK");
        WaitForHome();
        Press("Play");
        Follow(_bert);
        WaitForHome();
        LearnTheGame();
        // Anna's server can't be reached just as the game with her is to begin. The next start brings this game.
        Backend.Changed += () =>
        {
            if (Friends is [var friend] && Backend.Games.FindPairing(friend.userId, Language).Pairing == Pairing.HasInvited)
            {
                _anna.StopServer();
            }
        };
        ChooseName("Bert");
        Press("OK");
        _anna.StartServer();
        Start(_bert);
        Arrive<ClassicGameSummaryController>();
        Back();

        // Bert removes Anna from his friends. When he opens her invitation again, she must come back.
        Wait(Backend.Friends.RemoveWxFriend(Friends.Single().userId));
        Assert.Empty(Friends);
        Visits.Open(link);
        Wait(() => Friends.Count == 1);

        // At home, Bert has an account without a name. It gets the name that he has chosen on Anna's server.
        ComeHome();
        Press("Back to my own games");
        Follow(_bert);
        WaitForHome();
        Wait(() => Player.Name == "Bert");
        Assert.False(Shows("What shall we call you?"));
    }

    [Fact]
    public void By_their_own_invitation_a_player_comes_to_their_account_on_another_device()
    {
        var link = Invite();
        var anna = Player;
        SetPassword("secret");
        Start(_bert);
        ServerState.LetFriendsIn = static _ => Task.CompletedTask;
        LogIn("Anna", "secret");
        Wait(() => Shows("Nobody has this name\n\nIs your account on another computer? Start a new game there and choose “Invite”.*"));
        Press("OK");
        Visits.Open(link);
        Press("Play");
        Follow(_bert);
        Wait(() => Shows("You're visiting Anna."));
        LogIn("Anna", "secret");
        WaitForHome();
        Assert.Equal(anna, Player);
        Wait(() => ServerChoice.Inviter is null);
        Host.Advance(1);
        Assert.False(Shows("Nobody found"));

        // Anna opens her own link a second time, now from the home screen.
        Host.Scenes.Find<ViewNavigationManager>()!.PopToRoot();
        Visits.Open(link);
        Wait(() => Shows("No friends yet"));
        Assert.False(Shows("Nobody found"));
    }

    [Fact]
    public void A_host_who_visits_a_friend_comes_home_by_a_link_to_their_own_server()
    {
        string[] links = [Invite(_bert, "Bert"), Invite()];
        var atHome = Player;
        Visits.Open(links[0]);
        Press("Play");
        Follow(_anna);
        Arrive<ClassicGameSummaryController>();
        Back();

        // Many routers lead nobody from inside to the address for people elsewhere.
        Visits.Open($"{Invitation.Read(links[1])! with { Server = $"{Ports.FindAddress()}/api/" }}");
        Press("Play");
        Follow(_anna);
        WaitForHome();
        Assert.Equal(atHome, Player);
        Assert.Single(ServerChoice.Visits);
    }

    [Fact]
    public void A_logout_counts_on_all_servers_and_the_next_player_is_asked_who_they_are()
    {
        var link = Invite();
        Start(_bert);
        BeginAsGuest();
        LearnTheGame();
        ChooseName("Bert");
        Press("No, thanks");
        Visits.Open(link);
        Press("Play");
        Follow(_bert);
        Arrive<ClassicGameSummaryController>();
        var onVisit = Player;
        // Bert closes the window before the logout is over.
        Worbix.Account.SettingsAccountController.LogOut().LogFailure();
        Start(_bert);
        Wait(() => Shows("Who wants to play?"));

        // Carla comes next. She isn't called Bert, and he hasn't accepted the terms for her.
        Press("Cancel", "Back to my own games");
        Follow(_bert);
        Wait(() => Shows("Who wants to play?"));
        Press("Cancel", "Play as guest", "OK", "Create account");
        WaitForHome();
        LearnTheGame();
        ChooseName("Carla");
        Press("No, thanks");
        ComeHome();
        // On Anna's server, a game waits for Bert. Carla, who plays here now, must not read that it is her turn.
        Assert.False(Wait(TurnQuestions.HasTurn(ServerChoice.FoldersBehind(ServerChoice.Visits[0]))));
        _anna.StopServer();
        Press("Play with Anna");
        Follow(_bert);
        Wait(() => Shows(NoAnswer));
        _anna.StartServer();
        // Carla has an account of her own there, and meets Anna, as Bert has.
        Press("Try again", "Cancel", "Play as guest", "OK", "Create account");
        Arrive<ClassicGameSummaryController>();
        Assert.Equal("Anna", Friends.Single().username);
        Wait(Worbix.Account.SettingsAccountController.LogOut(isEverywhere: false));
        Wait(() => Shows("Who wants to play?"));
        Press("Bert");
        WaitForHome();
        Assert.Equal(onVisit, Player);
        ComeHome();
        Press("Back to my own games");
        Follow(_bert);
        WaitForHome();
        Assert.Equal("Carla", Player.Name);
    }

    [Fact]
    public void A_player_who_has_come_in_by_password_gets_no_second_account_when_they_come_back_after_a_logout()
    {
        var link = Invite();
        var anna = Player;
        SetPassword("first");
        Start(_bert);
        Wait(() => Shows("Play as guest"));
        Visits.Open(link);
        Press("Play");
        Follow(_bert);
        LogIn("Anna", "first");
        WaitForHome();

        Wait(Worbix.Account.SettingsAccountController.LogOut());
        Press("Back to my own games");
        Follow(_bert);
        BeginAsGuest();
        LearnTheGame();
        ChooseName("Bert");
        Press("No, thanks");
        ComeBack("first");

        // The server logs the player out, first while they are there, then while they play at home.
        Skylance.Instance!.QueueExecutor.Session = "ended";
        Backend.Games.GetAllGameLists().LogFailure();
        Press("OK", "Back to my own games");
        Follow(_bert);
        ComeBack("first");
        ComeHome();
        Press("Back to my own games");
        Follow(_bert);
        WaitForHome();
        Start(_anna);
        Press("Anna");
        WaitForHome();
        SetPassword("second");
        Start(_bert);
        ComeBack("second", "OK");

        void ComeBack(string password, params string[] answers)
        {
            ComeHome();
            Press("Play with Anna");
            Follow(_bert);
            Press(answers);
            LogIn("Anna", password);
            WaitForHome();
            Assert.Equal(anna, Player);
        }
    }

    [Fact]
    public void When_the_friends_server_is_away_or_too_new_the_way_home_stays_open_and_a_new_link_finds_the_old_account()
    {
        var link = Invite();
        Start(_bert);
        Wait(() => Shows("Play as guest"));
        Visits.Open(link);
        Press("Play");
        Follow(_bert);
        BeginAsGuest();
        LearnTheGame();
        ChooseName("Bert");
        Wait(() => ServerChoice.Inviter is null);
        var onVisit = Player;

        // Bert has no account on his own server yet. It takes over his name, and asks for nothing but the terms.
        Locator.Get<Worbix.Account.ForceUpdate>().CheckForceUpdate(new() { androidVersion = "99.0", androidFreeStore = "https://example.com/" });
        // Anna's server can't choose the page that the button opens.
        Assert.True(Shows("Close"));
        Press("Back to my own games");
        Follow(_bert);
        Press("OK");
        WaitForHome();
        Assert.Equal("Bert", Player.Name);
        Assert.False(Shows("Continue") || Shows("What shall we call you?"));
        Visits.Open(link);
        Press("Play");
        Follow(_bert);

        // Something on Anna's server has stopped the game, and Bert has killed it.
        Start(_bert, wasKilled: true);
        Press("Play with Anna");
        Follow(_bert);
        WaitForHome();
        // Bert has had time to go home, so the next start leads to Anna again.
        Host.Advance(5);
        Start(_bert, wasKilled: true);
        Assert.True(ServerChoice.IsAway);

        // A game without rounds can't be shown, but it doesn't hide the way home.
        WaitForHome();
        Worbix.Gallery.SampleGames.Put("games", new Game { id = 1 });
        Guard.Run(Host.Scenes.Find<MainTableViewContoller>()!, static table => table.SetupCellData(forceRefresh: true));
        Assert.True(Shows("Back to my own games"));

        _anna.Restart();
        Start(_bert);
        Wait(() => Shows(NoAnswer));
        Press("Try again");
        Wait(() => Shows(NoAnswer));
        Press("Back to my own games");
        Follow(_bert);
        Wait(() => Shows("Play with Anna"));
        Assert.Single(ServerChoice.Visits);

        Start(_anna);
        // Anna gets an award, because a friend has come.
        Wait(() => Shows("Award unlocked!"));
        Press("OK");
        _anna.Restart();
        Press("New game", "Invite");
        Wait(() => ShareTheLoveMethods.Instance.PersistedData.GetLink()!.StartsWith(_anna.Deployment.Address!));
        link = ShareTheLoveMethods.Instance.PersistedData.GetLink()!;
        Press("OK");
        ComeHome();
        Visits.Open(link);
        Wait(() => Shows("Send a friend your link with “Invite”."));
        Start(_bert);
        Press("Play with Anna");
        Follow(_bert);
        ComeFromOldVersion();
        // Now Bert's game also knows Anna's new address.
        ComeFromOldVersion();

        void ComeFromOldVersion()
        {
            // Bert's files are those of a version that didn't keep the identity of friends' servers.
            var settings = Directory.GetFiles(Path.Combine(_bert.Folder, "friends"), "deployment.json", SearchOption.AllDirectories).Single();
            File.WriteAllText(settings, File.ReadAllText(settings).Replace("\"Identity\"", "\"Other\""));
            Start(_bert);
            Wait(() => Shows(NoAnswer));
            Visits.Open(link);
            Press("Play");
            Follow(_bert);
            WaitForHome();
            Assert.Equal(onVisit, Player);
        }
    }

    [Fact]
    public void A_link_does_nothing_before_the_player_says_yes_and_tells_why_it_leads_nowhere()
    {
        var link = Invitation.Read(Invite())!;
        using var stranger = new TcpListener(IPAddress.Loopback, 0);
        stranger.Start();
        var strange = link with { Server = $"http://{stranger.LocalEndpoint}/api/" };
        Start(_bert);
        Wait(() => Shows("Play as guest"));

        Visits.Open($"{strange}\nAt my home: {link with { Server = "http://203.0.113.7/api/" }}");
        Wait(() => Shows("Your level, coins and games are separate there. Whoever runs the game there can read what you write.\nAddress: 127.0.0.1, 203.0.113.7"));
        Press("Cancel");
        Host.Advance(1);
        Assert.False(stranger.Pending());

        // Bert opens a link to a server that never answers. He can cancel while the game waits.
        Visits.Open($"{strange}");
        Press("Play");
        Wait(stranger.Pending);
        Press("Cancel");
        stranger.Stop();

        Refuse($"{strange}", NoAnswer);
        Refuse($"{link with { Key = new string('0', 32) }}", NoAnswer);
        Refuse($"{link with { Identity = "" }}", "Both computers need the same version of Worbix. Then ask for a new link.");
        _anna.ServerClock.Ahead = TimeSpan.FromDays(8.1);
        Refuse($"{link}", "This invitation is more than a week old. Ask for a new one.");

        void Refuse(string text, string reason)
        {
            Visits.Open(text);
            Press("Play");
            Wait(() => Shows(reason));
            Press("OK");
            Assert.False(Host.StartsAgain);
        }
    }

    /// <summary>Creates a link with which Anna, who has just begun to play, invites others.</summary>
    private string Invite() => Invite(_anna, "Anna");

    private string Invite(Machine machine, string name)
    {
        Start(machine);
        BeginAsGuest();
        LearnTheGame();
        ChooseName(name);
        Press("No, thanks");
        var links = Wait(ShareTheLoveMethods.Instance.RequestCreateAdjustShareLink());
        var link = Invitation.Read(links.LinkAtHome ?? links.Link!)!;
        return $"{link with { InviterName = Player.Name, Language = (int)BoardConstants.Language.German }}";
    }

    private void BeginAsGuest()
    {
        Press("Play as guest", "OK");
        WaitForHome();
    }

    /// <summary>A friend's invitation leads to a whole game, so there the tutorial also explains rounds.</summary>
    private void LearnTheGame() => Press(ServerChoice.IsAway ? ["Continue", "Continue", "Let's play"] : ["Continue", "Let's play"]);

    private void ChooseName(string name)
    {
        Arrive<Worbix.Account.ChangeNamePopupController>().GetInChildren<TextField>()!.Text = name;
        Press("Save");
    }

    private void SetPassword(string password) => Wait(Backend.Player.UpdateUser(new() { ["password"] = Encryption.Encode(password) }));

    private void LogIn(string name, string password)
    {
        Press("Log in");
        foreach (var text in new[] { name, password })
        {
            Host.Advance(1);
            Host.Keyboard.Type(text);
            Host.Keyboard.Press(Key.Enter);
            Host.Keyboard.Release(Key.Enter);
        }
    }

    private void WaitForHome()
    {
        Wait(() => Host.Scenes.Active.Name == MainScene.Name);
        Host.Advance(1);
    }

    /// <summary>Closes all other screens, and the popups that the game may show at each start.</summary>
    private void ComeHome()
    {
        WaitForHome();
        Host.Advance(2);
        Host.Scenes.Find<ViewNavigationManager>()!.PopToRoot();
    }

    private void PlayRound()
    {
        ComeHome();
        Press("Play round *");
        Host.Advance(1);
        // Anna gets an award for inviting Bert. Whether the game already knows that when the page opens depends on the server.
        if (Shows("Award unlocked!"))
        {
            Press("OK");
        }
        Press("Play");
        Host.Advance(130);
        Wait(() =>
        {
            Host.Click(Host.Scenes.Find<GameOverController>()!);
            Host.Advance(1);
            return Host.Scenes.Find<StatsController>() is { IsActiveAndEnabled: true };
        });
        Host.Advance(5);
        // The server gets the round before this request. So when the answer arrives, the other player can get the round.
        Wait(Backend.Games.GetAllGameLists());
    }

    /// <summary>Waits until the game requests a new start, and starts it again.</summary>
    private void Follow(Machine machine)
    {
        Wait(() => Host.StartsAgain);
        Start(machine);
    }

    private void Start(Machine machine, bool wasKilled = false)
    {
        if (!wasKilled)
        {
            ServerChoice.FinishStart();
        }
        _weather.LetArrive();
        Host?.Dispose();
        Host = new HeadlessHost();
        DeploymentSettings.Current = ServerChoice.Enter(machine.Folder) ?? machine.Deployment;
        HttpExecutorFactory.Substitute = _weather = new Weather();
        Host.Scenes.Register(IntroScene.Name, IntroScene.Build);
        Host.Scenes.Register(MainScene.Name, MainScene.Build);
        Host.Scenes.Load(IntroScene.Name);
    }

    private sealed class Machine : IDisposable
    {
        private WorbixServer _server = null!;
        private string _url;

        public Machine(string? url = null)
        {
            _url = url ?? Ports.FindAddress();
            Deployment.Save(Path.Combine(Folder, "server", "deployment.json"));
            StartServer();
        }

        public string Folder { get; } = Directory.CreateTempSubdirectory("worbix-visit-").FullName;

        public DeploymentSettings Deployment { get; } = new();

        public MovedClock ServerClock { get; } = new();

        /// <summary>The address that the server names, if it isn't the one at which it is reached.</summary>
        public string? NamedUrl { get; set; }

        /// <summary>Where the server says that people who live elsewhere reach it.</summary>
        public string? OutsideUrl { get; set; }

        /// <summary>The errors that the server has logged, for example requests with wrong keys.</summary>
        public ConcurrentQueue<string> Log { get; } = [];

        /// <summary>Starts the server again, at another address.</summary>
        /// <returns>The address before.</returns>
        public string Restart(string? url = null)
        {
            StopServer();
            var before = _url;
            _url = url ?? Ports.FindAddress();
            StartServer();
            return before;
        }

        public void StartServer()
        {
            _server = Task.Run(() => WorbixServer.StartAsync(new WorbixServerOptions
            {
                DataFolder = Path.Combine(Folder, "server"), Deployment = Deployment, Clock = ServerClock, Url = _url,
                PublicAddress = $"{NamedUrl ?? _url}/api/", OutsideAddress = () => OutsideUrl is null ? null : $"{OutsideUrl}/api/", Log = Log.Enqueue,
            })).GetAwaiter().GetResult();
            Deployment.Address = _server.Address;
        }

        public void StopServer() => Task.Run(async () => await _server.DisposeAsync()).GetAwaiter().GetResult();

        public void Dispose()
        {
            StopServer();
            Directory.Delete(Folder, recursive: true);
        }
    }
}
