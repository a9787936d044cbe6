/*
 * Plays the client's main paths against a real server while server, connection and program fail at
 * chosen moments. StartGame on a later call restarts the client with what the device has stored,
 * StopServer and StartServer do the same for the other side, Weather delays or loses chosen
 * requests, and Clock moves time. Wait steps the game until a task or condition is done, so a
 * request that isn't awaited stays on its way while the test goes on. The checks compare the
 * device's copy with what the server says later.
 */
using Microsoft.Data.Sqlite;
using Worbix.Words;

namespace Worbix.Tests.Client;

/// <summary>The game's own backend client against the real server, over HTTP.</summary>
public sealed class RealServerTests : RealServer
{
    [Fact]
    public void A_guest_comes_back_as_the_same_player_with_everything_they_own()
    {
        StartGame();
        StartServer();
        var player = RegisterGuest();
        Wait(() => Backend.Settings.SettingsData.HasProperties);
        Assert.NotEmpty(Backend.Settings.GetSetting<string>("activeGameConfigurationName")!);
        Assert.Equal(1, Backend.Player.corePlayerData.GetUserLevel());
        Wait(Backend.Player.Requests.WriteUserState("private_client_only_read_write_type", new { badge = 3 }));
        Wait(Buy("WidgetWordCount"));
        Assert.Equal(50, Coins);

        // The first pass restarts just the game, the second the server as well. The player must
        // come back by the stored login, without another registration.
        foreach (var isServerNewToo in new[] { false, true })
        {
            if (isServerNewToo)
            {
                StopServer();
                StartServer();
            }
            StartGame();
            Wait(() => Skylance.IsLoggedIn);

            Assert.Equal(player, Backend.Player.GetUserId());
            Assert.Equal("WidgetWordCount", Assert.Single(Backend.Commerce.InventoryData.GetItems()).Name);
            // The coins shown could come from the device's storage, so the balances are fetched
            // before they are compared again.
            Wait(Backend.Commerce.RequestGetAllBalancesBatch());
            Assert.Equal(50, Coins);
            Assert.Equal("""{"badge":3}""", Wait(Backend.Player.Requests.ReadUserState("private_client_only_read_write_type")).userStateData);
        }
    }

    [Fact]
    public void Experience_waits_for_what_is_on_its_way_and_then_is_what_the_server_says()
    {
        StartServer();
        StartGame();
        RegisterGuest();

        // The device has 3 points of experience that it hasn't sent to the server.
        Backend.Player.AddExperienceLocally(3);
        // While the connection is away, 5 points wait to be sent and are also added on the device,
        // which makes 3 + 5 = 8.
        var isAway = true;
        Weather.IsAway = () => isAway;
        Backend.Games.AddUserExperience(5);
        Backend.Player.AddExperienceLocally(5);
        Host.Advance(61);
        isAway = false;
        // The first addXp after the connection returns is lost, which takes 5 seconds. After 4 it
        // still counts as on its way, so the refresh must not replace the 8 with a server value
        // that lacks the new points.
        Weather.Plan("addXp", Fate.RequestLost, seconds: 5);
        Backend.Player.TryRefreshData();
        Host.Advance(4);
        Assert.Equal(8, Backend.Player.Experience);

        // By now the points have been sent again and have arrived. The server knows of 5, and with
        // nothing left on its way its number wins over the device's 8.
        Host.Advance(90);
        Backend.Player.TryRefreshData();
        Wait(() => Backend.Player.Experience == 5);
    }

    [Fact]
    public void A_purchase_survives_a_dead_server_and_a_lost_answer_and_is_paid_once()
    {
        StartGame();
        StartServer();
        RegisterGuest();
        var address = Server.Address;
        StopServer();
        // The purchase is queued with no server to take it. The new server must listen on the same
        // scheme, host and port, because the queue keeps sending there.
        var purchase = Buy("ChipsPack1");
        Host.Advance(1);
        StartServer(new Uri(address).GetLeftPart(UriPartial.Authority));
        Wait(purchase);
        Assert.Equal(90, Coins);

        // The server sells the product, but the program ends before it reads the answer.
        _ = Buy("ChipsPack1");
        Host.Frame();
        StartGame();
        // The restarted game sends the stored purchase again, and no requests out means that it is
        // settled. A pack costs 10, so 90 becomes 80; paying twice would leave 70.
        Wait(() => Skylance.IsLoggedIn && Skylance.QueueExecutor.GetRequestsOut() == 0);
        Wait(Backend.Commerce.RequestGetAllBalancesBatch());
        Assert.Equal(80, Coins);
    }

    [Fact]
    public void Of_changes_made_without_a_connection_the_last_one_stays()
    {
        StartGame();
        StartServer();
        var player = RegisterGuest();
        StopServer();
        // Neither update is awaited, so both are still in the stored queue when the game restarts.
        // They must reach the server in the order they were made, or avatar 3 would be left.
        foreach (var avatar in new[] { 3, 4 })
        {
            _ = Backend.Player.RequestUpdateUser(new() { ["avatarId"] = avatar });
        }

        StartServer();
        StartGame();
        Wait(() => Skylance.IsLoggedIn && Skylance.QueueExecutor.GetRequestsOut() == 0);

        Assert.Equal(4, Wait(Backend.Player.RequestReadUsers([$"{player}"])).user!.Single().avatarId);
    }

    [Fact]
    public void A_bundle_is_kept_until_it_is_opened()
    {
        StartGame();
        StartServer();
        RegisterGuest();
        var commerce = Backend.Commerce;
        Wait(Buy("ChipsSurprise"));
        Assert.Equal("ChipsSurprise", Assert.Single(commerce.InventoryData.GetItems()).Name);

        var awarded = Assert.Single(Wait(commerce.RequestConsumeBundleProduct(commerce.CommerceData.GetProduct("ChipsSurprise")!)));

        Assert.Empty(commerce.InventoryData.GetItems());
        // The player had no chips before, so the number awarded equals the whole balance. The
        // bundle leaves the inventory, but stays in the purchase history.
        Assert.Equal(awarded.Count, Backend.Commerce.AvailableChips);
        Assert.Contains(Wait(commerce.RequestGetPurchaseHistory())!.HistoricPurchases, purchase => purchase.ProductName == "ChipsSurprise");
    }

    [Fact]
    public void A_refused_login_asks_once_whose_device_it_is_and_then_for_a_registration()
    {
        StartGame();
        StartServer();
        var (asked, refused) = (0, 0);
        Skylance.QueueExecutor.ListenToRequests((_, _) => asked++, typeof(RequestIdentify));
        Backend.Player.OnLoginError += _ => refused++;

        var login = Backend.Player.RequestLogin("nobody", "secret");
        Wait(() => login.IsCompleted && asked == 1);

        Assert.Equal("unknown username", Assert.IsType<ServerError>(Failure(login).Error).ServerMessage);
        Assert.Equal(1, refused);
        var heard = 0;
        // The handler is added after the refusal and is still called at once. A screen that opens
        // late therefore learns that a registration is needed.
        Backend.Player.OnRegistrationRequired += () => heard++;
        Assert.Equal(1, heard);
    }

    [Fact]
    public void Under_another_key_nothing_is_understood()
    {
        StartGame();
        StartServer();
        // A second executor with a key of its own talks to the same server. A retry limit of 0
        // makes the first failure final, and the wait has to update this executor itself, as the
        // game's frames don't.
        var stranger = new QueueExecutor(
            Server.Address, "key", new MemoryPersistence(), new EngineRequestHttpExecutor(), new byte[32]);
        Error? heard = null;
        stranger.QueueRequest(new RequestLogin(), (_, error) => heard = error, limitedRetries: true, retryLimit: 0);

        Wait(() =>
        {
            stranger.Update();
            return heard != null;
        });

        Assert.Equal(ConnectorErrorReason.InvalidHTTPStatusCode, Assert.IsType<ConnectorError>(heard).Reason);
        Assert.Equal("SERVER_HAS_OTHER_KEYS", ServerState.Trouble);
    }

    [Fact]
    public void A_logout_forgets_the_player_even_when_the_server_is_gone()
    {
        StartGame();
        StartServer();
        RegisterGuest();
        Backend.Player.CorePlayerData.SetFirebaseToken("token");
        StopServer();

        // Nothing can answer, so the logout has to complete without the server and still remove
        // the player from memory and from storage.
        Wait(Skylance.Logout(clearPersistence: true, clearCache: true, clearQueueExecutorJobs: true, clearQueueExecutorListeners: true));

        Assert.False(Skylance.IsLoggedIn);
        Assert.Equal(0, Backend.Player.GetUserId());
        Assert.DoesNotContain("player", Skylance.Persistence.Keys());
    }

    [Fact]
    public void Each_player_at_a_machine_is_introduced_once_to_what_is_new()
    {
        StartGame();
        StartServer();
        foreach (var name in new[] { "Anna", "Bert" })
        {
            Wait(Backend.Player.RegisterUser(name, "secret", null, null));
            // The first call returns true and marks the subject as seen, and the second returns
            // false. After a logout that clears the storage, Bert gets true again although Anna
            // has seen it.
            Assert.True(Backend.States.IntroduceOnce("boosters"));
            Assert.False(Backend.States.IntroduceOnce("boosters"));
            Wait(Skylance.Logout(clearPersistence: true, clearCache: true, clearQueueExecutorJobs: true, clearQueueExecutorListeners: true));
        }
    }

    [Fact]
    public void The_device_keeps_the_games_that_the_server_tells_of()
    {
        StartGame();
        StartServer();
        RegisterGuest();
        var game = Wait(Backend.Games.RequestRandomOpponent(0));
        // Two refreshes give the same Game object: the cache updates its copy in place, so
        // references held elsewhere stay current.
        Assert.Same(Assert.Single(Refresh()), Assert.Single(Refresh()));

        // Resign() only changes the device's copy of the game. For the server, the game is still running. So its next answer must correct the copy.
        Backend.Games.GetGameFromCache(game.id)!.Resign();
        Assert.Equal(GameState.RUNNING, Assert.Single(Refresh()).ParsedState);

        StopServer();
        // The rows are deleted while no server has the database open. Without pooling, disposing
        // the connection also closes the file, before the server starts again.
        using (var books = new SqliteConnection($"Data Source={Path.Combine(ServerFolder, "worbix.db")};Pooling=False"))
        {
            books.Open();
            using var command = books.CreateCommand();
            command.CommandText = "DELETE FROM games";
            command.ExecuteNonQuery();
        }
        StartServerAgain();
        Assert.Empty(Refresh());
        // A game that is missing from the server's lists is removed from the device too.
        Assert.Null(Backend.Games.GetGameFromCache(game.id));

        List<Game> Refresh() => Wait(Backend.Games.GetAllGameLists()).Games;
    }

    [Fact]
    public void A_game_whose_last_round_is_on_its_way_has_ended_whatever_list_comes_first()
    {
        StartGame();
        StartServer();
        RegisterGuest();
        var games = Backend.Games;
        var id = Wait(games.RequestRandomOpponent(0)).id;
        for (var round = 0; round < 3; round++)
        {
            Clock.Ahead += TimeSpan.FromMinutes(5);
            var game = Wait(games.GetGame(id));
            // The lists are asked for before the round is handed in, so their answer may still
            // show the older state. After rounds 0 and 1 the game is running; after round 2 it
            // must be listed as finished whichever answer comes first.
            var (lists, done) = (games.GetAllGameLists(), games.RoundDone(game, new GameRoundResult()));
            Assert.Equal(round < 2 ? (1, 0) : (0, 1), (Wait(lists).Games.Count, Wait(lists).FinishedGames.Count));
            Wait(done);
        }
    }

    [Fact]
    public void An_invitation_that_was_accepted_is_a_game_whatever_list_comes_late()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        var friend = new Neighbour(Clock);
        friend.Register();
        friend.Challenge(Backend.Player.GetUserId());
        var games = Backend.Games;
        var invitation = Wait(games.GetAllGameLists()).Invites.Single();
        // The delay has to be planned before the lists are requested. The invitation is accepted
        // half a second later, while the old lists, which still contain it, are held back for 3
        // seconds. They must not bring it back.
        Weather.Plan("refreshCache", Fate.Answered, seconds: 3);
        var lists = games.GetAllGameLists();
        Host.Advance(0.5f);
        Wait(games.AcceptGameInvite(invitation.id, invitation.language, invitation.type));
        Assert.Equal((0, 1), (Wait(lists).Invites.Count, Wait(lists).Games.Count));
    }

    [Fact]
    public void A_game_that_ends_without_a_server_isnt_among_those_cleared_before()
    {
        StartGame();
        // The device's clock is tied to the test's clock, so that both times below can be set
        // apart.
        WallClock.Source = Clock;
        StartServer();
        RegisterGuest();
        var games = Backend.Games;
        var id = Wait(games.RequestRandomOpponent(0)).id;
        StopServer();
        Clock.Ahead += TimeSpan.FromMinutes(5);
        // Finished games are cleared at minute 5 and the game is resigned at minute 10. With no
        // server to give an end time, the device's own must be later than the clearing, or the
        // game would be hidden.
        Backend.States.UpdateProgress(static progress => progress.GamesCleared = WallClock.UtcNow);
        Clock.Ahead += TimeSpan.FromMinutes(5);
        games.ResignGame(id);
        Assert.Single(games.GetAllGameListsFromCache().FinishedGames);
    }

    [Fact]
    public void A_round_against_a_random_opponent_counts_as_the_game_expects()
    {
        StartGame();
        StartServer();
        var player = RegisterGuest();
        var games = Backend.Games;
        Wait(games.RequestRandomOpponent(0));
        Assert.Empty(games.GetAllGameListsFromCache().Requests);
        // The opponent may not be there at once, so the lists are fetched again until the game is
        // among the running ones.
        Wait(() => Wait(games.GetAllGameLists()).Games.Count == 1);
        var game = games.GetAllGameListsFromCache().Games[0];
        Assert.NotInRange(game.Opponent!.userId, -1, 0);

        var (board, words, moves) = (new Board(), new HashSet<string>(), new List<GameRoundMove>());
        var record = game.CurrentRound.board!;
        // The board is rebuilt from the server's record and the solver finds its words, so the
        // moves and the score are ones that the server can check against the same board.
        board.GenerateBoard(0, record.bonus, record.board, record.words, null);
        new Solver().FindAllWords(board, words, moves);
        var answer = Wait(games.RoundDone(game, new GameRoundResult { Moves = moves, Score = moves.Sum(move => move.TotalScore), Experience = 120 }));

        Assert.Equal(game.MyScore, answer.game!.MyScore);
        Assert.Equal((120, 2), (Backend.Player.Experience, Backend.Player.GetCurrentLevel().level));

        // The player gives up the game after sending these two requests. The answers still show the game as running, but it must stay finished.
        var (earlier, lists) = (games.GetGame(game.id), games.GetAllGameLists());
        games.ResignGame(game.id);
        // The answer that arrives late must not undo the resignation in the cache, nor move the
        // game back to the running ones.
        Assert.Equal((0, true), (Wait(earlier).MyScore, games.GetGameFromCache(game.id)!.IsGameResigned));
        Assert.Equal((0, 1), (Wait(lists).Games.Count, Wait(lists).FinishedGames.Count));
        Wait(() => Wait(games.GetAllGameLists()).FinishedGames.Count == 1);
        Assert.Equal(player, games.GetGameFromCache(game.id)!.Me!.userId);

        // After the next login, the game has the achievements and statistics for the round.
        StartGame();
        Wait(() => Backend.Achievements.TotalProgress > 0);
        // The solver's words were all played in one round, so their number is the record.
        Assert.Equal(moves.Count, Backend.Statistics.GetPlayerStatsFromCache(0)!.mostWordsInRound);
    }

    /// <summary>
    /// Reads the device's copy of the wallet. To learn the server's number, a test has to fetch the
    /// balances first.
    /// </summary>
    private static long Coins => Backend.Commerce.AvailableCoins;

    private static SkylanceRequestException Failure(Task task) => Assert.IsType<SkylanceRequestException>(task.Exception!.InnerException);
}
