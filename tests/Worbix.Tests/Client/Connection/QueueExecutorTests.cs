/*
 * Checks the order, repetition and storage of requests in QueueExecutor, with a scripted transport
 * in place of the network. A test queues requests, lets time pass with Sent, which returns the
 * names of what was sent, and then ends an open request through _server. Receivers made by Hear
 * write their outcome to _heard. A second executor from NewExecutor shares the store and the
 * transport with the first, and so plays the program after a restart. Nothing is sent or received
 * unless Sent updates the executor.
 */
namespace Worbix.Tests.Client;

public sealed class QueueExecutorTests : GameTest
{
    /// <summary>
    /// Outlives the single executor. What a restarted one sends without being asked can only come
    /// from here.
    /// </summary>
    private readonly MemoryPersistence _store = new();
    private readonly ScriptedTransport _server = new();
    private readonly QueueExecutor _executor;
    private readonly List<string> _heard = [];

    public QueueExecutorTests() => _executor = NewExecutor();

    [Fact]
    public void A_request_that_needs_a_login_waits_for_it()
    {
        // The report is queued first but has no player to belong to, so the login overtakes it.
        _executor.QueueRequest(Report(1));
        _executor.QueueRequest(new RequestLogin(), Hear<SessionUser>("login"));
        Assert.Equal("login", Sent());
        Assert.Equal("application/json", _server.LastHeaders["Content-Type"]);

        _server.Answer(new SessionUser());
        Login();

        Assert.Equal("report1", Sent());
        Assert.Equal((5, "abc"), ((int)_server.LastBody["userId"]!, (string?)_server.LastBody["session"]));
        Assert.Equal(["login"], _heard);
    }

    [Fact]
    public void Each_queue_sends_one_request_at_a_time_and_queues_do_not_wait_for_each_other()
    {
        Login();
        _executor.QueueRequest(Report(1));
        _executor.QueueRequest(Report(2));
        // No update has run yet, so report1 isn't on its way and can still be overtaken.
        _executor.QueueRequestFirst(Report(3), null);
        _executor.QueueRequest(new RequestInviteToFriendship { FriendUserId = 4 });

        Assert.Equal("report3 inviteFriend4", Sent());
        // This answer ends report3, the older of the two open requests. Its queue goes on with
        // report1 while the invitation stays open in the other queue.
        _server.Answer(new Response());
        Assert.Equal("report1", Sent());
    }

    [Fact]
    public void A_lost_connection_is_tried_again_first_in_its_queue_after_ever_longer_rests()
    {
        Login();
        _executor.QueueRequest(Report(1));
        _executor.QueueRequest(Report(2));
        Assert.Equal("report1", Sent());

        // The rest doubles from 5 seconds up to a limit of 120. For the first one, Fail uses 0.1
        // seconds and the quiet check 4.5, which makes 4.6; one more second passes the limit of 5.
        foreach (var rest in new[] { 5, 10, 20, 40, 80, 120, 120 })
        {
            Fail();
            Assert.Equal("", Sent(rest - 0.5f));
            Assert.Equal("report1", Sent(1));
        }

        _server.Answer(new Response());
        Assert.Equal("report2", Sent());
        // The answer to report1 has set the rest back, so 6 seconds are enough here instead of
        // 120.
        Fail();
        Assert.Equal("report2", Sent(6));
    }

    [Fact]
    public void A_request_with_a_limit_gives_up_after_its_retries()
    {
        Login();
        // A limit of 1 means two attempts in all: the first one and one repetition.
        _executor.QueueRequest(Report(1), Hear<Response>("report"), limitedRetries: true, retryLimit: 1);

        Assert.Equal("report1", Sent());
        Fail();
        Assert.Equal("report1", Sent(6));
        Fail();
        Assert.Equal("", Sent(60));
        Assert.Equal(["report: max(default) (1) retries reached for http://127.0.0.1/api/user/report, aborting!!"], _heard);

        // The player knows that the request has failed, so the next start must not send it.
        var restarted = NewExecutor();
        Login(restarted);
        Assert.Equal("", Sent(restarted));
    }

    [Fact]
    public void What_the_server_has_not_answered_is_sent_again_after_a_restart_in_its_order()
    {
        Login();
        foreach (var id in new[] { 1, 2, 3 })
        {
            _executor.QueueRequest(Report(id));
        }
        Assert.Equal("report1", Sent());
        var firstId = (string?)_server.LastBody["requestId"];
        _server.Answer(new Response());
        Assert.Equal("report2", Sent());

        // Report2 was on its way without an answer, so it must be sent again, and before report3.
        // Its request id has to differ from that of report1, which was answered.
        var restarted = NewExecutor();
        Login(restarted);
        Assert.Equal("report2", Sent(restarted));
        Assert.NotEqual(firstId, (string?)_server.LastBody["requestId"]);
    }

    [Fact]
    public void A_second_login_sends_nothing_twice()
    {
        Login();
        _executor.QueueRequest(Report(1));
        _executor.QueueRequest(Report(2));
        Assert.Equal("report1", Sent());

        // The login queues the stored requests again while report1 is on its way and report2 is
        // waiting. Both are still in the store, so the executor has to notice that it already has
        // them.
        Login();
        _server.Answer(new Response());
        Assert.Equal("report2", Sent());
        _server.Answer(new Response());
        Assert.Equal("", Sent());

        Login();
        Assert.Equal("", Sent());
    }

    /// <summary>
    /// With a known player the request can be stored under that player at once. Without one it has
    /// no owner until the login, which therefore comes before the restart. No update runs in
    /// between, so the first executor sends nothing.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_request_made_before_the_login_outlives_the_program(bool isPlayerKnown)
    {
        _executor.UserId = isPlayerKnown ? 5 : 0;
        _executor.QueueRequest(Report(1));
        if (!isPlayerKnown)
        {
            Login();
        }

        // The request contains the time at which the player made it, even if it is sent much later.
        WallClock.Source = new MovedClock { Ahead = TimeSpan.FromHours(5) };
        var restarted = NewExecutor();
        Login(restarted);
        Assert.Equal("report1", Sent(restarted));
        // Both times are in milliseconds, and 3,600,000 of them make an hour. The whole-number
        // division drops the short time that the test itself takes.
        Assert.Equal(5, ((long)_server.LastBody["timestamp"]! - (long)_server.LastBody["requestTime"]!) / 3_600_000);
        _server.Answer(new Response());
        Assert.Equal("", Sent(restarted));
    }

    [Fact]
    public void An_equal_request_still_waiting_makes_a_second_one_needless()
    {
        Login();
        for (var i = 0; i < 3; i++)
        {
            _executor.QueueRequest(new RequestCheckOnlineStatusForUsers { FriendsToCheck = [1] });
        }

        Assert.Equal("checkOnlineStatus", Sent());
        // The count covers only waiting requests, so the one on its way isn't in it. That one also
        // no longer absorbs an equal request: the two queued next, for friend 1 and friend 2, both
        // count.
        Assert.Equal(0, _executor.GetRequestsOut());
        _executor.QueueRequest(new RequestCheckOnlineStatusForUsers { FriendsToCheck = [1] });
        _executor.QueueRequest(new RequestCheckOnlineStatusForUsers { FriendsToCheck = [2] });
        Assert.Equal(2, _executor.GetRequestsOut());
    }

    [Fact]
    public void What_is_refused_because_of_a_wrong_clock_waits_for_the_right_one()
    {
        Login();
        _executor.QueueRequest(Report(1), Hear<Response>("report"));
        Sent();
        // The key decides here and not the message: the refusal is treated like a lost connection.
        // The receiver hears nothing until the repetition after the usual first rest succeeds.
        _server.Answer(new ServerErrorResponse { message = ServerError.INTERNAL_ERROR, key = ServerError.WRONG_CLOCK });
        Assert.Equal("", Sent());
        Assert.Equal("CLOCK_IS_WRONG", ServerState.Trouble);
        Assert.Equal("report1", Sent(6));
        _server.Answer(new Response());
        Sent();
        Assert.Equal(["report"], _heard);
    }

    [Fact]
    public void A_demand_to_upgrade_ends_all_sending_and_loses_nothing()
    {
        var demands = 0;
        _executor.ForceUpgradeReceivedEvent += () => demands++;
        Login();
        _executor.QueueRequest(Report(1), Hear<Response>("report"));
        _executor.QueueRequest(new RequestInviteToFriendship { FriendUserId = 2 });
        Sent();

        // The receiver of report1 is told of the error, yet the report stays in the store, and the
        // restarted executor sends it. Report3, queued after the demand, must not leave this
        // executor even after a minute.
        _server.Answer(ServerError.FORCE_UPGRADE);
        _executor.QueueRequest(Report(3));
        Assert.Equal("", Sent(60));

        Assert.Equal(1, demands);
        Assert.Equal(["report: Server returned an error \"force upgrade\" with description \"\""], _heard);
        var restarted = NewExecutor();
        Login(restarted);
        Assert.Equal("report1", Sent(restarted));
        _server.End(new WebAnswer(200, [], null));
    }

    [Fact]
    public void Every_end_of_a_request_reaches_its_receiver_and_the_next_one_follows()
    {
        ResponseListener listener = (type, _) => _heard.Add($"listener {type.Name}");
        _executor.ListenToRequests(listener, typeof(RequestLogin));
        _executor.ListenToRequests(listener, typeof(RequestLogin));
        // Each entry pairs a way to end the request with all that is heard of it. Only the success
        // also reaches the listener, after the receiver and just once despite the double
        // registration.
        var endings = new (Action End, string Heard)[]
        {
            (() => _server.End(new WebAnswer(200, [], null)), "login, listener RequestLogin"),
            (() => _server.End(new WebAnswer(404, [], null)), "login: invalid status code (404"),
            (() => _server.End(new WebAnswer(200, [1, 2, 3], null)), "login: Failed to deserialize response body."),
            (() => _server.End(new WebAnswer(500, [1], null)), "login: invalid status code (500"),
            (() => _server.Answer("wrong password"), "login: Server returned an error \"wrong password\" with description \"\""),
        };

        foreach (var (end, heard) in endings)
        {
            // With no retries allowed, the first failure is final and reaches the receiver at
            // once. Otherwise the 404 and 500 cases could be tried again in silence.
            _executor.QueueRequest(new RequestLogin(), Hear<SessionUser>("login"), limitedRetries: true, retryLimit: 0);
            Assert.Equal("login", Sent());
            end();
            Sent();
            Assert.Equal(heard, string.Join(", ", _heard));
            _heard.Clear();
        }

        // One call is enough although the listener was registered twice.
        _executor.UnsubscribeFromRequests(listener, typeof(RequestLogin));
        _executor.QueueRequest(new RequestLogin());
        Sent();
        _server.Answer(new SessionUser());
        Sent();
        Assert.Empty(_heard);
    }

    /// <summary>
    /// A readable status with an unreadable page, as the login page of a public network would send,
    /// counts as a lost connection, even with status 200. The request is repeated after the first
    /// rest, its receiver hears nothing, and it stays in the store for a restart.
    /// </summary>
    [Theory]
    [InlineData(502)]
    [InlineData(404)]
    [InlineData(500)]
    [InlineData(200)]
    public void What_a_stranger_says_is_no_answer(int status)
    {
        Login();
        _executor.QueueRequest(Report(1), Hear<Response>("report"));
        Sent();
        _server.End(new WebAnswer(status, "<html>Welcome to our hotel</html>"u8.ToArray(), null));

        Assert.Equal("", Sent());
        Assert.Equal("report1", Sent(6));
        Assert.Empty(_heard);
        var restarted = NewExecutor();
        Login(restarted);
        Assert.Equal("report1", Sent(restarted));
    }

    [Fact]
    public void A_server_whose_disk_is_full_says_so_and_gets_the_request_again()
    {
        Login();
        _executor.QueueRequest(Report(1), Hear<Response>("report"));
        Sent();
        // Status 507 is HTTP's "Insufficient Storage". The request isn't refused for good but sent
        // again after a rest.
        _server.End(new WebAnswer(507, [], null));
        Sent();
        Assert.Equal("SERVER_DATA_UNUSABLE", ServerState.Trouble);
        Assert.Equal("report1", Sent(6));
        Assert.Empty(_heard);

        // No screen waits for this answer, so the player gets one message on the home screen.
        Assert.NotNull(ServerState.News);
        ServerState.News = null;
        // The second failure in a row raises the rest from 5 to 10 seconds, which is why 12
        // seconds pass before the next attempt.
        _server.End(new WebAnswer(507, [], null));
        Sent();
        Assert.Null(ServerState.News);

        // The server accepts a request, so its disk isn't full any more. If the disk is full later, the player is told again.
        Assert.Equal("report1", Sent(12));
        _server.Answer(new Response());
        _executor.QueueRequest(Report(2), Hear<Response>("report"));
        Sent();
        _server.End(new WebAnswer(507, [], null));
        Sent();
        Assert.NotNull(ServerState.News);
    }

    [Fact]
    public void What_the_player_does_is_sent_first_then_what_a_screen_waits_for_and_then_the_rest()
    {
        Login();
        _executor.QueueRequest(Report(1));
        _executor.QueueRequest(new RequestRegisterBatchedCustomEvent());
        _executor.QueueRequest(new InstallCountRequest());
        _executor.QueueRequest(new RequestReadTeamLeague());
        _executor.QueueRequest(new RequestReadTeam());
        _executor.QueueRequest(Report(2));

        // One request goes out per turn although several queues have work, because a lower rank
        // waits until the higher one is answered. Within a rank the order of queueing holds, as
        // with report1 and report2.
        foreach (var next in new[] { "report1", "report2", "readLeague", "readTeam", "registerCustomEventBatch", "installCount" })
        {
            Assert.Equal(next, Sent());
            _server.Answer(new Response());
        }
    }

    [Fact]
    public void What_is_asked_while_the_player_changes_something_is_asked_again_until_the_answer_knows_of_it()
    {
        Login();
        _executor.QueueRequest(new RequestReadTeam(), Hear<TeamResult>("team"));
        Assert.Equal("readTeam", Sent());
        _executor.QueueRequest(Report(1), Hear<Response>("report"));
        // The first answer belongs to readTeam, but report1 was queued meanwhile, so it is thrown
        // away. Report1 goes out, and after its answer readTeam is asked again. Only that second
        // answer reaches the receiver.
        foreach (var next in new[] { "report1", "readTeam" })
        {
            _server.Answer(new Response());
            Assert.Equal(next, Sent());
            Assert.DoesNotContain("team", _heard);
        }

        _server.Answer(new Response());

        // The game requests the player's data, and invites a friend before the answer arrives. The answer may be older than the invitation, so the
        // game must send the first request again.
        _executor.QueueRequest(new RequestReadOwnUser(), Hear<SessionUser>("player"));
        Assert.Equal("readOwnUser", Sent());
        _executor.QueueRequest(new RequestInviteToFriendship { FriendUserId = 2 }, Hear<Response>("invite"));
        Assert.Equal("inviteFriend2", Sent());
        // The answers go to the oldest open request. The first reading overlaps the invitation and
        // is repeated; the second answer ends the invitation. The repeated reading was also sent
        // before that end, so its answer is dropped too, and only the fourth answer, to a reading
        // begun afterwards, counts.
        foreach (var next in new[] { "readOwnUser", "", "readOwnUser", "" })
        {
            _server.Answer(new Response());
            Assert.Equal(next, Sent());
        }
        Assert.Equal(["report", "team", "invite", "player"], _heard);
    }

    [Fact]
    public void All_who_ask_the_same_are_told()
    {
        Login();
        _executor.QueueRequest(new RequestMultiplayerRefresh(), Hear<MultiplayerRefreshResponse>("first"));
        Sent();
        // The failure puts the first request back among the waiting ones, where the three equal
        // ones below can join it.
        Fail();
        for (var i = 0; i < 3; i++)
        {
            _executor.QueueRequest(new RequestMultiplayerRefresh(), Hear<MultiplayerRefreshResponse>("refresh"));
            _executor.QueueRequest(new RequestCheckOnlineStatusForUsers { FriendsToCheck = [1] }, Hear<OnlineStatusResponse>("online"));
        }
        Assert.Equal("checkOnlineStatus refresh", string.Join(' ', Sent(6).Split(' ').Order()));
        Assert.Equal(0, _executor.GetRequestsOut());

        _server.Answer(new Response());
        _server.Answer(new Response());
        Sent();
        // Two answers serve seven receivers. Both lists are sorted, since the order between the
        // queues doesn't matter here.
        Assert.Equal("first, online, online, online, refresh, refresh, refresh", string.Join(", ", _heard.Order()));
    }

    [Fact]
    public void What_is_tried_once_waits_for_nobody_and_its_success_ends_all_rests()
    {
        Login();
        _executor.QueueRequest(Report(1));
        // Each turn waits longer than the longest rest, so each one sends and fails. Six failures
        // bring the rest to 120 seconds, and the next 2 seconds leave the executor in the middle
        // of it.
        for (var i = 0; i < 6; i++)
        {
            Sent(121);
            Fail();
        }
        Sent(2);

        // A request without retries ignores the rest. Its failure changes nothing for report1, but
        // the success of the next one shows that the server is back, so report1 follows at once.
        _executor.QueueRequest(new RequestLogin(), Hear<SessionUser>("login"), limitedRetries: true, retryLimit: 0);
        Assert.Equal("login", Sent());
        Fail();
        Assert.Single(_heard);
        _executor.QueueRequest(new RequestLogin(), Hear<SessionUser>("login"), limitedRetries: true, retryLimit: 0);
        Assert.Equal("login", Sent());
        _server.Answer(new SessionUser());
        Assert.Equal("report1", Sent());

        Fail();
        _executor.EndRests();
        Assert.Equal("report1", Sent());
    }

    [Fact]
    public void After_a_logout_everybody_is_told_and_what_is_kept_waits_for_its_player()
    {
        // The id 65 begins with 6, the id of the player who logs in later. A search of the store
        // by the beginning of an id would give player 6 the requests of player 65.
        Login(player: 65);
        _executor.QueueRequest(Report(1), Hear<Response>("report"));
        _executor.QueueRequest(Report(2), Hear<Response>("report"));
        _executor.QueueRequest(new RequestInviteToFriendship { FriendUserId = 3 }, Hear<Response>("invite"));
        Sent();
        var complaints = new List<string>();
        Log.Written += (_, message) => complaints.Add(message);
        // This request reports its failure to the log. A logout ends it too, but that isn't a
        // fault worth a complaint.
        new TournamentRequests(_executor, new Worbix.Client.Utils(SkylanceConfig.Instance)).TournamentRewards().LogFailure();
        // The server has ended the session, so this request waits for the next login.
        _executor.Session = "";
        _executor.QueueRequest(Report(4), Hear<Response>("report"));

        _executor.Logout(clearJobs: true, clearListeners: true);
        Assert.Empty(complaints);
        // Reports 1, 2 and 4 are kept for the player, whether they were on their way, queued or
        // waiting for a session. The invitation isn't kept, so its receiver learns that it is
        // over.
        Assert.Equal(
            ["invite: The player has logged out.", .. Enumerable.Repeat("report: The request is sent after the player's next login.", 3)],
            _heard.Order());

        // After the logout, a screen that is still open sends a request.
        _executor.QueueRequest(Report(3), Hear<Response>("late"));
        Assert.Equal("late: The player has logged out.", _heard[^1]);
        // Another player on the same store must send none of the kept reports. They go out,
        // beginning with report1, when player 65 returns.
        Login(player: 6);
        Assert.Equal("", Sent());
        _executor.Logout(clearJobs: true, clearListeners: true);
        Login(player: 65);
        Assert.Equal("report1", Sent());
    }

    [Fact]
    public void The_games_own_connector_asks_for_the_games_own_form_of_the_common_endpoints()
    {
        // This constructor takes a number where the other tests pass a text, and its transport
        // writes the URLs to _heard instead of request names.
        var own = new QueueExecutor("http://127.0.0.1/api/", 1, _store, new UrlTransport(_heard), ScriptedTransport.Key);
        Login(own);
        own.QueueRequest(new RequestSettings());
        own.QueueRequest(new RequestRegisterBatchedCustomEvent());
        Sent(own);

        Assert.Equal(["http://127.0.0.1/api/game/clavor/settings", "http://127.0.0.1/api/game/common/registerCustomEventBatch"], _heard);
    }

    private static ReportUserRequest Report(long id) => new() { reportedUserId = id };

    private QueueExecutor NewExecutor() => new("http://127.0.0.1/api/", "key", _store, _server, ScriptedTransport.Key);

    /// <summary>
    /// Plays a successful login without a request. The player and the session are set first,
    /// because the stored requests are looked up for that player. The stored ones are queued before
    /// those that waited for the login.
    /// </summary>
    private void Login(QueueExecutor? executor = null, long player = 5)
    {
        executor ??= _executor;
        (executor.UserId, executor.Session) = (player, "abc");
        executor.QueuePersistedRequests();
        executor.QueueWaitingForLogin();
    }

    /// <summary>
    /// Writes the bare name on success, and the name with the error's text on failure.
    /// </summary>
    private RequestReceiver<T> Hear<T>(string name) => (_, error) => _heard.Add(error is null ? name : $"{name}: {error}");

    /// <summary>
    /// Ends the open request as a lost connection and lets the executor notice it. The check makes
    /// sure that a rest follows and nothing is repeated at once.
    /// </summary>
    private void Fail()
    {
        _server.Fail();
        Assert.Equal("", Sent());
    }

    private string Sent(float seconds = 0.1f) => Sent(_executor, seconds);

    /// <summary>Lets time pass, and returns the requests that were sent meanwhile.</summary>
    private string Sent(QueueExecutor executor, float seconds = 0.1f)
    {
        // Several updates are needed, because taking in an answer and sending the next request may
        // fall into different ones. The frame moves the clock first, so the executor sees the new
        // time; TakeSent also empties the list for the next call.
        for (var i = 0; i < 4; i++)
        {
            Host.Frame(seconds / 4);
            executor.Update();
        }
        return _server.TakeSent();
    }

    /// <summary>
    /// Answers at once with an empty success, so no request stays open and only the URL is of
    /// interest.
    /// </summary>
    private sealed class UrlTransport(List<string> urls) : HttpExecutor
    {
        public HttpResponse Request(string url, byte[] body, Dictionary<string, string> headers)
        {
            urls.Add(url);
            return new MockHttpResponse { Done = true, Status = 200 };
        }
    }
}
