/*
 * Runs a ten second countdown on simulated frames and counts its ticks and endings through
 * callbacks. The constructor hooks up the counters before it starts the clock, so no event is
 * missed. The tests then vary how time passes: in steady frames, in one late frame, away from the
 * game or during a phone call.
 */
using Worbix.Round;

namespace Worbix.Tests.Round;

public sealed class ClockTests : GameTest
{
    private readonly TimeController _clock;
    private int _ticks;
    private int _ends;

    public ClockTests()
    {
        _clock = Host.Scenes.Active.Add(new TimeController());
        _clock.OnTick = _ => _ticks++;
        _clock.TimeIsOut = (_, _) => _ends++;
        _clock.StartCountDownTimer(10);
    }

    [Fact]
    public void The_clock_ticks_thirty_times_a_second_however_late_the_frames_come()
    {
        Host.Advance(1);
        Assert.InRange(_ticks, 29, 30);

        var before = _ticks;
        // At thirty ticks a second, 0.201 seconds hold 6.03 ticks, so one late frame has to
        // deliver six at once.
        Host.Frame(0.201f);
        Assert.Equal(6, _ticks - before);
    }

    [Fact]
    public void The_time_is_over_once_less_than_half_a_second_is_left()
    {
        // This leaves 0.55 seconds, just too many for the end. The next three seconds bring it
        // once, and the timer then stands still below 0.5.
        Host.Advance(9.45f);
        Assert.Equal(0, _ends);
        Host.Advance(3);
        Assert.Equal(1, _ends);
        Assert.InRange(TimeController.Timer, 0.4f, 0.5f);
    }

    [Theory]
    [InlineData(9.8f)]
    [InlineData(8 * 3600)]
    public void Time_spent_away_from_the_game_counts(float away)
    {
        var face = _clock.Object.Add(new ClockFace());
        Host.SetFocus(false);
        Host.SetFocus(true);
        Host.Frame(away);
        Assert.Equal(1, _ends);
        Assert.InRange(face.Remaining, 0, 0.5f);
        // Ticks stop with the round: even eight hours away yield no more than ten seconds' worth.
        Assert.InRange(_ticks, 290, 300);
    }

    [Fact]
    public void After_a_phone_call_the_clock_waits_for_the_player()
    {
        var pauses = 0;
        _clock.OnPausedOnResume = () => pauses++;
        Outside.Calls = new Interrupted();
        Host.SetFocus(false);
        Host.SetFocus(true);
        Host.Frame(60);
        Assert.Equal((1, 0, 10f), (pauses, _ends, _clock.GetTime()));

        _clock.UnpauseTimer();
        Host.Advance(1);
        Assert.InRange(_clock.GetTime(), 8.9f, 9.1f);
    }

    private sealed class Interrupted : Calls
    {
        private bool _hasInterrupted = true;

        public override bool HasInterrupted => _hasInterrupted;

        public override void Forget() => _hasInterrupted = false;
    }
}
