/*
 * Runs the game's own backend client in a headless host against a WorbixServer in the same
 * process, and checks what survives when either side is restarted. StartGame and StartServer both
 * keep their data below one temporary folder, so a restarted side finds what the earlier one
 * stored. The server's address reaches the client through the shared DeploymentSettings.Current,
 * so the game may start before there is a server. The client moves on only while frames run, which
 * is why the tests pass through the Wait overloads; these need a host in _host. RegisterGuest and
 * Buy also need a game from StartGame, a running server and, for Buy, a loaded product list.
 */
using SkylanceApi;
using Worbix.Engine;
using Worbix.GameServer;
using Worbix.Look;
using Worbix.Round;
using Worbix.Server;
using Worbix.Services;
using Worbix.Tests.Round;
using Worbix.Ui;
using Worbix.Wire;
using Worbix.Words;
using CurrencyId = SkylanceApi.SkylanceConfig.CurrencyId;

namespace Worbix.Tests.Backend;

/// <summary>The game's own backend client against the real server, over HTTP.</summary>
public sealed class RealServerTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("worbix-road-").FullName;
    /// <summary>
    /// Null while no server runs. StopServer resets it, so stopping twice does no harm.
    /// </summary>
    private WorbixServer? _server;
    private HeadlessHost? _host;
    /// <summary>
    /// Set by StartGame. A test that brings its own host, as the practice test does, must not call
    /// helpers that use this field.
    /// </summary>
    private Skylance _backend = null!;

    /// <summary>
    /// The game and the server end before the folder is deleted, because both keep their data in
    /// it. The address is shared by the whole process, so it is reset, or the next test would begin
    /// with the address of a stopped server.
    /// </summary>
    public void Dispose()
    {
        _host?.Dispose();
        StopServer();
        Directory.Delete(_folder, recursive: true);
        DeploymentSettings.Current.Address = null;
    }

    [Fact]
    public void A_guest_comes_back_as_the_same_player_with_everything_they_own()
    {
        StartGame();
        StartServer();
        var player = RegisterGuest();
        Wait(() => CommonMethodsExtended.Instance.SettingsPersistedData.HasProperties);
        Assert.NotEmpty(CommonMethodsExtended.Instance.GetSetting<string>("activeGameConfigurationName")!);
        Assert.Equal(1, UserMethodsExtended.Instance.corePlayerData.GetUserLevel());
        Wait(_backend.UserMethods.Requests.WriteUserState("private_client_only_read_write_type", new { badge = 3 }));
        Wait(Buy("WidgetWordCount"));
        // RegisterGuest gives 100 coins and the widget costs 50.
        Assert.Equal(50, Coins);

        // The first pass restarts only the game, the second one the server as well. In the second
        // pass the player, the item, the coins and the badge must therefore come from the server's
        // data folder and not from its memory.
        foreach (var isServerNewToo in new[] { false, true })
        {
            if (isServerNewToo)
            {
                StopServer();
                StartServer();
            }
            StartGame();
            // Nobody registers or enters a password here, so the login has to come from what the
            // earlier game left on the device.
            Wait(() => _backend.IsLoggedIn);

            Assert.Equal(player, _backend.UserMethods.GetUserId());
            Assert.Equal("WidgetWordCount", Assert.Single(_backend.CommerceMethods.InventoryData.GetItems()).Name);
            // Coins reads the client's own copy of the balance. Asking the server first makes the
            // next check one of the server's number.
            Wait(_backend.CommerceMethods.RequestGetAllBalancesBatch());
            Assert.Equal(50, Coins);
            Assert.Equal("""{"badge":3}""", Wait(_backend.UserMethods.Requests.ReadUserState("private_client_only_read_write_type")).userStateData);
        }
    }

    [Fact]
    public void Whoever_practises_becomes_a_guest_in_the_background_as_soon_as_there_is_a_server()
    {
        using var round = new PracticeRound();
        // Wait draws the frames of _host, so the host of the practice round has to be put there
        // before the first Wait.
        _host = round.Host;
        // Without a server there is no player yet, which the id 0 shows. The id changes below
        // without any call to RegisterGuest.
        Assert.Equal(0, UserMethodsExtended.Instance.GetUserId());

        StartServer();
        Wait(() => CommonMethodsExtended.Instance.SettingsPersistedData.HasProperties);
        Assert.NotEqual(0, UserMethodsExtended.Instance.GetUserId());

        round.Trace(0, 1, 2, 3);
        round.Controller.EndGame();
        round.Host.Advance(6);
        round.Find<GameOverController>().Close();
        round.Host.Advance(1);
        Assert.Contains(round.Find<StatsController>().Object.GetAllInChildren<PlainLabel>(), label => label.Text == "You");
    }

    [Fact]
    public void A_purchase_survives_a_dead_server_and_a_lost_answer_and_is_paid_once()
    {
        StartGame();
        StartServer();
        RegisterGuest();
        // The address is read before StopServer clears the field. The second server must listen on
        // the same port, and GetLeftPart cuts off any path behind host and port, as the listening
        // URL needs only those.
        var address = _server!.Address;
        StopServer();
        // The purchase isn't awaited here, since it can't complete without a server. The time that
        // Advance lets pass gives it the chance to fail at least once before the server returns.
        var purchase = Buy("ChipsPack1");
        _host!.Advance(1);
        StartServer(new Uri(address).GetLeftPart(UriPartial.Authority));
        Wait(purchase);
        // One pack costs 10 of the 100 coins, however often the request had to be sent.
        Assert.Equal(90, Coins);

        // The server sells, but the game ends before it has looked at the answer.
        _ = Buy("ChipsPack1");
        // One frame sends the request. During the sleep no frame runs, so the server can work
        // while the client can't take in the answer, and StartGame then ends that client.
        _host.Frame();
        Thread.Sleep(500);
        StartGame();
        // An empty queue matters as much as the login: the new game must have had its chance to
        // send the unanswered purchase again. Two packs leave 100 - 20 = 80 coins, and a pack paid
        // twice would leave 70.
        Wait(() => _backend.IsLoggedIn && _backend.QueueExecutor.GetRequestsOut() == 0);
        Wait(_backend.CommerceMethods.RequestGetAllBalancesBatch());
        Assert.Equal(80, Coins);
    }

    [Fact]
    public void A_refused_login_asks_once_whose_device_it_is_and_then_for_a_registration()
    {
        StartGame();
        StartServer();
        var (asked, refused) = (0, 0);
        // The first identification belongs to the start of the game and leads to
        // RegistrationRequired. The refused login causes the second, so a count of 2 means that
        // the refusal asked just once.
        _backend.QueueExecutor.ListenToRequests((_, _) => asked++, typeof(RequestIdentify));
        _backend.UserMethods.OnLoginError += _ => refused++;
        Wait(() => _backend.UserMethods.RegistrationRequired);

        var login = _backend.UserMethods.RequestLogin("nobody", "secret");
        // Waiting for the task itself would throw its failure, so only its completion is tested.
        // The second identification may be answered later than the login, hence the double
        // condition.
        Wait(() => login.IsCompleted && asked == 2);

        Assert.Equal("unknown username", Assert.IsType<ServerError>(Failure(login).Error).ServerMessage);
        Assert.Equal(1, refused);
        // The demand for a registration is already known when this handler subscribes. It must be
        // called during the subscription, as no frame runs before the count is checked.
        var heard = 0;
        _backend.UserMethods.OnRegistrationRequired += () => heard++;
        Assert.Equal(1, heard);
    }

    [Fact]
    public void Under_another_key_nothing_is_understood()
    {
        StartGame();
        StartServer();
        var stranger = new QueueExecutor(
            _server!.Address, "key", new MemoryPersistence(), new EngineRequestHttpExecutor(), new byte[32]);
        Error? heard = null;
        stranger.QueueRequest(new RequestLogin(), (_, error) => heard = error);

        // This executor belongs to no Skylance object in the scene, so the condition itself has to
        // update it on each turn, or its request would never leave the queue.
        Wait(() =>
        {
            stranger.Update();
            return heard != null;
        });

        Assert.Equal(ServerError.INTERNAL_ERROR, Assert.IsType<ServerError>(heard).ServerMessage);
    }

    [Fact]
    public void A_logout_forgets_the_player_even_when_the_server_is_gone()
    {
        StartGame();
        StartServer();
        RegisterGuest();
        _backend.UserMethods.CorePlayerData.SetFirebaseToken("token");
        // From here on no answer can come, so the logout must complete without one.
        StopServer();

        Wait(_backend.Logout(clearPersistence: true, clearCache: true, clearQueueExecutorJobs: true, clearQueueExecutorListeners: true));

        Assert.False(_backend.IsLoggedIn);
        Assert.Equal(0, _backend.UserMethods.GetUserId());
        // The user id above shows only that the running game has forgotten the player. This checks
        // the stored data, which a later start would read.
        Assert.DoesNotContain("player", _backend.Persistence.Keys());
    }

    [Fact]
    public void A_round_against_a_random_opponent_counts_as_the_game_expects()
    {
        StartGame();
        StartServer();
        var player = RegisterGuest();
        var games = GameMethodsExtended.Instance;
        Wait(games.RequestRandomOpponent(0));
        // Each turn of the outer Wait requests the lists anew, and the inner Wait draws the frames
        // until that answer is there. It ends when the server has put the game into the list.
        Wait(() => Wait(games.GetAllGameLists()).Games.Count == 1);
        var game = games.GetAllGameListsFromCache().Games[0];
        Assert.NotInRange(game.Opponent!.userId, -1, 0);

        // The board is rebuilt from the record that the server sent, and the solver fills words
        // and moves with all it finds. The result handed in is thus a real round whose score is
        // the sum of its moves.
        var (board, words, moves) = (new Board(), new HashSet<string>(), new List<GameRoundMove>());
        var record = game.CurrentRound.board!;
        board.GenerateBoard(0, record.bonus, record.board, record.words, null);
        new Solver().FindAllWords(board, words, moves);
        var answer = Wait(games.RoundDone(game, new GameRoundResult { Moves = moves, Score = moves.Sum(move => move.TotalScore), Experience = 120 }));

        Assert.Equal(game.MyScore, answer.game!.MyScore);
        // A new player is on level 1, and 120 points of experience are enough for level 2.
        Assert.Equal((120, 2), (UserMethodsExtended.Instance.Experience, UserMethodsExtended.Instance.GetCurrentLevel().level));

        // The resignation isn't awaited. The cached game must show it at once, with a score of 0,
        // and only the Wait below finds out that the server has moved the game to the finished
        // ones.
        games.ResignGame(game.id);
        Assert.Equal((0, true), (games.GetGameFromCache(game.id)!.MyScore, games.GetGameFromCache(game.id)!.IsGameResigned));
        Wait(() => Wait(games.GetAllGameLists()).FinishedGames.Count == 1);
        Assert.Equal(player, games.GetGameFromCache(game.id)!.Me!.userId);

        // The next login finds out what the round was worth.
        StartGame();
        Wait(() => AchievementMethodsExtended.Instance.TotalProgress > 0);
        // All moves were made in a single round, so their number is also the player's record.
        Assert.Equal(moves.Count, StatisticMethodsExtended.Instance.GetPlayerStatsFromCache(0)!.mostWordsInRound);
    }

    private static long Coins => CommerceMethodsExtended.Instance.AvailableCoins;

    /// <summary>
    /// Expects a task that has already failed. Task.Exception wraps the real error in an
    /// AggregateException, so the inner one is taken.
    /// </summary>
    private static SkylanceRequestException Failure(Task task) => Assert.IsType<SkylanceRequestException>(task.Exception!.InnerException);

    /// <summary>Gives the new player 100 coins.</summary>
    private long RegisterGuest()
    {
        // The client asks for a registration once it has learned that the server has no player for
        // this device. Registering earlier would run into that exchange.
        Wait(() => _backend.UserMethods.RegistrationRequired);
        var user = Wait(_backend.UserMethods.Requests.Register(
            new SessionUser { userNameForTag = "Guest", password = Encryption.Encode("secret"), deviceId = _backend.Utils.GetDeviceId() }, true));
        // The login below needs the password, so it is set again on the user that the registration
        // returned.
        user.password = Encryption.Encode("secret");
        var player = Wait(_backend.UserMethods.RequestLogin(user)).UserId;
        // Buy looks its product up in this list and would pass null on if the list hadn't arrived
        // yet.
        Wait(() => _backend.CommerceMethods.CommerceData.HasProducts);
        Wait(Buy("AddOneCoin", 100));
        return player;
    }

    /// <summary>
    /// Only starts the purchase. It makes progress while frames run, so the caller passes the task
    /// to Wait or draws frames itself.
    /// </summary>
    private Task Buy(string product, int count = 1) => _backend.CommerceMethods.RequestPurchaseProduct2(
        _backend.CommerceMethods.CommerceData.GetProduct(product)!, CurrencyId.Coin, count);

    /// <summary>
    /// Port 0 lets the system choose a free port, so the real address is known, and given to the
    /// client, only after the start. Task.Run moves the start to a pool thread, where no
    /// synchronization context applies, so blocking here can't hold up a continuation that needs
    /// this thread.
    /// </summary>
    private void StartServer(string url = "http://127.0.0.1:0")
    {
        _server = Task.Run(() => WorbixServer.StartAsync(new WorbixServerOptions
        {
            DataFolder = Path.Combine(_folder, "server"), Deployment = DeploymentSettings.Current, Url = url,
        })).GetAwaiter().GetResult();
        DeploymentSettings.Current.Address = _server.Address;
    }

    /// <summary>
    /// Leaves the address in the settings, so a running game goes on trying the stopped server.
    /// </summary>
    private void StopServer()
    {
        if (_server is { } server)
            Task.Run(async () => await server.DisposeAsync()).GetAwaiter().GetResult();
        _server = null;
    }

    /// <summary>Ends the running game, if any, and starts it anew on the same device.</summary>
    private void StartGame()
    {
        // The old host ends first, so two games never run at once on the same folders.
        _host?.Dispose();
        _host = new HeadlessHost();
        (App.DataPath, App.CachePath) = (Path.Combine(_folder, "game"), Path.Combine(_folder, "cache"));
        // Comes after the paths have been set, so that the client works with the data of the
        // previous run.
        _backend = new Skylance();
        _host.Scenes.Active.Add(_backend);
        _host.Frame();
    }

    private T Wait<T>(Task<T> task)
    {
        // The cast selects the overload for a plain Task. Without it this method would call itself
        // without end.
        Wait((Task)task);
        return task.Result;
    }

    private void Wait(Task task)
    {
        Wait(() => task.IsCompleted);
        // Throws the task's own exception if it failed, and not an AggregateException around it.
        task.GetAwaiter().GetResult();
    }

    /// <summary>
    /// Tests the condition before the first frame, so a condition that already holds costs no
    /// frame. The limit is 20 seconds of real time, and the short sleep between frames gives the
    /// server's threads room to work.
    /// </summary>
    private void Wait(Func<bool> isDone)
    {
        for (var limit = System.Environment.TickCount64 + 20_000; !isDone(); Thread.Sleep(1))
        {
            Assert.True(System.Environment.TickCount64 < limit, "It takes too long.");
            _host!.Frame();
        }
    }
}
