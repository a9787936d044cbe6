/*
 * Checks the chat client twice. ChatTests drives one ChatMethods by hand against a scripted
 * transport: a test calls the module, Answer confirms which request went out and supplies its
 * reply, and Advance moves the frame, the executor and the module forward in small steps. Nothing
 * is sent or delivered unless time is stepped, so the order of Answer calls is the order in which
 * the client must ask. ChatRoadTests plays three accounts on one device against a real server,
 * logging out between them, to show who can read a thread.
 */
namespace Worbix.Tests.Client;

public sealed class ChatTests : GameTest
{
    private readonly ScriptedTransport _server = new();
    private readonly ClientPushHandler _pushes = new();
    private readonly QueueExecutor _executor;
    private readonly ChatMethods _chat = new();
    private readonly List<string> _heard = [];

    /// <summary>
    /// The executor gets its UserId and Session directly, so requests can go out without a login
    /// exchange. OnLogin then tells the chat module the same user id, 1, which later appears as the
    /// sender of the player's own messages.
    /// </summary>
    public ChatTests()
    {
        _executor = new QueueExecutor("http://server/", 1, new MemoryPersistence(), _server, ScriptedTransport.Key) { UserId = 1, Session = "session" };
        _chat.Init(new SkylanceMethodsParams(
            _executor, new MemoryPersistence(), new Worbix.Client.Utils(SkylanceConfig.Instance), new TessaryCache(new MemoryPersistence()), _pushes,
            Backend.Player));
        _chat.OnLogin(new LoginResult(1, "Juniper", LoginType.Tessary));
        _chat.OnOverviewRefresh += () => _heard.Add("all");
    }

    [Fact]
    public void Only_threads_that_changed_are_asked_for()
    {
        // Both threads are new to the client, so both are fetched, one Answer at a time. The
        // refresh is announced after the second thread has arrived, not when the overview does.
        _chat.RefreshAll();
        Answer("getAllMyChatThreads", Overview((7, 10), (8, 10)));
        Answer("getChatThread", Thread(7, 10, true, false, false));
        Assert.Empty(_heard);
        Answer("getChatThread", Thread(8, 10, false, true));
        Assert.Equal(["all"], _heard);
        // Unseen messages count from the end of a thread back to the last seen one. Thread 7
        // (seen, unseen, unseen) gives 2, and thread 8 (unseen, seen) gives 0, so the total is 2
        // and not 3.
        Assert.Equal((2, 2, 0), (_chat.GetUnreadMessages(null), _chat.GetUnreadMessages("team"), _chat.GetUnreadMessages("other")));

        // Thread 7 still has LastUpdated 10, so the overview leads to no further request. Thread 8
        // is missing from the new overview and is dropped from the client's list.
        _chat.RefreshAll();
        Answer("getAllMyChatThreads", Overview((7, 10)));
        Assert.Equal("", Sent());
        Assert.Equal([7], _chat.GetAllChatThreads().Select(thread => thread.Id!.LongId));
    }

    [Fact]
    public void What_is_written_to_a_new_thread_waits_for_the_server_in_its_order()
    {
        // The thread object is usable before the server has answered. Messages show up in it at
        // once: two from player 1, then the system message with sender -1.
        var thread = _chat.StartNewChatThread(new StartNewChatParameter { Recipients = [2], FirstMessage = "Hello" });
        thread.MarkAsRead();
        var second = thread.SendMessage("How are you?");
        thread.SendSystemMessage("Tobias has joined");
        Assert.Equal([1, 1, -1], thread.Messages.Select(message => message.SenderUserId));

        // Each reply releases the next waiting message, so the server gets them in the order in
        // which they were written. A message sent before the thread is confirmed would have no
        // thread on the server to go to.
        Answer("startNewChatThread", Thread(9, 1, true));
        Assert.Equal("How are you?", _server.LastBody["message"]);
        Answer("sendMessageToThread", Thread(9, 2, true, true));
        Assert.True(second.IsCompletedSuccessfully);
        Assert.Equal("Tobias has joined", _server.LastBody["message"]);
        // The server's data is merged into the object that StartNewChatThread returned, so a
        // reference kept by a caller stays valid and no second thread appears.
        Assert.Same(thread, Assert.Single(_chat.GetChatThreadsWithUser(2)));
    }

    [Fact]
    public void News_from_the_server_and_time_bring_threads_up_to_date()
    {
        // The last part of the path names the thread, which is fetched directly, without asking
        // for the overview first.
        _pushes.ProcessMessage("NOTIFY_OBSERVABLE", "1", """{"observablePath":"chats/chatThread/7"}""");
        Answer("getChatThread", Thread(7, 10, false));
        Assert.Equal(1, _chat.GetUnreadMessages("team"));

        // A pause must hold for the full 61 seconds. After resuming, the overdue overview request
        // goes out within the next 0.1 seconds.
        _chat.PauseAutomaticRefresh();
        Assert.Equal("", Sent(61));
        _chat.ResumeAutomaticRefresh();
        Assert.Equal("getAllMyChatThreads", Sent());
    }

    private static CacheableChatThreadOverviewList Overview(params (long Id, long LastUpdated)[] threads) => new()
    {
        ChatThreads = [.. threads.Select(thread => new ChatThreadStripped { ChatThreadId = thread.Id, Type = "team", LastUpdated = thread.LastUpdated })],
    };

    /// <summary>
    /// Makes one message for each flag in seen, in that order. They come from user 2, so for player
    /// 1 they are somebody else's messages and can be unread.
    /// </summary>
    private static CacheableChatThread Thread(long id, long lastUpdated, params bool[] seen) => new()
    {
        ChatThreadId = id,
        Type = "team",
        LastUpdated = lastUpdated,
        MembersList = [1, 2],
        MessagesList = [.. seen.Select(isSeen => new ChatThreadMessage { Message = "…", SenderUserId = 2, SeenByRequestingUser = isSeen })],
    };

    /// <summary>
    /// The request must have left before the transport can answer it, so time is stepped and the
    /// name checked first. The second step delivers the reply and lets the module queue its next
    /// request, which the following Answer or Sent picks up.
    /// </summary>
    private void Answer(string request, object answer)
    {
        Assert.Equal(request, Sent());
        _server.Answer(answer);
        Advance(0.1f);
    }

    private string Sent(float seconds = 0.1f)
    {
        Advance(seconds);
        return _server.TakeSent();
    }

    /// <summary>
    /// Steps of 0.05 seconds make the default 0.1 two rounds. Long spans are also cut into such
    /// steps, so timers see ordinary frames instead of one jump.
    /// </summary>
    private void Advance(float seconds)
    {
        for (var time = 0f; time < seconds; time += 0.05f)
        {
            Host.Frame(0.05f);
            _executor.Update();
            _chat.UpdateModule();
        }
    }
}

/// <summary>
/// Ben writes to Anna, Anna reads and answers, and Cleo finds nothing, all through the same
/// ChatMethods with a logout between players.
/// </summary>
public sealed class ChatRoadTests : RealServer
{
    [Fact]
    public void Players_write_to_each_other_in_a_thread_that_nobody_else_can_read()
    {
        var chat = new ChatMethods();
        StartServer();
        StartGame(chat);
        var users = Backend.Player;
        var anna = Wait(users.RegisterUser("anna", "secret", null, null)).userId;
        var ben = Wait(users.RegisterUser("ben", "secret", null, null)).userId;
        var thread = chat.StartNewChatThread(new StartNewChatParameter { Recipients = [anna], FirstMessage = "Hello" });
        Wait(thread.SendMessage("How are you?"));
        // With tryFind the new text is added to the existing thread with Anna; without it a second
        // thread starts. Anna therefore has 3 + 1 = 4 unread messages, the number awaited after
        // her login.
        Assert.Equal(thread.Id, Wait(Started(chat, anna, tryFind: true)).Id);
        Assert.NotEqual(thread.Id, Wait(Started(chat, anna, tryFind: false)).Id);

        Wait(Skylance.Logout(clearPersistence: true, clearCache: true, clearQueueExecutorJobs: true, clearQueueExecutorListeners: false));
        Wait(users.RequestLogin("anna", "secret"));
        Wait(chat.RefreshAll());
        Wait(() => chat.GetUnreadMessages(null) == 4);
        var received = Wait(chat.GetChatThread(thread.Id!));
        Assert.Equal(["Hello", "How are you?", "Again"], received.Messages.Select(message => message.Message));
        Assert.Equal([anna, ben], received.Participants.Order());
        Wait(received.MarkAsRead());
        Wait(received.SendSystemMessage("Anna has joined"));
        Assert.Equal((0, ChatMessage.SystemSender), (received.GetUnreadMessages(), received.Messages[^1].SenderUserId));
        // The thread has three messages and Anna's system message. Still having 4 after a refresh
        // shows that the server's copy replaces the local one instead of being added to it.
        Wait(received.Refresh());
        Assert.Equal(4, received.Messages.Count);

        Wait(Skylance.Logout(clearPersistence: true, clearCache: true, clearQueueExecutorJobs: true, clearQueueExecutorListeners: false));
        Wait(users.RegisterUser("cleo", "secret", null, null));
        Wait(chat.RefreshAll());
        // The previous player's threads must be gone from the client, and asking for one by its id
        // must be refused by the server.
        Assert.Empty(chat.GetAllChatThreads());
        Assert.Throws<SkylanceRequestException>(() => Wait(chat.GetChatThread(thread.Id!)));
    }

    /// <summary>
    /// StartNewChatThread returns before the server has confirmed the thread, so its Id can't be
    /// compared yet. The returned task completes from RunWhenReady, when it can.
    /// </summary>
    private static Task<ChatThread> Started(ChatMethods chat, long recipient, bool tryFind)
    {
        var thread = chat.StartNewChatThread(new StartNewChatParameter { Recipients = [recipient], FirstMessage = "Again", TryFindExistingChatThread = tryFind });
        var confirmed = new TaskCompletionSource<ChatThread>();
        thread.RunWhenReady(() => confirmed.SetResult(thread));
        return confirmed.Task;
    }
}
