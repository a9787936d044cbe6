/*
 * Checks how pushed messages travel through ClientPushHandler to its listeners, and how one of
 * these, a CachedRequestObservableHandler, turns them into requests. The second test joins the
 * handler, a cache, a QueueExecutor and a scripted server, and steps them by hand through its
 * local method Sent. Time is the host's clock, so minutes of silence pass in a few frames.
 */
namespace Worbix.Tests.Client;

public sealed class ClientPushTests
{
    [Fact]
    public void Each_message_reaches_every_listener_once_and_a_bad_one_harms_nobody()
    {
        using var host = new HeadlessHost();
        var handler = new ClientPushHandler();
        var heard = new List<string?>();
        GenericMessageListener<NotifyObservableMessage> listener = message => heard.Add(message.ObservablePathAsString);
        // The faulty listener is registered first, so its exception comes before the good
        // listener's turn and must not stop the delivery.
        handler.RegisterListener<NotifyObservableMessage>(static _ => throw new InvalidOperationException("a faulty listener"));
        handler.RegisterListener(listener);
        // A second registration of the same delegate must neither double the messages nor demand a
        // second deregistration below.
        handler.RegisterListener(listener);

        Push("1", "chats/1");
        Push("1", "chats/1");
        Push(null, "friends");
        // These two messages have no id to compare, so their equal content has to mark the second
        // as a repetition.
        Push(null, "friends");
        handler.ProcessMessage("NOTIFY_OBSERVABLE", "2", "{ broken");
        handler.ProcessMessage("NOTIFY_OBSERVABLE", "3", "null");
        handler.ProcessMessage("UNKNOWN", "4", "{}");
        handler.DeregisterListener(listener);
        Push("5", "chats/2");

        Assert.Equal(["chats/1", "friends"], heard);

        void Push(string? id, string path) => handler.ProcessMessage("NOTIFY_OBSERVABLE", id, $$"""{"observablePath":"{{path}}"}""");
    }

    [Fact]
    public void News_below_a_watched_path_and_long_silence_make_the_client_ask()
    {
        using var host = new HeadlessHost();
        var pushes = new ClientPushHandler();
        var server = new ScriptedTransport();
        var executor = new QueueExecutor("http://127.0.0.1/api/", "key", new MemoryPersistence(), server, ScriptedTransport.Key)
        {
            UserId = 5, Session = "abc",
        };
        var cache = new TessaryCache(new MemoryPersistence());
        var heard = new List<string>();
        // The chat id is the third part of the path: "chats/chatThread/7" gives Path[2] = "7". The
        // same part selects the request and the cache entry.
        var chat = new CachedRequestObservableHandler<ChatRequests.RequestGetChatThread, CacheableChatThread>(
            executor, cache, pushes, new ChatThreadObservablePath(7),
            path => new ChatRequests.RequestGetChatThread { ChatThreadId = long.Parse(path.Path[2]) },
            (path, thread) => heard.Add($"{path} {thread?.Type}"),
            path => cache.GetCacheEntry<CacheableChatThread>(CacheableChatThread.GetCachedIdentifier(long.Parse(path.Path[2]))),
            minimumNotifyInSec: 60);

        // Neither the parent path nor the path of another chat concerns chat 7, so no request
        // follows.
        Push("chats");
        Push("chats/chatThread/8");
        Assert.Equal("", Sent(1));
        Push("chats/chatThread/7");
        Assert.Equal("getChatThread", Sent(1));
        server.Answer(new CacheableChatThread { ChatThreadId = 7, Type = "new", cacheKey = "k1" });
        Sent(1);
        Assert.Equal(["chats/chatThread/7 new"], heard);

        // While paused, the handler stays quiet for 120 seconds although its limit is 60. After
        // Unpause the silence is already too long, so it asks at once and sends the key of the
        // cached thread along.
        chat.Pause();
        Assert.Equal("", Sent(120));
        chat.Unpause();
        Assert.Equal("getChatThread", Sent(1));
        Assert.Equal("k1", (string?)server.LastBody["cacheKey"]);
        server.Answer(new CacheableChatThread { ChatThreadId = 7, status = "CACHE_OK" });

        // No update has run since the last answer, so that answer meets a destroyed handler.
        // Neither it nor the new push may add a second entry to heard.
        chat.Destroy();
        Push("chats/chatThread/7");
        Assert.Equal("", Sent(120));
        Assert.Single(heard);

        // The time makes the content of each message differ from earlier ones. Without an id, a
        // repeated text would be dropped as a duplicate.
        void Push(string path) => pushes.ProcessMessage("NOTIFY_OBSERVABLE", null, $$"""{"observablePath":"{{path}}","at":{{host.Clock.Now}}}""");

        string Sent(float seconds)
        {
            // The handler is updated before the executor, so a request that it queues can be sent
            // in the same step.
            for (var i = 0; i < 4; i++)
            {
                host.Frame(seconds / 4);
                chat.Update();
                executor.Update();
            }
            return server.TakeSent();
        }
    }
}
