/*
 * Checks when the clock watch reports a new date, by moving a fake clock and letting the host run
 * frames.
 */
namespace Worbix.Tests.Client;

public sealed class WallClockTests
{
    [Fact]
    public void The_date_changes_after_sleep_at_midnight_and_when_the_clock_is_put_right()
    {
        using var host = new HeadlessHost();
        var clock = new MovedClock();
        // Starts at noon of the next day, so that the leap of eight hours forward, to about 20:00,
        // and the one back both stay within the day. They must be reported because of their size
        // alone.
        clock.Ahead = clock.GetUtcNow().Date.AddDays(1).AddHours(12) - clock.GetUtcNow();
        WallClock.Source = clock;
        host.Scenes.Active.Add(new WallClockWatch());
        var changes = 0;
        WallClock.DateChanged += () => changes++;

        Assert.Equal(0, After(TimeSpan.FromSeconds(20)));
        Assert.Equal(1, After(TimeSpan.FromHours(8)));
        Assert.Equal(1, After(-TimeSpan.FromHours(8)));
        Assert.Equal(1, After(WallClock.UtcNow.Date.AddDays(1) - WallClock.UtcNow));

        int After(TimeSpan leap)
        {
            changes = 0;
            clock.Ahead += leap;
            // The second frame would raise the count to 2 if a change were reported again.
            host.Frame();
            host.Frame();
            return changes;
        }
    }
}
