/*
 * Checks how tracking events are collected, sent in batches and flushed at logout. The executor
 * starts without a user, and Log moves the frame clock before it submits, so each test step
 * decides which batch an event falls into.
 */
namespace Worbix.Tests.Client;

public sealed class EventTests : GameTest
{
    private readonly MemoryPersistence _store = new();
    private readonly ScriptedTransport _server = new();
    private readonly QueueExecutor _executor;
    private readonly EventMethods _events = new();

    public EventTests()
    {
        _executor = new QueueExecutor("http://127.0.0.1/api/", "key", _store, _server, ScriptedTransport.Key);
        var utils = new Worbix.Client.Utils(SkylanceConfig.Instance);
        _events.Init(new SkylanceMethodsParams(_executor, _store, utils, new TessaryCache(_store), new ClientPushHandler(), new UserMethods()));
        _events.StartModule();
    }

    [Fact]
    public void Events_wait_for_a_login_and_the_next_batch()
    {
        Log("a", after: 31);
        Assert.Equal(0, _executor.GetRequestsOut());

        (_executor.UserId, _executor.Session) = (5, "abc");
        Log("b", after: 0);
        // The 20 seconds pass before "c" is submitted. The batch that falls due in that time holds
        // the session start, "a" and "b", and "c" has to wait for the next one.
        Log("c", after: 20);
        _executor.Update();

        Assert.Equal("registerCustomEventBatch", _server.TakeSent());
        var sent = _server.LastBody["batchedEvents"]!.ToObject<List<BatchedEventData>>()!;
        Assert.Equal(["AppSessionStart", "a", "b"], sent.Select(item => item.name));
        // The event's own values come first, then the session id and the message id. The session
        // start has no values of its own, so its session id is at index 0, while that of "a" is at
        // index 1. The message id is last and differs for each event.
        Assert.Equal(["x", "sessionId", "messageUUID"], sent[1].tracks!.Select(track => track.key));
        Assert.Equal(sent[0].tracks![0].value, sent[1].tracks![1].value);
        Assert.Equal(3, sent.Select(item => item.tracks![^1].value).Distinct().Count());

        // A logout sends the remaining events.
        _server.Answer(new Response { status = "OK" });
        _events.OnWillLogout();
        Host.Frame();
        _executor.Update();
        _executor.Update();
        Assert.Equal("c", _server.LastBody["batchedEvents"]!.Single()["name"]);
        Assert.Empty(_events.GetCachedEvents()!);
    }

    private void Log(string name, float after)
    {
        Host.Frame(after);
        TrackingMethods.SubmitEvent(name, TrackVars.Create().Add("x", 1));
    }
}
