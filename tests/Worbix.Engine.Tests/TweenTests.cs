/*
 * Checks how tweens move values over time: easing, delays, swings, killing, destroyed targets and
 * allocations. The tests start tweens on one scene object, let the host advance by known times and
 * compare the values with results worked out by hand. Linear easing is used wherever a value is
 * read midway. A shared counter records completion callbacks and, in one test, caught exceptions.
 */
using System.Numerics;
using SkiaSharp;

namespace Worbix.Engine.Tests;

public sealed class TweenTests : EngineTest
{
    private readonly SceneObject _object;
    private int _completed;

    public TweenTests() => _object = Host.Scenes.Active.Add(new SceneObject("moving"));

    public static TheoryData<string, Ease> AllEases => new()
    {
        { "linear", Eases.Linear }, { "out quad", Eases.OutQuad }, { "in-out quad", Eases.InOutQuad },
        { "in cubic", Eases.InCubic }, { "out cubic", Eases.OutCubic }, { "in-out cubic", Eases.InOutCubic },
        { "out expo", Eases.OutExpo }, { "in back", Eases.InBack }, { "out back", Eases.OutBack },
        { "out elastic", Eases.OutElastic },
    };

    [Theory]
    [MemberData(nameof(AllEases))]
    public void A_tween_starts_at_its_beginning_and_ends_exactly(string name, Ease ease)
    {
        // The curves themselves may be off by a thousandth at both ends.
        Assert.True(MathF.Abs(ease(0)) < 0.001f, name);
        Assert.True(MathF.Abs(ease(1) - 1) < 0.001f, name);

        _object.MoveAnchored(new Vector2(0.1f, -70), 0.3f).With(ease).Then(() => _completed++);
        Host.Advance(0.25f);
        Assert.Equal(0, _completed);
        Host.Advance(0.1f);

        // This comparison has no tolerance. With a curve that ends slightly beside 1, the tween
        // must still land on the target itself. The callback comes once, between 0.25 and 0.35
        // seconds.
        Assert.Equal(new Vector2(0.1f, -70), _object.Box.Anchored);
        Assert.Equal(1, _completed);
    }

    [Fact]
    public void The_starting_value_is_read_after_the_delay()
    {
        _object.ScaleTo(2, 1).After(0.5f).With(Eases.Linear);
        Host.Advance(0.4f);
        Assert.Equal(Vector2.One, _object.Box.Scale);

        // Changed while the delay still runs. One second after the start, the tween is halfway
        // from 4 to 2, which gives 3. Had it read the scale at the start, it would be at 1.5.
        _object.Box.Scale = new Vector2(4);
        Host.Advance(0.6f);

        Assert.Equal(3, _object.Box.Scale.X, 0.01f);
    }

    [Fact]
    public void A_frame_that_took_long_holds_movements_up()
    {
        _object.RotateTo(90, 0.3f).With(Eases.Linear);

        Host.Frame(2);

        // The frame lasted 2 seconds, but the tween moved on by only 0.1: a third of 0.3 seconds,
        // and so 30 of 90 degrees.
        Assert.Equal(30, _object.Box.Rotation, 0.1f);
    }

    [Fact]
    public void A_swing_goes_back_and_forth()
    {
        _object.RotateTo(90, 0.2f).Swing().With(Eases.Linear);

        // One way takes 0.2 seconds. At 0.3 it is halfway back at 45, at 0.4 it is at 0 again, and
        // at 0.6 it has reached 90 a second time.
        Host.Advance(0.3f);
        Assert.Equal(45, _object.Box.Rotation, 0.1f);
        Host.Advance(0.1f);
        Assert.Equal(0, _object.Box.Rotation, 0.1f);
        Host.Advance(0.2f);
        Assert.Equal(90, _object.Box.Rotation, 0.1f);
    }

    [Fact]
    public void Killing_stops_everything_on_the_target_where_it_is_without_calling_back()
    {
        var other = Host.Scenes.Active.Add(new SceneObject("other"));
        other.FadeTo(0, 1);
        _object.FadeTo(0, 1).With(Eases.Linear).Then(() => _completed++);
        // This one is still waiting when the tweens are killed at 0.5 seconds. It must not start
        // later, so the position stays at zero.
        _object.MoveLocal(new Vector2(100), 1).After(0.7f).Then(() => _completed++);
        Host.Advance(0.5f);

        _object.KillTweens();
        Host.Advance(1);

        Assert.Equal(0.5f, _object.Get<Group>()!.Alpha, 0.01f);
        Assert.Equal(Vector2.Zero, _object.Box.Local);
        // The other object's tween runs to its end, which shows that killing concerns one target
        // only.
        Assert.Equal(0, other.Get<Group>()!.Alpha);
        Assert.Equal(0, _completed);
    }

    [Fact]
    public void A_destroyed_target_ends_its_tweens_silently()
    {
        var plate = _object.Add<Plate>();
        // One tween hangs on a component and the other on its object. Destroying the object has to
        // end both.
        Tweens.Value(plate, () => 0, _ => { }, 1, 1).Then(() => _completed++);
        var tween = Tweens.Value(_object, () => 0, _ => Assert.True(_object.IsAlive()), 1, 1).Then(() => _completed++);
        // Exceptions raise the same counter as completions. A setter called after the destruction
        // fails its assertion and so shows up in the count.
        Guard.ExceptionCaught += _ => _completed++;
        Host.Frame();

        _object.DestroyNow();
        Host.Advance(2);

        Assert.Equal(0, _completed);
        Assert.False(tween.IsRunning);
    }

    [Fact]
    public void Running_tweens_and_repeated_calls_allocate_nothing()
    {
        // 100 seconds keep the tween running during the whole measurement.
        _object.MoveLocal(new Vector2(500), 100);
        _object.Add<Plate>().InvokeRepeating(static () => { }, 0, 0.01f);
        // Lets both run first, so that allocations made at the start fall outside the measurement.
        Host.Advance(0.5f);

        var before = GC.GetAllocatedBytesForCurrentThread();
        Host.Advance(1);

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>
    /// Draws nothing. It only serves as a component that tweens and repeated calls can hang on.
    /// </summary>
    private sealed class Plate : Graphic
    {
        protected internal override void Paint(SKCanvas canvas, SKSize size)
        {
        }
    }
}
