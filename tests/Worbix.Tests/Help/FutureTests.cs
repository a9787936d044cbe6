/*
 * Checks when, in which order and on which thread a Future calls its listeners, with _calls as the
 * record. The Dispatcher in the scene brings the end of background work to the main thread during
 * a frame.
 */
using Worbix.Help;

namespace Worbix.Tests.Help;

public sealed class FutureTests : GameTest
{
    private readonly List<string> _calls = [];

    public FutureTests() => Host.Scenes.Active.Add(new Dispatcher());

    [Fact]
    public void Listeners_hear_the_end_once_in_their_order_also_when_they_come_late()
    {
        var future = new Future<int>();
        FutureCallback<int> first = _ => _calls.Add("first");
        // The same delegate is added twice but may run only once.
        future.OnSuccess(first).OnSuccess(first).OnComplete(_ => _calls.Add("second")).OnError(_ => _calls.Add("error"));
        future.Assign(5);
        // Added after Assign, with no frame in between, so it has to run at once with the stored
        // 5.
        future.OnSuccess(answer => _calls.Add($"late {answer.Value}")).OnError(_ => _calls.Add("error"));
        Assert.Equal(["first", "second", "late 5"], _calls);
        Assert.Throws<InvalidOperationException>(() => future.Assign(6));
        Assert.Throws<InvalidOperationException>(() => future.Error);
    }

    [Fact]
    public void Work_on_another_thread_ends_on_the_main_thread()
    {
        var future = new Future<int>();
        future.Process(static () => throw new IOException("No file")).OnError(failed => _calls.Add($"{failed.Error.Message} {Dispatcher.IsMainThread}"));
        // Frames have to run for the result to arrive. The limit of ten seconds turns a lost
        // result into a failed assertion instead of an endless loop.
        for (var limit = System.Environment.TickCount64 + 10_000; _calls.Count == 0 && System.Environment.TickCount64 < limit; Thread.Sleep(1))
        {
            Host.Frame();
        }
        Assert.Equal(["No file True"], _calls);
    }
}
