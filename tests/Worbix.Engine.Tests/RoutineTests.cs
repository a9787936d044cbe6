/*
 * Checks routines, delayed calls and awaited work against the frame loop. The tests hand iterators
 * or methods to an Owner in the active scene, move time on with Host.Frame or Host.Advance, and
 * compare what was written to the list of calls. What happens to the owner also decides: its
 * routines end when it is deactivated or destroyed, its delayed calls only when it is destroyed.
 */
using System.Collections;

namespace Worbix.Engine.Tests;

public sealed class RoutineTests : EngineTest
{
    private readonly List<string> _calls = [];
    private readonly Owner _owner;

    public RoutineTests() => _owner = Host.Scenes.Active.Add(new Owner());

    [Fact]
    public void A_routine_starts_at_once_and_goes_on_when_what_it_waits_for_is_over()
    {
        var isReady = false;
        var routine = _owner.Run(Steps());
        Assert.Equal(["start"], _calls);

        Host.Frame();
        // The inner routine ends without waiting, so the outer one goes on within the same frame.
        Assert.Equal(["start", "inner", "next frame"], _calls);

        // The wait began in the frame before. 0.4 seconds are too short for it, and 0.6 in all are
        // enough.
        Host.Advance(0.4f);
        Assert.DoesNotContain("half a second", _calls);
        Host.Advance(0.2f);
        Assert.Equal("half a second", _calls[^1]);

        isReady = true;
        Host.Frame();
        Assert.Equal("ready", _calls[^1]);
        Assert.False(routine.IsRunning);

        IEnumerator Steps()
        {
            _calls.Add("start");
            yield return null;
            yield return Inner();
            _calls.Add("next frame");
            yield return Wait.Seconds(0.5f);
            _calls.Add("half a second");
            yield return Wait.Until(() => isReady);
            _calls.Add("ready");
        }

        IEnumerator Inner()
        {
            _calls.Add("inner");
            yield break;
        }
    }

    [Fact]
    public void The_end_of_a_frame_comes_after_late_updates_once_a_frame()
    {
        _owner.Updated = () => _calls.Add("update");
        _owner.Run(Steps());

        Host.Frame();
        Host.Frame();

        // The loop never ends by itself, yet it gets one turn a frame, and after the update,
        // although the routine was started before any update ran.
        Assert.Equal(["update", "end", "update", "end"], _calls);

        IEnumerator Steps()
        {
            while (true)
            {
                yield return Wait.EndOfFrame;
                _calls.Add("end");
            }
        }
    }

    [Theory]
    [InlineData("stop")]
    [InlineData("stop all")]
    [InlineData("deactivate")]
    [InlineData("destroy")]
    [InlineData("fault")]
    public void A_routine_ends_with_its_owner_and_whoever_waits_for_it_goes_on(string how)
    {
        var routine = _owner.Run(Steps());
        // The waiting routine needs an owner of its own, or deactivating or destroying the first
        // would end it as well.
        var other = Host.Scenes.Active.Add(new Owner());
        other.Run(Waiting());
        Host.Frame();

        // "fault" has no case here, because the routine throws by itself once its half second is
        // over.
        switch (how)
        {
            case "stop": routine.Stop(); break;
            case "stop all": _owner.StopRoutines(); break;
            case "deactivate": _owner.SetActive(false); break;
            case "destroy": _owner.Object.DestroyNow(); break;
        }
        // Goes past the half second, so a routine that was still running would write "not
        // reached".
        Host.Advance(1);

        Assert.Equal(["cleaned up", "went on"], _calls);

        IEnumerator Steps()
        {
            // A stopped iterator is left at its yield, and the finally block runs only if it is
            // disposed of. This clean-up must come before the waiting routine goes on.
            try
            {
                yield return Wait.Seconds(0.5f);
                if (how == "fault")
                {
                    throw new InvalidOperationException("oops");
                }
                _calls.Add("not reached");
            }
            finally
            {
                _calls.Add("cleaned up");
            }
        }

        IEnumerator Waiting()
        {
            yield return routine;
            _calls.Add("went on");
        }
    }

    [Fact]
    public void Delayed_and_repeated_calls_survive_deactivation_and_end_with_their_owner()
    {
        _owner.Invoke(Once, 0.1f);
        _owner.InvokeRepeating(Again, 0.1f, 0.2f);
        _owner.SetActive(false);

        Host.Advance(0.4f);
        // The repeated call is due at 0.1 and 0.3 seconds, and next at 0.5. At 0.1 both calls are
        // due and run in the order in which they were asked for.
        Assert.Equal(["once", "again", "again"], _calls);

        _owner.Object.DestroyNow();
        Host.Advance(1);
        Assert.Equal(3, _calls.Count);
    }

    [Fact]
    public void A_call_can_cancel_itself_and_others()
    {
        _owner.InvokeRepeating(CancelSelf, 0, 0.1f);
        _owner.Invoke(Once, 0.1f);

        Host.Advance(1);

        Assert.Equal(["cancelled"], _calls);

        void CancelSelf()
        {
            _calls.Add("cancelled");
            // Drops all waiting calls of the owner from inside one of them: its own repetition and
            // the single call due at 0.1 seconds.
            _owner.CancelInvoke();
        }
    }

    [Fact]
    public void Awaited_work_comes_back_to_the_frame_loop()
    {
        var thread = Environment.CurrentManagedThreadId;

        var work = Work();
        Assert.False(work.IsCompleted);

        // Keeps the loop going until the work is done. The result is the thread on which the
        // method went on after its await, which must be that of the test.
        Assert.Equal(thread, Host.WaitFor(work));

        static async Task<int> Work()
        {
            // Sleeps on a pool thread. Without a way back to the loop, the next line would run
            // there and return another number.
            await Task.Run(static () => Thread.Sleep(5));
            return Environment.CurrentManagedThreadId;
        }
    }

    private void Once() => _calls.Add("once");

    private void Again() => _calls.Add("again");

    private sealed class Owner : Component
    {
        public Action? Updated { get; set; }

        protected internal override void OnUpdate() => Updated?.Invoke();
    }
}
